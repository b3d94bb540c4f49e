using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>
/// The skill of a made-up player in a duel. There are ten levels, and all go by the arena's own rules.
/// </summary>
/// <param name="FirstSeconds">The time from the rise of the targets to the first blow.</param>
/// <param name="NextSeconds">The time between two blows.</param>
/// <param name="WrongPercent">The percentage of blows that hit a mushroom.</param>
public sealed record RivalHand(float FirstSeconds, float NextSeconds, int WrongPercent)
{
    /// <summary>The share by which each of these times may be shorter or longer.</summary>
    const float Variation = 0.2f;

    /// <summary>
    /// The longest wait for targets in a made-up player's duel. Newcomers meet these duels first, and longer waits
    /// looked to them as if the game had stopped.
    /// </summary>
    const float LongestDelay = 1.5f;

    /// <summary>All levels, from the slowest to the quickest.</summary>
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

    /// <summary>Plays a made-up player's side: he begins the duel, or answers it if there is one.</summary>
    /// <param name="hand">The level, from 1 for the slowest.</param>
    /// <param name="seed">The same seed plays the same duel.</param>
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
        // The slower side only gets as far as the other's last blow.
        var end = DuelHit.ParseAll(duel.ownerMoves)[^1].Step;
        duel.otherMoves = DuelHit.Write([.. hits.TakeWhile(hit => hit.Step <= end)]);
        duel.result = (int)DuelJudge.Winner(duel);
    }

    List<DuelHit> Play(List<RoundInfo> rounds, GameRandom chance)
    {
        var side = new DuelSide(rounds);
        var hits = new List<DuelHit>();
        var step = 0;
        while (!side.HasFinished)
        {
            var isFirst = step < side.RisesAt;
            step = Math.Max(step, side.RisesAt) + StepsOf(isFirst ? FirstSeconds : NextSeconds);
            var choices = side.Round.positives.FindAll(IsUp);
            if (chance.Percent(WrongPercent) && side.Round.negatives.FindAll(IsUp) is { Count: > 0 } mushrooms)
                choices = mushrooms;
            var target = chance.Pick(choices);
            hits.Add(new(step, target));
            if (side.Strike(target, step) == Blow.Negative)
                step += DuelSide.StunSteps;
        }
        return hits;

        bool IsUp(Direction target) => side.IsUp(target, step);
        int StepsOf(float seconds) =>
            (int)(seconds * chance.Between(1 - Variation, 1 + Variation) * GameTime.StepsPerSecond);
    }
}
