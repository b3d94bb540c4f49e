namespace Velmora.Props;

/// <summary>Stands firm. Whoever runs into it feels it; some answer by a wobble, a knock or a word.</summary>
[OnGrid(TileCodes.BLOCK, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class Block : GridThing
{
    const float WobbleSeconds = 0.07f;

    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (hero.BumpsInto(towards))
            Feel(towards);
        return Answer.Stop;
    }

    /// <summary>He has run into it.</summary>
    protected virtual void Feel(Direction towards) { }

    /// <summary>Something of wood that doesn't stand quite firm.</summary>
    protected void Wobble(SceneObject picture, Direction towards)
    {
        var side = towards == Direction.Left ? 1 : -1;
        picture.KillTweens();
        picture.TurnTo(4 * side, WobbleSeconds);
        picture.TurnTo(-3 * side, WobbleSeconds).Delay(WobbleSeconds);
        picture.TurnTo(0, WobbleSeconds).Delay(2 * WobbleSeconds);
        Knock();
    }

    protected void Knock() => Game.Mixer.Play("misc_wood_knock", at: Object.Position);
}
