namespace Velmora.Props;

/// <summary>A prop that does something when the hero walks into it.</summary>
public abstract class TouchedProp : GridThing
{
    protected internal sealed override Answer Meet(Player hero, Direction towards)
    {
        hero.FaceDirectionNow(towards);
        if (hero.directionChanged)
            return Answer.StepBack;
        return TryMakeRoom(hero, towards) ? Answer.GoOn : Answer.Stop;
    }

    /// <summary>
    /// Begins the hero's bump into the thing, once for each press. A press that comes during another bump counts after
    /// it, however soon the key goes up.
    /// </summary>
    /// <returns>Whether the thing shall answer.</returns>
    protected bool TryBump(Player hero, Direction towards)
    {
        if (hero.hittingObject && IsNewPress)
        {
            hero.Steps.Wish = towards;
            hero.Steps.MoveAgain(Player.BumpSeconds);
            return false;
        }
        return TryTakePress() && hero.HitObject();
    }

    /// <returns>Whether the thing has left its cell to the hero.</returns>
    protected abstract bool TryMakeRoom(Player hero, Direction towards);
}
