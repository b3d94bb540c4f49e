namespace Velmora.Props;

/// <summary>
/// Spikes in the floor. Their tips warn first; then they hurt whoever stands there, stay out for a while and go in
/// again. <c>up</c> and <c>down</c> are the seconds that they stay out and in.
/// </summary>
[Template("FT-FloorSpike", "art=floor_spike up=1 down=2.3")]
public sealed class FloorSpike : FloorTrap
{
    const float timeAnticipation = 0.56f;

    /// <summary>The spikes do no harm any more so long before they are seen to go in.</summary>
    const float BluntSeconds = 0.1f;

    /// <summary>The seconds that the spikes stay out.</summary>
    float timeActive;

    /// <summary>The seconds from the moment when the spikes go in until their tips warn again.</summary>
    float timeInactive;

    /// <summary>The moment when the tips are seen next, or have been seen last.</summary>
    double tipsAt;
    Animator animator = null!;

    /// <summary>The spikes' cell, from the first sight of the tips until they are gone.</summary>
    public override IEnumerable<Vector2Int> Threatened => animator.State == "Show" ? [currentPosIndex] : [];

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        timeActive = parameters.Float("up");
        timeInactive = parameters.Float("down");
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    protected override IEnumerator<Wait> Live()
    {
        tipsAt = Game.Time.Game.Now + startDelay;
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            tipsAt = Game.Time.Game.Now;
            animator.Trigger("Show");
            Game.Mixer.Play("enemy_floorSpike_show", at: Object.Position);
            Warn(timeAnticipation);
            yield return Wait.Seconds(timeAnticipation);

            dealingDamage = true;
            Strike();
            yield return Wait.Seconds(timeActive - BluntSeconds);

            dealingDamage = false;
            yield return Wait.Seconds(BluntSeconds);

            GoIn();
            yield return Wait.Seconds(timeInactive);
        }
    }

    public override bool WillHurt(float from, float to)
    {
        if (dead)
            return false;
        var cycle = timeAnticipation + timeActive + timeInactive;
        var strike = tipsAt - Game.Time.Game.Now + timeAnticipation;
        // The last moments, in which the spikes are out but blunt, count too: the hero shall not look reckless.
        while (strike + timeActive < from)
            strike += cycle;
        return strike < to;
    }

    /// <summary>Hurts whatever is on the cell at this moment, except enemies, who know where to stand.</summary>
    void Strike()
    {
        if (Grid.GetAboveFloorTransform(currentPosIndex) is { } thing)
        {
            if (thing.Get<Player>() is { } hero)
                hero.ReceiveAttack(-hero.lastDirection.ToVector2(), AttackOrigin, this);
            thing.Get<DestructibleProp>()?.Hit(isPlayer: true, delay: 0);
        }
        Grid.ItemAt<ItemDrop>(currentPosIndex)?.AnimateHit();
    }

    void GoIn()
    {
        animator.Trigger("Hide");
        Game.Mixer.Play("enemy_floorSpike_hide", at: Object.Position);
    }

    protected override void OnDie()
    {
        if (animator.State == "Show")
            GoIn();
        dealingDamage = false;
    }
}
