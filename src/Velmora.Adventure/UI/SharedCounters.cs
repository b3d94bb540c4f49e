using System.Text;

namespace Velmora.UI;

/// <summary>
/// Counts and countdowns that several screens show. Each value is written here once, and labels follow it: <c>new
/// Label(style: Lettering.Plate).Follow(SharedCounters.Instance.Coins)</c>.
/// </summary>
public sealed class SharedCounters : Manager<SharedCounters>
{
    const int MostDays = 999;

    public SharedText Coins { get; } = new();
    public SharedText Gems { get; } = new();
    public SharedText Energy { get; } = new();
    public SharedText EnergyRefill { get; } = new();
    public SharedText WorkshopTickets { get; } = new();
    public SharedText WorkshopTicketRefill { get; } = new();
    public SharedText MinigameTickets { get; } = new();
    public SharedText MinigameTicketRefill { get; } = new();
    public SharedText DungeonTickets { get; } = new();
    public SharedText DungeonDifficultyReset { get; } = new();
    public SharedText DungeonWeeklyRelicReset { get; } = new();

    protected override void Start()
    {
        var wallet = SaveManager.Instance.Wallet;
        Follow(wallet.Coins, UpdateCoins);
        Follow(wallet.Gems, UpdateGems);

        static void Follow(Purse purse, Action<string> update)
        {
            purse.Changed += Show;
            Show();

            void Show() => update(purse.Amount.ToString(CultureInfo.InvariantCulture));
        }
    }

    public void UpdateCoins(string qty) => Coins.Text = qty;

    public void UpdateGems(string qty) => Gems.Text = qty;

    public void UpdateQtyEnergy(int qty, int max) => Energy.Text = $"{qty}/{max}";

    /// <summary>Shows the time in minutes and seconds. There may be more than 59 minutes.</summary>
    public void UpdateTimeToNextEnergyRefill(int time) => EnergyRefill.Text = MinutesAndSeconds(time);

    public void UpdateQtyWorkshopTicket(int qty, int max) => WorkshopTickets.Text = $"{qty}/{max}";

    public void UpdateTimeToNextWorkshopTicketRefill(int seconds) =>
        WorkshopTicketRefill.Show(() => TimeCountdown(seconds));

    public void UpdateQtyMinigameTicket(int qty, int max) => MinigameTickets.Text = $"{qty}/{max}";

    public void UpdateTimeToNextMinigameTicketRefill(int seconds) =>
        MinigameTicketRefill.Show(() => TimeCountdown(seconds));

    public void UpdateQtyDungeonTicket(int qty, int max) => DungeonTickets.Text = $"{qty}<size=10>/{max}</size>";

    public void UpdateTimeToResetDungeonDifficulty(int seconds) =>
        DungeonDifficultyReset.Show(() => TimeCountdown(seconds));

    public void UpdateTimeToResetDungeonWeeklyRelic(int seconds, bool showDays) =>
        DungeonWeeklyRelicReset.Show(() =>
            showDays ? GetDayHoursMinutesRemainingString(seconds) : TimeCountdown(seconds)
        );

    /// <summary>Formats a time as "2:05". The text is empty when the time is up.</summary>
    public static string MinutesAndSeconds(int seconds) =>
        seconds < 1 ? "" : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");

    /// <summary>Formats a time in hours, minutes and seconds, without its whole days.</summary>
    public static string TimeCountdown(int seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return seconds < 1
            ? ""
            : string.Format(CultureInfo.InvariantCulture, Instance.Countdown, span.Hours, span.Minutes, span.Seconds);
    }

    /// <summary>Several clocks need this format every second, so it is parsed only once for each language.</summary>
    CompositeFormat Countdown
    {
        get
        {
            var text = Game.Texts["TimeCountdown"];
            return field?.Format == text ? field : field = CompositeFormat.Parse(text);
        }
    }

    public static string GetDayHoursMinutesRemainingString(int seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return seconds < 1 ? "" : Format("DaysCountdown", span.Days, span.Hours, span.Minutes);
    }

    /// <summary>Formats a time in whole days. Less than a day counts as one.</summary>
    public static string GetDaysRemainingString(int seconds) =>
        seconds < 1 ? "" : Format("OnlyDaysCountdown", Math.Clamp(TimeSpan.FromSeconds(seconds).Days, 1, MostDays));

    static string Format(string key, params ReadOnlySpan<object?> values) => Game.Current.Texts.Format(key, values);
}
