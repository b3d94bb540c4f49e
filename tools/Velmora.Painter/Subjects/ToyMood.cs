namespace Velmora.Painter.Subjects;

/// <summary>The expression of a toy's painted eyes.</summary>
enum ToyMood
{
    Calm,
    Angry,
    Hurt,
    Asleep,
    Glad,
    Dizzy,
    Dead,
}
