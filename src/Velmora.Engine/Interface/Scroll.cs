using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// A view of larger content that can be scrolled. It follows fingers, glides on after a flick, reacts to the mouse
/// wheel, and keeps the focus of keys and gamepads visible. An inner view that can't move in the finger's direction
/// leaves the drag to the outer one.
/// </summary>
public class Scroll : Widget
{
    /// <summary>The units by which a step of the mouse wheel scrolls.</summary>
    const float WheelStep = 48;

    /// <summary>The units by which a direction key scrolls.</summary>
    const float KeyStep = 96;

    /// <summary>
    /// The distance from the edge at which a widget is brought into view. Rows fade out at the edge, and a part of the
    /// next row shows that the list goes on.
    /// </summary>
    const float RevealMargin = 14;

    /// <summary>The part of the gliding speed that is left after one second.</summary>
    const float SpeedLeftPerSecond = 0.1f;

    /// <summary>
    /// The part of the way back that is left after one second, when the content was pulled past an end or would rest in
    /// the middle of a piece.
    /// </summary>
    const float OvershootLeftPerSecond = 1e-6f;

    /// <summary>The speed in units per second below which the content stops.</summary>
    const float SlowestGlide = 8;

    /// <summary>Past an end, the finger has to go at least this many times as far as the content.</summary>
    const float LeastResistance = 2;

    /// <summary>The units past an end over which the resistance grows by one.</summary>
    const float StiffeningUnits = 20;

    readonly bool isAcross;
    bool isHeld;
    float offset;
    float speed;

    /// <param name="isAcross">The content moves sideways instead of up and down.</param>
    public Scroll(Widget? content = null, bool isAcross = false)
    {
        this.isAcross = isAcross;
        Clips = true;
        Add(new Glide(this));
        Content = content ?? new Column();
        base.Add(Content);
        Grow = 1;
    }

    public Widget Content { get; }

