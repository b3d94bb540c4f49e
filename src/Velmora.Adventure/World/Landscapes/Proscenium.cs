namespace Velmora.World.Landscapes;

/// <summary>
/// What surrounds a stage on which somebody performs: lamps round its frame, a drape and a chandelier above it, and the
/// orchestra below.
/// </summary>
sealed class Proscenium(Site site)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from one musician to the next.</summary>
    const int Seat = 42;

    /// <summary>
    /// How far below the stage's middle the light is that falls into the hall, in pixels: walls take none.
    /// </summary>
    const int LowerLight = 56;

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    public void Build()
    {
        var floor = site.Area.Cells.Where(cell => !site.Land.IsWall(cell.X, cell.Row)).ToList();
        var (left, right) = (floor.Min(cell => cell.X), floor.Max(cell => cell.X) + 1);
        var (top, bottom) = (floor.Min(cell => cell.Row), floor.Max(cell => cell.Row) + 1);
        var middle = (left + right) * Tile / 2;
        layout.SetBeneath(pictures["proscenium/spill"], middle, (top + bottom) * Tile / 2 + LowerLight);
        HangDrape(middle, (top - 2) * Tile);
        PutUpLamps(left - 1, top - 2, right, bottom);
        PutUpFootlights(left, right, bottom * Tile);
        SeatOrchestra(middle, (bottom + 2) * Tile);
    }

    void HangDrape(int middle, int frame)
    {
        layout.SetBeneath(pictures["proscenium/drape"], middle, frame + 36);
        DrapeEnd.HangBoth(layout, middle, frame + 36);
        layout.SetBeneath(pictures["concert_house/chandelier"], middle, frame - 4);
    }

    /// <summary>
    /// Sets a lamp into each cell of the frame, except where the footlights stand. A flash runs up from there.
    /// </summary>
    void PutUpLamps(int left, int top, int right, int bottom)
    {
        for (var row = top; row <= bottom; row++)
        for (var x = left; x <= right; x++)
            if (row == top || x == left || x == right)
                StageLamp.Mount(layout, x * Tile + Tile / 2, row * Tile + Tile / 2, step: bottom - row);
    }

    void PutUpFootlights(int left, int right, int rail)
    {
        for (var x = left * Tile + Tile / 2; x < right * Tile; x += Tile)
        {
            layout.Set(pictures["proscenium/beam"], x, rail);
            layout.Stand(pictures["proscenium/footlight"], x, rail + 20);
        }
    }

    /// <summary>Seats the musicians in a flat bow that is open towards the stage.</summary>
    void SeatOrchestra(int middle, int stage)
    {
        layout.SetBeneath(pictures["proscenium/pit"], middle, stage + 87);
        for (var place = -3; place <= 3; place++)
        {
            var (x, y) = (middle + place * Seat, stage + 52 - 2 * place * place);
            layout.SetBeneath(pictures["proscenium/desk"], x + (place > 0 ? -Seat : Seat) / 2, y - 8);
            Onlooker.Settle(layout, "fairgoers", x, y, light: HouseWing.InTheDark, plays: $"Back{place + 4}");
        }
    }
}
