using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A counter. If the hero runs into it, the shop opens.</summary>
[Template("IP-ClothesDesk", "art=clothes_goods/desk size=5x1")]
[Template("IP-AccessoriesDesk", "art=jewel_goods/desk size=5x1 light=1")]
[Template("IP-MountsDesk", "art=stable_goods/desk size=5x1")]
[Template("IP-ArcadeDesk", "art=arcade_goods/desk size=4x1")]
public sealed class StoreDesk : InteractableProp
{
    readonly LateAnswer answer;
    StoreKind? store;

    public StoreDesk() => answer = new LateAnswer(this, Furnishing.AnswerSeconds, ShowMessage);

    protected override void Build(Parameters parameters) => Furnishing.Build(Object, parameters);

    protected internal override void Join(Location place)
    {
        base.Join(place);
        store = (place as Store)?.Kind;
    }

    public override void Hit() => answer.Begin();

    public void ShowMessage()
    {
        StoreShops.Open(store);
        if (store?.Shop is null)
            WakeKeeper();
    }

    /// <summary>Nothing is sold at this counter, but the machine behind it wakes up.</summary>
    void WakeKeeper()
    {
        foreach (var cell in CellsAt(currentPosIndex))
            Grid.ThingAt<ChangeMachine>(cell + Direction.Up)?.Hit();
    }
}
