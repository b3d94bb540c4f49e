namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// On-screen controls: a stick under the finger, four arrow keys, a cross, and the gamepad beside a wide window.
/// Controls with directions have one picture at rest, and one for each pressed direction.
/// </summary>
sealed class Controls : ISubjects
{
    public const int KeyWidth = 34;
    public const int KeyHeight = 30;

    static readonly (string Name, int X, int Y)[] ways =
    [
        ("left", -1, 0),
        ("right", 1, 0),
        ("up", 0, -1),
        ("down", 0, 1),
    ];

    public void AddTo(Album album)
    {
        album.Add("controls/knob", Knob);
        foreach (var pressed in (string?[])[null, .. ways.Select(way => way.Name)])
        {
            var ending = pressed is null ? "" : $"-{pressed}";
            album.Add($"controls/stick{ending}", () => Ring(pressed));
            album.Add($"controls/arrows{ending}", () => Keys(pressed));
            album.Add($"controls/cross{ending}", () => Cross(pressed, reach: 35, half: 12));
            album.Add($"controls/pad{ending}", () => Cross(pressed, reach: 51, half: 17));
        }
        album.Add("controls/side", Side);
        foreach (var isDown in new[] { false, true })
        {
            album.Add(
                isDown ? "controls/confirm-down" : "controls/confirm",
                () => RoundButton.Draw(Meadow, Signs.Rows["check"], isDown)
            );
            album.Add(
                isDown ? "controls/cancel-down" : "controls/cancel",
                () => RoundButton.Draw(Berry, Signs.Rows["close"], isDown)
            );
        }
        album.Add("controls/small_cross", SmallCross);
        album.Add("controls/small_stick", SmallStick);
    }

    static Picture Knob()
    {
        var fig = new Figure(34, 37);
        fig.Part(Ellipse(17, 19.5, 15.5), Plum);
        fig.Part(Ellipse(17, 16.5, 15.5), Cream, seam: Seam.None);
        return fig.Image();
    }

    /// <summary>The ring of the stick. It is translucent, because it lies over the play field.</summary>
    static Picture Ring(string? pulled)
    {
        const int middle = 39;
        var canvas = new Canvas(78, 78);
        // Translucent colours must not overlap, because they would mix.
        var free = Disc(canvas, middle, 33);
        foreach (var (name, dx, dy) in ways)
        {
            var arrow = canvas.Mask(
                (x, y) =>
                {
                    var along = dx * (x - middle) + dy * (y - middle);
                    var across = dy * (x - middle) + dx * (y - middle);
                    return along is > 24 and <= 29 && Abs(across) <= 29 - along;
                }
            );
            free &= ~arrow;
            canvas.Fill(arrow, Faint(Cream, Light, name == pulled ? 100 : 60));
        }
        canvas.Fill(free, Faint(Plum, Line, 46));
        canvas.Fill(Disc(canvas, middle, 37) & ~Disc(canvas, middle, 33), Faint(Plum, Base, 65));
        canvas.Fill(Disc(canvas, middle, 38) & ~Disc(canvas, middle, 37), Faint(Plum, Line, 59));
        return canvas.Image();
    }

    /// <summary>Four keys around an empty middle.</summary>
    static Picture Keys(string? pressed)
    {
        var canvas = new Canvas(3 * KeyWidth, 3 * KeyHeight - 4);
        foreach (var (name, dx, dy) in ways)
            DrawKey(canvas, name, (dx + 1) * KeyWidth, (dy + 1) * (KeyHeight - 2), isDown: name == pressed);
        return canvas.Image();
    }

    /// <param name="name">The direction of the key.</param>
    public static void DrawKey(Canvas canvas, string name, int x, int y, bool isDown)
    {
        canvas.Draw(
            Stretched(
                Tiles.Draw(isDown ? Tiles.ButtonDown : Tiles.Button, Plum, Plum),
                KeyWidth,
                KeyHeight - (isDown ? 3 : 0)
            ),
            x,
            y + (isDown ? 3 : 0)
        );
        Sign(canvas, name, x + KeyWidth / 2, y + KeyHeight / 2 - (isDown ? 0 : 2), isDown);
    }

