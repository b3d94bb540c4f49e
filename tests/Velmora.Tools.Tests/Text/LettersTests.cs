/*
 * Feeds PixelFont lines from memory and checks that a widened V is refused until the bold file
 * draws its own.
 */
using Velmora.Fonts;

namespace Velmora.Tools.Tests.Text;

public sealed class LettersTests
{
    [Fact]
    public void A_letter_that_reads_as_another_when_it_is_widened_has_to_be_drawn()
    {
        // Widening turns .#.#. into .####., so V's strokes per row change from 2 2 2 2 2 1 1 to 2
        // 2 2 1 1 1 1, the same as thin Y's.
        string[] thin = ["Y #...# #...# .#.#. ..#.. ..#.. ..#.. ..#..", "V #...# #...# #...# .#.#. .#.#. ..#.. ..#.."];
        const string Bold = "V ##..## ##..## ##..## .#..#. .#..#. .#..#. ..##..";

        var mistake = Assert.Throws<FormatException>(() =>
            PixelFont.ReadAll(file => file.StartsWith("font") ? thin : [])
        );
        Assert.Equal("fonts/bold7.txt: V is missing. Widened by a pixel, it reads as Y.", mistake.Message);
        PixelFont.ReadAll(file => file.StartsWith("font") ? thin : [Bold]);
    }
}
