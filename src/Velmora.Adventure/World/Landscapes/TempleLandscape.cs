using Velmora.Props;

namespace Velmora.World.Landscapes;

/// <summary>
/// A room: an old temple that the world around it has swallowed. Its walls reach only a little above their cells, so
/// the lower ones hide nobody. A wall above open floor shows its front, all others their tops.
/// </summary>
sealed class TempleLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;
    const string Sleeper = "temple_sleeper";

    // How many pictures there are of each kind of floor, of creepers, and of the walls' fronts.
    const int Floors = 4;
    const int Creepers = 5;
    const int Fronts = 4;

    // How much of the moss has creepers, and how much of the walls has ivy, from 0 to 1.
    const float CreeperShare = 0.36f;
    const float IvyShare = 0.45f;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly Area area = site.Area;
    readonly Masonry walls = new(site, "temple") { HasOutside = true };

    public void Build()
    {
        foreach (var door in land.Doors)
            OpenWay(door);
        LayFloor();
        GrowCreepers();
        LayMosaic();
        LayFronts();
        layout.Light = LitBy.Dusk;
        walls.LayTops([.. area.Points]);
        layout.Light = LitBy.Lamps;
        HangIvy();
        FillCorners();
        PutSlimeToBed();
        foreach (var door in land.Doors)
            MarkWay(door);
        layout.Light = LitBy.Dusk;
        LandscapeKinds.Around(site).Build();
    }

    // ---- Ways

    /// <summary>Opens a way through the wall. An upper door stands in the wall instead.</summary>
    void OpenWay(Doorway door)
    {
        if (door.Side == Direction.Up)
        {
            land.Close(door.X, door.Row);
            return;
        }
        land.Open(door.X, door.Row);
        land.Open(door.Threshold.X, door.Threshold.Row);
    }

    /// <summary>Marks a way with two posts. The lower way goes down into the woods.</summary>
    void MarkWay(Doorway door)
    {
        var middle = door.X * Tile + Tile / 2;
        var top = door.Row * Tile;
        var post = pictures["temple/post"];
        switch (door.Side)
        {
            case Direction.Down:
                layout.Stand(post, middle - 16, top + Tile);
                layout.Stand(post, middle + 16, top + Tile);
                for (var row = door.Row + 1; row < area.Bottom; row++)
                    layout.Lay(pictures["temple/steps"], door.X * Tile, row * Tile);
                break;
            case Direction.Left or Direction.Right:
                layout.Stand(post, middle, top + 8);
                layout.Stand(post, middle, top + 46);
                break;
        }
    }

    // ---- Floor

    /// <summary>
    /// The kind of floor and mosaic: there are two, so that two rooms differ even in the same season.
    /// </summary>
    int FloorKind => site.Map.Number % 2;

    void LayFloor()
    {
        foreach (var (x, row) in area.Cells)
            if (!land.IsWall(x, row))
                layout.Lay(
                    land.FloorAt(x, row) == Floor.Path
                        ? pictures["temple/way"]
                        : pictures[$"temple/floor-{2 * land.Pick(Floors, x, row, question: 3) + FloorKind}"],
                    x * Tile,
                    row * Tile
                );
    }

    void GrowCreepers()
    {
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (land.FloorAt(x, row) == Floor.Moss && land.Chance(x, row, question: 11) < CreeperShare)
                layout.LayAround(
                    pictures[$"temple/creeper-{land.Pick(Creepers, x, row, question: 12)}"],
                    x * Tile,
                    row * Tile
                );
    }

    void LayMosaic()
    {
        var middle = site.Map.Camera ?? (X: land.Width / 2f, Y: 1 - land.Height / 2f);
        layout.LayAround(pictures[$"temple/mosaic-{FloorKind}"], (int)(middle.X * Tile), (int)((1 - middle.Y) * Tile));
    }

    // ---- Walls

    void LayFronts()
    {
        foreach (var (x, row) in area.Cells)
        {
            if (!land.IsFront(x, row))
                continue;
            var end = (land.IsWall(x - 1, row), land.IsWall(x + 1, row)) switch
            {
                (false, false) => "-both",
                (false, true) => "-left",
                (true, false) => "-right",
                _ => "",
            };
            walls.LayFront($"front-{land.Pick(Fronts, x, row, question: 4)}{end}", x, row);
        }
    }

    void HangIvy()
    {
        foreach (var (x, row) in area.Cells)
            if (
                land.IsFront(x, row)
                && land.Chance(x, row, question: 13) < IvyShare
                && !land.Doors.Any(door => door.X == x && door.Row == row)
            )
                layout.LayWall(
                    pictures[x % 2 == 0 ? "temple/ivy-3" : "temple/ivy-4"],
                    x * Tile - 8 + (int)(land.Chance(x, row, question: 14) * 16),
                    row * Tile - 16
                );
    }

    /// <summary>
    /// Fills the corners: things lean on the upper walls, behind everybody; things in the lower corners are flat.
    /// </summary>
    void FillCorners()
    {
        foreach (var (x, row) in area.Cells)
        {
            var side = (land.IsWall(x - 1, row) ? -1 : 0) + (land.IsWall(x + 1, row) ? 1 : 0);
            if (side == 0 || !land.IsInside(x, row) || site.Map.ThingsAt(x, row).Any())
                continue;
            var middle = x * Tile + Tile / 2;
            if (land.IsWall(x, row - 1))
                PutIntoWall(
                    (x, row - 1),
                    middle + side * 3,
                    row * Tile + 9,
                    leaning => leaning.Add(new Sprite($"temple/lean-{x % 2}"))
                );
            else if (land.IsWall(x, row + 1))
                layout.Set(pictures["temple/heap"], middle - side * 3, row * Tile + 17);
        }
    }

    /// <summary>Puts a sleeping slime on a corner of the wall, where no torch keeps it awake.</summary>
    void PutSlimeToBed()
    {
        var beds = area
            .Cells.Where(cell =>
                land.Contains(cell.X, cell.Row)
                && land.IsFront(cell.X, cell.Row)
                && land.IsWall(cell.X - 1, cell.Row) != land.IsWall(cell.X + 1, cell.Row)
                && land.IsInside(cell.X, cell.Row + 1)
                && !site.Map.ThingsAt(cell.X, cell.Row + 1).Any()
            )
            .ToList();
        if (beds.Count == 0)
            return;
        var (x, row) = beds.MinBy(cell => cell.Row + land.Chance(cell.X, cell.Row, question: 15));
        PutIntoWall((x, row), x * Tile + Tile / 2, row * Tile - 12, Settle, isAsleep: true);

        static void Settle(SceneObject slime)
        {
            var season = slime.Parent!.Get<Landscape>()!.Season;
            slime.Add(new Sprite());
            var sleeper = slime.Add(new Animator(Sleeper));
            if (slime.Game.Pictures.Subject(Sleeper).Clips.ContainsKey(season))
                sleeper.Play(season);
            var dreams = slime.AddChild("Dreams");
            dreams.LocalPosition = new Vector2(0.4f, 0.8f);
            dreams.Add(new Particles("sleepy_mushroom/Sleeping")).Play();
        }
    }

    /// <summary>Puts something at a cell of the wall. A hero who runs into that cell meets it.</summary>
    void PutIntoWall((int X, int Row) wall, int x, int foot, Action<SceneObject> settle, bool isAsleep = false) =>
        layout.Inhabit(
            x,
            foot,
            foot,
            thing =>
            {
                settle(thing);
                thing.Add(new Lodger { Wall = new Vector2Int(wall.X, wall.Row), IsAsleep = isAsleep });
            }
        );
}
