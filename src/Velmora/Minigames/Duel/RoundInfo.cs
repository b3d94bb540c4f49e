using System.Text;
using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>One round of a duel. Both sides play the same.</summary>
public sealed class RoundInfo
{
    /// <summary>The number of rounds in a duel, each with a lantern.</summary>
    public const int qtyRounds = 6;

    /// <summary>The number of targets around a duellist.</summary>
    internal const int Targets = 4;

    const float DelayStep = 0.5f;
    const float ShortestDelay = 1;
    const float LongestDelay = 3;

    /// <summary>The targets that must all be struck to win the round.</summary>
    public readonly List<Direction> positives = [];

    /// <summary>The targets that stun a duellist who strikes them.</summary>
    public readonly List<Direction> negatives = [];

    /// <summary>Seconds from the beginning of the round until its targets rise.</summary>
    public float delayToStartRound;

    /// <summary>
    /// Draws six new rounds as text, "p,n,p,n,1.5/…": each target is positive or negative, in the order left, right,
    /// up, down, followed by the delay.
    /// </summary>
    /// <param name="longestDelay">The longest delay of a round, in seconds.</param>
    public static string Draw(GameRandom chance, float longestDelay = LongestDelay)
    {
        var text = new StringBuilder();
        for (var round = 0; round < qtyRounds; round++)
        {
            var delay = chance.Between((int)(ShortestDelay / DelayStep), (int)(longestDelay / DelayStep)) * DelayStep;
            var kinds = new bool[Targets];
            for (var i = 0; i < Targets; i++)
                kinds[i] = chance.Percent(50);
            // The targets of a round are never all of one kind.
            if (kinds[0] == kinds[1] && kinds[1] == kinds[2])
                kinds[3] = !kinds[0];
            foreach (var isPositive in kinds)
                text.Append(isPositive ? "p," : "n,");
            text.Append(CultureInfo.InvariantCulture, $"{delay}").Append(round < qtyRounds - 1 ? "/" : "");
        }
        return text.ToString();
    }

    /// <summary>Reads what <see cref="Draw"/> has written.</summary>
    /// <exception cref="FormatException">The text has no valid rounds.</exception>
    public static List<RoundInfo> ParseAll(string text)
    {
        var rounds = text.Split('/', qtyRounds + 1);
        return rounds.Length <= qtyRounds
            ? [.. rounds.Select(Parse)]
            : throw new FormatException($"There are more than {qtyRounds} rounds.");
    }

    static RoundInfo Parse(string text)
    {
        var round = new RoundInfo();
        var words = text.Split(',', Targets + 2);
        for (var i = 0; i < words.Length - 1; i++)
            (
                words[i] switch
                {
                    "p" => round.positives,
                    "n" => round.negatives,
                    _ => throw Formats.Strange("round"),
                }
            ).Add((Direction)i);
        var isComplete =
            words.Length == Targets + 1
            && round is { positives.Count: > 0, negatives.Count: > 0 }
            && float.TryParse(
                words[^1],
                NumberStyles.AllowDecimalPoint,
                CultureInfo.InvariantCulture,
                out round.delayToStartRound
            )
            && round.delayToStartRound is >= ShortestDelay and <= LongestDelay;
        return isComplete ? round : throw Formats.Strange("round");
    }
}
