namespace Velmora.Engine;

public static class Shuffling
{
    /// <summary>Puts a list into an order by chance.</summary>
    /// <param name="chance">The random numbers to use; by default those of the running game.</param>
    public static void Shuffle<T>(this IList<T> list, GameRandom? chance = null)
    {
        chance ??= Game.Current.Random;
        for (var left = list.Count; left > 1; left--)
        {
            var chosen = chance.Below(left);
            (list[chosen], list[left - 1]) = (list[left - 1], list[chosen]);
        }
    }
}
