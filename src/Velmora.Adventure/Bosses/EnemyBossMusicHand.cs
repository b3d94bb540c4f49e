using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>
/// One of the Maestro's hands, groping out of a hatch. A blow on the hand hurts the Maestro and sends the hand away;
/// else it goes when its time is up.
/// </summary>
[Template("E-BossMusicHand", "art=maestro_hand voice=musicBoss hp=2")]
public sealed class EnemyBossMusicHand : Enemy
{
    const float RiseSeconds = 0.3f;
    const float SinkSeconds = 0.35f;

    readonly Action startVulnerability;
    readonly Action disappear;
    readonly Action leave;
    BossMusic bossMusic = null!;
    FloorBossMusic floorBossMusic = null!;

    public EnemyBossMusicHand()
    {
        startVulnerability = StartVulnerability;
        disappear = Disappear;
        leave = Leave;
    }

    internal override bool StandsFirm => true;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        spriteShadow.Object.IsActiveItself = false;
        Object.AddChild("Light").Add(new PointLight { Range = 2 }).Object.LocalPosition = new Vector2(0, 0.5f);
    }

    /// <summary>No cells: the hand only gropes about and hurts nobody.</summary>
    public override IEnumerable<Vector2Int> Threatened => [];

    /// <summary>Lets one of the Maestro's hands come out of a hatch.</summary>
    /// <param name="seconds">How long the hand stays out.</param>
    /// <param name="isSecond">
    /// Whether this is the Maestro's second hand, which is drawn as the first one's mirror image.
    /// </param>
    internal static void Appear(BossMusic boss, FloorBossMusic hatch, Vector2Int cell, float seconds, bool isSecond)
    {
        var hand = (EnemyBossMusicHand)Summoned.Take("E-BossMusicHand", boss);
        hand.bossMusic = boss;
        hand.floorBossMusic = hatch;
        hand.Rise(cell, seconds, isSecond);
    }

    void Rise(Vector2Int cell, float seconds, bool isSecond)
    {
        dontReceiveXp = true;
        dontDropCoins = true;
        invulnerable = true;
        Object.LocalPosition = cell.Centre;
        Object.LocalScale = Vector2.One;
        spriteRenderer.IsFlipped = isSecond;
        Set(cell);
        Join(Place);
        Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, Object);

        bossMusic.Limelight.LightUp(isOnBoss: false);
        animator.Trigger("Appear");
        Say("hand_appear");
        Game.Mixer.Play("enemy_musicBoss_hand_vulnerable", owner: this);
        // One loop sounds for both hands, until the Maestro ends it.
        if (!isSecond)
            Game.Mixer.Play("enemy_musicBoss_hand_vulnerable_loop", owner: bossMusic);
        Call(startVulnerability, RiseSeconds);
        Call(disappear, seconds);
    }

    void StartVulnerability() => invulnerable = false;

    /// <summary>However hard the blow on his hand is, the Maestro loses one health bar.</summary>
    public override bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        if (invulnerable || dead)
            return false;
        CancelCall(disappear);
        body.MoveLocalTo(dir * 0.35f, 0.15f).Repeat(Loop.Yoyo, 2);
        animator.Trigger("Hurt");
        Sink();
        bossMusic.ReceiveAttack(dir with { Y = 0 }, 1, isCritical: false);
        return true;
    }

    void Disappear()
    {
        animator.Trigger("Disappear");
        Sink();
    }

    void Sink()
    {
        invulnerable = true;
        Say("hand_hide");
        Game.Mixer.FadeOutAllOf(this, SinkSeconds);
        bossMusic.OnReturnHand();
        Call(leave, SinkSeconds);
    }

    /// <summary>Frees the hand's cell and shuts the hatch.</summary>
    void Leave()
    {
        Grid.RemoveObjectFromPosition(currentPosIndex, TileCodes.ENEMY);
        floorBossMusic.CloseForGood();
        Get<Summoned>()!.GoHome();
    }

    /// <summary>
    /// Takes the hand away as everything turns white, because the Maestro has fallen. The hand itself isn't beaten: no
    /// sword cuts it in two, and the hero doesn't step onto its cell.
    /// </summary>
    public override void Die()
    {
        CancelCalls();
        Grid.RemoveObjectFromPosition(currentPosIndex, TileCodes.ENEMY);
        Game.Mixer.FadeOutAllOf(this, SinkSeconds);
        Call(Get<Summoned>()!.GoHome, 0.1f);
    }
}
