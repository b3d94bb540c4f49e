namespace Velmora.World.Landscapes;

/// <summary>Lays small flat things in the grass and on paths. They stop nobody.</summary>
sealed class Dressing(Terrain land, Layout layout, PictureBook pictures)
{
    const int Tile = Layout.Tile;

    static readonly string[] stones = ["undergrowth/pebbles", "undergrowth/pebbles-flat", "undergrowth/pebbles-three"];

    public void Lay(List<(int X, int Row)> cells)
    {
        foreach (var (x, row) in cells)
        {
            var luck = land.Chance(x, row, question: 20);
            var (right, down) = (
                (int)(land.Chance(x, row, question: 21) * 14),
                (int)(land.Chance(x, row, question: 22) * 14)
            );
            var (left, top) = (x * Tile + right, row * Tile + down);
            switch (land.FloorAt(x, row))
            {
                case Floor.Slab:
                    layout.Lay(pictures[$"ground/slab-{land.Pick(4, x, row, question: 6)}"], x * Tile, row * Tile);
                    break;
                case Floor.Path when luck < 0.3f && land.ArrowAt(x, row) is null:
                    var dry = pictures[$"ground/dry-{(int)(luck * 10)}"];
                    layout.Lay(dry, x * Tile + 16 - (int)dry.Size.X / 2, row * Tile + down / 2 + 6);
                    break;
                case Floor.Grass or Floor.Moss:
                    Grow(x, row, left, top, luck);
                    break;
            }
        }
    }

    /// <summary>Lets plants grow in a cell of grass, but flowers only where no path or other edge is near.</summary>
    void Grow(int x, int row, int left, int top, float luck)
    {
        if (IsBeside(x, row, Floor.Path) && luck < 0.1f)
            // Pebbles lie in a lower corner. In the middle, a hero in the cell below would wear them as a hat.
            layout.Lay(
                pictures[stones[land.Pick(stones.Length, x, row, question: 24)]],
                x * Tile + (luck < 0.05f ? 0 : 15),
                row * Tile + 20
            );
        else if (IsBeside(x, row, Floor.Path) || IsBeside(x, row, Floor.Earth) || IsBeside(x, row, Floor.Slab))
            return;
        else if (luck < 0.26f)
            layout.Lay(
                land.Pick(3, x, row, question: 23) switch
                {
                    0 => pictures["undergrowth/flowers-cream"],
                    1 => pictures["undergrowth/flowers-petal"],
                    _ => pictures["undergrowth/flowers-violet"],
                },
                left,
                top
            );
        else if (luck < 0.5f && land.IsWall(x, row - 1))
            layout.Lay(pictures["undergrowth/fern"], left - 4, top);
        else if (luck < 0.8f)
            layout.Lay(pictures["undergrowth/tuft"], left + 4, top + 4);
    }

    bool IsBeside(int x, int row, Floor floor)
    {
        foreach (var (right, down) in Terrain.Neighbours)
            if (land.FloorAt(x + right, row + down) == floor)
                return true;
        return false;
    }
}
