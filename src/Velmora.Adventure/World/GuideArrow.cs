using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// An arrow that hops over the thing to reach next. While that thing is out of sight, the HUD's marker points there
/// instead.
/// </summary>
public sealed class GuideArrow : Component, IUpdated
{
    const float PopSeconds = 0.5f;

    readonly Sprite sprite = new() { Order = DrawingOrder.Arrows, IsUnlit = true };

    /// <summary>Adds an arrow that stays hidden until <see cref="Show"/>.</summary>
    /// <param name="tip">The point that the arrow's tip touches, in the place's own space.</param>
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

    public void Update()
    {
        var isSeen = WayMarker.Instance.CanSee(Object.Position);
        sprite.Alpha = isSeen ? 1 : 0;
        if (!isSeen)
            WayMarker.Instance.LeadTo(Object.Position);
    }
}
