using Velmora.Characters;
using Velmora.Progression;

namespace Velmora.Core;

/// <summary>Owns the hero, and decides what follows his death.</summary>
public sealed class GameManager : Manager<GameManager>
{
    public Player player = null!;

    /// <summary>Shows around the hero in which direction the finger pulls.</summary>
    public DirectionArrow arrowAngle = null!;

    /// <summary>Shows that the hero waits for a danger to pass.</summary>
    public WaitingSign waitingSign = null!;

    /// <summary>Marks the cell that the hero is heading for.</summary>
    public TargetMarker playerTargetPos = null!;

    /// <summary>Whether the lessons of the first stage decide when it is won.</summary>
    public bool firstStageTutorial;

    /// <summary>The lesson that teaches the player to walk, or null.</summary>
    public IFirstLesson? FirstLesson { get; set; }

    /// <summary>Held on each way to another place, and while the hero is dead.</summary>
    public Holds PlayHolds { get; } = new();

    /// <summary>Whether the hero may act.</summary>
    public bool isPlaying => PlayHolds.AreFree;

    /// <summary>Raised when the hero wants to go on but has no energy left.</summary>
    public event Action? TooTired;

    internal void TellTooTired() => TooTired?.Invoke();

    /// <summary>
    /// Some servers let everybody begin with three hearts. The smallest shield isn't sold there, and the others give
    /// one heart less.
    /// </summary>
    public void SetPlayerStartWith3HP(bool startWith3HP)
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        var shields = wardrobe.equipmentLists[(int)PlayerEquipment.Category.Accessory];
        player.initialHp = startWith3HP ? 3 : 2;
        shields[0].cantBuy = startWith3HP;
        shields[1].health = startWith3HP ? 1 : 2;
        shields[2].health = startWith3HP ? 2 : 3;
        if (startWith3HP)
        {
            player.MaxHP = player.initialHp + wardrobe.GetTotalAccessoriesHP();
            player.RecoverHP();
        }
    }

    // ---- Death and revive

    /// <summary>
    /// Whether the player may pay the next revive by watching a video. That is possible once between two checkpoints.
    /// </summary>
    public bool canReviveWithVideo = true;

    /// <summary>Number of revives since the last checkpoint. Each one makes the next more expensive.</summary>
    public int qtyRevivesInSequence;

    /// <summary>
    /// Whether there is a checkpoint to which the hero can go back. If not, he tries the stage again at no cost.
    /// </summary>
    public bool HasRoomToWakeIn => LocationManager.Instance.currentStage is { HasRoomBehind: true };

    /// <summary>
    /// Raised when the hero may be revived where he died. The value is true if the player has to decide soon.
    /// </summary>
    public event Action<bool>? ReviveOffered;

    /// <summary>
    /// Raised when the player declines the revive, so that the hero goes back to the last checkpoint.
    /// </summary>
    public event Action? GaveUp;

    internal void OfferRevive(bool isPressing) => ReviveOffered?.Invoke(isPressing);

    /// <summary>Starts whatever follows the hero's death, which depends on the place.</summary>
    public void Die() => StartRoutine(new Defeat(this).Run());

    /// <summary>Revives the hero where he died, after the player has paid.</summary>
    public void ConfirmRevive()
    {
        Game.Mixer.Music.Volume.FadeTo(1, Defeat.LoudenSeconds);
        var stage = LocationManager.Instance.currentStage;
        stage?.OnRevive();
        qtyRevivesInSequence++;
        canReviveWithVideo = stage is { KeepsReviveOffer: true };
        player.Revive();
    }

    /// <summary>Declines the revive: the hero goes back to the last checkpoint, which costs energy.</summary>
    public void CancelRevive()
    {
        if (!HasRoomToWakeIn)
        {
            TryAgain();
            return;
        }
        LevelingSystem.Instance.ClearAccumulatedXp();
        GaveUp?.Invoke();
        LocationManager.Instance.RespawnOnCheckpoint();
    }

    /// <summary>Restarts the stage from its beginning.</summary>
    public void TryAgain() => StartRoutine(new Defeat(this).TryAgain());

    /// <summary>Makes the next revive as cheap as the first one, because the hero has reached a checkpoint.</summary>
    public void RenewReviveOffer()
    {
        qtyRevivesInSequence = 0;
        canReviveWithVideo = true;
    }
}
