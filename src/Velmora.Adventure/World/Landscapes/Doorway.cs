namespace Velmora.World.Landscapes;

/// <summary>A door's cell, and the side to which it leads.</summary>
readonly record struct Doorway(int X, int Row, Direction Side)
{
    /// <summary>The cell behind the door.</summary>
    public (int X, int Row) Threshold
    {
        get
        {
            var step = Side.ToVector2();
            return (X + (int)step.X, Row - (int)step.Y);
        }
    }
}
