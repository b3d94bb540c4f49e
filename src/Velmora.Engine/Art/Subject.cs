using System.Collections.Concurrent;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>A person or thing that is drawn: its pictures, its clips, and the colours in which it can appear.</summary>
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

    /// <summary>The lists of colours that can be replaced, by the name of the resulting look.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<ColorPair>> Colors => colors;

    /// <summary>
    /// The red value (0 to 1) by which a palette recognises a drawn colour; null when this subject doesn't contain the
    /// colour. The packer changes red values slightly, so that no two colours of a recoloured subject share one.
    /// </summary>
    public float? RedOf(Color drawn) =>
        reds.Count == 0 ? drawn.R
        : reds.TryGetValue(
            Color.ToByte(drawn.R) << 16 | Color.ToByte(drawn.G) << 8 | Color.ToByte(drawn.B),
            out var red
        )
            ? red / 255f
        : null;

    /// <summary>Returns all pictures of the subject, repainted in one of its colours.</summary>
    /// <exception cref="FormatException">There are no such colours; the message suggests similar names.</exception>
    public DyedPictures Dyed(string look) =>
        dyed.GetOrAdd(
            look,
            _ =>
                colors.TryGetValue(look, out var pairs)
                    ? new DyedPictures(this, pairs)
                    : throw new FormatException($"{Name} has no colours \"{look}\".{Likely.Name(look, colors.Keys)}")
        );
}

/// <summary>A colour as it is drawn, and its replacement.</summary>
public readonly record struct ColorPair(Color From, Color To);
