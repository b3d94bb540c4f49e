namespace Velmora.Engine;

/// <summary>
/// Which keys are held, and which were pressed or released in this step. A change that would hide an earlier change of the
/// same step is refused.
/// </summary>
sealed class KeyStates
{
    static readonly int count = Enum.GetValues<Key>().Length;

    readonly State[] states = new State[count];

    public bool AnyWasPressed => Array.Exists(states, static state => (state & State.Pressed) != 0);

    public bool AnyIsHeld => Array.Exists(states, static state => (state & State.Held) != 0);

    public bool IsHeld(Key key) => Has(key, State.Held);

    public bool WasPressed(Key key) => Has(key, State.Pressed);

    public bool WasAnyPressed()
    {
        foreach (var state in states)
            if ((state & State.Pressed) != 0)
                return true;
        return false;
    }

    public bool WasReleased(Key key) => Has(key, State.Released);

    public bool WasStruck(Key key) => Has(key, State.Struck);

    public void Forget()
    {
        for (var i = 0; i < count; i++)
            states[i] &= State.Held;
    }

    public bool Press(Key key)
    {
        if (WasReleased(key))
            return false;
        if (!IsHeld(key))
            states[(int)key] = State.Held | State.Pressed | State.Struck;
        return true;
    }

    public void Strike(Key key) => states[(int)key] |= State.Struck;

    public bool Release(Key key)
    {
        if (WasPressed(key))
            return false;
        if (IsHeld(key))
            states[(int)key] = State.Released;
        return true;
    }

    public bool ReleaseAll()
    {
        for (var i = 0; i < count; i++)
            if (WasPressed((Key)i))
                return false;
        for (var i = 0; i < count; i++)
            Release((Key)i);
        return true;
    }

    bool Has(Key key, State state) => (states[(int)key] & state) != 0;

    [Flags]
    enum State : byte
    {
        Held = 1,
        Pressed = 2,
        Released = 4,
        Struck = 8,
    }
}
