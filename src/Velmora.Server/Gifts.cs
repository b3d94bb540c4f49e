namespace Velmora.Server;

/// <summary>Promotion codes, which players tell each other. Each is worth a gift, once per account.</summary>
public sealed class Gifts(Func<IReadOnlyDictionary<string, string>> codes)
{
    /// <summary>The codes for players who play alone.</summary>
    public static Dictionary<string, string> OfEverybody { get; } = Parse(Resources.Text("Codes"));

    internal void Open(Desks desks) => desks.Write<GetPromocode, GetPromocode.Gift?>(Take);

    GetPromocode.Gift? Take(GetPromocode request, Visit visit)
    {
        visit.CountCode();
        var code = request.promocode.Trim().ToUpperInvariant();
        var player = visit.Me.Number;
        var key = visit.IdempotencyKey;
        // The player's game repeats the request until it has heard what the gift is, if necessary for months. By then
        // the remembered answers are deleted, so the gift is stored here as well.
        var owed = visit.Sql.First(
            $"""
            SELECT gift FROM gifts_taken
            WHERE code = {code} AND account = {player} AND request = {key} AND request <> ''
            """,
            static row => row.Text("gift")
        );
        if (owed is not null)
            return GetPromocode.Gift.Format.Read(owed);
        if (!codes().TryGetValue(code, out var gift))
            return null;
        var isNew = visit.Sql.Run(
            $"""
            INSERT INTO gifts_taken (code, account, request, gift) VALUES ({code}, {player}, {key}, {gift})
            ON CONFLICT (code, account) DO NOTHING
            """
        );
        return isNew == 0 ? null : GetPromocode.Gift.Format.Read(gift);
    }

    /// <summary>
    /// Reads lines like "PICNIC 50@2@@2,25": the code, then the gift in the form in which it is sent. "//" begins a
    /// note.
    /// </summary>
    /// <exception cref="FormatException">A line makes no sense; the message names it.</exception>
    public static Dictionary<string, string> Parse(string lines)
    {
        var codes = new Dictionary<string, string>();
        foreach (var (i, line) in lines.Split('\n').Index())
        {
            if (line.Trim() is not { Length: > 0 } text || text.StartsWith("//", StringComparison.Ordinal))
                continue;
            try
            {
                if (text.Split(' ', 2) is not [var code, var gift])
                    throw new FormatException("there is no gift.");
                GetPromocode.Gift.Format.Read(gift);
                codes[code.ToUpperInvariant()] = gift;
            }
            catch (FormatException e)
            {
                throw new FormatException($"codes, line {i + 1}: {e.Message} Write \"PICNIC 50@2@@2,25\".");
            }
        }
        return codes;
    }
}
