using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// The garden around the rooms, just after sunset. Lawn and path stretch with the house. A picture with a season's name
/// at the end replaces the ordinary one in that season.
/// </summary>
sealed class HouseAtDusk : ISubjects
{
    const int Tile = 32;

    public void AddTo(Album album)
    {
        AddTrees(album);
        AddGround(album);
        AddBeds(album);
        AddThings(album);
        AddLights(album);
    }

    static void AddTrees(Album album)
    {
        foreach (var tree in new[] { "leaf", "blossom" })
            album.Add($"house_trees/{tree}", () => Evening.InEvening(Evening.Low(album[$"forest_tree/{tree}"])));
        foreach (var variant in Enumerable.Range(0, 4))
            album.Add(
                $"house_trees/young-{variant}",
                () => Evening.InEvening(Evening.Low(album[$"young_tree/{variant}"]))
            );
        album.Add("house_trees/bush", () => Evening.InEvening(Evening.Low(album["berry_bush/plain"])));
    }

    static void AddGround(Album album)
    {
        album.Add("house_garden/lawn", Lawn);
        album.Add("house_garden/sun", () => Sun(Meadow, Light, 84));
        album.Add("house_garden/sun-halloween", () => Sun(Leaf, Base));
        album.Add("house_garden/sun-christmas", () => Sun(Leaf, Base));
        foreach (var variant in Enumerable.Range(0, 6))
        {
            album.Add(
                $"house_garden/patch-{variant}",
                () => Patch(album[$"ground/sunny-{variant}"], Meadow, Light, 96)
            );
            foreach (var season in new[] { "halloween", "christmas" })
                album.Add(
                    $"house_garden/patch-{variant}-{season}",
                    () => Patch(album[$"ground/sunny-{variant}"], Leaf, Light)
                );
        }
        foreach (var (variant, name) in new[] { "cream", "petal", "violet" }.Index())
        {
            album.Add($"house_garden/meadow-{name}", () => Wildflowers(album, name, variant));
            album.Add($"house_garden/meadow-{name}-christmas", () => Wildflowers(album, "cream-christmas", variant));
        }
        album.Add("house_garden/arch", () => Arch(Leaf, [Berry, Petal, Cream]));
        album.Add("house_garden/arch-halloween", () => Arch(Ember, [Gold, Violet, Gold]));
        album.Add("house_garden/arch-christmas", () => Evening.Snowy(Arch(Pine, [Berry, Gold, Berry])));
        album.Add("house_garden/path", () => Path(Soil, Light));
        album.Add("house_garden/path-halloween", () => Path(Plum, Light));
        album.Add("house_garden/path-christmas", () => Path(Steel, Base));
    }

    static void AddBeds(Album album)
    {
        album.Add("house_garden/flowers", () => album["flower_bed/flower_bed"]);
        album.Add("house_garden/roses", () => GardenBeds.Flowers(GardenBeds.Roses));
        album.Add("house_garden/lavender", () => GardenBeds.Flowers(GardenBeds.Lavender));
        foreach (var bed in new[] { "flowers", "roses", "lavender" })
        {
            album.Add($"house_garden/{bed}-halloween", () => GardenBeds.Flowers(GardenBeds.Pumpkins));
            album.Add($"house_garden/{bed}-christmas", () => GardenBeds.Flowers(GardenBeds.Holly, isSnowy: true));
        }
        album.Add(
            "house_garden/vegetables",
            () => GardenBeds.Vegetables([GardenBeds.Tomato, GardenBeds.Cabbage, GardenBeds.Carrot])
        );
        album.Add(
            "house_garden/vegetables-halloween",
            () => GardenBeds.Vegetables([GardenBeds.Leek, GardenBeds.Pumpkin, GardenBeds.Cabbage])
        );
        album.Add(
            "house_garden/vegetables-christmas",
            () => GardenBeds.Vegetables([GardenBeds.Leek, GardenBeds.Kale, GardenBeds.Leek], isSnowy: true)
        );
    }

