namespace Velmora.Painter.Subjects.Places;

/// <summary>The corners of a piece whose cells belong to its area.</summary>
[Flags]
enum Corners
{
    UpperLeft = 1,
    UpperRight = 2,
    LowerLeft = 4,
    LowerRight = 8,
    Upper = UpperLeft | UpperRight,
    Lower = LowerLeft | LowerRight,
    Left = UpperLeft | LowerLeft,
    Right = UpperRight | LowerRight,
    All = Upper | Lower,
}
