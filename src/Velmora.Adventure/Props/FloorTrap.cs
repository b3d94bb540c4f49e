namespace Velmora.Props;

/// <summary>A trap in the floor.</summary>
[OnGrid(TileCodes.FLOOR_TRAP, Layer.Floor)]
[MapWord("up", typeof(float))]
[MapWord("down", typeof(float))]
public abstract class FloorTrap : Trap
{
    const float FadeSeconds = 0.1f;

    /// <summary>The frame around the cell of a hero who stands on the trap.</summary>
    Sprite? frame;

    /// <summary>The moment when the trap begins to hurt, or has begun last.</summary>
    double strikesAt;

    /// <summary>Whether the trap hurts a hero who steps on it now.</summary>
    public bool dealingDamage;

    /// <summary>The cause of death that is recorded for a hero who dies on the trap.</summary>
    public virtual string AttackOrigin => "Floor Spike";

    /// <summary>Whether the trap hurts somebody who stands there in that time, as far as one can foresee it.</summary>
    /// <param name="from">The time's beginning, in seconds from now.</param>
    /// <param name="to">The time's end, in seconds from now.</param>
    public virtual bool WillHurt(float from, float to) => Threatened.Any();

    /// <summary>
    /// Begins to warn. A hero who stands there hides the warning with his own body, so the player sees a frame around
    /// his cell.
    /// </summary>
    /// <param name="seconds">The time until the trap hurts.</param>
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
}
