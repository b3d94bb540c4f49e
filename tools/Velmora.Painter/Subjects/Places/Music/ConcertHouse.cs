namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// The concert house around the stages at night: seats, the foyer, and rooms for instruments. Only flames and the moon
/// keep their colours.
/// </summary>
sealed class ConcertHouse : ISubjects
{
    /// <summary>Things as they look by day. The house shows them darkened.</summary>
    static readonly Dictionary<string, Func<Picture>> things = new()
    {
        ["seat-side"] = ConcertSeats.Armchair,
        ["seat-arm"] = ConcertSeats.ArmchairsSide,
        ["seat-front"] = () => ConcertSeats.Seat(isFront: true),
        ["seat-back"] = () => ConcertSeats.Seat(isFront: false),
        ["box-open"] = () => ConcertSeats.Loge(15, 19),
        ["box-half"] = () => ConcertSeats.Loge(4, 12),
        ["box-shut"] = () => ConcertSeats.Loge(0, 0),
        ["pillar"] = Foyer.Pillar,
        ["arch"] = Foyer.Arch,
        ["stairs"] = Foyer.Stairs,
        ["cloakroom"] = Backstage.Cloakroom,
        ["case-cello"] = Backstage.CelloCase,
        ["case-open"] = Backstage.OpenCase,
        ["case-trunk"] = Backstage.Trunk,
        ["case-drum"] = Backstage.DrumCase,
        ["curtain"] = Backstage.Curtain,
        ["window"] = Foyer.Window,
        ["tub"] = Foyer.Tub,
        ["covered-piano"] = Backstage.CoveredPiano,
    };

    public void AddTo(Album album)
    {
        foreach (var (name, draw) in things)
            album.Add($"concert_house/{name}", () => Night.Darken(draw()));
        foreach (var name in new[] { "seat-side", "seat-arm", "pillar", "tub" })
            album.Add($"concert_house/{name}-far", () => Night.Darken(things[name](), deeper: 1));
        album.Add("concert_house/chandelier", ConcertLamps.Chandelier);
        album.Add("concert_house/candelabrum", ConcertLamps.Candelabrum);
        album.Add(
            "concert_house/moon-window",
            () => Picture.Layered(Night.Darken(Foyer.Window()), Foyer.Moon()).At(40, 147)
        );

        album.Add("concert_house/wall", () => Wall(isFoot: false));
        album.Add("concert_house/wall-foot", () => Wall(isFoot: true));
        album.Add("concert_house/cornice", Cornice);
        album.Add(
            "concert_house/chain",
            () => new Picture(2, Edges.Tile, (_, y) => Colour(Plum, y % 4 < 3 ? Shade : Line))
        );
        foreach (var number in Enumerable.Range(0, 4))
            album.Add($"concert_house/floor-{number}", () => Boards(number));
        album.Add("concert_house/marble", () => Tile((x, y) => x == 0 || y == 0 ? (Ink, Line) : (Plum, Line)));
        album.Add("concert_house/moonlight", Moonlight);
        album.Add("concert_house/shadow", Shadow);
        album.Add("concert_house/carpet-across", () => Lacquer.Carpet(Ember, Line, lies: true, trimStep: Line));
        album.Add("concert_house/carpet-down", () => Lacquer.Carpet(Ember, Line, lies: false, trimStep: Line));
    }

    static Picture Tile(Func<int, int, Tone> tone) => new(Edges.Tile, Edges.Tile, (x, y) => Colour(tone(x, y)));

    /// <summary>A wall with the edge of a panel; at its foot there is a skirting board and a shadow.</summary>
    static Picture Wall(bool isFoot) =>
        Tile(
            (x, y) =>
                isFoot && y >= 27 ? (Ink, Line)
                : isFoot && y >= 19 ? (Plum, Shade)
                : (x < 2 ? Plum : Ink, Line)
        );

    /// <summary>The cornice where a storey ends and the next storey's floor begins.</summary>
    static Picture Cornice() =>
        new(
            Edges.Tile,
            12,
            (x, y) =>
                y switch
                {
                    0 or 11 => Colour(Ink, Line),
                    < 4 => Colour(Plum, Shade),
                    < 6 => Colour(Wood, Line),
                    _ => Colour(Plum, x % 8 < 4 ? Line : Shade),
                }
        );

    /// <summary>
    /// Two floorboards. Only two of the four pictures have a joint, the one in the upper board, the other in the lower
    /// one: boards with more joints looked like the bricks of a wall.
    /// </summary>
    static Picture Boards(int number) =>
        Tile((x, y) => (y % 16 == 0 || (x == 12 && number == y / 16) ? Ink : Plum, Line));

    /// <summary>The shadow below whoever walks through the house.</summary>
    static Picture Shadow() =>
        new Picture(
            64,
            10,
            (x, y) => Hypot((x + 0.5) / 32 - 1, (y + 0.5) / 5 - 1) < 1 ? Colour(Ink, Line, 130) : Rgba.Clear
        ).At(32, 5);

    static Picture Moonlight()
    {
        var fig = new Figure(110, 100);
        fig.Fill(Lacquer.Moonlight, Ink, Shade);
        return fig.Image().Trimmed();
    }
}