    static void AddThings(Album album)
    {
        album.Add("house_garden/pond", () => Pond());
        album.Add("house_garden/pond-christmas", () => Pond(isFrozen: true));
        album.Add("house_garden/picnic", () => Dim(album["picnic/picnic"]));
        album.Add("house_garden/picnic-halloween", () => Evening.InEvening(album["ghost/ghost"]));
        album.Add("house_garden/picnic-christmas", () => Evening.InEvening(album["snowman/snowman"]));
        album.Add("house_garden/pot", () => Evening.InEvening(album["planter/planter"]));
        album.Add("house_garden/pot-halloween", () => Evening.InEvening(album["pumpkin/large"]));
        // The winter pot holds no present, because players would try to reach it.
        album.Add("house_garden/pot-christmas", () => Evening.Snowy(Evening.InEvening(album["planter/planter"])));
        foreach (
            var (name, picture) in new[]
            {
                ("well", "old_well/old_well"),
                ("scarecrow", "scarecrow/scarecrow"),
                ("bench", "bench/bench"),
                ("mailbox", "mailbox/mailbox"),
            }
        )
        {
            album.Add($"house_garden/{name}", () => Evening.InEvening(Evening.Low(album[picture])));
            album.Add(
                $"house_garden/{name}-christmas",
                () => Evening.Snowy(Evening.InEvening(Evening.Low(album[picture])))
            );
        }
        foreach (var wind in new[] { "still", "windy" })
            album.Add($"house_garden/washing-{wind}", () => Dim(album[$"washing_line/{wind}"]));
    }

    static void AddLights(Album album)
    {
        album.Add("house_garden/lantern", Lantern);
        album.Add("house_garden/lantern-christmas", () => Evening.Snowy(Lantern()));
        // golden light would look green on snow
        foreach (var (season, glow) in new[] { ("", Gold), ("-christmas", Ember) })
        {
            album.Add($"house_garden/light{season}", () => LightBelow(96, 56, glow));
            album.Add($"house_garden/light-wide{season}", () => LightBelow(320, 84, glow));
            album.Add($"house_garden/light-side{season}", () => LightBelow(128, 96, glow));
        }
        album.Add("house_garden/firefly", () => Air.Bits("Y"));
        album.Add("house_garden/firefly-large", () => Air.Bits(".y.", "yYy", ".y."));
    }

    static Picture Dim(Picture day) => Woods.Dim(day);

    // ---- the garden

    /// <summary>The lawn inside the hedge.</summary>
    static Picture Lawn()
    {
        const int rim = Tile;
        const int size = 2 * rim + 2 * Tile;
        var fig = new Figure(size, size);
        double Depth(double x, double y) => Min(Min(x, y), size - Max(x, y));
        fig.Paint(fig.Mask((x, y) => Depth(x, y) > 12), Leaf, Shade);
        // rows of round leaf tufts, which repeat with every cell
        for (var pass = 0; pass < 2; pass++)
        for (var i = -1; i <= size / 8; i++)
        {
            var at = i * 8 + pass * 4;
            var wobble = Sin(i * PI / 2) * 1.2;
            foreach (var (x, y) in new[] { (at, 7 + pass * 5 + wobble), (at, size - 13 + pass * 5 + wobble) })
                Puff(x, y);
        }
        for (var i = 1; i <= size / 8; i++)
        {
            var at = i * 8 - 2;
            var wobble = Sin(i * PI / 2) * 1.2;
            foreach (var x in new[] { 6 + wobble, 11 - wobble, size - 6 - wobble, size - 11 + wobble })
                if (at < size - 8)
                    Puff(x, at + (x < 9 || x > size - 9 ? 0 : 4));
        }
        return fig.Image().Sliced(rim, rim, rim, rim);

        void Puff(double x, double y)
        {
            fig.Fill(Ellipse(x, y, 6.4, 5.4), Pine, Line);
            fig.Fill(Ellipse(x, y - 0.6, 5, 3.8), Pine, Base);
            fig.Fill(Ellipse(x - 1, y - 2, 3.4, 1.6), Pine, Light);
        }
    }

