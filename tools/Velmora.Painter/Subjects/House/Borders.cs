using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Plants along the hedge of the house's garden: six kinds, which change with the seasons. Two more pictures take turns
/// with the last kind, because nobody plants the same boulder again and again.
/// </summary>
sealed class Borders : ISubjects
{
    static readonly Inks crack = new() { ['k'] = (Stone, Shade) };

    public void AddTo(Album album)
    {
        AddPlants(
            album,
            "",
            () => Shrub(Leaf, Petal),
            () => Spires(Violet),
            () => Sunflowers(),
            () => Shrub(Leaf, Cream),
            () => Spires(Petal),
            () => Rock(album["rock/0"].Trimmed(), album["undergrowth/fern"]),
            LowRock,
            LeaningRocks
        );
        AddPlants(
            album,
            "-halloween",
            () => Shrub(HallViolet, Petal),
            () => Pumpkins(),
            () => Shrub(Ember, Gold),
            () => Rock(album["rock/1"].Trimmed(), album["toadstools/young"].Trimmed().Swapped((Berry, Violet))),
            () => Shrub(Plum, Violet),
            () => Pumpkins(),
            LowRock,
            () => Shrub(HallViolet, Gold)
        );
        AddPlants(
            album,
            "-christmas",
            () => Evening.Snowy(Shrub(Pine, Berry)),
            () => InSnow(Firs.Draw(32, 44, snow: true)),
            () => Evening.Snowy(Rock(album["rock/2"].Trimmed(), album["undergrowth/fern"])),
            () => Evening.Snowy(Shrub(Pine, Berry)),
            () => InSnow(Firs.Draw(26, 36, snow: true)),
            () => Evening.Snowy(Shrub(Pine, Gold)),
            () => Evening.Snowy(LowRock()),
            () => Evening.Snowy(Shrub(Pine, Cream))
        );
    }

    static void AddPlants(Album album, string season, params Func<Picture>[] plants)
    {
        foreach (var (number, plant) in plants.Index())
            album.Add(
                $"house_border/{number}{season}",
                () => Evening.InEvening(plant().Swapped((Leaf, Leaf, -1), (Stone, Stone, -1)))
            );
    }

    /// <summary>A round shrub with blossoms or berries all over.</summary>
    static Picture Shrub(Ramp leaves, Ramp blooms)
    {
        var fig = Standing(48, 40, 37);
        fig.Crown([(0, -10, 17, 10), (-3, -16, 12, 9)], leaves, puff: 4.6, seed: 5);
        (double, double)[] places = [(-11, -9), (-8, -18), (-3, -12), (1, -21), (4, -15), (9, -9), (-4, -5), (11, -15)];
        foreach (var (x, y) in places)
            fig.Stamp(x - 2, y - 2, [".ff.", "fFFf", "dffd", ".dd."], Blooming(blooms));
        return fig.Image();
    }

    /// <summary>Tall lupins: spires of small blossoms, with green buds at the tip, over a tuft of leaves.</summary>
    static Picture Spires(Ramp blooms)
    {
        var fig = Standing(48, 48, 45);
        foreach (var (x, high) in new[] { (-11, 24), (10, 26), (-4, 36), (4, 30) })
        {
            fig.Part(Tube((x, -8, 3.2), (x, -high * 0.6, 3), (x, -high, 0.9)), blooms, flat: Base);
            var spire = fig.Last & fig.Surfaces;
            fig.Fill(Box(x - 4, -high, x - 1, -6), blooms, Light, spire);
            // Each row of blossoms throws a small shadow on the next.
            for (var y = 9; y < high - 3; y += 3)
                fig.Fill(Box(x - 3 + y % 2 * 2, -y, x + 1 + y % 2 * 2, 1 - y), blooms, Shade, spire);
            fig.Fill(Box(x - 2, -high - 2, x + 2, 3 - high), Leaf, Light, spire);
        }
        fig.Crown([(0, -5, 16, 6)], puff: 4, seed: 8);
        return fig.Image();
    }

    static Picture Sunflowers()
    {
        var fig = Standing(48, 48, 45);
        foreach (var (x, high) in new[] { (-10, 23), (9, 26), (-1, 34) })
        {
            fig.Part(Box(x - 0.8, -high, x + 0.8, -2, 0.6), Leaf, flat: Base);
            fig.Part(Ellipse(x, -high, 6, 5.6), Gold);
            fig.Fill(Ellipse(x, -high, 2.8, 2.6), Wood, Shade);
        }
        fig.Crown([(0, -5, 15, 6)], puff: 4, seed: 4);
        return fig.Image();
    }

    static Picture Pumpkins()
    {
        var fig = Standing(48, 40, 37);
        fig.Crown([(0, -4, 17, 5)], Pine, puff: 4, seed: 6);
        foreach (var (x, y, size) in new[] { (-8, -9, 7), (9, -7, 6), (0, -5, 6) })
            GardenBeds.PaintPumpkin(fig, x, y, size);
        return fig.Image();
    }

    /// <summary>A rock with a small plant in front.</summary>
    static Picture Rock(Picture rock, Picture plant)
    {
        var (x, y) = ((int)rock.Pivot!.Value.X, (int)rock.Pivot!.Value.Y);
        var both = new Picture(rock.Width + 7, rock.Height + 2);
        both.Add(rock, 0, 0);
        both.Add(plant, both.Width - plant.Width, both.Height - plant.Height);
        return both.At(x, y);
    }

    /// <summary>A low, broad boulder with moss on its shoulder.</summary>
    static Picture LowRock()
    {
        var fig = Standing(48, 32, 29);
        fig.Part(Ellipse(10, -5, 8, 5.4, 2.5), Stone, light: -0.05);
        fig.Part(Ellipse(-3, -7, 14, 8, 2.8), Stone, light: -0.05, contact: 1);
        fig.Mark(Ellipse(-10, -3, 6, 3), Leaf, Light);
        fig.Stamp(2, -9, ["k...", ".kk.", "...k"], crack);
        return fig.Image();
    }

    /// <summary>A slender boulder that leans against another one.</summary>
    static Picture LeaningRocks()
    {
        var fig = Standing(48, 44, 41);
        fig.Part(Ellipse(6, -11, 8.6, 12, 2.6, turn: -16), Stone, light: -0.1);
        fig.Part(Ellipse(-6, -7.6, 10, 8.6, 2.6, turn: 12), Stone, light: -0.05, contact: 1);
        fig.Mark(Ellipse(8, -3, 6, 3), Leaf, Light);
        fig.Stamp(-6, -10, ["..k", ".k.", ".kk"], crack);
        return fig.Image();
    }

    /// <summary>A fir in snow up to its lowest branches.</summary>
    static Picture InSnow(Picture fir)
    {
        const int deep = 7;
        var (x, y) = ((int)fir.Pivot!.Value.X, (int)fir.Pivot!.Value.Y - deep);
        var snow = new Figure(fir.Width, y + 4, origin: (x, y));
        snow.Fill(Ellipse(0, 0, 12, 3), Steel, Light);
        snow.Fill(Ellipse(-1, -1, 10, 2), Steel, Shine);
        var image = new Picture(fir.Width, y + 4);
        image.Add(fir.Crop(0, 0, fir.Width, y), 0, 0);
        image.Add(snow.Image(), 0, 0);
        return image.At(x, y);
    }

    static Inks Blooming(Ramp ramp) =>
        new()
        {
            ['F'] = (ramp, Shine),
            ['f'] = (ramp, Light),
            ['d'] = (ramp, Shade),
        };
}
