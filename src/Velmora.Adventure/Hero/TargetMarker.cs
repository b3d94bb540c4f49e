using Velmora.World.Landscapes;

namespace Velmora.Hero;

/// <summary>Lies on the cell for which he is heading, or which he is about to strike, and fades when he has got there.</summary>
public sealed class TargetMarker : Component
{
    const float ShownSeconds = 0.2f;
    const float FadeSeconds = 0.2f;

    readonly Action fade;
    Sprite sprite = null!;

    public TargetMarker() => fade = Fade;

    protected override void OnCreated()
    {
        sprite = Object.AddChild("Picture").Add(new Sprite("hero/target") { Alpha = 0 });
        sprite.Object.LocalPosition = Landscape.Lift;
    }

    public void Show(Vector2Int cell, float seconds = ShownSeconds)
    {
        Object.LocalPosition = cell.Centre;
        sprite.UpdateSpriteDepth(cell.y, 1);
        sprite.KillTweens();
        sprite.Alpha = 1;
        CancelCall(fade);
        Call(fade, seconds);
    }

    /// <summary>He is somewhere else at once.</summary>
    public void Hide()
    {
        sprite.KillTweens();
        sprite.Alpha = 0;
    }

    void Fade() => sprite.FadeTo(0, FadeSeconds);
}
