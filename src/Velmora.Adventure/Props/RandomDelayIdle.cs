namespace Velmora.Props;

/// <summary>
/// Something that happens here again and again, such as water that drips from the roof: its clip "Drop" is a loop.
/// Things of one kind begin at different moments, at most <c>max</c> seconds late.
/// </summary>
[Template("AP-Drip", "art=drip max=3")]
[OnGrid(TileCodes.ANIMATED_PROP, Layer.AnimatedProp)]
public sealed class RandomDelayIdle : GridThing
{
    float maxTime;
    Animator animator = null!;

    protected override void Build(Parameters parameters)
    {
        maxTime = parameters.Float("max");
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    protected override void Start() => Call(Begin, Game.Random.Between(0, maxTime));

    void Begin() => animator.Trigger("Drop");
}
