namespace Velmora.Props;

/// <summary>A danger in the floor.</summary>
[OnGrid(TileCodes.FLOOR_TRAP, Layer.Floor)]
[MapWord("up", typeof(float))]
[MapWord("down", typeof(float))]
public abstract class FloorTrap : Trap
{
    /// <summary>Who steps on it now is hurt.</summary>
    public bool dealingDamage;

    /// <summary>He steps on, a heart poorer. Where hearts don't count he would just run through: there it throws him back.</summary>
    protected internal override void Tread(Player hero)
    {
        if (dealingDamage)
            hero.ReceiveAttack(Place.HitsCostTime ? -hero.lastDirection.ToVector2() : Vector2.Zero, AttackOrigin, this);
    }

    /// <summary>What is told of whoever dies on it.</summary>
    public virtual string AttackOrigin => "Floor Spike";
}
