using Velmora.Play;

namespace Velmora.Races;

/// <summary>Small stages in a row against one clock. They have no doors: a whirl carries the hero on.</summary>
/// <param name="seed">The seed of all random events, the same for everybody who runs this race.</param>
/// <param name="ended">Called after the last blow.</param>
public sealed class TimeAttackRun(StageTemplate[] stages, ulong seed, Action? ended = null) : IRun
{
    public TimeAttackRun(RaceWeek week, Action? ended = null)
        : this(LocationManager.Instance.Campaign.Race(week.Number), week.Seed, ended) { }

    /// <summary>A recording that steers the hero in place of the player.</summary>
    public Recording? Replay { get; init; }

    public StageTemplate[] Stages => stages;
    public ulong Seed => seed;

    /// <summary>Whether the last stage is won.</summary>
    public bool IsOver { get; private set; }

    public void Begin()
    {
        LocationManager.Instance.Run = this;
        LocationManager.Instance.MoveToTimeAttack(dontFadeInScreen: true);
    }

    public StageTemplate? Behind(Door door) => null;

    public Stage NewStage()
    {
        IsOver = false;
        return new TimeAttackStage();
    }

    internal void End()
    {
        IsOver = true;
        ended?.Invoke();
    }
}
