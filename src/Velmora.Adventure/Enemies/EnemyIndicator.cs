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

    /// <summary>Whether the arrow also vanishes by itself, and not only at the first blow.</summary>
    bool isBrief;
    bool isVanishing;

    public EnemyIndicator() => vanish = Vanish;

    /// <param name="seconds">How long the arrow stays at most; without a value it waits for the first blow.</param>
    public static void Mark(Enemy enemy, float? seconds = null)
    {
        if (enemy.Object.FindAllBelow<EnemyIndicator>().Find(static mark => !mark.isVanishing) is { } hanging)
        {
            hanging.Enlarge();
            if (hanging.isBrief)
                hanging.StayFor(seconds);
            return;
        }
        var mark = enemy.Object.AddChild("Mark").Add<EnemyIndicator>();
        mark.enemy = enemy;
        mark.picture = mark.Object.AddChild("Arrow").Add(new Sprite("enemy/mark"));
        mark.picture.UpdateSpriteDepth(enemy.currentPosIndex.y + Enemy.RowsBeforeAll);
        enemy.OnReceiveAttackEvent += mark.vanish;
        mark.StayFor(seconds);
    }

    protected override void Start() => picture.Object.MoveLocalYTo(Swing, 0.4f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo);

    void StayFor(float? seconds)
    {
        isBrief = seconds is not null;
        CancelCall(vanish);
        if (seconds is { } end)
            Call(vanish, end);
    }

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
        CancelCall(vanish);
        Object.KillTweens();
        Object.ScaleTo(0, 0.3f).OnDone(Object.Destroy);
    }
}
