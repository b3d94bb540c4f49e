using Velmora.Characters;

namespace Velmora.Minigames;

/// <summary>
/// The player's figure in the game of notes. It looks like the hero and is steered with the same keys, but stays in its
/// row: up is a jump. While a note falls onto it, it looks up and crouches, so that both are seen.
/// </summary>
public sealed class PlayerDogHero : Guest, IUpdated
{
    /// <summary>Seconds between two steps while a key is held.</summary>
    const float AgainSeconds = 0.3f;

    readonly Action again;
    Direction direction;
    double landsAt;

    public PlayerDogHero() => again = MoveAgain;

    /// <summary>Called with the figure's new cell.</summary>
    public required Action<Vector2Int> Moved { get; init; }

    MinigameDogHero Hall => (MinigameDogHero)Place;

    static InputManager Input => InputManager.Instance;

    protected override void OnCreated()
    {
        base.OnCreated();
        Dress(
            PlayerAvatarManager.Instance.currentAvatar,
            PlayerEquipmentManager
                .Instance.Read(SaveManager.Instance.EquipmentsEquipped)
                .Values.Where(piece => piece.category != PlayerEquipment.Category.Mount)
        );
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.Swipe, OnSwipe);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.Swipe, OnSwipe);

    public void Update()
    {
        if (!IsMoving && Game.Time.Game.HasReached(landsAt))
            LookUp(Hall.IsNoteNear(currentPosIndex));
    }

    void OnSwipe() => TryMove(Input.direction);

    void TryMove(Direction towards)
    {
        direction = towards;
        // A jump counts even during a step: the figure already catches what falls onto its new cell.
        if (towards == Direction.Up)
            Hall.Catch(currentPosIndex);
        if (IsMoving)
            return;
        CancelCall(again);
        Call(again, AgainSeconds);
        LookUp(false);
        if (towards == Direction.Up)
        {
            Leap();
            landsAt = Game.Time.Game.Now + AgainSeconds;
        }
        else if (towards.IsHorizontal() && Step(towards))
            Moved(currentPosIndex);
    }

    void MoveAgain()
    {
        if (Input is { IsTouching: true, releasedTouch: false, detectionEnabled: true })
            TryMove(direction);
    }
}
