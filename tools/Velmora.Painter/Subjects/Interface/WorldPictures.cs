using Velmora.Painter.Subjects.Places;
using Velmora.Painter.Subjects.Places.Toy;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>A picture of each world for travellers. Hard stages are shown at dusk.</summary>
sealed class WorldPictures : ISubjects
{
    const int Width = 256;
    const int Height = 132;

    static readonly (string World, Action<Scene> Paint)[] worlds =
    [
        ("forest", PaintForest),
        ("toy", PaintToy),
        ("music", PaintMusic),
        ("soon", PaintSoon),
    ];

    public void AddTo(Album album)
    {
        foreach (var (world, paint) in worlds)
        {
            Add(world, paint);
            Add($"{world}-hard", paint, Dusk);
        }
        foreach (var season in Season.All)
            Add($"forest-{season.Name}", PaintForest, piece => InSeason(piece, season));
        album.Add("world_pictures/glow", Glow);

        void Add(string name, Action<Scene> paint, Func<Picture, Picture>? dye = null) =>
            album.Add($"world_pictures/{name}", () => Scene.Of(album, Width, Height, paint, dye));
    }

    /// <summary>Shows a piece of the Forest in a season: the leaves, and the ground where that changes, too.</summary>
    static Picture InSeason(Picture piece, Season season)
    {
        var dressed = season.Wear(piece.Swapped((Petal, Leaf)), variant: 0);
        return season.Name switch
        {
            "christmas" => dressed.Swapped((Meadow, Steel, 1), (Path, Cream, 0)),
            "evening" => dressed.Swapped((Meadow, Pine, 0), (Stone, Ink, 1), (Path, Cream, -1)),
            _ => dressed,
        };
    }

    internal static Picture Dusk(Picture picture) =>
        picture.Swapped(
            (Meadow, Plum, 0),
            (Leaf, Violet, -1),
            (FeltButter, Plum, 0),
            (FeltMint, Plum, 1),
            (Stage, Ink, 0),
            (Path, Ember, 0),
            (Petal, Berry, 0)
        );

    /// <summary>The pulsing rim of a hard world's picture.</summary>
    static Picture Glow()
    {
        const int size = 24;
        return new Picture(
            size,
            size,
            (x, y) =>
                Min(Min(x, size - 1 - x), Min(y, size - 1 - y)) switch
                {
                    < 2 => Colour(Gold, Light),
                    < 5 => Colour(Ember, Light, 120),
                    < 9 => Colour(Ember, Light, 70),
                    _ => Rgba.Clear,
                }
        ).Sliced(10, 10, 10, 10);
    }

    static void PaintForest(Scene scene)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 3 + row * 5) % 8}", 0, 0);
        scene.Lay("ground/sunny-1", 20, 82);
        scene.Lay("ground/sunny-4", 160, 100);
        // Pieces that fit together: the path's left and right edge, and the cliff's upper edge.
        var path = scene["edges/path"];
        var ledge = scene["edges/ledge"];
        foreach (var (row, piece) in new[] { 4, 5, 7 }.Index())
        {
            scene.Lay(Scene.CellOf(path, piece, 7), 106, 58 + row * Scene.Cell);
            scene.Lay(Scene.CellOf(path, piece, 6), 138, 58 + row * Scene.Cell);
        }
        foreach (var (column, piece) in new[] { 4, 5, 7, 4, 3, 1, 5, 7 }.Index())
        {
            scene.Lay($"cliff/00-{column % 3}", column * Scene.Cell, 20);
            scene.Lay(Scene.CellOf(ledge, piece, 4), column * Scene.Cell, 0);
        }
        scene.Lay("undergrowth/flowers-cream", 188, 76);
        scene.Lay("undergrowth/flowers-violet", 84, 108);
        scene.Stand("forest_door_up/shut", 138, 68);
        scene.Stand("lantern/lantern", 102, 78);
        scene.Stand("lantern/lantern", 174, 78);
        scene.Stand("berry_bush/berry_bush", 66, 94);
        scene.Stand("forest_tree/leaf", 8, 118);
        scene.Stand("forest_tree/blossom", 236, 124);
    }

    static void PaintToy(Scene scene)
    {
        scene.Lay("felt/cloth-1", -40, 0);
        for (var column = 0; column < 8; column++)
            scene.Lay(ToyWalls.BackBlock(column + 1), column * Scene.Cell, 0);
        scene.Stand("toy_door_up/shut", 128, 66);
        scene.Stand("crayon_lamp/burns", 92, 78);
        scene.Stand(scene["crayon_lamp/burns"].Swapped((Sky, Berry)), 164, 78);
        scene.Stand("toy_drum/toy_drum", 58, 92);
        scene.Stand("toy_tree/rest", 22, 118);
        scene.Stand("toy_ball/toy_ball", 184, 104);
        scene.Stand("pinwheel_tree/turn-1", 222, 122);
    }

    static void PaintMusic(Scene scene)
    {
        scene.Tile((_, _) => "lacquer/floor", 0, 0);
        scene.Lay("lacquer/pool-1", 58, 56);
        scene.Lay("lacquer/pool-2", -20, 96);
        scene.Lay("lacquer/pool-2", 180, 92);
        scene.Lay("lacquer/staff", 16, 76);
        for (var column = 0; column < 8; column++)
        {
            scene.Lay(scene["keyboard/top-255"].Trimmed(), column * Scene.Cell, 0);
            scene.Lay(scene["keyboard/top-011"].Trimmed(), column * Scene.Cell, 24);
            scene.Lay($"keyboard/keys-{column % 7}", column * Scene.Cell, 30);
        }
        scene.Stand("concert_door_up/shut", 128, 66);
        scene.Stand("iron_pole/iron_pole", 92, 80);
        scene.Stand("iron_pole/iron_pole", 164, 80);
        scene.Stand("music_bush/music_bush", 62, 94);
        scene.Stand("music_tree/music_tree", 18, 120);
        scene.Stand("music_tree/music_tree", 236, 124);
    }

    /// <summary>Paints a way that leads nowhere yet, for worlds to come.</summary>
    static void PaintSoon(Scene scene)
    {
        var ground = new Figure(Width, Height);
        ground.Fill(Box(0, 0, Width, Height), Plum, Shade);
        ground.Fill(Union(Ellipse(40, 110, 70, 14), Ellipse(150, 96, 90, 16), Ellipse(230, 122, 60, 14)), Plum, Base);
        scene.Lay(ground.Image(), 0, 0);
        scene.Stand(Picture.Layered(scene["world_portal/dark-1"], scene["world_portal/arch"]), 128, 103);
        scene.Stand("building_site/lit", 46, 118);
        scene.Stand("building_site/lit", 214, 122);
    }
}
