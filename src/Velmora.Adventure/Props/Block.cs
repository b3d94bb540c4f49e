namespace Velmora.Props;

/// <summary>
/// A thing that stands firm. Some kinds answer a hero who runs into them, by a wobble, a knock or a word.
/// </summary>
[OnGrid(TileCodes.BLOCK, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class Block : GridThing
{
    const float HopSeconds = 0.1f;

    internal override bool IsMereObstacle(Direction towards) => true;

    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (hero.TryBump(towards) && TryTakePress())
            Feel(towards);
        return Answer.Stop;
    }

    /// <summary>Called when the hero has run into the thing, once for each press.</summary>
    protected virtual void Feel(Direction towards) { }

    /// <summary>Lets the thing hop and sound. A happy one also sends notes into the air.</summary>
    protected void Sing(
        [ContentName(ContentKind.Sound)] string voice,
        SceneObject picture,
        float pitch = 1,
        bool isHappy = true
    )
    {
        Game.Mixer.Play(voice, at: picture.Position, pitch: pitch);
        // The next note may come before this hop has ended.
        picture.KillTweens();
        picture.LocalScale = Vector2.One;
        picture.ScaleTo(new Vector2(1.04f, 0.94f), HopSeconds).Repeat(Loop.Yoyo, 2);
        if (isHappy)
            Particles.Burst("bomb_blast/Tune", picture, new Vector2(0, 1), picture.Get<Sprite>()!.Order + 1);
    }
}
