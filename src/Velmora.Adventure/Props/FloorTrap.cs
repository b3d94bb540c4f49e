namespace Velmora.Props;

/// <summary>A trap in the floor.</summary>
[OnGrid(TileCodes.FLOOR_TRAP, Layer.Floor)]
[MapWord("up", typeof(float))]
[MapWord("down", typeof(float))]
public abstract class FloorTrap : Trap
{
    /// <summary>Whether the trap hurts a hero who steps on it now.</summary>
    public bool dealingDamage;

    const float FadeSeconds = 0.1f;

    Sprite? frame;
    double strikesAt;

    /// <summary>
    /// Begins to warn. A hero who stands there hides the warning with his own body, so the player sees a frame around
    /// his cell.
    /// </summary>
    protected void Warn(float seconds)
    {
        strikesAt = Game.Time.Game.Now + seconds;
        if (Grid.IsPlayer(currentPosIndex))
            ShowFrame();
    }

    void ShowFrame()
    {
        frame ??= Object.AddChild("Frame").Add(new Sprite("enemy/thorn-cell"));
        frame.UpdateSpriteDepth(currentPosIndex.y, extra: 1);
        frame.Alpha = 1;
        frame.FadeTo(0, FadeSeconds).Delay((float)(strikesAt - Game.Time.Game.Now));
    }

    /// <summary>
    /// Hurts a hero who walks onto the trap. He loses a heart and walks on. Where hearts don't count he would just run
    /// through, so there the trap throws him back.
    /// </summary>
    protected internal override void Tread(Player hero)
    {
        if (dealingDamage)
            hero.Harm.WalkInto(Place.HitsCostTime ? -hero.lastDirection.ToVector2() : Vector2.Zero, AttackOrigin, this);
        else if (Game.Time.Game.Now < strikesAt)
            ShowFrame();
    }

    /// <summary>Whether the trap hurts somebody who stands there in that time, as far as one can foresee it.</summary>
    /// <param name="from">Seconds from now.</param>
    public virtual bool WillHurt(float from, float to) => Threatened.Any();

    /// <summary>The cause of death that is recorded for a hero who dies on the trap.</summary>
    public virtual string AttackOrigin => "Floor Spike";
}
