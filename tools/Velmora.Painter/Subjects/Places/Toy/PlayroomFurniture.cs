namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// Furniture along the playroom's walls. The hero is tiny in comparison, so only its lower parts show.
/// </summary>
sealed class PlayroomFurniture : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var number in Enumerable.Range(0, 3))
            album.Add($"playroom/bookcase-{number}", () => LateLight.On(PlayroomBookcase.Draw(new Dice(number + 1))));
        album.Add("playroom/window", () => LateLight.On(PlayroomWindow.Draw(isNight: false)));
        album.Add("playroom/window-night", () => LateLight.On(PlayroomWindow.Draw(isNight: true)));
        album.Add("playroom/bed", () => LateLight.On(Bed()));
        album.Add("playroom/dresser", () => LateLight.On(Dresser()));
        album.Add("playroom/table", () => LateLight.On(Table()));
        album.Add("playroom/tent", () => LateLight.On(PlayroomTent.Draw()));
        album.Add("playroom/blackboard", () => LateLight.On(PlayroomBlackboard.Draw()));
    }

    /// <summary>The edge of a bed: a quilt hangs down, and it is dark beneath.</summary>
    static Picture Bed()
    {
        const double half = 150;
        const int patch = 50;
        var fig = Standing(312, 170, 164);
        // the dark under the bed, and its legs
        fig.Fill(Box(6 - half, -40, half - 6, -6), Violet, Line);
        foreach (var x in new[] { 16 - half, half - 16 })
        {
            fig.Part(Box(x - 11, -62, x + 11, 0, 3), Wood);
            fig.Part(Ellipse(x, -2, 13, 5), Wood);
        }
        var scallops = Enumerable.Range(0, 6).Select(k => Ellipse(25 - half + k * patch, -34, 25, 10));
        var quilt = fig.Part(Union([Box(-half, -164, half, -34, 5), .. scallops]), Sky, smooth: 0, contact: 5);
        fig.Change(
            quilt,
            dot =>
            {
                var (u, v) = (dot.X + half, dot.Y + 170);
                var isViolet = Mod(Floor(u / patch) + Floor(v / 46), 2) == 0;
                var step =
                    Mod(u, patch) < 1 || Mod(v, 46) < 1 ? Shade
                    : dot.Y < -122 ? Light
                    : dot.Y < -40 ? Base
                    : Shade;
                return isViolet ? (Violet, Max(Shade, dot.Y < -122 ? Min(step, Base) : Shade)) : (Sky, step);
            }
        );
        for (var column = 0; column < 6; column++)
        for (var row = 0; row < 3; row++)
            if ((column + row) % 2 == 1)
                fig.PrintLarge(
                    new[] { "star", "moon", "heart" }[(column + 2 * row) % 3],
                    2,
                    25 - half + column * patch,
                    -147 + row * 46,
                    Sky,
                    Light - row / 2
                );
        return fig.Image();
    }

    /// <summary>A worn dresser with a drawer that is slightly open; a sleeve hangs out.</summary>
    static Picture Dresser()
    {
        const double half = 138;
        var fig = Standing(288, 196, 190);
        // feet
        foreach (var x in new[] { 18 - half, half - 18 })
            fig.Part(Ellipse(x, -6, 13, 8), Wood);
        // the case, lit along its left edge
        Worn.PaintGrain(fig, fig.Part(Box(-half, -190, half, -10, 3), Wood, flat: Base), apart: 9, isUpright: true);
        fig.Fill(Box(2 - half, -188, 5 - half, -12), Wood, Light);
        fig.Fill(Box(-half, -16, half, -10), Wood, Shade);
        Worn.RubEdge(fig, 12 - half, half - 12, -17, Wood);
        for (var row = 0; row < 3; row++)
            foreach (var (left, right) in new[] { (12 - half, -4.0), (4.0, half - 12) })
            {
                var pulled = row == 1 && left > 0 ? 5 : 0;
                var foot = -22 - row * 60 + pulled;
                // the drawer's shadow, its front, its lit and worn upper edge, its knob
                fig.Fill(Box(left, foot, right, foot + 3 + pulled), Wood, Line);
                var front = fig.Part(Box(left, foot - 50, right, foot, 2), Ember, flat: Base, contact: 2 + pulled);
                Worn.PaintGrain(fig, front);
                Worn.PaintKnot(fig, left + 26 + row * 32, foot - 14, Ember);
                fig.Fill(Box(left + 1, foot - 49, right - 1, foot - 47), Ember, Light);
                Worn.RubEdge(fig, left + 6 + row * 13, right - 6, foot - 49, Ember);
                fig.Part(Ellipse((left + right) / 2, foot - 25, 7), Gold, contact: 3);
            }
        // stickers that somebody has put there
        fig.PrintLarge("star", 2, -106, -54, Sky, Light);
        fig.PrintLarge("heart", 2, -88, -44, Cream, Light);
        // an arm's sleeve and its cuff
        fig.Part(Tube((48, -130, 9), (52, -108, 8), (46, -92, 7)), Sky, contact: 3);
        fig.Part(Tube((39, -90, 3), (53, -88, 3)), Water, contact: 2);
        return fig.Image();
    }

    /// <summary>A table's edge with two legs and a cloth.</summary>
    static Picture Table()
    {
        const double half = 150;
        var fig = Standing(312, 214, 208);
        // turned legs with rings
        foreach (var (x, foot) in new[] { (40 - half, -34), (half - 46, 0) })
        {
            var leg = fig.Part(Tube((x, -208, 15), (x, foot - 70, 11), (x, foot - 30, 13)), Wood);
            Worn.PaintGrain(fig, leg, apart: 8, isUpright: true);
            foreach (var (y, radius) in new[] { (-94, 17), (-66, 20), (-12, 17) })
                fig.Part(Ellipse(x, foot + y, radius, radius * 0.5, 2.4), Wood, light: 0.15, contact: 3);
            fig.Part(Ellipse(x, foot - 5, 21, 7, 2.3), Wood, contact: 2);
        }
        var points = Enumerable
            .Range(0, 6)
            .Select(i => i * 50 - half)
            .Select(x => Polygon([(x, -160), (x + 50, -160), (x + 25, -128)], 1));
        var cloth = fig.Part(Union([Box(-half, -208, half, -158), .. points]), Leaf, smooth: 0, contact: 7);
        fig.Shade(cloth, Base);
        fig.Fill(Box(-half, -172, half, -168), Leaf, Light, cloth);
        for (var i = 0; i < 6; i++)
        {
            var left = i * 50 - half;
            fig.Fill(Ellipse(25 + left, -150, 5), Leaf, Light, cloth);
            Worn.Sew(fig, Leaf, Light, (left + 4, -158), (left + 25, -133), (left + 46, -158));
        }
        return fig.Image();
    }
}
