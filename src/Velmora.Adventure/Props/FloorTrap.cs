using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>A danger in the floor.</summary>
[OnGrid(TileCodes.FLOOR_TRAP, Layer.Floor)]
[MapWord("up", typeof(float))]
[MapWord("down", typeof(float))]
public abstract class FloorTrap : Trap
{
    /// <summary>Who steps on it now is hurt.</summary>
    public bool dealingDamage;

    const float FadeSeconds = 0.1f;

    Sprite? frame;
    double strikesAt;

    /// <summary>From now on it warns. His own body would hide that from whoever stands there: he sees a frame around his feet.</summary>
    protected void Warn(float seconds)
    {
        strikesAt = Game.Time.Game.Now + seconds;
        if (Grid.IsPlayer(currentPosIndex))
            ShowFrame();
    }

    void ShowFrame()
    {
        frame ??= Object.AddChild("Frame").Add(new Sprite("enemy/thorn-cell"));
        frame.UpdateSpriteDepth(currentPosIndex.y, Landscape.BeforeAll);
        frame.Alpha = 1;
        frame.FadeTo(0, FadeSeconds).Delay((float)(strikesAt - Game.Time.Game.Now));
    }

    /// <summary>He steps on, a heart poorer. Where hearts don't count he would just run through: there it throws him back.</summary>
    protected internal override void Tread(Player hero)
    {
        if (dealingDamage)
            hero.Harm.WalkInto(Place.HitsCostTime ? -hero.lastDirection.ToVector2() : Vector2.Zero, AttackOrigin, this);
        else if (Game.Time.Game.Now < strikesAt)
            ShowFrame();
    }

    /// <summary>Whoever stands there in that time is hurt, as far as one can foresee it.</summary>
    /// <param name="from">Seconds from now.</param>
    public virtual bool WillHurt(float from, float to) => Threatened.Any();

    /// <summary>What is told of whoever dies on it.</summary>
    public virtual string AttackOrigin => "Floor Spike";
}
