namespace Velmora.Engine.Sound.Scores;

/// <summary>
/// A note that is ready to be played. Its time is given in beats for showing it, and in samples for playing it. Drums
/// have a sign instead of a pitch.
/// </summary>
public readonly record struct Note(Part Part, double Beat, double Beats, int Pitch, char Drum, float Strength)
{
    public int Start { get; init; }
    public int Length { get; init; }
}
