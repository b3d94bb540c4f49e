using Velmora.Play;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// A finger lies on a stone beside the hero, and he pushes the stone as long as it stays. Pulled along, the stone comes to lie
/// below it.
/// </summary>
sealed class PushingHand(PuzzleStone stone) : Hand
{
    readonly Direction way = (stone.currentPosIndex.Centre - Hero.currentPosIndex.Centre).ToDirection();
    bool isOver;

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

    IEnumerator<Order> Push()
    {
        yield return Order.Press(way);
        while (!isOver)
            yield return Order.Hold;
        yield return Order.Stop;
    }
}
