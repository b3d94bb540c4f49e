namespace Velmora.Taps;

/// <summary>
/// A finger came down on a coin, or trails several: however it is pulled over the others, the hero fetches them all.
/// </summary>
sealed class SweepingHand : Hand
{
    /// <summary>The arrow of a stick hides: until now the pull looked like one.</summary>
    public override void Begin() => GameManager.Instance.arrowAngle.Hide();

    public override Hand Lead(Touch touch, Vector2 place, Location here)
    {
        if (!Input.IsLed)
            Errands.Instance.Gather();
        return this;
    }
}
