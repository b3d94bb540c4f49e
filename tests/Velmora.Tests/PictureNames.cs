using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Tests;

/// <summary>Tells from a drawn quad which picture it shows.</summary>
static class PictureNames
{
    /// <summary>The pictures on a sheet are looked up by squares of this many pixels.</summary>
    const int Square = 32;

    static readonly Lazy<Dictionary<(Sheet, int, int), List<Picture>>> all = new(Find);

    /// <returns>The picture's name; "" if none of the game's own is shown.</returns>
    public static string At(Sheet? sheet, Corner[] quad)
    {
        if (sheet is null)
            return "";
        var middle = (quad[0].Point + quad[2].Point) / 2;
        var (x, y) = ((int)(middle.Z * sheet.Width), (int)(middle.W * sheet.Height));
        return all.Value.TryGetValue((sheet, x / Square, y / Square), out var near)
            ? near.Find(picture => Contains(picture.Source, x, y))?.Name ?? ""
            : "";
    }

    static bool Contains(PixelArea area, int x, int y) =>
        x >= area.X && x < area.Right && y >= area.Y && y < area.Bottom;

    static Dictionary<(Sheet, int, int), List<Picture>> Find()
    {
        var found = new Dictionary<(Sheet, int, int), List<Picture>>();
        var book = PictureBook.Installed;
        foreach (var picture in book.Subjects.SelectMany(name => book.Subject(name).Pictures.Values))
            for (var x = picture.Source.X / Square; x <= picture.Source.Right / Square; x++)
            for (var y = picture.Source.Y / Square; y <= picture.Source.Bottom / Square; y++)
            {
                if (!found.TryGetValue((picture.Sheet, x, y), out var near))
                    found[(picture.Sheet, x, y)] = near = [];
                near.Add(picture);
            }
        return found;
    }
}
