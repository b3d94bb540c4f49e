using System.Collections.Concurrent;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>Who or what is drawn: its pictures, its clips, and the colours in which it appears.</summary>
public sealed class Subject
{
    readonly Dictionary<string, Picture> pictures;
    readonly Dictionary<string, Clip> clips;
    readonly Dictionary<string, ParticleEffect> particles;
    readonly Dictionary<string, IReadOnlyList<ColorPair>> colors;
    readonly IReadOnlyDictionary<int, int> reds;
    readonly ConcurrentDictionary<string, DyedPictures> dyed = [];

    internal Subject(string name, ArtText text, IReadOnlyList<Sheet> pages)
    {
        Name = name;
        pictures = text.Pictures.ToDictionary(
            picture => picture.Name,
            picture => new Picture
            {
                Name = $"{name}/{picture.Name}",
                Sheet = pages[picture.Page],
                Source = picture.Area,
                Size = new(picture.Drawn.Width, picture.Drawn.Height),
                Trim = new(picture.Drawn.X, picture.Drawn.Y),
                Pivot = picture.Pivot,
                Slice = picture.Slice,
            }
        );
        reds = text.Reds;
        clips = text.Clips.ToDictionary(clip => clip.Name);
        particles = text.Particles.ToDictionary(effect => effect.Name);
        colors = text.Colors.ToDictionary(
            list => list.Name,
            IReadOnlyList<ColorPair> (list) =>
                [.. list.Pairs.Select(pair => new ColorPair(Color.Parse(pair.From), Color.Parse(pair.To)))]
        );
    }

    public string Name { get; }
    public IReadOnlyDictionary<string, Picture> Pictures => pictures;
    public IReadOnlyDictionary<string, Clip> Clips => clips;
    public IReadOnlyDictionary<string, ParticleEffect> Particles => particles;

    /// <summary>What to recolour it with, by the name of the outcome.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<ColorPair>> Colors => colors;

    /// <summary>
    /// The red from 0 to 1 by which a palette knows a drawn colour; null when this subject doesn't show it. Packing moves
    /// reds a little, so that no two colours of a subject that is recoloured have the same.
    /// </summary>
    public float? RedOf(Color drawn) =>
        reds.Count == 0 ? drawn.R
        : reds.TryGetValue(Byte(drawn.R) << 16 | Byte(drawn.G) << 8 | Byte(drawn.B), out var red) ? red / 255f
        : null;

    /// <summary>All its pictures in one of its colours, painted anew.</summary>
    /// <exception cref="FormatException">There are no such colours; the message names the likely ones.</exception>
    public DyedPictures Dyed(string colors) =>
        dyed.GetOrAdd(
            colors,
            _ =>
                Colors.TryGetValue(colors, out var pairs)
                    ? new DyedPictures(this, pairs)
                    : throw new FormatException(
                        $"{Name} has no colours \"{colors}\".{Likely.Name(colors, Colors.Keys)}"
                    )
        );

    static int Byte(float share) => (int)MathF.Round(share * 255);
}

/// <summary>A colour as it is drawn, and the one that takes its place.</summary>
public readonly record struct ColorPair(Color From, Color To);
