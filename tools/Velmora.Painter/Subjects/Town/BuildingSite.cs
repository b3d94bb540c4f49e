namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// A building site sign in front of an unfinished house. The beaver has gnawed a piece off its board.
/// </summary>
sealed class BuildingSite : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("building_site/lit", () => Barrier(isLit: true));
        album.Add("building_site/dark", () => Barrier(isLit: false));
    }

    public static Picture Barrier(bool isLit)
    {
        var fig = Standing(60, 56, 51);
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 13, -27, 1.7), (side * 17.6, -1, 1.7)), Wood);
            fig.Part(Tube((side * 13, -27, 1.7), (side * 8.4, -1, 1.7)), Wood, contact: 1);
        }
        var bites = Union(Ellipse(20.6, -33.4, 2.9), Ellipse(21.4, -29.2, 2.6), Ellipse(17, -35.4, 2.4, 2.2));
        foreach (var top in new[] { -33, -19 })
            fig.Change(
                fig.Part(Without(Box(-21, top, 21, top + 9, 1), bites), Cream, smooth: 0, contact: 2),
                dot =>
                {
                    var step =
                        dot.Y < top + 2 ? Light
                        : dot.Y > top + 7 ? Shade
                        : Base;
                    return Mod(Floor((dot.X + dot.Y) / 6), 2) == 0 ? (Ember, step) : (Cream, step + 1);
                }
            );
        // the beaver's sign
        fig.Part(Ellipse(0, -22, 9, 8.6, 2.6), Gold, contact: 2);
        fig.Part(Tube((-3.4, -17.6, 1), (2, -24, 1)), Wood);
        fig.Part(Tube((-1, -26.4, 1.9), (4.4, -22, 1.9)), Steel, glossy: true);
        // a lamp
        fig.Part(Box(-17, -37, -10, -33, 1), Ink);
        fig.Part(Union(Ellipse(-13.5, -40, 4), Box(-17, -40, -10, -37)), Ember, glossy: isLit, light: isLit ? 0 : -0.5);
        if (isLit)
            fig.Stamp(-16, -42, ["WW", "W."]);
        // splinters
        foreach (var (x, y) in new[] { (21, -2), (25, -4), (24, -1) })
            fig.Part(Tube((x, y, 0.8), (x + 2, y + 0.6, 0.8)), Path);
        return fig.Image();
    }
}
