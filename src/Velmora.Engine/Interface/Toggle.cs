namespace Velmora.Engine.Interface;

/// <summary>A switch that every click turns on or off.</summary>
public class Toggle : Pressable
{
    bool isOn;

    public Toggle(bool isOn = false, Action<bool>? changed = null)
    {
        this.isOn = isOn;
        if (changed is not null)
            Changed += changed;
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            OnTurned();
            Changed?.Invoke(value);
        }
    }

    public event Action<bool>? Changed;

    /// <summary>Called when the switch was turned, to show the new state.</summary>
    protected virtual void OnTurned() { }

    protected internal override void OnClicked()
    {
        if (IsEnabled)
            IsOn = !IsOn;
        base.OnClicked();
    }
}
