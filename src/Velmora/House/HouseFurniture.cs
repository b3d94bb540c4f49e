using Velmora.Props;

namespace Velmora.House;

/// <summary>A piece of furniture that blocks its cells.</summary>
public sealed class HouseFurniture(DecorationItemPrefab piece) : Block
{
    public override void UpdateDepth(int row, int extra = 0) => piece.SetDepth(row);
}
