using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the Toy world: felt in patches, a back wall of painted bricks, and low blocks everywhere else, none beside
/// one of its own colour.
/// </summary>
sealed class ToyLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    // The size of a cloth in cells. Below each cloth another one begins.
    const int ClothColumns = 16;
    const int ClothRows = 6;

    /// <summary>Pixels by which blocks reach above their cells. Bricks of the back wall reach twice as far.</summary>
    const int BlockHeight = 16;
    const int BrickHeight = 2 * BlockHeight;

    /// <summary>The height in pixels of blocks behind which somebody can stand.</summary>
    const int LowHeight = 8;

    /// <summary>The height in pixels of blocks that would otherwise hide something small behind them.</summary>
    const int FlatHeight = 4;

    static readonly string[] colours = ["berry", "gold", "sky", "leaf", "violet", "ember"];

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    /// <summary>The colour of a toy tree, whose crown can't be seen before a block of the same colour.</summary>
    const string TreeColour = "leaf";

    /// <summary>The colour of each cell's block.</summary>
    readonly Dictionary<(int X, int Row), string> blockColors = [];

    /// <summary>Pixels by which each cell's block reaches above it.</summary>
    readonly Dictionary<(int X, int Row), int> blockHeights = [];

    public void Build()
    {
        foreach (var door in land.Doors)
            if (door.Side == Direction.Up)
                land.Close(door.X, door.Row);
        LayFloor();
        layout.Light = LitBy.Dusk;
        LandscapeKinds.Around(site).Build();
        BuildBackWalls();
        BuildBlocks();
        foreach (var door in land.Doors)
            PutUpPosts(door);
    }

    // ---- Floor

    void LayFloor()
    {
        if (site.Map.IsBuilt)
            new Squares(site, "toy").Lay();
        else
            LayFelt();
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (
                land.IsInside(x, row)
                && (IsBack(x, row - 1) ? 1 : 0) + (land.IsWall(x - 1, row) ? 2 : 0) is > 0 and var shade
            )
                layout.Lay(pictures[$"toy_wall/shade-{shade}"], x * Tile, row * Tile);
    }

    void LayFelt()
    {
        var sheet = pictures.Subject(site.Map.Floor.Sheet is { Length: > 0 } name ? name : "felt");
        var cloths = sheet.Pictures.Values.Where(picture => picture.Name.Contains("/cloth-")).ToArray();
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
        {
            if (!land.IsInside(x, row))
                continue;
            var strip = row / ClothRows;
            var cloth = cloths[(strip + land.Pick(cloths.Length, 0, 0, question: 70)) % cloths.Length];
            // Patchwork begins at another column in each strip; patterns go on.
            var column = (x + (cloths.Length > 1 ? land.Pick(ClothColumns, 0, strip, question: 71) : 0)) % ClothColumns;
            layout.Lay(cloth.Cut(new(column * Tile, row % ClothRows * Tile, Tile, Tile)), x * Tile, row * Tile);
        }
        if (site.Map.IsArena)
            LayRug();
        if (!site.Map.Has(Evening.Word))
            LetSunIn();
    }

    /// <summary>Lays the rug in the middle of the arena, where the boss waits for the hero.</summary>
    void LayRug() => layout.Set(pictures["felt/rug"], land.Width * Tile / 2, land.Height * Tile / 2);

    /// <summary>Lays a sunbeam that falls through a window.</summary>
    void LetSunIn()
    {
        if (Spots(pictures["felt/sunbeam"]).MinBy(spot => land.Chance(spot.X, spot.Row, question: 72)) is { } spot)
            layout.Lay(spot.Picture, spot.X * Tile, spot.Row * Tile);
    }

    /// <summary>All places where a picture would cover nothing but floor.</summary>
    IEnumerable<Spot> Spots(Picture picture)
    {
        var (wide, high) = ((int)picture.Size.X / Tile + 1, (int)picture.Size.Y / Tile + 1);
        return from row in Enumerable.Range(0, land.Height - high)
            from x in Enumerable.Range(0, land.Width - wide)
            where Enumerable.Range(0, wide * high).All(cell => land.IsInside(x + cell % wide, row + cell / wide))
            select new Spot(picture, x, row);
    }

    /// <param name="X">The first column that the picture covers.</param>
    sealed record Spot(Picture Picture, int X, int Row);

    // ---- Walls

    /// <summary>Whether a wall is built of bricks, because it touches the room's floor.</summary>
    bool IsBuilt(int x, int row) =>
        land.IsWall(x, row) && land.Contains(x, row) && land.IsInsideNear(x, row - 1, row + 1);

    /// <summary>Whether a wall belongs to the back wall, where the room ends. Corners belong to it.</summary>
    bool IsBack(int x, int row) =>
        IsBuilt(x, row) && IsTop(x, row) && (land.IsInside(x, row + 1) || EndsRoom(x - 1, row) || EndsRoom(x + 1, row));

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

    /// <summary>
    /// Hides the sign on a block's front, because the next block covers half of it.
    /// </summary>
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

    // ---- Gates

    /// <summary>Puts up the posts of a gate, which stand on the blocks beside it.</summary>
    void PutUpPosts(Doorway door)
    {
        var (left, top) = (door.X * Tile, door.Row * Tile);
        switch (door.Side)
        {
            case Direction.Left or Direction.Right:
                PutUp("post-back", left + 7, top - 18, top + 1);
                PutUp("post-front", left + 7, top + 46, top + 2 * Tile + 1);
                break;
            case Direction.Down:
                PutUp("post-back", left - 19, top + 14, top + Tile + 1);
                PutUp("post-front", left + 33, top + 14, top + Tile + 1);
                break;
        }
    }

    void PutUp(string post, int left, int bottom, int foot)
    {
        var picture = pictures[$"toy_gate/{post}"];
        layout.Stand(picture, left, bottom - (int)picture.Size.Y, foot);
    }
}
