using Velmora.UI;

namespace Velmora.World;

/// <summary>Hops over what comes next. As long as that is out of sight, the HUD's marker points there.</summary>
public sealed class GuideArrow : Component, IUpdated
{
    const float PopSeconds = 0.5f;

    /// <summary>Above everything that has a row.</summary>
    const int Order = 3000;

    readonly Sprite sprite = new() { Order = Order, IsUnlit = true };

    /// <summary>Hidden as yet.</summary>
    /// <param name="tip">What it points at, in the place's own space.</param>
    public static GuideArrow Over(Location place, Vector2 tip)
    {
        var arrow = place.Object.AddChild("Guide Arrow");
        arrow.IsActiveItself = false;
        arrow.LocalPosition = tip;
        return arrow.Add(new GuideArrow());
    }

    protected override void OnCreated()
    {
        Object.Add(sprite);
        Object.Add(new Animator("guide_arrow") { IsInRealTime = true });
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

    public void Update() => sprite.Alpha = WayMarker.Instance.Shows(Object.Position) ? 1 : 0;
}
