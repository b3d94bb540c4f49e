namespace Velmora.World.Landscapes;

/// <summary>Puts up fences, gates and lanterns around the Forest's stages, and plants their trees.</summary>
sealed class Garden(Terrain land, Layout layout, PictureBook pictures, Func<int, int, bool> isRock)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from the middle of an upper door to the lanterns beside it.</summary>
    const int LanternsBeside = 36;

    /// <summary>Pixels from the upper edge of a cell down to the foot of its fence.</summary>
    const int FenceFoot = 28;

    const int FenceHeight = 38;

    /// <summary>Pixels by which an open gate's picture begins above its cell.</summary>
    const int GateRise = 34;

    /// <summary>Pixels from the upper edge of a gap in a hedge down to the foot of its front post.</summary>
    const int PostFoot = 46;

    /// <summary>
    /// Pixels from the upper edge of a gap down to where the front post counts as standing, because the hedge below
    /// mustn't hide it.
    /// </summary>
    const int PostDepth = 66;

    /// <summary>
    /// Pixels from the upper edge of a cell down to the foot of its tall tree. Further down, the tree would stand
    /// before a mount that puts its head into the hedge.
    /// </summary>
    const int TreeFoot = Layout.Feet;

    /// <summary>Pixels by which a tall tree stands further in the hedge than the middle of its cell.</summary>
    const int TreeInset = 10;

    /// <summary>Puts up fences on all barriers that aren't water.</summary>
    /// <param name="hasView">
    /// Whether there is a view behind the upper fence. It then isn't joined to the wall behind it, because its posts
    /// would stand before the faces of those who look over it.
    /// </param>
    public void PutUpFences(bool hasView = false)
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
                var isJoined = land.IsWall(x + right, row + down) && !(hasView && down < 0);
                if (isJoined || land.IsBarrier(x + right, row + down))
                    links |= 1 << k;
            }
            var foot = row * Tile + FenceFoot;
            layout.Stand(pictures[$"fence/{links}"], x * Tile, foot - FenceHeight, foot);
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
        var left = door.X * Tile;
        var top = door.Row * Tile;
        var centre = left + Tile / 2;
        switch (door.Side)
        {
            case Direction.Up:
                foreach (var middle in (int[])[centre - LanternsBeside, centre + LanternsBeside])
                {
                    LayShadow("shadow/8", middle, top + Tile + 8);
                    layout.Stand(pictures["lantern/lantern"], middle, top + Tile + 8);
                }
                break;
            case Direction.Down:
                layout.Stand(pictures["gate/low-open"], left - 12, top - GateRise, top + Tile + 4);
                break;
            case Direction.Left or Direction.Right:
                layout.Stand(pictures["gate/side-open"], left - 12, top - GateRise, top + 4);
                // The front post stands in the hedge below.
                var post = pictures["gate/post"];
                layout.Stand(post, centre - (int)post.Size.X / 2, top + PostFoot - (int)post.Size.Y, top + PostDepth);
                break;
        }
    }

    /// <summary>
    /// Plants tall trees in the hedges, where they hide nobody, and returns the points where they stand.
    /// </summary>
    public List<(int X, int Y)> PlantTrees()
    {
        if (land.HasSurroundings)
            return [];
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
            // In two of three columns a tree stands in every fourth row, in the others there is none.
            if (row % 4 != land.Pick(6, x, 0, question: 70) || openLeft == openRight || IsNearGate(x, row))
                continue;

            var middle = x * Tile + Tile / 2 + (openLeft ? TreeInset : -TreeInset);
            var foot = row * Tile + TreeFoot;
            LayShadow("shadow/20", middle, foot);
            layout.Stand(trees[land.Pick(trees.Length, x, row, question: 71)], middle, foot);
            feet.Add((middle, foot));
        }
        return feet;
    }

    void LayShadow([ContentName(ContentKind.Picture)] string name, int middle, int foot) =>
        layout.StandAt(pictures[name], middle, foot, before: -1);

    bool IsNearGate(int x, int row)
    {
        return land.Doors.Any(door => IsNear(door.X, door.Row) || IsNear(door.Threshold.X, door.Threshold.Row));

        bool IsNear(int gateX, int gateRow) => Math.Abs(gateX - x) <= 1 && gateRow - row is >= -2 and <= 1;
    }
}
