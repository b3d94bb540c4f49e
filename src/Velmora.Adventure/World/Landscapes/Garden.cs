namespace Velmora.World.Landscapes;

/// <summary>Puts up fences, gates and lanterns around the Forest's stages, and plants their trees.</summary>
sealed class Garden(Terrain land, Layout layout, PictureBook pictures, Func<int, int, bool> isRock)
{
    const int Tile = Layout.Tile;

    /// <summary>Puts up fences on all barriers that aren't water.</summary>
    public void PutUpFences()
    {
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
        {
            if (!land.IsBarrier(x, row) || land.FloorAt(x, row) == Floor.Water)
                continue;
            var links = 0;
            for (var k = 0; k < Terrain.Neighbours.Length; k++)
            {
                var (right, down) = Terrain.Neighbours[k];
                if (land.IsBarrier(x + right, row + down) || land.IsWall(x + right, row + down))
                    links |= 1 << k;
            }
            var foot = row * Tile + 28;
            layout.Stand(pictures[$"fence/{links}"], x * Tile, foot - 38, foot);
        }
    }

    /// <summary>
    /// Puts up lanterns beside an upper door, and posts beside a gap in a hedge. The doors themselves are things of the
    /// map.
    /// </summary>
    public void PutUpPosts()
    {
        foreach (var door in land.Doors)
            PutUpPosts(door);
    }

    void PutUpPosts(Doorway door)
    {
        var (left, top) = (door.X * Tile, door.Row * Tile);
        switch (door.Side)
        {
            case Direction.Up:
                foreach (var middle in new[] { left + 16 - 36, left + 16 + 36 })
                {
                    LayShadow("shadow/8", middle, top + Tile + 8);
                    layout.Stand(pictures["lantern/lantern"], middle, top + Tile + 8);
                }
                break;
            case Direction.Down:
                layout.Stand(pictures["gate/low-open"], left - 12, top - 34, top + Tile + 4);
                break;
            case Direction.Left or Direction.Right:
                layout.Stand(pictures["gate/side-open"], left - 12, top - 34, top + 4);
                // The front post stands in the hedge below.
                var post = pictures["gate/post"];
                layout.Stand(post, left + 16 - (int)post.Size.X / 2, top + 46 - (int)post.Size.Y, top + 66);
                break;
        }
    }

    /// <summary>Plants tall trees in the hedges, where they hide nobody, and returns the points where they stand.</summary>
    public List<(int X, int Y)> PlantTrees()
    {
        Picture[] trees =
        [
            pictures["forest_tree/leaf"],
            pictures["fir/fir"],
            pictures["forest_tree/blossom"],
            pictures["fir/tall"],
        ];
        var feet = new List<(int, int)>();
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
        {
            if (isRock(x, row - 1) || !land.IsWall(x, row) || !land.IsWall(x, row - 1) || !land.IsWall(x, row - 2))
                continue;
            var openLeft = !land.IsWall(x - 1, row);
            var openRight = !land.IsWall(x + 1, row);
            if (
                row % 4 != (int)(land.Chance(x, 0, 70) * 6)
                || openLeft == openRight
                || IsNearGate(x, row)
                || land.HasSurroundings
            )
                continue;

            var middle = x * Tile + 16 + (openLeft ? 10 : -10);
            var foot = row * Tile + 34;
            LayShadow("shadow/20", middle, foot);
            layout.Stand(trees[land.Pick(trees.Length, x, row, 71)], middle, foot);
            feet.Add((middle, foot));
        }
        return feet;
    }

    void LayShadow([ContentName(ContentKind.Picture)] string name, int middle, int foot)
    {
        var shadow = pictures[name];
        layout.Stand(shadow, middle - (int)shadow.Pivot.X, foot - (int)shadow.Pivot.Y, foot - 1);
    }

    bool IsNearGate(int x, int row)
    {
        return land.Doors.Any(door => IsNear(door.X, door.Row) || IsNear(door.Threshold.X, door.Threshold.Row));

        bool IsNear(int gateX, int gateRow) => Math.Abs(gateX - x) <= 1 && gateRow - row is >= -2 and <= 1;
    }
}
