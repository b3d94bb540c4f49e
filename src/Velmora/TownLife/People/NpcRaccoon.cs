using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// A raccoon that bumps into people, so that coins fall out of their purse. The coins are never lost, even if the hero
/// leaves them there.
/// </summary>
[Template("NPC-Raccoon", "art=raccoon")]
public sealed class NpcRaccoon : Npc
{
    const int MostCoins = 2;

    readonly SmallTalk talk = new(ScreenDialogue.NpcName.Raccoon, "DialogueRaccoon", 2);

    public bool isFirstInteraction = true;

    protected override void Talk()
    {
        var hasSpilled = KnockOut(isFirstInteraction ? MostCoins : Game.Random.Between(0, MostCoins));
        isFirstInteraction = false;
        if (hasSpilled)
            talk.Next();
        else
            ScreenDialogue.Instance.StartDialogue(ScreenDialogue.NpcName.Raccoon, "DialogueRaccoonNothing");
    }

    /// <summary>
    /// Drops coins around the hero: no more than the player has, and no more than there are free cells.
    /// </summary>
    /// <returns>Whether any coins were dropped.</returns>
    static bool KnockOut(int coins)
    {
        var hero = GameManager.Instance.player;
        var save = SaveManager.Instance;
        var dropped = ItemManager.Instance.DropCoins(
            ItemManager.CoinType.Bronze,
            hero.PositionTransform,
            hero.currentPosIndex,
            Math.Min(coins, save.Coins),
            distance: 1,
            isDiffuse: false,
            areOwed: true
        );
        if (dropped == 0)
            return false;
        save.Wallet.Coins.Spill(dropped);
        hero.AnimateFadeToRed();
        return true;
    }
}
