namespace Velmora.Prizes;

/// <summary>All prizes that somebody gets at once. Most rewards are rows of tables in <c>content/rewards</c>.</summary>
/// <param name="prizes">The prizes. Null, or a prize with a count of 0, is left out.</param>
public class Reward(params IEnumerable<Prize?> prizes)
{
    /// <exception cref="FormatException">The row holds no prize, or one that can't be read.</exception>
    public Reward(Parameters row)
        : this(Prize.In(row))
    {
        probability = row.Float("chance");
        if (Prizes.Count == 0)
            throw new FormatException("there is nothing in it. Write coins=20, shirt=41 or decoration=Seat:41.");
    }

    public IReadOnlyList<Prize> Prizes { get; } = [.. prizes.OfType<Prize>().Where(static prize => prize.Count > 0)];

    /// <summary>The chance of this reward in percent, where one of several is drawn.</summary>
    public float probability { get; }

    public int qtyCoins => Prizes.Sum(static prize => prize.Coins);
    public int qtyGems => Prizes.Sum(static prize => prize.Gems);

    /// <summary>Whether the player has one of these prizes already, and needs no second one.</summary>
    public bool IsOwned => Prizes.Any(static prize => prize.IsOwned);

    public Reward Twice => new(Prizes.Select(static prize => prize with { Count = 2 * prize.Count }));

    /// <summary>Gives the player all prizes. From this moment on they are his, whatever happens to the game.</summary>
    public void Own()
    {
        using var together = SaveManager.Instance.Together();
        foreach (var prize in Prizes)
            prize.Own();
    }

    /// <summary>
    /// Draws one of a table's rewards. Those that the player has already leave their chance to the others.
    /// </summary>
    public static Reward Draw(IEnumerable<Reward> table) =>
        Draw(Game.Current.Random, table, static reward => reward.IsOwned)!;

    /// <returns>Null if the player has every reward of the table.</returns>
    /// <inheritdoc cref="Draw(IEnumerable{Reward})"/>
    public static Reward? Draw(GameRandom chance, IEnumerable<Reward> table, Func<Reward, bool> isOwned)
    {
        var left = table.Where(reward => !isOwned(reward)).ToList();
        if (left.Count == 0)
            return null;
        var roll = chance.Part() * left.Sum(static reward => reward.probability);
        foreach (var reward in left)
        {
            roll -= reward.probability;
            if (roll < 0)
                return reward;
        }
        return left[^1];
    }
}
