using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Characters;

/// <summary>Signs of sleep: letters that rise, a bubble from the nose and a nightcap.</summary>
static class SleepMarks
{
    public static void AddTo(Album album)
    {
        AddSnores(album, "hero");
        album.Add(
            "hero/z-huge",
            () =>
                Letter(
                    "WWWWWWWWW",
                    "WWWWWWWWW",
                    ".....WWW.",
                    "....WWW..",
                    "...WWW...",
                    "..WWW....",
                    ".WWW.....",
                    "WWWWWWWWW",
                    "WWWWWWWWW"
                )
        );
        for (var size = 1; size <= 3; size++)
        {
            var radius = size * 1.5;
            album.Add($"hero/bubble-{size}", () => Bubble(radius));
        }
        foreach (var (name, swing) in new[] { ("1", 0.0), ("2", 1.4) })
            album.Add($"hero/nightcap-{name}", () => Nightcap(swing));
    }

    /// <summary>Adds the letters that rise from a sleeper. The least one has no room for a line around it.</summary>
    public static void AddSnores(Album album, string sheet)
    {
        album.Add($"{sheet}/z", () => Air.Bits("WWWWW", "...W.", "..W..", ".W...", "WWWWW"));
        album.Add(
            $"{sheet}/z-large",
            () => Letter("WWWWWWW", ".....WW", "....WW.", "...WW..", "..WW...", "WW.....", "WWWWWWW")
        );
    }

    /// <summary>A white letter with a dark line that follows its strokes.</summary>
    static Picture Letter(params string[] rows)
    {
        var fig = new Figure(rows[0].Length + 2, rows.Length + 2);
        fig.Stamp(1, 1, rows);
        fig.Paint(fig.Drawn.Beside() & ~fig.Drawn, Ink, Line);
        return fig.Image();
    }

    /// <summary>A bubble from a sleeper's nose.</summary>
    static Picture Bubble(double radius)
    {
        var size = (int)Ceiling(radius * 2) + 4;
        var fig = new Figure(size, size, origin: (size / 2.0, size / 2.0));
        fig.Part(Ellipse(0, 0, radius), Sky, flat: Shine, glossy: true, outline: Sky);
        fig.Stamp(-radius / 2 - 0.5, -radius / 2 - 0.5, ["W"]);
        return fig.Image();
    }

    /// <summary>A sleeping hero's nightcap, between his ears; its tip hangs down beside his face.</summary>
    static Picture Nightcap(double swing)
    {
        var fig = new Figure(48, 40, origin: (28, 26));
        var cap = fig.Part(
            Tube((0, 1, 8.6), (-3, -6, 6.4), (-10, -9 + swing * 0.4, 3.8), (-15, -3 + swing, 2.2)),
            Sky,
            clip: Above(3)
        );
        fig.Shade(cap & fig.Mask((x, y) => Mod(x + y * 0.5 + 4, 7) < 2.6), Shine);
        fig.Part(Tube((-9, 2.5, 2.6), (0, 3.6, 2.6), (9, 2.5, 2.6)), Cream, contact: 1);
        fig.Part(Ellipse(-15.5, 0.5 + swing, 3.4), Cream, glossy: true);
        return fig.Image().At(28, 28);
    }
}
