namespace Velmora.Taps;

/// <summary>Makes the hero follow the pointer from cell to cell, while the mouse button stays down.</summary>
sealed class PointingHand(Vector2Int cell) : Hand
{
    Vector2Int pointedAt = cell;

    public override Hand Lead(Touch touch, Vector2 place, Location here)
    {
        var cell = CellAt(place, here);
        if (cell == pointedAt && (Input.IsLed || Hero.isMoving || HitTest.StoneBefore(cell, here) is null))
            return this;
        pointedAt = cell;
        Errands.Instance.PointAt(place, here);
        return this;
    }
}
