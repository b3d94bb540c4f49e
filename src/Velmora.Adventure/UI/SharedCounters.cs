namespace Velmora.UI;

/// <summary>
/// Counts and times that several screens show. Each value is written here once, and labels follow it: <c>new
/// Label(style: Lettering.Plate).Follow(SharedCounters.Instance.Coins)</c>.
/// </summary>
public sealed class SharedCounters : Manager<SharedCounters>
{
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
    public void UpdateTimeToNextEnergyRefill(int seconds) => EnergyRefill.Text = Countdown.Minutes(seconds);

    public void UpdateQtyWorkshopTicket(int qty, int max) => WorkshopTickets.Text = $"{qty}/{max}";

    public void UpdateTimeToNextWorkshopTicketRefill(int seconds) =>
        WorkshopTicketRefill.Show(() => Countdown.Hours(seconds));

    public void UpdateQtyMinigameTicket(int qty, int max) => MinigameTickets.Text = $"{qty}/{max}";

    public void UpdateTimeToNextMinigameTicketRefill(int seconds) =>
        MinigameTicketRefill.Show(() => Countdown.Hours(seconds));

    public void UpdateQtyDungeonTicket(int qty, int max) => DungeonTickets.Text = $"{qty}<size=10>/{max}</size>";

    public void UpdateTimeToResetDungeonDifficulty(int seconds) =>
        DungeonDifficultyReset.Show(() => Countdown.Hours(seconds));

    public void UpdateTimeToResetDungeonWeeklyRelic(int seconds, bool showDays) =>
        DungeonWeeklyRelicReset.Show(() => showDays ? Countdown.DaysAndHours(seconds) : Countdown.Hours(seconds));

    /// <inheritdoc cref="Countdown.DaysAndHours"/>
    public static string GetDayHoursMinutesRemainingString(int seconds) => Countdown.DaysAndHours(seconds);

    /// <inheritdoc cref="Countdown.Days"/>
    public static string GetDaysRemainingString(int seconds) => Countdown.Days(seconds);
}
