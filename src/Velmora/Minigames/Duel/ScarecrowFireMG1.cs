using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>Holds up a lantern that is lit when its duellist has won a round.</summary>
[Template("AP-LanternScarecrow")]
[OnGrid(TileCodes.ANIMATED_PROP, Layer.AnimatedProp)]
public sealed class ScarecrowFireMG1 : GridThing
{
    const float ShineSeconds = 0.3f;

    /// <summary>On the ground below his lantern.</summary>
    static readonly Vector2 lampsPlace = new(0.6f, -0.1f);

    SceneObject ground = null!;
    Sprite glow = null!;
    Sprite sprite = null!;
    Animator animator = null!;

    protected override void Build(Parameters parameters)
    {
        ground = Object.AddChild("Glow");
        ground.LocalPosition = lampsPlace;
        glow = ground.Add(new Sprite("lantern_scarecrow/glow") { Alpha = 0 });
        var body = Object.AddChild("Picture");
        sprite = body.Add(new Sprite());
        animator = body.Add(new Animator("lantern_scarecrow"));
    }

    /// <summary>All hold their lanterns towards the middle: a narrow window shows them all.</summary>
    protected internal override void Join(Location place)
    {
        base.Join(place);
        if (currentPosIndex.x <= place.Grid.Width / 2)
            return;
        sprite.IsFlipped = true;
        ground.LocalPosition = lampsPlace with { X = -lampsPlace.X };
    }

    /// <summary>The rival's lanterns are red.</summary>
    public void Dress() => ColorSwapTool.Instance.Dye(sprite, "rival");

    public void TurnOn()
    {
        animator.Trigger("TurnOn");
        glow.FadeTo(1, ShineSeconds);
        Game.Mixer.Play("misc_torchCheckpoint_activate", at: Object.Position);
    }
}
