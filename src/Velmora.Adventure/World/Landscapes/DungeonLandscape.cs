namespace Velmora.World.Landscapes;

/// <summary>
/// A room hewn out of rock. The rock itself is the picture that surrounds the room, so everything without a floor is a
/// wall. Rims mark where rock and floor meet, and a wall above open floor shows its front, which begins only a little
/// above its cell, so that it hides nobody.
/// </summary>
sealed class DungeonLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which walls reach above their cells.</summary>
    public const int Raised = 8;

    /// <summary>The height of a wall's front in pixels, without the ledge over it.</summary>
    public const int FrontHeight = 28;

    // How many pictures there are of each.
    const int Floors = 8;
    const int Fronts = 4;
    const int Tops = 4;
    const int Litters = 4;

    /// <summary>How many pictures there are of growths in the open, and of growths along the walls.</summary>
    const int Growths = 4;

    // How much of the room has litter, growths in the open, and plants along the walls, from 0 to 1.
    const float LitterShare = 0.2f;
    const float GrowthShare = 0.5f;
    const float PlantShare = 0.3f;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly string rock = site.World.Rock;

    public void Build()
    {
        foreach (var door in land.Doors)
            OpenWay(door);
        new RockBanks(site).Lay();
        layout.Light = LitBy.Lamps;
        LayFloor();
        CoverRock();
        LayFronts();
        PlantFeet();
        new RockRims(site).Lay();
        foreach (var door in land.Doors)
            PutUpPosts(door);
        LandscapeKinds.Around(site).Build();
    }

    Picture this[string name] => site.Pictures[$"{rock}/{name}"];

    // ---- Ways

    /// <summary>Opens a way through the rock. An upper door stands in the wall instead.</summary>
    void OpenWay(Doorway door)
    {
        Action<int, int> change = door.Side == Direction.Up ? land.Close : land.Open;
        change(door.X, door.Row);
        if (land.Contains(door.Threshold.X, door.Threshold.Row))
            change(door.Threshold.X, door.Threshold.Row);
    }

    void PutUpPosts(Doorway door)
    {
        if (door.Side == Direction.Up)
            return;
        var middle = door.X * Tile + Tile / 2;
        var top = door.Row * Tile;
        if (door.Side == Direction.Down)
        {
            PutUpPost(middle - Tile / 2 - 6, top + Tile - 4);
            PutUpPost(middle + Tile / 2 + 6, top + Tile - 4);
        }
        else
        {
            PutUpPost(middle, top + 4);
            PutUpPost(middle, top + Tile + 14);
        }
    }

    /// <summary>Puts up a post of a gate. At some depths something on the post shines.</summary>
    void PutUpPost(int middle, int foot)
    {
        var gate = site.World.ArtOf(site.World.Gate);
        var post = site.Pictures[$"{gate}/post"];
        layout.Light = LitBy.Things;
        layout.Stand(post, middle, foot);
        layout.Light = LitBy.Itself;
        if (!site.Pictures.Has($"{gate}/glow"))
            return;
        var glow = site.Pictures[$"{gate}/glow"];
        var shift = post.Pivot - glow.Pivot - post.Size with { X = (int)post.Size.X / 2 };
        layout.Stand(glow, middle + (int)shift.X, foot + (int)shift.Y, foot);
    }

    // ---- Floor

    void LayFloor()
    {
        foreach (var (x, row) in site.Area.Cells)
        {
            if (land.IsWall(x, row))
                continue;
            // Ways look the same in every cell, because any two of them may meet.
            var variant = land.Contains(x, row) ? land.Pick(Floors, x, row, question: 3) : 0;
            layout.Lay(this[$"floor-{variant}"], x * Tile, row * Tile);
        }
        Overgrow();
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (land.IsInside(x, row) && land.Chance(x, row, question: 4) < LitterShare)
                layout.Lay(
                    this[$"litter-{land.Pick(Litters, x, row, question: 5)}"],
                    x * Tile + 3 + land.Pick(20, x, row, question: 6),
                    row * Tile + 10 + land.Pick(16, x, row, question: 7)
                );
    }

    /// <summary>
    /// Lays growths on the floor: at most one in each square of three by three cells, on a cell that chance picks.
    /// </summary>
    void Overgrow()
    {
        const int apart = 3;
        for (var row = 0; row < land.Height; row += apart)
        for (var x = 0; x < land.Width; x += apart)
        {
            var column = x + land.Pick(apart, x, row, question: 9);
            var line = row + land.Pick(apart, x, row, question: 10);
            var growth = this[$"patch-{land.Pick(Growths, x, row, question: 11)}"];
            if (land.Chance(x, row, question: 8) < GrowthShare && HasRoomFor(growth, column, line))
                layout.Set(growth, column * Tile + Tile / 2, line * Tile + Tile / 2);
        }
    }

    /// <summary>
    /// Whether a growth around the middle of a cell would cover none of the rock around the room. Walls within the room
    /// are laid over it.
    /// </summary>
    bool HasRoomFor(Picture growth, int x, int row)
    {
        // What lies under the rims doesn't count.
        var reach = (int)Math.Ceiling((growth.Size.X / 2 - Tile / 2 - RockRims.Thickness) / Tile);
        return land.IsInside(x, row)
            && Enumerable
                .Range(x - reach, 2 * reach + 1)
                .All(column => land.IsInside(column, row) || IsWithinRoom(column, row));
    }

    // ---- Walls

    /// <summary>
    /// Covers the rock within the room, which would look like a hole in the floor without its own light.
    /// </summary>
    void CoverRock()
    {
        layout.Light = LitBy.Itself;
        foreach (var (x, row) in site.Area.Cells)
            if (land.IsWall(x, row) && IsWithinRoom(x, row))
                layout.LayWall(this[$"top-{land.Pick(Tops, x, row, question: 14)}"], x * Tile, row * Tile);
    }

    /// <summary>Whether there is floor on all four sides of a wall, near or far.</summary>
    bool IsWithinRoom(int x, int row)
    {
        var columns = Enumerable.Range(0, land.Width);
        var rows = Enumerable.Range(0, land.Height);
        return columns.Any(column => column < x && land.IsInside(column, row))
            && columns.Any(column => column > x && land.IsInside(column, row))
            && rows.Any(line => line < row && land.IsInside(x, line))
            && rows.Any(line => line > row && land.IsInside(x, line));
    }

    void LayFronts()
    {
        var shade = site.Pictures["cavern/shade"];
        foreach (var (x, row) in site.Area.Cells)
        {
            if (!land.IsFront(x, row))
                continue;
            var variant = land.Contains(x, row) ? x % Fronts : 0;
            layout.Light = LitBy.Lamps;
            layout.Lay(shade, x * Tile, (row + 1) * Tile);
            layout.Light = LitBy.Itself;
            layout.LayWall(this["ledge"], x * Tile, row * Tile - Raised);
            layout.Light = LitBy.Things;
            layout.LayWall(this[$"front-{variant}"], x * Tile, (row + 1) * Tile - FrontHeight);
            if (!land.IsWall(x - 1, row))
                layout.LayWall(this["end"], x * Tile, (row + 1) * Tile - (int)this["end"].Size.Y);
            if (!land.IsWall(x + 1, row))
                layout.LayWall(this["end"], (x + 1) * Tile - 1, (row + 1) * Tile - (int)this["end"].Size.Y);
        }
    }

    /// <summary>Lets plants grow where walls meet the floor, but not at a door.</summary>
    void PlantFeet()
    {
        foreach (var (x, row) in site.Area.Cells)
            if (
                land.IsFront(x, row - 1)
                && land.IsInside(x, row)
                && land.Chance(x, row, question: 12) < PlantShare
                && !IsAtDoor(x, row)
            )
            {
                var plant = this[$"foot-{land.Pick(Growths, x, row, question: 13)}"];
                layout.LayWall(plant, x * Tile + Tile / 2 - (int)plant.Pivot.X, row * Tile + 6 - (int)plant.Pivot.Y);
            }
    }

    /// <summary>
    /// Whether a cell belongs to a way, or lies at the foot of an upper door, whose frame is wider than its cell.
    /// </summary>
    bool IsAtDoor(int x, int row) =>
        land.Doors.Any(door =>
            door.Threshold == (x, row) || door.Side == Direction.Up && row == door.Row + 1 && Math.Abs(x - door.X) <= 1
        );
}
