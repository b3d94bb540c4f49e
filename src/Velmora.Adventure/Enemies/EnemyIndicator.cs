namespace Velmora.Enemies;

/// <summary>
/// An arrow that bobs over an enemy which the player should notice, until the enemy feels the first blow.
/// </summary>
public sealed class EnemyIndicator : Component, IUpdated
{
    const float Height = 1.1f;
    const float Swing = 0.3f;

    /// <summary>How much larger the arrow gets when the player should notice it now.</summary>
    const float InsistentScale = 1.8f;
    const float InsistSeconds = 0.25f;

    readonly Action vanish;
    Enemy enemy = null!;
    Sprite picture = null!;
    bool isVanishing;

    public EnemyIndicator() => vanish = Vanish;

    /// <summary>Hangs an arrow over the enemy, or enlarges the one that hangs there.</summary>
    public static void Mark(Enemy enemy)
    {
        if (enemy.Object.FindAllBelow<EnemyIndicator>().Find(static mark => !mark.isVanishing) is { } hanging)
        {
            hanging.Enlarge();
            return;
        }
        var mark = enemy.aboveGround.AddChild("Mark").Add<EnemyIndicator>();
        mark.enemy = enemy;
        mark.picture = mark.Object.AddChild("Arrow").Add(new Sprite("enemy/mark"));
        mark.picture.UpdateSpriteDepth(enemy.currentPosIndex.y + Enemy.RowsBeforeAll);
        enemy.OnReceiveAttackEvent += mark.vanish;
    }

    protected override void Start() => picture.Object.MoveLocalYTo(Swing, 0.4f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo);

    /// <summary>Enlarges an arrow that has been there for a while, so that the player notices it now.</summary>
    void Enlarge()
    {
        if (Object.LocalScale == Vector2.One)
            Object.ScaleTo(InsistentScale, InsistSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 6);
    }

    public void Update()
    {
        if (enemy.dead && !isVanishing)
            Vanish();
        Object.LocalPosition = new Vector2(0, enemy.SignHeight(Height));
        // The enemy's warning appears in the same place and matters more.
        picture.Alpha = enemy.IsWarning ? 0 : 1;
    }

    void Vanish()
    {
        isVanishing = true;
        enemy.OnReceiveAttackEvent -= vanish;
        Object.KillTweens();
        Object.ScaleTo(0, 0.3f).OnDone(Object.Destroy);
    }
}
