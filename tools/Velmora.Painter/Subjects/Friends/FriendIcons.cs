namespace Velmora.Painter.Subjects.Friends;

/// <summary>Icons for accounts and friends.</summary>
sealed class FriendIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("friends/search", Search);
        album.Add("friends/computer", Computer);
        album.Add("friends/server", () => Cloud(PaintArrow));
        album.Add("friends/offline", () => Cloud(PaintCross).Swapped((Steel, Ink, 1)));
        album.Add("friends/add", () => Somebody(Leaf, PaintPlus));
        album.Add("friends/remove", () => Somebody(Berry, PaintMinus));
        album.Add("friends/copy", Copy);
    }

    static Picture Search()
    {
        var icon = new Icon(19, 19);
        icon.Tube(Wood, [(12.4, 12.4), (16.6, 16.6)], 2.1, seam: false);
        icon.Ellipse(Gold, 7.5, 7.5, 7.4, 7.4);
        icon.Ellipse(Water, 7.5, 7.5, 5, 5, glossy: true, lighter: 1);
        icon.Glints((5, 5), (6, 4));
        return icon.Image();
    }

    static Picture Computer()
    {
        var icon = new Icon(22, 20);
        icon.Box(Steel, 4, 16, 14, 4, edge: 1, seam: false);
        icon.Box(Steel, 9, 14, 4, 3, seam: false);
        icon.Box(Steel, 0, 0, 22, 15, edge: 1);
        icon.Box(Water, 2, 2, 18, 11, edge: 1);
        icon.Erase((x, y) => x is 0 or 21 && y is 0 or 14);
        return icon.Image();
    }

    static Picture Cloud(Action<Icon> paintSign)
    {
        var icon = new Icon(26, 18);
        icon.Ellipse(Steel, 6, 12, 6, 5, seam: false, lighter: 1);
        icon.Ellipse(Steel, 20, 12, 6, 5, seam: false, lighter: 1);
        icon.Ellipse(Steel, 13, 7, 7.4, 7, seam: false, lighter: 1);
        icon.Box(Steel, 6, 10, 14, 7, seam: false);
        icon.Tint((x, y) => y < 14, lighter: 1, only: Steel);
        icon.Tint((_, y) => y > 15, lighter: -1);
        paintSign(icon);
        return icon.Image();
    }

    static void PaintArrow(Icon icon) =>
        icon.Stamp(10, 6, Sky, "..11..", ".1111.", "111111", "..11..", "..11..", "..11..");

    static void PaintCross(Icon icon) =>
        icon.Stamp(10, 6, Berry, "2....2", "22..22", ".2222.", "..22..", ".2222.", "22..22");

    /// <summary>A head and shoulders, with a sign for what happens to the friendship.</summary>
    static Picture Somebody(Ramp ramp, Action<Icon> paintSign)
    {
        var icon = new Icon(24, 20);
        icon.Polygon(Sky, [(0, 20), (1, 14), (4, 11.6), (12, 11.6), (15, 14), (16, 20)], edge: 1, seam: false);
        icon.Polygon(Ember, [(2.4, 6), (2.6, 0), (7, 2.6)], edge: 1, seam: false);
        icon.Polygon(Ember, [(13.6, 6), (13.4, 0), (9, 2.6)], edge: 1, seam: false);
        icon.Ellipse(Ember, 8, 7, 5.8, 5.4);
        icon.Dots(Ink, Line, (6, 6), (6, 7), (10, 6), (10, 7));
        icon.Ellipse(ramp, 18, 14, 5.6, 5.6);
        paintSign(icon);
        return icon.Image();
    }

    static void PaintPlus(Icon icon)
    {
        icon.Glint(17, 11, 2, 6);
        icon.Glint(15, 13, 6, 2);
    }

    static void PaintMinus(Icon icon) => icon.Glint(15, 13, 6, 2);

    static Picture Copy()
    {
        var icon = new Icon(18, 20);
        icon.Box(Cream, 0, 0, 13, 15, edge: 1, seam: false);
        icon.Box(Cream, 5, 5, 13, 15, edge: 1);
        foreach (var y in new[] { 9, 12, 15 })
            icon.Row(Plum, Base, 8, y, y == 15 ? 4 : 7);
        return icon.Image();
    }
}
