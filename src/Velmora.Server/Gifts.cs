namespace Velmora.Server;

/// <summary>Words that players tell each other, each a gift, once an account.</summary>
public sealed class Gifts(Func<IReadOnlyDictionary<string, string>> codes)
{
    /// <summary>For who plays alone.</summary>
    public static Dictionary<string, string> OfEverybody { get; } = Parse(Resources.Text("Codes"));

    internal void Open(Desks desks) => desks.Write<GetPromocode, GetPromocode.Gift?>(Take);

    GetPromocode.Gift? Take(GetPromocode request, Visit visit)
    {
        visit.CountCode();
        var (code, player, key) = (request.promocode.Trim().ToUpperInvariant(), visit.Me.Number, visit.IdempotencyKey);
        // His game asks until it has heard what is in it, if need be for months: by then first answers are forgotten.
        var owed = visit.Sql.First(
            $"SELECT gift FROM gifts_taken WHERE code = {code} AND account = {player} AND request = {key} AND request <> ''",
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

    /// <summary>Lines like "PICNIC 50@2@@2,25": the word, then the answer as it travels. "//" begins a note.</summary>
    /// <exception cref="FormatException">Names the line that makes no sense.</exception>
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
