namespace Velmora.Painter.Subjects.Town;

/// <summary>An edge that carries snow, from left to right, measured from the thing's place.</summary>
/// <param name="Deep">How many pixels the snow hangs down.</param>
readonly record struct Ledge(double Deep, params (double X, double Y)[] Points);
