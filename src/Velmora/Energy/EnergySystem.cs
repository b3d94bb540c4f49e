using Velmora.Online;
using Velmora.Progression;
using Velmora.Services;
using Velmora.UI;
using Velmora.Waiting;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Energy;

/// <summary>The player's energy. It costs one to give up in a stage, and one comes back every half hour.</summary>
public sealed class EnergySystem : Manager<EnergySystem>, ILoadsSave, IHearsNews
{
    public const int maximumEnergy = 5;
    public const int secondsToNextRefill = 1800;

    /// <summary>If this much energy or less is left, the player gets a message when all of it is back.</summary>
    const int FewEnergies = 1;

    readonly Stock stock = new(
        maximumEnergy,
        TimeSpan.FromSeconds(secondsToNextRefill),
        new StoredMoment(nameof(SaveManager.LocalTimeRefilledEnergy), nameof(SaveManager.ServerTimeRefilledEnergy)),
        () => Save.Energy,
        energy => Save.Energy = energy
    );

    /// <summary>The energy that the counters show.</summary>
    int shownEnergy;

    /// <summary>Energy is offered for watching a film. Where this is off, it costs gems.</summary>
    public bool rewardedEnergyEnabled = true;

    public int remainingSecondsToNextRefill => stock.SecondsToNext;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>
    /// The energy to show. Energy that a new level has brought isn't included until the player has seen that reward,
    /// because he couldn't tell where it comes from. He may have spent it already.
    /// </summary>
    int ToShow =>
        Math.Max(
            0,
            stock.Count - LevelingSystem.Instance.Surprises.Sum(static prize => prize is EnergyPrize ? prize.Count : 0)
        );

    protected override void OnCreated()
    {
        GameManager.Instance.GaveUp += SpendEnergy;
        GameManager.Instance.TooTired += static () =>
            ScreenManager.Instance.ShowUnasked(ScreenBuyEnergy.Instance, delay: 0.25f);
    }

    protected override void Start() => CallEvery(realSeconds: 1, CheckEnergy);

    public void LoadSave(SaveManager save)
    {
        stock.Refill();
        ShowChange();
    }

    public void Hear(News news) => rewardedEnergyEnabled = news.Flag("rewarded_energy", otherwise: true);

    /// <summary>Gives back energy that has become due, also while the game was closed.</summary>
    public void CheckEnergy()
    {
        if (stock.Refill())
        {
            ShowChange();
            AccountManager.Instance.TrySaveGameOnServer();
        }
        else if (shownEnergy != ToShow)
            ShowChange();
        else if (!stock.IsFull)
            ShowTime();
    }

    /// <summary>Spends one energy, because the player gives up.</summary>
    public void SpendEnergy()
    {
        stock.TrySpend();
        ShowChange();
    }

    /// <summary>Adds energy. A gift may exceed the usual maximum.</summary>
    public void AddEnergy(int qty)
    {
        stock.Add(qty);
        ShowChange();
        AccountManager.Instance.TrySaveGameOnServer();
    }

    void ShowChange()
    {
        shownEnergy = ToShow;
        SharedCounters.Instance.UpdateQtyEnergy(shownEnergy, maximumEnergy);
        ShowTime();
        PlanMessage();
    }

    void ShowTime() => SharedCounters.Instance.UpdateTimeToNextEnergyRefill(remainingSecondsToNextRefill);

    /// <summary>A message that is already planned moves with whatever the player spends or buys.</summary>
    void PlanMessage()
    {
        var messages = NotificationManager.Instance;
        if (stock.IsFull)
            messages.CancelLocalNotification(NotificationType.Energy);
        else if (stock.Count <= FewEnergies || messages.IsPending(NotificationType.Energy))
            messages.Schedule(NotificationType.Energy, stock.FullAt);
    }
}
