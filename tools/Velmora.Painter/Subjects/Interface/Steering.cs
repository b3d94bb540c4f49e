namespace Velmora.Painter.Subjects.Interface;

/// <summary>The ways to steer, as a player chooses among them. They show what will lie on his screen.</summary>
sealed class Steering : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("steering/stick", Stick);
        album.Add("steering/arrows", Arrows);
        album.Add("steering/cross", Cross);
    }

    /// <summary>Pulled to the right.</summary>
    static Picture Stick()
    {
        var icon = new Icon(40, 36);
        icon.Ellipse(Plum, 18, 18, 17, 17);
        icon.Ellipse(Cream, 26, 17, 10, 10);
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
