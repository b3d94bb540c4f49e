using System.Text;

namespace Velmora.Play;

/// <summary>
/// A play, written down so that any machine can play it again: from the same beginning the same orders lead to the same
/// end, step by step.
/// </summary>
public sealed class Recording
{
    /// <summary>Half an hour. Nobody plays a single stage for so long.</summary>
    public const int MostSteps = 30 * 60 * 120;

    const char FirstOrder = 'A';
    const char More = '~';

    // Room for minutes, so that nobody has to wait for more while he runs.
    readonly List<(Order Order, int Steps)> orders = new(1024);

    /// <summary>With which chance it began.</summary>
    public ulong Seed { get; init; }

    /// <summary>Where: the map's name.</summary>
    public string Map { get; init; } = "";

    /// <summary>Of the game: another one may have other rules.</summary>
    public int Version { get; init; }

    /// <summary>What he wore, as the save has it: some of it changes what he can do.</summary>
    public string Clothes { get; init; } = "";

    /// <summary>Before his first wish nothing happens that counts, however long that takes: it isn't written down.</summary>
    public bool BeginsWithWish { get; init; }

    public int Steps { get; private set; }

    public void Add(Order order)
    {
        if (Steps == MostSteps || BeginsWithWish && Steps == 0 && order == default)
            return;
        Steps++;
        if (orders is [.., var (last, times)] && last == order)
            orders[^1] = (last, times + 1);
        else
            orders.Add((order, 1));
    }

    /// <summary>Each press, and how many steps after the one before.</summary>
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

    /// <summary>Step by step.</summary>
    public IEnumerable<Order> Play()
    {
        foreach (var (order, steps) in orders)
            for (var i = 0; i < steps; i++)
                yield return order;
    }

    // ---- As text: seed, version, map and clothes, then for each order a number of steps and a sign, with a wave between
    // them where more is to come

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

    /// <returns>Null for anything else, or if it is too long to have been played.</returns>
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
        var (steps, hasMore) = (0, false);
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
                (steps, hasMore) = (0, false);
            }
        return steps == 0 && !hasMore ? recording : null;
    }
}
