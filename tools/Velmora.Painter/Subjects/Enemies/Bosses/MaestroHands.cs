namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The Maestro's hands, which come out of a <see cref="Hatch"/> in the floor.</summary>
sealed class MaestroHands : ISubjects
{
    enum Pose
    {
        Tips,
        Out,
        Throb,
        Wave,
        Hurt,
    }

    public void AddTo(Album album)
    {
        foreach (var pose in Enum.GetValues<Pose>())
            album.Add($"maestro_hand/{pose.ToString().ToLowerInvariant()}", () => Draw(pose));
    }

    /// <summary>
    /// The Maestro's hand: a glove, in two pictures with the throbbing note in its palm that shows the player where to
    /// hit.
    /// </summary>
    static Picture Draw(Pose pose)
    {
        const int ground = 58;
        var fig = new Figure(80, 80, origin: (40, ground));
        if (pose == Pose.Tips)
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
        return fig.Image().LyingAt(40, ground);
    }

    static void PaintGlove(Figure fig, Pose pose)
    {
        var (y, size, ramp, turn) = pose switch
        {
            Pose.Hurt => (-21, 1.59, Berry, 10),
            Pose.Wave => (-19, 1.42, Cream, 16),
            _ => (-21, 1.42, Cream, -6),
        };
        fig.Glove(0, y, Hand.Open, -1, size, ramp, turn);
        switch (pose)
        {
            case Pose.Out:
                fig.Part(Ellipse(0, -20.4, 4.6, 4.2), Berry, glossy: true);
                fig.Stamp(-2, -23, ["WW.", "W.."]);
                break;
            case Pose.Throb:
                fig.Part(Ellipse(0, -20.4, 6, 5.6), Berry, glossy: true, light: 0.2);
                fig.Stamp(-3, -24, ["WWW.", "WW.."]);
                break;
            case Pose.Hurt:
                foreach (var angle in new[] { -150, -118, -62, -30 })
                {
                    var (from, to) = (OnEllipse(0, -22, 21, 21, angle), OnEllipse(0, -22, 26, 26, angle));
                    fig.Fill(Tube((from.X, from.Y, 0.9), (to.X, to.Y, 0.7)), Gold, Light);
                }
                break;
        }
    }
}
