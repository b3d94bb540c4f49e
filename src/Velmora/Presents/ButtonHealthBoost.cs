using Velmora.UI;

namespace Velmora.Presents;

/// <summary>A heart more for a while: to be had everywhere, once he knows the town.</summary>
public sealed class ButtonHealthBoost() : ColumnKey("icons/boost", 50, Tone.Gold)
{
    static HealthBoostManager Boost => HealthBoostManager.Instance;

    public override bool IsWanted(Location here) => Save.VisitedTown;

    /// <summary>One has ended since he looked last.</summary>
    public override bool HasNews => Boost.HasEnded;
    public override bool Beats => Boost.HaveBoost();
    public override bool Glows => !Boost.HaveBoost();
    public override string Clock => SharedCounters.MinutesAndSeconds(Boost.remainingSeconds);

    public override void Press() => Open<ScreenHealthBoost>();
}
