using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// Something that can be pressed by finger, mouse, key or gamepad. Its children decide what it looks like.
/// </summary>
public class Pressable : Widget
{
    /// <summary>
    /// The least size that a finger can hit, in canvas units. Smaller buttons also react beside their picture.
    /// </summary>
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
            MarkOffered();
            StateChanged?.Invoke();
        }
    }

    /// <summary>The time since which the button can be pressed.</summary>
    internal double Offered { get; private set; } = double.NegativeInfinity;

    /// <summary>A finger presses the button, and lifting it would click.</summary>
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
    /// The action can't be undone: it spends, publishes or gives up something. Quick accidental presses don't count,
    /// and the focus prefers all other widgets.
    /// </summary>
    public virtual bool IsForGood { get; set; }

    /// <summary>
    /// The action takes something that the player has saved up. Nobody presses the button before he can have seen it:
    /// see <see cref="Haste"/>.
    /// </summary>
    public virtual bool Spends => false;

    /// <summary>
    /// The action gives something up, but takes nothing that the player has. So it also counts for a player who keeps
    /// pressing the widget without haste.
    /// </summary>
    public bool CostsNothing { get; set; }

    /// <summary>
    /// Quick accidental presses don't count, because the action can't be undone, is possible only once, or leads far
    /// away. If only this is set, and not <see cref="IsForGood"/>, the focus may start here: after a pause the first
    /// key counts.
    /// </summary>
    public bool WantsCalm
    {
        get => field || IsForGood;
        set;
    }

    /// <summary>
    /// For a widget that can be chosen: returns the button that acts on it, such as the shop's "Buy". Submit presses
    /// that button from here.
    /// </summary>
    public Func<Pressable?>? Deed { get; set; }

    /// <summary>The widget only shows information. The focus can reach it, but Submit moves on from it.</summary>
    public bool OnlyTells { get; init; }

    /// <summary>How far the widget moves down while it is pressed, in canvas units.</summary>
    public float Depth { get; init; } = 1;

    /// <summary>Raised when the button is pressed, released, enabled or disabled.</summary>
    public event Action? StateChanged;

    /// <summary>Clicks the button, as a finger or Submit does.</summary>
    public void Click()
    {
        if (isEnabled && IsActive)
            OnClicked();
    }

    protected internal override bool IsPressable => true;

    protected internal override bool CanFocus => isEnabled;

    protected internal override Vector2 TouchReach =>
        Vector2.Max(Vector2.Zero, (new Vector2(SmallestField) - Size) / 2);

    protected override void OnSwitched()
    {
        base.OnSwitched();
        MarkOffered();
    }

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

    void MarkOffered() => Offered = Game.Time.Real.Now;
}
