namespace Velmora.Props;

/// <summary>Stands firm. Whoever runs into it feels it; some answer by a wobble, a knock or a word.</summary>
[OnGrid(TileCodes.BLOCK, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class Block : GridThing
{
    const float HopSeconds = 0.1f;

    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (hero.BumpsInto(towards))
            Feel(towards);
        return Answer.Stop;
    }

    /// <summary>He has run into it.</summary>
    protected virtual void Feel(Direction towards) { }

    /// <summary>It hops and sounds; who is happy sends notes into the air.</summary>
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
