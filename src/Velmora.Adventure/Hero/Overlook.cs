using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// Raises the enemy on the cell above a hero who rides. He sits so high that his head would hide its face, and only its
/// ears would be seen, as if they were his.
/// </summary>
sealed class Overlook : Component, IUpdated
{
    Player hero = null!;
    Enemy? raised;

    protected override void Start() => hero = Get<Player>()!;

    public void Update()
    {
        var above = hero.mountEnabled ? EnemyAbove : null;
        if (above == raised)
            return;
        raised?.Raise(isAboveRider: false);
        above?.Raise(isAboveRider: true);
        raised = above;
    }

    Enemy? EnemyAbove =>
        LocationManager.Instance.currentStage?.Grid.ThingAt<Enemy>(hero.currentPosIndex + Direction.Up)
            is { isBoss: false } enemy
            ? enemy
            : null;
}
