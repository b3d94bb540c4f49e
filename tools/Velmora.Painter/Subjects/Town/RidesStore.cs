using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The hedgehog's store: a sleeping old tortoise whose shell is the stable.</summary>
sealed class RidesStore : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("rides_store/rides_store", () => Store(0));
        album.AddStanding("rides_store/breathing", () => Store(1));
        album.Add("rides_store/snore", () => Places.Air.Bits("KKKK", "..K.", ".K..", "KKKK"));
        album.Add("rides_store/snore-small", () => Places.Air.Bits("KKK", ".K.", "KKK"));
    }

    /// <param name="sink">How far the tortoise's head sinks as she breathes out.</param>
    public static Picture Store(double sink)
    {
        // The picture is placed by the middle of the door.
        var fig = Standing(200, 142, 138, middle: 80, right: 4);
        PaintTortoise(fig, sink);
        PaintShell(fig);
        PaintDoor(fig);
        fig.RoundSign(-4, -82, GoodsIcons.Snail(), radius: 17);
        // round windows
        foreach (var x in new[] { -48, 40 })
        {
            fig.Part(Ellipse(x, -48, 8), Straw, contact: 1);
            var pane = fig.Fill(Ellipse(x, -48, 5.6), Gold, Shine);
            fig.Shade(pane & fig.Mask((i, j) => i + j > x - 47), Light);
        }
        return fig.Image();
    }

    static void PaintTortoise(Figure fig, double sink)
    {
        // feet with three claws each
        foreach (var x in new[] { -50, 46 })
        {
            fig.Part(Ellipse(x, -8, 16, 9, 2.4), Water);
            foreach (var claw in new[] { -8, 0, 8 })
                fig.Part(Ellipse(x + claw, -2, 3, 2.4), Cream);
        }
        // tail, neck, head
        fig.Part(Tube((-62, -12, 5), (-76, -6, 2)), Water);
        fig.Part(Tube((48, -30, 13), (76, -24 + sink, 12)), Water);
        fig.Dy = sink;
        fig.Part(Union(Ellipse(92, -22, 21, 19, 2.3), Ellipse(96, -13, 19, 12, 2.2)), Water, contact: 1);
        // eyelids, mouth, cheeks, nostrils
        foreach (var x in new[] { 86, 104 })
            fig.Fill(Arc(x, -24, 4, 3, 15, 165, 0.7), Ink, Line);
        fig.Fill(Arc(95, -16, 7, 5, 25, 155, 0.6), Water, Line);
        foreach (var x in new[] { 80, 105 })
            fig.Fill(Ellipse(x, -16, 3, 1.8), Petal, Base);
        fig.Stamp(93, -20, ["l..l"], new() { ['l'] = (Water, Line) });
        fig.Dy = 0;
    }

    /// <summary>
    /// Paints the shell's plates, which follow the dome: light in the middle, and darker towards their rims.
    /// </summary>
    static void PaintShell(Figure fig)
    {
        var dome = Ellipse(0, -24, 72, 84, 2.25);
        var shell = fig.Part(dome, Ember, clip: Above(-20), contact: 2);
        double Away(double x, double y)
        {
            var at = dome.At(x, y);
            return InHexagon(Asin(Clamp(at.X, -1, 1)) * 50, Asin(Clamp(at.Y, -1, 1)) * 52, 18.6);
        }
        fig.Change(
            shell,
            dot =>
            {
                var away = Away(dot.X, dot.Y);
                var step = dome.At(dot.X, dot.Y).Brightness switch
                {
                    < 0.1 => Shade,
                    < 0.8 => Base,
                    _ => Light,
                };
                return away switch
                {
                    < 0.42 => (Ember, Min(step + 1, Light)),
                    <= 0.74 => (Ember, step),
                    <= 0.8 => (Ember, Line),
                    _ => (Straw, step),
                };
            }
        );
        var rim = fig.Part(Tube((-70, -20, 4.6), (70, -20, 4.6)), Straw, contact: 3);
        fig.Shade(rim & fig.Mask((x, _) => Mod(x, 14) < 1), Shade);
    }

    /// <summary>Paints the stable door, whose lower half is shut; an animal looks out.</summary>
    static void PaintDoor(Figure fig)
    {
        // frame, and the dark of the stable
        fig.Part(Union(Ellipse(-4, -50, 25, 22), Box(-29, -50, 21, -2)), Wood, contact: 2);
        fig.Fill(Union(Ellipse(-4, -50, 20, 17), Box(-24, -50, 16, -2)), Soil, Line);
        var slime = Slimes.Blue("rest").Trimmed();
        fig.Paste(slime.Crop(0, 0, slime.Width, slime.Height - 4), -4, -38);
        fig.Planks(fig.Part(Box(-24, -24, 16, -2), Wood, smooth: 0), -24, 8);
        // the half-door's crossed braces and its upper edge
        fig.Stroke([(-22, -21), (14, -4)], Wood, Light, 1.2);
        fig.Stroke([(14, -21), (-22, -4)], Wood, Light, 1.2);
        fig.Part(Box(-26, -26, 18, -23), Wood, light: 0.3, contact: 1);
    }
}
