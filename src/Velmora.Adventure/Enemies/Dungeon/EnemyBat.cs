namespace Velmora.Enemies.Dungeon;

/// <summary>
/// A bat that flutters along its path, and after the hero when he comes near. Its shadow flaps with it.
/// </summary>
[Template(
    "E-Bat",
    "name=DungeonBat xp=20 coins=1:60,2:40 dark hp=1 hearts type=PathFinding mark light art=cave_bat voice=bat falls=remains/Fluff "
        + "hops=0.7,0.6,0.5,0.4 chases=0.5,0.4,0.3,0.2 pauses=0.22,0.2,0.18,0.16"
)]
public sealed class EnemyBat : Chaser
{
    Animator animatorShadow = null!;

    protected override string AttackOrigin => "Bat";
    protected override bool IsRestless => !Patrol.IsEmpty;
    protected override float WaitSeconds => moveDelay;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        animatorShadow = spriteShadow.Object.Add(new Animator("cave_bat_shadow"));
    }

    protected override void OnChase(bool begins)
    {
        base.OnChase(begins);
        animator.Trigger(begins ? "Follow" : "Idle");
        animatorShadow.Trigger(begins ? "Follow" : "Idle");
    }

    /// <summary>The bat never stops flapping, so a hop has no animation of its own.</summary>
    protected override void StartHop() => Say("move");

    protected override void ShrinkShadow() { }
}
