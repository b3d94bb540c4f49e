namespace Velmora.Painter.Subjects.Props;

/// <summary>How awake an owl is that watches over a puzzle.</summary>
enum OwlMood
{
    Asleep,
    Peeks,
    Awake,
    Hoots,
}
