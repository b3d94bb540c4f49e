using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>
/// The text beside a sheet of pictures: where each picture lies, the clips made of them, and the colours in which the
/// subject can appear. <c>docs/art.md</c> shows an example.
/// </summary>
/// <param name="Reds">
/// On a packed sheet: the red values that the packer has given to the sheet's colours (0xrrggbb).
/// </param>
public sealed record ArtText(
    IReadOnlyList<ArtPicture> Pictures,
    IReadOnlyList<Clip> Clips,
    IReadOnlyList<ParticleEffect> Particles,
    IReadOnlyList<ArtColors> Colors,
    IReadOnlyDictionary<int, int> Reds
)
{
    /// <summary>
    /// The group of pages on which the packer puts these pictures; "" for pictures that the game needs from its start.
    /// </summary>
    public string Page { get; init; } = "";

    /// <param name="file">The file's name in messages, such as "art/mole".</param>
    /// <exception cref="FormatException">
    /// The text has mistakes; the message lists each on a line with its row.
    /// </exception>
    public static ArtText Parse(string file, string text) => new ArtReader(file).Read(text);
}

/// <summary>A picture's place on its sheet.</summary>
/// <param name="Pivot">The picture's anchor, in pixels from the upper left corner of its drawn size.</param>
public sealed record ArtPicture(string Name, PixelArea Area, Vector2 Pivot)
{
    public Margins Slice { get; init; }

    /// <summary>
    /// On a packed sheet: the picture's size before its empty rim was cut off, and where in that size the remaining
    /// part lies.
    /// </summary>
    public PixelArea Drawn { get; init; } = new(0, 0, Area.Width, Area.Height);

    /// <summary>On a packed sheet: the number of the page that holds the picture.</summary>
    public int Page { get; init; }
}

/// <summary>
/// Other colours for a subject. Each pair is a colour, or the name of a ramp of colours, and its replacement.
/// </summary>
public sealed record ArtColors(string Name, IReadOnlyList<(string From, string To)> Pairs);
