using Velmora.Enemies;

namespace Velmora.Taps;

/// <summary>Makes the hero follow the pointer from cell to cell, while the mouse button stays down.</summary>
sealed class PointingHand(Vector2Int cell) : Hand
{
    Vector2Int pointedAt = cell;

    /// <summary>Where in the window the pointer was when it last sent the hero.</summary>
    Vector2? sentFrom;

    public override Hand Lead(Touch touch, Vector2 place, Location here)
    {
        var cell = CellAt(place, here);
        // The button stays down to strike, so whoever stands there now is next.
        if (Errands.Instance.HasFelled && HitTest.Thing(place, here) is Enemy { dead: false, isHidden: false })
        {
            Errands.Instance.PointAt(place, here);
            return this;
        }
        if (cell == pointedAt && (Input.IsLed || Hero.isMoving || HitTest.StoneBefore(cell, here) is null))
            return this;
        // The picture glides on below a pointer that rests on an enemy, also when the enemy has fallen.
        if (place == (sentFrom ??= place) && Errands.Instance.IsSentToFight)
            return this;
        pointedAt = cell;
        sentFrom = place;
        Errands.Instance.PointAt(place, here);
        return this;
    }
}
