namespace Velmora.Painter.Subjects.Interface;

/// <summary>Golden digits: small ones for the races' clock, and a huge 3, 2, 1 before a duel.</summary>
sealed class GoldFigures : ISubjects
{
    public void AddTo(Album album)
    {
        // All digits have the same width; otherwise a running clock would tremble.
        var widest = Enumerable.Range(0, 10).Max(number => Font.Bold.Width($"{number}"));
        for (var number = 0; number < 10; number++)
        {
            var words = $"{number}";
            album.Add($"figures/{number}", () => Draw(words, 2, lip: 2, widest));
        }
        album.Add("figures/colon", () => Draw(":", 2, lip: 2, Font.Bold.Width(":")));
        album.Add("figures/prime", () => Draw("'", 2, lip: 2, Font.Bold.Width("'")));
        foreach (var words in new[] { "3", "2", "1" })
            album.Add($"countdown/{words}", () => Draw(words, 7, lip: 5, Font.Bold.Width(words)));
    }

    /// <param name="lip">How many pixels of the digit's lower side show.</param>
    /// <param name="width">Width of a letter's place, in the font's own pixels.</param>
    static Picture Draw(string words, int scale, int lip, int width)
    {
        var line = scale > 2 ? 2 : 1;
        var left = line + (width - Font.Bold.Width(words)) * scale / 2;
        // Digits are as high as capitals.
        var (top, bottom) = (
            Font.Bold.Dots("0").Min(dot => dot.Y) * scale,
            Font.Bold.Dots("0").Max(dot => dot.Y + 1) * scale
        );
        var dots = Font.Bold.Dots(words, scale).ToHashSet();
        var (wide, high) = (width * scale + 2 * line, bottom - top + 2 * line + lip);
        var face = new Area(wide, high, (x, y) => dots.Contains((x - left, y - line + top)));
        var body = face;
        for (var down = 1; down <= lip; down++)
            body |= face.Shifted(0, down);
        var around = new Area(wide, high);
        for (var right = -line; right <= line; right++)
        for (var down = -line; down <= line; down++)
            around |= body.Shifted(right, down);
        return new(
            wide,
            high,
            (x, y) =>
                face[x, y]
                    ? Colour(
                        Gold,
                        !face[x, y - line] ? Shine
                            : y < (bottom - top) / 2 ? Light
                            : Base
                    )
                : body[x, y] ? Colour(Gold, Shade)
                : around[x, y] ? Colour(Gold, Line)
                : Rgba.Clear
        );
    }
}
