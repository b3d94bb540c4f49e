namespace Velmora.TownLife;

/// <summary>Behind the counter: whoever speaks to him sees what he sells.</summary>
[Template("NPC-ClothesKeeper", "store=Clothes art=sheep")]
[Template("NPC-AccessoriesKeeper", "store=Accessories art=magpie")]
[Template("NPC-MountsKeeper", "store=Mounts art=hedgehog")]
public sealed class Storekeeper : Npc
{
    Store.StoreType storeType;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        storeType = parameters.One("store", Store.StoreType.Clothes);
    }

    protected internal override void Join(Location place)
    {
        if (place is Store store)
            store.npc = this;
    }

    protected override void Talk() => Assortment.Show(storeType);
}
