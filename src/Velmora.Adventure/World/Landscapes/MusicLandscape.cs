namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the concert house: a floor of dark lacquer, on which everybody seems to glow, and keyboards all around.
/// </summary>
sealed class MusicLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from the middle of an upper door to the lamps beside it.</summary>
    const int LampsBeside = 64;

    /// <summary>Rows from one light on the floor to the next.</summary>
    const int LightsApart = 5;

    /// <summary>The share of cells that sparkle.</summary>
    const float GlintShare = 0.1f;

    /// <summary>The least distance in pixels from a sparkle to its cell's edge.</summary>
    const int GlintInset = 6;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly KeyboardWalls walls = new(site);

    public void Build()
    {
        layout.Light = LitBy.Dusk;
        LandscapeKinds.Around(site).Build();
        layout.Light = LitBy.Lamps;
        if (site.Map.IsBuilt)
            new Squares(site, "music").Lay();
        else
            LayLacquer();
        layout.Light = LitBy.Dusk;
        walls.PutUp();
        foreach (var door in land.Doors)
            MarkWay(door);
        if (site.Map.Has(MapExtras.Organ))
            PutUpOrgan();
        if (site.Map.Has(MapExtras.Audience))
            new Proscenium(site).Build();
        if (site.Map.IsArena)
            new FrontRow(site, Audience.At(site)).PutUp();
    }

    // ---- On the floor

    void LayLacquer()
    {
        var floor = site.Area.Cells.Where(cell => walls.IsFloor(cell.X, cell.Row)).ToList();
        foreach (var (x, row) in floor)
            layout.Lay(pictures["lacquer/floor"], x * Tile, row * Tile);
        if (site.Map.IsArena)
            LayInlay(floor);
        else
        {
            LayLights();
            LayStaffs();
        }
        LayGlints(floor);
    }

    /// <summary>Lays the inlay in the middle of the arena's open half. The other half belongs to the podium.</summary>
    void LayInlay(List<(int X, int Row)> floor)
    {
        const int lower = 8;
        layout.Set(
            pictures["lacquer/inlay"],
            (floor.Min(cell => cell.X) + floor.Max(cell => cell.X) + 1) * Tile / 2,
            lower * Tile
        );
    }

    /// <summary>Lays light on the floor: moonlight where the house sleeps, else that of lamps above.</summary>
    void LayLights()
    {
        var isQuiet = ConcertHouse.Sleeps(site);
        for (var row = 3; row < land.Height - 2; row += LightsApart)
        {
            var free = Enumerable.Range(0, land.Width).Where(x => IsOpen(x, row)).ToList();
            if (free.Count == 0)
                continue;
            var x = free[land.Pick(free.Count, 0, row, question: 1)];
            var piece = isQuiet ? "moonlight" : $"pool-{land.Pick(4, 1, row, question: 1)}";
            layout.Set(pictures[$"lacquer/{piece}"], x * Tile + Tile / 2, row * Tile + Tile / 2);
        }

        // Whether a light fits here without reaching beyond the walls.
        bool IsOpen(int x, int row) =>
            Enumerable.Range(x - 1, 3).All(column => walls.IsFloor(column, row) && walls.IsFloor(column, row + 1));
    }

    /// <summary>Lets the polished floor sparkle here and there, now and then.</summary>
    void LayGlints(List<(int X, int Row)> floor)
    {
        foreach (var (x, row) in floor)
            if (land.Chance(x, row, question: 5) < GlintShare)
                layout.Animate(
                    "lacquer_glint",
                    x * Tile + GlintInset + land.Pick(Tile - 2 * GlintInset, x, row, question: 6),
                    row * Tile + GlintInset + land.Pick(Tile - 2 * GlintInset, x, row, question: 7),
                    start: land.Chance(x, row, question: 8)
                );
    }

    /// <summary>Lays staves with notes from wall to wall, one near the upper end and one near the lower end.</summary>
    void LayStaffs()
    {
        var rows = Enumerable.Range(1, land.Height - 2).Where(row => Width(row) == Width(row + 1)).ToList();
        if (rows.Count == 0)
            return;
        var widest = rows.Max(Width);
        rows.RemoveAll(row => Width(row) < widest);
        foreach (var row in (int[])[rows[rows.Count / 5], rows[^(1 + rows.Count / 6)]])
            LayStaff(row);

        int Width(int row) => Enumerable.Range(0, land.Width).Count(x => walls.IsFloor(x, row));
    }

    void LayStaff(int row)
    {
        var start = pictures["lacquer/staff-start"];
        var staff = pictures["lacquer/staff"];
        var end = pictures["lacquer/staff-end"];
        var first = Enumerable.Range(0, land.Width).First(x => walls.IsFloor(x, row));
        var last = Enumerable.Range(0, land.Width).Last(x => walls.IsFloor(x, row));
        var wide = (last + 1 - first) * Tile;
        var y = (row + 1) * Tile;
        var count = (int)((wide - start.Size.X - end.Size.X) / staff.Size.X);
        // Between narrow walls, a stave would only be a knot.
        if (count < 1)
            return;
        var left = first * Tile + (wide - (int)(start.Size.X + count * staff.Size.X + end.Size.X)) / 2;
        LayNext(start);
        for (var i = 0; i < count; i++)
            LayNext(staff);
        LayNext(end);
        var note = pictures[land.Pick(2, 0, row, question: 4) == 0 ? "lacquer/note" : "lacquer/note-pair"];
        layout.Set(note, (first + 1 + land.Pick(last - first - 1, 1, row, question: 4)) * Tile, y - 6);

        void LayNext(Picture piece)
        {
            layout.Set(piece, left + (int)piece.Pivot.X, y);
            left += (int)piece.Size.X;
        }
    }

    // ---- Ways

    /// <summary>
    /// Where the lamps before an upper door stand. In an arena they stand at both ends of the row, because the boss
    /// would hide them.
    /// </summary>
    int[] LampsAround(int middle, int row)
    {
        if (!site.Map.IsArena)
            return [middle - LampsBeside, middle + LampsBeside];
        var floor = Enumerable.Range(0, land.Width).Where(x => walls.IsFloor(x, row)).ToList();
        return [floor[0] * Tile + Tile / 2, floor[^1] * Tile + Tile / 2];
    }

    void MarkWay(Doorway door)
    {
        var middle = door.X * Tile + Tile / 2;
        var top = door.Row * Tile;
        switch (door.Side)
        {
            case Direction.Up:
                foreach (var x in LampsAround(middle, door.Row + 1))
                    if (walls.IsFloor(x / Tile, door.Row + 1))
                    {
                        layout.Set(pictures["iron_pole/pool"], x, top + Tile + 8);
                        Stand("iron_pole/iron_pole", x, top + Tile + 6);
                    }
                break;
            case Direction.Down:
                for (var row = door.Row; walls.IsFloor(door.X, row); row++)
                    layout.Lay(pictures["lacquer/carpet-down"], door.X * Tile, row * Tile);
                Stand("concert_door/post", middle - 18, top + 22);
                Stand("concert_door/post", middle + 18, top + 22);
                break;
            default:
                layout.Lay(pictures["lacquer/carpet-across"], door.X * Tile, top);
                Stand("concert_door/post-low", middle, top + 2);
                Stand("concert_door/post-low", middle, top + 32);
                break;
        }
    }

    void Stand([ContentName(ContentKind.Picture)] string name, int x, int foot) =>
        layout.StandAt(pictures[name], x, foot);

    // ---- Organ

    /// <summary>
    /// Puts organ pipes on the edge of the highest wall. They rise from both sides towards the middle.
    /// </summary>
    void PutUpOrgan()
    {
        const int kinds = 6;
        for (var x = 0; x < land.Width; x++)
        {
            var row = Enumerable.Range(-2, land.Height).First(row => row == land.Height - 3 || walls.IsWall(x, row));
            var fromMiddle = Math.Abs(x - land.Width / 2);
            if (row > land.Height / 2 || fromMiddle == land.Width / 2)
                continue;
            var middle = x * Tile + Tile / 2;
            var foot = row * Tile;
            layout.Set(
                pictures[$"organ/pipes-{Math.Max(0, kinds - 1 - fromMiddle)}"],
                middle,
                foot,
                isFlipped: x > land.Width / 2
            );
            layout.Set(pictures["organ/plinth"], middle, foot);
        }
    }
}
