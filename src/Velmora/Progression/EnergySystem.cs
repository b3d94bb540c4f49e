namespace Velmora.Progression;

/// <summary>
/// The player's lives. Whoever gives up in a stage loses one, and one returns every half hour, by the server's clock if it
/// is known.
/// </summary>
public sealed class EnergySystem : Manager<EnergySystem>, ILoadsSave
{
    public const int maximumEnergy = 5;
    public const int secondsToNextRefill = 1800;

    /// <summary>From here on the player is told when all is back.</summary>
    const int FewEnergies = 1;

    /// <summary>Long ago: as soon as the server tells its time, everything is back.</summary>
    static readonly DateTime unknown = new(1990, 1, 1, 1, 1, 1);

    Routine? routineCountdown;
    DateTime localTimeRefilledEnergy;
    DateTime serverTimeRefilledEnergy;
    bool canCheckApplicationPause;

    public int remainingSecondsToNextRefill { get; private set; }

    DateTime Now => Game.Outside.Clock.Now;
    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated() => Game.Outside.Screen.FocusChanged += OnFocusChanged;

    protected override void OnDestroyed() => Game.Outside.Screen.FocusChanged -= OnFocusChanged;

    /// <summary>He may have been away for hours.</summary>
    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus && canCheckApplicationPause && Save.Energy < maximumEnergy)
            CheckEnergy();
    }

    public void LoadSave(SaveManager save)
    {
        if (save.LocalTimeRefilledEnergy.ToDate() is { } local && save.ServerTimeRefilledEnergy.ToDate() is { } server)
            (localTimeRefilledEnergy, serverTimeRefilledEnergy) = (local, server);
        else
            BeginPeriod(ago: 0);
        CheckEnergy();
        canCheckApplicationPause = true;
    }

    /// <summary>Gives back what has become due meanwhile, and waits for the next.</summary>
    public void CheckEnergy()
    {
        var passed = Passed();
        if (passed >= secondsToNextRefill)
        {
            var refilled = Math.Min(Save.Energy + passed / secondsToNextRefill, maximumEnergy);
            passed %= secondsToNextRefill;
            using var together = Save.Together();
            Save.Energy = Math.Max(Save.Energy, refilled);
            BeginPeriod(passed);
        }

        routineCountdown?.Stop();
        if (Save.Energy < maximumEnergy)
        {
            remainingSecondsToNextRefill = secondsToNextRefill - Math.Max(0, passed);
            if (Save.Energy <= FewEnergies)
                NotificationManager.Instance.Schedule(
                    NotificationManager.NotificationType.Energy,
                    Now.AddSeconds(
                        remainingSecondsToNextRefill + (maximumEnergy - 1 - Save.Energy) * secondsToNextRefill
                    )
                );
            routineCountdown = StartRoutine(Countdown());
        }
        else
        {
            remainingSecondsToNextRefill = 0;
            NotificationManager.Instance.CancelLocalNotification(NotificationManager.NotificationType.Energy);
        }
        Show();
    }

    /// <summary>Seconds of the running period; negative when somebody has set the clock back.</summary>
    int Passed()
    {
        var passed = Game.ServerClock.IsKnown
            ? Game.ServerClock.Now - serverTimeRefilledEnergy
            : Now - localTimeRefilledEnergy;
        return (int)Math.Min(passed.TotalSeconds, int.MaxValue);
    }

    void BeginPeriod(int ago)
    {
        localTimeRefilledEnergy = Now.AddSeconds(-ago);
        serverTimeRefilledEnergy = Game.ServerClock.IsKnown ? Game.ServerClock.Now.AddSeconds(-ago) : unknown;
        using var together = Save.Together();
        Save.LocalTimeRefilledEnergy = localTimeRefilledEnergy.ToDateText();
        Save.ServerTimeRefilledEnergy = serverTimeRefilledEnergy.ToDateText();
    }

    IEnumerator<Wait> Countdown()
    {
        while (remainingSecondsToNextRefill > 0)
        {
            yield return Wait.RealSeconds(1);
            remainingSecondsToNextRefill--;
            SharedCounters.Instance.UpdateTimeToNextEnergyRefill(remainingSecondsToNextRefill);
        }
        using (Save.Together())
        {
            Save.Energy++;
            BeginPeriod(ago: 0);
        }
        CheckEnergy();
    }

    /// <summary>He gives up.</summary>
    public void SpendEnergy()
    {
        using var together = Save.Together();
        Save.Energy = Math.Max(0, Save.Energy - 1);
        if (Save.Energy == maximumEnergy - 1)
            BeginPeriod(ago: 0);
        CheckEnergy();
    }

    /// <summary>As a gift there may be more than there is room for.</summary>
    public void AddEnergy(int qty)
    {
        Save.Energy += qty;
        if (Save.Energy >= maximumEnergy)
        {
            routineCountdown?.Stop();
            remainingSecondsToNextRefill = 0;
        }
        Show();
    }

    void Show()
    {
        SharedCounters.Instance.UpdateQtyEnergy(Save.Energy, maximumEnergy);
        SharedCounters.Instance.UpdateTimeToNextEnergyRefill(remainingSecondsToNextRefill);
    }
}
