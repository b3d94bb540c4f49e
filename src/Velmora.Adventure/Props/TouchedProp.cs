namespace Velmora.Props;

/// <summary>A prop that does something when the hero walks into it.</summary>
public abstract class TouchedProp : GridThing
{
    int asked;

    protected internal sealed override Answer Meet(Player hero, Direction towards)
    {
        hero.FaceDirectionNow(towards);
        if (hero.directionChanged)
            return Answer.StepBack;
        return MakesRoom(hero, towards) ? Answer.GoOn : Answer.Stop;
    }

    /// <summary>Whether the hero touches the thing by a new press. A key that is still held has had its answer.</summary>
    protected bool TakesNewPress()
    {
        var wish = InputManager.Instance.Wish;
        if (wish == asked)
            return false;
        asked = wish;
        return true;
    }

    /// <returns>Whether the thing has left its cell to the hero.</returns>
    protected abstract bool MakesRoom(Player hero, Direction towards);
}
