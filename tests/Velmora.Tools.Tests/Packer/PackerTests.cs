/*
 * Packs painted sheets and opens the result again, to see that pictures, clips and colours
 * survive. The tests write a palette and text files, with PNG sheets where they need them, into a
 * temporary folder; Book.Read and Save turn it into a packed book, which PictureBook.Open reads.
 * Mistakes in the text files come out of Book.Read as one FormatException.
 */
using SkiaSharp;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Packer;

namespace Velmora.Tools.Tests.Packer;

public sealed class PackerTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each has a folder of its own, and Dispose
    /// removes it with the packed book inside.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void Packed_pictures_look_and_stand_as_they_were_painted()
    {
        File.WriteAllText(In("palette.gpl"), "GIMP Palette\n  1   2   3\tSky line\n200 100  50\tBerry line\n");
        Paint("mole.png", (3, 4, "#102030"), (4, 5, "#405060"), (12, 0, "#708090"));
        File.WriteAllText(
            In("mole.txt"),
            """
            picture rest  0 0 10 10   5 9 // feet
            picture panel 10 0 6 6    3 3   slice 1 2 1 2
            picture twin  0 0 10 10   5 9
            clip Idle loop  rest 0.5, panel 0.5 // breathes
            """
        );

        Book.Read(folder.FullName).Save(In("packed"));
        var book = PictureBook.Open(In("packed"));

        var rest = book["mole/rest"];
        // Packing cuts off the invisible border: the dots at 3,4 and 4,5 leave a source of 2 by 2
        // pixels, and Trim keeps where it began. Size and pivot still tell of the painted 10 by
        // 10.
        Assert.Equal((new(10, 10), new(5, 9), new(3, 4)), (rest.Size, rest.Pivot, rest.Trim));
        Assert.Equal(["#102030", "", "", "#405060"], Colors(rest));
        Assert.Equal(new Margins(1, 2, 1, 2), book["mole/panel"].Slice);
        // A sliced picture keeps its full 6 by 6, though just one dot of it is visible.
        Assert.Equal((6, 6), (book["mole/panel"].Source.Width, book["mole/panel"].Source.Height));
        Assert.Equal(rest.Source, book["mole/twin"].Source);
        Assert.Equal(1, book.Subject("mole").Clips["Idle"].Seconds);
    }

    [Fact]
    public void Colours_of_a_recoloured_subject_keep_their_reds_apart()
    {
        File.WriteAllText(In("palette.gpl"), "");
        Paint("dog.png", (0, 0, "#6f2e22"), (1, 0, "#6f4140"), (2, 0, "#70ff00"), (3, 0, "#000000"), (4, 0, "#ffffff"));
        File.WriteAllText(
            In("dog.txt"),
            """
            picture fur 0 0 5 1  0 0
            colors gold  #6f2e22 #f3b609
            """
        );

        Book.Read(folder.FullName).Save(In("packed"));
        var dog = PictureBook.Open(In("packed")).Subject("dog");

        var packed = Colors(dog.Pictures["fur"]).Select(Color.Parse).ToList();
        var reds = packed.Select(color => (int)MathF.Round(color.R * 255)).ToList();
        Assert.All(reds.Order().Zip(reds.Order().Skip(1)), pair => Assert.True(pair.Second - pair.First >= 3));
        // The reds 111, 111 and 112 are moved to 108, 111 and 114, 3 apart, while 0 and 255 are
        // far enough from the rest to stay.
        Assert.Equal([0x6f - 3, 0x6f, 0x70 + 2, 0, 255], reds);
        // RedOf is asked by the painted colour and answers with the red it got in the packed
        // sheet, from 0 to 1. A colour that wasn't painted, even one step of blue away, gives
        // null.
        Assert.Equal(reds[1] / 255f, dog.RedOf(Color.Parse("#6f4140")));
        Assert.Null(dog.RedOf(Color.Parse("#6f4141")));
        Assert.Equal([new ColorPair(Color.Parse("#6f2e22"), Color.Parse("#f3b609"))], dog.Colors["gold"]);
    }

    [Fact]
    public void What_is_worn_together_shares_its_clips_and_dyes()
    {
        File.WriteAllText(In("palette.gpl"), "");
        foreach (var name in new[] { "shirt", "shoes" })
            Paint($"{name}.png");
        File.WriteAllText(
            In("shirt.txt"),
            "picture rest 0 0 1 1  0 0\nclip Idle loop  rest 0.5\ncolors red  #102030 #ff0000"
        );
        // The line break puts the misspelt line into row 2, which the message has to name.
        File.WriteAllText(In("shoes.txt"), "\nclips shrit");
        var mistake = Assert.Throws<FormatException>(() => Book.Read(folder.FullName));
        Assert.Equal("art/shoes, row 2: there is no shrit.txt to share clips with.", mistake.Message);

        File.WriteAllText(
            In("shoes.txt"),
            "clips shirt\ncolors shirt\npicture rest 0 0 1 1  0 0\nclip Squeak  rest 0.1"
        );
        Book.Read(folder.FullName).Save(In("packed"));
        var shoes = PictureBook.Open(In("packed")).Subject("shoes");
        // Idle comes from shirt and Squeak from the sheet's own line: shared clips are added to,
        // not replaced.
        Assert.Equal(["Idle", "Squeak"], shoes.Clips.Keys.Order());
        Assert.Equal(["red"], shoes.Colors.Keys);
    }

    [Fact]
    public void Sheets_that_take_lines_from_themselves_are_told_their_rows()
    {
        File.WriteAllText(In("palette.gpl"), "");
        // hat points at itself, shirt and shoes at each other; one exception tells all three, one
        // per line.
        File.WriteAllText(In("hat.txt"), "clips hat");
        File.WriteAllText(In("shirt.txt"), "clips shoes");
        File.WriteAllText(In("shoes.txt"), "\nclips shirt");
        var mistakes = Assert.Throws<FormatException>(() => Book.Read(folder.FullName)).Message.Split('\n');
        Assert.Equal(
            ["art/hat, row 1", "art/shirt, row 1", "art/shoes, row 2"],
            mistakes.Select(mistake => mistake.Split(':')[0]).Order()
        );
    }

    string In(string file) => Path.Combine(folder.FullName, file);

    void Paint(string file, params (int X, int Y, string Color)[] dots)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(16, 10, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.Erase(SKColor.Empty);
        foreach (var (x, y, color) in dots)
            bitmap.SetPixel(x, y, SKColor.Parse(color));
        // Closed when Paint returns, so the file is complete before Book.Read opens it.
        using var stream = File.Create(In(file));
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>Returns the colours of all pixels, row by row; empty for invisible ones.</summary>
    static IEnumerable<string> Colors(Picture picture)
    {
        var area = picture.Source;
        for (var y = area.Y; y < area.Bottom; y++)
        for (var x = area.X; x < area.Right; x++)
        {
            // Four bytes make a pixel, the last one its opacity; the first three become lower-case
            // hex, as the tests write their colours.
            var pixel = picture.Sheet.Pixels.AsSpan((y * picture.Sheet.Width + x) * 4, 4);
            yield return pixel[3] == 0 ? "" : $"#{Convert.ToHexStringLower(pixel[..3])}";
        }
    }
}
