namespace Velmora.UI;

/// <summary>The mushroom that sleeps on the loading screen. A touch wakes it for a moment.</summary>
/// <param name="animator">Shows the mushroom.</param>
sealed class SleepyMushroom(Component owner, Animator animator)
{
    // The mushroom gets up, jumps, and sleeps on, so many breaths long.
    const float GetUpSeconds = 0.35f;
    const float JumpSeconds = 0.95f;
    const float BreathSeconds = 1.4f;
    const int Breaths = 50;

    Routine? routineMushroom;

    public bool IsAwake { get; private set; }

    public void Wake()
    {
        if (IsAwake)
            return;
        routineMushroom?.Stop();
        routineMushroom = owner.StartRoutine(Jump());
    }

    /// <summary>Ends all that the mushroom does, and its sounds.</summary>
    public void Hush()
    {
        routineMushroom?.Stop();
        IsAwake = false;
    }

    IEnumerator<Wait> Jump()
    {
        var mixer = owner.Game.Mixer;
        IsAwake = true;
        mixer.Play("enemy_sleepyMushroom_awake");
        animator.Trigger("Prepare");
        yield return Wait.RealSeconds(GetUpSeconds);

        animator.Trigger("Jump");
        mixer.Play("enemy_sleepyMushroom_poison");
        yield return Wait.RealSeconds(JumpSeconds);

        IsAwake = false;
        animator.Trigger("Sleep");
        for (var breath = 0; breath < Breaths; breath++)
        {
            mixer.Play("enemy_sleepyMushroom_sleep");
            yield return Wait.RealSeconds(BreathSeconds);
        }
    }
}
