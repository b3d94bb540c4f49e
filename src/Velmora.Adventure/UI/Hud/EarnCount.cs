namespace Velmora.UI;

/// <summary>
/// Shows money that was earned: "+5" beside the total, and after a while it counts in. What comes meanwhile joins it, and
/// all is in the purse when it has been seen. Until then it is stored as owed.
/// </summary>
sealed class EarnCount
{
    const float ReadSeconds = 1.5f;
    const float CountSeconds = 1;

    /// <summary>Fewer take less time.</summary>
    const int ManyCoins = 10;

    readonly Purse purse;
    readonly Label total;
    readonly Label added;
    readonly string sound;
    Routine? routine;
    (int Sum, int ToCome) shown;
    int counted;

    /// <summary>So few coins in a row are picked up all the time: they make no sound.</summary>
    public int SilentUpTo { get; init; }

    /// <summary>It goes on while the game stands still.</summary>
    public bool IsInRealTime { get; init; }

    /// <summary>How long the sum is shown before it is put away.</summary>
    public float RestSeconds { get; init; } = 0.2f;

    /// <summary>Brings the total into view, if it isn't.</summary>
    public Func<IEnumerator<Wait>>? Opening { get; init; }

    /// <summary>Everything is in the purse.</summary>
    public event Action? Ended;

    /// <summary>Not yet in the purse.</summary>
    public int InQueue { get; private set; }

    public bool IsRunning => InQueue > 0;

    static SharedCounters Owner => SharedCounters.Instance;

    /// <param name="total">Shows what is in the purse.</param>
    /// <param name="added">Shows what is still to come.</param>
    /// <param name="sound">Of each change of the total.</param>
    public EarnCount(Purse purse, Label total, Label added, string sound)
    {
        (this.purse, this.total, this.added, this.sound) = (purse, total, added, sound);
        purse.Settled += Finish;
    }

    /// <summary>Money that the purse already owes him, unless he has spent it before it came here.</summary>
    public void Add(int quantity)
    {
        quantity = Math.Min(quantity, purse.Owed - InQueue);
        if (quantity <= 0)
            return;
        // The total never counts back.
        if (counted > 0)
            purse.CountIn(counted);
        InQueue += quantity - counted;
        counted = 0;
        routine?.Stop();
        // It must not end with a screen that closes.
        routine = Owner.StartRoutine(Run());
    }

    IEnumerator<Wait> Run()
    {
        if (Opening is not null)
            yield return Wait.Until(Opening());

        shown = default;
        Show(counted: 0);
        added.KillTweens();
        added.LocalScale = Vector2.One;
        added
            .ScaleTo(1.1f, 0.2f)
            .Ease(Ease.OutBack)
            .InRealTime()
            .OnDone(() => added.ScaleTo(1, 0.1f).Ease(Ease.Linear));
        added.FadeTo(1, 0.15f).InRealTime();
        yield return Wait.RealSeconds(ReadSeconds);

        var isHeard = InQueue > SilentUpTo;
        var seconds = Math.Min(CountSeconds, (float)InQueue / ManyCoins);
        var time = Owner.Game.Time;
        for (var passed = 0f; passed < seconds; )
        {
            yield return Wait.NextStep;
            passed += (IsInRealTime ? time.Real : time.Game).Delta;
            if (Show(counted: (int)MathF.Round(InQueue * Math.Min(passed / seconds, 1))) && isHeard)
                Owner.Game.Mixer.Play(sound);
        }
        for (var end = time.Real.Now + RestSeconds; time.Real.Now < end; Show(counted: InQueue))
            yield return Wait.NextStep;

        Finish();
    }

    /// <summary>Whether it has been seen or not, everything is in the purse now.</summary>
    public void Finish()
    {
        if (!IsRunning)
            return;
        routine?.Stop();
        added.FadeTo(0, 0.1f).InRealTime();
        var earned = InQueue;
        InQueue = counted = 0;
        purse.CountIn(earned);
        Ended?.Invoke();
    }

    /// <summary>He may spend some of it meanwhile: the total is always what he has left.</summary>
    /// <returns>Whether more has been counted.</returns>
    bool Show(int counted)
    {
        this.counted = counted;
        var (sum, toCome) = (purse.Amount + counted, InQueue - counted);
        if (shown == (sum, toCome))
            return false;
        var isMore = shown.ToCome != toCome;
        shown = (sum, toCome);
        total.Number = sum;
        added.Text = toCome > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{toCome}") : "";
        return isMore;
    }
}
