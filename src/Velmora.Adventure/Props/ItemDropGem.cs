namespace Velmora.Props;

/// <summary>A gem, which belongs to the hero as soon as he steps on its cell.</summary>
[Template("IT-Gem", "art=gem")]
public sealed class ItemDropGem : ItemDrop
{
    protected override void OnCollect()
    {
        Pay(SaveManager.Instance.Wallet.Gems, Prices.gemDropValue);
        Game.Mixer.Play("misc_coin_get", at: Object.Position);
    }
}
