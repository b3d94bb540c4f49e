namespace Velmora.Taps;

/// <summary>
/// A mouse button that went down on a coin, even for a short click, or a finger that moves from one coin to another:
/// the hero fetches the whole heap.
/// </summary>
sealed class SweepingHand : Hand
{
    /// <summary>Hides the arrow of the stick, because the movement looked like steering until now.</summary>
    public override void Begin() => GameManager.Instance.arrowAngle.Hide();

    public override Hand Lead(Touch touch, Vector2 place, Location here)
    {
        if (!Input.IsLed)
            Errands.Instance.Gather(here);
        return this;
    }
}
