namespace Velmora.UI;

/// <summary>A number in golden figures, such as a race's clock: digits and colons. Each digit is as wide as any other.</summary>
public sealed class GoldFigures : Row
{
    readonly Picture[] digits;
    readonly Picture colon;

    public GoldFigures()
        : base(along: Align.Center)
    {
        digits = [.. Enumerable.Range(0, 10).Select(digit => Game.Pictures[$"figures/{digit}"])];
        colon = Game.Pictures["figures/colon"];
    }

    /// <summary>Makes no garbage while there are as many signs as before.</summary>
    public void Show(ReadOnlySpan<char> number)
    {
        while (Children.Count < number.Length)
            Add(new Image());
        for (var i = 0; i < Children.Count; i++)
        {
            var image = (Image)Children[i];
            image.IsActiveItself = i < number.Length;
            if (i < number.Length)
                image.Picture = char.IsAsciiDigit(number[i]) ? digits[number[i] - '0'] : colon;
        }
    }
}
