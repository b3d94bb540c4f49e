namespace Velmora.Lessons;

/// <summary>So long he watches each part of a scene. Whoever knows it already ends all of it with any key or touch.</summary>
sealed class Patience
{
    readonly bool isKnown;
    readonly Func<bool> isOver;
    bool hasEnded;
    double ends;

    public Patience(bool isKnown) => (this.isKnown, isOver) = (isKnown, IsOver);

    static Game Game => Game.Current;

    public Wait For(float seconds)
    {
        ends = Game.Time.Game.Now + seconds;
        return Wait.Until(isOver);
    }

    bool IsOver()
    {
        hasEnded |= isKnown && Game.Input.SomethingWasPressed;
        return hasEnded || Game.Time.Game.Now >= ends;
    }
}
