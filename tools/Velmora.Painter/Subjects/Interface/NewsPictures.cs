namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for news: one for each activity, and one for each season.</summary>
sealed class NewsPictures : ISubjects
{
    const int Width = 144;
    const int Height = 72;

    /// <summary>How much is seen on both sides of a picture where cards are wide. Those of seasons stand beside words.</summary>
    const int Margin = 20;

    static readonly (string News, Action<Scene, Album> Paint)[] all =
    [
        ("worlds", PaintWorlds),
        ("time_attack", (scene, _) => PaintPlace(scene, ("time_attack_arch/tick-1", 62, 140), ("hare/rest", 118, 66))),
        ("dungeon", (scene, _) => PaintPlace(scene, ("dungeon_gate/dungeon_gate", 62, 122), ("rat/rest", 118, 66))),
        ("house", (scene, _) => PaintPlace(scene, ("house/house", 70, 122), ("mailbox/mailbox", 128, 68))),
        ("minigames", PaintMinigames),
        ("quests", PaintQuests),
        ("heroes", PaintPromenade),
        ("clothes", (scene, _) => PaintPlace(scene, ("clothes_store/clothes_store", 60, 116), ("sheep/rest", 118, 66))),
        ("rides", (scene, _) => PaintPlace(scene, ("rides_store/rides_store", 56, 104), ("hedgehog/rest", 122, 66))),
        (
            "accessories",
            (scene, _) => PaintPlace(scene, ("accessories_store/accessories_store", 62, 160), ("magpie/rest", 118, 66))
        ),
    ];

    static readonly (string News, Action<Scene, Album> Paint)[] seasons =
    [
        ("halloween", PaintHalloween),
        ("christmas", PaintChristmas),
        ("carnaval", PaintCarnival),
    ];

    public void AddTo(Album album)
    {
        Add(album, all, Margin);
        Add(album, seasons, margin: 0);
    }

    static void Add(Album album, (string News, Action<Scene, Album> Paint)[] pictures, int margin)
    {
        foreach (var (news, paint) in pictures)
            album.Add(
                $"news_pictures/{news}",
                () =>
                {
                    var scene = new Scene(album, Width + 2 * margin, Height) { Left = margin };
                    paint(scene, album);
                    return scene.Card();
                }
            );
    }

    static void PaintPlace(Scene scene, (string Name, int X, int Y) place, (string Name, int X, int Y) neighbour)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 3 + row) % 8}", -Margin, 0);
        scene.Lay("ground/sunny-2", 60, 50);
        scene.Stand(place.Name, place.X, place.Y);
        scene.Stand(neighbour.Name, neighbour.X, neighbour.Y);
    }

    /// <summary>Paints the portal at the point where all three worlds meet.</summary>
    static void PaintWorlds(Scene scene, Album album)
    {
        scene.Tile((column, _) => $"ground/grass-{column}", -Margin, 0);
        scene.Lay(album["felt/cloth-0"].Crop(0, 0, 48, Height), 48, 0);
        scene.Lay(album["lacquer/floor"].Crop(0, 0, 32, 32), 96, 0);
        scene.Tile((_, _) => "lacquer/floor", 96, 0);
        scene.Stand("forest_tree/leaf", 12, 64);
        scene.Stand("music_tree/music_tree", 132, 64);
        scene.Stand(Picture.Layered(album["world_portal/awake-1"], album["world_portal/arch"]), 72, 84);
    }

    static void PaintMinigames(Scene scene, Album album)
    {
        for (var x = -Margin; x < Width + Margin; x += 128)
            scene.Lay("arcade_room/floor", x, 0);
        for (var x = -44; x < Width + Margin; x += 44)
            scene.Lay("arcade_room/wall", x, -32);
        scene.Stand("arcade_machine/lit-1", 18, 54);
        scene.Stand("claw_machine/claw_machine", 126, 54);
        scene.Stand("duel_machine/lit-1", 72, 101);
    }

    static void PaintQuests(Scene scene, Album album)
    {
        PaintPlace(scene, ("signpost/signpost", 44, 62), ("raccoon/rest", 92, 64));
        scene.Stand("chest/shut", 124, 66);
        foreach (
            var (x, y, icon) in new[] { (14, 16, "quest"), (36, 12, "star"), (58, 16, "star"), (80, 12, "star_empty") }
        )
            scene.Hang($"icons/{icon}", x, y);
    }

    /// <summary>Paints the background of a promenade, on which the game places walking heroes.</summary>
    static void PaintPromenade(Scene scene, Album album)
    {
        scene.Tile((column, row) => $"ground/grass-{(column * 5 + row) % 8}", -Margin, 0);
        var path = album["edges/path"];
        for (var column = -1; column < 6; column++)
        {
            scene.Lay(path.Crop(4 * 32, 5 * 32, 5 * 32, 6 * 32), column * 32, 26);
            scene.Lay(path.Crop(4 * 32, 4 * 32, 5 * 32, 5 * 32), column * 32, 50);
        }
        scene.Stand("young_tree/0", 10, 34);
        scene.Stand("young_tree/1", 44, 32);
        scene.Stand("young_tree/2", 104, 33);
        scene.Stand("young_tree/3", 136, 34);
    }

    // ---- seasons

    static void PaintSquare(Scene scene, Album album, string fountain, int foot, params (Ramp, Ramp, int)[] light)
    {
        var square = album["square/square"];
        scene.Lay(light.Length > 0 ? square.Swapped(light) : square, (Width - square.Width) / 2, -100);
        scene.Stand($"fountain/{fountain}", 72, foot);
    }

    static void PaintHalloween(Scene scene, Album album)
    {
        PaintSquare(scene, album, "halloween-1", 106, (Path, Plum, 1), (FeltButter, Plum, 0), (Ramp.Stone, Ink, 1));
        scene.Stand("ghost/ghost", 20, 40);
        scene.Stand("pumpkin/large", 24, 66);
        scene.Stand("pumpkin/small", 120, 67);
        scene.Hang("bat/up", 118, 14);
        scene.Hang("bat/down", 40, 10);
    }

    static void PaintChristmas(Scene scene, Album album)
    {
        PaintSquare(scene, album, "christmas-1", 136);
        scene.Lay("ground/dry-0-christmas", 92, 28);
        scene.Stand("fir/fir-christmas", 10, 40);
        scene.Stand("snowman/snowman", 22, 68);
        scene.Stand("gift/large", 116, 60);
        scene.Stand(album["gift/small"].Swapped((Berry, Sky), (Gold, Berry)), 132, 66);
    }

    static void PaintCarnival(Scene scene, Album album)
    {
        PaintSquare(scene, album, "carnaval-1", 118);
        scene.Stand("balloons/balloons", 20, 62);
        scene.Stand("drum/drum", 122, 66);
        scene.Lay("streamer/curl", 104, 0);
        scene.Lay(album["streamer/curl-short"].Swapped((Berry, Sky)), 36, 0);
    }
}
