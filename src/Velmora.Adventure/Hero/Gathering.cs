using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Takes what lies on the hero's way. Once a stage is won he also takes money beside him, so that he needn't step on each
/// coin.
/// </summary>
sealed class Gathering(Player hero)
{
    /// <summary>The distance from which a magnet pulls things towards the hero, in cells.</summary>
    const int MagnetReach = 2;

    /// <summary>The distance at which the hero takes coins and gems once a stage is won, in cells.</summary>
    const int ArmsReach = 1;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Takes what lies on the cell that the hero enters, and what he can reach from there.</summary>
    public void TakeFrom(Vector2Int cell)
    {
        Places.Grid.ItemAt<ItemDrop>(cell)?.Collect();
        if (hero.magnetEnabled)
            Places.Grid.TryGetCollectiblesNearby(cell, MagnetReach);
        else
            TakeMoneyAround(cell);
    }

    /// <summary>
    /// Takes coins and gems around the hero, after he has won or when something has landed beside him.
    /// </summary>
    public void TakeMoneyAround()
    {
        if (!hero.dead)
            TakeMoneyAround(hero.currentPosIndex);
    }

    static void TakeMoneyAround(Vector2Int cell)
    {
        if (Places.currentStage is not { completed: true } stage)
            return;
        // At the way on, all that still lies about comes along.
        var isLeaving =
            stage.GetExitDoor() is { open: true, currentPosIndex: var exit } && (cell == exit || cell.IsAround(exit));
        Places.Grid.TryGetCollectiblesNearby(
            cell,
            isLeaving ? Math.Max(Places.Grid.Width, Places.Grid.Height) : ArmsReach,
            static item => item is ItemDropCoin or ItemDropGem
        );
    }
}
