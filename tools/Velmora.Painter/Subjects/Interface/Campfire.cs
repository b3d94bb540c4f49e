using Velmora.Painter.Subjects.House;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>A clearing at nightfall with a small fire, where the hero rests from what he has been through.</summary>
sealed class Campfire : ISubjects
{
    internal const int Width = 220;
    internal const int Height = 112;

    /// <summary>The row where the woods end and the grass begins.</summary>
    internal const int GrassRow = 76;

    /// <summary>The rows of the low picture. Whatever is higher than a bush would lose its head there.</summary>
    internal const int LowHeight = 66;

    /// <summary>The column and the row of the fire. The hero lies left of it.</summary>
    const int FireColumn = 130;
    const int FireLine = 102;

    /// <summary>How far each flame leans, and how high it burns.</summary>
    static readonly (double Lean, double High)[] flames = [(0, 20), (1.6, 22), (0.6, 18), (-1.6, 21)];

    public void AddTo(Album album)
    {
        album.Add("campfire/around", () => Clearing(album));
        album.Add("campfire/around-low", () => Low(InFirelight(Meadow(album).Image())));
        foreach (var (i, (lean, high)) in flames.Index())
            album.Add($"campfire/burn-{i + 1}", () => Fire(lean, high));
        album.Add("campfire/spark", () => Air.Bits("YO", "Oo"));
    }

    /// <summary>The lower part of a place, for panels that have no room for all of it.</summary>
    internal static Picture Low(Picture place) => place.Crop(0, Height - LowHeight, Width, Height);

    static Scene Meadow(Album album)
    {
        var scene = new Scene(album, Width, Height, Evening.Low);
        scene.Tile((column, row) => $"ground/grass-{(column * 3 + row * 5) % 8}", 0, GrassRow - 16);
        PaintWoods(scene);
        return scene;
    }

    static Picture Clearing(Album album)
    {
        var scene = Meadow(album);
        scene.Stand("fir/fir", 16, GrassRow + 8);
        scene.Stand("fir/fir", 206, GrassRow + 10);
        return InFirelight(scene.Image());
    }

    static void PaintWoods(Scene scene)
    {
        const int across = 18;
        const int down = 14;
        for (var y = 0; y <= GrassRow; y += down)
        for (var x = y % (2 * down) / down * across / 2; x < Width + across; x += across)
            scene.Hang($"crown/{(x + y) / 9 % 4}-{(y > GrassRow - 2 * down ? 1 : 2)}", x, y - 12);
    }

    /// <summary>Lets the fire light the grass in rings, while the woods beyond sink into darkness.</summary>
    static Picture InFirelight(Picture evening) =>
        new(
            Width,
            Height,
            (x, y) =>
            {
                if (ToneOf(evening[x, y]) is not var (ramp, step))
                    return evening[x, y];
                var away = Away(x, y);
                var brighter = away switch
                {
                    < 0.4 => 2,
                    < 0.62 => 1,
                    < 0.84 => 0,
                    _ => -1,
                };
                return Colour(ramp, Clamp(step + (y < GrassRow ? Min(brighter, 0) : brighter), Line, Light));
            }
        );

    /// <summary>How far a pixel is from the fire: 1 where its light ends.</summary>
    internal static double Away(int x, int y) =>
        Hypot((x - FireColumn) / 92.0, (y - FireLine) / (y < GrassRow ? 70.0 : 34.0));

    static Picture Fire(double lean, double high)
    {
        var fig = Standing(48, 50, 44);
        // stones behind the fire, the flames, two crossed logs, and stones around their ends
        PaintStones(fig, -5, -9, 0, 9);
        PaintFlames(fig, lean, high);
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 10, -7.6, 2.2), (side * -9, 0, 2.6)), Wood);
            fig.Part(Ellipse(side * -10.4, 0.4, 2, 2.4), Path);
        }
        PaintStones(fig, 2, -16, 16);
        PaintStones(fig, 3.4, -5, 5);
        return fig.Image();
    }

    static void PaintStones(Figure fig, double y, params ReadOnlySpan<double> places)
    {
        foreach (var x in places)
            fig.Part(Ellipse(x, y - Abs(x) / 5, 4.4, 3), Ramp.Stone);
    }

    static void PaintFlames(Figure fig, double lean, double high)
    {
        var tongues = Union(
            Tube((0, -6, 7), (lean, -high * 0.6, 5), (lean * 2, -high - 4, 0.8)),
            Tube((-6, -6, 3.4), (-8 + lean, -high * 0.7, 0.8)),
            Tube((6, -6, 3.4), (8 + lean, -high * 0.8, 0.8))
        );
        fig.Part(tongues, Ramp.Ember, flat: Base, outline: Ramp.Ember);
        fig.Fill(Tube((0, -5, 5), (lean, -high * 0.55, 3.2), (lean * 1.6, -high * 0.85, 0.8)), Gold, Base);
        fig.Fill(Tube((0, -4.6, 3.2), (lean * 0.6, -high * 0.45, 1.4)), Gold, Shine);
        fig.Change(fig.Mask(dot => dot.Ramp == Ramp.Ember && dot.Step == Line), _ => (Ramp.Ember, Shade));
    }
}
