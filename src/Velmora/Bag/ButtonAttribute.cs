using Velmora.Characters;

namespace Velmora.Bag;

/// <summary>Shows an attribute, such as luck. A press explains what the attribute is good for.</summary>
public class ButtonAttribute(PlayerEquipment.AccessoryType accessoryType, ContainerAttributeInfo info) : Pressable
{
    /// <summary>
    /// Whether the explanation closes when the press ends. If not, it closes by itself after a while.
    /// </summary>
    public bool ClosesOnRelease { get; init; }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        Tell();
    }

    protected override void OnReleased(Finger finger)
    {
        base.OnReleased(finger);
        if (ClosesOnRelease)
            info.Hide();
    }

    protected override void OnSubmitted() => Tell();

    void Tell() => info.Show(accessoryType, this);
}
