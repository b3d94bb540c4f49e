namespace Velmora.Props;

/// <summary>A danger in the floor.</summary>
[OnGrid(TileCodes.FLOOR_TRAP, Layer.Floor)]
[MapWord("up", typeof(float))]
[MapWord("down", typeof(float))]
public abstract class FloorTrap : Trap
{
    /// <summary>Who steps on it now is hurt.</summary>
    public bool dealingDamage;

    protected internal override void Tread(Player hero)
    {
        if (dealingDamage)
            hero.ReceiveAttack(Vector2.Zero, AttackOrigin, this);
    }

    /// <summary>What is told of whoever dies on it.</summary>
    public virtual string AttackOrigin => "Floor Spike";
}
