namespace Velmora.Enemies.Dungeon;

/// <summary>
/// A moth that gathers dust in its wings and throws it at the hero when he stands in its row or column.
/// </summary>
[Template(
    "E-Moth",
    "name=DungeonMoth xp=30 coins=2:50,3:50 hp=2 hearts=all light art=moth voice=moth falls=remains/Scales shot=PR-Dust "
        + "hops=0.7,0.6,0.5,0.4 pauses=0.2,0.18,0.16,0.14"
)]
public sealed class EnemyDungeonMoth : LineShooter
{
    /// <summary>The moth never stops flapping and makes no noise, so a hop has neither animation nor sound.</summary>
    protected override void StartHop() { }

    protected override void ShrinkShadow() { }
}
