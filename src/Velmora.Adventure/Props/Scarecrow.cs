namespace Velmora.Props;

/// <summary>
/// A scarecrow that raises a sign when the hero comes near. When struck, it lowers the sign, and soon raises it again.
/// </summary>
[Template("AB-Scarecrow", "art=scarecrow voice=misc_forest_tree_hit falls=scarecrow/Straw")]
public sealed class Scarecrow : AnimatedBlock
{
    /// <summary>The distance, in cells, from which the hero sees the sign.</summary>
    const int SeenFrom = 3;
    static readonly Color praise = new(0.48f, 1, 0.58f, 1);

    Sprite sign = null!;
    Animator signAnimator = null!;
    bool isShowing;

    /// <summary>Whether the hero was near enough to see the sign after his last step.</summary>
    bool playerIsNext;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        var board = bodyTransform.AddChild("Sign");
        sign = board.Add(new Sprite());
        signAnimator = board.Add(new Animator($"{parameters.Text("art")}_sign"));
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    void OnPlayerMove()
    {
        var isNear = Grid.IsPlayerInNeighborhood(currentPosIndex, SeenFrom);
        if (isNear == playerIsNext)
            return;
        playerIsNext = isNear;
        CancelCall(Show);
        if (isNear)
            Show();
        else
            Hide();
    }

    public override void Hit(Vector2 dir, bool isPlayer)
    {
        base.Hit(dir, isPlayer);
        if (!isShowing)
            return;
        Hide();
        sign.TintTo(praise, 0.1f).Repeat(Loop.Yoyo, 2);
        // The sign stays down for one to three seconds.
        Call(Show, Game.Whims.Between(4, 11) * 0.3f);
    }

    public override void ProjectileHit(Vector2 dir) { }

    void Show()
    {
        if (isShowing)
            return;
        isShowing = true;
        signAnimator.Trigger("Positive");
        Game.Mixer.Play("misc_townGate_open", at: Object.Position, pitch: 1.2f);
    }

    void Hide()
    {
        if (!isShowing)
            return;
        isShowing = false;
        signAnimator.Trigger("Hide");
    }
}
