namespace Velmora.World.Landscapes;

/// <summary>
/// The woods around a place. Far off they are one picture that repeats. Single treetops stand along everything that
/// should be seen: the place's rim, ways, tall trees, and the sights in the woods.
/// </summary>
sealed class Woods : ISurroundings
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from one treetop to the next in its line.</summary>
    public const int Across = 36;

    /// <summary>Pixels from one line of treetops to the next.</summary>
    public const int Down = 18;

    /// <summary>
    /// Pixels by which every second line of treetops begins further in, over the gaps of its neighbours.
    /// </summary>
    const int Inset = 15;

    /// <summary>Pixels within which a treetop may stand off its place in the line.</summary>
    const int UnevenAcross = 13;
    const int UnevenDown = 15;

    /// <summary>Pixels from the middle of a treetop down to the foot of its tree.</summary>
    const int FootBelowMiddle = 26;

    /// <summary>The size of a group of firs or birches, in pixels.</summary>
    const int GroupAcross = 96;
    const int GroupDown = 80;

    /// <summary>Pixels by which turf hangs over a cliff's front.</summary>
    const int CliffRim = 26;

    /// <summary>
    /// Pixels by which treetops come closer behind spectators on a cliff, where there is nothing to see.
    /// </summary>
    const int OnlookersHigh = 34;

    /// <summary>Pixels by which the outermost treetops lie beyond the area.</summary>
    public const int Overhang = 30;

    /// <summary>Within this many cells of open ground, or of a way, the treetops leave no gap.</summary>
    const int DenseCells = 4;
    const int DeepBesideWay = 2;

    /// <summary>
    /// The number of leafy kinds. The kinds after them, from the fir on, aren't part of the far woods.
    /// </summary>
    const int LeafyKinds = 4;

    static readonly string[] kinds = ["0", "1", "2", "3", "4", "birch", "blossom"];

    /// <summary>Pixels that a treetop stays away from open cells to both sides, above and below.</summary>
    static readonly (int Beside, int Above, int Below) placeRim = (46, 58, 36);

    /// <summary>
    /// Pixels that a treetop stays away from ways that lead on through the woods. Treetops come closer to them.
    /// </summary>
    static readonly (int Beside, int Above, int Below) wayRim = (20, 24, 8);

    /// <summary>Pixels that a treetop stays away from the foot of a tall tree.</summary>
    static readonly (int Beside, int Above, int Below) treeRim = (44, 40, 26);

    /// <summary>Pixels by which the woods' rim varies, because no wood ends in a straight line.</summary>
    const int RimVariation = 14;

    /// <summary>Pixels beyond the rim within which treetops still get light.</summary>
    static readonly (int Beside, int Above, int Below) lightRim = (44, 38, 34);

    readonly Terrain land;
    readonly Layout layout;
    readonly Area area;

    /// <summary>The single treetops, beyond which the far woods begin.</summary>
    readonly WoodsEdge edge;
    readonly Picture[,] crowns = new Picture[kinds.Length, 2];

    /// <summary>All cells that treetops leave in sight.</summary>
    readonly List<OpenCell> open = [];
    readonly Wilds wilds;

    // The present line of treetops, pixel by pixel from its left end: where it stays free, and where treetops get
    // light.
    readonly int left;
    readonly bool[] free;
    readonly bool[] light;

    /// <param name="Higher">Pixels by which treetops stay further away above the cell than above others.</param>
    /// <param name="IsWay">Whether a way leads on through the woods there.</param>
    readonly record struct OpenCell(int X, int Row, int Higher, bool IsWay);

    public Woods(Site site)
        : this(site, (_, _) => false) { }

    /// <param name="isRock">
    /// Tells which cells are cliffs. Treetops cover cliffs like walls, but a little less far.
    /// </param>
    public Woods(Site site, Func<int, int, bool> isRock)
    {
        land = site.Land;
        layout = site.Layout;
        area = site.Area;
        var pictures = site.Pictures;
        for (var variant = 0; variant < crowns.GetLength(0); variant++)
        for (var depth = 0; depth < crowns.GetLength(1); depth++)
            crowns[variant, depth] = pictures[$"crown/{kinds[variant]}-{depth + 1}"];
        layout.Surround(pictures["crown/far"]);

        edge = new WoodsEdge(land, area);
        foreach (var (x, row) in area.Cells)
        {
            var isWay = !land.Contains(x, row);
            if (land.IsWall(x, row) || isRock(x, row) && !(isWay && land.Doors.Any(door => LeadsUp(door, x))))
                continue;
            open.Add(new(x, row, isRock(x, row - 1) && !isWay ? CliffRim : 0, isWay));
            edge.MarkAround(x, row, isWay ? DeepBesideWay : DenseCells);
        }

        foreach (var x in land.HasSurroundings ? Columns() : [])
        {
            open.Add(new(x, -1, -OnlookersHigh, IsWay: false));
            edge.MarkAround(x, -1, DenseCells);
        }

        wilds = new Wilds(site, IsFar);
        wilds.LayOut();
        foreach (var (x, y, wide, high) in wilds.Ovals)
            edge.Frame(x, y, wide + Tile, high + Tile);

        left = area.Left * Tile - Overhang;
        free = new bool[(area.Right - area.Left) * Tile + 2 * Overhang];
        light = new bool[free.Length];
    }

    /// <summary>The columns with something to see below their upper end.</summary>
    IEnumerable<int> Columns() =>
        Enumerable.Range(area.Left, area.Right - area.Left).Where(x => land.Contains(x, 1) || land.IsAround(x, 1));

    /// <summary>Whether no open ground lies within this many cells.</summary>
    bool IsFar(int x, int row, int across, int down) =>
        !open.Exists(cell => Math.Abs(cell.X - x) <= across && Math.Abs(cell.Row - row) <= down);

    static bool LeadsUp(Doorway door, int x) => door.Side == Direction.Up && door.X == x;

    /// <summary>Picks the cells, or corners of cells, that treetops don't hide completely.</summary>
    public List<(int X, int Row)> LeaveInSight(IEnumerable<(int X, int Row)> places) =>
        [.. places.Where(place => edge.LeavesInSight(place.X, place.Row))];

    /// <summary>Whether a clearing or another sight reaches this corner of cells.</summary>
    public bool HasSightAt(int x, int row) =>
        wilds.Ovals.Exists(oval =>
            Math.Abs(x * Tile - oval.X) < oval.Wide + Tile && Math.Abs(row * Tile - oval.Y) < oval.High + Tile
        );

    public void Build() => Grow([]);

    /// <param name="trees">The feet of tall trees, which should be seen, too.</param>
    public void Grow(List<(int X, int Y)> trees)
    {
        for (var row = area.Top * 2 - 1; row < area.Bottom * 2 + 3; row++)
        {
            KeepFree(free, trees, row * Down, default);
            KeepFree(light, trees, row * Down, lightRim);
            foreach (var (first, last) in Gaps())
                Plant(row, first, last);
        }
    }

    // ---- Lines of treetops

    /// <summary>Marks where on this line a treetop would cover something that should be seen.</summary>
    /// <param name="more">Added to all distances that treetops keep.</param>
    void KeepFree(bool[] line, List<(int X, int Y)> trees, int y, (int Beside, int Above, int Below) more)
    {
        Array.Clear(line);
        foreach (var (x, row, higher, isWay) in open)
        {
            var (beside, above, below) = isWay ? wayRim : placeRim;
            above += (int)(land.Chance(x, row, question: 46) * RimVariation);
            beside += (int)(land.Chance(x, row, question: 47) * RimVariation);
            if (y > row * Tile - above - more.Above - higher && y < (row + 1) * Tile + below + more.Below)
                Keep(x * Tile - beside - more.Beside, (x + 1) * Tile + beside + more.Beside);
        }
        foreach (var (x, middle, wide, high) in wilds.Ovals)
            if (Math.Abs(y - middle) < high)
            {
                var share = (y - middle) / (float)high;
                var reach = (int)(wide * MathF.Sqrt(1 - share * share));
                Keep(x - reach, x + reach);
            }
        foreach (var (middle, foot) in trees)
            if (y > foot - treeRim.Above && y < foot + treeRim.Below)
                Keep(middle - treeRim.Beside, middle + treeRim.Beside);

        void Keep(int first, int last)
        {
            first = Math.Clamp(first - left, 0, line.Length);
            last = Math.Clamp(last - left, 0, line.Length);
            line.AsSpan(first, last - first).Fill(true);
        }
    }

    /// <summary>Finds each stretch of the line on which treetops may stand.</summary>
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
        var inset = (row & 1) * Inset;
        var start = first > 0 ? first + inset : first;
        var end = last < free.Length ? last - inset : last;
        if (end < start)
            return;
        var steps = Math.Max(1, (int)MathF.Round((end - start) / (float)Across));
        for (var k = 0; k < steps + (end - start > Down ? 1 : 0); k++)
        {
            var (x, y) = (left + start + (end - start) * k / steps, row * Down);
            // The first and the last treetop of a line follow the rim closely.
            if ((k > 0 || start == 0) && (k < steps || end == free.Length))
            {
                x += (int)(land.Chance(k, row, question: 40) * UnevenAcross) - UnevenAcross / 2;
                y += (int)(land.Chance(k, row, question: 41) * UnevenDown) - UnevenDown / 2;
            }
            var kind = KindAt(x, row, k);
            if (kind < LeafyKinds && !edge.HasCrown(x, y))
                continue;
            var isDeep = !light[Math.Clamp(x - left, 0, light.Length - 1)];
            var crown = crowns[kind, isDeep ? 1 : 0];
            layout.StandAt(crown, x, y, before: FootBelowMiddle);
        }
    }

    /// <summary>
    /// Picks the kind of a treetop. Firs stand in groups, here and there a birch shines, and in a few places something
    /// blossoms.
    /// </summary>
    int KindAt(int x, int row, int k)
    {
        var group = land.Chance(Group(x, GroupAcross), Group(row * Down, GroupDown), question: 43);
        var luck = land.Chance(k, row, question: 42);
        return (group, luck) switch
        {
            (< 0.3f, < 0.6f) => LeafyKinds,
            (> 0.92f, < 0.08f) => LeafyKinds + 1,
            (> 0.85f and < 0.865f, < 0.1f) => LeafyKinds + 2,
            _ => (int)(luck * LeafyKinds),
        };
    }

    static int Group(int place, int size) => (int)MathF.Floor(place / (float)size);
}
