using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// A finger lies on a stone that is further away: the hero goes up to the stone, and then pushes as long as the finger stays.
/// </summary>
sealed class ReachingHand(PuzzleStone stone) : Hand
{
    /// <summary>
    /// From round a corner the hero first shows where he would push the stone. It can't be pulled back, so the player has this long
    /// to let go.
    /// </summary>
    const float ShownSeconds = 0.5f;

    readonly Vector2Int begin = stone.currentPosIndex;
    double? arrived;

    static double Now => Game.Current.Time.Game.Now;

    public override Hand? Lead(Touch touch, Vector2 place, Location here)
    {
        if (!Input.IsResting(touch))
            return touch.IsMouse ? new PointingHand(begin) : Steer(touch);
        if (Input.IsLed || Hero.isMoving || stone.isMoving || !stone.currentPosIndex.IsBeside(Hero.currentPosIndex))
            return this;
        arrived ??= Now;
        return stone.currentPosIndex != begin || Now >= arrived + ShownSeconds ? new PushingHand(stone) : this;
    }

    static Hand? Steer(Touch touch)
    {
        Input.Finger.Take(touch);
        return null;
    }
}
