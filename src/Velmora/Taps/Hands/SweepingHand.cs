namespace Velmora.Taps;

/// <summary>It came down on a coin, or trails them: however it is pulled over the others, he fetches them all.</summary>
sealed class SweepingHand : Hand
{
    public override Hand Lead(Touch touch, Vector2 place, Location here)
    {
        if (!Input.IsLed)
            Errands.Instance.Gather();
        return this;
    }
}
