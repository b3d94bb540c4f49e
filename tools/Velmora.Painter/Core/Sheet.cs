using System.Globalization;
using System.IO;
using FilePath = System.IO.Path;

namespace Velmora.Painter.Core;

/// <summary>
/// The pictures of one subject in one PNG, and a text beside it that says where they are. Clips and comments in the
/// text are written by people and stay as they are when the sheet is painted again.
/// </summary>
public sealed class Sheet
{
    const string Painted = "painted by ";

    readonly List<Place> places = [];

    /// <summary>A picture, cropped for the game, and the place of its upper left pixel on the sheet.</summary>
    sealed record Place(string Name, Picture Picture, int X, int Y);

    public Sheet(IEnumerable<(string Name, Picture Picture)> pictures)
    {
        var cut = pictures
            .Select(entry => entry.Picture.Pivot is null ? entry : entry with { Picture = entry.Picture.Trimmed() })
            .ToList();
        // Equal pictures share a place: a shirt looks the same in most steps of a hop.
        var different = new List<Picture>();
        foreach (var (_, picture) in cut)
            if (!different.Exists(picture.LooksLike))
                different.Add(picture);

        // Among all widths that give a roughly square sheet, choose the one that wastes least space.
        var square = (int)Sqrt(different.Sum(picture => (picture.Width + 1.0) * (picture.Height + 1)));
        var narrowest = Max(square, different.Max(picture => picture.Width) + 2);
        var corners = Enumerable
            .Range(narrowest, square / 2 + 1)
            .Select(width => Pack(different, width))
            .MinBy(packed => packed.Width * packed.Height)
            .Corners;
        foreach (var (name, picture) in cut)
        {
            var (x, y) = corners[different.FindIndex(picture.LooksLike)];
            places.Add(new(name, picture, x, y));
        }
    }

    /// <summary>Rows of pictures in their given order, an empty pixel around each.</summary>
    static (List<(int X, int Y)> Corners, int Width, int Height) Pack(List<Picture> pictures, int limit)
    {
        var corners = new List<(int, int)>();
        var (x, y) = (1, 1);
        var widest = 0;
        var tallest = 0;
        foreach (var picture in pictures)
        {
            if (x + picture.Width + 1 > limit)
            {
                x = 1;
                y += tallest + 1;
                tallest = 0;
            }
            corners.Add((x, y));
            x += picture.Width + 1;
            widest = Max(widest, x);
            tallest = Max(tallest, picture.Height);
        }
        return (corners, widest, y + tallest + 1);
    }

    public Picture Image()
    {
        var sheet = new Picture(
            places.Max(place => place.X + place.Picture.Width) + 1,
            places.Max(place => place.Y + place.Picture.Height) + 1
        );
        // Pictures that share a place are drawn once: a shadow laid over itself would be darker.
        foreach (var place in places.DistinctBy(place => (place.X, place.Y)))
            sheet.Add(place.Picture, place.X, place.Y);
        return sheet;
    }

    /// <summary>Writes the PNG and brings the text beside it up to date.</summary>
    public void Save(string folder, string name)
    {
        var (picture, text) = Files(folder, name);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(picture, Image().ToPng());
        File.WriteAllLines(text, Text(File.Exists(text) ? File.ReadAllLines(text) : []));
    }

    /// <summary>Whether the saved files already show the same pictures.</summary>
    public bool IsSaved(string folder, string name)
    {
        var (picture, text) = Files(folder, name);
        return File.Exists(picture)
            && File.Exists(text)
            && Image().LooksLike(Picture.FromPng(picture))
            && File.ReadAllLines(text) is var lines
            && Text(lines).SequenceEqual(lines);
    }

    /// <summary>
    /// The person who has painted the sheet by hand, as its text says: "painted by Mia". The painter must not overwrite
    /// such a sheet.
    /// </summary>
    public static string? PainterOf(string folder, string name) =>
        Files(folder, name).Text is var text && File.Exists(text)
            ? File.ReadLines(text)
                .FirstOrDefault(line => line.StartsWith(Painted, StringComparison.Ordinal))
                ?[Painted.Length..].Trim()
            : null;

    static (string Picture, string Text) Files(string folder, string name) =>
        (FilePath.Combine(folder, $"{name}.png"), FilePath.Combine(folder, $"{name}.txt"));

    /// <summary>
    /// The old text with its picture lines brought up to date. New pictures follow their predecessor on the sheet, and
    /// lines of deleted pictures are removed.
    /// </summary>
    public IEnumerable<string> Text(IEnumerable<string> old)
    {
        var lines = old.Where(line => NameIn(line) is not { } name || places.Exists(place => place.Name == name))
            .ToList();
        // The first picture follows the comment that opens the text.
        var at = lines.TakeWhile(line => line.StartsWith("//", StringComparison.Ordinal)).Count();
        var widest = places.Max(place => place.Name.Length);
        foreach (var place in places)
        {
            var mine = lines.FindIndex(line => NameIn(line) == place.Name);
            if (mine < 0)
                lines.Insert(mine = at, "");
            var comment = lines[mine].IndexOf("//", StringComparison.Ordinal);
            lines[mine] = Line(place, widest) + (comment < 0 ? "" : $"   {lines[mine][comment..]}");
            at = mine + 1;
        }
        return lines;
    }

    static string? NameIn(string line) =>
        line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is ["picture", var name, ..] ? name : null;

    static string Line(Place place, int widest)
    {
        var picture = place.Picture;
        var pivot = picture.Pivot ?? (picture.Width / 2.0, picture.Height / 2.0);
        var line = string.Create(
            CultureInfo.InvariantCulture,
            $"picture {place.Name.PadRight(widest)}  {place.X} {place.Y} {picture.Width} {picture.Height}   {pivot.X} {pivot.Y}"
        );
        return picture.Slice is { } slice
            ? $"{line}   slice {slice.Left} {slice.Top} {slice.Right} {slice.Bottom}"
            : line;
    }
}
