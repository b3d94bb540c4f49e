using Velmora.Props;

namespace Velmora.House;

/// <summary>A piece that stands in the way.</summary>
public sealed class HouseFurniture(DecorationItemPrefab piece) : Block
{
    public override void UpdateDepth(int row, int extra = 0) => piece.SetDepth(row);
}