    /// <summary>The last sunlight on the lawn. Its edge is the shadow of the trees around the garden.</summary>
    static Picture Sun(Ramp ramp, int step, byte alpha = 255)
    {
        const int rim = 3 * Tile;
        const int size = 2 * rim + 2 * Tile;
        // three tree crowns, which repeat after two cells
        (double Middle, double Half, double Deep)[] crowns = [(13, 17, 15), (36, 13, 7), (54, 13, 11)];
        double Crown(double along) =>
            crowns.Max(crown =>
                Abs(Mod(along - crown.Middle + Tile, 2 * Tile) - Tile) / crown.Half is < 1 and var aside
                    ? Sqrt(1 - aside * aside) * crown.Deep
                    : 0
            );
        var sun = new Area(
            size,
            size,
            (x, y) =>
                x > 44 + Crown(y)
                && y > 38 + Crown(x)
                && x < size - 28 - Crown(y + Tile) / 2
                && y < size - 30 - Crown(x) / 2
        ).Blades(3);
        return new Picture(size, size, (x, y) => sun[x, y] ? Colour(ramp, step, alpha) : Rgba.Clear).Sliced(
            rim,
            rim,
            rim,
            rim
        );
    }

    /// <summary>A patch of grass in the last sunlight, or of deeper snow.</summary>
    static Picture Patch(Picture sunny, Ramp ramp, int step, byte alpha = 255) =>
        new(sunny.Width, sunny.Height, (x, y) => sunny[x, y].A > 0 ? Colour(ramp, step, alpha) : Rgba.Clear)
        {
            Pivot = sunny.Pivot,
        };

    /// <summary>A piece of unmown meadow with wildflowers.</summary>
    static Picture Wildflowers(Album album, string flowers, int variant)
    {
        var dice = new Dice(variant + 3);
        var meadow = new Picture(64, 44);
        var tuft = album["undergrowth/tuft"];
        foreach (var (x, y) in new[] { (4, 17), (17, 4), (20, 28), (30, 16), (40, 33), (50, 9), (53, 22) })
            meadow.Add(tuft, x + dice.Whole(-3, 3), y + dice.Whole(-3, 3));
        foreach (var (x, y) in new[] { (4, 4), (24, 21), (36, 4) })
            meadow.Add(album[$"undergrowth/flowers-{flowers}"], x + dice.Whole(-3, 3), y + dice.Whole(-3, 3));
        return meadow.At(32, 22);
    }

    /// <summary>The path from the front door into the woods. It is so long that nobody sees it repeat.</summary>
    static Picture Path(Ramp ramp, int step)
    {
        const int bump = 8;
        const int repeated = 9 * Tile;
        var fig = new Figure(44, Tile + repeated);
        var (left, right) = (new Hills(3, bump, repeated / bump), new Hills(11, bump, repeated / bump));
        double Inside(double x, double y) => 15.5 + 2.4 * (x < 22 ? left : right).At(0, y) - Abs(x - 22);
        fig.Paint(fig.Mask((x, y) => Inside(x, y) > 0), ramp, (x, y) => Inside(x, y) < 2 ? step - 1 : step);
        var places = new Hills(5, 1);
        for (var y = 9; y < Tile + repeated - 4; y += 13 + (int)(4 * places.At(0, y)))
            fig.Fill(Ellipse(22 + 9 * places.At(1, y), y, 3, 1.6), ramp, step - 1);
        return fig.Image().Sliced(0, Tile, 0, 0);
    }

