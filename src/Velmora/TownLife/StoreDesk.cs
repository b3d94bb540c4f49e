using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A counter: a bump against it calls its keeper's goods up.</summary>
[Template("IP-ClothesDesk", "store=Clothes art=clothes_goods/desk size=5x1")]
[Template("IP-AccessoriesDesk", "store=Accessories art=jewel_goods/desk size=5x1 light=1")]
[Template("IP-MountsDesk", "store=Mounts art=stable_goods/desk size=5x1")]
[Template("IP-ArcadeDesk", "store=Minigames art=arcade_goods/desk size=4x1")]
public sealed class StoreDesk : InteractableProp
{
    const float AnswerSeconds = 0.25f;

    readonly LateAnswer answer;

    public StoreDesk() => answer = new LateAnswer(this, AnswerSeconds, ShowMessage);

    public Store.StoreType storeType;

    protected override void Build(Parameters parameters)
    {
        storeType = parameters.One("store", Store.StoreType.Clothes);
        Furnishing.Build(Object, parameters);
    }

    public override void Hit() => answer.Begin();

    public void ShowMessage() => Assortment.Show(storeType);
}
