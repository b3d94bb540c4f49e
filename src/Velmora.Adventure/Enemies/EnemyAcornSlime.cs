namespace Velmora.Enemies;

/// <summary>
/// A red slime in an acorn's cup. The first blow knocks the cup off, and from then on the slime is like any other.
/// </summary>
[Template(
    "E-AcornSlime",
    "name=ForestRedSlime xp=20 coins=2:40,3:60 hp=3 hearts art=acorn_slime voice=redSlime falls=remains/RedDrops"
)]
public sealed class EnemyAcornSlime : Walker
{
    bool isStartled;

    protected override string AttackOrigin => EnemyRedSlime.Origin;

    protected override string HurtClip => isStartled ? "Startled" : base.HurtClip;

    public override bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        if (invulnerable || dead)
            return false;
        isStartled = hp == maxHp;
        if (isStartled)
        {
            LostHelmet.FallOff(this, dir, "acorn_slime/helmet", "misc_wood_knock");
            animator.Subject = Game.Pictures.Subject("red_slime");
        }
        return base.ReceiveAttack(dir, damage, isCritical);
    }
}
