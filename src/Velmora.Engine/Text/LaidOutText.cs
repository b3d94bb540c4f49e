using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>A text that has been laid out, with its paintings for different zooms.</summary>
sealed class LaidOutText(TextLayout layout)
{
    public TextLayout Layout { get; } = layout;
    public List<Painting> Paintings { get; } = [];
    public double LastUsed { get; set; }
}

/// <summary>A text as it is painted for one zoom.</summary>
sealed class Painting(int zoom)
{
    public int Zoom { get; } = zoom;

    /// <summary>The pictures of the lines. A very long line has several.</summary>
    public List<(Picture Picture, int Line)> Pictures { get; } = [];

    public double LastDrawn { get; set; }

    /// <summary>Another text has taken the room of this painting, so it can't be drawn any more.</summary>
    public bool IsLost { get; set; }
}
