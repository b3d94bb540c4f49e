namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Landmarks of the Toy world's hard stages. Each hints at the change that makes the stage harder.</summary>
sealed class HardToyLandmarks : ISubjects
{
    public void AddTo(Album album)
    {
        ToyLandmarks.Add(album, "marching_pins", () => MarchingPins(0), ("steps", () => MarchingPins(1)));
        ToyLandmarks.Add(
            album,
            "traffic_light",
            () => TrafficLight(0),
            ("ready", () => TrafficLight(1)),
            ("go", () => TrafficLight(2))
        );
        ToyLandmarks.Add(album, "full_house", FullHouse);
        ToyLandmarks.Add(album, "frozen_clock", FrozenClock);
        ToyLandmarks.Add(album, "broken_buffer", BrokenBuffer);
        ToyLandmarks.Add(album, "duck_parade", () => DuckParade(0), ("waddles", () => DuckParade(1)));
        ToyLandmarks.Add(album, "spring_cleaning", SpringCleaning);
    }

    /// <summary>The stage Robot Bowling: angry bowling pins with feet.</summary>
    /// <param name="step">Which foot is lifted.</param>
    static Picture MarchingPins(int step)
    {
        var fig = Standing(112, 92, 86);
        foreach (var (x, foot) in new[] { (0, -13), (-30, -2), (29, -1) })
        {
            fig.WindUpKey(x - 9, foot - 26, 186, 1.2);
            foreach (var side in Sides)
            {
                var lift = (side > 0) == (step > 0) ? 3 : 0;
                fig.Part(Pillow(x + side * 6 - 6.4, foot - 8 - lift, x + side * 6 + 6.4, foot - lift, 3.4), Ember);
            }
            ToyLandmarks.PaintPin(fig, x, foot - 6, Steel);
            fig.ToyEyes(x + 1, foot - 57, 7, ToyMood.Angry);
            fig.StampMiddle(x, foot - 27, [".KKKK.", "K....K"], new() { ['K'] = (Cream, Line) });
        }
        return fig.Image();
    }

    /// <summary>The stage Traffic Jam: a traffic light.</summary>
    /// <param name="phase">The light's phase, from stop to go.</param>
    static Picture TrafficLight(int phase)
    {
        var fig = Standing(80, 116, 110);
        fig.Part(Ellipse(0, -5, 22, 7.4, 2.4), Ink, glossy: true);
        fig.Part(Ellipse(0, -9, 15, 5, 2.3), Ink, light: 0.2, contact: 1);
        var pole = fig.Part(Tube((0, -10, 4), (0, -46, 4)), Gold, glossy: true);
        fig.Paint(pole & fig.Mask((_, y) => Mod(y, 12) < 6), Ink, Base);
        fig.Part(Pillow(-17, -104, 17, -38, 5), Leaf, glossy: true, contact: 2);
        fig.Mark(Box(-12, -99, 12, -43), Leaf, Shade);
        foreach (var (lamp, ramp) in new[] { (0, Berry), (1, Gold), (2, Meadow) })
        {
            var y = -89 + lamp * 18;
            var isLit = lamp == phase;
            fig.Part(Ellipse(0, y, 8.4), ramp, glossy: isLit, light: isLit ? 0.35 : -0.7, contact: 1);
            // a hood over each lamp
            fig.Part(Within(Without(Ellipse(0, y, 10.4), Ellipse(0, y + 3.4, 9.6)), Above(y - 1)), Ink, contact: 1);
        }
        fig.ToyEyes(0, -89 + phase * 18, 8, phase == 2 ? ToyMood.Glad : ToyMood.Calm);
        return fig.Image();
    }

    /// <summary>A crowded doll's house with a chick at every window and a bell that rings all the time.</summary>
    static Picture FullHouse()
    {
        var fig = Standing(104, 124, 118);
        fig.Part(Box(-34, -80, 34, 0, 2), Sky, smooth: 0);
        fig.Fill(Box(-34, -5, 34, 0), Sky, Shade);
        for (var row = 0; row < 3; row++)
            foreach (var side in Sides)
            {
                var (x, y) = (side * 17, -59 + row * 24);
                if (row == 2 && side > 0)
                    continue;
                fig.Part(Box(x - 12, y - 11, x + 12, y + 9, 1), Cream, contact: 1);
                var pane = fig.Fill(Box(x - 10, y - 9, x + 10, y + 7), Violet, Line);
                PaintChick(fig, x + side * row, y + 4, row % 2 == (side < 0 ? 0 : 1) ? Leaf : Berry, pane);
            }
        // The door is too full to be shut.
        fig.Part(Box(4, -25, 30, 0, 1), Cream, contact: 1);
        var way = fig.Fill(Box(7, -22, 27, 0), Violet, Line);
        PaintChick(fig, 12, -6, Leaf, way);
        PaintChick(fig, 21, -3, Berry, way);
        var roof = fig.Part(Polygon([(-44, -76), (0, -112), (44, -76)], 3), Berry, smooth: 0, contact: 4);
        fig.Shingles(roof, 0, -112);
        fig.Part(Box(-46, -79, 46, -73, 2), Cream, contact: 3);
        fig.Part(Ellipse(0, -90, 9), Cream, flat: Light);
        fig.Part(Ellipse(0, -85, 2), Berry, seam: Seam.Shade);
        var bell = Union(Ellipse(0, -92, 3.6, 4), Polygon([(-3.4, -92), (3.4, -92), (6, -86), (-6, -86)], 2));
        fig.Part(bell, Gold, glossy: true, seam: Seam.Shade);
        return fig.Image();
    }

