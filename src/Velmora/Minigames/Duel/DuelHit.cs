using System.Text;
using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>A blow that has met a risen target.</summary>
/// <param name="Step">Steps of the game since the duel began.</param>
public readonly record struct DuelHit(int Step, Direction Towards)
{
    /// <summary>The most hits that a duel can have: each target of each round once.</summary>
    public const int Most = RoundInfo.qtyRounds * RoundInfo.Targets;

    /// <summary>
    /// Writes hits as text, such as "1520,3/840,0/": for each the milliseconds since the one before, and its direction.
    /// </summary>
    public static string Write(IReadOnlyList<DuelHit> hits)
    {
        var text = new StringBuilder();
        var last = 0L;
        foreach (var (step, towards) in hits)
        {
            var now = GameTime.Milliseconds(step);
            text.Append(CultureInfo.InvariantCulture, $"{now - last},{(int)towards}/");
            last = now;
        }
        return text.ToString();
    }

    /// <summary>
    /// Reads what <see cref="Write"/> has written. The gaps are rounded, but their sum gives back the exact step.
    /// </summary>
    /// <exception cref="FormatException">The text has no valid hits.</exception>
    public static List<DuelHit> ParseAll(string text)
    {
        var hits = new List<DuelHit>();
        var now = 0L;
        var pieces = text.Split('/', Most + 2);
        for (var i = 0; i < pieces.Length - 1; i++)
        {
            var words = pieces[i].Split(',', 3);
            if (
                hits.Count == Most
                || words.Length != 2
                || !int.TryParse(words[0], NumberStyles.None, CultureInfo.InvariantCulture, out var gap)
                || (now += gap) > int.MaxValue / 2
                || words[1] is not ("0" or "1" or "2" or "3")
            )
                throw Formats.Strange("hit");
            hits.Add(new(Steps(now), (Direction)(words[1][0] - '0')));
        }
        return pieces[^1] == "" ? hits : throw Formats.Strange("hit");
    }

    /// <summary>Returns the step that <see cref="GameTime.Milliseconds"/> was asked for.</summary>
    static int Steps(long milliseconds) => (int)((milliseconds * GameTime.StepsPerSecond + 500) / 1000);
}