    static Picture Cross(string? pressed, int reach, int half)
    {
        var middle = reach + 8;
        const int lip = 4;
        var canvas = new Canvas(2 * middle, 2 * middle);
        var well = Disc(canvas, middle, reach + 7);
        canvas.Fill(well, Colour(Ink, Line));
        var rim = well & ~Disc(canvas, middle, reach + 4.6);
        rim &= Disc(canvas, middle, reach + 5.8);
        canvas.Fill(rim, Colour(Plum, Shade));
        canvas.Fill(rim & canvas.Mask((_, y) => y > middle), Colour(Plum, Base));

        var face = canvas.Mask((x, y) => IsArm(Away(x), Away(y)) || IsArm(Away(y), Away(x)));
        var body = face;
        for (var depth = 1; depth <= lip; depth++)
            body |= face.Shifted(0, depth);
        canvas.Fill(body, Colour(Plum, Shade));
        canvas.Fill(face, Colour(Plum, Base));
        canvas.Fill(face & ~(face.Shifted(0, 2) & face.Shifted(2, 0)), Colour(Plum, Light));
        if (pressed is not null)
            canvas.Fill(face & canvas.Mask((x, y) => IsOnArm(pressed, x - middle, y - middle)), Colour(Plum, Shade));
        var inner = body.Shifted(1, 0) & body.Shifted(-1, 0) & body.Shifted(0, 1) & body.Shifted(0, -1);
        canvas.Fill(body & ~inner, Colour(Ink, Line));
        foreach (var (name, dx, dy) in ways)
            Sign(canvas, name, middle + dx * (reach - 12), middle + dy * (reach - 12), name == pressed);
        return canvas.Image();

        double Away(int place) => Abs(place - middle + 0.5);

        bool IsArm(double across, double along) => across < half && along < reach - (across > half - 2 ? 1 : 0);

        bool IsOnArm(string name, int x, int y) => ways.Any(way => way.Name == name && way.X * x + way.Y * y >= half);
    }

    /// <summary>The background of the gamepad's panels: a dark weave between two rims.</summary>
    static Picture Side()
    {
        var canvas = new Canvas(22, 22);
        canvas.Block(0, 0, 22, 22, Colour(Plum, Base));
        canvas.Block(1, 1, 20, 20, Colour(Plum, Shade));
        canvas.Block(3, 3, 16, 16, Colour(Plum, Line));
        canvas.Dots([(6, 6), (7, 6), (6, 7), (7, 7), (14, 14), (15, 14), (14, 15), (15, 15)], Colour(Ink, Shade));
        return canvas.Image().Sliced(3, 3, 3, 3);
    }

    /// <summary>A small cross, beside the switch that chooses between cross and stick.</summary>
    static Picture SmallCross()
    {
        var fig = new Figure(18, 18);
        fig.Part(Union(Box(6, 1, 12, 17), Box(1, 6, 17, 12)), Cream, flat: Light);
        fig.Stamp(8, 8, ["pp", "pp"], new Inks { ['p'] = (Plum, Shade) });
        return fig.Image();
    }

    static Picture SmallStick()
    {
        var fig = new Figure(18, 18);
        fig.Part(Ellipse(9, 9, 8), Plum, flat: Shade);
        fig.Part(Ellipse(9, 8, 5), Cream);
        return fig.Image();
    }

    static Area Disc(Canvas canvas, int middle, double radius) =>
        canvas.Mask((x, y) => Hypot(x - middle + 0.5, y - middle + 0.5) <= radius);

    /// <summary>Draws a key's sign, white at rest and golden while the key is pressed.</summary>
    static void Sign(Canvas canvas, string name, int x, int y, bool isDown) =>
        Signs.DrawMiddle(canvas, Signs.Rows[name], x, y, Plum, isDown ? Colour(Gold, Light) : Colour(White));

    /// <summary>Stretches a tile by repeating its middle column and row.</summary>
    static Picture Stretched(Picture tile, int width, int height) =>
        new(width, height, (x, y) => tile[Inside(x, width, tile.Width), Inside(y, height, tile.Height)]);

    static int Inside(int place, int length, int tile) =>
        place < tile / 2 ? place
        : place >= length - tile / 2 ? place - length + tile
        : tile / 2;
}
