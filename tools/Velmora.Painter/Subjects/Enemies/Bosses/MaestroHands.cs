using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The Maestro's hands, the hatches out of which they come, and the trombones that he sends across the hall.</summary>
sealed class MaestroHands : ISubjects
{
    const int Tile = 32;

    /// <summary>
    /// Distance between the middle of a cell and the place of a creature's feet, around which pictures in a cell turn.
    /// </summary>
    const int FeetBelowMiddle = 12;

    public void AddTo(Album album)
    {
        album.Add("maestro_hand", Hand, "tips", "out", "throb", "wave", "hurt");
        album.Add("hatch", Hatch, "closed", "half", "open", "alert");
        album.Add("trombone/bell", Bell);
        album.Add("trombone/slide", Slide);
        album.Add("trombone/note", () => Air.Bits(["..33", "..3.", "..2.", "222.", "221."], Gold));
    }

    // ---- hatches

    /// <summary>A hatch in the floor that fills one cell.</summary>
    static Picture Hatch(string pose)
    {
        var fig = new Figure(44, 40, origin: (22, 20));
        if (pose == "closed")
        {
            var lid = Ellipse(0, 0, 14.4, 11.2);
            fig.Part(lid, Stage, flat: Light);
            fig.Fill(Without(lid, Ellipse(0, 0, 13, 9.9)), Stage, Shine);
            fig.Fill(Tube((0, -10, 0.5), (0, 10, 0.5)), Stage, Shade);
            fig.Fill(Tube((-13, 0, 0.5), (13, 0, 0.5)), Stage, Shade);
            fig.Fill(Ellipse(0, 0, 2.6, 2.2), Stage, Shine);
        }
        else if (pose == "alert")
            PaintAlert(fig);
        else
            PaintHole(fig, pose == "half");
        return fig.Image().At(22, 20 + FeetBelowMiddle);
    }

    /// <summary>Paints the warning that blinks over the closed hatch.</summary>
    static void PaintAlert(Figure fig)
    {
        var ring = Without(Ellipse(0, 0, 16.4, 13.2), Ellipse(0, 0, 13.2, 10));
        fig.Fill(ring, Berry, Base);
        fig.Fill(
            Within(Without(ring, Ellipse(0, 0, 14.8, 11.6)), Polygon([(-30, -30), (30, -30), (-30, 30)])),
            Berry,
            Light
        );
        fig.Part(Polygon([(-2.6, -8), (2.6, -8), (1.8, 2), (-1.8, 2)], 1), Berry);
        fig.Part(Ellipse(0, 5.4, 2.4, 2.2), Berry);
        fig.Fill(Tube((-1, -6.4, 0.5), (-0.6, -1, 0.5)), Berry, Shine);
    }

    static void PaintHole(Figure fig, bool isHalfOpen)
    {
        fig.Part(Ellipse(0, 0, 15.4, 12), Gold, glossy: true);
        fig.Fill(Ellipse(0, 0, 12.9, 9.6), Gold, Line);
        var hole = fig.Fill(Ellipse(0, 0.2, 12.2, 9), Ink, Line);
        fig.Fill(Ellipse(0, 5, 11, 6), Ink, Shade, hole);
        if (!isHalfOpen)
            return;
        var inside = fig.Mask(Ellipse(0, 0, 12.2, 9));
        foreach (var side in Sides)
        {
            fig.Fill(Box(side * 5, -20, side * 20, 20), Stage, Light, inside);
            fig.Fill(Box(side * 4, -20, side * 5.4, 20), Stage, Shine, inside);
        }
    }

    // ---- hands

