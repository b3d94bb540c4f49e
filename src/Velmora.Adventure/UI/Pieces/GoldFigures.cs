namespace Velmora.UI;

/// <summary>
/// A number in golden figures, such as a race's clock: digits, colons, the signs for minutes and seconds, blanks. All
/// digits have the same width.
/// </summary>
public sealed class GoldFigures : Row
{
    readonly Picture[] digits;
    readonly Picture colon;
    readonly Picture prime;

    public GoldFigures()
        : base(along: Align.Center)
    {
        digits = [.. Enumerable.Range(0, 10).Select(digit => Game.Pictures[$"figures/{digit}"])];
        colon = Game.Pictures["figures/colon"];
        prime = Game.Pictures["figures/prime"];
    }

    /// <summary>Shows a number. Allocates nothing while the number has as many characters as before.</summary>
    public void Show(ReadOnlySpan<char> number)
    {
        while (Children.Count < number.Length)
            Add(new Image());
        for (var i = 0; i < Children.Count; i++)
        {
            var image = (Image)Children[i];
            image.IsActiveItself = i < number.Length;
            if (i >= number.Length)
                continue;
            image.Alpha = number[i] == ' ' ? 0 : 1;
            image.Picture = PictureOf(number[i]);
        }
    }

    Picture PictureOf(char sign) =>
        sign switch
        {
            >= '0' and <= '9' => digits[sign - '0'],
            '\'' => prime,
            ':' or ' ' => colon,
            _ => throw new ArgumentException($"There is no golden \"{sign}\"."),
        };
}
