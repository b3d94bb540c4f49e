using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A storekeeper behind the counter. If the hero speaks to him, the shop opens.</summary>
[Template("NPC-ClothesKeeper", "art=sheep")]
[Template("NPC-AccessoriesKeeper", "art=magpie")]
[Template("NPC-MountsKeeper", "art=hedgehog")]
public sealed class Storekeeper : Npc
{
    StoreKind? store;

    /// <summary>Leads to the counter, because the hero can't walk behind it.</summary>
    internal override GridThing Host => Grid.ThingAt<StoreDesk>(currentPosIndex + Direction.Down) ?? (GridThing)this;

    protected internal override void Join(Location place)
    {
        if (place is not Store inside)
            return;
        inside.npc = this;
        store = inside.Kind;
    }

    protected override void Talk() => StoreShops.Open(store);
}
