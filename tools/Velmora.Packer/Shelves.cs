namespace Velmora.Packer;

/// <summary>
/// Finds places for many pictures on few pages: the tallest first, in rows from left to right. An empty pixel around
/// each keeps its neighbours out when it is drawn turned or scaled.
/// </summary>
public sealed class Shelves(int width, int mostHeight)
{
    const int Gap = 1;

    readonly List<int> heights = [];

    /// <summary>The place of the next picture on the last page.</summary>
    int x = Gap;
    int y = Gap;

    /// <summary>The height of the tallest picture in the present row.</summary>
    int tallest;

    /// <summary>The filled height of each page in pixels.</summary>
    public IReadOnlyList<int> Heights => heights;

    /// <summary>Gives each picture a page and a place on it.</summary>
    /// <param name="pictures">Sorted by height, the tallest first.</param>
    public IEnumerable<(Pixels Picture, int Page, int X, int Y)> Place(IEnumerable<Pixels> pictures)
    {
        foreach (var picture in pictures)
        {
            if (picture.Width + 2 * Gap > width || picture.Height + 2 * Gap > mostHeight)
                throw new FormatException($"A picture of {picture.Width} x {picture.Height} pixels is too large.");
            if (x + picture.Width + Gap > width)
            {
                x = Gap;
                y += tallest + Gap;
                tallest = 0;
            }
            if (heights.Count == 0 || y + picture.Height + Gap > mostHeight)
            {
                heights.Add(0);
                x = Gap;
                y = Gap;
                tallest = 0;
            }
            yield return (picture, heights.Count - 1, x, y);
            x += picture.Width + Gap;
            tallest = Math.Max(tallest, picture.Height);
            heights[^1] = Math.Max(heights[^1], y + picture.Height + Gap);
        }
    }
}
