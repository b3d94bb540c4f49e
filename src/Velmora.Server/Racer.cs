using System.Data.Common;

namespace Velmora.Server;

/// <summary>A player, or a made-up one, who has a time in a week's race.</summary>
/// <param name="Moment">When the racer reached his time. Of two equal times, the earlier one is ranked first.</param>
sealed record Racer(int Number, string Name, int League, int Milliseconds, long Moment)
{
    public static Racer Read(DbDataReader row) =>
        new(row.Int("account"), row.Text("name"), row.Int("league"), row.Int("milliseconds"), row.Long("moment"));

    public static List<Racer> Ranked(IEnumerable<Racer> racers) =>
        [.. racers.OrderBy(racer => (racer.Milliseconds, racer.Moment, racer.Number))];
}
