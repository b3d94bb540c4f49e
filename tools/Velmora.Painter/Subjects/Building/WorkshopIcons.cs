using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Building;

/// <summary>Icons for building stages.</summary>
sealed class WorkshopIcons : ISubjects
{
    public void AddTo(Album album)
    {
        PaletteTabs.AddTo(album);
        album.Add("workshop_icons/save", Save);
        album.Add("workshop_icons/delay", Delay);
        album.Add("workshop_icons/width", Width);
        album.Add("workshop_icons/height", () => Width().QuarterTurned());
        album.Add("workshop_icons/bin", () => Bin(lid: 0));
        album.Add("workshop_icons/bin-open", () => Bin(lid: 4));
        // The round button on which the bin's icon lies.
        album.Add("workshop_icons/orb", () => RoundButton.Draw(Berry, null, isDown: false));
        album.Add("workshop_icons/orb-down", () => RoundButton.Draw(Berry, null, isDown: true));
        StageIcons.AddTo(album);
        foreach (
            var (place, detail, barrier) in new[]
            {
                ("forest", Path, Water),
                ("toy", FeltMint, Berry),
                ("music", Violet, Ink),
                ("testroom", Stone, Sky),
            }
        )
        {
            album.Add($"workshop_icons/brush-{place}-detail", () => Brush(detail));
            album.Add($"workshop_icons/brush-{place}-barrier", () => Brush(barrier));
        }
    }

    /// <summary>The key that saves: a finished plan.</summary>
    static Picture Save()
    {
        var icon = new Icon(25, 24);
        icon.Box(Sky, 4, 2, 20, 19, edge: 1, seam: false);
        foreach (var k in new[] { 0, 5, 10 })
        {
            icon.Row(Sky, Light, 5, 6 + k, 18);
            icon.Column(Sky, Light, 9 + k, 3, 17);
        }
        icon.Tube(Sky, [(2.4, 2), (2.4, 21.6)], 2.3, glossy: true);
        icon.Ellipse(Leaf, 18.4, 17.4, 6.4, 6.4);
        icon.Glints((15, 17), (16, 18), (17, 19), (18, 18), (19, 17), (20, 16), (21, 15));
        icon.Glints((15, 18), (16, 19), (17, 20), (18, 19), (19, 18), (20, 17), (21, 16));
        return icon.Image();
    }

    static Picture Delay()
    {
        var icon = new Icon(17, 21);
        icon.Box(Gold, 6.5, 0, 4, 4, edge: 1, seam: false);
        icon.Ellipse(Gold, 8.5, 12.4, 8.4, 8.4, glossy: true);
        icon.Ellipse(Cream, 8.5, 12.4, 5.8, 5.8, lighter: 1);
        icon.Column(Berry, Shade, 8, 9, 4);
        icon.Row(Berry, Shade, 8, 12, 3);
        return icon.Image();
    }

    /// <summary>The sign of the stage's width. It stands on paper, so it has no outline.</summary>
    static Picture Width()
    {
        var fig = new Figure(15, 7);
        fig.Stamp(
            0,
            0,
            [
                "...a.......a...",
                "..aa.......aa..",
                ".aaaaaaaaaaaaa.",
                "aaaaaaaaaaaaaaa",
                ".aaaaaaaaaaaaa.",
                "..aa.......aa..",
                "...a.......a...",
            ],
            new() { ['a'] = (Plum, Base) }
        );
        return fig.Image();
    }

    /// <param name="lid">How far the lid is lifted, in pixels.</param>
    static Picture Bin(double lid)
    {
        var icon = new Icon(22, 29);
        icon.Polygon(Cream, [(2.5, 9), (19.5, 9), (17.5, 29), (4.5, 29)], edge: 1, seam: false);
        foreach (var x in new[] { 7, 10, 13 })
            icon.Box(Cream, x, 13, 2, 12, seam: false);
        icon.Tint((x, y) => y is > 13 and < 25 && (int)x is 7 or 8 or 10 or 11 or 13 or 14, lighter: -1);
        icon.Polygon(Cream, [(0, 5 + lid / 2), (22, 5 - lid), (22, 9 - lid), (0, 9 + lid / 2)], edge: 1);
        icon.Box(Cream, 8, 3 - lid / 2, 6, 3, edge: 1);
        return icon.Image();
    }

    /// <summary>A brush whose tip is dipped into the colour that it paints.</summary>
    static Picture Brush(Ramp paint)
    {
        var icon = new Icon(24, 24);
        icon.Tube(Berry, [(22, 2), (14, 10)], 2.1, seam: false, glossy: true);
        icon.Tube(Gold, [(13.6, 10.4), (9.6, 14.4)], 2.9, end: 2.9, glossy: true);
        icon.Tube(paint, [(6.4, 17.4), (1.6, 22.4)], 5, end: 1.2, glossy: true);
        return icon.Image();
    }
}
