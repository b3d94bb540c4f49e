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

    const int DiscSize = 27;

    /// <summary>One kind of disc.</summary>
    /// <param name="Down">How far it lies below the way's middle, so that one of the edges looks higher.</param>
    readonly record struct Band(double Radius, Ramp Ramp, int Step, int Down = 0);

    static readonly (string World, Action<Scene> Paint, Band[] Way)[] worlds =
    [
        // Sand, with the grass's dark edge above it and its own lit edge below.
        (
            "forest",
            PaintForest,
            [new(11.5, Meadow, Shade, -1), new(11, Path, Light, 1), new(10.5, Path, Shade), new(9, Path, Base, 1)]
        ),
        // A wooden toy rail with two grooves.
        (
            "toy",
            PaintToy,
            [
                new(12.5, Wood, Line, 1),
                new(11.5, Path, Shade, 1),
                new(11.5, Path, Light),
                new(7, Wood, Light),
                new(5, Path, Light),
            ]
        ),
        // A red carpet with a golden hem.
        (
            "music",
            PaintMusic,
            [new(12.5, Berry, Line, 1), new(11.5, Gold, Base), new(9.5, Berry, Shade), new(8, Berry, Base, 1)]
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var (world, paint, way) in worlds)
        {
            AddStrip($"world_trails/{world}", dye: null);
            AddStrip($"world_trails/{world}-hard", WorldPictures.Dusk);
            foreach (var (number, band) in way.Index())
            {
                album.Add($"world_trails/{world}-way-{number}", () => Disc(band));
                album.Add($"world_trails/{world}-hard-way-{number}", () => WorldPictures.Dusk(Disc(band)));
            }

            void AddStrip(string name, Func<Picture, Picture>? dye) =>
                album.Add(
                    name,
                    () =>
                    {
                        var scene = new Scene(album, Width, Height, dye);
                        paint(scene);
                        return scene.Image();
                    }
                );
        }
    }

    static Picture Disc(Band band)
    {
        const double Middle = DiscSize / 2.0;
        return new(
            DiscSize,
            DiscSize,
            (x, y) =>
                Hypot(x + 0.5 - Middle, y + 0.5 - Middle - band.Down) < band.Radius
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
        scene.Stand("toy_ball/toy_ball", 104, 40);
        scene.Stand("toy_drum/toy_drum", 198, 132);
        scene.Stand("pinwheel_tree/turn-1", 292, 60);
        scene.Stand("toy_tree/rest", 8, 138);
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
