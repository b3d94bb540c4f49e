namespace Velmora.Engine.Sound;

/// <summary>A volume as on a mixing desk: it can be read, set, or slid to another value. 1 is as loud as written.</summary>
public sealed class Fader
{
    float value = 1;
    float target;
    float secondsLeft;

    /// <summary>Setting it ends a fade.</summary>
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

    /// <summary>Slides from wherever it is now. Without time it is there at once.</summary>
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
