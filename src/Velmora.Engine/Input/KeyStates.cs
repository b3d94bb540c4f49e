namespace Velmora.Engine;

/// <summary>
/// Which keys are held, and which were pressed or released in this step. A change that would hide an earlier change of
/// the same step has to wait for the next one.
/// </summary>
sealed class KeyStates
{
    static readonly int count = Enum.GetValues<Key>().Length;

    readonly State[] states = new State[count];

    /// <summary>Whether anything happened to a key in this step. In most steps nothing does.</summary>
    bool hasNews;

    public bool AnyWasPressed => hasNews && Array.Exists(states, static state => (state & State.Pressed) != 0);

    public bool AnyIsHeld => Array.Exists(states, static state => (state & State.Held) != 0);

    public bool IsHeld(Key key) => Has(key, State.Held);

    public bool WasPressed(Key key) => Has(key, State.Pressed);

    public bool WasReleased(Key key) => Has(key, State.Released);

    /// <summary>Whether the key was pressed, or repeated because it is held.</summary>
    public bool WasStruck(Key key) => Has(key, State.Struck);

    /// <summary>Forgets what was pressed and released in the last step.</summary>
    public void BeginStep()
    {
        if (!hasNews)
            return;
        for (var i = 0; i < count; i++)
            states[i] &= State.Held;
        hasNews = false;
    }

    /// <returns>False if the key was released in this step: try again in the next.</returns>
    public bool Press(Key key)
    {
        if (WasReleased(key))
            return false;
        if (!IsHeld(key))
            Set(key, State.Held | State.Pressed | State.Struck);
        return true;
    }

    /// <summary>Notes that a held key repeats itself.</summary>
    public void Strike(Key key) => Set(key, states[(int)key] | State.Struck);

    /// <returns>False if the key was pressed in this step: try again in the next.</returns>
    public bool Release(Key key)
    {
        if (WasPressed(key))
            return false;
        if (IsHeld(key))
            Set(key, State.Released);
        return true;
    }

    /// <returns>False if a key was pressed in this step: try again in the next.</returns>
    public bool ReleaseAll()
    {
        for (var i = 0; i < count; i++)
            if (WasPressed((Key)i))
                return false;
        for (var i = 0; i < count; i++)
            Release((Key)i);
        return true;
    }

    void Set(Key key, State state)
    {
        states[(int)key] = state;
        hasNews = true;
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
