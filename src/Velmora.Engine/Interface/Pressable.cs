using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>Something to press, by finger, mouse, key or pad. What it looks like is its children's matter.</summary>
public class Pressable : Widget
{
    /// <summary>Fingers are less exact than pictures are small.</summary>
    const float SmallestField = 40;

    bool isEnabled = true;
    bool isDown;

    public Pressable(Action? click = null)
    {
        if (click is not null)
            Clicked += click;
    }

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            isDown &= value;
            StateChanged?.Invoke();
        }
    }

    /// <summary>A finger rests on it, and letting go would click.</summary>
    public bool IsDown
    {
        get => isDown;
        private set
        {
            if (isDown == value)
                return;
            isDown = value;
            StateChanged?.Invoke();
        }
    }

    /// <summary>
    /// It spends, publishes or gives up something. So it is never pressed by haste, and the focus never comes there by
    /// itself.
    /// </summary>
    public virtual bool IsForGood { get; set; }

    /// <summary>
    /// No haste presses it, because it is for good, or can be had only once, or leads far away. Where it only says this, the
    /// focus may begin there: after a pause his first key means it.
    /// </summary>
    public bool WantsCalm
    {
        get => field || IsForGood;
        set;
    }

    /// <summary>
    /// For whatever lies there to be chosen: the key that says what is done with it, such as the shop's "Buy". Submit presses
    /// that one from here.
    /// </summary>
    public Func<Pressable?>? Deed { get; set; }

    /// <summary>Keys may come there, and press nothing: Submit leads on.</summary>
    public bool OnlyTells { get; init; }

    /// <summary>So far it sinks while it is down.</summary>
    public float Depth { get; init; } = 1;

    /// <summary>It went down or up, in or out of use.</summary>
    public event Action? StateChanged;

    /// <summary>What a finger, Submit or a test does.</summary>
    public void Click()
    {
        if (isEnabled && IsActive)
            OnClicked();
    }

    protected internal override bool IsPressable => true;

    protected internal override bool CanFocus => isEnabled;

    protected internal override Vector2 TouchReach =>
        Vector2.Max(Vector2.Zero, (new Vector2(SmallestField) - Size) / 2);

    protected internal override void OnPressed(Finger finger)
    {
        IsDown = isEnabled;
        base.OnPressed(finger);
    }

    protected internal override void OnReleased(Finger finger)
    {
        IsDown = false;
        base.OnReleased(finger);
    }

    protected internal override void OnEntered(Finger finger)
    {
        IsDown = isEnabled;
        base.OnEntered(finger);
    }

    protected internal override void OnLeft(Finger finger)
    {
        IsDown = false;
        base.OnLeft(finger);
    }

    protected internal override void OnClicked()
    {
        if (isEnabled)
            base.OnClicked();
    }
}
