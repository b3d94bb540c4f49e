namespace Velmora.Enemies;

/// <summary>
/// The first enemy that the hero meets. It strikes him when he stands in its way, but doesn't strike back.
/// </summary>
[Template(
    "E-BlueSlime",
    "name=ForestBlueSlime xp=10 coins=1:100 art=blue_slime voice=blueSlime falls=remains/BlueDrops"
)]
public sealed class EnemyBlueSlime : Walker
{
    protected override string AttackOrigin => "Blue Slime";
    protected override bool IsFierce => false;
}
