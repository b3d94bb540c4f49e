using Velmora.Characters;

namespace Velmora.Minigames;

/// <summary>Looks like the hero and hears the same keys, but keeps to his row: up is a jump.</summary>
public sealed class PlayerDogHero : Guest
{
    /// <summary>From one step to the next while he holds the key.</summary>
    const float AgainSeconds = 0.3f;

    readonly Action again;
    Direction direction;

    public PlayerDogHero() => again = MoveAgain;

    /// <summary>He goes to that cell.</summary>
    public required Action<Vector2Int> Moved { get; init; }

    static InputManager Input => InputManager.Instance;

    protected override void OnCreated()
    {
        base.OnCreated();
        Dress(
            PlayerAvatarManager.Instance.currentAvatar,
            PlayerEquipmentManager
                .Instance.Read(SaveManager.Instance.EquipmentsEquipped)
                .OfType<PlayerEquipment>()
                .Where(piece => piece.category != PlayerEquipment.Category.Mount)
        );
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.Swipe, OnSwipe);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.Swipe, OnSwipe);

    void OnSwipe() => TryMove(Input.direction);

    void TryMove(Direction towards)
    {
        direction = towards;
        // In mid-step he already reaches what falls onto his new cell.
        if (towards == Direction.Up)
            ((MinigameDogHero)Place).Catch(currentPosIndex);
        if (IsMoving)
            return;
        CancelCall(again);
        Call(again, AgainSeconds);
        if (towards == Direction.Up)
            Hop();
        else if (towards.IsHorizontal() && Step(towards))
            Moved(currentPosIndex);
    }

    void MoveAgain()
    {
        if (Input is { IsTouching: true, releasedTouch: false, detectionEnabled: true })
            TryMove(direction);
    }
}
