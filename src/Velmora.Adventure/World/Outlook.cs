namespace Velmora.World;

/// <summary>
/// Lets a tall window show more of what comes while a finger pulls the hero up: bars cover the window's upper end, and
/// the hand its lower one. The view leads slowly, stays ahead when the hero turns aside, and rests in a fight.
/// </summary>
sealed class Outlook
{
    /// <summary>
    /// The furthest that the view leads, in cells. The hero is then seen in the middle of the window.
    /// </summary>
    const float MostCells = 2.5f;

    /// <summary>How quickly the view leads ahead.</summary>
    const float CellsPerSecond = 1;

    /// <summary>
    /// On the hero's way down, the view returns more quickly, because he needs to see what lies below him.
    /// </summary>
    const float CellsPerSecondBack = 2.5f;

    /// <summary>An enemy within this distance, in cells, is one that the hero fights.</summary>
    const int FightReach = 3;

    /// <summary>How far the view leads at the moment, in cells.</summary>
    public float Lead { get; private set; }

    public void Forget() => Lead = 0;

    public void Follow(Player hero, float seconds)
    {
        if (!hero.isMoving || hero.lastMoveDirection.Y == 0 || IsInFight(hero))
            return;
        var isPulledUp = hero.lastMoveDirection.Y > 0 && hero.Game.Input.Device == InputDevice.Finger;
        Lead = Math.Clamp(Lead + (isPulledUp ? CellsPerSecond : -CellsPerSecondBack) * seconds, 0, MostCells);
    }

    static bool IsInFight(Player hero)
    {
        if (LocationManager.Instance.currentStage is { } stage)
            foreach (var enemy in stage.enemies)
                if (!enemy.dead && enemy.currentPosIndex.IsAround(hero.currentPosIndex, FightReach))
                    return true;
        return false;
    }
}
