using Velmora.Painter.Subjects.Interface;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Fair;

/// <summary>An arcade game: notes slide down strings, and the hero catches them on pads.</summary>
sealed class FallingNotes : ISubjects
{
    /// <summary>Opacity of the light under the strings, from 0 to 255.</summary>
    const byte Veil = 44;

    public void AddTo(Album album)
    {
        album.Add("falling_note/note", Note);
        album.Add("falling_note/broken", BrokenNote);
        album.Add("falling_note/pad-dull", () => Pad(Stone, lighter: 0));
        album.Add("falling_note/star", () => PlayIcons.Star(Gold));
        foreach (var (name, ramp) in new[] { ("leaf", Leaf), ("berry", Berry), ("gold", Gold) })
        {
            album.Add($"falling_note/lane-{name}", () => Lane(ramp));
            album.Add($"falling_note/trail-{name}", () => Trail(ramp));
            album.Add($"falling_note/blaze-{name}", () => Blaze(ramp));
            album.Add($"falling_note/flash-{name}", () => Flash(ramp));
            album.Add($"falling_note/socket-{name}", () => Socket(ramp));
            album.Add($"falling_note/string-{name}", () => String(ramp, length: 32));
            album.Add($"falling_note/string-end-{name}", () => String(ramp, length: 10));
            album.Add($"falling_note/pad-{name}", () => Pad(ramp, lighter: 0));
            album.Add($"falling_note/pad-{name}-lit", () => LitPad(ramp));
            foreach (var (number, reach, thick) in new[] { (1, 15, 4.0), (2, 20, 3.2), (3, 24, 2.0) })
                album.Add($"falling_note/ring-{name}-{number}", () => Ring(ramp, reach, thick));
            album.Add(
                $"falling_note/spark-{name}",
                () => Air.Bits(["...3...", "...3...", "..343..", "3344433", "..343..", "...3...", "...3..."], ramp)
            );
        }
    }

    /// <summary>The light under a string, in the colour of its notes.</summary>
    static Picture Lane(Ramp ramp) => new(32, 32, (x, _) => x is > 3 and < 28 ? Colour(ramp, Base, Veil) : Rgba.Clear);

    /// <summary>The light under a string for a moment after a catch: brightest along the string.</summary>
    static Picture Blaze(Ramp ramp) =>
        new(
            32,
            32,
            (x, _) =>
                Abs(x - 15.5) switch
                {
                    < 3 => Colour(ramp, Shine, 210),
                    < 7 => Colour(ramp, Light, 150),
                    < 12 => Colour(ramp, Light, 90),
                    _ => Rgba.Clear,
                }
        );

    /// <summary>The light that runs up a string from a caught note to the key that sounds.</summary>
    static Picture Flash(Ramp ramp)
    {
        var fig = new Figure(32, 64, origin: (16, 32));
        fig.Fill(Ellipse(0, 0, 11, 30), ramp, Light);
        fig.Fill(Ellipse(0, -6, 7, 22), ramp, Shine);
        fig.Fill(Ellipse(0, -10, 3.4, 14), White, Line);
        return fig.Image();
    }

    /// <summary>The tail of light behind a falling note, which fades in three steps.</summary>
    static Picture Trail(Ramp ramp)
    {
        const int high = 46;
        return new Picture(
            20,
            high,
            (x, y) =>
            {
                var near = (y + 1.0) / high;
                var opacity = near switch
                {
                    > 0.7 => 150,
                    > 0.38 => 100,
                    _ => 55,
                };
                return Abs(x - 9.5) switch
                {
                    var aside when aside < 3 * near => Colour(ramp, Shine, (byte)opacity),
                    var aside when aside < 9 * near => Colour(ramp, Light, (byte)(opacity * 0.6)),
                    _ => Rgba.Clear,
                };
            }
        ).At(10, high);
    }

