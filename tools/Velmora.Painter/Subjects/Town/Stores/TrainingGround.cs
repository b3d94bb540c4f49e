namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// A straight of the riding track, seen through an opening below the store for rides. Tall windows don't show the
/// paddock beside the store, so this is where they tell what it is for.
/// </summary>
static class TrainingGround
{
    /// <summary>Pixels above the opening's lower edge.</summary>
    const int Horizon = 60;
    const int TrackTop = 38;
    const int TrackFoot = 6;

    /// <summary>The left edge of the start line, from the opening's middle, and its width.</summary>
    const int StartX = -58;
    const int StartWidth = 12;

    public static void Paint(Figure fig, Area inside)
    {
        PaintLand(fig, inside);
        PaintTrack(fig, inside);
        // The thick shell throws its shadow on what is behind the opening.
        fig.Change(inside & (~inside).Shifted(0, 4), dot => (dot.Ramp, Max(dot.Step - 1, Line)));
    }

    static void PaintLand(Figure fig, Area inside)
    {
        double HillTop(double x) => -Horizon - 6 - 5 * Sin(x / 29) - 2 * Sin(x / 11);
        fig.Paint(inside, Sky, Shine);
        fig.Paint(inside & fig.Mask((x, y) => y > HillTop(x)), Leaf, Base);
        fig.Paint(inside & fig.Mask((x, y) => y > HillTop(x) && y < HillTop(x) + 2), Leaf, Light);
        fig.Paint(inside & fig.Mask((_, y) => y > -Horizon), Meadow, Base);
    }

    static void PaintTrack(Figure fig, Area inside)
    {
        const double middle = -(TrackTop + TrackFoot) / 2.0;
        var wobble = new Hills(7, 17);
        var sand =
            inside
            & fig.Mask((x, y) => y > -TrackTop + 1.5 * wobble.At(x, 0) && y < -TrackFoot + 1.5 * wobble.At(x, 60));
        fig.Paint(sand, Path, Base);
        // Where many have ridden, the sand is pale, and two ruts run along it.
        fig.Paint(sand & fig.Mask((x, y) => Abs(y - middle) < 10 + 2 * wobble.At(x, y)), Path, Light);
        fig.Paint(sand & fig.Mask((x, y) => Abs(Abs(y - middle) - 5) < 1 && Mod(x, 11) < 7), Path, Base);
        fig.Change(
            sand & fig.Mask((x, _) => x is >= StartX and < StartX + StartWidth),
            dot => Paddock.StartLine(dot.X, dot.Y)
        );
        var grass = inside & ~sand;
        fig.Paint(sand & grass.Shifted(0, 2), Path, Shade);
        fig.Paint(grass & sand.Beside(), Meadow, Shade);
    }
}
