using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>The coins that fall around a beaten enemy.</summary>
/// <param name="isDark">Whether the coins are as dark as the place in which they lie.</param>
sealed class CoinDrop(CoinTable table, bool isDark)
{
    public int Draw() => table[Game.Current.Random.Between(1, 100)];

    /// <summary>Drops the coins. A lucky hero gets twice as many.</summary>
    /// <param name="draw">Returns the number of coins.</param>
    public void Fall(Enemy enemy, Func<int> draw)
    {
        var luck = GameManager.Instance.player.WillHaveLucky() ? 2 : 1;
        ItemManager.InstanceOrNull?.DropCoins(
            ItemManager.CoinType.Bronze,
            enemy.Object.LocalPosition,
            enemy.currentPosIndex,
            draw() * luck,
            distance: 1,
            isDark,
            enemy.Place
        );
    }
}