    /// <summary>The lower end of a lane: it leads on below the pad and closes in a bow with a bright rim.</summary>
    static Picture Socket(Ramp ramp)
    {
        var fig = new Figure(32, 44);
        var end = fig.Mask(Union(Box(4, -8, 28, 29, 0), Ellipse(16, 29, 12, 12)));
        var rim = end & ~(end.Shifted(0, -2) & end.Shifted(2, 0) & end.Shifted(-2, 0)) & fig.Mask(Below(16));
        return new Picture(
            32,
            44,
            (x, y) =>
                rim[x, y] ? Colour(ramp, Base, 110)
                : end[x, y] ? Colour(ramp, Base, Veil)
                : Rgba.Clear
        ).At(16, 16);
    }

    /// <summary>A string along which a note slides, in the shine colour of its ramp.</summary>
    static Picture String(Ramp ramp, int length) =>
        new(
            32,
            32,
            (x, y) =>
                x switch
                {
                    _ when y >= length => Rgba.Clear,
                    15 => Colour(ramp, Light),
                    16 => Colour(ramp, Shade),
                    _ => Rgba.Clear,
                }
        );

    /// <summary>The pad on which the hero stands to catch a note.</summary>
    /// <param name="lighter">How many steps brighter it is while a note is in reach.</param>
    static Picture Pad(Ramp ramp, int lighter)
    {
        var fig = new Figure(32, 32);
        fig.Part(Ellipse(16, 17, 13, 9, 2.3), ramp, flat: Shade + lighter);
        fig.Fill(Ellipse(16, 15.6, 13, 8.6, 2.3), ramp, Base + lighter);
        fig.Fill(Ellipse(16, 15.6, 10, 6.2, 2.3), ramp, Light + lighter);
        fig.Fill(Ellipse(16, 16, 8.6, 5, 2.3), ramp, Base + 2 * lighter);
        return fig.Image();
    }

    /// <summary>The pad with a halo so wide that it is seen around the hero's feet, too.</summary>
    static Picture LitPad(Ramp ramp)
    {
        var fig = new Figure(48, 32);
        var (near, far) = (fig.Mask(Ellipse(24, 16, 18, 12)), fig.Mask(Ellipse(24, 16, 23, 15)));
        var halo = new Picture(
            48,
            32,
            (x, y) =>
                near[x, y] ? Colour(ramp, Shine, 140)
                : far[x, y] ? Colour(ramp, Light, 80)
                : Rgba.Clear
        );
        halo.Add(Pad(ramp, lighter: 1), 8, 0);
        return halo;
    }

    /// <summary>A ring that spreads where a note is caught, with a bright inner edge.</summary>
    static Picture Ring(Ramp ramp, int reach, double thick) =>
        new(
            48,
            48,
            (x, y) =>
                (reach - Hypot(x - 23.5, y - 23.5)) switch
                {
                    < 0 => Rgba.Clear,
                    var depth when depth > thick => Rgba.Clear,
                    < 1.2 => Colour(ramp, Light),
                    _ => Colour(ramp, Shine),
                }
        );

    /// <summary>The blue note; the notes of other columns have other colours.</summary>
    static Picture Note()
    {
        var fig = Standing(36, 40, 36);
        fig.Part(Tube((5, -8, 1.8), (5, -29, 1.8)), Sky);
        fig.Part(Polygon([(5, -32), (13, -26), (14, -18), (11, -21), (5, -23)], 2), Sky);
        fig.Part(Ellipse(-2, -8, 9.4, 7.4, turn: -16), Sky, glossy: true, contact: 1);
        fig.Stamp(-6, -10, ["KK..KK", "KK..KK", "......", "..KK.."]);
        return fig.Image();
    }

    /// <summary>A missed note: its head lies cracked on the floor, its stem has fallen beside it.</summary>
    static Picture BrokenNote()
    {
        var fig = Standing(40, 24, 20);
        fig.Part(Tube((5, -3, 1.8), (16, -2, 1.8)), Sky);
        fig.Part(Polygon([(11, -2), (17, -3), (15, -9), (12, -8)], 1), Sky);
        fig.Part(Ellipse(-5, -5, 9.6, 5.6), Sky, flat: Base, contact: 1);
        fig.Stamp(-12, -7, ["K.K....K.K", ".K......K.", "K.K....K.K"]);
        fig.Stamp(-6, -11, [".KK", ".K.", "KK.", ".K.", ".KK", "..K", ".K.", ".K.", "KK.", "K.."]);
        return fig.Image();
    }
}
