namespace Velmora.Enemies;

/// <summary>
/// A mushroom that sleeps, wakes, jumps a cell along its path, and puts the hero to sleep if he stands beside its
/// landing.
/// </summary>
[Template(
    "E-SleepyMushroom",
    "name=ForestSleepyMushroom xp=30 coins=2:10,3:90 hp=2 hearts art=sleepy_mushroom voice=sleepyMushroom falls=remains/Nightcap"
)]
public sealed class EnemySleepyMushroom : Stomper
{
    const float SpellSeconds = 1.5f;

    protected override float AlertSeconds => 0.4f;
    protected override float TiredSeconds => 1;
    protected override float RestSeconds => 1.8f;

    protected override void Rouse()
    {
        Say("awake");
        animator.Trigger("Prepare");
    }

    /// <summary>
    /// A mushroom that a blow has woken lands just before the hero's next blow can come. That blow still counts until
    /// the mushroom's cloud is visible.
    /// </summary>
    internal override float MercySeconds => hp == 1 && Caution.IsUnhurried ? DustSeconds : 0;

    protected override void Strike(Player hero)
    {
        if (MercySeconds == 0 || !hero.Fight.Owes(currentPosIndex) || !hero.Fight.IsReadyWithin(MercySeconds))
            hero.Sleep(SpellSeconds, forceSleep: false);
    }

    protected override void StirUp()
    {
        Say("poison");
        Particles.Burst("sleepy_mushroom/SporesBehind", Object, new Vector2(0, 0.1f), spriteRenderer.Order - 1);
        Particles.Burst("sleepy_mushroom/Spores", Object, new Vector2(0, 0.1f), spriteRenderer.Order + 1);
    }

    protected override void Tire()
    {
        Say("sleep");
        animator.Trigger("Sleep");
        Dream();
    }
}
