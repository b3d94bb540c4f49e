using Velmora.Races;

namespace Velmora.Online;

/// <summary>A row of a ranking, as it is sent.</summary>
public class RankingRow : IRow
{
    public static readonly Format<List<RankingRow>> List = Formats.Rows<RankingRow>('/', ',');

    /// <summary>
    /// The number of the player's account. In the extra row of a player who isn't in the ranking, it is his place.
    /// </summary>
    public int number;
    public string username = "";
    public int milliseconds;

    public virtual void Describe(Fields fields)
    {
        fields.Number("number", ref number);
        fields.Text("name", ref username);
        fields.Number("milliseconds", ref milliseconds, 0);
    }
}

/// <summary>A row of a ranking in which players of all leagues meet.</summary>
public sealed class WorldRankingRow : RankingRow
{
    public int league = League.Lowest;

    public override void Describe(Fields fields)
    {
        base.Describe(fields);
        fields.Number("league", ref league, League.Lowest, League.Highest);
    }
}

/// <summary>The prize that a league gives for all places up to a last one.</summary>
public sealed class RacePrize : IRow
{
    public static readonly Format<List<RacePrize>> List = Formats.Rows<RacePrize>('$', ',');

    public int league = League.Lowest;
    public int maxPosition;
    public int qtyCoins;
    public int qtyGems;

    /// <summary>A decoration for the house, as its category and number joined by "/"; empty for none.</summary>
    public string decoration = "";

    public void Describe(Fields fields)
    {
        fields.Number("league", ref league, League.Lowest, League.Highest);
        fields.Number("last place", ref maxPosition, 1);
        fields.Number("coins", ref qtyCoins, 0);
        fields.Number("gems", ref qtyGems, 0);
        fields.Text("decoration", ref decoration);
    }
}

/// <summary>The result of the player's last race.</summary>
/// <param name="Position">The player's place; 0 if he had no time that counts.</param>
/// <param name="HasStayedAway">The player has missed a race since then, and fell a league for that.</param>
public sealed record RaceResult(int League, int Position, int Milliseconds, League.Zone Zone, bool HasStayedAway)
{
    /// <summary>The zones as they are sent.</summary>
    static readonly string[] codes = ["STA", "REL", "WIN"];

    /// <summary>
    /// The news for a player who has heard of his place before: since then he has missed a race, and has fallen a
    /// league.
    /// </summary>
    public static readonly RaceResult OnlyAbsence = new(
        League: 0,
        Position: 0,
        Milliseconds: 0,
        Races.League.Zone.Stay,
        HasStayedAway: true
    );

    /// <summary>Writes and reads a result. Null is the empty text: there is nothing to tell.</summary>
    public static readonly Format<RaceResult?> Format = new(Read, result => result?.ToString() ?? "");

    public override string ToString() =>
        (Position == 0 ? "" : $"{League},{Position},{Milliseconds},{codes[(int)Zone]}") + (HasStayedAway ? "-" : "");

    static RaceResult? Read(string text)
    {
        if (text == "")
            return null;
        var parts = text.Split('-');
        if (parts[0] == "")
            return OnlyAbsence;
        if (parts[0].Split(',') is not [var league, var position, var milliseconds, var code])
            throw Formats.Strange("result");
        return new(
            Formats.Number.Read(league),
            Formats.Number.Read(position),
            Formats.Number.Read(milliseconds),
            // An unknown word from a newer server is no reason to lose the prize.
            (League.Zone)Math.Max(0, Array.IndexOf(codes, code)),
            parts.Length > 1
        );
    }
}
