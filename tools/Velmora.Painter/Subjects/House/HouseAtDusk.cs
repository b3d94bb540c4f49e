using Velmora.Painter.Subjects.Places;
using Velmora.Painter.Subjects.Places.Music;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// What lies around the rooms: a roof over all of them, and a garden in which the light goes. Lawn, roof and path stretch
/// with the house.
/// </summary>
sealed class HouseAtDusk : ISubjects
{
    const int Tile = 32;

    public void AddTo(Album album)
    {
        album.Add("house_garden/around", () => Dusk(album["crown/far"]));
        album.Add("house_garden/lawn", Lawn);
        album.Add("house_garden/path", Path);
        album.Add("house_garden/flowers", () => Dim(album["flower_bed/flower_bed"]));
        album.Add("house_garden/bench", () => Shadowed(album["bench/bench"]));
        album.Add("house_garden/mailbox", () => Shadowed(album["mailbox/mailbox"]));
        foreach (var wind in new[] { "still", "windy" })
            album.Add($"house_garden/washing-{wind}", () => Shadowed(album[$"washing_line/{wind}"]));
        for (var i = 0; i < 4; i++)
        {
            var variant = i;
            album.Add($"house_garden/tree-{variant}", () => Dusk(album[$"young_tree/{variant}"]));
        }
        foreach (var fir in new[] { "fir", "tall" })
            album.Add($"house_garden/{fir}", () => Silhouette(album[$"fir/{fir}"]));
        album.Add("house_garden/lantern", Lantern);
        album.Add("house_garden/light", () => Light(88, 52));
        album.Add("house_garden/light-wide", () => Light(288, 60));
        album.Add("house_garden/firefly", () => Air.Bits("Y"));
        album.Add("house_garden/firefly-large", () => Air.Bits(".y.", "yYy", ".y."));
        album.Add("house_roof/roof", Roof);
        album.Add("house_roof/window", AtticWindow);
        album.Add("house_roof/chimney", Chimney);
        album.Add("house_roof/smoke", () => Dim(album["house/smoke"]));
        album.Add("house_roof/smoke-large", () => Dim(album["house/smoke-large"]));
    }

    // ---- the light goes

