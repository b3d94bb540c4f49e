using Velmora.Props;

namespace Velmora.World;

/// <summary>Changes when the hero comes near, and again when he has gone away: one change after the other.</summary>
public abstract class Watchful : GridThing, IUpdated
{
    // Kept, so that walking past it makes no garbage.
    readonly Action endAnimation;

    protected Watchful() => endAnimation = EndAnimation;

    /// <summary>He is near enough.</summary>
    public bool playerIsNext;
    public bool animating;

    /// <summary>It is awake, or open.</summary>
    public bool currentState;

    /// <summary>It stays as it is, whoever comes.</summary>
    public bool isDisabled;

    /// <summary>Cells to all sides.</summary>
    protected abstract int Reach { get; }
    protected abstract float ChangeSeconds { get; }

    /// <summary>It has to be awake, or open.</summary>
    protected virtual bool IsWanted => playerIsNext;

    protected abstract void Show(bool state);

    public void OnPlayerMove() =>
        playerIsNext = LocationManager.Instance.Grid.IsPlayerInNeighborhood(currentPosIndex, Reach, includeSelf: true);

    public void Update()
    {
        if (!animating && !isDisabled && IsWanted != currentState)
            SetState(IsWanted);
    }

    public void SetState(bool state)
    {
        currentState = state;
        Show(state);
        animating = true;
        Call(endAnimation, ChangeSeconds);
    }

    public void EndAnimation() => animating = false;

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
}
