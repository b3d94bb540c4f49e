namespace Velmora.World;

/// <summary>Tells how somebody leans who turns to another side.</summary>
static class Turns
{
    /// <summary>Returns 1 for a turn to the left, −1 for one to the right, and 0 for a turn back.</summary>
    public static float LeanTo(this Direction from, Direction to)
    {
        var (old, now) = (from.ToVector2(), to.ToVector2());
        return old.X * now.Y - old.Y * now.X;
    }
}
