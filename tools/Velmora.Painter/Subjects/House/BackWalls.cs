namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Back walls of the house's rooms, two cells high and as wide as the widest room. Each comes with the frame around its
/// room: the frame's outer corners, and a cell of each side.
/// </summary>
sealed class BackWalls : ISubjects
{
    const int Tile = 32;
    const int Width = 9 * Tile;
    const int Height = 2 * Tile;

    /// <summary>Thickness of the frame in pixels.</summary>
    const int FrameThickness = 8;

    public void AddTo(Album album)
    {
        Add("striped_paper", Wood, StripedPaper);
        Add("painted_sky", Berry, PaintedSky);
        Add("curtain_wall", Plum, Curtain);
        Add("house_bricks", Stone, Bricks);
        Add("log_wall", Wood, Logs);
        Add("hedge_wall", Leaf, Hedge);

        void Add(string sheet, Ramp frame, Action<Figure, Area> paint)
        {
            album.Add($"{sheet}/wall", () => Draw(paint));
            album.Add($"{sheet}/icon", () => Icon(Draw(paint)));
            album.Add($"{sheet}/frame", () => Frame(frame));
        }
    }

    static Picture Draw(Action<Figure, Area> paint)
    {
        var fig = new Figure(Width, Height);
        paint(fig, fig.Mask((_, _) => true));
        return fig.Image();
    }

    /// <summary>The wall's icon: a sample that shows everything from top to bottom.</summary>
    static Picture Icon(Picture wall)
    {
        var (wide, high) = (38, 40);
        return new(
            wide,
            high,
            (x, y) =>
                Min(Min(x, y), Min(wide - 1 - x, high - 1 - y)) == 0 ? Colour(Ink, Line)
                // the middle of the wall is left out, because it only repeats
                : y < high / 2 ? wall[x, y]
                : wall[x, y + Height - high]
        );
    }

    /// <summary>The frame, which the game stretches around a room; it is lit from the upper left.</summary>
    static Picture Frame(Ramp ramp)
    {
        const int size = 2 * FrameThickness + Tile;
        var fig = new Figure(size, size);
        fig.Paint(
            fig.Mask((x, y) => Min(Min(x, y), size - Max(x, y)) < FrameThickness),
            ramp,
            (x, y) =>
                Min(Min(x, y), size - Max(x, y)) is < 1 or > FrameThickness - 1 ? Line
                : x < 2 || y < 2 ? Light
                : y > size - 4 ? Shade
                : Base
        );
        return fig.Image().Sliced(FrameThickness, FrameThickness, FrameThickness, FrameThickness);
    }

    static void StripedPaper(Figure fig, Area wall)
    {
        fig.Paint(wall, Cream, Light);
        fig.Paint(wall & fig.Mask((u, _) => Mod(u, 16) < 6), FeltMint, Light);
        PaintPanels(fig, wall & fig.Mask((_, v) => v > 42));
        fig.Paint(wall & fig.Mask((_, v) => v is > 40 and <= 44), Wood, Light);
        fig.Paint(wall & fig.Mask((_, v) => v is > 44 and <= 45), Wood, Line);
    }

    static void PaintPanels(Figure fig, Area area) =>
        fig.Paint(
            area,
            Wood,
            (u, _) =>
                Mod(u, 10) switch
                {
                    < 1 => Shade,
                    < 2 => Light,
                    _ => Base,
                }
        );

    /// <summary>Paints a sky with clouds and stars over a row of blocks.</summary>
    static void PaintedSky(Figure fig, Area wall)
    {
        fig.Paint(wall, Sky, Shine);
        for (var k = 0; k < Width / Tile; k++)
        {
            var (x, y) = (k * 38 + 14, 12 + k % 3 * 9);
            if (k % 2 == 1)
                fig.Fill(
                    fig.Mask(
                        (u, v) => Hypot((u - x) / 11, (v - y) / 4.4) < 1 || Hypot((u - x - 5) / 7, (v - y + 3) / 5) < 1
                    ),
                    White,
                    Line
                );
            else
                fig.Stamp(x, y, ["..Y..", ".YYY.", "YYYYY", ".Y.Y."]);
        }
        var blocks = wall & fig.Mask((_, v) => v > 46);
        foreach (var (i, ramp) in new[] { Berry, Gold, Leaf, Violet, Ember, Sky }.Index())
            fig.Paint(blocks & fig.Mask((u, _) => Mod(Floor(u / 21), 6) == i), ramp, Base);
        fig.Shade(blocks & fig.Mask((_, v) => v < 49), Light);
        fig.Shade(blocks & fig.Mask((u, v) => Mod(u, 21) < 1 || v < 47 || v > 63), Line);
    }

