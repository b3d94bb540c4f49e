/*
 * Dyes a piece cut out of a picture and reads the resulting bytes back. The piece lies away from
 * the corner of both its picture and its sheet, so a mistake in any offset would show other
 * pixels.
 */
using Velmora.Engine.Art;

namespace Velmora.Engine.Tests.Art;

public class DyedPicturesTests
{
    /// <summary>
    /// The piece doesn't begin at the sheet's corner, and has a colour that the list of replaced colours doesn't
    /// contain.
    /// </summary>
    [Fact]
    public void A_piece_of_a_floor_shows_its_own_pixels_in_other_colours()
    {
        const string text = """
            page 3 2
            subject felt
            picture rim 0 0 1 1  0 0
            picture floor 1 0 2 2  0 0
            colors gold  #0a0000 #ffdd00
            """;
        byte[] pixels =
        [
            .. (byte[])[10, 0, 0, 255, 1, 2, 3, 255, 10, 0, 0, 255],
            .. (byte[])[0, 0, 0, 0, 1, 2, 3, 255, 5, 0, 0, 128],
        ];
        var book = new PictureBook(text, _ => pixels);

        // The floor begins in column 1 and the cut in its column 1, so the piece is column 2 of
        // the sheet: 10 0 0 255 above 5 0 0 128.
        var piece = book.Subject("felt").Dyed("gold").Of(book["felt/floor"].Cut(new(1, 0, 1, 2)));

        Assert.Equal((1, 2), (piece.Source.Width, piece.Source.Height));
        // The upper pixel is exactly the listed colour. The lower one has half its red and half
        // its alpha, and becomes gold at half strength: 255 gives 128 (80), 221 gives 111 (6F),
        // and alpha stays 128.
        Assert.Equal("FFDD00FF 806F0080", $"{PixelAt(0)} {PixelAt(1)}");

        string PixelAt(int row) =>
            Convert.ToHexString(
                piece.Sheet.Pixels.AsSpan(((piece.Source.Y + row) * piece.Sheet.Width + piece.Source.X) * 4, 4)
            );
    }
}
