using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>Made-up players duel by the arena's own rules, each with one of ten hands.</summary>
/// <param name="First">Seconds from the rise of the targets to his first blow.</param>
/// <param name="Next">To each further one.</param>
/// <param name="Wrong">Percent of blows that go to a mushroom.</param>
public sealed record RivalHand(float First, float Next, int Wrong)
{
    const float Varies = 0.2f;

    /// <summary>Newcomers meet them first, and asked whether the duel had stopped when nothing rose for longer.</summary>
    const float LongestDelay = 1.5f;

    /// <summary>From the slowest to the quickest.</summary>
    static readonly RivalHand[] all =
    [
        new(0.95f, 0.50f, 14),
        new(0.85f, 0.44f, 12),
        new(0.76f, 0.38f, 10),
        new(0.68f, 0.34f, 9),
        new(0.61f, 0.30f, 8),
        new(0.55f, 0.27f, 7),
        new(0.50f, 0.25f, 6),
        new(0.45f, 0.22f, 5),
        new(0.41f, 0.20f, 4),
        new(0.37f, 0.18f, 3),
    ];

    /// <summary>He begins a duel, or answers the one that is there.</summary>
    /// <param name="hand">From 1, the slowest.</param>
    /// <param name="seed">The same one plays the same duel.</param>
    public static void Play(DuelRecord duel, int hand, int seed)
    {
        var chance = new GameRandom((ulong)seed);
        var begins = duel.stringRoundsInfo == "";
        if (begins)
            duel.stringRoundsInfo = RoundInfo.Draw(chance, LongestDelay);
        var hits = all[hand - 1].Play(RoundInfo.ParseAll(duel.stringRoundsInfo), chance);
        if (begins)
        {
            duel.ownerMoves = DuelHit.Write(hits);
            return;
        }
        // Whoever is slower gets no further than the other's last blow.
        var end = DuelHit.ParseAll(duel.ownerMoves)[^1].Step;
        duel.otherMoves = DuelHit.Write([.. hits.TakeWhile(hit => hit.Step <= end)]);
        duel.result = (int)DuelJudge.Winner(duel);
    }

    List<DuelHit> Play(List<RoundInfo> rounds, GameRandom chance)
    {
        var (side, hits) = (new DuelSide(rounds), new List<DuelHit>());
        var step = 0;
        while (!side.HasFinished)
        {
            var isFirst = step < side.RisesAt;
            step = Math.Max(step, side.RisesAt) + StepsOf(isFirst ? First : Next);
            var choices = side.Round.positives.FindAll(IsUp);
            if (chance.Percent(Wrong) && side.Round.negatives.FindAll(IsUp) is { Count: > 0 } mushrooms)
                choices = mushrooms;
            var target = chance.Pick(choices);
            hits.Add(new(step, target));
            if (side.Strike(target, step) == Blow.Negative)
                step += (int)(DuelSide.stunTime * GameTime.StepsPerSecond);
        }
        return hits;

        bool IsUp(Direction target) => side.IsUp(target, step);
        int StepsOf(float seconds) => (int)(seconds * chance.Between(1 - Varies, 1 + Varies) * GameTime.StepsPerSecond);
    }
}
