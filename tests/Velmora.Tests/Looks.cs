using System.Numerics;
using System.Runtime.InteropServices;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sound;
using Velmora.Engine.Sprites;
using Velmora.World;

namespace Velmora.Tests;

/// <summary>
/// Remembers how each part of the picture is drawn in each moment: where, how large, in which colours, and before what.
/// Nobody could read all that, so a diary tells only a number for each part. It changes as soon as the part looks
/// otherwise in any moment.
/// </summary>
sealed class Looks
{
    /// <summary>Whatever lies deeper in a screen is told with the widget around it.</summary>
    const int Deepest = 3;

    /// <summary>Places are compared by halves of a pixel.</summary>
    const float Precision = 2;

    const uint Begin = 2166136261;
    const uint Prime = 16777619;

    static readonly View world = new(new Vector2(8192), Vector2.Zero, Frame.ArtPixels, Frame.ArtPixels);
    static readonly View screen = new(new Vector2(8192), Vector2.Zero, 1);

    /// <summary>Takes the place of all pictures of things, so that a repainted one looks the same here.</summary>
    static readonly Picture square = new()
    {
        Name = "square",
        Sheet = new Sheet(8, 8),
        Source = new(0, 0, 8, 8),
        Size = new(8),
        Pivot = new(4),
    };

    readonly SortedDictionary<string, uint> parts = new(StringComparer.Ordinal);
    readonly DrawList list = new();
    Sheet dyes = new(1, 1);

    /// <summary>A line for each part.</summary>
    public IEnumerable<string> Told => parts.Select(static part => $"{part.Key} {part.Value & 0xFFFFFF:x6}");

    /// <summary>A number for all that was seen. It changes as soon as anything looks otherwise in any moment.</summary>
    public string Sum
    {
        get
        {
            var sum = Begin;
            foreach (var part in parts)
                sum = (sum ^ part.Value) * Prime;
            return $"{sum & 0xFFFF:x4}";
        }
    }

    /// <summary>
    /// Looks at all that stands, flies or shines in the world, and at the view itself. Weather is left out, because
    /// chance scatters it, and so is the ground that lies still (<see cref="LookAtGround"/>).
    /// </summary>
    public void LookAtWorld(Game game)
    {
        dyes = game.Palettes.Table;
        LookThrough(game.The<Camera>());
        foreach (var drawable in game.Drawables)
        {
            if (drawable is Weather or TileMap)
                continue;
            var thing = ThingOf(drawable.Object) ?? drawable.Object.Parent;
            list.Begin(world);
            if (drawable is Sprite { Picture.Name: var name } sprite)
                sprite.Draw(list, square);
            else if (drawable is Particles particles)
                // Chance scatters them, too, but not the place from which they come.
                list.AddLight(drawable.Object.Position, 1, particles.AreSeen ? particles.Tint : default);
            else
                drawable.Draw(list);
            if (list.Count + list.Lights.Count > 0)
                Remember($"{thing?.Name} {drawable.Object.Name}", drawable.Order, (drawable as Sprite)?.Picture?.Name);
        }
    }

    /// <summary>
    /// The place and the light of the view belong to the picture, too. A light is as wide as the view is high.
    /// </summary>
    void LookThrough(Camera camera)
    {
        list.Begin(world);
        list.AddLight(camera.Object.Position + camera.Offset, camera.HalfHeight, camera.Ambient);
        list.AddLight(default, 1, camera.OnThings ?? Color.White);
        Remember("View", order: 0, picture: null);
    }

    /// <summary>Looks at a landscape, layer by layer: which pictures lie where.</summary>
    public void LookAtGround(Game game)
    {
        dyes = game.Palettes.Table;
        foreach (var layer in game.Drawables)
        {
            list.Begin(world);
            layer.Draw(list);
            list.Quads.Sort();
            var names = list
                .Quads.Runs.SelectMany(static run => Enumerable.Repeat(run.Sheet, run.Count))
                .Zip(list.Quads.Sorted.Chunk(4), PictureNames.At);
            if (list.Count > 0)
                Remember(layer.Object.Name, layer.Order, string.Concat(names));
        }
    }

    /// <summary>
    /// A sound belongs to the moment, too: when it begins, how loud it is, and from which side it comes.
    /// </summary>
    public void Hear(string sound, Loudspeaking how, long moment)
    {
        var sum = parts.GetValueOrDefault("Sounds", Begin);
        foreach (var letter in sound)
            sum = Mix(sum, letter);
        sum = Mix(sum, (int)moment);
        sum = Mix(sum, Color.ToByte(how.Volume));
        parts["Sounds"] = Mix(sum, (int)MathF.Round(how.Pan * byte.MaxValue));
    }

    static uint Mix(uint sum, int value) => (sum ^ (uint)value) * Prime;

    static SceneObject? ThingOf(SceneObject? part)
    {
        while (part is not null && part.Get<Resident>() is null && part.Get<Player>() is null)
            part = part.Parent;
        return part;
    }

    /// <summary>Looks at a screen and the widgets on it.</summary>
    public void LookAt(Widget widget, int depth = 0)
    {
        if (!widget.IsActive || widget.Alpha == 0)
            return;
        dyes = widget.Game.Palettes.Table;
        list.Begin(screen);
        widget.Game.Canvas.Draw(widget, list);
        if (list.Count > 0)
            Remember(widget.Name, order: 0, picture: null);
        if (depth < Deepest && widget is not Pressable)
            foreach (var child in widget.Children.OfType<Widget>())
                LookAt(child, depth + 1);
    }

    void Remember(string part, int order, string? picture)
    {
        var sum = parts.GetValueOrDefault(part, Begin);
        Add(order);
        foreach (var letter in picture ?? "")
            Add(letter);
        list.Quads.Sort();
        foreach (var corner in list.Quads.Sorted.AsSpan(0, 4 * list.Count))
        {
            Add((int)MathF.Round(corner.Point.X * Precision));
            Add((int)MathF.Round(corner.Point.Y * Precision));
            var (red, green, blue, opacity) = corner.Paint.Tint;
            Add(red | green << 8 | blue << 16 | opacity << 24);
            Add(corner.Paint.Flash << 1 | (corner.Paint.KeepsColors ? 1 : 0));
            foreach (var color in ColorsOf(corner.Paint.Palette))
                Add(color);
        }
        foreach (var light in list.Lights)
        {
            Add((int)MathF.Round(light.Place.X * Frame.ArtPixels));
            Add((int)MathF.Round(light.Place.Y * Frame.ArtPixels));
            Add((int)MathF.Round(light.Radius * Frame.ArtPixels));
            foreach (var share in (ReadOnlySpan<float>)[light.Color.R, light.Color.G, light.Color.B, light.Color.A])
                Add(Color.ToByte(share));
        }
        parts[part] = sum;

        ReadOnlySpan<int> ColorsOf(int palette) =>
            palette == 0 ? [] : MemoryMarshal.Cast<byte, int>(dyes.Pixels).Slice(palette * dyes.Width, dyes.Width);

        void Add(int value) => sum = Mix(sum, value);
    }
}
