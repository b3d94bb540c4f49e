using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>
/// Hides in its hole until the hero comes beside it. Then the ground around it marks itself, it strikes all eight cells,
/// and for a while it stands there open to blows.
/// </summary>
[Template("E-Mole", "name=ForestMole xp=20 coins=2:40,3:60 art=mole voice=mole")]
public sealed class EnemyMole : Enemy
{
    const float AlarmSeconds = 1;
    const float JumpSeconds = 0.235f;
    const float OpenSeconds = 1.2f;
    const float DiveSeconds = 1;

    /// <summary>Props around it break one after another.</summary>
    const float PropDelay = 0.03f;
    const int UnderFeet = 9;

    Sprite spriteAttackIndicator = null!;
    bool attacking;

    static LocationManager Locations => LocationManager.Instance;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        // Its hole has always been there.
        Object.LocalScale = Vector2.One;
        isHidden = true;
        spriteAttackIndicator = Object.AddChild("Warning").Add(new Sprite("enemy/warning") { Alpha = 0 });
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        spriteAttackIndicator.Order = UnderFeet;
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    void OnPlayerMove()
    {
        if (!attacking && !dead && Locations.IsPlayerInNeighborhood(currentPosIndex, distance: 1))
            StartRoutine(JumpOut());
    }

    IEnumerator<Wait> JumpOut()
    {
        attacking = true;
        Alert();
        Say("attack_alert");
        animator.Trigger("Alarm");
        Warn();
        yield return Wait.Seconds(AlarmSeconds);

        animator.Trigger("Attack");
        EndAlert();
        Say("attack");
        Throw("mole/Earth");
        yield return Wait.Seconds(JumpSeconds);

        StrikeAround();
        isHidden = false;
        yield return Wait.Seconds(OpenSeconds);

        Say("kiss");
        Throw("mole/Kisses");
        Say("dive", delay: 0.7f);
        animator.Trigger("Hide");
        yield return Wait.Seconds(DiveSeconds);

        isHidden = true;
        attacking = false;
    }

    void Throw([ContentName(ContentKind.Particles)] string what) =>
        Particles.Burst(what, Object, new Vector2(0, 0.3f), spriteRenderer.Order + 1);

    void Warn()
    {
        var mark = spriteAttackIndicator.Object;
        mark.LocalScale = Vector2.Zero;
        mark.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        spriteAttackIndicator.FadeTo(1, 0.2f).Repeat(Loop.Yoyo, 4);
    }

    void StrikeAround()
    {
        var count = 0;
        for (var x = -1; x <= 1; x++)
        for (var row = -1; row <= 1; row++)
        {
            if (x == 0 && row == 0)
                continue;
            var thing = Locations.GetAboveFloorTileData(new Vector2Int(currentPosIndex.x + x, currentPosIndex.y + row));
            if (thing.id == LocationManager.PLAYER)
                GameManager.Instance.player.ReceiveAttack(Vector2.Zero, "Mole");
            else if (thing.id == LocationManager.DESTRUCTIBLE_PROP)
                thing.transform?.Get<DestructibleProp>()?.Hit(isPlayer: false, count * PropDelay);
            count++;
        }
    }

    protected override void OnDie()
    {
        base.OnDie();
        spriteAttackIndicator.KillTweens();
        spriteAttackIndicator.Alpha = 0;
    }
}
