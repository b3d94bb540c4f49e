using Velmora.Props;

namespace Velmora.World;

/// <summary>
/// A thing that changes when the hero comes near, and changes back when he has gone away. Each change ends before the
/// next one begins.
/// </summary>
public abstract class Watchful : GridThing, IUpdated
{
    // This delegate is kept, so that a hero who walks past the thing causes no garbage.
    readonly Action endAnimation;

    /// <summary>Whether the hero is near enough.</summary>
    public bool playerIsNext;
    public bool animating;

    /// <summary>Whether the thing is awake, or open.</summary>
    public bool currentState;

    /// <summary>Whether the thing stays as it is, whoever comes.</summary>
    public bool isDisabled;

    protected Watchful() => endAnimation = EndAnimation;

    /// <summary>How near the hero has to come, in cells to all sides.</summary>
    protected abstract int Reach { get; }
    protected abstract float ChangeSeconds { get; }

    /// <summary>Whether the thing should be awake, or open.</summary>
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
