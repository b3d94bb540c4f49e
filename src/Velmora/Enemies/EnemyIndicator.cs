namespace Velmora.Enemies;

/// <summary>Bobs over an enemy that a beginner shall notice, until it feels the first blow.</summary>
public sealed class EnemyIndicator : Component, IUpdated
{
    const float Height = 1.1f;
    const float Swing = 0.3f;

    Enemy enemy = null!;
    Sprite picture = null!;

    public static void Mark(Enemy enemy)
    {
        if (enemy.Object.FindBelow<EnemyIndicator>() is not null)
            return;
        var mark = enemy.Object.AddChild("Mark").Add<EnemyIndicator>();
        mark.Object.LocalPosition = new Vector2(0, Height);
        mark.enemy = enemy;
        mark.picture = mark.Object.Add(new Sprite("enemy/mark"));
        mark.picture.UpdateSpriteDepth(enemy.currentPosIndex.y + 3);
        enemy.OnReceiveAttackEvent += mark.OnEnemyReceiveAttack;
    }

    protected override void Start() => Object.MoveLocalYTo(Height + Swing, 0.4f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo);

    /// <summary>Its warning takes the same place, and matters more.</summary>
    public void Update() => picture.Alpha = enemy.IsWarning ? 0 : 1;

    void OnEnemyReceiveAttack()
    {
        enemy.OnReceiveAttackEvent -= OnEnemyReceiveAttack;
        Object.KillTweens();
        Object.ScaleTo(0, 0.3f).OnDone(Object.Destroy);
    }
}
