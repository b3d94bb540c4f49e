using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// A finger on a stone that is further away: the hero walks to the stone, then pushes it as long as the finger stays.
/// </summary>
sealed class ReachingHand(PuzzleStone stone) : Hand
{
    /// <summary>
    /// Seconds before the hero pushes a stone to which he has walked. It can't be pulled back, so the player first sees
    /// the direction and can still let go.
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
        // The first push may have brought the stone onto its plate, where it stays until the player presses anew.
        if (stone.currentPosIndex != begin && stone.IsOnPlate)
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
