namespace Velmora.Props;

/// <summary>Opens towards whoever stands before it, once.</summary>
[OnGrid(TileCodes.TREASURE_CHEST, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class TreasureChest : TouchedProp
{
    /// <summary>Under its lock, where whoever opens it stands.</summary>
    static readonly Vector2 front = new(0, -0.4f);

    string art = "";
    SceneObject? arrow;
    protected Animator animator = null!;
    protected Sprite spriteRenderer = null!;

    public bool opened { get; private set; }

    /// <summary>They fly as it opens.</summary>
    protected virtual string Sparks => $"{art}/Sparks";

    internal override Direction Front => Direction.Down;

    protected override void Build(Parameters parameters)
    {
        art = parameters.Text("art");
        Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        var body = Object.AddChild("Picture");
        spriteRenderer = body.Add(new Sprite());
        animator = body.Add(new Animator(art));
    }

    protected override bool MakesRoom(Player hero, Direction towards)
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

    /// <summary>It isn't locked: he only stands at the wrong side.</summary>
    void ShowFront()
    {
        if (opened || arrow is not null)
            return;
        arrow = HintArrow.Hang(Object, front, rotation: 180);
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

    /// <summary>Coins hop out one after another, then gems.</summary>
    /// <param name="drop">Null is a gem.</param>
    protected IEnumerator<Wait> Shower(Hoard hoard, Action<ItemManager.CoinType?> drop)
    {
        var coins = hoard.Packs.SelectMany(pack => Enumerable.Repeat<ItemManager.CoinType?>(pack.coinType, pack.qty));
        foreach (var piece in coins.Concat(Enumerable.Repeat<ItemManager.CoinType?>(null, hoard.Stones)))
        {
            drop(piece);
            yield return Wait.Seconds(Game.Random.Between(0.013f, 0.025f));
        }
    }

    /// <summary>Nothing is in it any more.</summary>
    protected void ShowOpen()
    {
        opened = true;
        animator.Play("Opened");
    }
}
