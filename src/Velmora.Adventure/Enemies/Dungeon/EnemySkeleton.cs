namespace Velmora.Enemies.Dungeon;

/// <summary>
/// A cat's skull that hops on its jaw. It chases the hero when he comes near its path. A skull without a path only
/// answers blows.
/// </summary>
[Template(
    "E-SkeletonHead",
    "name=DungeonSkeletonHead xp=15 coins=1:90,2:10 dark hp=2 hearts type=PathFinding mark light art=cat_skull voice=skeletonHead falls=remains/Bones "
        + "hops=0.7,0.6,0.55,0.5 chases=0.4,0.3,0.25,0.2 pauses=0.2,0.18,0.16,0.14"
)]
public sealed class EnemySkeleton : Chaser
{
    protected override string AttackOrigin => "Skeleton Head";
    protected override bool IsRestless => !Patrol.IsEmpty;
    protected override float WaitSeconds => moveDelay;

    /// <summary>The skull makes no sound when it begins a chase.</summary>
    protected override void OnChase(bool begins) => ShowMark(begins);
}
