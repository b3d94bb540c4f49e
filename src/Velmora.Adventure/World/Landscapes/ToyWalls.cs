using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>
/// The walls of a stage in the Toy world: painted bricks where the room ends at its back, and low blocks everywhere
/// else, none beside one of its own colour.
/// </summary>
sealed class ToyWalls(Site site)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which blocks reach above their cells. Bricks of the back wall reach twice as far.</summary>
    const int BlockHeight = 16;
    const int BrickHeight = 2 * BlockHeight;

    /// <summary>The height in pixels of blocks behind which somebody can stand.</summary>
    const int LowHeight = 8;

    /// <summary>The height in pixels of blocks that would otherwise hide something small behind them.</summary>
    const int FlatHeight = 4;

    /// <summary>The colour of a toy tree, whose crown can't be seen before a block of the same colour.</summary>
    const string TreeColour = "leaf";

    static readonly string[] colours = ["berry", "gold", "sky", "leaf", "violet", "ember"];

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    /// <summary>The colour of each cell's block.</summary>
    readonly Dictionary<(int X, int Row), string> blockColors = [];

    /// <summary>Pixels by which each cell's block reaches above it.</summary>
    readonly Dictionary<(int X, int Row), int> blockHeights = [];

    /// <summary>Whether a wall belongs to the back wall, where the room ends. Corners belong to it.</summary>
    public bool IsBack(int x, int row) =>
        IsBuilt(x, row) && IsTop(x, row) && (land.IsInside(x, row + 1) || EndsRoom(x - 1, row) || EndsRoom(x + 1, row));

    public void Build()
    {
        BuildBackWalls();
        BuildBlocks();
    }

    /// <summary>Whether a wall is built of bricks, because it touches the room's floor.</summary>
    bool IsBuilt(int x, int row) =>
        land.IsWall(x, row) && land.Contains(x, row) && land.IsInsideNear(x, row - 1, row + 1);

    bool EndsRoom(int x, int row) => land.IsInside(x, row + 1) && IsTop(x, row);

    /// <summary>Whether nothing of the room lies further up, not even on both sides.</summary>
    bool IsTop(int x, int row)
    {
        while (row >= 0 && !land.IsInside(x, row) && !PartsRoom(x, row))
            row--;
        return row < 0;
    }

    /// <summary>Whether the room goes on in the same row on both sides of a wall.</summary>
    bool PartsRoom(int x, int row) =>
        Enumerable.Range(0, x).Any(column => land.IsInside(column, row))
        && Enumerable.Range(x, land.Width - x).Any(column => land.IsInside(column, row));

    // ---- The back wall

    void BuildBackWalls()
    {
        for (var row = 0; row < land.Height; row++)
        {
            var colour = land.Pick(colours.Length, 0, row, question: 73);
            for (var x = 0; x < land.Width; )
            {
                if (!IsBack(x, row))
                {
                    x++;
                    continue;
                }
                // Two bricks share two cells, and mostly differ in width.
                int[] widths = !IsBack(x + 1, row)
                    ? [32]
                    : land.Pick(3, x, row, question: 74) switch
                    {
                        0 => [28, 36],
                        1 => [36, 28],
                        _ => [32, 32],
                    };
                var left = x * Tile;
                foreach (var width in widths)
                {
                    var brick = pictures[$"toy_wall/back-{width}-{colours[colour++ % colours.Length]}"];
                    // The brick is drawn behind a gate in the back wall.
                    layout.Stand(brick, left, row * Tile - BrickHeight, row * Tile);
                    left += width;
                }
                x += widths.Length;
            }
        }
    }

    // ---- Blocks

    /// <summary>Whether a cell belongs to the low walls, and has no block yet.</summary>
    bool IsFree(int x, int row) => IsBuilt(x, row) && !IsBack(x, row) && !blockColors.ContainsKey((x, row));

    /// <summary>
    /// Builds the low blocks. A block grows downwards while it can, else to the right. Below a gate all blocks are
    /// single ones.
    /// </summary>
    void BuildBlocks()
    {
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
        {
            if (!IsFree(x, row))
                continue;
            var goesDown = IsFree(x, row + 1);
            var most = land.Doors.Any(door => (door.X, door.Row) == (x, row - 1))
                ? 1
                : 2 + land.Pick(2, x, row, question: 75);
            var length = 1;
            while (length < most && (goesDown ? IsFree(x, row + length) : IsFree(x + length, row)))
                length++;
            var (wide, deep) = goesDown ? (1, length) : (length, 1);
            var colour = ColourFor(x, row, wide, deep);
            foreach (var cell in Cells(x, row, wide, deep))
                blockColors[cell] = colour;
            Put(pictures[$"toy_wall/low-{wide}x{deep}-{colour}"], x, row, wide, deep);
        }
    }

    /// <summary>Puts up a block, which is lower where it would hide somebody behind it.</summary>
    void Put(Picture block, int x, int row, int wide, int deep)
    {
        var foot = (row + deep) * Tile;
        var height = Enumerable.Range(x, wide).Min(column => HeightBelow(column, row - 1));
        foreach (var cell in Cells(x, row, wide, deep))
            blockHeights[cell] = height;
        if (height == BlockHeight)
        {
            layout.Stand(block, x * Tile, row * Tile - BlockHeight, foot);
            for (var column = x; column < x + wide; column++)
                if (IsBuilt(column, row + deep))
                    HideSign(column, row, foot);
            return;
        }
        // The block shows its top, but only the edges of its front.
        var width = wide * Tile;
        var top = deep * Tile;
        var edge = height / 2;
        layout.Stand(block.Cut(new(0, 0, width, top + edge)), x * Tile, row * Tile - height, foot);
        layout.Stand(block.Cut(new(0, top + BlockHeight - edge, width, edge)), x * Tile, foot - edge, foot);
    }

    /// <summary>
    /// The greatest height in pixels of a block below a cell. Below another block it is no higher than that one, or it
    /// would cover half a panel.
    /// </summary>
    int HeightBelow(int x, int row) =>
        !land.IsInside(x, row) ? blockHeights.GetValueOrDefault((x, row), BlockHeight)
        : IsTaken(x, row) ? FlatHeight
        : LowHeight;

    static IEnumerable<(int X, int Row)> Cells(int x, int row, int wide, int deep) =>
        from line in Enumerable.Range(row, deep)
        from column in Enumerable.Range(x, wide)
        select (column, line);

    /// <summary>Hides the sign on a block's front, because the next block covers half of it.</summary>
    void HideSign(int x, int row, int foot)
    {
        var blank = pictures[$"toy_wall/blank-{blockColors[(x, row)]}"];
        layout.Stand(blank, x * Tile + (Tile - (int)blank.Size.X) / 2, foot - BlockHeight + 2, foot);
    }

    /// <summary>
    /// Whether the cell holds something that must stay in sight, such as a bell or a gift. Where players build, any
    /// cell may.
    /// </summary>
    bool IsTaken(int x, int row) => site.Map.IsBuilt || site.Map.ThingsAt(x, row).Any();

    /// <summary>
    /// Picks a colour that no touching block has, not even at a corner, nor a tree that stands before the block.
    /// </summary>
    string ColourFor(int x, int row, int wide, int deep)
    {
        var near = new HashSet<string>();
        for (var line = row - 1; line <= row + deep; line++)
        for (var column = x - 1; column <= x + wide; column++)
            if (blockColors.TryGetValue((column, line), out var colour))
                near.Add(colour);
        if (Cells(x, row + deep, wide, deep: 1).Any(cell => site.Map.ThingsAt(cell.X, cell.Row).Any(IsTree)))
            near.Add(TreeColour);
        var others = colours.Except(near).ToList();
        return others.Count > 0 ? others[land.Pick(others.Count, x, row, question: 76)] : colours[0];
    }

    static bool IsTree(MapThing thing) => thing.Template == "AB-ToyTree";
}
