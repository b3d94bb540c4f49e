namespace Velmora.Painter.Subjects.Interface;

/// <summary>Tiles whose middle row and column repeat when the game stretches them.</summary>
static class Tiles
{
    public static readonly string[] Panel =
    [
        "....KKKKKKKKKKK....",
        "...KKPPPPPPPPpKK...",
        "..dyydpppppppdyyd..",
        ".KyYggpppppppyYggK.",
        "KKyggodddddddyggoKK",
        "KPdgodcccccccdgodpK",
        "KPpddcccccccccddppK",
        "KPppdcCCCCCCCcdpppK",
        "KPppdCCCCCCCCCdpppK",
        "KPppdCCCCCCCCCdpppK",
        "KpppdCCCCCCCCCdpppK",
        "KmdyydCCwwwCCdyydmK",
        "KmyYggdddddddyYggmK",
        "KKyggopppppppyggoKK",
        "-KdgodpppppppdgodK-",
        "--KddmmmmmmmmmddK--",
        ".--KKmmmmmmmmmKK--.",
        "..--KKKKKKKKKKK--..",
        "...-------------...",
    ];

    /// <summary>A button's pixels. Digits are steps of the button's own ramp.</summary>
    public static readonly string[] Button =
    [
        "....000000000000000....",
        "..0033333333333333300..",
        ".033244443333332222330.",
        ".022422222222222222220.",
        "03222222222222222222230",
        "02222222222222222222220",
        "02222222222222222222220",
        "01222222222222222222210",
        "01112222222222222221110",
        "01111111111111111111110",
        "-011111111111111111110-",
        ".011111111111111111110.",
        ".-0011111111111111100-.",
        "..--000000000000000--..",
        "....---------------....",
    ];

    /// <summary>The same button pressed down: three pixels lower, and without its lip.</summary>
    public static readonly string[] ButtonDown =
    [
        "....000000000000000....",
        "..0000000000000000000..",
        ".000000000000000000000.",
        ".000111111111111111000.",
        "00111111111111111111100",
        "00111111111111111111100",
        "01111111111111111111110",
        "01111111111111111111110",
        "01111111111111111111110",
        "01111111111111111111110",
        ".011111111111111111110.",
        ".011111111111111111110.",
        "..0011222222222221100..",
        "....000000000000000....",
    ];

    public static readonly string[] Toggle =
    [
        ".....00000000KKKKKKKKKKKKKKKKK......",
        "....0444443320ddddddddddddddddKK....",
        "...044444433220dddddddddddddddddK...",
        "..04444444333220mmmmmmmmmmmmmmdddK..",
        ".0444444443322220mmmmmmmmmmmmmmmddK.",
        ".0444444443322220mmmmmmmmmmmmmmmmdK.",
        "034444444333222210mmmmmmmmmmmmmmmmdK",
        "034444433332222210mmmmmmmmmmmmmmmmdK",
        "033333333322222210mmmmmmmmmmmmmmmmmK",
        "023333332222222110mmmmmmmmmmmmmmmmmK",
        "022232222222221110mmmmmmmmmmmmmmmmmK",
        "K0222222222221110mmmmmmmmmmmmmmmmmmK",
        ".0222222222211110mmmmmmmmmmmmmmmmmK.",
        ".K02222222211110mmmmmmmmmmmmmmmmmmK.",
        "..K022221111110mmmmmmmmmmmmmmmmmmK..",
        "...K0111111110ppppppppppppppmmmmK...",
        "....K00000000mmmmmmmmmmmmmmmmmKK....",
        "......KKKKKKKKKKKKKKKKKKKKKKKK......",
    ];

    public static readonly string[] ToggleOn =
    [
        "......KKKKKKKKKKKKKKKKK00000000.....",
        "....KKdddddddddddddddd0444443320....",
        "...Kddddddddddddddddd044444433220...",
        "..Kdddmmmmmmmmmmmmmm04444444333220..",
        ".Kddmmmmmmmmmmmmmmm0444444443322220.",
        ".Kdmmmmmmmmmmmmmmmm0444444443322220.",
        "Kdmmmmmmmmmmmmmmmm034444444333222210",
        "Kdmmmmmmmmmmmmmmmm034444433332222210",
        "Kmmmmmmmmmmmmmmmmm033333333322222210",
        "Kmmmmmmmmmmmmmmmmm023333332222222110",
        "Kmmmmmmmmmmmmmmmmm022232222222221110",
        "Kmmmmmmmmmmmmmmmmmm0222222222221110K",
        ".Kmmmmmmmmmmmmmmmmm0222222222211110.",
        ".Kmmmmmmmmmmmmmmmmmm02222222211110K.",
        "..Kmmmmmmmmmmmmmmmmmm022221111110K..",
        "...Kmmmmpppppppppppppp0111111110K...",
        "....KKmmmmmmmmmmmmmmmmm00000000K....",
        "......KKKKKKKKKKKKKKKKKKKKKKKK......",
    ];

    /// <summary>
    /// Draws a tile from rows of letters. Digits: steps of one ramp. d m p P: steps of another, from dark to light. o g
    /// y Y: gold. c C w: paper.
    /// </summary>
    public static Picture Draw(string[] rows, Ramp digits, Ramp letters, int lighter = 0)
    {
        var canvas = new Canvas(rows[0].Length, rows.Length);
        for (var y = 0; y < rows.Length; y++)
        for (var x = 0; x < rows[y].Length; x++)
            if (rows[y][x] != '.')
                canvas.Dots([(x, y)], InkOf(rows[y][x]));
        return canvas.Image();

        Rgba InkOf(char letter) =>
            letter switch
            {
                'K' => Colour(Ink, Line),
                '-' => Faint(Ink, Line, 35),
                >= '0' and <= '4' => Colour(digits, letter - '0'),
                _ when "ogyY".IndexOf(letter) is >= 0 and var step => Colour(Gold, step + 1),
                _ when "cCw".IndexOf(letter) is >= 0 and var step => Colour(Cream, step + 1),
                _ => Colour(letters, "dmpP".IndexOf(letter) + lighter),
            };
    }
}
