/*
 * Supplies the timings, alert clip, blow and landing effects with which Stomper's jump attack
 * becomes the robot's own; the sequence itself is left to Stomper.
 */
namespace Velmora.Enemies.Toy;

/// <summary>A robot whose lamp turns red before it jumps. Everything around its landing shakes.</summary>
[Template(
    "E-ToyRobot",
    "name=ToyRobot xp=35 coins=2:40,3:60 hp=3 hearts shadow=20 art=toy_robot voice=toyRobot falls=remains/Springs"
)]
public sealed class EnemyToyRobot : Stomper
{
    protected override float AlertSeconds => 0.5f;
    /// <summary>
    /// Follows RestSeconds, so changing that one second changes both pauses.
    /// </summary>
    protected override float TiredSeconds => RestSeconds;
    protected override float RestSeconds => 1;

    protected override void Rouse() => animator.Trigger("Alert");

    /// <summary>
    /// The zero vector gives the blow no direction.
    /// </summary>
    protected override void Strike(Player hero) => hero.ReceiveAttack(Vector2.Zero, "ToyRobot", this);

    protected override void StirUp()
    {
        Say("attack");
        // One below the robot's own order, so that the burst is drawn behind it.
        Particles.Burst("toy_robot/Stomp", Object, Vector2.Zero, spriteRenderer.Order - 1);
    }
}
