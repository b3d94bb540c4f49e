using System.Text;

namespace Velmora.Play;

/// <summary>
/// A recorded run that any machine can play again: from the same beginning, the same orders lead to the same end, step
/// by step.
/// </summary>
public sealed class Recording
{
    /// <summary>
    /// The steps of a running game in a second, as its clock has them, which this library doesn't know.
    /// </summary>
    const int StepsPerSecond = 120;

    /// <summary>Half an hour, for which nobody plays a single stage.</summary>
    public const int MostSteps = 30 * 60 * StepsPerSecond;

    const char FirstOrder = 'A';
    const char More = '~';

    // The list has room for minutes of play, so that it doesn't have to grow during a run.
    readonly List<(Order Order, int Steps)> orders = new(1024);

    /// <summary>The seed of the random numbers with which the run began.</summary>
    public ulong Seed { get; init; }

    /// <summary>The name of the map on which the run began.</summary>
    public string Map { get; init; } = "";

    /// <summary>The version of the game, because another one may have other rules.</summary>
    public int Version { get; set; }

    /// <summary>The hero's clothes as the save stores them, because some of them change what he can do.</summary>
    public string Clothes { get; init; } = "";

    /// <summary>
    /// Leaves out the time before the player's first order, because nothing that counts happens then.
    /// </summary>
    public bool BeginsWithWish { get; init; }

    public int Steps { get; private set; }

    public void Add(Order order)
    {
        var comesBeforeWish = BeginsWithWish && Steps == 0 && order == default;
        if (comesBeforeWish || Steps == MostSteps)
            return;
        Steps++;
        if (orders is [.., var (last, times)] && last == order)
            orders[^1] = (last, times + 1);
        else
            orders.Add((order, 1));
    }

    /// <summary>Returns each press, and the number of steps since the press before.</summary>
    public IEnumerable<(Direction? Way, int Steps)> Presses()
    {
        var since = 0;
        foreach (var (order, steps) in orders)
        {
            if (order.Began)
            {
                yield return (order.Way, since);
                since = 0;
            }
            since += steps;
        }
    }

    /// <summary>Returns the orders step by step.</summary>
    public IEnumerable<Order> Play()
    {
        foreach (var (order, steps) in orders)
            for (var i = 0; i < steps; i++)
                yield return order;
    }

    // ---- As text: seed, version, map and clothes, then for each order a number of steps and a character, with a "~"
    // between them if HasMore is set

    public override string ToString()
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{Seed:x};{Version};{Map};{Clothes};");
        foreach (var (order, steps) in orders)
        {
            text.Append(CultureInfo.InvariantCulture, $"{steps}");
            if (order.HasMore)
                text.Append(More);
            text.Append((char)(FirstOrder + order.Number));
        }
        return text.ToString();
    }

    /// <returns>Null if the text is no recording, or is too long to have been played.</returns>
    public static Recording? Parse(string text)
    {
        if (
            text.Split(';') is not [var seed, var version, var map, var clothes, var orders]
            || !ulong.TryParse(seed, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var chance)
            || !int.TryParse(version, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        )
            return null;
        var recording = new Recording
        {
            Seed = chance,
            Version = number,
            Map = map,
            Clothes = clothes,
        };
        var steps = 0;
        var hasMore = false;
        foreach (var sign in orders)
            if (char.IsAsciiDigit(sign) && !hasMore)
            {
                steps = steps * 10 + (sign - '0');
                if (recording.Steps + steps > MostSteps)
                    return null;
            }
            else if (sign == More && !hasMore)
                hasMore = true;
            else if (steps == 0 || sign - FirstOrder is < 0 or >= Order.Count)
                return null;
            else
            {
                recording.orders.Add((Order.Of(sign - FirstOrder) with { HasMore = hasMore }, steps));
                recording.Steps += steps;
                steps = 0;
                hasMore = false;
            }
        return steps == 0 && !hasMore ? recording : null;
    }
}
