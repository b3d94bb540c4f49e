using Velmora.Props;

namespace Velmora.World;

/// <summary>A gate that opens by itself while the hero is near.</summary>
[Template("DT-TownGate", "art=town_gate")]
[OnGrid(TileCodes.DOOR_TOWN, Layer.Floor)]
public sealed class DoorTown : GridThing, IUpdated
{
    const int Reach = 3;
    const float SwingSeconds = 0.2f;

    // Kept, so that walking past it makes no garbage.
    readonly Action endAnimation;

    public DoorTown() => endAnimation = EndAnimation;

    public Animator? animator;
    public bool playerIsNext;
    public bool animating;

    /// <summary>It stands open.</summary>
    public bool currentState;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    public override void UpdateDepth(int row, int extra = 0) => base.UpdateDepth(row + 1, extra);

    public void OnPlayerMove() =>
        playerIsNext = LocationManager.Instance.IsPlayerInNeighborhood(currentPosIndex, Reach, includeSelf: true);

    public void Update()
    {
        if (!animating && playerIsNext != currentState)
            SetState(playerIsNext);
    }

    public void SetState(bool state)
    {
        currentState = state;
        if (animator is not null)
        {
            Game.Mixer.Play(state ? "misc_townGate_open" : "misc_townGate_close", at: Object.Position);
            animator.Trigger(state ? "Open" : "Close");
        }
        animating = true;
        Call(endAnimation, SwingSeconds);
    }

    public void EndAnimation() => animating = false;

    protected override void OnEnabled()
    {
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
        if (currentState)
            animator?.Play("Activate");
    }

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
}
