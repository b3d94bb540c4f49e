using Velmora.UI;

namespace Velmora.Props;

/// <summary>A coin, which spins until it is taken.</summary>
[Template("IT-CoinBronze", "art=coin type=Bronze")]
[Template("IT-CoinSilver", "art=coin type=Silver")]
[Template("IT-CoinGold", "art=coin type=Gold")]
[Template("IT-CoinBlue", "art=coin type=Blue")]
[Template("IT-CoinRainbow", "art=coin type=Rainbow")]
public sealed class ItemDropCoin : ItemDrop
{
    /// <summary>A taken coin shows itself over the hero's head for so long, and then flies to the purse.</summary>
    const float ShownSeconds = 0.25f;

    /// <inheritdoc cref="ShownSeconds"/>
    const float FlightSeconds = 0.35f;

    ItemManager.CoinType coinType;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        coinType = parameters.One<ItemManager.CoinType>("type");
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        Animator.Play(coinType.ToString());
    }

    public override void Drop(Vector2Int cell, Vector2? target = null)
    {
        base.Drop(cell, target);
        Game.Mixer.Play("misc_coin_drop", at: Object.Position);
    }

    protected override void AnimateCollect()
    {
        base.AnimateCollect();
        if (ScreenIngame.Instance.Top.Purse is not { } purse)
            return;
        Sprite.Order = DrawingOrder.AboveTrees;
        Object.MoveTo(Game.Canvas.ToWorld(purse) - Risen, FlightSeconds).Ease(Ease.InQuad).Delay(ShownSeconds);
    }

    protected override void OnCollect()
    {
        Pay(SaveManager.Instance.Wallet.Coins, Prices.coinsDropValue[(int)coinType]);
        Game.Mixer.Play("misc_coin_get", at: Object.Position);
    }
}
