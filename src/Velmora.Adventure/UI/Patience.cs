namespace Velmora.UI;

/// <summary>
/// Times the parts of a scene that the player watches. If the scene may be skipped, any key or touch ends it.
/// </summary>
sealed class Patience
{
    /// <summary>
    /// A player who was walking still presses his keys and hasn't noticed the scene yet, so his presses don't count for
    /// this long.
    /// </summary>
    public const float StillWalkingSeconds = 1;

    /// <summary>
    /// A player who has pressed nothing for this long no longer walks: his next press is meant for the scene.
    /// </summary>
    const float RestSeconds = 0.6f;

    readonly bool mayEnd;
    readonly double listensAtLast;
    readonly Func<bool> isOver;
    double listensFrom;
    double ends;

    /// <param name="deafSeconds">How long presses are ignored at most. They count sooner if the player pauses.</param>
    public Patience(bool mayEnd, float deafSeconds = 0)
    {
        this.mayEnd = mayEnd;
        listensAtLast = Game.Time.Game.Now + deafSeconds;
        isOver = IsOver;
        ListenAfterRest();
    }

    /// <summary>Whether a press has ended the whole scene.</summary>
    public bool HasEnded { get; private set; }

    static Game Game => Game.Current;

    public Wait For(float seconds)
    {
        ends = Game.Time.Game.Now + seconds;
        return Wait.Until(isOver);
    }

    bool IsOver()
    {
        if (mayEnd && Game.Input.SomethingWasPressed)
        {
            HasEnded |= Game.Time.Game.Now >= listensFrom;
            ListenAfterRest();
        }
        return HasEnded || Game.Time.Game.Now >= ends;
    }

    void ListenAfterRest() => listensFrom = Math.Min(listensAtLast, Game.Time.Game.Now + RestSeconds);
}
