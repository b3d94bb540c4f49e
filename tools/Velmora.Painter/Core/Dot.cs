namespace Velmora.Painter.Core;

/// <summary>A pixel of a figure: its place in the figure's own measure, its column and row, and its colour.</summary>
public readonly record struct Dot(double X, double Y, int Column, int Row, Ramp Ramp, int Step);
