namespace Velmora.Painter.Subjects.Town;

/// <summary>Lines of pennants between two posts, for all festivals.</summary>
sealed class Bunting : ISubjects
{
    public void AddTo(Album album)
    {
        // Two shorter lines between the town's lamps would meet in mid-air, where nothing holds them.
        foreach (var (name, cells) in new[] { ("long", 5), ("from-lamp-to-lamp", 7) })
            album.Add($"bunting/{name}", () => Draw(cells * Places.Edges.Tile, cells * 2 + 2));
    }

    /// <summary>A line of pennants between two posts, placed by its left end.</summary>
    static Picture Draw(int width, int sag)
    {
        // half the width of a pennant, row by row
        int[] half = [3, 3, 3, 2, 2, 1, 1];
        Ramp[] ramps = [Berry, Gold, Sky, Leaf, Violet, Ember];
        var fig = new Figure(width, sag + 10);
        int Rope(int x) => (int)Round(sag * 4.0 * x / (width - 1) * (1 - x / (width - 1.0)));
        for (var x = 0; x < width; x++)
            fig[x, Rope(x)] = (Wood, Line);
        var flags = (width - 4) / 9;
        for (var flag = 0; flag < flags; flag++)
        {
            var x = (width - 9 * (flags - 1)) / 2 + flag * 9;
            var ramp = ramps[flag % ramps.Length];
            for (var row = 0; row < half.Length; row++)
            for (var dx = -half[row] - 1; dx <= half[row] + 1; dx++)
            {
                var step =
                    Abs(dx) > half[row] ? Line
                    : dx < 0 && row < 3 ? Light
                    : row > 0 ? Base
                    : Shade;
                fig[x + dx, Rope(x) + 1 + row] = (ramp, step);
            }
            fig[x, Rope(x) + 8] = (ramp, Line);
        }
        return fig.Image().At(0, 0);
    }
}
