namespace Velmora.Enemies.Music;

/// <summary>
/// A swan on her toes. She notices the hero only when he is close, and never turns, neither to walk nor to strike.
/// </summary>
[Template(
    "E-Ballerina",
    "name=MusicBallerina xp=20 coins=1:40,2:60 hp=2 hearts=all type=PathFinding light art=ballerina voice=musicBallerina falls=remains/Down"
)]
public sealed class EnemyMusicBallerina : Chaser
{
    protected override string AttackOrigin => "Music Ballerina";
    protected override float GrowlDelay => 0.2f;
    protected override bool NoticesHero => Grid.IsPlayerInNeighborhood(currentPosIndex, distance: 2);

    public override void WakeUp()
    {
        base.WakeUp();
        animator.Trigger("Move");
    }

    protected override void Face(Direction side) { }

    /// <summary>The swan's hops are part of her dance, so her shadow doesn't shrink.</summary>
    protected override void ShrinkShadow() { }
}
