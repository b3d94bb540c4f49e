namespace Velmora.Enemies;

/// <summary>Sleeps, wakes, jumps a cell along its path, and puts to sleep whoever stands beside its landing.</summary>
[Template(
    "E-SleepyMushroom",
    "name=ForestSleepyMushroom xp=30 coins=2:10,3:90 hp=3 hearts art=sleepy_mushroom voice=sleepyMushroom"
)]
public sealed class EnemySleepyMushroom : MovingEnemy
{
    const float AlertSeconds = 0.4f;
    const float SpellSeconds = 1.5f;
    const float StartledSeconds = 0.3f;

    /// <summary>From its landing: its cloud rises, it falls asleep, it wakes again.</summary>
    const float CloudSeconds = 0.15f;
    const float TiredSeconds = 1;
    const float WakeSeconds = 1.8f;

    Particles particleSleeping = null!;
    Routine? life;
    bool isAsleep;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        var sleep = Object.AddChild("Sleeping");
        sleep.LocalPosition = new Vector2(0.3f, 0.9f);
        particleSleeping = sleep.Add(new Particles("sleepy_mushroom/Sleeping"));
        particleSleeping.Play();
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        particleSleeping.UpdateSpriteDepth(row, extra + 9);
    }

    public override void WakeUp()
    {
        base.WakeUp();
        life = StartRoutine(Live(startDelay));
    }

    IEnumerator<Wait> Live(float delay, bool isStartled = false)
    {
        isAsleep = true;
        yield return Wait.Seconds(delay);
        while (true)
        {
            isAsleep = false;
            particleSleeping.Stop();
            Say("awake");
            Alert();
            animator.Trigger("Prepare");
            var step = Patrol.IsEmpty ? Direction.None : Patrol.Next;
            if (step.IsHorizontal())
                spriteRenderer.IsFlipped = step == Direction.Left;
            yield return Wait.Seconds(AlertSeconds);

            Say("step_jump");
            EndAlert();
            animator.Trigger("Jump");
            var staysHere = isStartled || Patrol.IsEmpty || IsHeroAt(step);
            isStartled = false;
            Hop(staysHere ? Direction.None : step);
            yield return UntilEntry;
            if (!staysHere && TryEnter(step))
                Patrol.Advance();
            yield return UntilLanding;

            Land();
            yield return Wait.Seconds(CloudSeconds);
            Say("poison");
            Particles.Burst("sleepy_mushroom/Spores", Object, new Vector2(0, 0.1f), spriteRenderer.Order + 1);
            yield return Wait.Seconds(TiredSeconds - CloudSeconds);
            Say("sleep");
            animator.Trigger("Sleep");
            particleSleeping.Play();
            yield return Wait.Seconds(WakeSeconds - TiredSeconds);
        }
    }

    void Land()
    {
        isAsleep = true;
        Say("step");
        if (Locations.IsPlayerInNeighborhood(currentPosIndex, distance: 1))
            GameManager.Instance.player.Sleep(SpellSeconds, forceSleep: false);
    }

    /// <summary>Out of its sleep it jumps up where it is.</summary>
    protected override void OnHurt(Vector2 dir)
    {
        if (!isAsleep)
            return;
        life?.Stop();
        life = StartRoutine(Live(StartledSeconds, isStartled: true));
    }

    protected override void OnDie()
    {
        base.OnDie();
        particleSleeping.Stop();
    }
}
