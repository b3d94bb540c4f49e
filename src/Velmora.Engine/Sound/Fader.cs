namespace Velmora.Engine.Sound;

/// <summary>A volume control that can be read, set, or faded to another value. 1 is the original loudness.</summary>
public sealed class Fader
{
    float value = 1;
    float target;
    float secondsLeft;

    /// <summary>The current volume. Setting it ends a fade.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Max(0, value);
            secondsLeft = 0;
        }
    }

    public bool IsMoving => secondsLeft > 0;

    /// <summary>Fades from the current volume to another one. With 0 seconds it changes at once.</summary>
    public void FadeTo(float volume, float seconds)
    {
        if (seconds <= 0)
        {
            Value = volume;
            return;
        }
        target = Math.Max(0, volume);
        secondsLeft = seconds;
    }

    internal void Advance(float seconds)
    {
        if (secondsLeft <= 0)
            return;
        value = seconds >= secondsLeft ? target : value + (target - value) * seconds / secondsLeft;
        secondsLeft -= seconds;
    }
}