    /// <summary>Paints a chick that looks out of an opening, cut off at its frame.</summary>
    static void PaintChick(Figure fig, double x, double foot, Ramp ramp, Area frame)
    {
        fig.Part(Ellipse(x, foot - 3, 7.4, 8), ramp, glossy: true, clip: frame);
        fig.Fill(Ellipse(x, foot - 2, 5.4, 5), Straw, Light, frame);
        fig.ToyEyes(x, foot - 3, 6, ToyMood.Calm);
        fig.StampMiddle(x, foot + 1, ["OO"]);
    }

    /// <summary>
    /// The stage Ice Clock: a frozen clock, because time stops for a hero who crosses in the right shelter.
    /// </summary>
    static Picture FrozenClock()
    {
        var fig = Standing(96, 104, 98, down: -4);
        ToyLandmarks.PaintClock(fig);
        fig.Change(
            fig.Drawn,
            dot =>
                dot.Ramp switch
                {
                    Berry => (Water, dot.Step),
                    Gold => (Steel, dot.Step),
                    Cream => (Sky, dot.Step < Base ? dot.Step : Shine),
                    _ => (dot.Ramp, dot.Step),
                }
        );
        // icicles hang over the clock's face, snow lies on its bells, and its feet stand in a lump of ice
        foreach (
            var (x, y, length) in new[] { (-18, -64, 8), (-10, -68, 13), (-2, -69, 8), (7, -69, 11), (18, -64, 12) }
        )
            fig.Part(Polygon([(x - 3.4, y), (x + 3.4, y), (x + 0.4, y + length)], 1), Water, light: 0.5, glossy: true);
        foreach (var side in Sides)
            fig.Part(
                Union(Ellipse(side * 20, -89, 10, 4), Ellipse(side * 27, -85, 6, 3.6)),
                White,
                flat: Shine,
                outline: Water
            );
        (double, double)[] ice = [(-34, 4), (-30, -8), (-17, -11), (-6, -7), (8, -12), (20, -7), (31, -9), (36, 4)];
        fig.Part(Polygon(ice, 4), Water, light: 0.3, glossy: true, contact: 2);
        fig.Stroke([(-24, -4), (-14, -6)], White, Line, 0.9);
        fig.Stroke([(10, -7), (15, -5)], White, Line, 0.9);
        return fig.Image();
    }

    /// <summary>The stage Brake Failure: a buffer that a curling stone has broken.</summary>
    static Picture BrokenBuffer()
    {
        var fig = Standing(136, 92, 86);
        foreach (var side in Sides)
            fig.Part(Box(side * 48 - 5, -46, side * 48 + 5, 0, 1.5), Wood);
        foreach (var side in Sides)
        {
            // Each half of the broken beam hangs from its post.
            (double, double)[] half =
            [
                (side * 60, -50),
                (side * 60, -36),
                (side * 26, -19),
                (side * 31, -26),
                (side * 23, -31),
            ];
            var beam = fig.Part(Polygon(half, 1.5), Berry, smooth: 0, contact: 2);
            fig.Tint(beam & fig.Mask((x, y) => Mod(Floor((x + side * y * 0.3) / 9), 2) == 0), Cream, 1);
        }
        // the curling stone, drawn smaller because it is far away
        fig.Part(
            Union(Ellipse(0, -12, 34, 12, 2.4), Ellipse(0, -24, 34, 12, 2.4), Box(-34, -24, 34, -12, 6)),
            Steel,
            glossy: true,
            contact: 2
        );
        fig.Part(Ellipse(0, -31, 31, 12, 2.3), Sky, glossy: true, contact: 1);
        fig.Mark(Without(Ellipse(0, -30, 29, 10.6, 2.3), Ellipse(0, -32, 27, 9.6, 2.3)), Sky, Shade);
        fig.Part(Tube((-13, -34, 4), (-12, -46, 4), (12, -46, 4), (13, -34, 4)), Berry, glossy: true, contact: 3);
        fig.ToyEyes(0, -13, 22, ToyMood.Dizzy);
        fig.DizzyStars(0, -58, 24, 20);
        return fig.Image();
    }

