namespace Velmora.UI;

/// <summary>So long he watches each part of a scene. Whoever may end it does so with any key or touch.</summary>
sealed class Patience
{
    /// <summary>Who was walking still presses his keys, and hasn't seen yet what begins.</summary>
    public const float StillWalkingSeconds = 1;

    /// <summary>Whoever has pressed nothing for so long doesn't walk any more: his next press is meant for the scene.</summary>
    const float RestSeconds = 0.6f;

    readonly bool mayEnd;
    readonly double listensAtLast;
    readonly Func<bool> isOver;
    double listensFrom;
    double ends;

    /// <param name="deafSeconds">At most. He is heard sooner if he pauses.</param>
    public Patience(bool mayEnd, float deafSeconds = 0)
    {
        (this.mayEnd, listensAtLast, isOver) = (mayEnd, Game.Time.Game.Now + deafSeconds, IsOver);
        ListenAfterRest();
    }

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
        if (mayEnd && Game.Input.SomethingWasPressed)
        {
            HasEnded |= Game.Time.Game.Now >= listensFrom;
            ListenAfterRest();
        }
        return HasEnded || Game.Time.Game.Now >= ends;
    }

    void ListenAfterRest() => listensFrom = Math.Min(listensAtLast, Game.Time.Game.Now + RestSeconds);
}
