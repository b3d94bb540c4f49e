using Velmora.Characters;

namespace Velmora.Bag;

/// <summary>Whatever shows an attribute, such as luck: a press tells what it is good for.</summary>
public class ButtonAttribute(PlayerEquipment.AccessoryType accessoryType, ContainerAttributeInfo info) : Pressable
{
    /// <summary>Only as long as it is held. Else the bubble closes by itself.</summary>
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