    /// <summary>The stage Follow the Leader: a parade of toy ducks.</summary>
    /// <param name="step">The picture of the ducks' rocking movement.</param>
    static Picture DuckParade(int step)
    {
        var fig = Standing(144, 84, 78, right: -9);
        fig.Stroke([(-46, -11), (-32, -8), (-18, -11)], Cream, Light, 0.8);
        fig.Stroke([(-10, -11), (2, -7), (14, -12)], Cream, Light, 0.8);
        PaintDuck(fig, -48, 0.5, step);
        PaintDuck(fig, -13, 0.62, 1 - step);
        PaintDuck(fig, 36, 1.24, step);
        return fig.Image();
    }

    static void PaintDuck(Figure fig, double x, double size, int step)
    {
        var up = step * 1.4;
        (double X, double Y) At(double dx, double dy) => (x + dx * size, dy * size - up);
        Shape Egg(double dx, double dy, double rx, double ry, double turn = 0)
        {
            var (cx, cy) = At(dx, dy);
            return Ellipse(cx, cy, rx * size, ry * size, turn: turn);
        }

        fig.Part(Polygon([At(-18, -24), At(-30, -34), At(-22, -14)], 2), Gold, glossy: true);
        fig.Part(Egg(0, -20, 22, 13), Gold, glossy: true, contact: 1);
        fig.Part(Egg(12, -42, 12.4, 11.6), Gold, glossy: true, contact: 2);
        fig.Part(Union(Egg(25, -40, 7, 3.6, -8), Egg(24, -37, 5.4, 2.6)), Ember, contact: 1);
        fig.Part(Egg(-5, -21, 11, 7, 14), Gold, light: -0.15, contact: 1);
        var (eyeX, eyeY) = At(14, -44);
        fig.StampMiddle(eyeX, eyeY, size > 1 ? [".KKK.", "KWWKK", "KWWKK", "KKKKK", ".KKK."] : ["KK", "KK"]);
        if (size > 1)
            fig.Part(Union(Egg(7, -30, 4, 3, 30), Egg(15, -30, 4, 3, -30)), Berry, contact: 1);
        foreach (var wheel in new[] { -11, 11 })
        {
            var radius = 6.4 * size;
            fig.Part(Ellipse(x + wheel * size, -radius, radius), Berry, glossy: true, contact: 1);
            fig.Part(Ellipse(x + wheel * size, -radius, radius * 0.4), Cream, flat: Light, seam: Seam.Shade);
        }
    }

    /// <summary>A broom and a bucket, for the stage in which blocks must not be broken too early.</summary>
    static Picture SpringCleaning()
    {
        var fig = Standing(112, 122, 116);
        fig.Part(Tube((34, -30, 2.4), (20, -104, 2.4)), Wood);
        fig.Part(Tube((20, -104, 3), (19, -108, 3)), Berry, glossy: true);
        var bristles = fig.Part(Polygon([(25, -34), (42, -31), (52, -2), (20, -4)], 2), Straw, smooth: 0, contact: 1);
        fig.Shade(bristles & fig.Mask((x, y) => Mod(x - (y + 34) * 0.1, 5) < 1), Shade);
        fig.Part(Polygon([(26, -38), (41, -35), (43, -27), (24, -30)], 2), Berry, contact: 2);
        // the bucket, full of suds
        fig.Part(Arc(-18, -46, 27, 30, 190, 350, 1.6, 15), Steel, glossy: true);
        fig.Part(Polygon([(-46, -48), (10, -48), (3, 0), (-39, 0)], 7), Sky, glossy: true, contact: 2);
        fig.Part(Polygon([(-48, -52), (12, -52), (11, -44), (-47, -44)], 2), Sky, light: 0.3, glossy: true, contact: 2);
        (double X, double Y, double Size)[] suds =
        [
            (-36, -54, 9),
            (-22, -59, 11),
            (-6, -56, 10),
            (4, -52, 7),
            (-30, -50, 8),
            (-12, -50, 9),
        ];
        fig.Part(Union([.. suds.Select(foam => Ellipse(foam.X, foam.Y, foam.Size))]), White, outline: Water);
        foreach (var (x, y, radius) in new[] { (-24, -61, 5), (-6, -57, 4), (-34, -54, 4) })
            fig.Fill(Arc(x, y, radius, radius, 20, 130, 0.8), Water, Shine);
        fig.Fill(Ellipse(-34, -44, 4, 8), White);
        fig.Print("star", -18, -22);
        // a dustpan with pieces of a broken wall
        fig.Block(30, -5, 12, 10, 4, Gold);
        fig.Block(42, -3, 11, 9, 4, Leaf);
        fig.Part(Polygon([(14, -7), (50, -7), (54, 0), (10, 0)], 2), Ember, glossy: true, contact: 1);
        return fig.Image();
    }
}
