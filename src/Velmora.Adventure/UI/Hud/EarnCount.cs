namespace Velmora.UI;

/// <summary>
/// Shows earned money as "+5" beside the total, then counts it into the total. Money that comes meanwhile joins the
/// same count. Until the count has ended, the purse stores the money as owed.
/// </summary>
sealed class EarnCount
{
    /// <summary>The player reads "+5" for this long before it is counted.</summary>
    const float ReadSeconds = 1.5f;

    /// <summary>The longest time that a count takes.</summary>
    const float CountSeconds = 1;

    /// <summary>Sums below this take less time to count.</summary>
    const int ManyCoins = 10;

    readonly Purse purse;
    readonly Label total;
    readonly Label added;
    readonly string sound;
    Routine? routine;

    /// <summary>What the two labels show: the total, and the money still to be counted.</summary>
    (int Sum, int ToCome) shown;

    /// <summary>The part of <see cref="InQueue"/> that the total shows already.</summary>
    int counted;

    /// <summary>Sums up to this size count in silently, because the hero picks up a few coins all the time.</summary>
    public int SilentUpTo { get; init; }

    /// <summary>Whether the count goes on while game time is paused.</summary>
    public bool IsInRealTime { get; init; }

    /// <summary>How long the final sum stays visible before the count ends.</summary>
    public float RestSeconds { get; init; } = 0.2f;

    /// <summary>Brings the total into view before the count, if it may be hidden.</summary>
    public Func<IEnumerator<Wait>>? Opening { get; init; }

    /// <summary>Raised when all counted money is in the purse.</summary>
    public event Action? Ended;

    /// <summary>Money that is shown but not yet in the purse.</summary>
    public int InQueue { get; private set; }

    public bool IsRunning => InQueue > 0;

    static SharedCounters Owner => SharedCounters.Instance;

    /// <param name="total">Shows the money in the purse.</param>
    /// <param name="added">Shows the money that is still to be counted.</param>
    /// <param name="sound">The sound of each change of the total.</param>
    public EarnCount(Purse purse, Label total, Label added, string sound)
    {
        this.purse = purse;
        this.total = total;
        this.added = added;
        this.sound = sound;
        purse.Settled += Finish;
    }

    /// <summary>
    /// Counts in money that the purse already owes the player, less whatever he has spent of it before.
    /// </summary>
    public void Add(int quantity)
    {
        quantity = Math.Min(quantity, purse.Owed - InQueue);
        if (quantity <= 0)
            return;
        // Money counted so far goes into the purse first, so that the total never counts back.
        if (counted > 0)
            purse.CountIn(counted);
        InQueue += quantity - counted;
        counted = 0;
        routine?.Stop();
        // The routine belongs to the shared counters, because it must not end with a screen that closes.
        routine = Owner.StartRoutine(Run());
    }

    IEnumerator<Wait> Run()
    {
        if (Opening is not null)
            yield return Wait.Until(Opening());

        // The labels may show something else meanwhile, so they are written anew.
        shown = default;
        Show(done: 0);
        added.KillTweens();
        added.LocalScale = Vector2.One;
        added
            .ScaleTo(1.1f, 0.2f)
            .Ease(Ease.OutBack)
            .InRealTime()
            .OnDone(() => added.ScaleTo(1, 0.1f).Ease(Ease.Linear).InRealTime());
        added.FadeTo(1, 0.15f).InRealTime();
        yield return Wait.RealSeconds(ReadSeconds);

        var isHeard = InQueue > SilentUpTo;
        var seconds = Math.Min(CountSeconds, (float)InQueue / ManyCoins);
        var time = Owner.Game.Time;
        for (var passed = 0f; passed < seconds; )
        {
            yield return Wait.NextStep;
            passed += (IsInRealTime ? time.Real : time.Game).Delta;
            var before = shown;
            Show(done: (int)MathF.Round(InQueue * Math.Min(passed / seconds, 1)));
            if (isHeard && shown.ToCome != before.ToCome)
                Owner.Game.Mixer.Play(sound);
        }
        for (var end = time.Real.Now + RestSeconds; time.Real.Now < end; Show(done: InQueue))
            yield return Wait.NextStep;

        Finish();
    }

    /// <summary>Ends the count at once: all money goes into the purse, whether the player has seen it or not.</summary>
    public void Finish()
    {
        if (!IsRunning)
            return;
        routine?.Stop();
        added.FadeTo(0, 0.1f).InRealTime();
        var earned = InQueue;
        counted = 0;
        InQueue = 0;
        purse.CountIn(earned);
        Ended?.Invoke();
    }

    /// <summary>Shows the total, which always follows the purse: the player may spend money during the count.</summary>
    /// <param name="done">The part of <see cref="InQueue"/> that is counted into the total.</param>
    void Show(int done)
    {
        counted = done;
        var sum = purse.Amount + done;
        var toCome = InQueue - done;
        if (shown == (sum, toCome))
            return;
        shown = (sum, toCome);
        total.Number = sum;
        added.Text = toCome > 0 ? string.Create(CultureInfo.InvariantCulture, $"+{toCome}") : "";
    }
}
