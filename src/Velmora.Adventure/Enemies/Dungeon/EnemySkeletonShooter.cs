namespace Velmora.Enemies.Dungeon;

/// <summary>A fox of bones, with a sling and many more bones to throw.</summary>
[Template(
    "E-SkeletonShooter",
    "name=DungeonSkeletonShooter xp=25 coins=1:60,2:40 dark hp=2 hearts light art=bone_shooter voice=skeletonShooter falls=remains/Bones shot=PR-Bone "
        + "hops=0.8,0.7,0.6,0.5 pauses=0.22,0.2,0.18,0.15"
)]
public sealed class EnemySkeletonShooter : LineShooter
{
    protected override float ShootSeconds => 0.7f;
    protected override float RestSeconds => 0;
    protected override float AgainSeconds => 0.4f;
    protected override bool LooksAhead => true;
}
