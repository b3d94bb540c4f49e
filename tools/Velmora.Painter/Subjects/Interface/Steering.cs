namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures of the control methods from which a player chooses. They show what will appear on his screen.
/// </summary>
sealed class Steering : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("steering/stick", Stick);
        album.Add("steering/pad-stick", PadStick);
        album.Add("steering/arrows", Arrows);
        album.Add("steering/cross", Cross);
        album.Add("steering/keys", Keys);
        album.Add("steering/finger", Finger);
        album.Add("steering/mouse", () => Mouse(isPulled: false));
        album.Add("steering/mouse-pulled", () => Mouse(isPulled: true));
        album.Add("steering", Face, "south", "east", "north", "west");
        album.Add("steering", FaceOnCap, "north-cap", "west-cap", "south-cap", "east-cap");
    }

    /// <summary>A few keys of a keyboard.</summary>
    static Picture Keys()
    {
        var icon = new Icon(26, 18);
        icon.Box(Plum, 0, 1, 26, 16, edge: 1);
        foreach (
            var (x, y, wide) in new[]
            {
                (3, 4, 4),
                (9, 4, 4),
                (15, 4, 4),
                (21, 4, 2),
                (3, 10, 3),
                (8, 10, 10),
                (20, 10, 3),
            }
        )
            icon.Box(Cream, x, y, wide, 4, seam: false);
        return icon.Image();
    }

    /// <summary>A hand that leans over to press a golden target with its forefinger.</summary>
    static Picture Finger()
    {
        var icon = new Icon(26, 23);
        icon.Ellipse(Gold, 7, 7, 6.4, 6.4);
        icon.Ellipse(Plum, 7, 7, 3.6, 3.6, seam: false);
        icon.Tube(Berry, [(15, 20), (21, 17)], 2.4); // the cuff
        icon.Ellipse(Cream, 15.5, 14, 5.4, 4.8);
        icon.Tube(Cream, [(10.5, 16), (13, 17)], 1.8); // the thumb
        icon.Tube(Cream, [(8, 7.5), (12.5, 14)], 2.4); // the forefinger
        foreach (var (x, y) in new[] { (15.5, 10.5), (19, 11.5) })
            icon.Ellipse(Cream, x, y, 2.2, 2.4); // bent fingers
        return icon.Image();
    }

    /// <summary>A mouse with a shining first button.</summary>
    static Picture Mouse(bool isPulled)
    {
        var icon = new Icon(isPulled ? 32 : 17, 23);
        icon.Tube(Cream, [(8.5, 8.5), (8.5, 14.5)], 8);
        icon.Stamp(1, 2, Gold, "...3333", "..33333", ".332222", ".322222", "3322222", "3222222", "3222222", "2222222");
        icon.Stamp(8, 1, Plum, "1", "1", "1", "1", "1", "1", "1", "1", "1");
        icon.Stamp(1, 10, Plum, "111111111111111");
        if (isPulled)
            icon.Stamp(20, 9, Plum, "......2...", "......22..", "2222222222", "2222222222", "......22..", "......2...");
        return icon.Image();
    }

    /// <summary>
    /// One of a gamepad's four round buttons. The picture shows its position, because the letters differ between
    /// gamepads.
    /// </summary>
    static Picture Face(string which)
    {
        var icon = new Icon(26, 26);
        foreach (var (name, x, y) in new[] { ("north", 13, 5), ("west", 5, 13), ("east", 21, 13), ("south", 13, 21) })
            icon.Ellipse(name == which ? Gold : Plum, x, y, 4.6, 4.6);
        return icon.Image();
    }

    /// <summary>The same sign of a gamepad's button, small enough for the cap on a button of the screen.</summary>
    static Picture FaceOnCap(string which)
    {
        var icon = new Icon(11, 11);
        foreach (var (name, x, y) in new[] { ("north", 4, 0), ("west", 0, 4), ("east", 8, 4), ("south", 4, 8) })
            if (which == $"{name}-cap")
                icon.Stamp(x, y, Berry, "222", "222", "222");
            else
                icon.Stamp(x, y, Plum, "333", "333", "333");
        return icon.Image();
    }

    /// <summary>A gamepad's stick, pushed to the right.</summary>
    static Picture Stick()
    {
        var icon = new Icon(40, 36);
        icon.Ellipse(Plum, 18, 18, 17, 17);
        icon.Ellipse(Cream, 26, 17, 10, 10);
        return icon.Image();
    }

    /// <summary>A gamepad whose left stick shines.</summary>
    static Picture PadStick()
    {
        var icon = new Icon(44, 30);
        icon.Tube(Plum, [(9, 11), (7, 22)], 7);
        icon.Tube(Plum, [(35, 11), (37, 22)], 7);
        icon.Box(Plum, 8, 4, 28, 15, seam: false);
        icon.Ellipse(Gold, 12, 11, 5, 5);
        foreach (var (x, y) in new[] { (32, 7), (29, 10), (35, 10), (32, 13) })
            icon.Stamp(x - 1, y - 1, Cream, "33", "33");
        return icon.Image();
    }

    static Picture Arrows()
    {
        var icon = new Icon(44, 36);
        foreach (var (x, y) in new[] { (15, 0), (0, 12), (30, 12), (15, 24) })
            icon.Box(Plum, x, y, 14, 12, edge: 1);
        icon.Stamp(19, 4, Cream, "..44..", ".4444.", "444444");
        icon.Stamp(19, 28, Cream, "444444", ".4444.", "..44..");
        icon.Stamp(5, 15, Cream, "..4", ".44", "444", "444", ".44", "..4");
        icon.Stamp(36, 15, Cream, "4..", "44.", "444", "444", "44.", "4..");
        return icon.Image();
    }

    static Picture Cross()
    {
        var icon = new Icon(36, 36);
        icon.Box(Plum, 12, 0, 12, 36, seam: false);
        icon.Box(Plum, 0, 12, 36, 12, seam: false);
        icon.Stamp(15, 4, Cream, "..44..", ".4444.", "444444");
        icon.Stamp(15, 29, Cream, "444444", ".4444.", "..44..");
        icon.Stamp(4, 15, Cream, "..4", ".44", "444", "444", ".44", "..4");
        icon.Stamp(29, 15, Cream, "4..", "44.", "444", "444", "44.", "4..");
        return icon.Image();
    }
}
