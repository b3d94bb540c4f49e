using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;

namespace Velmora.Engine.Interface;

/// <summary>
/// Pages side by side, one of which always comes to rest in the middle. <see cref="PageMoved"/> reports how far each
/// page is from there, so that it can grow or glow as it arrives.
/// </summary>
public class Pages : Widget
{
    /// <summary>The part of the way to the new page that is left after one second.</summary>
    const float WayLeftPerSecond = 1e-5f;

    /// <summary>The speed in units per second from which a flick turns the page, however short it is.</summary>
    const float FlickSpeed = 150;

    /// <summary>Beyond the first and the last page, the finger has to go this many times as far.</summary>
    const float ResistanceBeyond = 3;

    /// <summary>
    /// The share of the last step in the finger's speed. The rest is from before, so that no jerk counts alone.
    /// </summary>
    internal const float SpeedShare = 0.3f;

    readonly float pageWidth;
    bool isHeld;
    float offset;
    float speed;
    int current;

    /// <param name="pageWidth">The distance from one page to the next; 0 for the whole width.</param>
    public Pages(float pageWidth = 0)
    {
        this.pageWidth = pageWidth;
        Clips = true;
        Add(new Turning(this));
    }

    public int Count => Children.Count;

    /// <summary>The page in the middle, or the one that is moving there.</summary>
    public int CurrentPage
    {
        get => current;
        private set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Count - 1));
            if (current == value)
                return;
            current = value;
            PageChanged?.Invoke(value);
        }
    }

    public event Action<int>? PageChanged;

    /// <summary>
    /// Raised in every step for each page, with its distance from the middle in widths of this widget, at most 1.
    /// </summary>
    public event Action<Widget, float>? PageMoved;

    /// <summary>Scrolls to a page.</summary>
    public void GoToScreen(int page) => CurrentPage = page;

    /// <summary>Shows a page at once.</summary>
    public void JumpTo(int page)
    {
        CurrentPage = page;
        offset = current * Step;
        AskForArranging();
    }

    public void NextScreen() => CurrentPage++;

    public void PreviousScreen() => CurrentPage--;

    protected internal override void Reveal(Widget inner)
    {
        for (SceneObject? place = inner; place is not null; place = place.Parent)
            if (place.Parent == this)
                GoToScreen(place.SiblingIndex);
    }

    protected override void Arrange()
    {
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Widget page)
                continue;
            var size = new Vector2(Step, Height);
            Place(page, new Vector2((Width - Step) / 2 + i * Step - Pixels.Round(offset), 0), size);
        }
    }

    protected internal override void OnResized() => offset = current * Step;

    protected internal override bool WantsDrag(Vector2 way) => Math.Abs(way.X) >= Math.Abs(way.Y);

    protected internal override void OnDragBegan(Finger finger)
    {
        isHeld = true;
        speed = 0;
        base.OnDragBegan(finger);
    }

    protected internal override void OnDragged(Finger finger)
    {
        var isBeyond = offset < 0 || offset > (Count - 1) * Step;
        offset -= isBeyond ? finger.Moved.X / ResistanceBeyond : finger.Moved.X;
        speed = float.Lerp(speed, -finger.Moved.X * GameTime.StepsPerSecond, SpeedShare);
        AskForArranging();
        base.OnDragged(finger);
    }

    protected internal override void OnDragEnded(Finger finger)
    {
        isHeld = false;
        var nearest = (int)Pixels.Round(offset / Step);
        CurrentPage = nearest == current && MathF.Abs(speed) > FlickSpeed ? current + MathF.Sign(speed) : nearest;
        base.OnDragEnded(finger);
    }

    float Step => pageWidth > 0 ? pageWidth : Math.Max(1, Width);

    void Run(float seconds)
    {
        var target = current * Step;
        if (!isHeld && offset != target)
        {
            offset = target + (offset - target) * MathF.Pow(WayLeftPerSecond, seconds);
            if (MathF.Abs(offset - target) < 0.5f)
                offset = target;
            AskForArranging();
        }
        if (PageMoved is not { } report)
            return;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Widget page)
                report(page, Math.Min(1, MathF.Abs(i * Step - offset) / Math.Max(1, Width)));
    }

    sealed class Turning(Pages pages) : Component, IUpdated
    {
        public void Update() => pages.Run(Game.Time.Real.Delta);
    }
}
