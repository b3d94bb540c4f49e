namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures of the town's places for quick travel, each with the place's most typical part.</summary>
sealed class PlacePictures : ISubjects
{
    const int Width = 96;
    const int Height = 64;

    /// <summary>
    /// The picture of each place, and the pixel of it that comes to the card's middle, measured from its foot.
    /// </summary>
    static readonly (string Place, string Picture, int X, int Y)[] places =
    [
        ("clothes", "clothes_store/clothes_store", 6, -69),
        ("accessories", "accessories_store/accessories_store", 17, -129),
        ("rides", "rides_store/rides_store", -4, -67),
        ("arcade", "arcade/arcade", 1, -111),
        ("house", "house/house", -1, -81),
        ("time_attack", "time_attack_arch/tick-1", -1, -99),
        ("workshop", "workshop/workshop", 5, -87),
        ("dungeon", "dungeon_gate/dungeon_gate", 1, -75),
    ];

    public void AddTo(Album album)
    {
        foreach (var (place, picture, x, y) in places)
            album.Add($"place_pictures/{place}", () => Card(album, album[picture], x, y));
        album.Add(
            "place_pictures/portal",
            () => Card(album, Picture.Layered(album["world_portal/awake-1"], album["world_portal/arch"]), 9, -57)
        );
    }

    static Picture Card(Album album, Picture picture, int x, int y)
    {
        var scene = new Scene(album, Width, Height);
        scene.Fill(Meadow, Base);
        var pivot = picture.Pivot!.Value;
        scene.Lay(picture, Width / 2 - x - (int)pivot.X, Height / 2 - y - (int)pivot.Y);
        return scene.Card();
    }
}
