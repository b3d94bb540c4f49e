namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons of prizes, and of the places where a way ends.</summary>
sealed class PrizeIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("icons/ticket", Ticket);
        album.Add("icons/trophy", Trophy);
        album.Add("icons/gift", Gift);
        album.Add("icons/chest_small", ChestSmall);
        album.Add("icons/flag", Flag);
        album.Add("icons/town_door", TownDoor);
    }

    static Picture Ticket()
    {
        var icon = new Icon(20, 13);
        icon.Box(Ember, 0, 0, 20, 13, edge: 1, seam: false);
        icon.Erase((x, y) => (x is 0 or 19 && y is 5 or 6 or 7) || (x is 1 or 18 && y == 6));
        icon.Stamp(7, 3, Ember, "...4..", "..44..", "444444", ".4444.", ".4..4.");
        // the holes along which the ends are torn off
        foreach (var x in new[] { 4, 15 })
        foreach (var y in new[] { 2, 6, 10 })
            icon.Column(Ember, Shade, x, y, 2);
        return icon.Image();
    }

    public static Picture Trophy()
    {
        var icon = new Icon(20, 21);
        icon.Tube(Gold, [(5, 3.5), (1.8, 3.8), (2, 8), (6, 10.5)], 1.3, seam: false);
        icon.Tube(Gold, [(15, 3.5), (18.2, 3.8), (18, 8), (14, 10.5)], 1.3, seam: false);
        icon.Box(Gold, 8.5, 11, 3, 6, edge: 1);
        icon.Polygon(Gold, [(4, 1), (16, 1), (15.5, 8), (12.5, 12.5), (7.5, 12.5), (4.5, 8)], edge: 1);
        icon.Box(Wood, 4, 17, 12, 4, edge: 1);
        icon.Column(Gold, Shine, 6, 3, 4);
        return icon.Image();
    }

    public static Picture Gift()
    {
        var icon = new Icon(21, 21);
        icon.Box(Violet, 2, 9, 17, 12, edge: 1, seam: false);
        icon.Box(Violet, 0, 6, 21, 5, edge: 1);
        icon.Box(Gold, 8.5, 6, 4, 15, edge: 1);
        icon.Ellipse(Gold, 6, 3.4, 3.6, 2.6);
        icon.Ellipse(Gold, 15, 3.4, 3.6, 2.6);
        icon.Ellipse(Gold, 10.5, 4.4, 2, 2);
        return icon.Image();
    }

    static Picture ChestSmall()
    {
        var icon = new Icon(24, 20);
        icon.Box(Wood, 1, 7, 22, 13, edge: 1, seam: false);
        icon.Polygon(Wood, [(1, 9), (1, 4), (4, 0), (20, 0), (23, 4), (23, 9)], edge: 1);
        icon.Box(Gold, 4, 0, 3, 20, seam: false);
        icon.Box(Gold, 17, 0, 3, 20, seam: false);
        icon.Box(Gold, 9.5, 6, 5, 7, edge: 1);
        icon.Column(Gold, Light, 4, 0, 8);
        icon.Column(Gold, Light, 17, 0, 8);
        icon.Row(Wood, Line, 7, 9, 2);
        icon.Row(Wood, Line, 15, 9, 2);
        icon.Column(Ink, Line, 11, 8, 3);
        icon.Column(Ink, Line, 12, 8, 3);
        return icon.Image();
    }

    static Picture Flag()
    {
        var icon = new Icon(16, 22);
        icon.Box(Wood, 1, 0, 2.5, 22, edge: 1, seam: false);
        icon.Polygon(Leaf, [(4, 1), (15.5, 4.5), (4, 10)], edge: 1);
        return icon.Image();
    }

    static Picture TownDoor()
    {
        var icon = new Icon(18, 23);
        icon.Ellipse(Stone, 9, 9, 9, 9, seam: false);
        icon.Box(Stone, 0, 9, 18, 14, edge: 1, seam: false);
        icon.Ellipse(Wood, 9, 9.5, 6, 6.2);
        icon.Box(Wood, 3, 9, 12, 14, seam: false);
        icon.Column(Wood, Shade, 6, 5, 18);
        icon.Column(Wood, Shade, 11, 5, 18);
        icon.Row(Steel, Base, 3, 12, 12);
        icon.Row(Steel, Base, 3, 19, 12);
        icon.Ellipse(Gold, 9, 16, 1.6, 1.6);
        return icon.Image();
    }
}
