namespace Velmora.Minigames;

/// <summary>What a duellist's blow has met.</summary>
public enum Blow
{
    /// <summary>A hatch, or thin air: he sleeps, or it is all over.</summary>
    Nothing,
    Positive,
    Negative,
}

/// <summary>
/// The rules of a duel, for one of its sides: what is up, what a blow does, when a round is won. The arena, the server's judge
/// and made-up players all go by them. Time is counted in steps of the game since the duel began.
/// </summary>
public sealed class DuelSide
{
    /// <summary>After a wrong blow.</summary>
    public const float stunTime = 1;

    const int Stun = (int)(stunTime * GameTime.StepsPerSecond);

    readonly IReadOnlyList<RoundInfo> rounds;
    readonly bool[] isStruck = new bool[4];
    int awakeAt;
    int hits;

    public DuelSide(IReadOnlyList<RoundInfo> rounds)
    {
        this.rounds = rounds;
        Begin(now: 0);
    }

    /// <summary>Rounds that he has won.</summary>
    public int Lanterns { get; private set; }

    /// <summary>When the targets of his round are up.</summary>
    public int RisesAt { get; private set; }

    public bool HasFinished => Lanterns == rounds.Count;

    /// <summary>The one that he plays, or has played last.</summary>
    public RoundInfo Round => rounds[Math.Min(Lanterns, rounds.Count - 1)];

    public bool IsUp(Direction target, int now) => !HasFinished && now >= RisesAt && !isStruck[(int)target];

    public Blow Strike(Direction target, int now)
    {
        if (now < awakeAt || !IsUp(target, now))
            return Blow.Nothing;
        isStruck[(int)target] = true;
        if (!Round.positives.Contains(target))
        {
            awakeAt = now + Stun;
            return Blow.Negative;
        }
        if (++hits == Round.positives.Count)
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
