using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>The coins that fall around a beaten enemy.</summary>
/// <param name="isDark">They are as dark as the place in which they lie.</param>
sealed class CoinDrop(CoinTable table, bool isDark)
{
    public int Draw() => table[Game.Current.Random.Between(1, 100)];

    /// <summary>A lucky hero gets twice as many.</summary>
    /// <param name="draw">Says how many there are.</param>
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