    /// <summary>How far the content is scrolled, in units. If it is pulled past an end, it springs back.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            offset = value;
            AskForArranging();
            Moved?.Invoke();
        }
    }

    /// <summary>
    /// How far apart the content's pieces begin, or 0. The view comes to rest only where it cuts no piece in two.
    /// </summary>
    public float Step { get; init; }

    public float LargestOffset => Math.Max(0, Along(Content.Size) - Along(Size));

    /// <summary>
    /// 1 at the beginning, 0 at the end; outside of this range while the content is pulled past an end.
    /// </summary>
    public float NormalizedPosition
    {
        get => LargestOffset > 0 ? 1 - offset / LargestOffset : 1 - offset / Math.Max(1, Along(Size));
        set
        {
            speed = 0;
            Offset = (1 - value) * LargestOffset;
        }
    }

    public event Action? Moved;

    /// <summary>Adds a widget to the content.</summary>
    public override void Add(Widget? child) => Content.Add(child);

    /// <summary>Scrolls just far enough that the widget is completely visible, with a small margin.</summary>
    protected internal override void Reveal(Widget inner)
    {
        ArrangeNow();
        // The corner is measured inside this view. In the scene the widget may still be tiny, because a panel grows
        // while it opens.
        var corner = inner.Corner - Corner;
        for (SceneObject part = inner; part != this; part = part.Parent!)
            corner += part.LocalPosition;
        var (start, end) = isAcross
            ? (corner.X, corner.X + inner.Width)
            : (Height - corner.Y - inner.Height, Height - corner.Y);
        start -= RevealMargin;
        end += RevealMargin;
        speed = 0;
        if (start < 0)
            Offset = Math.Max(0, offset + start);
        else if (end > Along(Size))
            Offset = Math.Min(LargestOffset, offset + end - Along(Size));
    }

    protected override Vector2 AskContents(float widest) => Content.Ask(widest);

    protected override void Arrange()
    {
        var wanted = Content.Ask(Width);
        if (isAcross)
            Place(Content, new Vector2(-Pixels.Round(offset), 0), new Vector2(Math.Max(wanted.X, Width), Height));
        else
        {
            var height = Math.Max(wanted.Y, Height);
            Place(Content, new Vector2(0, Height - height + Pixels.Round(offset)), new Vector2(Width, height));
        }
    }

    protected internal override bool WantsDrag(Vector2 way)
    {
        if (way == Vector2.Zero)
            return true;
        var isMine = Math.Abs(way.X) > Math.Abs(way.Y) == isAcross;
        return isMine && (LargestOffset > 0 || !HasOuter());
    }

    protected internal override void OnDragBegan(Finger finger)
    {
        isHeld = true;
        speed = 0;
        base.OnDragBegan(finger);
    }

    protected internal override void OnDragged(Finger finger)
    {
        var moved = isAcross ? -finger.Moved.X : finger.Moved.Y;
        // Past its ends the content follows the finger ever more slowly.
        var beyond = Beyond();
        if (beyond != 0 && MathF.Sign(beyond) == MathF.Sign(moved))
            moved *= 1 / (LeastResistance + MathF.Abs(beyond) / StiffeningUnits);
        Offset += moved;
        speed = float.Lerp(speed, moved * Time.GameTime.StepsPerSecond, Pages.SpeedShare);
        base.OnDragged(finger);
    }

    protected internal override void OnDragEnded(Finger finger)
    {
        isHeld = false;
        if (finger.Moved == Vector2.Zero)
            speed = 0;
        base.OnDragEnded(finger);
    }

    protected internal override bool UseWheel(Vector2 turns)
    {
        var turn = isAcross ? -turns.X : -turns.Y;
        var target = Math.Clamp(offset + turn * WheelStep, 0, LargestOffset);
        if (turn == 0 || target == offset)
            return false;
        speed = 0;
        Offset = target;
        return true;
    }

    /// <summary>Lets keys scroll the content if it contains nothing that can have the focus.</summary>
    protected internal override bool CanFocus => LargestOffset > 0 && !HasFocusable(Content);

    protected internal override bool UseDirection(Vector2 way)
    {
        var target = Math.Clamp(offset + (isAcross ? way.X : -way.Y) * KeyStep, 0, LargestOffset);
        if (target == offset)
            return false;
        Offset = target;
        return true;
    }

    float Along(Vector2 size) => isAcross ? size.X : size.Y;

    /// <summary>How far the content is pulled past its beginning (less than 0) or its end.</summary>
    float Beyond() => offset - Math.Clamp(offset, 0, LargestOffset);

    bool HasOuter()
    {
        for (var above = Parent; above is not null; above = above.Parent)
            if (above is Scroll)
                return true;
        return false;
    }

    static bool HasFocusable(Widget widget)
    {
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } child && (child.CanFocus || HasFocusable(child)))
                return true;
        return false;
    }

    void Run(float seconds)
    {
        if (isHeld)
            return;
        if (speed != 0 && Beyond() == 0)
        {
            speed *= MathF.Pow(SpeedLeftPerSecond, seconds);
            // At this speed the content would glide on for less than half a piece.
            if (MathF.Abs(speed) < Math.Max(SlowestGlide, Step))
                speed = 0;
            Offset += speed * seconds;
            return;
        }
        speed = 0;
        var rest = Math.Clamp(Step > 0 ? MathF.Round(offset / Step) * Step : offset, 0, LargestOffset);
        if (offset == rest)
            return;
        var left = (offset - rest) * MathF.Pow(OvershootLeftPerSecond, seconds);
        Offset = rest + (MathF.Abs(left) < 0.5f ? 0 : left);
    }

    /// <summary>Moves the content while no finger does. Screens move in real time, even over a paused game.</summary>
    sealed class Glide(Scroll scroll) : Component, IUpdated
    {
        public void Update() => scroll.Run(Game.Time.Real.Delta);
    }
}
