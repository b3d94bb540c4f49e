namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// A strip of each world for the choice of worlds, and the discs of which the winding way across it is laid. Discs of
/// one kind lie close together and melt into a band; the next kind lies on it and is narrower.
/// </summary>
sealed class WorldTrails : ISubjects
{
    /// <summary>A little more than the widest and highest place that the strip is shown in.</summary>
    const int Width = 300;
    const int Height = 144;

    /// <summary>Width and height of a disc's picture.</summary>
    const int DiscSize = 27;

    /// <summary>Where the boss of a closed world stands, so that a low strip shows him from the eyes up.</summary>
    const int BossX = 222;
    const int BossFeet = 136;

    /// <summary>The moon behind the boss. Without it, nobody saw the boss's outline.</summary>
    const int MoonRadius = 64;

    /// <summary>
    /// A band of the way, laid of discs. At least a pixel of it is seen beside the next band, or slanting pieces of the
    /// way have a broken line.
    /// </summary>
    /// <param name="Down">How far the band lies below the way's middle, so that one of the edges looks higher.</param>
    readonly record struct Band(double Radius, Ramp Ramp, int Step, int Down = 0);

    /// <summary>The boss of a world, and the part of his picture in which his eyes are.</summary>
    readonly record struct Ruler(string Picture, int Left, int Top, int Right, int Bottom)
    {
        /// <summary>The boss against the light: only the eyes shine.</summary>
        public Picture ByNight(Album album)
        {
            var seen = album[Picture].Trimmed();
            var night = Outline(seen, Line);
            for (var y = Top; y < Bottom; y++)
            for (var x = Left; x < Right; x++)
                if (ToneOf(seen[x, y]) is { Ramp: Gold or White })
                    night[x, y] = seen[x, y];
            return night;
        }
    }

    static readonly (string World, Action<Scene> Paint, Ruler Boss, Band[] Way)[] worlds =
    [
        // Sand, with the grass's dark edge above it and its own lit edge below.
        (
            "forest",
            PaintForest,
            new("root_king/rest", 44, 56, 82, 67),
            [new(12, Meadow, Shade), new(11, Path, Light), new(10, Path, Shade, -1), new(10, Path, Base)]
        ),
        // A wooden toy rail with two grooves.
        (
            "toy",
            PaintToy,
            new("wind_up_lord/rise", 25, 19, 46, 29),
            [
                new(12, Wood, Line),
                new(11, Path, Shade),
                new(10, Path, Light, -1),
                new(7, Wood, Light, -1),
                new(5, Path, Light, -1),
            ]
        ),
        // A red carpet with a golden hem.
        (
            "music",
            PaintMusic,
            new("maestro/rest", 34, 39, 66, 51),
            [new(12.5, Berry, Line), new(11.5, Gold, Base), new(9.5, Berry, Shade), new(8.5, Berry, Base)]
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var (world, paint, boss, way) in worlds)
        {
            album.Add($"world_trails/{world}", () => Scene.Of(album, Width, Height, paint));
            album.Add($"world_trails/{world}-hard", () => Scene.Of(album, Width, Height, paint, WorldPictures.Dusk));
            album.Add($"world_trails/{world}-closed", () => Closed(album, paint, boss));
            foreach (var (number, band) in way.Index())
            {
                album.Add($"world_trails/{world}-way-{number}", () => Disc(band));
                album.Add($"world_trails/{world}-hard-way-{number}", () => WorldPictures.Dusk(Disc(band)));
            }
        }
    }

    /// <summary>
    /// A world that the player can't enter yet: its outlines at night, and a way that leads to whoever rules there.
    /// </summary>
    static Picture Closed(Album album, Action<Scene> paint, Ruler boss)
    {
        var scene = new Scene(album, Width, Height, static piece => Outline(piece, Shade))
        {
            StandingDye = static piece => Outline(piece, Line),
        };
        paint(scene);
        var night = scene.Image();
        var way = Disc(new Band(10, Ink, Base));
        for (var x = -DiscSize; x < BossX; x += 3)
            night.Add(way, x, Height / 2 - DiscSize / 2 + (int)(14 * Sin(x / 34.0)));
        night.Add(Disc(new Band(MoonRadius, Ink, Base), 2 * MoonRadius), BossX - MoonRadius, Height / 2 - MoonRadius);
        var ruler = boss.ByNight(album);
        night.Add(ruler, BossX - ruler.Width / 2, BossFeet - ruler.Height);
        return night;
    }

    /// <summary>Leaves nothing of a picture but its shape, without shadows.</summary>
    static Picture Outline(Picture picture, int step) =>
        new(picture.Width, picture.Height, (x, y) => picture[x, y].A == 255 ? Colour(Ink, step) : Rgba.Clear);

    static Picture Disc(Band band, int size = DiscSize)
    {
        var middle = size / 2.0;
        return new(
            size,
            size,
            (x, y) =>
                Hypot(x + 0.5 - middle, y + 0.5 - middle - band.Down) < band.Radius
                    ? Colour(band.Ramp, band.Step)
                    : Rgba.Clear
        );
    }

    static void PaintForest(Scene scene)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 3 + row * 5) % 8}", 0, 0);
        scene.Lay("ground/sunny-1", 70, 20);
        scene.Lay("ground/sunny-4", 190, 96);
        scene.Lay("ground/sunny-2", -20, 100);
        scene.Lay("undergrowth/flowers-cream", 128, 112);
        scene.Lay("undergrowth/flowers-violet", 196, 60);
        scene.Lay("undergrowth/flowers-petal", 58, 64);
        foreach (var (number, x) in new[] { 82, 152, 222 }.Index())
            scene.Stand($"young_tree/{number}", x, number == 1 ? 132 : 46);
        scene.Stand("young_tree/3", 4, 130);
        scene.Stand("young_tree/4", 298, 52);
    }

    static void PaintToy(Scene scene)
    {
        scene.Lay("felt/cloth-1", -40, -20);
        // Both stand in gaps between the rooms, and so far from the strip's edges that a low one shows them whole.
        scene.Stand("toy_ball/toy_ball", 104, 60);
        scene.Stand("card_house/hearts", 197, 114);
    }

    static void PaintMusic(Scene scene)
    {
        scene.Tile((_, _) => "lacquer/floor", 0, 0);
        scene.Lay("lacquer/pool-1", 20, 30);
        scene.Lay("lacquer/pool-2", 190, 80);
        scene.Lay("lacquer/staff", 40, 46);
        scene.Stand("music_bush/music_bush", 104, 40);
        scene.Stand("iron_pole/iron_pole", 198, 134);
        scene.Stand("music_tree/music_tree", 296, 62);
        scene.Stand("music_bush/music_bush", 6, 136);
    }
}
