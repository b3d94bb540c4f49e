using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// The mine cart. It runs to the left, downwards or upwards, and consists of two layers around its rider. The light of
/// its lamp is a separate picture, because it goes out when a ride ends.
/// </summary>
sealed class Cart : ISubjects
{
    const int Width = 104;
    const int Height = 76;
    const int Ground = 68;

    /// <summary>Number of pictures of the turning wheels, after which they repeat.</summary>
    const int Turns = 3;

    /// <summary>
    /// How far the cart leans to the left in a bend, in degrees. It is painted so, because a picture that the game
    /// turns has steps in its rim.
    /// </summary>
    const int Lean = -12;

    public void AddTo(Album album)
    {
        foreach (var way in new[] { "side", "down", "up" })
        foreach (var (bend, lean) in new[] { ("", 0), ("-bend", Lean) })
        {
            album.Add($"cart/{way}-behind{bend}", () => Behind(way, lean));
            foreach (var turn in Enumerable.Range(0, Turns))
                album.Add($"cart/{way}-before{bend}-{turn + 1}", () => Before(way, turn, lean));
            album.Add($"cart/{way}-lamp{bend}", () => LampLight(way, lean));
        }
        album.Add("cart/spark", () => Air.Bits(["Y.", "YO"]));
        album.AddDust("cart", Path, 0.7);
    }

    static Figure Layer(int lean) => Standing(Width, Height, Ground, tilt: lean);

    /// <summary>Half the width of the rim and of the bottom, and how high the rim's far side lies.</summary>
    static (double Half, double Low, double Top) Size(string way) => way == "side" ? (19, 15, -24) : (16, 13, -27);

    static Picture Behind(string way, int lean)
    {
        var fig = Layer(lean);
        var (half, _, top) = Size(way);
        var slant = way == "side" ? 2 : 0;
        var hollow = Polygon([(-half, top), (half, top), (half - slant, -16), (slant - half, -16)], 1);
        fig.Part(hollow, Soil, flat: Shade);
        fig.Fill(Within(hollow, Above(-21)), Soil, Line);
        fig.Part(Tube((-half, top, 1.6), (half, top, 1.6)), Steel, glossy: true);
        if (way == "up")
            PaintLamp(fig, way);
        return fig.Image();
    }

    static Picture Before(string way, int turn, int lean)
    {
        var fig = Layer(lean);
        var (half, low, _) = Size(way);
        PaintTub(fig, half, low, way == "side" ? -5 : -4);
        PaintBadge(fig);
        fig.Part(Tube((-half, -20, 1.8), (half, -20, 1.8)), Steel, glossy: true, contact: 1);
        if (way == "side")
            foreach (var x in new[] { -10, 10 })
                PaintWheel(fig, x, turn);
        else
            foreach (var x in new[] { -13, 13 })
            {
                fig.Part(Box(x - 2, -8, x + 2, 0, 1.5), Steel, glossy: true);
                for (var y = turn - 7; y < 0; y += 3)
                    Stamp(fig, x - 1, y, ["dd"]);
            }
        if (way != "up")
            PaintLamp(fig, way);
        return fig.Image();
    }

    /// <summary>Paints the tub: boards with two riveted bands.</summary>
    static void PaintTub(Figure fig, double half, double low, double bottom)
    {
        var boards = fig.Part(Polygon([(-half, -20), (half, -20), (low, bottom), (-low, bottom)], 2), Berry, smooth: 0);
        fig.Shade(
            boards,
            (x, y) =>
                Mod(y + 20, 5) < 1 || x > low - 3 ? Shade
                : Mod(y + 20, 5) < 2 ? Light
                : Base
        );
        foreach (var side in Sides)
        {
            var x = side * (half - 6);
            var strip = Polygon([(x - 2, -20), (x + 2, -20), (x + 2 - side, -5), (x - 2 - side, -5)]);
            var band = fig.Fill(strip, Steel, Base, only: boards);
            fig.Shade(band & ~band.Shifted(1, 0), Light);
            foreach (var y in new[] { -16, -9 })
                Stamp(fig, x - side - 1, y, ["SS"]);
        }
    }

    /// <summary>Paints the badge: a golden paw.</summary>
    static void PaintBadge(Figure fig)
    {
        fig.Part(Ellipse(0, -12, 5), Gold, flat: Light);
        Stamp(fig, -4, -15, ["..G..G..", "G.G..G.G", "G..GG..G", "..GGGG..", "..GGGG.."]);
    }

    static void PaintWheel(Figure fig, double x, int turn)
    {
        fig.Part(Ellipse(x, -5, 5.2), Steel, glossy: true, contact: 1);
        fig.Fill(Ellipse(x, -5, 3.4), Steel, Shade);
        for (var i = 0; i < 3; i++)
        {
            var angle = i * 60 - turn * 20;
            var one = OnEllipse(x, -5, 3.6, 3.6, angle);
            var other = OnEllipse(x, -5, 3.6, 3.6, angle + 180);
            fig.Fill(Tube((one.X, one.Y, 0.5), (other.X, other.Y, 0.5)), Steel, Light);
        }
        fig.Fill(Ellipse(x, -5, 1.4), Gold, Light);
    }

    // ---- lamp

    static (double X, double Y) Lamp(string way) =>
        way switch
        {
            "side" => (-21, -14),
            "down" => (0, -13),
            _ => (0, -30),
        };

    /// <summary>The lamp's glass, which faces ahead.</summary>
    static Shape Glass(string way)
    {
        var (x, y) = Lamp(way);
        return Ellipse(way == "side" ? x - 1 : x, y, 2.8, 3.2);
    }

    static void PaintLamp(Figure fig, string way)
    {
        var (x, y) = Lamp(way);
        fig.Part(Ellipse(x, y, 4, 4.4, 2.4), Steel);
        fig.Part(Glass(way), Steel, flat: Shade);
        PaintGlint(fig, way, ["ss", "s."]);
    }

    static Picture LampLight(string way, int lean)
    {
        var fig = Layer(lean);
        fig.Part(Glass(way), Gold, glossy: true, flat: Light);
        PaintGlint(fig, way, ["WW", "W."]);
        return fig.Image();
    }

    static void PaintGlint(Figure fig, string way, string[] rows)
    {
        var (x, y) = Lamp(way);
        Stamp(fig, way == "side" ? x - 2 : x - 1, y - 2, rows);
    }

    /// <summary>
    /// Stamps a map of pixels with its upper left at x, y. Its place leans with the cart, the map itself doesn't.
    /// </summary>
    static void Stamp(Figure fig, double x, double y, string[] rows) =>
        fig.StampMiddle(x + rows[0].Length / 2.0, y + rows.Length / 2.0, rows);
}
