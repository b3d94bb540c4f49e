/*
 * Checks how sheets of pictures are laid out and described in text. The first test feeds a sheet's
 * description back through Sheet.Text, the second reads the painter's name from files in a
 * temporary folder. The third compares the project's own art with what the code paints now: it
 * takes one picture from each sheet that no person has painted, finds its place through the
 * sheet's text file and compares it with that part of the stored PNG.
 */
using Velmora.Engine.Art;
using Velmora.Painter.Core;

namespace Velmora.Tools.Tests.Painting;

public class SheetTests
{
    /// <summary>
    /// A limit on the area, not on the sides: 320 by 80 pixels are 25600 too and are still
    /// compared.
    /// </summary>
    const int LargestSheet = 160 * 160;

    [Fact]
    public void Painting_again_keeps_what_people_wrote()
    {
        // "rest" and "land" have the same pixels, so both get the place 1 1 4 4. "jump" begins at
        // row 6, after a margin of 1, four rows and a gap of 1. The last two numbers are half the
        // size, such as 1.5 3 for 3 by 6.
        var sheet = new Sheet([("rest", Block(4, 4)), ("jump", Block(3, 6)), ("land", Block(4, 4))]);
        // "gone" is no longer on the sheet and loses its line. "land" gets new numbers but keeps
        // its remark, and lines that don't describe pictures stay as they are.
        string[] old =
        [
            "// Wakes when somebody comes near.",
            "picture gone  9 9 9 9   4 4",
            "picture land  7 7 7 7   3 3 // looks like rest",
            "",
            "clip Idle loop   rest 0.5, land 0.5  // breathes",
            "colors berry  Sky Berry",
        ];

        var painted = sheet.Text(old).ToArray();

        Assert.Equal(
            [
                "// Wakes when somebody comes near.",
                "picture rest  1 1 4 4   2 2",
                "picture jump  1 6 3 6   1.5 3",
                "picture land  1 1 4 4   2 2   // looks like rest",
                "",
                "clip Idle loop   rest 0.5, land 0.5  // breathes",
                "colors berry  Sky Berry",
            ],
            painted
        );
        // The text must be stable: painting from its own result changes nothing.
        Assert.Equal(painted, sheet.Text(painted));
    }

    [Fact]
    public void A_sheet_belongs_to_whoever_has_painted_it()
    {
        var folder = Directory.CreateTempSubdirectory("art").FullName;
        File.WriteAllText(
            Path.Combine(folder, "plant.txt"),
            "// A plant.\npainted by Mia Oak\npicture plant 0 0 4 4 2 2\n"
        );
        // Null has two causes here: "pot" has a file without a painter, "nobody's" has no file at
        // all.
        File.WriteAllText(Path.Combine(folder, "pot.txt"), "picture pot 0 0 4 4 2 2\n");

        Assert.Equal(
            ["Mia Oak", null, null],
            new[] { "plant", "pot", "nobody's" }.Select(sheet => Sheet.PainterOf(folder, sheet))
        );
        // The painter's line must not disturb the parser or count as a picture.
        Assert.Single(ArtText.Parse("plant.txt", File.ReadAllText(Path.Combine(folder, "plant.txt"))).Pictures);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// One picture of each smaller sheet. The painter itself checks all of them, which takes minutes.
    /// </summary>
    [Fact]
    public void Whatever_is_painted_lies_on_its_sheet()
    {
        var folder = ContentFolder.Of("art");
        var album = Album.OfAllSubjects();
        var others = album
            .Names.Select(Album.Split)
            .GroupBy(static name => name.Sheet, static name => name.Picture)
            // For each wound a whole boss is painted twice.
            .Where(sheet => !sheet.Key.EndsWith("_wounds") && Sheet.PainterOf(folder, sheet.Key) is null)
            .AsParallel()
            .Where(sheet => !IsStored(sheet.Key, sheet.ElementAt(sheet.Count() / 2)))
            .Select(static sheet => sheet.Key);
        // The query runs only here, and a failure lists the names of the sheets that differ.
        Assert.Empty(others);

        bool IsStored(string sheet, string name)
        {
            var stored = Picture.FromPng(Path.Combine(folder, $"{sheet}.png"));
            // A larger sheet counts as stored without a comparison.
            if (stored.Width * stored.Height > LargestSheet)
                return true;
            var picture = album[$"{sheet}/{name}"];
            // The words after the name are left, top, width and height. A name without a line
            // makes First throw, which fails the test too.
            var place = File.ReadLines(Path.Combine(folder, $"{sheet}.txt"))
                .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                .First(words => words is ["picture", var one, ..] && one == name);
            // Pictures with a pivot are compared without their empty edges, so the size must be
            // read after this step.
            if (picture.Pivot is not null)
                picture = picture.Trimmed();
            var (left, top) = (int.Parse(place[2]), int.Parse(place[3]));
            var painted = new Picture(picture.Width, picture.Height);
            painted.Add(picture, 0, 0);
            // Crop takes the right and lower edges rather than a size: "1 6 3 6" becomes 1, 6, 4,
            // 12.
            return painted.LooksLike(stored.Crop(left, top, left + int.Parse(place[4]), top + int.Parse(place[5])));
        }
    }

    static Picture Block(int width, int height) => new(width, height, (_, _) => new Rgba(255, 255, 255));
}
