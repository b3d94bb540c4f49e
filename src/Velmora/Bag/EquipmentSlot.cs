using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// A slot with a piece of equipment, in the bag or on a player's card. A tap does what the slot is for. An accessory
/// that is held down shows what it does, and releasing it changes nothing.
/// </summary>
public sealed class EquipmentSlot(ContainerEquipmentInfo info, Action click) : Slot(click: click)
{
    public PlayerEquipment? playerEquipment { get; private set; }

    /// <summary>Whether the piece has an explanation.</summary>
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
