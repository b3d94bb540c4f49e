namespace Velmora.World.Landscapes;

/// <summary>
/// The marble foyer around the rooms: stairs come down under an arch, between trees in tubs and candles.
/// </summary>
sealed class Foyer(HouseWing wing, Storey storey)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels from the place's walls to the middle of the stairs.</summary>
    const int StairsBeside = 202;

    readonly int top = storey.Row * Tile;

    public void Furnish()
    {
        var middle = wing.Edge + StairsBeside;
        for (var row = 1; row <= HouseWing.FloorRows; row++)
            foreach (var half in (ReadOnlySpan<int>)[-1, 1])
                wing.Lay("concert_house/carpet-down", middle + half * Tile / 2, top + row * Tile + Tile / 2);
        wing.Stand("concert_house/arch", middle, top);
        wing.Stand("concert_house/stairs", middle, top + 52);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var beside = middle + side * 86;
            wing.Stand("concert_house/pillar", beside, top + 8);
            wing.Stand("concert_house/tub", beside, top + 180);
            wing.Stand("concert_house/candelabrum", middle + side * 52, top + 250);
            wing.Stand("concert_house/tub-far", beside, top + 330);
        }
    }
}
