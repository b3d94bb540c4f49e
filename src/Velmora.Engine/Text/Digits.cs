using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>
/// Draws numbers that change in every frame. They are put together from finished pictures, which allocates no memory.
/// Fill a buffer on the stack with <c>MemoryExtensions.TryWrite</c> and draw it. All digits have the same width, so
/// that a running clock doesn't tremble.
/// </summary>
public sealed class Digits(TextStyle style)
{
    const int AsciiCharacters = 128;

    /// <summary>The finished picture of each character that was drawn so far.</summary>
    readonly TextPicture?[] characters = new TextPicture?[AsciiCharacters];
    float digitWidth;

    public float Width(ReadOnlySpan<char> number)
    {
        var width = 0f;
        foreach (var character in number)
            width += Room(character);
        return Math.Max(0, width - style.Scale);
    }

    /// <summary>Draws digits and signs with their lower left corner at the place's origin.</summary>
    /// <param name="place">The transformation from art pixels (x right, y up) to the list's space.</param>
    public void Draw(DrawList list, ReadOnlySpan<char> number, in Matrix3x2 place, int order, in Look look)
    {
        var x = 0f;
        foreach (var character in number)
        {
            var picture = PictureOf(character);
            var room = Room(character);
            var inset = MathF.Floor((room - style.Scale - picture.Size.X) / 2);
            picture.Draw(list, Matrix3x2.CreateTranslation(x + inset, 0) * place, order, look);
            x += room;
        }
    }

    /// <summary>Returns the width of a character, including the gap behind it.</summary>
    float Room(char character)
    {
        if (!char.IsAsciiDigit(character))
            return PictureOf(character).Size.X + style.Scale;
        if (digitWidth == 0)
            for (var digit = '0'; digit <= '9'; digit++)
                digitWidth = Math.Max(digitWidth, PictureOf(digit).Size.X);
        return digitWidth + style.Scale;
    }

    TextPicture PictureOf(char character) =>
        characters[character] ??= new TextPicture(style) { Text = character.ToString(), IsPlain = true };
}
