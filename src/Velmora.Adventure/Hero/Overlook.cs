using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// Raises the enemy on the cell above a hero who rides. He sits so high that his head would hide its face, and only its
/// ears would be seen, as if they were his.
/// </summary>
sealed class Overlook : Component, IUpdated
{
    /// <summary>How much higher such an enemy is drawn, in cells.</summary>
    const float Height = 13f / Frame.ArtPixels;
    const float RaiseSeconds = 0.1f;

    Player hero = null!;
    Enemy? raised;

    protected override void Start() => hero = Get<Player>()!;

    public void Update()
    {
        var above = hero.mountEnabled ? EnemyAbove : null;
        if (above == raised)
            return;
        Raise(raised, 0);
        Raise(above, Height);
        raised = above;
    }

    static void Raise(Enemy? enemy, float height)
    {
        // The last one may have gone with its stage.
        if (enemy is not { IsDestroyed: false })
            return;
        enemy.aboveGround.KillTweens();
        enemy.aboveGround.MoveLocalYTo(height, RaiseSeconds);
    }

    Enemy? EnemyAbove =>
        LocationManager.Instance.currentStage?.Grid.ThingAt<Enemy>(hero.currentPosIndex + Direction.Up)
            is { isBoss: false } enemy
            ? enemy
            : null;
}
