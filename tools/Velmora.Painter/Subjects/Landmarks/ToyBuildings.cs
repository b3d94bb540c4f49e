using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>
/// Landmarks of Toy stages that are buildings: a house, a tower, a garage and a fortress; and a waiting train.
/// </summary>
sealed class ToyBuildings : ISubjects
{
    public void AddTo(Album album)
    {
        ToyLandmarks.Add(album, "locomotive", Locomotive);
        ToyLandmarks.Add(
            album,
            "bell_tower",
            () => BellTower(0),
            ("left", () => BellTower(-4)),
            ("right", () => BellTower(4))
        );
        ToyLandmarks.Add(album, "garage", () => Garage(), ("blinks", () => Garage(blinks: true)));
        ToyLandmarks.Add(album, "doll_house", DollHouse);
        ToyLandmarks.Add(album, "fortress", Fortress);
        album.AddDust("locomotive", size: 1.1);
    }

    /// <summary>A wind-up locomotive at a buffer stop.</summary>
    static Picture Locomotive()
    {
        var fig = Standing(128, 96, 88);
        // the rail, and the buffer stop at its end
        fig.Fill(Box(-60, 0, 60, 2), Steel, Shade);
        fig.Part(Box(50, -28, 56, 0, 1), Wood);
        fig.Part(Box(44, -30, 50, -16, 1.5), Berry, glossy: true);
        fig.Part(Box(-52, -18, 44, -9, 1), Steel, glossy: true);
        // funnel, dome, boiler, face
        fig.Part(Tube((22, -48, 5), (22, -64, 7)), Ink, light: 0.15);
        fig.Part(Ellipse(22, -68, 11, 4.4, 2.3), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(2, -52, 7, 9), Gold, glossy: true);
        fig.Part(Pillow(-20, -52, 40, -15, 5), Sky, glossy: true, contact: 1);
        foreach (var x in new[] { 4, 24 })
            fig.Mark(Box(x, -52, x + 3, -15), Gold, Base);
        fig.Part(Ellipse(38, -34, 6, 17), Gold, glossy: true);
        fig.Part(Ellipse(40, -34, 3.4, 11), Cream, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(40, -36, ["KK", "KK", "..", "..", "KK"]);
        // the driver's cab
        fig.Part(Box(-50, -68, -16, -12, 3), Berry, contact: 2);
        fig.Fill(Box(-43, -59, -23, -40), Berry, Line);
        fig.Fill(Box(-42, -58, -24, -41), Sky, Shine);
        fig.Fill(Polygon([(-38, -58), (-33, -58), (-42, -45), (-42, -51)]), White);
        fig.Part(Box(-56, -75, -11, -67, 3), Gold, glossy: true, contact: 2);
        fig.StampMiddle(-33, -27, ToyKit.Sign("star"), new() { ['a'] = (Gold, Light), ['b'] = (Gold, Base) });
        // three wheels and their rod
        foreach (var (x, radius) in new[] { (-33, 13.0), (2, 10.5), (26, 10.5) })
        {
            fig.Part(Ellipse(x, -radius, radius), Berry, glossy: true, contact: 1);
            fig.Part(Ellipse(x, -radius, radius * 0.62), Cream, flat: Light, seam: Seam.Shade);
            fig.Part(Ellipse(x, -radius, 2.6), Gold, seam: Seam.Shade);
        }
        fig.Part(Tube((-33, -9, 1.6), (26, -9, 1.6)), Steel, glossy: true);
        fig.WindUpKey(-50, -42, 180, 1.4);
        return fig.Image();
    }

    /// <summary>A bell tower, whose bell rings when the last button is pressed.</summary>
    static Picture BellTower(double swing)
    {
        var fig = Standing(88, 116, 110);
        // two pillars of three blocks each
        foreach (
            var (x, ramps, first) in new[] { (-27, new[] { Violet, Leaf, Ember }, 0), (27, [Ember, Sky, Violet], 1) }
        )
            for (var k = 0; k < ramps.Length; k++)
            {
                fig.Block(x, -k * 22, 18, 21, 1, ramps[k]);
                fig.Print(new[] { "heart", "star", "moon", "diamond" }[k + first], x, -k * 22 - 11);
            }
        // The bell hangs from its rope; the clapper swings further than the bell does.
        fig.Part(Tube((0, -74, 2), (swing * 0.3, -62, 2)), Wood);
        var bell = Union(
            Ellipse(swing * 0.6, -50, 13, 14, 2.2),
            Polygon([(swing * 0.6 - 12, -50), (swing * 0.6 + 12, -50), (swing + 18, -28), (swing - 18, -28)], 5)
        );
        fig.Part(bell, Gold, glossy: true);
        fig.Part(Ellipse(swing * 1.8, -26, 5), Berry, glossy: true);
        fig.Part(Pillow(swing - 20, -33, swing + 20, -26, 5), Gold, glossy: true, contact: 1);
        fig.Mark(Box(swing - 13, -41, swing + 13, -39), Gold, Shade);
        // the roof with its beam and two golden balls
        fig.Part(Polygon([(-42, -67), (0, -98), (42, -67)], 4), Berry, glossy: true, contact: 3);
        fig.Part(Box(-43, -71, 43, -64, 2), Cream, contact: 2);
        fig.Part(Ellipse(0, -80, 6.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -101, 4.4), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>A garage with two doors and a pump. One door is half open, and eyes look out.</summary>
    static Picture Garage(bool blinks = false)
    {
        var fig = Standing(144, 104, 98, middle: 69);
        // the wall
        fig.Part(Box(-54, -66, 46, 0, 2), Gold);
        fig.Fill(Box(-54, -14, 46, 0), Gold, Shade);
        // the doors; the right one is half open
        foreach (var (x, ramp, foot) in new[] { (-30, Sky, 0), (20, Berry, -16) })
        {
            fig.Part(Box(x - 21, -48, x + 21, 0, 1.5), Cream, contact: 1);
            var door = fig.Part(Box(x - 17, -44, x + 17, foot, 0.5), ramp, flat: Base);
            fig.Shade(
                door,
                (_, y) =>
                    Mod(y, 7) switch
                    {
                        < 1 => Shade,
                        < 2 => Light,
                        _ => Base,
                    }
            );
        }
        // the number 1 on the left door
        fig.Part(Ellipse(-30, -26, 8), Cream, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(-30, -26, [".KK", "KKK", ".KK", ".KK", ".KK", ".KK"]);
        // the dark below the right door, and the eyes in it
        fig.Fill(Box(3, -16, 37, 0), Ink, Line);
        foreach (var x in new[] { 11, 29 })
        {
            fig.Part(Ellipse(x, -8, 3.6, blinks ? 1 : 3.6), Gold, flat: Light, seam: Seam.Shade);
            if (!blinks)
                fig.Fill(Box(x - 1, -9, x + 1, -7), White);
        }
        // a striped roof
        fig.Part(Box(-58, -76, 50, -64, 3), Berry, contact: 3);
        for (var stripe = 0; stripe < 7; stripe++)
            fig.Mark(Box(-54 + stripe * 15.4, -76, -46.4 + stripe * 15.4, -64), Cream, Light);
        // the sign with a car
        fig.Part(Tube((-4, -76, 1.6), (-4, -82, 1.6)), Steel);
        fig.Part(Pillow(-20, -96, 12, -80, 4), Sky, glossy: true, contact: 1);
        fig.StampMiddle(-4, -88, ["..WWWWWWW...", ".WW.WW..WW..", "WWWWWWWWWWWW", "WWWWWWWWWWWW", ".WW.....WW.."]);
        // the pump
        fig.Part(Tube((63, -26, 1.4), (66, -14, 1.4), (62, -6, 1.4)), Ink);
        fig.Part(Box(50, -36, 63, 0, 2.5), Leaf, glossy: true, contact: 1);
        fig.Part(Box(53, -31, 60, -22, 1), Cream, flat: Light, seam: Seam.Shade);
        fig.Part(Ellipse(56.5, -40, 5.4), Cream, glossy: true);
        return fig.Image();
    }

    /// <summary>A doll's house with four rooms, open in front.</summary>
    static Picture DollHouse()
    {
        var fig = Standing(136, 132, 126);
        // the chimney
        fig.Part(Box(28, -118, 40, -86, 1), Ember);
        fig.Part(Box(26, -121, 42, -115, 1), Cream, contact: 1);
        fig.Part(Box(-50, -82, 50, 0, 2), Cream, light: 0.1);
        // walls and floors of the four rooms
        foreach (var (x, y, paper) in new[] { (-46, -78, Petal), (2, -78, Sky), (-46, -38, Meadow), (2, -38, Straw) })
        {
            var room = fig.Fill(Box(x, y, x + 44, y + 34), paper, Base);
            fig.Shade(
                room,
                (column, row) =>
                    row < y + 3 ? Shade
                    : Mod(column - x, 8) < 1 ? Light
                    : Base
            );
            fig.Fill(Box(x, y + 28, x + 44, y + 34), Wood, Base);
            fig.Fill(Box(x, y + 28, x + 44, y + 29), Wood, Light);
        }
        // a bed, a table, an armchair, the front door
        fig.Part(Box(-40, -59, -16, -49, 2), Berry);
        fig.Part(Box(-40, -62, -31, -54, 2), Cream, flat: Light);
        fig.Part(Box(-43, -66, -39, -47, 1), Wood);
        fig.Part(Box(14, -60, 33, -56, 0.6), Wood, contact: 1);
        foreach (var x in new[] { 16, 30 })
            fig.Part(Box(x, -56, x + 2, -47, 0.5), Wood);
        fig.Part(Ellipse(23, -63, 3.6, 3), Berry, glossy: true);
        fig.Part(Box(-38, -24, -18, -7, 2), Violet, contact: 1);
        fig.Part(Box(-41, -17, -15, -7, 2), Violet, light: 0.2, contact: 1);
        fig.Part(Box(14, -32, 32, -4, 1), Berry);
        fig.Part(Ellipse(28, -17, 1.6), Gold, glossy: true);
        fig.Print("heart", 23, -25);
        // roof and gable
        var roof = fig.Part(Polygon([(-60, -80), (-40, -108), (40, -108), (60, -80)], 3), Berry, smooth: 0, contact: 4);
        fig.Shingles(roof, 0, -108);
        fig.Part(Polygon([(-15, -80), (-15, -97), (0, -110), (15, -97), (15, -80)], 2), Cream, contact: 2);
        fig.Part(Ellipse(0, -93, 7.4), Gold, flat: Light);
        fig.Fill(Box(-0.6, -101, 0.6, -85), Cream, Shade);
        fig.Fill(Box(-8, -93.6, 8, -92.4), Cream, Shade);
        fig.Part(Box(-62, -83, 62, -77, 2), Cream, contact: 3);
        fig.Part(Box(-54, -4, 54, 1, 1.5), Leaf, contact: 1);
        return fig.Image();
    }

    /// <summary>The barracks of the toy army.</summary>
    static Picture Fortress()
    {
        var fig = Standing(144, 120, 114);
        var wall = fig.Part(Box(-38, -48, 38, 0, 1.5), Ember, smooth: 0);
        fig.Bricks(wall, 0, 0, 24, 12);
        // battlements
        foreach (var x in new[] { -18, 0, 18 })
            fig.Part(Box(x - 6, -58, x + 6, -46, 1.5), Ember, light: 0.1, contact: 1);
        var gate = Union(Ellipse(0, -24, 15), Box(-15, -24, 15, 0));
        fig.Part(gate, Ink, flat: Line);
        // the portcullis
        foreach (var x in new[] { -10, -3, 4, 11 })
            fig.Fill(Within(gate, Box(x - 1, -40, x + 1, -6)), Gold, Base);
        foreach (var y in new[] { -28, -16 })
            fig.Fill(Within(gate, Box(-15, y, 15, y + 2)), Gold, Shade);
        // the towers
        foreach (var side in Sides)
        {
            var (paint, roof, pennant) = side < 0 ? (Sky, Berry, Berry) : (Leaf, Violet, Gold);
            var x = side * 42;
            // the flag, the tower with two bands and a window, and its roof
            PaintFlag(fig, x, -92, pennant, side);
            fig.Part(Union(Ellipse(x, -4, 16, 4, 2.3), Box(x - 16, -66, x + 16, -3, 6)), paint, glossy: true);
            foreach (var y in new[] { -20, -46 })
                fig.Mark(Box(x - 16, y, x + 16, y + 2), Gold, Base);
            fig.Part(Union(Ellipse(x, -33, 4), Box(x - 4, -33, x + 4, -25)), Ink, flat: Line);
            fig.Part(Polygon([(x - 20, -65), (x, -96), (x + 20, -65)], 5), roof, glossy: true, contact: 3);
            fig.Part(Pillow(x - 21, -69, x + 21, -62, 5), Gold, glossy: true, contact: 1);
        }
        fig.Part(ToyKit.StarShape(0, -50, 9), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    static void PaintFlag(Figure fig, double x, double foot, Ramp ramp, int side)
    {
        var top = foot - 18;
        fig.Part(Tube((x, foot, 1.2), (x, top, 1.2)), Wood);
        fig.Part(Polygon([(x + side, top), (x + side * 14, top + 5), (x + side, top + 10)], 1), ramp);
        fig.Part(Ellipse(x, top - 1, 2.2), Gold, glossy: true);
    }
}
