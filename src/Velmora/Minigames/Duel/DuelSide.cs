namespace Velmora.Minigames;

/// <summary>What a duellist's blow has done.</summary>
public enum Blow
{
    /// <summary>
    /// The blow has met nothing: the target is down, or the duellist is stunned, or the duel is over.
    /// </summary>
    Nothing,

    /// <summary>The blow has met a target that must be struck.</summary>
    Positive,

    /// <summary>The blow has met a target that stuns the duellist.</summary>
    Negative,
}

/// <summary>
/// The rules of a duel for one of its sides: which targets are up, what a blow does, when a round is won. The arena,
/// the server's checks and made-up players all use them. Time is counted in steps of the game since the duel began.
/// </summary>
public sealed class DuelSide
{
    /// <summary>How long a duellist is stunned after a wrong blow, in seconds.</summary>
    public const float stunTime = 1;

    /// <summary>How long a duellist is stunned after a wrong blow, in steps of the game.</summary>
    internal const int StunSteps = (int)(stunTime * GameTime.StepsPerSecond);

    readonly IReadOnlyList<RoundInfo> rounds;
    readonly bool[] isStruck = new bool[RoundInfo.Targets];

    /// <summary>The step from which the duellist can strike again.</summary>
    int awakeAt;

    /// <summary>The number of right targets that were struck in this round.</summary>
    int hits;

    public DuelSide(IReadOnlyList<RoundInfo> rounds)
    {
        this.rounds = rounds;
        Begin(now: 0);
    }

    /// <summary>The number of rounds that this side has won.</summary>
    public int Lanterns { get; private set; }

    /// <summary>The step in which the targets of the current round rise.</summary>
    public int RisesAt { get; private set; }

    public bool HasFinished => Lanterns == rounds.Count;

    /// <summary>The current round, or the last one once the duel is over.</summary>
    public RoundInfo Round => rounds[Math.Min(Lanterns, rounds.Count - 1)];

    public bool IsUp(Direction target, int now) => !HasFinished && now >= RisesAt && !isStruck[(int)target];

    public Blow Strike(Direction target, int now)
    {
        if (now < awakeAt || !IsUp(target, now))
            return Blow.Nothing;
        isStruck[(int)target] = true;
        if (!Round.positives.Contains(target))
        {
            awakeAt = now + StunSteps;
            return Blow.Negative;
        }
        hits++;
        if (hits == Round.positives.Count)
        {
            Lanterns++;
            if (!HasFinished)
                Begin(now);
        }
        return Blow.Positive;
    }

    void Begin(int now)
    {
        hits = 0;
        Array.Clear(isStruck);
        RisesAt = now + (int)MathF.Round(Round.delayToStartRound * GameTime.StepsPerSecond);
    }
}
