using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Hero;

/// <summary>
/// Marks the cell to which the hero is going, or which he is about to strike, and fades when he has got there. If he
/// follows something that moves, the marker moves with it.
/// </summary>
public sealed class TargetMarker : Component, IUpdated
{
    const float ShownSeconds = 0.2f;
    const float FadeSeconds = 0.2f;

    /// <summary>Scale and opacity of the frame before it closes around the cell.</summary>
    const float OpenScale = 1.6f;

    /// <inheritdoc cref="OpenScale"/>
    const float OpenAlpha = 0.6f;

    readonly Action fade;
    Sprite sprite = null!;
    Sprite frame = null!;
    GridThing? carrier;

    public TargetMarker() => fade = Fade;

    protected override void OnCreated()
    {
        sprite = Object.AddChild("Picture").Add(new Sprite("hero/target") { Alpha = 0 });
        frame = Object.AddChild("Frame").Add(new Sprite("hero/target") { Alpha = 0, IsUnlit = true });
        frame.Object.LocalPosition = Landscape.Lift;
        sprite.Object.LocalPosition = Landscape.Lift;
    }

    public void Show(Vector2Int cell, float seconds = ShownSeconds)
    {
        carrier = null;
        Object.LocalPosition = cell.Centre;
        sprite.UpdateSpriteDepth(cell.y, 1);
        sprite.KillTweens();
        sprite.Alpha = 1;
        CancelCall(fade);
        Call(fade, seconds);
    }

    /// <summary>Marks a thing, and follows it wherever it hops.</summary>
    public void ShowOn(GridThing thing, float seconds)
    {
        Show(thing.currentPosIndex, seconds);
        carrier = thing;
        Update();
    }

    public void Update()
    {
        if (carrier is not { Object.IsDestroyed: false })
            return;
        Object.LocalPosition = carrier.Object.LocalPosition;
        sprite.UpdateSpriteDepth(carrier.currentPosIndex.y, 1);
    }

    /// <summary>Shows where and when the hero's next blow falls: a frame closes around the cell until then.</summary>
    public void Close(Vector2Int cell, float seconds)
    {
        Show(cell, seconds);
        frame.UpdateSpriteDepth(cell.y, Landscape.BeforeAll);
        frame.KillTweens();
        frame.Object.KillTweens();
        frame.Alpha = OpenAlpha;
        frame.Object.LocalScale = new Vector2(OpenScale);
        var appear = frame.FadeTo(1, seconds);
        frame.Object.ScaleTo(1, seconds).Ease(Ease.InQuad);
        frame.FadeTo(0, FadeSeconds).After(appear);
    }

    /// <summary>Hides the marker at once, because the hero is somewhere else.</summary>
    public void Hide()
    {
        carrier = null;
        sprite.KillTweens();
        frame.KillTweens();
        frame.Alpha = 0;
        sprite.Alpha = 0;
    }

    void Fade() => sprite.FadeTo(0, FadeSeconds);
}