    /// <summary>
    /// The Maestro's hand: a glove with a throbbing note in its palm, which shows the player where to hit.
    /// </summary>
    static Picture Hand(string pose)
    {
        const int ground = 58;
        var fig = new Figure(80, 80, origin: (40, ground));
        if (pose == "tips")
            foreach (var (x, top) in new[] { (-8.4, -3), (-2.8, -10.4), (3, -12.4), (8.6, -6) })
                fig.Part(Tube((x * 0.94, 5, 3), (x, top, 2.9)), Cream, light: 0.16);
        else
        {
            fig.Part(Tube((0, 6, 8.4), (0, -7, 7.8)), Berry);
            fig.Part(Tube((-6.4, -9.6, 3.2), (6.4, -9.6, 3.2)), Cream, light: 0.1, contact: 1);
            fig.Stamp(-1, -6, ["Yy", "yg"]);
            PaintGlove(fig, pose);
        }
        // Below the ground, only the part in the hatch's opening shows.
        var opening = Polygon([(-11.4, -99), (11.4, -99), (12, 0), (9, 5.4), (4, 8), (-4, 8), (-9, 5.4), (-12, 0)]);
        fig.Erase(~(fig.Mask(opening) | fig.Mask(Above(-3))));
        return fig.Image().At(40, ground + FeetBelowMiddle);
    }

    static void PaintGlove(Figure fig, string pose)
    {
        var (y, size, ramp, turn) = pose switch
        {
            "hurt" => (-21, 1.59, Berry, 10),
            "wave" => (-19, 1.42, Cream, 16),
            _ => (-21, 1.42, Cream, -6),
        };
        fig.Glove(0, y, Bosses.Hand.Open, -1, size, ramp, turn);
        switch (pose)
        {
            case "out":
                fig.Part(Ellipse(0, -20.4, 4.6, 4.2), Berry, glossy: true);
                fig.Stamp(-2, -23, ["WW.", "W.."]);
                break;
            case "throb":
                fig.Part(Ellipse(0, -20.4, 6, 5.6), Berry, glossy: true, light: 0.2);
                fig.Stamp(-3, -24, ["WWW.", "WW.."]);
                break;
            case "hurt":
                foreach (var angle in new[] { -150, -118, -62, -30 })
                {
                    var (from, to) = (OnEllipse(0, -22, 21, 21, angle), OnEllipse(0, -22, 26, 26, angle));
                    fig.Fill(Tube((from.X, from.Y, 0.9), (to.X, to.Y, 0.7)), Gold, Light);
                }
                break;
        }
    }

    // ---- trombones

    /// <summary>
    /// The trombone's bell. It fills the cell at the trombone's head, turns around its middle, and blows to the right.
    /// </summary>
    static Picture Bell()
    {
        var fig = new Figure(64, 44, origin: (32, 22));
        foreach (var y in new[] { -6, 6 })
            fig.Part(Tube((-18, y, 2.2), (-6, y, 2.5)), Gold, glossy: true);
        fig.Part(
            Polygon(
                [
                    (-14, -8),
                    (-6, -8.6),
                    (2, -12),
                    (10, -17),
                    (12, -17),
                    (12, 17),
                    (10, 17),
                    (2, 12),
                    (-6, 8.6),
                    (-14, 8),
                ],
                6
            ),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(11, 0, 5.2, 17), Gold, light: 0.14);
        fig.Fill(Ellipse(11.8, 0, 3.6, 14.8), Gold, Line);
        var mouth = fig.Fill(Ellipse(12.2, 0, 3, 13.6), Berry, Line);
        fig.Fill(Ellipse(9.6, -1, 3.2, 14), Berry, Shade, mouth);
        return fig.Image().Crop(16, 0, 64, 44).At(16, 22);
    }

    /// <summary>One tile of the trombone's slide behind the bell: two pipes and a stay.</summary>
    static Picture Slide()
    {
        var fig = new Figure(3 * Tile, Tile, origin: (1.5 * Tile, Tile / 2));
        foreach (var y in new[] { -6, 6 })
            fig.Part(Tube((-60, y, 2.2), (60, y, 2.2)), Gold, glossy: true);
        fig.Part(Box(-3, -9, 2, 9, 1.6), Steel, glossy: true);
        return fig.Image().Crop(Tile, 0, 2 * Tile, Tile);
    }
}
