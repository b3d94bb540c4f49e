using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>
/// The text beside a sheet of pictures: where each picture lies, the clips that are made of them, and the colours in
/// which the subject can appear. <c>docs/art.md</c> shows what it looks like.
/// </summary>
/// <param name="Reds">On a packed sheet: the red values that its colours (0xrrggbb) have moved to.</param>
public sealed record ArtText(
    IReadOnlyList<ArtPicture> Pictures,
    IReadOnlyList<Clip> Clips,
    IReadOnlyList<ParticleEffect> Particles,
    IReadOnlyList<ArtColors> Colors,
    IReadOnlyDictionary<int, int> Reds
)
{
    /// <summary>Those with the same word here are packed together; nothing for what the game needs from its start.</summary>
    public string Page { get; init; } = "";

    /// <param name="file">How messages call it, such as "art/mole".</param>
    /// <exception cref="FormatException">Names the row of every mistake, one a line.</exception>
    public static ArtText Parse(string file, string text) => new ArtReader(file).Read(text);
}

/// <summary>A picture's place on its sheet.</summary>
/// <param name="Pivot">Counted from the upper left corner of its drawn size.</param>
public sealed record ArtPicture(string Name, PixelArea Area, Vector2 Pivot)
{
    public Margins Slice { get; init; }

    /// <summary>On a packed sheet: the size before its empty rim was cut off, and where in it the rest begins.</summary>
    public PixelArea Drawn { get; init; } = new(0, 0, Area.Width, Area.Height);

    /// <summary>On a packed sheet: which one.</summary>
    public int Page { get; init; }
}

/// <summary>Other colours for a subject: each pair is a colour, or the name of a ramp of colours, and its successor.</summary>
public sealed record ArtColors(string Name, IReadOnlyList<(string From, string To)> Pairs);
