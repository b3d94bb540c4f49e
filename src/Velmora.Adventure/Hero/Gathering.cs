using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Takes what lies on the hero's way. Once a stage is won, all money that still lies about comes to him, so that he
/// needn't step on each coin.
/// </summary>
sealed class Gathering(Player hero)
{
    /// <summary>The distance from which a magnet pulls things towards the hero, in cells.</summary>
    const int MagnetReach = 2;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Takes what lies on the cell that the hero enters, and what his magnet reaches from there.</summary>
    public void TakeFrom(Vector2Int cell)
    {
        Places.Grid.ItemAt<ItemDrop>(cell)?.Collect();
        if (hero.magnetEnabled)
            Places.Grid.TryGetCollectiblesNearby(cell, MagnetReach);
    }

    /// <summary>
    /// Takes all coins and gems that lie in a stage, if it is won. Call it when it is won, and when something has
    /// landed later.
    /// </summary>
    public void TakeMoney()
    {
        if (!hero.dead && Places.currentStage is { completed: true })
            Places.Grid.TryGetCollectiblesNearby(
                hero.currentPosIndex,
                Math.Max(Places.Grid.Width, Places.Grid.Height),
                static item => item is ItemDropCoin or ItemDropGem
            );
    }
}