    /// <summary>Green turns into the colour of pines; what is lit keeps a little more.</summary>
    static Picture Dusk(Picture day) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
                day[x, y].A > 0 && ToneOf(day[x, y]) is var (ramp, step)
                    ? ramp is Leaf or Meadow or Pine
                        ? Colour(step < 2 ? Pine : Leaf, step < 3 ? 0 : 1)
                        : Colour(Ink, Min(step, 2))
                    : Rgba.Clear
        )
        {
            Pivot = day.Pivot,
        };

    /// <summary>In the woods only shapes are left.</summary>
    static Picture Silhouette(Picture day) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
                day[x, y].A == 0 ? Rgba.Clear
                : ToneOf(day[x, y]) is (_, > 2) ? Colour(Leaf, 0)
                : Colour(Ink, 0)
        )
        {
            Pivot = day.Pivot,
        };

    static Picture Dim(Picture day) => Woods.Dim(day);

    static Picture Shadowed(Picture day) => Night.Falls(day.Swapped((Ramp.Path, Cream), (Soil, Chestnut)));

    // ---- the garden

    /// <summary>Grass inside a hedge.</summary>
    static Picture Lawn()
    {
        const int rim = Tile;
        const int size = 2 * rim + 2 * Tile;
        var fig = new Figure(size, size);
        double Depth(double x, double y) => Min(Min(x, y), size - Max(x, y));
        var all = fig.Mask((_, _) => true);
        fig.Paint(all & fig.Mask((x, y) => Depth(x, y) > 12), Leaf, 1);
        var dice = new Dice(6);
        for (var tuft = 0; tuft < 7; tuft++)
            fig.Stamp(
                dice.Whole(rim, size - rim - 8),
                dice.Whole(rim, size - rim - 6),
                ["b..b", ".bb."],
                new() { ['b'] = (Leaf, 0) }
            );
        // puffs in rows; they repeat with every cell
        for (var pass = 0; pass < 2; pass++)
        for (var i = -1; i <= size / 8; i++)
        {
            var (at, wobble) = (i * 8 + pass * 4, Sin(i * PI / 2) * 1.2);
            foreach (var (x, y) in new[] { (at, 7 + pass * 5 + wobble), (at, size - 13 + pass * 5 + wobble) })
                Puff(x, y);
        }
        for (var i = 1; i <= size / 8; i++)
        {
            var (at, wobble) = (i * 8 - 2, Sin(i * PI / 2) * 1.2);
            foreach (var x in new[] { 6 + wobble, 11 - wobble, size - 6 - wobble, size - 11 + wobble })
                if (at < size - 8)
                    Puff(x, at + (x < 9 || x > size - 9 ? 0 : 4));
        }
        return fig.Image().Sliced(rim, rim, rim, rim);

        void Puff(double x, double y)
        {
            fig.Fill(Ellipse(x, y, 6.4, 5.4), Pine, 0);
            fig.Fill(Ellipse(x, y - 0.6, 5, 3.8), Leaf, 0);
            fig.Fill(Ellipse(x - 1, y - 2, 3, 1.3), Pine, 1);
        }
    }

    /// <summary>From the front door into the dark.</summary>
    static Picture Path()
    {
        var fig = new Figure(44, 3 * Tile);
        double Edge(double y) => 15 + 2 * Sin(y * PI / 16);
        fig.Paint(fig.Mask((x, y) => Abs(x - 22) < Edge(y)), Soil, 3);
        fig.Shade(fig.Mask((x, y) => Abs(x - 22) < Edge(y) && Abs(x - 22) > Edge(y) - 2), 2);
        foreach (var (x, y) in new[] { (14, 9), (25, 20), (17, 41), (26, 52), (15, 73), (24, 84) })
            fig.Fill(Ellipse(x, y, 3, 1.6), Soil, 2);
        return fig.Image().Sliced(0, Tile, 0, Tile);
    }

    /// <summary>It burns as soon as the sun is down.</summary>
    static Picture Lantern()
    {
        var fig = Standing(32, 48, 44);
        fig.Part(Ellipse(0, -1.6, 4.4, 2), Wood);
        fig.Part(Box(-1.4, -20, 1.4, -2, 0.8), Wood);
        fig.Part(Box(-6, -33, 6, -19, 2), Straw, flat: 3);
        fig.Fill(Box(-3, -30, 3, -22), Gold, 4);
        fig.Part(Polygon([(-8, -33), (-5, -39), (5, -39), (8, -33)], 1.5), Berry, contact: 1);
        return fig.Image();
    }

    /// <summary>Falls on the grass and lets it be seen.</summary>
    static Picture Light(int width, int height) =>
        new Picture(
            width,
            height,
            (x, y) =>
                Hypot((x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1) switch
                {
                    < 0.66 => Colour(Meadow, 3, 104),
                    < 1 => Colour(Meadow, 2, 84),
                    _ => Rgba.Clear,
                }
        );

    // ---- the roof

    static Picture Roof()
    {
        const int end = 40;
        const int high = 54;
        const int wide = 2 * end + 2 * Tile;
        var fig = new Figure(wide, high);
        var tiles = fig.Part(Polygon([(17, 6), (wide - 17, 6), (wide - 4, 48), (4, 48)], 0.1), Berry, smooth: 0);
        fig.Change(
            tiles,
            dot =>
            {
                var row = Floor((dot.Y - 6) / 9);
                var (across, down) = (Mod(dot.X + row % 2 * 8, 16), Mod(dot.Y - 6, 9));
                return down < 1 || across < 1 ? (Berry, 1)
                    : down < 2 ? (Berry, 3)
                    : row < 2 ? (Berry, 2)
                    : (Ember, 1);
            }
        );
        fig.Part(Box(15, 1, wide - 15, 7, 1), Wood, light: 0.3);
        fig.Part(Box(1, 46, wide - 1, 53, 1), Wood, light: 0.1, contact: 1);
        return fig.Image().Sliced(end, 0, end, 0);
    }

    static Picture AtticWindow()
    {
        var fig = new Figure(28, 28, origin: (14, 14));
        fig.Part(Ellipse(0, 0, 12), Wood, light: 0.2);
        var pane = fig.Part(Ellipse(0, 0, 8.6), Gold, flat: 3, seam: Seam.Shade);
        fig.Shade(pane & fig.Mask((x, y) => x + y > 4), 2);
        fig.Fill(Box(-0.8, -10, 0.8, 10), Wood, 1, pane);
        fig.Fill(Box(-10, -0.8, 10, 0.8), Wood, 1, pane);
        return fig.Image();
    }

    static Picture Chimney()
    {
        var fig = Standing(40, 60, 56);
        fig.Bricks(fig.Part(Box(-13, -46, 13, 0, 1.5), Stone, smooth: 0), -13, -46, 12, 8);
        fig.Part(Box(-16, -54, 16, -46, 1.5), Stone, light: 0.3, contact: 2);
        return fig.Image();
    }
}
