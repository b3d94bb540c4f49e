namespace Velmora.Props;

[Template("IT-Gem", "art=gem")]
public sealed class ItemDropGem : ItemDrop
{
    protected override void OnCollect()
    {
        SaveManager.Instance.Wallet.Gems.Earn(Prices.gemDropValue);
        Game.Mixer.Play("misc_coin_get", at: Object.Position);
    }
}
