using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// Holds a piece of the player's. A tap does what the slot is for; an accessory that is held tells what it does, and
/// letting go changes nothing then.
/// </summary>
public sealed class EquipmentSlot(ContainerEquipmentInfo info, Action click) : Slot(click: click)
{
    public PlayerEquipment? playerEquipment { get; private set; }

    /// <summary>It has something to tell.</summary>
    public bool IsReadable => playerEquipment is { category: PlayerEquipment.Category.Accessory };

    public void Set(PlayerEquipment? piece, string emptyPicture = "")
    {
        playerEquipment = piece;
        if (piece is not null)
            Show(piece.iconSprite, piece.listColorSwap);
        else
            Show(emptyPicture);
    }

    protected override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        info.Press(this, finger);
    }

    protected override void OnReleased(Finger finger)
    {
        base.OnReleased(finger);
        info.Release();
    }

    protected override void OnClicked()
    {
        if (!info.WasRead)
            base.OnClicked();
    }

    protected override void OnSubmitted() => info.PressByKey(this);
}
