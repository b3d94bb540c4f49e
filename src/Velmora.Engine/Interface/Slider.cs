using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>A value between two limits, set by dragging or by direction keys.</summary>
public class Slider : Pressable
{
    readonly float least;
    readonly float most;
    float value;

    public Slider(float value = 0, Action<float>? changed = null, float least = 0, float most = 1)
    {
        Depth = 0;
        this.least = least;
        this.most = most;
        this.value = Math.Clamp(value, least, most);
        if (changed is not null)
            Changed += changed;
    }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(IsWhole ? MathF.Round(value) : value, least, most);
            if (this.value == value)
                return;
            this.value = value;
            OnMovedTo(Share);
            Changed?.Invoke(value);
        }
    }

    /// <summary>The value's place between the limits, from 0 to 1.</summary>
    public float Share => (value - least) / (most - least);

    /// <summary>How far a direction key moves the value, as a share of the whole range.</summary>
    public float KeyStep { get; set; } = 0.1f;

    /// <summary>Allows only whole numbers; each direction key goes to the next one.</summary>
    public bool IsWhole
    {
        get;
        init
        {
            field = value;
            if (value)
                KeyStep = 1 / (most - least);
        }
    }

    public event Action<float>? Changed;

    /// <summary>Called when the value has changed, to show the new one.</summary>
    protected virtual void OnMovedTo(float share) { }

    protected internal override bool WantsDrag(Vector2 way) => Math.Abs(way.X) >= Math.Abs(way.Y);

    protected internal override void OnPressed(Finger finger)
    {
        base.OnPressed(finger);
        Follow(finger);
    }

    protected internal override void OnDragBegan(Finger finger)
    {
        // A quick drag may consist of this movement alone.
        Follow(finger);
        base.OnDragBegan(finger);
    }

    protected internal override void OnDragged(Finger finger)
    {
        Follow(finger);
        base.OnDragged(finger);
    }

    protected internal override bool UseDirection(Vector2 way)
    {
        Value += way.X * KeyStep * (most - least);
        return way.X != 0;
    }

    void Follow(Finger finger)
    {
        if (IsEnabled && Width > 0)
            Value = least + (most - least) * Math.Clamp((ToLocal(finger.Position).X - Corner.X) / Width, 0, 1);
    }
}
