namespace Velmora.Online;

/// <summary>
/// A made-up player. He can be searched, befriended, visited and beaten, and on servers he has an account like any
/// other.
/// </summary>
/// <param name="Worn">The clothes, as records store them: shirt, pants, shoes, three accessories, mount.</param>
/// <param name="League">The league, from 1 (the lowest) to 4.</param>
public sealed record Rival(int Number, string Name, int Hero, string Worn, int Level, int World, int Stage, int League)
{
    /// <summary>All made-up players, in the order of their numbers.</summary>
    public static IReadOnlyList<Rival> All { get; } = [.. Read()];

    /// <summary>The house, as the editor stores it. If it is empty, the player has only just moved in.</summary>
    public string House { get; private init; } = "";

    /// <summary>
    /// Whether the number belongs to a made-up player. The game shows this to everybody beside the name.
    /// </summary>
    public static bool Has(int number) => number >= All[0].Number && number <= All[^1].Number;

    static IEnumerable<Rival> Read()
    {
        var homes = Rows("homes.txt").ToDictionary(words => words[0], words => words[1]);
        foreach (var words in Rows("rivals.txt"))
        {
            if (words is not [var number, var name, var hero, var worn, var level, var world, var stage, var league])
                throw new FormatException($"rivals.txt: \"{string.Join(' ', words)}\" doesn't have eight words.");
            yield return new(
                NumberIn(number),
                name,
                NumberIn(hero),
                worn,
                NumberIn(level),
                NumberIn(world),
                NumberIn(stage),
                NumberIn(league)
            )
            {
                House = homes.GetValueOrDefault(number, ""),
            };
        }

        static int NumberIn(string word) => SavedList.Number(word) ?? 0;
    }

    static IEnumerable<string[]> Rows(string file) =>
        EmbeddedList.Rows(file).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
}
