namespace Velmora.Enemies;

/// <summary>
/// The number of coins that an enemy drops: "1:40,2:60" means one coin in 40 % of cases, otherwise two.
/// </summary>
public sealed class CoinTable
{
    readonly (int Qty, int Probability)[] rows;

    public CoinTable(string text) =>
        rows = [
            .. from row in text.Split(',')
            let colon = row.IndexOf(':')
            select (Qty: int.Parse(row[..colon]), Probability: int.Parse(row[(colon + 1)..])),
        ];

    /// <param name="drawn">A random number from 1 to 100.</param>
    public int this[int drawn]
    {
        get
        {
            foreach (var (qty, probability) in rows)
                if ((drawn -= probability) <= 0)
                    return qty;
            return rows[0].Qty;
        }
    }
}
