namespace Velmora.Props;

/// <summary>
/// An item that lies on a cell until the hero steps there, or his magnet pulls it. A dropped item hops out first. Each
/// kind is a class that says what the item brings.
/// </summary>
[OnGrid(TileCodes.ITEM, Layer.Collectible)]
public abstract class ItemDrop : GridThing
{
    /// <summary>The time after which a dropped item can be taken, though it hasn't landed yet.</summary>
    const float ReadySeconds = 0.35f;
    const float HopSeconds = 0.6f;
    const float SlideSeconds = 0.5f;
    const float RiseSeconds = 0.6f;
    const float VanishSeconds = 0.1f;

    /// <summary>The time in which a magnet pulls the item to the hero.</summary>
    const float PullSeconds = 0.4f;

    /// <summary>How high a taken item rises, and the middle of its picture above its foot, in cells.</summary>
    const float RiseHeight = 1;

    /// <inheritdoc cref="RiseHeight"/>
    const float MiddleHeight = 0.4f;

    /// <summary>The middle of a taken item's picture, counted from the item's own place.</summary>
    protected static readonly Vector2 Risen = new(0, RiseHeight + MiddleHeight);

    /// <summary>The shape of an item that turns away in a flash: narrow and tall.</summary>
    static readonly Vector2 turnedShape = new(0, 1.6f);

    /// <summary>The height of the item's hop: up, down, and a small bounce.</summary>
    static readonly Curve curveCoin = new(
        (0, 0),
        (0.15f, 0.62f),
        (0.34f, 1),
        (0.53f, 0.6f),
        (0.66f, 0),
        (0.8f, 0.22f),
        (0.94f, 0),
        (1, 0)
    );

    readonly Action goHome;
    readonly Action sparkle;
    string art = "";
    SceneObject body = null!;
    protected SceneObject shadow = null!;

    /// <summary>Whether the item still hops out.</summary>
    bool droping;

    /// <summary>Whether the item is too heavy for a magnet.</summary>
    public bool blockMagnet;
    public bool collected;
    public bool canCollect = true;

    /// <summary>Whether the item's value belonged to the player before he found it: his purse owes it to him.</summary>
    public bool isOwed;

    protected ItemDrop()
    {
        goHome = () => Game.Pools.Return(Object);
        sparkle = () => Sparkle(RiseHeight);
    }

    /// <summary>
    /// The item itself, until it is taken. After that it only rises, and a tap on it means what lies behind.
    /// </summary>
    internal override GridThing? Host => collected ? null : this;

    /// <summary>The picture of the item's best side.</summary>
    protected Picture Still { get; set; } = null!;

    internal Sprite Sprite { get; private set; } = null!;
    protected Animator Animator { get; private set; } = null!;

    protected override void Build(Parameters parameters)
    {
        art = parameters.Text("art");
        Still = Game.Pictures[$"{art}/{parameters.Text("type", art).ToLowerInvariant()}"];
        shadow = Object.AddChild("Shadow");
        shadow.Add(new Sprite($"shadow/{parameters.Text("shadow", "8")}"));
        body = Object.AddChild("Picture");
        Sprite = body.Add(new Sprite());
        Animator = body.Add(new Animator(art));
    }

    protected override void Reset()
    {
        collected = false;
        canCollect = true;
        droping = false;
        isOwed = false;
    }

    // ---- The item drops

    /// <summary>Lets the item hop out of whatever held it, and slide to the target if there is one.</summary>
    public virtual void Drop(Vector2Int cell, Vector2? target = null)
    {
        Set(cell);
        canCollect = false;
        droping = true;
        body.LocalScale = Vector2.Zero;
        body.ScaleTo(1, 0.1f).Ease(Ease.OutBack);
        body.MoveLocalYTo(1, HopSeconds).Ease(curveCoin);
        shadow.ScaleTo(1.6f, HopSeconds).Ease(curveCoin);
        if (target is { } place)
            Object.MoveLocalTo(place, SlideSeconds);
        Call(EndDrop, ReadySeconds);
    }

    /// <summary>Makes the item ready. A hero who stands there already gets it now.</summary>
    void EndDrop()
    {
        canCollect = true;
        droping = false;
        if (Grid.IsPlayer(currentPosIndex))
            Collect();
        else
            GameManager.Instance.player.Gathering.TakeMoney();
    }

    /// <summary>Lets the item hop, because something pushes it up from below.</summary>
    public void AnimateHit()
    {
        if (droping || collected)
            return;
        body.KillTweens();
        var rise = body.MoveLocalYTo(0.6f, 0.2f);
        body.MoveLocalYTo(0, 0.2f).Ease(Ease.InQuad).After(rise).Delay(0.02f);
    }

    // ---- The item is taken

    /// <summary>Gives the hero the item as it appears, so that it never lies on the cell.</summary>
    public void CollectNow(Vector2Int cell)
    {
        Set(cell);
        body.LocalScale = Vector2.Zero;
        Collect();
    }

    public void Collect()
    {
        if (TryTake())
            AnimateCollect();
    }

    /// <summary>Lets the item rise and turn its best side to the player.</summary>
    protected virtual void AnimateCollect()
    {
        Sprite.UpdateSpriteDepth(currentPosIndex.y, 9);
        Rise(RiseSeconds, delay: 0);
        Animator.Enabled = false;
        Sprite.Picture = Still;
    }

    /// <summary>Lets the item fly to the hero.</summary>
    public void CollectUsingMagnet()
    {
        if (TryTake())
        {
            Object.MoveTo(GameManager.Instance.player.nextMoveTarget, PullSeconds);
            Rise(RiseSeconds / 2, delay: RiseSeconds / 2);
        }
    }

    /// <summary>Gives the player what the item is worth.</summary>
    protected abstract void OnCollect();

    /// <summary>Puts what the item is worth into a purse, or counts it in if the purse owes it already.</summary>
    protected void Pay(Purse purse, int value)
    {
        if (isOwed)
            purse.Receive(value);
        else
            purse.Earn(value);
    }

    /// <returns>Whether the item could be taken. It then belongs to the player.</returns>
    bool TryTake()
    {
        if (collected || !canCollect)
            return false;
        collected = true;
        if (Grid.GetCollectibleTransform(currentPosIndex) == Object)
            Grid.RemoveCollectible(currentPosIndex);
        Sparkle(height: 0);
        OnCollect();
        return true;
    }

    void Sparkle(float height) =>
        Particles.Burst(
            $"{art}/Collect",
            Object.Parent!,
            Object.LocalPosition + new Vector2(0, height + MiddleHeight),
            Sprite.Order + 9
        );

    void Rise(float seconds, float delay)
    {
        body.KillTweens();
        shadow.KillTweens();
        body.MoveLocalYTo(RiseHeight, seconds).Ease(Ease.OutBack).Delay(delay);
        body.ScaleTo(1.2f, seconds).Delay(delay);
        shadow.ScaleTo(0, 0.2f);
        body.ScaleTo(turnedShape, VanishSeconds).Delay(RiseSeconds).OnStart(sparkle).OnDone(goHome);
    }
}
