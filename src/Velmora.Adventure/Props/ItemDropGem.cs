namespace Velmora.Props;

[Template("IT-Gem", "art=gem")]
public sealed class ItemDropGem : ItemDrop
{
    protected override void OnCollect()
    {
        Pay(SaveManager.Instance.Wallet.Gems, Prices.gemDropValue);
        Game.Mixer.Play("misc_coin_get", at: Object.Position);
    }
}
