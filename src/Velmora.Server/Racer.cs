using System.Data.Common;

namespace Velmora.Server;

/// <summary>Somebody with a time in a week's race.</summary>
/// <param name="Moment">When he had it: whoever was first is before the others.</param>
sealed record Racer(int Number, string Name, int League, int Milliseconds, long Moment)
{
    public static Racer Read(DbDataReader row) =>
        new(row.Int("account"), row.Text("name"), row.Int("league"), row.Int("milliseconds"), row.Long("moment"));

    public static List<Racer> Ranked(IEnumerable<Racer> racers) =>
        [.. racers.OrderBy(racer => (racer.Milliseconds, racer.Moment, racer.Number))];
}
