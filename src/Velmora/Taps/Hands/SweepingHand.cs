namespace Velmora.Taps;

/// <summary>
/// A finger or mouse that has come down on a coin or moves over several: the hero fetches all of them.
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
