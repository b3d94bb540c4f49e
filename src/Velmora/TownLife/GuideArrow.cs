namespace Velmora.TownLife;

/// <summary>
/// Hops over what comes next. As long as that is out of sight, it waits at the edge of the view and points there.
/// </summary>
public sealed class GuideArrow : Component, IUpdated
{
    const float PopSeconds = 0.5f;

    /// <summary>Above everything that has a row.</summary>
    const int Order = 3000;

    /// <summary>From the view's edge. Above and below, a tall window has its bars.</summary>
    const float Aside = 1.2f;
    const float BelowBars = 3;

    readonly Vector2 tip;

    GuideArrow(Vector2 tip) => this.tip = tip;

    /// <summary>Hidden as yet.</summary>
    /// <param name="tip">What it points at, in the place's own space.</param>
    public static GuideArrow Over(Location place, Vector2 tip)
    {
        var arrow = place.Object.AddChild("Guide Arrow");
        arrow.IsActiveItself = false;
        arrow.Add(new Sprite { Order = Order, IsUnlit = true });
        arrow.Add(new Animator("guide_arrow") { IsInRealTime = true });
        return arrow.Add(new GuideArrow(tip));
    }

    public void Show()
    {
        Object.IsActiveItself = true;
        Object.KillTweens();
        Object.LocalScale = Vector2.Zero;
        Object.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).InRealTime();
        Update();
    }

    public void Hide() => Object.IsActiveItself = false;

    public void Update()
    {
        var camera = CameraController.Instance;
        var inset = new Vector2(Aside, Game.Outside.Screen.IsLandscape ? Aside : BelowBars);
        var (middle, half) = (camera.Object.LocalPosition, camera.ViewSize / 2 - inset);
        var place = Vector2.Clamp(tip, middle - half, middle + half);
        var way = tip - place;
        Object.LocalPosition = place;
        Object.LocalRotation = way == Vector2.Zero ? 0 : way.VectorToAngle() + 90;
    }
}
