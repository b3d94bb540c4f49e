using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Tests.Drawing;

/// <summary>Pictures as text, a letter a pixel: small enough to be read, exact enough to be compared.</summary>
static class Letters
{
    const string Empty = "00000000";

    static readonly Dictionary<char, string> Inks = new()
    {
        ['.'] = "000000ff",
        [' '] = Empty,
        ['r'] = "ff0000ff",
        ['g'] = "00ff00ff",
        ['b'] = "0000ffff",
        ['y'] = "ffff00ff",
        ['w'] = "ffffffff",
    };

    /// <summary>A picture on a sheet of its own, with its pivot in the lower left corner.</summary>
    public static Picture Picture(string rows, Margins slice = default)
    {
        var lines = rows.Split('\n');
        var (width, height) = (lines[0].Length, lines.Length);
        var pixels = lines.SelectMany(line => line.SelectMany(letter => Convert.FromHexString(Inks[letter]))).ToArray();
        return new Picture
        {
            Name = "drawn",
            Sheet = new Sheet(width, height, () => pixels),
            Source = new PixelArea(0, 0, width, height),
            Size = new Vector2(width, height),
            Pivot = new Vector2(0, height),
            Slice = slice,
        };
    }

    /// <summary>What stands in the shot; "?" is a colour without a letter.</summary>
    public static string Read(Shot shot) =>
        string.Join(
            '\n',
            Enumerable
                .Range(0, shot.Height)
                .Select(y => string.Concat(Enumerable.Range(0, shot.Width).Select(x => Letter(shot[x, y]))))
        );

    /// <summary>Draws onto a small black canvas, its lower left corner at (0, 0).</summary>
    public static string Draw(int width, int height, Action<DrawList> draw) =>
        Read(
            Offscreen.Draw(
                width,
                height,
                frame =>
                {
                    frame.Interface.Begin(new View(frame.Size, frame.Size / 2, 1));
                    draw(frame.Interface);
                }
            )
        );

    static char Letter(string color) => Inks.FirstOrDefault(ink => ink.Value == color, new('?', "")).Key;
}
