using Velmora.Engine;

namespace Velmora.Tools;

/// <summary>The keys by which simulated players steer the hero.</summary>
static class ArrowKeys
{
    public static readonly (Key Key, Direction Way)[] All =
    [
        (Key.Left, Direction.Left),
        (Key.Right, Direction.Right),
        (Key.Up, Direction.Up),
        (Key.Down, Direction.Down),
    ];

    public static Key Of(Direction way) => Array.Find(All, arrow => arrow.Way == way).Key;
}
