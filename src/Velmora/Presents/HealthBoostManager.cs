using Velmora.Journal;
using Velmora.Services;
using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Presents;

/// <summary>
/// For some minutes the boost gives the hero one more heart and double experience. Time is added in portions, and
/// enough portions in a row bring three presents. The boost goes on through pauses and restarts, but not during films.
/// </summary>
public sealed class HealthBoostManager : Manager<HealthBoostManager>, ILoadsSave
{
    /// <summary>The minutes of a portion.</summary>
    public const int minutesToAdd = 2;

    /// <summary>The longest time that a boost can have left.</summary>
    public const int maxMinutes = 8;
    public const int priceGemsToAdd = 3;

    /// <summary>The coins of a long boost's first present.</summary>
    public const int qtyCoinsReward = 40;

    /// <summary>The gems of a long boost's second present.</summary>
    public const int qtyGemsReward = 1;

    public const int MostSeconds = maxMinutes * 60;
    internal const int PortionSeconds = minutesToAdd * 60;

    readonly StoredMoment timeStartedBoost = new(
        nameof(SaveManager.TimeStartedBoost),
        nameof(SaveManager.ServerTimeStartedBoost)
    );

    /// <summary>Whether the time was stored after the computer had slept, when nobody knew how late it was.</summary>
    bool isStoredInDoubt;

    /// <summary>The time that is left. The additional heart is there as long as there is any.</summary>
    TimeSpan left
    {
        get;
        set
        {
            field = value;
            HeartLoan.Instance.IsLent = HaveBoost();
        }
    }

    /// <summary>Raised when the boost has begun, ended, or been prolonged.</summary>
    public event Action? Changed;

    /// <summary>Whether a boost has ended and the player hasn't looked at the boost since.</summary>
    public bool HasEnded { get; set; }

    public int remainingSeconds => (int)Math.Ceiling(left.TotalSeconds);

    static SaveManager Save => SaveManager.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <summary>
    /// Whether the additional heart comes full. A wounded hero gets an empty one outside peaceful places, and the
    /// player should know that before he pays.
    /// </summary>
    public bool FillsHeart => Hero.IsHpFull || HealsHere;

    static bool HealsHere => LocationManager.Instance.currentLocation is { IsPeaceful: true };

    public bool HaveBoost() => left > TimeSpan.Zero;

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
            // The additional heart is full, as all others are when a game begins.
            Hero.RecoverHP();
        }
        else
            ResetBoost();
    }

    /// <summary>
    /// Returns the time that is left. It is never more than was added, whatever the clocks were set to.
    /// </summary>
    TimeSpan TimeLeft()
    {
        var added = TimeSpan.FromSeconds(Math.Min(Save.BoostAddedSeconds, MostSeconds));
        return timeStartedBoost.Age is { } age && added > age ? added - age : TimeSpan.Zero;
    }

    void UpdateRemainingSeconds()
    {
        if (!HaveBoost() || !AdsManager.Instance.Standstill.AreFree)
            return;
        // The clock has been put right. The jump wasn't time that the player has played.
        if (isStoredInDoubt && !Game.ServerClock.IsDoubtful)
            Begin(left);
        left = TimeLeft();
        if (HaveBoost())
            return;
        ResetBoost();
        HasEnded = true;
        Hero.FollowBoost();
        Changed?.Invoke();
        StartRoutine(TellEnd());
    }

    /// <summary>
    /// Tells the player that the heart has gone out, as soon as nobody threatens the hero. Otherwise he would think
    /// that a blow had taken the heart.
    /// </summary>
    IEnumerator<Wait> TellEnd()
    {
        yield return Wait.Until(static () => Rests.Instance.IsStill && FightView.IsEmpty);
        if (!HaveBoost())
            ScreenNotifications.Instance.ShowDefaultNotification("BoostEnded");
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

    /// <summary>
    /// Adds a portion of time. Presents that it brings belong to the player at once; the caller shows the money
    /// counting in.
    /// </summary>
    public IReadOnlyList<BoostPresents.Present> AddBoost()
    {
        using var together = Save.Together();
        var isFirst = !HaveBoost();
        var wasWell = Hero.IsHpFull;
        HasEnded = false;
        var length = left + TimeSpan.FromSeconds(PortionSeconds);
        Begin(length.TotalSeconds < MostSeconds ? length : TimeSpan.FromSeconds(MostSeconds));
        Save.ShowedBoostTutorial = true;
        if (isFirst)
            AnalyticsManager.LogEvent("boost_begin");

        // In a peaceful place every portion heals.
        if (HealsHere || (isFirst && wasWell))
            Hero.RecoverHP();
        else
            Hero.FollowBoost();
        var presents = BoostPresents.Pay(left).ToList();
        Changed?.Invoke();
        return presents;
    }
}
