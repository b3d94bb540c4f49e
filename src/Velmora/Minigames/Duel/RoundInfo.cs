using System.Text;
using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>One round of a duel. Both sides play the same.</summary>
public sealed class RoundInfo
{
    /// <summary>Of a duel: a lantern each.</summary>
    public const int qtyRounds = 6;

    const int Targets = 4;
    const float DelayStep = 0.5f;
    const float ShortestDelay = 1;
    const float LongestDelay = 3;

    /// <summary>Whoever has struck all of these has won it.</summary>
    public readonly List<Direction> positives = [];

    /// <summary>Whoever strikes one of these sleeps for a moment.</summary>
    public readonly List<Direction> negatives = [];

    /// <summary>So many seconds after it has begun, all rise.</summary>
    public float delayToStartRound;

    /// <summary>Six new ones: "p,n,p,n,1.5/…", from left, right, up and down, each positive or negative.</summary>
    /// <param name="longestDelay">Of each round, in seconds.</param>
    public static string Draw(GameRandom chance, float longestDelay = LongestDelay)
    {
        var text = new StringBuilder();
        for (var round = 0; round < qtyRounds; round++)
        {
            var delay = chance.Between((int)(ShortestDelay / DelayStep), (int)(longestDelay / DelayStep)) * DelayStep;
            var kinds = new bool[Targets];
            for (var i = 0; i < Targets; i++)
                kinds[i] = chance.Percent(50);
            // Never all of one kind.
            if (kinds[0] == kinds[1] && kinds[1] == kinds[2])
                kinds[3] = !kinds[0];
            foreach (var isPositive in kinds)
                text.Append(isPositive ? "p," : "n,");
            text.Append(CultureInfo.InvariantCulture, $"{delay}").Append(round < qtyRounds - 1 ? "/" : "");
        }
        return text.ToString();
    }

    /// <summary>Reads what <see cref="Draw"/> has written.</summary>
    /// <exception cref="FormatException">Nobody could play that.</exception>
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
