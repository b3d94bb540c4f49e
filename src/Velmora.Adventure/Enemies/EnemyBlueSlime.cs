namespace Velmora.Enemies;

/// <summary>The first to be met. It strikes who stands in its way, but bears no grudge.</summary>
[Template(
    "E-BlueSlime",
    "name=ForestBlueSlime xp=10 coins=1:100 art=blue_slime voice=blueSlime falls=remains/BlueDrops"
)]
public sealed class EnemyBlueSlime : Walker
{
    protected override string AttackOrigin => "Blue Slime";
    protected override bool IsFierce => false;
}
