using Velmora.Enemies;

namespace Velmora.Props;

/// <summary>
/// A stone of a puzzle. It shows whether it lies on a plate, and when all plates have their stones, it sinks into its
/// own.
/// </summary>
public abstract class PuzzleStone : TouchedProp
{
    /// <summary>The time from the push until the stone settles on its plate.</summary>
    const float SettleSeconds = 0.14f;

    /// <summary>How long the stone shows one change before the next.</summary>
    const float PressSeconds = 0.25f;

    /// <inheritdoc cref="PressSeconds"/>
    const float ReleaseSeconds = 0.11f;

    /// <summary>Time between two looks whether the stone has shown its last change.</summary>
    const float RetrySeconds = 0.1f;

    /// <summary>The time from the puzzle's last push until all stones sink.</summary>
    const float SolveSeconds = 0.7f;

    /// <summary>How long a stone takes to sink.</summary>
    const float SinkSeconds = 0.45f;

    /// <summary>
    /// The time until a thing breaks that the stone runs into, because the stone has to get there first.
    /// </summary>
    const float BreakSeconds = 0.1f;

    string art = "";
    Sprite shadow = null!;
    Animator animator = null!;

    /// <summary>Whether the stone lies on a plate.</summary>
    bool targetState;

    /// <summary>Whether the stone shows that it lies on a plate. It shows each change one after the other.</summary>
    bool currentState;

    /// <summary>Whether the stone is still showing a change.</summary>
    bool animating;

    /// <summary>
    /// Whether the stone can be pushed. Once all plates have their stones it can't, because it is about to sink.
    /// </summary>
    protected bool canMove = true;

    public bool isMoving;

    /// <summary>The part of the stone that bumps move and squash. It rests at the cell's middle.</summary>
    protected SceneObject body = null!;

    internal Ride Ride { get; } = new();

    internal Sprite Picture => body.Get<Sprite>()!;

    internal bool IsOnPlate => targetState;

    PuzzleFloor? FloorBelow => Grid.FloorAt<PuzzleFloor>(currentPosIndex);

    internal override bool IsMereObstacle(Direction towards) =>
        Grid.GetAboveFloorId(currentPosIndex + towards)
            is not (TileCodes.EMPTY_FLOOR or TileCodes.DESTRUCTIBLE_PROP or TileCodes.ENEMY);

    protected override void Build(Parameters parameters)
    {
        art = parameters.Text("art");
        shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/20"));
        body = Object.AddChild("Body");
        body.Add(new Sprite());
        animator = body.Add(new Animator(art));
    }

    protected internal override void Join(Location place)
    {
        if (place is Stage stage)
            stage.isPuzzle = true;
    }

    /// <summary>
    /// Presses the plate on which the stone was built. That counts, but only a push can solve the puzzle.
    /// </summary>
    protected override void Start()
    {
        if (FloorBelow is not { } floor)
            return;
        floor.HoldDown();
        currentState = true;
        targetState = true;
        animator.Trigger("Activate");
    }

    // ---- The stone moves

    /// <summary>Makes a cell the stone's own. Its pictures follow.</summary>
    protected void Enter(Vector2Int cell)
    {
        Grid.ChangeObjectPosition(currentPosIndex, cell, OnGrid!.Code, Object);
        currentPosIndex = cell;
        UpdateDepth(cell.y);
    }

    /// <summary>Ends all shots in the stone's cell and in the next one, because the stone shields from them.</summary>
    protected void StopShots(Vector2Int next)
    {
        foreach (var cell in (ReadOnlySpan<Vector2Int>)[currentPosIndex, next])
        {
            var shots = Grid.GetProjectilesTileData(cell);
            for (var i = shots.Count - 1; i >= 0; i--)
                shots[i].transform?.Get<Projectile>()?.Destroy();
        }
    }

    protected void Break(Vector2Int cell) => Grid.ThingAt<DestructibleProp>(cell)?.Hit(isPlayer: false, BreakSeconds);

    protected void RunOver(Vector2Int cell, Vector2 dir) => Grid.ThingAt<Enemy>(cell)?.ForceKill(dir, Slayer.Trap);

    /// <summary>Squeezes the stone against something that doesn't give way.</summary>
    /// <param name="reach">How far the stone moves towards it and back, in cells.</param>
    /// <param name="seconds">The time for either way.</param>
    protected void Bump(Vector2 dir, float reach, float seconds)
    {
        body.KillTweens();
        body.LocalPosition = Vector2.Zero;
        body.LocalScale = Vector2.One;
        body.ScaleTo(dir.X != 0 ? new Vector2(0.8f, 1.1f) : new Vector2(1.1f, 0.8f), 0.1f).Repeat(Loop.Yoyo, 2);
        body.MoveLocalTo(dir * reach, seconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2);
    }

    // ---- On a plate

    protected void PressFloor()
    {
        if (targetState || FloorBelow is not { } floor)
            return;
        floor.Press();
        targetState = true;
        TryChangeState();
    }

    protected void ReleaseFloor()
    {
        if (!targetState)
            return;
        FloorBelow?.Release();
        targetState = false;
        TryChangeState();
    }

    /// <summary>Lets the stone show whether it lies on a plate, one change after the other.</summary>
    void TryChangeState()
    {
        if (animating)
            Call(TryChangeState, RetrySeconds);
        else if (currentState != targetState)
        {
            currentState = targetState;
            animating = true;
            if (currentState)
                Call(Settle, SettleSeconds);
            else
                animator.Trigger("Deactivate");
            Call(EndAnimation, currentState ? PressSeconds : ReleaseSeconds);
        }
    }

    void Settle()
    {
        animator.Trigger("Activate");
        Game.Mixer.Play("misc_puzzleStone_press", at: Object.Position);
    }

    void EndAnimation() => animating = false;

    /// <summary>Called when every plate has its stone.</summary>
    public void SetStateCompletedPuzzle()
    {
        canMove = false;
        Call(AnimateSolve, SolveSeconds);
    }

    /// <summary>Removes the stone at once, wherever it was going.</summary>
    internal void TakeAway()
    {
        CancelCalls();
        Game.Mixer.FadeOutAllOf(this, 0);
        Object.IsActiveItself = false;
        Grid.RemoveObjectFromPosition(currentPosIndex, OnGrid!.Code);
    }

    /// <summary>Lets the stone sink into its plate. A stone without a plate stays what it is.</summary>
    void AnimateSolve()
    {
        canMove = true;
        if (!currentState)
            return;
        Grid.RemoveObjectFromPosition(currentPosIndex, OnGrid!.Code);
        animator.Trigger("Solve");
        shadow.FadeTo(0, SinkSeconds);
        Particles.Burst($"{art}/Sparks", Object, Vector2.Zero, Picture.Order + 1);
        Game.Mixer.Play("misc_puzzleStone_solve", at: Object.Position);
    }
}
