using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>A scarecrow with a lantern, which is lit when the duellist has won a round.</summary>
[Template("AP-LanternScarecrow")]
[OnGrid(TileCodes.ANIMATED_PROP, Layer.AnimatedProp)]
public sealed class ScarecrowFireMG1 : GridThing
{
    const float ShineSeconds = 0.3f;

    /// <summary>Where the lantern's light falls on the ground.</summary>
    static readonly Vector2 lampsPlace = new(0.6f, -0.1f);

    Sprite glow = null!;
    Sprite sprite = null!;
    Animator animator = null!;

    protected override void Build(Parameters parameters)
    {
        glow = Object.AddChild("Glow").Add(new Sprite("lantern_scarecrow/glow") { Alpha = 0 });
        glow.Object.LocalPosition = lampsPlace;
        var body = Object.AddChild("Picture");
        sprite = body.Add(new Sprite());
        animator = body.Add(new Animator("lantern_scarecrow"));
    }

    /// <summary>
    /// Turns the scarecrow so that its lantern points to the middle. That way a narrow window shows all lanterns.
    /// </summary>
    protected internal override void Join(Location place)
    {
        base.Join(place);
        if (currentPosIndex.x <= place.Grid.Width / 2)
            return;
        sprite.IsFlipped = true;
        glow.Object.LocalPosition = lampsPlace with { X = -lampsPlace.X };
    }

    /// <summary>Dyes the lantern red, because it belongs to the rival.</summary>
    public void DyeAsRival() => ColorSwapTool.Instance.Dye(sprite, "rival");

    public void TurnOn()
    {
        animator.Trigger("TurnOn");
        glow.FadeTo(1, ShineSeconds);
        Game.Mixer.Play("misc_torchCheckpoint_activate", at: Object.Position);
    }
}
