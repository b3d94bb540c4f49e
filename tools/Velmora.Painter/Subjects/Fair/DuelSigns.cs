/*
 * Paints the small signs of duels and the mat on which a duellist stands. The mat is a Figure with
 * its zero point in the middle, while the signs are Icons measured from their upper left corner.
 * None of them passes through Dusk, so they keep their daylight tones.
 */
namespace Velmora.Painter.Subjects.Fair;

/// <summary>The duellists' mats, and the pictures on the screens of duels.</summary>
sealed class DuelSigns : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("duel_mat/mat", Mat);
        album.Add("duels/lantern-mine", () => Lantern(Sky, isLit: true));
        album.Add("duels/lantern-rival", () => Lantern(Berry, isLit: true));
        album.Add("duels/lantern-dark", () => Lantern(Ink, isLit: false));
        album.Add("duels/swords", Swords);
        album.Add("duels/dice", Dice);
        album.Add("duels/replay", Replay);
    }

    /// <summary>The player's blue mat; the rival's is red.</summary>
    static Picture Mat()
    {
        var fig = new Figure(56, 42, origin: (28, 20));
        // The same ellipse, 3 lower and darker, shows below the top one as the mat's thickness.
        fig.Part(Ellipse(0, 3, 24, 14.4), Sky, flat: Shade);
        fig.Part(Ellipse(0, 0, 24, 14.4), Sky, flat: Base);
        fig.Fill(Without(Ellipse(0, 0, 21.4, 12.4), Ellipse(0, 0, 17.4, 9.8)), Cream, Light);
        // Lights only the upper left of the border: (-22, 0) adds up to -22 and is lit, (22, 0)
        // isn't.
        fig.Fill(
            Within(Without(Ellipse(0, 0, 24, 14.4), Ellipse(0, 0, 21.4, 12.4)), Where((x, y) => x + y < -8)),
            Sky,
            Light
        );
        fig.Fill(Ellipse(0, 3, 5.4, 3.6), Sky, Light);
        foreach (var (x, y) in new[] { (-6.6, -0.6), (-2.6, -3.4), (2.6, -3.4), (6.6, -0.6) })
            fig.Fill(Ellipse(x, y, 2, 1.8), Sky, Light);
        return fig.Image().LyingAt(28, 20);
    }

    static Picture Lantern(Ramp ramp, bool isLit)
    {
        var icon = new Icon(8, 11);
        icon.Polygon(ramp, [(4, -1), (8.4, 4), (-0.4, 4)], seam: false);
        // The last two numbers are width and height, not a corner: 4 + 7 reaches the icon's height
        // of 11.
        icon.Box(ramp, 0, 4, 8, 7, edge: 1, seam: false);
        if (isLit)
        {
            icon.Box(Gold, 1, 5, 6, 4, seam: false);
            icon.Glint(3, 5, 2, 4);
        }
        return icon.Image();
    }

    /// <summary>Two crossed wooden swords, the sign of a duel.</summary>
    static Picture Swords()
    {
        var icon = new Icon(20, 20);
        icon.Tube(Path, [(2, 2), (12.4, 12.4)], 1.7, seam: false);
        icon.Tube(Berry, [(10.4, 15.4), (15.4, 10.4)], 1.4);
        icon.Tube(Gold, [(15, 15), (17.6, 17.6)], 1.7);
        // The second sword mirrors the first, with x turned into 20 - x: 12.4 becomes 7.6. It is
        // drawn later, so it lies on top.
        icon.Tube(Path, [(18, 2), (7.6, 12.4)], 1.7, glossy: true);
        icon.Tube(Sky, [(9.6, 15.4), (4.6, 10.4)], 1.4);
        icon.Tube(Gold, [(5, 15), (2.4, 17.6)], 1.7);
        return icon.Image();
    }

    static Picture Dice()
    {
        var icon = new Icon(18, 20);
        icon.Polygon(Cream, [(9, 0), (18, 5), (9, 10), (0, 5)], seam: false);
        // This tints all that is drawn so far, so it must run while the top face is alone.
        icon.Tint((_, _) => true, lighter: 1);
        icon.Polygon(Cream, [(0, 5), (9, 10), (9, 20), (0, 15)]);
        icon.Polygon(Cream, [(18, 5), (9, 10), (9, 20), (18, 15)]);
        // The slanted limit follows the edge from (18, 5) to (9, 10), so the top face stays light:
        // at x 12, only y above 8.3 gets darker.
        icon.Tint((x, y) => x > 9 && y > 5 + (18 - x) * 0.55, lighter: -1);
        icon.Dots(Berry, Base, (8, 4), (9, 4), (8, 5), (9, 5), (2, 9), (2, 10), (6, 14), (6, 15));
        // These dots come after the tint, so they bring their own darker step.
        icon.Dots(Berry, Shade, (11, 11), (11, 12), (13, 12), (13, 13), (15, 9), (15, 10), (15, 13), (11, 16));
        return icon.Image();
    }

    /// <summary>A sign that blinks during the replay of a duel or a test of a stage.</summary>
    static Picture Replay()
    {
        var icon = new Icon(11, 11);
        icon.Ellipse(Berry, 5.5, 5.5, 5.4, 5.4, glossy: true);
        return icon.Image();
    }
}
