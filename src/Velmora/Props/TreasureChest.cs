namespace Velmora.Props;

/// <summary>Opens towards whoever stands before it, once.</summary>
[OnGrid(TileCodes.TREASURE_CHEST, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class TreasureChest : TouchedProp
{
    protected Animator animator = null!;
    protected Sprite spriteRenderer = null!;

    public bool opened { get; private set; }

    protected override void Build(Parameters parameters)
    {
        Object.AddChild("Shadow").Add(new Sprite("shadow/20"));
        var body = Object.AddChild("Picture");
        spriteRenderer = body.Add(new Sprite());
        animator = body.Add(new Animator("chest"));
    }

    protected override bool MakesRoom(Player hero, Direction towards)
    {
        if (towards == Direction.Up)
        {
            hero.Gestures.ReachUp();
            Open();
        }
        else
            hero.AnimatePlayerTarget();
        return false;
    }

    public void Open()
    {
        if (opened)
            return;
        opened = true;
        Particles.Burst("chest/Sparks", Object, new Vector2(0, 0.6f), spriteRenderer.Order + 1);
        animator.Trigger("Open");
        Game.Mixer.Play("misc_treasureChest_open", at: Object.Position);
        OnOpen();
    }

    protected abstract void OnOpen();

    /// <summary>It has been emptied on an earlier visit.</summary>
    public void SetStateOpen()
    {
        opened = true;
        animator.Play("Opened");
    }
}
