namespace Velmora.UI;

/// <summary>So long he watches each part of a scene. Whoever may end it does so with any key or touch.</summary>
sealed class Patience
{
    /// <summary>Who was walking still presses his keys, and hasn't seen yet what begins.</summary>
    public const float StillWalkingSeconds = 1;

    readonly bool mayEnd;
    readonly double listensFrom;
    readonly Func<bool> isOver;
    double ends;

    public Patience(bool mayEnd, float deafSeconds = 0) =>
        (this.mayEnd, listensFrom, isOver) = (mayEnd, Game.Time.Game.Now + deafSeconds, IsOver);

    /// <summary>A key has ended all of it.</summary>
    public bool HasEnded { get; private set; }

    static Game Game => Game.Current;

    public Wait For(float seconds)
    {
        ends = Game.Time.Game.Now + seconds;
        return Wait.Until(isOver);
    }

    bool IsOver()
    {
        HasEnded |= mayEnd && Game.Time.Game.Now >= listensFrom && Game.Input.SomethingWasPressed;
        return HasEnded || Game.Time.Game.Now >= ends;
    }
}
