namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons for the options' rows, and for pages, films and people.</summary>
sealed class SettingsIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("icons/sound", Sound);
        album.Add("icons/music", Music);
        album.Add("icons/language", Language);
        album.Add("icons/bell", Bell);
        album.Add("icons/pad", Pad);
        album.Add("icons/dpad", Dpad);
        album.Add("icons/analog", Analog);
        album.Add("icons/card", Card);
        album.Add("icons/drawers", Drawers);
        album.Add("icons/info", Info);
        album.Add("icons/turn_phone", TurnPhone);
        album.Add("icons/way_out", WayOut);
        album.Add("icons/people", People);
        album.Add("icons/play_button", PlayButton);
        album.Add("icons/tv", Tv);
        album.Add("icons/chat", Chat);
    }

    static Picture Sound()
    {
        var icon = new Icon(21, 18);
        icon.Box(Violet, 0, 5, 6, 8, edge: 1, seam: false);
        icon.Polygon(Violet, [(5, 5), (11, 0), (11, 18), (5, 13)], edge: 1);
        icon.Tube(Violet, [(15.5, 3), (18.4, 6), (19, 9), (18.4, 12), (15.5, 15)], 1.1, seam: false);
        return icon.Image();
    }

    static Picture Music()
    {
        var icon = new Icon(18, 19);
        icon.Tube(Violet, [(6, 15), (6, 3), (16, 1.6), (16, 13)], 1.4, seam: false);
        icon.Ellipse(Violet, 3.8, 15.6, 3.4, 2.8);
        icon.Ellipse(Violet, 13.6, 13.6, 3.4, 2.8);
        return icon.Image();
    }

    static Picture Language()
    {
        var icon = new Icon(19, 19);
        icon.Ellipse(Water, 9.5, 9.5, 9.3, 9.3, seam: false);
        icon.Stamp(
            3,
            3,
            Leaf,
            "...222...",
            "..22222..",
            ".2222.2..",
            "..222....",
            "...22....",
            "....222..",
            "....2222.",
            ".....22..",
            ".....2..."
        );
        icon.Stamp(12, 5, Leaf, ".22..", "2222.", ".2222", "..22.");
        return icon.Image();
    }

    static Picture Bell()
    {
        var icon = new Icon(17, 19);
        icon.Ellipse(Gold, 8.5, 16, 2.4, 2.4);
        icon.Polygon(
            Gold,
            [(5, 4), (7, 2), (10, 2), (12, 4), (13.5, 11), (16.5, 14.5), (0.5, 14.5), (3.5, 11)],
            edge: 2
        );
        icon.Ellipse(Gold, 8.5, 1.9, 1.8, 1.8);
        icon.Column(Gold, Shine, 6, 5, 5);
        return icon.Image();
    }

    public static Picture Pad()
    {
        var icon = new Icon(24, 16);
        icon.Ellipse(Plum, 6.5, 8.5, 6.4, 6.8, seam: false);
        icon.Ellipse(Plum, 17.5, 8.5, 6.4, 6.8, seam: false);
        icon.Box(Plum, 6, 2, 12, 10, seam: false);
        icon.Row(Plum, Light, 6, 2, 12);
        icon.Stamp(4, 6, Cream, "..3..", "33333", "..3..");
        icon.Column(Cream, Light, 6, 5, 5);
        icon.Ellipse(Meadow, 17, 5.8, 1.5, 1.5, seam: false);
        icon.Ellipse(Berry, 19.8, 8.6, 1.5, 1.5, seam: false);
        return icon.Image();
    }

    static Picture Dpad()
    {
        var icon = new Icon(16, 16);
        icon.Polygon(
            Cream,
            [
                (5, 0),
                (11, 0),
                (11, 5),
                (16, 5),
                (16, 11),
                (11, 11),
                (11, 16),
                (5, 16),
                (5, 11),
                (0, 11),
                (0, 5),
                (5, 5),
            ],
            edge: 1,
            seam: false
        );
        icon.Stamp(7, 7, Plum, "11", "11");
        return icon.Image();
    }

    static Picture Analog()
    {
        var icon = new Icon(17, 17);
        icon.Ellipse(Plum, 8.5, 8.5, 8.4, 8.4, seam: false, lighter: -1);
        icon.Ellipse(Cream, 8.5, 8, 5, 5);
        return icon.Image();
    }

    static Picture Card()
    {
        var icon = new Icon(22, 17);
        icon.Box(Cream, 0, 0, 22, 17, edge: 1, seam: false);
        icon.Box(Sky, 0, 0, 22, 4, seam: false);
        icon.Row(Sky, Light, 0, 0, 22);
        icon.Stamp(3, 7, Ember, "2.....2", "22...22", "2222222", "2022202", "2222222", ".22222.");
        icon.Row(Cream, Shade, 12, 8, 7);
        icon.Row(Cream, Shade, 12, 11, 7);
        icon.Row(Cream, Shade, 12, 14, 4);
        return icon.Image();
    }

    /// <summary>A chest of drawers, where the game keeps what it has saved.</summary>
    static Picture Drawers()
    {
        var icon = new Icon(22, 21);
        // feet, case, top
        icon.Box(Wood, 2, 17, 4, 4, seam: false);
        icon.Box(Wood, 16, 17, 4, 4, seam: false);
        icon.Box(Wood, 1, 2, 20, 17, edge: 1);
        icon.Box(Wood, 0, 0, 22, 3, edge: 1);
        foreach (var y in new[] { 5, 12 })
        {
            icon.Box(Straw, 4, y, 14, 5, edge: 1);
            icon.Box(Berry, 9, y + 1, 4, 2, seam: false);
        }
        return icon.Image();
    }

    static Picture Info()
    {
        var icon = new Icon(18, 18);
        icon.Ellipse(Sky, 9, 9, 8.8, 8.8, seam: false);
        icon.Glints((8, 4), (9, 4), (8, 5), (9, 5));
        icon.Glint(8, 8, 2, 6);
        icon.Glints((7, 8), (7, 13), (10, 13));
        return icon.Image();
    }

    static Picture TurnPhone()
    {
        var icon = new Icon(20, 20);
        icon.Box(Ink, 5, 1, 10, 18, edge: 1, seam: false);
        icon.Box(Water, 6, 3, 8, 13, seam: false);
        icon.Stamp(7, 5, Cream, "..33..", ".3333.", "333333", "..33..", "..33..", "..33..");
        return icon.Image();
    }

    static Picture WayOut()
    {
        var icon = new Icon(20, 20);
        icon.Box(Wood, 0, 0, 13, 20, edge: 1, seam: false);
        icon.Box(Ink, 2, 2, 9, 18);
        icon.Polygon(Leaf, [(7, 8), (12, 8), (12, 4.5), (19.5, 10), (12, 15.5), (12, 12), (7, 12)], edge: 1);
        return icon.Image();
    }

    static Picture People()
    {
        var icon = new Icon(20, 19);
        icon.Box(Sky, 0, 0, 20, 19, edge: 1, seam: false);
        icon.Erase((x, y) => x is 0 or 19 && y is 0 or 18);
        icon.Stamp(
            4,
            3,
            Cream,
            "...44..44...",
            "...44..44...",
            "...44..44...",
            "44........44",
            "44..4444..44",
            "44.444444.44",
            "..44444444..",
            "..44444444..",
            "..44444444..",
            "...444444..."
        );
        return icon.Image();
    }

    static Picture PlayButton()
    {
        var icon = new Icon(20, 19);
        icon.Box(Leaf, 0, 0, 20, 19, edge: 1, seam: false);
        icon.Erase((x, y) => x is 0 or 19 && y is 0 or 18);
        icon.Polygon(Cream, [(6, 4), (16, 9.5), (6, 15)], seam: false);
        return icon.Image();
    }

    static Picture Tv()
    {
        var icon = new Icon(19, 16);
        icon.Box(Ink, 0, 0, 19, 14, edge: 1, seam: false);
        icon.Box(Sky, 2, 2, 15, 10, edge: 1);
        icon.Erase((x, y) => x is 0 or 18 && y is 0 or 13);
        icon.Box(Ink, 5, 14, 9, 2, seam: false);
        foreach (var (x, high) in new[] { (7, 6), (8, 4), (9, 4), (10, 2), (11, 2) })
            icon.Glint(x, 4 + (6 - high) / 2, 1, high);
        return icon.Image();
    }

    static Picture Chat()
    {
        var icon = new Icon(21, 18);
        icon.Polygon(
            Sky,
            [(0, 2), (2, 0), (19, 0), (21, 2), (21, 11), (19, 13), (9, 13), (4, 18), (5, 13), (2, 13), (0, 11)],
            edge: 1,
            seam: false
        );
        foreach (var x in new[] { 5, 10, 15 })
            icon.Glints((x, 6), (x + 1, 6), (x, 7), (x + 1, 7));
        return icon.Image();
    }
}
