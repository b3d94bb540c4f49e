namespace Velmora.UI;

/// <summary>
/// Presses of keys that come while a screen springs open, when its buttons aren't in place yet. They take effect
/// together as soon as it stands still, so a player who knows the screen can already choose and press.
/// </summary>
sealed class DelayedPresses
{
    Action? presses;

    public bool AreWaiting => presses is not null;

    /// <summary>Forgets the presses, because another screen has come to the top.</summary>
    public void Forget() => presses = null;

    /// <summary>Delays a press, unless the top screen stands still or lets the hero walk.</summary>
    public bool TryAdd(ScreenBaseModel? top, Action press)
    {
        if (top is not { LetsPlayerWalk: false } || !top.TryPutOff(PressAll))
            return false;
        presses += press;
        return true;
    }

    void PressAll()
    {
        var all = presses;
        presses = null;
        all?.Invoke();
    }
}
