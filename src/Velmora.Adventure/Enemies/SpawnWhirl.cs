/*
 * Takes a whirl from the pool, puts it at the enemy's position and times its tweens around the
 * arrival; the last one returns it.
 */
namespace Velmora.Enemies;

/// <summary>A whirl that spins where an enemy is about to appear.</summary>
[Template("SpawnWhirl")]
sealed class SpawnWhirl : Component
{
    const float LeadSeconds = 0.3f;
    const float SpinSeconds = 1.1f;

    /// <summary>
    /// Built once per whirl, so repeated spins reuse one delegate.
    /// </summary>
    readonly Action goHome;

    public SpawnWhirl() => goHome = () => Game.Pools.Return(Object);

    /// <param name="delay">Seconds until the enemy is there.</param>
    public static void Announce(Enemy enemy, float delay)
    {
        var whirl = enemy.Game.Pools.Take("SpawnWhirl", enemy.Object.Parent!);
        whirl.LocalPosition = enemy.Object.LocalPosition;
        whirl.Get<Sprite>()!.UpdateSpriteDepth(enemy.currentPosIndex.y);
        whirl.Get<SpawnWhirl>()!.Spin(delay);
    }

    protected override void Build(Parameters parameters) => Object.Add(new Sprite("enemy/whirl"));

    void Spin(float delay)
    {
        // A delay of 1 begins at 0.7; one under 0.3 begins at once.
        var begin = Math.Max(0, delay - LeadSeconds);
        Object.LocalScale = Vector2.Zero;
        Object.ScaleTo(1, 0.2f).Ease(Ease.OutBack).Delay(begin);
        Object.TurnBy(720, SpinSeconds).Ease(Ease.Linear).Delay(begin);
        // Even with delay 0, shrinking starts only when the 0.2-second growth is over.
        Object.ScaleTo(0, 0.3f).Delay(delay + 0.2f).OnDone(goHome);
    }
}
