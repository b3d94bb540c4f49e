namespace Velmora.World.Landscapes;

/// <summary>A stage of the Toy world: felt in patches, and around it walls of toy bricks.</summary>
sealed class ToyLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    // The size of a cloth in cells. Below each cloth another one begins.
    const int ClothColumns = 16;
    const int ClothRows = 6;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;
    readonly ToyWalls walls = new(site);

    public void Build()
    {
        foreach (var door in land.Doors)
            if (door.Side == Direction.Up)
                land.Close(door.X, door.Row);
        LayFloor();
        layout.Light = LitBy.Dusk;
        LandscapeKinds.Around(site).Build();
        walls.Build();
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
                && (walls.IsBack(x, row - 1) ? 1 : 0) + (land.IsWall(x - 1, row) ? 2 : 0) is > 0 and var shade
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
