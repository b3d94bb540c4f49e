using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// The button of the boost, which gives one more heart for a while. It is there everywhere, once the player knows the
/// town.
/// </summary>
public sealed class ButtonHealthBoost() : ColumnKey("icons/boost", place: 50, Tone.Gold)
{
    static HealthBoostManager Boost => HealthBoostManager.Instance;

    public override bool IsWanted(Location here) => Save.VisitedTown;

    /// <summary>Whether a boost has ended since the player last looked.</summary>
    public override bool HasNews => Boost.HasEnded;
    public override bool Beats => Boost.HaveBoost();
    public override bool Glows => !Boost.HaveBoost();
    public override string Clock => Countdown.Minutes(Boost.remainingSeconds);

    public override void Press() => Open<ScreenHealthBoost>();
}
