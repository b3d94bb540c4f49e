using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Shops;

/// <summary>A card on the shelf that shows a piece with its price, or with what unlocks it.</summary>
public sealed class ButtonPlayerEquipmentShop(Action<ButtonPlayerEquipmentShop> choose) : Card("icons/shirt")
{
    public PlayerEquipment playerEquipment { get; private set; } = null!;

    /// <summary>Raised when the player chooses the card by a key, perhaps before he has moved the frame.</summary>
    public event Action? ChosenByKey;

    /// <summary>Sets the card's piece. Call <see cref="Show"/> afterwards.</summary>
    public void Set(PlayerEquipment piece)
    {
        playerEquipment = piece;
        Icon.Picture = Game.Pictures[piece.iconSprite];
        ColorSwapTool.Instance.ChangeToTargetColors(Icon, piece.listColorSwap);
    }

    public void Show(bool isChosen)
    {
        var piece = playerEquipment;
        var isOwned = PlayerEquipmentManager.Instance.IsEquipmentOwned(piece);
        var isLocked = !isOwned && !piece.IsUnlocked();
        if (isLocked)
            Price.Text = piece.LockBadge;
        else
            Price.Number = piece.Price;
        Current =
            isOwned ? State.Owned
            : isLocked ? State.Locked
            : piece.priceCurrency.CardState;
        IsChosen = isChosen;
    }

    protected override void OnSubmitted()
    {
        if (Current == State.Locked)
            base.OnSubmitted();
        else
            ChosenByKey?.Invoke();
    }

    protected override void OnClicked()
    {
        choose(this);
        if (Current == State.Locked)
            ScreenNotifications.Instance.ShowBalloonNotification(
                "LockedByStage",
                this,
                playerEquipment.minimumStage,
                Game.Texts[$"WorldName{playerEquipment.UnlockWorld}"]
            );
    }
}
