namespace Velmora.World.Landscapes;

/// <summary>
/// The vault where bosses keep their treasure: a paved room deep in the earth, amid things that time has buried.
/// </summary>
sealed class TreasureRoomLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>
    /// The name of the thing that the world being played has lost here. Each world has its own picture.
    /// </summary>
    const string Keepsake = "keepsake";

    /// <summary>
    /// What is buried around the vault, in pixels from its middle. Wide windows show what lies beside the vault, tall
    /// ones what lies above and below.
    /// </summary>
    static readonly (string Name, int Right, int Down)[] buried =
    [
        ("dragon", -254, 34),
        ("gems", 244, -46),
        (Keepsake, 226, 64),
        ("stones", -262, -98),
        ("bone", 214, -118),
        ("roots-long", -84, -226),
        ("roots", 76, -214),
        ("snail", 6, -198),
        ("stones-left", -106, 168),
        ("gems-small", 106, 158),
        ("bone", -98, 256),
        ("stones", 104, 286),
        ("snail", -412, -40),
        ("gems", -430, 112),
        ("stones-left", 404, -84),
        ("bone", 424, 52),
    ];

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly Area area = site.Area;
    readonly Masonry walls = new(site, "treasure_room") { HasOutside = true };

    /// <summary>The part of the map inside the walls.</summary>
    readonly Area floor = FloorOf(site.Land);

    static Area FloorOf(Terrain land)
    {
        var cells = new Area(0, 0, land.Width, land.Height)
            .Cells.Where(cell => land.IsInside(cell.X, cell.Row))
            .ToList();
        return new(
            cells.Min(cell => cell.X),
            cells.Min(cell => cell.Row),
            cells.Max(cell => cell.X) + 1,
            cells.Max(cell => cell.Row) + 1
        );
    }

    public void Build()
    {
        foreach (var door in land.Doors)
            for (var row = door.Row; row < land.Height; row++)
                land.Open(door.X, row);
        LayFloor();
        layout.Lay(pictures["hoard/light"], floor.Left * Tile, floor.Top * Tile);
        LayFronts();
        layout.Light = LitBy.Dusk;
        walls.LayTops([.. area.Points]);
        LayJoints();
        LayEarth();
        HangRoots();
    }

    void LayFloor()
    {
        foreach (var (x, row) in area.Cells)
            if (!land.IsWall(x, row))
                layout.Lay(pictures[$"temple/floor-{land.Pick(8, x, row, question: 3)}"], x * Tile, row * Tile);
    }

    void LayFronts()
    {
        foreach (var (x, row) in area.Cells)
            if (land.IsFront(x, row))
                walls.LayFront(
                    land.IsWall(x - 1, row + 1) ? "front-left"
                        : land.IsWall(x + 1, row + 1) ? "front-right"
                        : "front",
                    x,
                    row
                );
    }

    /// <summary>Lays joints on the walls, which are hewn stones seen from above.</summary>
    void LayJoints()
    {
        const int rim = 6;
        var back = (floor.Top - 2) * Tile;
        for (var x = floor.Left; x <= floor.Right; x++)
        {
            layout.LayWall(pictures["treasure_room/joint"], x * Tile - Tile / 2, back + rim);
            if (land.IsWall(x, floor.Bottom) && land.IsWall(x - 1, floor.Bottom))
                layout.LayWall(pictures["treasure_room/joint"], x * Tile, floor.Bottom * Tile + rim - 1);
        }
        for (var row = floor.Top - 1; row <= floor.Bottom; row++)
            foreach (var x in (int[])[floor.Left - 1, floor.Right])
                layout.LayWall(pictures["treasure_room/joint-flat"], x * Tile + rim, row * Tile - Tile / 4);
    }

    void LayEarth()
    {
        layout.Surround(pictures["earth/far"]);
        // The back wall is seen from the front, so it takes one row more.
        var middle = (floor.Left + floor.Right) * Tile / 2;
        var height = (floor.Top - 1 + floor.Bottom) * Tile / 2;
        layout.SetBeneath(pictures["earth/near"], middle, height);
        foreach (var (name, right, down) in buried)
        {
            var thing = name == Keepsake ? $"{name}-{site.World.Name.ToLowerInvariant()}" : name;
            layout.SetBeneath(pictures[$"earth/{thing}"], middle + right, height + down);
            if (name.StartsWith("gems"))
                layout.Inhabit(middle + right, height + down, height + down, Glint);
        }

        static void Glint(SceneObject gems) => gems.Add(new Particles("earth/Glint")).Play();
    }

    /// <summary>Hangs roots at both ends of the back wall, where they have broken in.</summary>
    void HangRoots()
    {
        var corners = area.Cells.Where(cell => land.IsFront(cell.X, cell.Row)).ToList();
        var (left, right) = (corners.MinBy(cell => cell.X), corners.MaxBy(cell => cell.X));
        layout.LayWall(pictures["treasure_room/root"], left.X * Tile - Tile, left.Row * Tile - Tile);
        layout.LayWall(pictures["treasure_room/root-right"], right.X * Tile - Tile / 4, right.Row * Tile - Tile);
    }
}
