namespace Velmora.Painter.Subjects.Interface;

/// <summary>Badges for heroes who have explored a whole world; grey until then.</summary>
sealed class WorldBadges : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("badges/forest", () => Badge(Meadow, PaintTree));
        album.Add("badges/toy", () => Badge(FeltMint, PaintBlock));
        album.Add("badges/music", () => Badge(Stage, PaintKeys));
        foreach (var world in new[] { "forest", "toy", "music" })
            album.Add($"badges/{world}-locked", () => Badge(null, PaintLock));
    }

    /// <summary>A badge with two ribbon tails, a scalloped rim and stitched felt.</summary>
    /// <param name="felt">Colour of the felt; null if the badge isn't earned yet.</param>
    static Picture Badge(Ramp? felt, Action<Figure> paintSign)
    {
        var (tails, rim, ground) = felt is { } ramp ? (Berry, Gold, ramp) : (Ink, Ink, Ink);
        var fig = Standing(56, 60, 26);
        // the ribbon's ends
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 3, 12), (side * 13, 9), (side * 17, 29), (side * 11, 25.4), (side * 7, 30)], 2),
                tails
            );
        // the scalloped rim, the felt, its stitches
        var scallops = Enumerable.Range(0, 12).Select(k => OnEllipse(0, 0, 18, 18, k * 30));
        fig.Part(
            Union([.. scallops.Select(place => Ellipse(place.X, place.Y, 4.6)), Ellipse(0, 0, 19)]),
            rim,
            glossy: felt is not null,
            contact: 1
        );
        fig.Part(Ellipse(0, 0, 16), ground, flat: felt is null ? Shade : Base, outline: rim);
        var stitches = fig.Mask(
            (x, y) => Hypot(x, y) is > 12.8 and < 14 && Floor(Mod(Atan2(y, x) * 180 / PI, 30) / 15) == 0
        );
        fig.Paint(stitches, ground, felt is null ? Light : Shade);
        paintSign(fig);
        return fig.Image();
    }

    static void PaintTree(Figure fig)
    {
        // trunk, crown, berries
        fig.Part(Tube((0, 9, 2.4), (0, 3, 2)), Wood);
        fig.Part(
            Union(Ellipse(-5, 0, 5, 4.4), Ellipse(5, 0, 5, 4.4), Ellipse(0, -5, 6, 5.4), Ellipse(0, 0, 6, 4.6)),
            Leaf,
            contact: 1
        );
        fig.Mark(Ellipse(-2.4, -7, 3, 1.6), Leaf, Shine);
        foreach (var (x, y) in new[] { (-6, 0), (2, -3), (5, 1) })
            fig.Stamp(x, y, ["Rb", "br"]);
    }

    /// <summary>Paints a toy block with a wind-up key.</summary>
    static void PaintBlock(Figure fig)
    {
        fig.WindUpKey(4.4, -4.6, -38, 0.9);
        fig.Block(-1, 9, 17, 12, 4, Berry);
        fig.Print("star", -0.5, 3.5);
    }

    /// <summary>Paints a golden note over five piano keys.</summary>
    static void PaintKeys(Figure fig)
    {
        var keys = fig.Part(Box(-10, 2, 10, 11, 1), Cream, flat: Light, contact: 1);
        fig.Shade(keys & fig.Mask((x, _) => Mod(Floor(x) + 10, 4) == 3), Line);
        foreach (var x in new[] { -8, -4, 4 })
            fig.Fill(Box(x, 2, x + 3, 7), Ink, Line);
        fig.Part(
            Union(Tube((1, -11, 1.2), (1, -1, 1.2)), Tube((1, -11, 1.2), (4.4, -8, 1.6), (6, -5, 1))),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(-2, -1, 4, 3.2, turn: -20), Gold, glossy: true, contact: 1);
    }

    static void PaintLock(Figure fig)
    {
        // shackle, body, keyhole
        fig.Part(Without(Ellipse(0, -3, 6, 7), Ellipse(0, -3, 3.2, 4)), Steel, glossy: true);
        fig.Part(Pillow(-8, -2, 8, 9, 4), Steel, glossy: true, contact: 1);
        fig.StampMiddle(0, 3.4, ["KK", "KK", "KK"]);
    }
}
