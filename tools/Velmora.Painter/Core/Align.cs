namespace Velmora.Painter.Core;

/// <summary>Which part of a line of words lies at the place where it is written.</summary>
public enum Align
{
    Left,
    Middle,
    Right,
}
