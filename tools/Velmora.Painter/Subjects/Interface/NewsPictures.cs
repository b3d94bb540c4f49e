namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for news: one for each activity, and one for each season.</summary>
sealed class NewsPictures : ISubjects
{
    const int Width = 144;
    const int Height = 72;

    /// <summary>
    /// Width of the strip that is added on both sides for wide cards. Pictures of seasons have none, because they stand
    /// beside words.
    /// </summary>
    const int Margin = 20;

    /// <summary>
    /// Where somebody stands beside a place. A tall window's narrow cards cut both ends off, but leave him whole.
    /// </summary>
    const int NeighbourX = 105;

    static readonly (string News, Action<Scene> Paint)[] activities =
    [
        ("worlds", PaintWorlds),
        ("time_attack", scene => PaintPlace(scene, ("time_attack_arch/tick-1", 62, 140), "hare/rest")),
        ("dungeon", scene => PaintPlace(scene, ("dungeon_gate/dungeon_gate", 62, 122), "rat/rest")),
        ("house", scene => PaintPlace(scene, ("house/house", 70, 122), "mailbox/mailbox")),
        ("minigames", PaintMinigames),
        ("quests", PaintQuests),
        ("heroes", PaintPromenade),
        ("clothes", scene => PaintPlace(scene, ("clothes_store/clothes_store", 60, 116), "sheep/rest")),
        ("rides", scene => PaintPlace(scene, ("rides_store/rides_store", 56, 104), "hedgehog/rest")),
        ("accessories", scene => PaintPlace(scene, ("accessories_store/accessories_store", 62, 160), "magpie/rest")),
    ];

    static readonly (string News, Action<Scene> Paint)[] seasons =
    [
        ("halloween", PaintHalloween),
        ("christmas", PaintChristmas),
        ("carnaval", PaintCarnival),
    ];

    public void AddTo(Album album)
    {
        Add(album, activities, Margin);
        Add(album, seasons, margin: 0);
    }

    static void Add(Album album, (string News, Action<Scene> Paint)[] pictures, int margin)
    {
        foreach (var (news, paint) in pictures)
            album.Add(
                $"news_pictures/{news}",
                () =>
                {
                    var scene = new Scene(album, Width + 2 * margin, Height) { Left = margin };
                    paint(scene);
                    return scene.Card();
                }
            );
    }

    static void PaintPlace(Scene scene, (string Name, int X, int Y) place, string neighbour)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 3 + row) % 8}", -Margin, 0);
        scene.Lay("ground/sunny-2", 60, 50);
        scene.Stand(place.Name, place.X, place.Y);
        scene.Stand(neighbour, NeighbourX, 66);
    }

    /// <summary>Paints the portal at the point where all three worlds meet.</summary>
    static void PaintWorlds(Scene scene)
    {
        scene.Tile((column, _) => $"ground/grass-{column}", -Margin, 0);
        scene.Lay(scene["felt/cloth-0"].Crop(0, 0, 48, Height), 48, 0);
        scene.Tile((_, _) => "lacquer/floor", 96, 0);
        scene.Stand("forest_tree/leaf", 12, 64);
        scene.Stand("music_tree/music_tree", 132, 64);
        scene.Stand(Picture.Layered(scene["world_portal/awake-1"], scene["world_portal/arch"]), 72, 84);
    }

    static void PaintMinigames(Scene scene)
    {
        for (var x = -Margin; x < Width + Margin; x += 128)
            scene.Lay("arcade_room/floor", x, 0);
        for (var x = -44; x < Width + Margin; x += 44)
            scene.Lay("arcade_room/wall", x, -32);
        scene.Stand("arcade_machine/lit-1", 18, 54);
        scene.Stand("claw_machine/claw_machine", 126, 54);
        scene.Stand("duel_machine/lit-1", 72, 101);
    }

    static void PaintQuests(Scene scene)
    {
        PaintPlace(scene, ("signpost/signpost", 36, 62), "raccoon/rest");
        scene.Stand("chest/shut", 70, 66);
        foreach (
            var (x, y, icon) in new[] { (14, 16, "quest"), (36, 12, "star"), (58, 16, "star"), (80, 12, "star_empty") }
        )
            scene.Hang($"icons/{icon}", x, y);
    }

    /// <summary>Paints the background of a promenade, on which the game places walking heroes.</summary>
    static void PaintPromenade(Scene scene)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 5 + row) % 8}", -Margin, 0);
        var path = scene["edges/path"];
        for (var column = -1; column < 6; column++)
        {
            scene.Lay(Scene.CellOf(path, 4, 5), column * Scene.Cell, 26);
            scene.Lay(Scene.CellOf(path, 4, 4), column * Scene.Cell, 50);
        }
        scene.Stand("young_tree/0", 10, 34);
        scene.Stand("young_tree/1", 44, 32);
        scene.Stand("young_tree/2", 104, 33);
        scene.Stand("young_tree/3", 136, 34);
    }

    // ---- seasons

    static void PaintSquare(Scene scene, string fountain, int foot, params (Ramp, Ramp, int)[] swaps)
    {
        var square = scene["square/square"];
        scene.Lay(swaps.Length > 0 ? square.Swapped(swaps) : square, (Width - square.Width) / 2, -100);
        scene.Stand($"fountain/{fountain}", 72, foot);
    }

    static void PaintHalloween(Scene scene)
    {
        PaintSquare(scene, "halloween-1", 106, (Path, Plum, 1), (FeltButter, Plum, 0), (Ramp.Stone, Ink, 1));
        scene.Stand("ghost/ghost", 20, 40);
        scene.Stand("pumpkin/large", 24, 66);
        scene.Stand("pumpkin/small", 120, 67);
        scene.Hang("bat/up", 118, 14);
        scene.Hang("bat/down", 40, 10);
    }

    static void PaintChristmas(Scene scene)
    {
        PaintSquare(scene, "christmas-1", 136);
        scene.Lay("ground/dry-0-christmas", 92, 28);
        scene.Stand("fir/fir-christmas", 10, 40);
        scene.Stand("snowman/snowman", 22, 68);
        scene.Stand("gift/large", 116, 60);
        scene.Stand(scene["gift/small"].Swapped((Berry, Sky), (Gold, Berry)), 132, 66);
    }

    static void PaintCarnival(Scene scene)
    {
        PaintSquare(scene, "carnaval-1", 118);
        scene.Stand("balloons/balloons", 20, 62);
        scene.Stand("drum/drum", 122, 66);
        scene.Lay("streamer/curl", 104, 0);
        scene.Lay(scene["streamer/curl-short"].Swapped((Berry, Sky)), 36, 0);
    }
}
