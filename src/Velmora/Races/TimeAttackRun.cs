using Velmora.Play;

namespace Velmora.Races;

/// <summary>Small stages in a row against one clock. There are no doors: a whirl carries him on.</summary>
/// <param name="seed">All who run the same race have the same chance.</param>
/// <param name="ended">What follows the last blow.</param>
public sealed class TimeAttackRun(StageTemplate[] stages, ulong seed, Action? ended = null) : IRun
{
    public TimeAttackRun(RaceWeek week, Action? ended = null)
        : this(LocationManager.Instance.Campaign.Race(week.Number), week.Seed, ended) { }

    /// <summary>Steers him in place of the player.</summary>
    public Recording? Replay { get; init; }

    public StageTemplate[] Stages => stages;
    public ulong Seed => seed;

    /// <summary>Its last stage is won.</summary>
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