    /// <summary>An arch of climbing roses where the path leaves the garden.</summary>
    static Picture Arch(Ramp leaves, Ramp[] blooms)
    {
        const int half = 31;
        const int high = 44;
        var fig = Standing(96, 88, 84);
        foreach (var side in Sides)
        {
            fig.Part(Box(side * half - 3, -high, side * half + 3, -0.6, 1), Wood);
            fig.Part(Box(side * half - 5, -4, side * half + 5, -0.6, 1.4), Stone);
        }
        fig.Part(Arc(0, -high, half, 22, 180, 360, 3), Wood);
        var places = Enumerable.Range(0, 9).Select(i => OnEllipse(0, -high, half, 22, 180 + i * 22.5)).ToList();
        fig.Crown([.. places.Select(place => (place.X, place.Y, 8.0, 7.0))], leaves, puff: 4, seed: 3);
        foreach (var side in Sides)
            fig.Crown([(side * half, -high + 8, 6, 10), (side * (half + 1), -14, 5, 6)], leaves, puff: 3.4, seed: 6);
        foreach (var (i, (x, y)) in places.Index())
            fig.Part(Ellipse(x + (i % 2 * 4 - 2), y + (i % 3 * 3 - 3), 3.4, 3), blooms[i % blooms.Length]);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * (half + 1), -high + 12 + side * 3, 3, 2.8), blooms[0]);
        return fig.Image();
    }

    /// <summary>A pond that reflects the evening sky.</summary>
    static Picture Pond(bool isFrozen = false)
    {
        var fig = new Figure(180, 100, origin: (90, 50));
        var pond = fig.Mask(Union(Ellipse(-14, 2, 58, 28), Ellipse(28, 8, 48, 22)));
        fig.Paint(pond.Beside() & ~pond, Pine, Line);
        fig.Paint(pond, isFrozen ? Steel : Water, isFrozen ? Base : Shade);
        fig.Paint(pond & ~pond.Shifted(0, 7), Soil, Shade);
        fig.Paint(pond & pond.Shifted(0, 7) & ~pond.Shifted(0, 11), isFrozen ? Steel : Water, isFrozen ? Shade : Line);
        fig.Paint(pond & ~pond.Shifted(0, -2), isFrozen ? Steel : Water, isFrozen ? Shine : Light);
        foreach (var (x, y, length) in new[] { (-48, 4, 16), (-8, 16, 20), (30, 6, 14), (-16, -4, 12), (42, 18, 12) })
            fig.Fill(Box(x, y, x + length, y + 1), isFrozen ? Steel : Water, isFrozen ? Shine : Light, pond);
        if (!isFrozen)
            foreach (var (x, y) in new[] { (-36, 14), (-24, 19), (50, 12), (10, -4) })
                fig.Part(Ellipse(x, y, 6.4, 3.8), Leaf, flat: Light);
        foreach (var (x, y, high) in new[] { (64, 2, 22), (70, 5, 29), (76, 4, 18), (-68, 4, 20), (-62, 8, 14) })
        {
            fig.Part(Box(x - 0.5, y - high, x + 1, y, 0.5), Leaf, flat: Base);
            fig.Part(Ellipse(x + 0.3, y - high, 2, 4), Wood);
        }
        return fig.Image().At(90, 50);
    }

    /// <summary>A lantern that is already lit.</summary>
    static Picture Lantern()
    {
        var fig = Standing(32, 48, 44);
        fig.Part(Ellipse(0, -1.6, 4.4, 2), Wood);
        fig.Part(Box(-1.4, -20, 1.4, -2, 0.8), Wood);
        fig.Part(Box(-6, -33, 6, -19, 2), Straw, flat: Light);
        fig.Fill(Box(-3, -30, 3, -22), Gold, Shine);
        fig.Part(Polygon([(-8, -33), (-5, -39), (5, -39), (8, -33)], 1.5), Berry, contact: 1);
        return fig.Image();
    }

    /// <summary>Light that falls out of windows and lanterns onto the ground.</summary>
    static Picture LightBelow(int width, int height, Ramp glow) =>
        new Picture(
            width,
            height,
            (x, y) =>
                Hypot((x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1) switch
                {
                    < 0.68 => Colour(glow, Light, 124),
                    < 1 => Colour(glow, Light, 64),
                    _ => Rgba.Clear,
                }
        );
}
