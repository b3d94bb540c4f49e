namespace Velmora.Props;

/// <summary>
/// The villain, who watches what comes out of the portal. The scene in which he appears gives him his cues.
/// </summary>
[Template("OD-Villain")]
[OnGrid(TileCodes.OBJECT_WITH_DEPTH, Layer.None)]
public class Villain : GridThing
{
    public Animator animator = null!;

    protected override void Build(Parameters parameters)
    {
        var shadow = Object.AddChild("Shadow");
        shadow.Add(new Sprite("shadow/16"));
        var body = Object.AddChild("Picture");
        var sprite = body.Add(new Sprite());
        animator = body.Add(new Animator("villain"));
        animator.On(
            "PlaySmoke",
            () =>
            {
                shadow.IsActiveItself = false;
                Particles.Burst("villain/Smoke", Object, new Vector2(0, 0.6f), sprite.Order + 1);
            }
        );
    }
}
