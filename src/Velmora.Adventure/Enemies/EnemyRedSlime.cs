namespace Velmora.Enemies;

/// <summary>A slime that answers every blow that it survives.</summary>
[Template(
    "E-RedSlime",
    "name=ForestRedSlime xp=15 coins=1:40,2:60 hp=2 hearts art=red_slime voice=redSlime falls=remains/RedDrops"
)]
public sealed class EnemyRedSlime : Walker
{
    internal const string Origin = "Red Slime";

    protected override string AttackOrigin => Origin;
}
