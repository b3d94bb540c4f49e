namespace Velmora.World.Landscapes;

/// <summary>Lays small flat things in the grass and on paths. They stop nobody.</summary>
sealed class Dressing(Terrain land, Layout layout, PictureBook pictures)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which a plant may lie to the right and below its cell's upper left corner.</summary>
    const int Scatter = 14;

    /// <summary>How many pictures there are of stone slabs.</summary>
    const int Slabs = 4;

    /// <summary>How many pictures there are of dry patches.</summary>
    const int DryPatches = 3;

    /// <summary>The share of a path's cells on which each of the dry patches lies.</summary>
    const float DryPatchShare = 0.1f;

    /// <summary>The share of the cells beside a path with pebbles in a corner.</summary>
    const float PebbleShare = 0.1f;

    /// <summary>The share of the other cells of grass with flowers.</summary>
    const float FlowerShare = 0.26f;

    /// <summary>The share of those cells with flowers or, below a wall, a fern.</summary>
    const float FernShare = 0.5f;

    /// <summary>The share of those cells in which anything grows; what is neither flower nor fern is a tuft.</summary>
    const float GrownShare = 0.8f;

    static readonly string[] stones = ["undergrowth/pebbles", "undergrowth/pebbles-flat", "undergrowth/pebbles-three"];

    static readonly string[] flowers =
    [
        "undergrowth/flowers-cream",
        "undergrowth/flowers-petal",
        "undergrowth/flowers-violet",
    ];

    public void Lay(List<(int X, int Row)> cells)
    {
        foreach (var (x, row) in cells)
        {
            var luck = land.Chance(x, row, question: 20);
            switch (land.FloorAt(x, row))
            {
                case Floor.Slab:
                    layout.Lay(pictures[$"ground/slab-{land.Pick(Slabs, x, row, question: 6)}"], x * Tile, row * Tile);
                    break;
                case Floor.Path when luck < DryPatches * DryPatchShare && land.ArrowAt(x, row) is null:
                    var dry = pictures[$"ground/dry-{(int)(luck / DryPatchShare)}"];
                    layout.Lay(dry, x * Tile + Tile / 2 - (int)dry.Size.X / 2, row * Tile + DownAt(x, row) / 2 + 6);
                    break;
                case Floor.Grass or Floor.Moss:
                    Grow(x, row, luck);
                    break;
            }
        }
    }

    /// <summary>Lets plants grow in a cell of grass, but only where no path or other edge is near.</summary>
    /// <param name="luck">A number from 0 to 1 that decides what grows there.</param>
    void Grow(int x, int row, float luck)
    {
        if (IsBeside(x, row, Floor.Path))
        {
            if (luck < PebbleShare)
                LayPebbles(x, row, isLeft: luck < PebbleShare / 2);
            return;
        }
        if (IsBeside(x, row, Floor.Earth) || IsBeside(x, row, Floor.Slab))
            return;
        var left = x * Tile + (int)(land.Chance(x, row, question: 21) * Scatter);
        var top = row * Tile + DownAt(x, row);
        if (luck < FlowerShare)
            layout.Lay(pictures[flowers[land.Pick(flowers.Length, x, row, question: 23)]], left, top);
        else if (luck < FernShare && land.IsWall(x, row - 1))
            layout.Lay(pictures["undergrowth/fern"], left - 4, top);
        else if (luck < GrownShare)
            layout.Lay(pictures["undergrowth/tuft"], left + 4, top + 4);
    }

    /// <summary>
    /// Lays pebbles into a lower corner of a cell. In the middle, a hero in the cell below would wear them as a hat.
    /// </summary>
    void LayPebbles(int x, int row, bool isLeft) =>
        layout.Lay(
            pictures[stones[land.Pick(stones.Length, x, row, question: 24)]],
            x * Tile + (isLeft ? 0 : 15),
            row * Tile + 20
        );

    /// <summary>Returns how far down in its cell a plant begins, in pixels.</summary>
    int DownAt(int x, int row) => (int)(land.Chance(x, row, question: 22) * Scatter);

    bool IsBeside(int x, int row, Floor floor)
    {
        foreach (var (right, down) in Terrain.Neighbours)
            if (land.FloorAt(x + right, row + down) == floor)
                return true;
        return false;
    }
}
