using Velmora.Characters;
using Velmora.Progression;

namespace Velmora.Core;

/// <summary>Owner of the hero: puts him where he arrives, and of what follows his death.</summary>
public sealed class GameManager : Manager<GameManager>
{
    /// <summary>Who stands in the doorway already sees the door fly open.</summary>
    const float HurriedDoor = 4;

    /// <summary>The first stage's lessons decide when it is won.</summary>
    public bool firstStageTutorial;

    /// <summary>Whoever teaches him to walk.</summary>
    public IFirstLesson? FirstLesson { get; set; }

    /// <summary>He wants to go on, but has no energy left.</summary>
    public event Action? TooTired;

    internal void TellTooTired() => TooTired?.Invoke();

    /// <summary>One revive may be paid by watching a video, until the next room.</summary>
    public bool canReviveWithVideo = true;

    /// <summary>Since the last room; each makes the next one dearer.</summary>
    public int qtyRevivesInSequence;
    public Player player = null!;

    /// <summary>Shows around the hero where the finger pulls.</summary>
    public DirectionArrow arrowAngle = null!;

    /// <summary>Shows the cell he is heading for.</summary>
    public TargetMarker playerTargetPos = null!;

    /// <summary>Each way to another place holds play, and so does death.</summary>
    public Holds PlayHolds { get; } = new();

    /// <summary>The hero may act.</summary>
    public bool isPlaying => PlayHolds.AreFree;

    // ---- Where he arrives

    /// <summary>In the doorway, for whoever goes that way.</summary>
    /// <param name="isDusty">It flies open before those who come from a stage.</param>
    public void MovePlayerToStageDoor(Direction direction, bool isDusty = false)
    {
        var stage = LocationManager.Instance.currentStage!;
        if ((stage.GetDoorToSpawn(direction) ?? stage.GetEntranceDoor()) is not { } door)
            return;
        Place(door.currentPosIndex);
        door.Open(HurriedDoor, playParticle: isDusty);
    }

    /// <summary>One step inside the way back. The very first stage has none: there he stays where he began.</summary>
    public void MovePlayerToStageEntranceDoor()
    {
        if (LocationManager.Instance.currentStage!.GetEntranceDoor() is not { } door)
            return;
        Place(door.currentPosIndex - door.direction);
        player.FaceDirectionNow(door.direction.OpositeDirection());
    }

    public void MovePlayerToCheckpointDoor(Direction direction)
    {
        var room = (Checkpoint)LocationManager.Instance.currentLocation!;
        if (room.GetDoorToSpawn(direction) is not { } door)
            return;
        Place(door.currentPosIndex);
        door.SetOpenInstant();
    }

    public void MovePlayerToTreasureRoomDoor()
    {
        var door = ((TreasureRoom)LocationManager.Instance.currentLocation!).door;
        Place(door.currentPosIndex);
        door.SetOpenInstant();
    }

    /// <summary>It knows at once that he is there.</summary>
    public void MovePlayerToPortal()
    {
        if (LocationManager.Instance.currentLocation!.townPortal is not { } portal)
            return;
        Place(portal.currentPosIndex);
        portal.playerIsNext = true;
    }

    /// <summary>As good as new before the way on, looking at it.</summary>
    public void MovePlayerToRespawnPoint()
    {
        var door = LocationManager.Instance.currentLocation!.lastDoor!;
        player.Reset();
        Place(door.currentPosIndex - door.direction);
        player.FaceDirectionNow(door.direction);
    }

    /// <summary>Where a scene wants him, or where he was before.</summary>
    public void MovePlayerTo(Vector2Int cell, Direction facing)
    {
        Place(cell);
        player.FaceDirectionNow(facing);
    }

    void Place(Vector2Int cell)
    {
        var locations = LocationManager.Instance;
        locations.Grid.Forget(player);
        player.body.LocalScale = Vector2.One;
        player.SetPosition(cell.Centre, cell);
        locations.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, player.Object);
        player.Steps.Settle();
    }

    // ---- Hearts

    /// <summary>Some servers let everybody begin with three: then the smallest shield isn't sold, and the others give one less.</summary>
    public void SetPlayerStartWith3HP(bool startWith3HP)
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        var shields = wardrobe.equipmentLists[(int)PlayerEquipment.Category.Accessory];
        player.initialHp = startWith3HP ? 3 : 2;
        shields[0].cantBuy = startWith3HP;
        shields[1].health = startWith3HP ? 1 : 2;
        shields[2].health = startWith3HP ? 2 : 3;
        if (!startWith3HP)
            return;
        player.MaxHP = player.initialHp + wardrobe.GetTotalAccessoriesHP();
        player.RecoverHP();
    }

    // ---- Death and revive

    /// <summary>He may rise where he fell. True if he has to decide soon.</summary>
    public event Action<bool>? ReviveOffered;

    /// <summary>He goes back to the last room.</summary>
    public event Action? GaveUp;

    internal void OfferRevive(bool isPressing) => ReviveOffered?.Invoke(isPressing);

    /// <summary>The hero has died: what follows depends on the place.</summary>
    public void Die() => StartRoutine(new Defeat(this).Run());

    /// <summary>He has paid, and rises where he fell.</summary>
    public void ConfirmRevive()
    {
        Game.Mixer.Music.Volume.FadeTo(1, 0.4f);
        var stage = LocationManager.Instance.currentStage;
        stage?.OnRevive();
        qtyRevivesInSequence++;
        canReviveWithVideo = stage is { KeepsReviveOffer: true };
        player.Revive();
    }

    /// <summary>Else he tries the stage again, and it costs him nothing.</summary>
    public bool HasRoomToWakeIn => LocationManager.Instance.currentStage is { HasRoomBehind: true };

    /// <summary>He goes back to the last room, and it costs him energy.</summary>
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

    /// <summary>The same stage from its beginning.</summary>
    public void TryAgain() => StartRoutine(new Defeat(this).TryAgain());

    public void RenewReviveOffer() => (qtyRevivesInSequence, canReviveWithVideo) = (0, true);
}
