namespace Velmora.World.Landscapes;

/// <summary>
/// Crowns stand close together wherever they hide neither open ground nor the walls' rims: beyond a place's ring, and
/// on until no camera can see them.
/// </summary>
sealed class Woods
{
    const int Tile = Layout.Tile;

    /// <summary>How far apart crowns stand.</summary>
    const int Across = 36;
    const int Down = 18;

    /// <summary>Turf hangs so far over a cliff's front.</summary>
    const int CliffRim = 26;

    /// <summary>So far the outermost crowns lie beyond the area.</summary>
    const int Overhang = 30;

    /// <summary>So many cells from open ground the crowns leave no gap.</summary>
    const int Deep = 5;

    readonly Terrain land;
    readonly Layout layout;
    readonly Area area;
    readonly Picture[,] crowns = new Picture[5, 2];
    readonly List<(int X, int Row, int High)> open = [];
    readonly bool[,] isNearOpen;

    // One line of crowns, pixel by pixel.
    readonly int left;
    readonly bool[] free;
    readonly bool[] light;

    /// <param name="isRock">Cliffs are covered like walls, but a little less far.</param>
    public Woods(Terrain land, Layout layout, PictureBook pictures, Area area, Func<int, int, bool> isRock)
    {
        (this.land, this.layout, this.area) = (land, layout, area);
        for (var variant = 0; variant < crowns.GetLength(0); variant++)
        for (var depth = 0; depth < crowns.GetLength(1); depth++)
            crowns[variant, depth] = pictures[$"crown/{variant}-{depth + 1}"];

        isNearOpen = new bool[area.Right - area.Left, area.Bottom - area.Top];
        foreach (var (x, row) in area.Cells)
            if (!land.IsWall(x, row) && !isRock(x, row))
            {
                open.Add((x, row, isRock(x, row - 1) ? CliffRim : 0));
                MarkAround(x - area.Left, row - area.Top);
            }

        left = area.Left * Tile - Overhang;
        free = new bool[(area.Right - area.Left) * Tile + 2 * Overhang];
        light = new bool[free.Length];
    }

    /// <summary>Those cells, or corners of cells, that crowns don't hide completely.</summary>
    public List<(int X, int Row)> LeaveInSight(IEnumerable<(int X, int Row)> places) =>
        [
            .. places.Where(place =>
                isNearOpen[
                    Math.Min(place.X, area.Right - 1) - area.Left,
                    Math.Min(place.Row, area.Bottom - 1) - area.Top
                ]
            ),
        ];

    /// <param name="trees">Feet of tall trees that shall be seen, too.</param>
    public void Grow(List<(int X, int Y)> trees)
    {
        for (var row = area.Top * 2 - 1; row < area.Bottom * 2 + 3; row++)
        {
            KeepFree(free, trees, row * Down, 46, 58, 36);
            KeepFree(light, trees, row * Down, 90, 96, 70);
            foreach (var (first, last) in Gaps())
                Plant(row, first, last);
        }
    }

    void MarkAround(int column, int row)
    {
        var (lastColumn, lastRow) = (isNearOpen.GetLength(0) - 1, isNearOpen.GetLength(1) - 1);
        for (var x = Math.Max(0, column - Deep); x <= Math.Min(lastColumn, column + Deep); x++)
        for (var y = Math.Max(0, row - Deep); y <= Math.Min(lastRow, row + Deep); y++)
            isNearOpen[x, y] = true;
    }

    /// <summary>Marks where on this line a crown would cover what shall be seen.</summary>
    /// <param name="beside">So far left and right of open cells it has to stay away.</param>
    /// <param name="above">So far above them.</param>
    /// <param name="below">So far below.</param>
    void KeepFree(bool[] line, List<(int X, int Y)> trees, int y, int beside, int above, int below)
    {
        Array.Clear(line);
        foreach (var (x, row, high) in open)
            if (y > row * Tile - above - high && y < (row + 1) * Tile + below)
                Keep(x * Tile - beside, (x + 1) * Tile + beside);
        foreach (var (middle, foot) in trees)
            if (y > foot - 40 && y < foot + 26)
                Keep(middle - 44, middle + 44);

        void Keep(int first, int last)
        {
            (first, last) = (Math.Clamp(first - left, 0, line.Length), Math.Clamp(last - left, 0, line.Length));
            line.AsSpan(first, last - first).Fill(true);
        }
    }

    /// <summary>Each stretch of the line that isn't kept free.</summary>
    IEnumerable<(int First, int Last)> Gaps()
    {
        for (var first = Array.IndexOf(free, false); first >= 0; )
        {
            var last = Array.IndexOf(free, true, first);
            last = last < 0 ? free.Length : last;
            yield return (first, last);
            first = Array.IndexOf(free, false, last);
        }
    }

    void Plant(int row, int first, int last)
    {
        // Crowns of neighbouring lines stand over each other's gaps.
        var inset = (row & 1) * 15;
        var (start, end) = (first > 0 ? first + inset : first, last < free.Length ? last - inset : last);
        if (end < start)
            return;
        var steps = Math.Max(1, (int)MathF.Round((end - start) / (float)Across));
        for (var k = 0; k < steps + (end - start > Down ? 1 : 0); k++)
        {
            var (x, y) = (left + start + (end - start) * k / steps, row * Down);
            // The first and the last follow the rim closely.
            if ((k > 0 || start == 0) && (k < steps || end == free.Length))
            {
                x += (int)(land.Chance(k, row, 40) * 13) - 6;
                y += (int)(land.Chance(k, row, 41) * 15) - 7;
            }
            var isFir = land.Chance(Group(x, 96), Group(row * Down, 80), 43) < 0.3f && land.Chance(k, row, 42) < 0.6f;
            var isDeep = !light[Math.Clamp(x - left, 0, light.Length - 1)];
            var crown = crowns[isFir ? 4 : land.Pick(4, k, row, 42), isDeep ? 1 : 0];
            layout.Stand(crown, x - (int)crown.Pivot.X, y - (int)crown.Pivot.Y, y + 26);
        }
    }

    /// <summary>Firs stand in groups.</summary>
    static int Group(int place, int size) => (int)MathF.Floor(place / (float)size);
}
