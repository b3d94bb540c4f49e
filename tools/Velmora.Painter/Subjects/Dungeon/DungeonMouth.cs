namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The banner of the screen before the dungeon: the mouth of the old stone cat from nearby. Light in the colour of
/// today's depth comes up the steps. The depth's lamps stand beside them, one of its cats waits there, and somebody
/// watches from the dark.
/// </summary>
sealed class DungeonMouth : ISubjects
{
    const int Wide = 424;
    const int High = 90;

    /// <summary>How far from the middle the lamps stand, and the waiting cat.</summary>
    const int LampDistance = 65;

    /// <inheritdoc cref="LampDistance"/>
    const int CatDistance = 96;

    static readonly Ramp[] glows = [Leaf, Violet, Sky, Ember];

    public void AddTo(Album album)
    {
        foreach (var depth in Enumerable.Range(0, Depths.Count))
            album.Add($"dungeon_mouth/{depth}", () => Inhabited(album, depth));
        album.Add("dungeon_mouth/eyes", () => Eyes(6));
        album.Add("dungeon_mouth/eyes-narrow", () => Eyes(2.4));
        album.Add("dungeon_mouth/eyes-shut", () => Eyes(0));
    }

    static Picture Inhabited(Album album, int depth)
    {
        var image = Mouth(glows[depth]);
        var lamp = Depths.Sheet("light_pole", depth);
        foreach (var side in Sides)
        {
            Put(album[$"{lamp}/pole"], side * LampDistance, -2);
            Put(album[$"{lamp}/lamp"], side * LampDistance, -2 - DepthLamps.HookHeight);
        }
        Put(Gloom.Darken(album[$"{Depths.Sheet("cat_skull", depth)}/rest"], [Gold]), CatDistance, -2);
        return image;

        void Put(Picture thing, int x, int y)
        {
            var (foot, sole) = thing.Pivot!.Value;
            image.Add(thing, Wide / 2 + x - (int)foot, High - 1 + y - (int)sole);
        }
    }

    static Picture Mouth(Ramp glow)
    {
        var fig = new Figure(Wide, High, origin: (Wide / 2, High - 1));
        PaintRocks(fig);
        var cave = PaintJaws(fig);
        // Each ring of light is a step brighter than the one around it.
        foreach (var (ring, step) in new[] { (5, Line), (4, Shade), (3, Base), (2, Light) })
            fig.Paint(cave & fig.Mask((x, y) => RingAt(x, y) < ring), glow, step);
        var vault = cave & fig.Mask((x, y) => RingAt(x, y) < 5);
        var (upright, lying) = fig.Joints(
            (x, y) =>
                RingAt(x, y) * 40 + Floor(Atan2(-y - 14, x) / PI * (5 + 2 * RingAt(x, y)) + Mod(RingAt(x, y), 2) / 2)
        );
        fig.Change(vault & (upright | lying), dot => (dot.Ramp, Max(Line, dot.Step - 1)));
        PaintFloor(fig, glow, cave);
        PaintSteps(fig, glow, cave);
        PaintTeeth(fig);
        foreach (
            var (x, high) in new[] { (-132, 20), (-121, 12), (120, 10), (131, 17), (-176, 13), (182, 22), (170, 12) }
        )
            PaintCandle(fig, x, high);
        return fig.Image();
    }

    /// <summary>
    /// The vault behind the mouth is built of arches around the light: the number of the arch at a point.
    /// </summary>
    static double RingAt(double x, double y) => Floor(Hypot(x, (y + 14) * 1.2) / 14);

    static void PaintRocks(Figure fig)
    {
        var wall = fig.Fill(Box(-Wide, -High, Wide, 4, 0), Stone, Base);
        fig.Shade(wall & fig.Mask((x, y) => Mod(Floor(y / 18) * 5 + Floor(x / 30) * 3, 7) < 3), Shade);
        fig.Blocks(wall, (x, y) => Floor(y / 18) * 40 + Floor((x + Mod(Floor(y / 18), 2) * 15) / 30));
        foreach (var side in Sides)
            fig.PaintLeaves(
                [(side * 186, -86, 30, 9), (side * 158, -4, 14, 6), (side * 204, -2, 16, 7)],
                seed: 4 + side
            );
    }

