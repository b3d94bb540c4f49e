using Velmora.Characters;
using Velmora.Journal;
using Velmora.Prizes;
using Velmora.Services;
using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Presents;

/// <summary>
/// For some minutes the hero has a heart more and learns twice as fast. They are added in portions, and whoever adds enough
/// of them in a row gets three presents on the way. The time goes on through pauses and restarts, but not during films.
/// </summary>
public sealed class HealthBoostManager : Manager<HealthBoostManager>, ILoadsSave
{
    public const int minutesToAdd = 2;
    public const int maxMinutes = 8;
    public const int priceGemsToAdd = 3;
    public const int qtyCoinsReward = 40;
    public const int qtyGemsReward = 1;

    public const int MostSeconds = maxMinutes * 60;
    const int Portion = minutesToAdd * 60;

    /// <summary>Coins, gems and a gift: each when a portion first lifts the time above so many seconds.</summary>
    static readonly int[] steps = [Portion, 2 * Portion, 3 * Portion];

    public static ContentTable Table { get; } = new("rewards/prizes.txt", Prize.Words("chance", "first"));

    static readonly IReadOnlyList<(string Family, Reward Reward, bool IsFirst)> rows = Table.Read(
        (_, row) => (row.Name, new Reward(row.Words), row.Words.Has("first"))
    );

    /// <summary>What the gift may hold.</summary>
    public static readonly IReadOnlyList<Reward> rewards = [.. rows.Select(row => row.Reward)];

    /// <summary>The clothes among them, by whose they are.</summary>
    public static readonly IReadOnlyList<IReadOnlyList<Reward>> families =
    [
        .. rows.Where(row => row.Reward.Prizes is [WearPrize])
            .GroupBy(row => row.Family, row => row.Reward)
            .Select(family => family.ToList()),
    ];

    readonly StoredMoment timeStartedBoost = new(
        nameof(SaveManager.TimeStartedBoost),
        nameof(SaveManager.ServerTimeStartedBoost)
    );

    /// <summary>The computer had slept, and nobody knew how late it was when its time was stored.</summary>
    bool isStoredInDoubt;

    TimeSpan left
    {
        get;
        set
        {
            field = value;
            HeartLoan.Instance.IsLent = HaveBoost();
        }
    }

    /// <summary>It began, ended, or was prolonged.</summary>
    public event Action? Changed;

    /// <summary>One has ended, and he has not looked for another.</summary>
    public bool HasEnded { get; set; }

    public int remainingSeconds => (int)Math.Ceiling(left.TotalSeconds);

    static SaveManager Save => SaveManager.Instance;
    static Player Hero => GameManager.Instance.player;

    public bool HaveBoost() => left > TimeSpan.Zero;

    /// <summary>Whoever is hurt where others fight gets an empty heart, and should know before he pays.</summary>
    public bool FillsHeart => Hero.IsHpFull || HealsHere;

    static bool HealsHere => LocationManager.Instance.currentLocation is { IsPeaceful: true };

    /// <summary>Whether a present has been paid since the boost began: coins, gems, the gift.</summary>
    public bool IsPaid(int step) => Save.RewardsReceived.Split(',').ElementAtOrDefault(step) == bool.TrueString;

    protected override void Start()
    {
        CallEvery(realSeconds: 1, UpdateRemainingSeconds);
        AdsManager.Instance.Standstill.Changed += isStill =>
        {
            if (!isStill && HaveBoost())
                Begin(left);
        };
    }

    public void LoadSave(SaveManager save)
    {
        left = TimeLeft();
        if (HaveBoost())
        {
            Changed?.Invoke();
            // The heart that it lends is full, as all others are when a game begins.
            Hero.RecoverHP();
        }
        else
            ResetBoost();
    }

    /// <summary>Never more than was added, whatever the clocks were set to.</summary>
    TimeSpan TimeLeft() =>
        timeStartedBoost.Age is { } age
        && TimeSpan.FromSeconds(Math.Min(Save.BoostAddedSeconds, MostSeconds)) is var added
            ? added > age
                ? added - age
                : TimeSpan.Zero
            : TimeSpan.Zero;

    void UpdateRemainingSeconds()
    {
        if (!HaveBoost() || !AdsManager.Instance.Standstill.AreFree)
            return;
        // The clock has been put right: those were no minutes that he has played.
        if (isStoredInDoubt && !Game.ServerClock.IsDoubtful)
            Begin(left);
        left = TimeLeft();
        if (HaveBoost())
            return;
        ResetBoost();
        HasEnded = true;
        Hero.FollowBoost();
        // Else he looks for the blow that has taken it.
        ScreenNotifications.Instance.ShowDefaultNotification("BoostEnded");
        Changed?.Invoke();
    }

    void Begin(TimeSpan length)
    {
        using var together = Save.Together();
        left = length;
        isStoredInDoubt = Game.ServerClock.IsDoubtful;
        Save.BoostAddedSeconds = (int)Math.Ceiling(length.TotalSeconds);
        timeStartedBoost.SetAge(TimeSpan.FromSeconds(Save.BoostAddedSeconds) - length);
    }

    void ResetBoost()
    {
        using var together = Save.Together();
        timeStartedBoost.Forget();
        Save.BoostAddedSeconds = 0;
        Save.RewardsReceived = "";
    }

    /// <summary>One portion more. What it pays on the way is his at once; whoever shows it counts the money in.</summary>
    public IReadOnlyList<Present> AddBoost()
    {
        using var together = Save.Together();
        var (isFirst, wasWell) = (!HaveBoost(), Hero.IsHpFull);
        HasEnded = false;
        var length = left + TimeSpan.FromSeconds(Portion);
        Begin(length.TotalSeconds < MostSeconds ? length : TimeSpan.FromSeconds(MostSeconds));
        Save.ShowedBoostTutorial = true;
        if (isFirst)
            AnalyticsManager.LogEvent("boost_begin");

        // Where nobody fights, every portion heals.
        if (HealsHere || (isFirst && wasWell))
            Hero.RecoverHP();
        else
            Hero.FollowBoost();
        var presents = Pay().ToList();
        Changed?.Invoke();
        return presents;
    }

    /// <param name="Step">0 coins, 1 gems, 2 the gift.</param>
    public sealed record Present(int Step, Reward Reward);

    IEnumerable<Present> Pay()
    {
        for (var step = 0; step < steps.Length; step++)
        {
            if (left.TotalSeconds <= steps[step] || IsPaid(step))
                continue;
            Save.RewardsReceived = string.Join(
                ',',
                steps.Index().Select(one => one.Index == step || IsPaid(one.Index))
            );
            var reward = step switch
            {
                0 => new Reward(new CoinPrize(qtyCoinsReward)),
                1 => new Reward(new GemPrize(qtyGemsReward)),
                _ => GetRandomReward(),
            };
            reward.Own();
            yield return new Present(step, reward);
        }
    }

    /// <summary>A player's very first gift is something to wear.</summary>
    static Reward GetRandomReward()
    {
        if (Save.AlreadyGaveFirstBoostReward)
            return Reward.Draw(rewards);
        Save.AlreadyGaveFirstBoostReward = true;
        var first = Game.Current.Random.Pick([.. rows.Where(row => row.IsFirst).Select(row => row.Reward)]);
        return first.IsOwned ? Reward.Draw(rewards) : first;
    }
}
