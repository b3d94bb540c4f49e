using Velmora.Play;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// A finger on a stone beside the hero: he pushes the stone as long as the finger stays, or until it lies on a plate.
/// If the finger moves along, the stone is pushed until it lies below the finger.
/// </summary>
sealed class PushingHand(PuzzleStone stone) : Hand
{
    /// <summary>Seconds for which the stone rests in each cell, so that the player can let go of it there.</summary>
    const float RestSeconds = 0.3f;

    readonly Direction way = Hero.currentPosIndex.DirectionTo(stone.currentPosIndex);
    bool isOver;

    static double Now => Game.Current.Time.Game.Now;

    public override void Begin() => Input.Lead(Push());

    public override Hand Lead(Touch touch, Vector2 place, Location here)
    {
        var under = CellAt(place, here);
        var left = Vector2.Dot(under.Centre - stone.currentPosIndex.Centre, way.ToVector2());
        if (left > 0 || Input.IsResting(touch))
            return this;
        Input.Lead(Errand.Halt());
        return new PointingHand(under);
    }

    public override void LetGo() => isOver = true;

    /// <summary>Whether something is about to hit the hero where the stone lies now, but not where he stands.</summary>
    bool LeadsIntoShot => IsStruck(stone.currentPosIndex) && !IsStruck(Hero.currentPosIndex);

    static bool IsStruck(Vector2Int cell) => LocationManager.Instance.currentLocation!.IsThreatened(cell);

    IEnumerator<Order> Push()
    {
        var cell = stone.currentPosIndex;
        yield return Order.Press(way);
        while (!isOver)
        {
            if (stone.currentPosIndex == cell)
            {
                yield return Order.Hold;
                continue;
            }
            for (var begin = Now; !isOver && (stone.IsOnPlate || Now < begin + RestSeconds || LeadsIntoShot); )
            {
                if (stone.isMoving || Hero.isMoving)
                    begin = Now;
                yield return Order.Stop;
            }
            cell = stone.currentPosIndex;
            if (!isOver)
                yield return Order.Press(way);
        }
        yield return Order.Stop;
    }
}
