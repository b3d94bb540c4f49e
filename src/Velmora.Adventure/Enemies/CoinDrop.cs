using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>The coins that fall around a beaten enemy.</summary>
/// <param name="isDark">Whether the coins are as dark as the place in which they lie.</param>
sealed class CoinDrop(CoinTable table, bool isDark)
{
    /// <summary>Returns a number of coins by chance.</summary>
    public int PickCount() => table[Game.Current.Random.Between(1, 100)];

    public void Drop(Enemy enemy, int count) =>
        ItemManager.InstanceOrNull?.DropCoins(
            ItemManager.CoinType.Bronze,
            enemy.Object.LocalPosition,
            enemy.currentPosIndex,
            count,
            distance: 1,
            isDark,
            enemy.Place
        );
}