    /// <summary>Paints a curtain below a golden rail and a scalloped border, and piano keys along the floor.</summary>
    static void Curtain(Figure fig, Area wall)
    {
        fig.Paint(
            wall,
            Plum,
            (u, _) =>
                Mod(u, 14) switch
                {
                    < 3 => Line,
                    > 6 and < 10 => Base,
                    _ => Shade,
                }
        );
        fig.Paint(wall & fig.Mask((_, v) => v < 4), Gold, (_, v) => v < 1.5 ? Shine : Base);
        var border = wall & fig.Mask((u, v) => v >= 4 && v < 12 + 4 * Abs(Sin(u * PI / 32)));
        fig.Paint(border, Berry, Shade);
        fig.Paint(border.Shifted(0, 1) & ~border & fig.Mask((_, v) => v > 5), Gold, Light);
        var keys = wall & fig.Mask((_, v) => v > 50);
        fig.Paint(keys, Cream, (u, _) => Mod(u, 8) < 1 ? Line : Light);
        fig.Paint(
            keys
                & fig.Mask(
                    (u, v) => Abs(Mod(u, 8) - 0.5) < 2.6 && v < 59 && Mod(Floor((u + 3) / 8), 7) is not (3 or 0)
                ),
            Ink,
            Shade
        );
        fig.Paint(wall & fig.Mask((_, v) => v is > 48 and <= 50.5), Gold, Base);
    }

    static void Bricks(Figure fig, Area wall)
    {
        fig.Paint(wall, Ember, Base);
        fig.Bricks(wall, 0, 0, 20, 9);
        // The joints become mortar.
        fig.Change(wall, dot => dot.Step == Shade ? (Soil, Base) : (Ember, Shade));
        DarkenSomeBricks(fig, wall);
        PaintPlinth(fig, wall & fig.Mask((_, v) => v > 57));
    }

    static void DarkenSomeBricks(Figure fig, Area wall)
    {
        var dice = new Dice(3);
        for (var i = 0; i < 26; i++)
        {
            var (row, column) = (dice.Below(7), dice.Below(15));
            var (x, y) = (column * 20 + row % 2 * 10, row * 9);
            fig.Change(
                wall & fig.Mask(Box(x, y, x + 20, y + 9)),
                dot => dot.Ramp == Ember ? (SkinAmber, Shade) : (dot.Ramp, dot.Step)
            );
        }
    }

    /// <summary>Paints a row of stones along the floor, with a bright upper edge.</summary>
    static void PaintPlinth(Figure fig, Area plinth)
    {
        fig.Paint(plinth, Stone, (_, v) => v < 59 ? Light : Base);
        fig.Shade(plinth & fig.Mask((u, v) => Mod(u, 24) < 1 || v > Height - 1), Shade);
    }

    static void Logs(Figure fig, Area wall)
    {
        const int high = 13;
        fig.Paint(
            wall,
            Wood,
            (_, v) =>
                Mod(v, high) switch
                {
                    < 1 => Line,
                    < 4 => Light,
                    < 10 => Base,
                    _ => Shade,
                }
        );
        var dice = new Dice(5);
        for (var log = 0; log < 5; log++)
        for (var x = dice.Whole(6, 30); x < Width - 20; x += dice.Whole(30, 60))
        {
            var y = log * high + 6;
            if (dice.Next() < 0.35)
                PaintKnot(fig, x, y);
            else
                PaintGrain(fig, x, y, dice);
        }
    }

    static void PaintKnot(Figure fig, double x, double y)
    {
        fig.Fill(Ellipse(x, y, 3.4, 2.2), Wood, Shade);
        fig.Fill(Ellipse(x, y, 1.6, 1), Wood, Line);
    }

    static void PaintGrain(Figure fig, double x, double y, Dice dice) =>
        fig.Fill(Box(x, y + dice.Below(3) - 1, x + dice.Whole(8, 18), y + 1 + dice.Below(2)), Wood, Shade);

    /// <summary>Paints leaves with blossoms, and a wooden rail for pictures.</summary>
    static void Hedge(Figure fig, Area wall)
    {
        var dice = new Dice(9);
        PaintLeaves(fig, wall, dice);
        PaintBlossoms(fig, dice);
        var rail = wall & fig.Mask((_, v) => v > 59);
        fig.Paint(rail, Soil, (_, v) => v < 61 ? Light : Base);
    }

    static void PaintLeaves(Figure fig, Area wall, Dice dice)
    {
        fig.Paint(wall, Leaf, Shade);
        for (var row = 0; row < 11; row++)
        for (var x = -8.0 + row % 2 * 5; x < Width + 8; x += 10)
        {
            var (cx, cy) = (x + dice.Between(-1.4, 1.4), row * 6.2 + dice.Between(-1, 1));
            fig.Fill(Ellipse(cx, cy, 5.6, 4.4), Leaf, Base, wall);
            fig.Fill(Ellipse(cx - 1, cy - 1.4, 3.4, 1.8), Leaf, Light, wall);
            fig.Fill(Ellipse(cx + 1, cy + 3.2, 4, 1.2), Leaf, Shade, wall);
        }
    }

    static void PaintBlossoms(Figure fig, Dice dice)
    {
        for (var i = 0; i < 20; i++)
            fig.Stamp(
                dice.Whole(2, Width - 6),
                dice.Whole(2, 52),
                [".p.", "pYp", ".p."],
                new() { ['p'] = (dice.Pick([Petal, Cream]), Light) }
            );
    }
}
