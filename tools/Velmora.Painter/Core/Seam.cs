namespace Velmora.Painter.Core;

/// <summary>How a part's outline looks where it crosses older parts.</summary>
public enum Seam
{
    Line,
    Shade,
    None,
}
