namespace Velmora.Props;

/// <summary>A chest that opens once, for a hero who stands before it.</summary>
[OnGrid(TileCodes.TREASURE_CHEST, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class TreasureChest : TouchedProp
{
    /// <summary>The least time between two pieces of a treasure that hop out of the chest.</summary>
    const float ShortestPauseSeconds = 0.013f;
    const float LongestPauseSeconds = 0.025f;

    /// <summary>Where the hint arrow points: under the lock, where the hero has to stand.</summary>
    static readonly Vector2 hintPlace = new(0, -0.4f);

    string art = "";
    SceneObject? arrow;
    protected Animator animator = null!;
    protected Sprite spriteRenderer = null!;

    public bool opened { get; private set; }

    /// <summary>The particles that fly as the chest opens.</summary>
    protected virtual string Sparks => $"{art}/Sparks";

    internal override Direction Front => Direction.Down;

    internal override bool IsMereObstacle(Direction towards) => opened || towards != Direction.Up;

    protected override void Build(Parameters parameters)
    {
        art = parameters.Text("art");
        Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        var body = Object.AddChild("Picture");
        spriteRenderer = body.Add(new Sprite());
        animator = body.Add(new Animator(art));
    }

    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        if (towards == Direction.Up)
        {
            hero.Gestures.ReachUp();
            Open();
        }
        else
        {
            hero.AnimatePlayerTarget();
            hero.Thud();
            ShowFront();
        }
        return false;
    }

    /// <summary>Points at the front of the chest: it isn't locked, the hero only stands at the wrong side.</summary>
    void ShowFront()
    {
        if (opened || arrow is not null)
            return;
        arrow = HintArrow.Hang(Object, hintPlace, rotation: 180);
        arrow.Get<Sprite>()!.Order = spriteRenderer.Order + Extensions.layersDistance;
        HintArrow.PopUp(arrow);
    }

    public void Open()
    {
        if (opened)
            return;
        opened = true;
        arrow?.Destroy();
        Particles.Burst(Sparks, Object, new Vector2(0, 0.6f), spriteRenderer.Order + 1);
        animator.Trigger("Open");
        Game.Mixer.Play("misc_treasureChest_open", at: Object.Position);
        OnOpen();
    }

    protected abstract void OnOpen();

    /// <summary>Lets the coins of a treasure hop out one after another, then its gems.</summary>
    /// <param name="drop">Drops a coin of a kind, or a gem for null.</param>
    protected IEnumerator<Wait> Shower(Hoard hoard, Action<ItemManager.CoinType?> drop)
    {
        var coins = hoard.Packs.SelectMany(pack => Enumerable.Repeat<ItemManager.CoinType?>(pack.coinType, pack.qty));
        foreach (var piece in coins.Concat(Enumerable.Repeat<ItemManager.CoinType?>(null, hoard.Stones)))
        {
            drop(piece);
            yield return Wait.Seconds(Game.Random.Between(ShortestPauseSeconds, LongestPauseSeconds));
        }
    }

    /// <summary>Shows the chest open and empty.</summary>
    protected void ShowOpen()
    {
        opened = true;
        animator.Play("Opened");
    }
}