    /// <summary>Paints the cat's cheeks around the opening, and returns the area of the dark within.</summary>
    static Area PaintJaws(Figure fig)
    {
        var face = fig.Part(Union(Ellipse(0, -54, 142, 62, 3), Box(-136, -50, 136, 12)), Cream, flat: Base, contact: 3);
        fig.Shade(face & ~face.Shifted(-7, 0), Shade);
        fig.Shade(face & ~face.Shifted(5, 0), Light);
        var cave = fig.Part(Union(Ellipse(0, -34, 112, 42, 2.6), Box(-112, -34, 112, 12)), Ink, flat: Shade);
        fig.Shade(cave & cave.Shifted(0, 6) & cave.Shifted(6, 0) & cave.Shifted(-6, 0), Line);
        foreach (var side in Sides)
        {
            foreach (var y in new[] { -66, -58 })
                fig.Fill(Ellipse(side * 123, y + 6, 2, 2), Cream, Shade);
            fig.Stroke([(side * 131, -44), (side * 125, -34), (side * 129, -26), (side * 122, -16)], Cream, Shade);
            fig.PaintLeaves([(side * 116, -76, 20, 8), (side * 130, -66, 9, 8)], seed: 14 + side);
        }
        return cave;
    }

    /// <summary>Paints the floor before the steps. Their light falls on it, and ends towards the jaws.</summary>
    static void PaintFloor(Figure fig, Ramp glow, Area cave)
    {
        var floor = cave & fig.Mask(Below(-12));
        fig.Paint(floor, Ink, Shade);
        fig.Paint(floor & fig.Mask(Ellipse(0, 0, 104, 26)), glow, Line);
        fig.Paint(floor & fig.Mask(Ellipse(0, 0, 82, 20)), glow, Shade);
    }

    static void PaintSteps(Figure fig, Ramp glow, Area cave)
    {
        for (var step = 4; step >= 0; step--)
        {
            var y = -step * 6 + 3;
            var half = 52 - step * 7;
            fig.Fill(Box(-half, y - 6, half, y, 0), Stone, step < 2 ? Base : Shade, cave);
            fig.Fill(Box(-half, y - 6, half, y - 4, 0), glow, step < 2 ? Light : Shine, cave);
            fig.Fill(Box(-half, y - 1, half, y, 0), Stone, Line, cave);
        }
    }

    /// <summary>Paints five teeth and the tip of the nose above them.</summary>
    static void PaintTeeth(Figure fig)
    {
        foreach (var (x, wide, tall) in new[] { (-84, 9, 24), (-54, 7, 15), (-24, 8, 17), (26, 8, 17), (84, 9, 22) })
        {
            var top = -75 + x * x * 0.0013;
            fig.Part(
                Polygon([(x - wide, top - 4), (x + wide, top - 4), (x + 2, top + tall), (x - 2, top + tall)], 2),
                Cream,
                light: 0.15
            );
        }
        fig.Part(Polygon([(-10, -87), (10, -87), (3, -78), (-3, -78)], 1), Ink, flat: Base);
        fig.Fill(Box(-7, -86, 3, -84), Ink, Shine);
        // The fifth tooth has broken off.
        fig.Part(Polygon([(48, -77), (63, -75), (60, -66), (56, -69), (51, -65)], 1), Cream);
    }

    static void PaintCandle(Figure fig, double x, double high)
    {
        fig.Part(Box(x - 4, -high, x + 4, 2, 1), Cream);
        fig.Part(Tube((x, -high - 4, 3), (x, -high - 10, 1)), Ember, flat: Light, outline: Ember);
        fig.Fill(Ellipse(x, -high - 4, 1.4, 2), Gold, Shine);
    }

    /// <summary>The eyes of somebody who watches from the dark.</summary>
    /// <param name="open">Half the height of each eye; 0 while it is shut.</param>
    static Picture Eyes(double open)
    {
        var fig = new Figure(36, 16, origin: (18, 8));
        foreach (var side in Sides)
            if (open > 0)
            {
                fig.Fill(Ellipse(side * 9, 0, 6, open), Gold, Light);
                fig.Fill(Ellipse(side * 9 + 1, 0, 1.6, open), Ink, Line);
            }
            else
                fig.Fill(Box(side * 9 - 5, 0, side * 9 + 5, 1, 0), Gold, Shade);
        return fig.Image();
    }
}
