namespace Velmora.Painter.Core;

/// <summary>The meaning of a stamp's letters: new() { ['L'] = (Sky, 0) }</summary>
public sealed class Inks : Dictionary<char, Tone>
{
    /// <summary>Letters that mean the same everywhere; a stamp may add its own.</summary>
    public static readonly Inks Common = new()
    {
        ['K'] = (Ink, 0),
        ['k'] = (Ink, 1),
        ['i'] = (Ink, 3),
        ['W'] = (White, 0),
        ['c'] = (Cream, 2),
        ['C'] = (Cream, 3),
        ['B'] = (Berry, 0),
        ['r'] = (Berry, 1),
        ['b'] = (Berry, 2),
        ['R'] = (Berry, 3),
        ['p'] = (Petal, 2),
        ['G'] = (Gold, 0),
        ['g'] = (Gold, 1),
        ['y'] = (Gold, 2),
        ['Y'] = (Gold, 3),
        ['o'] = (Ember, 2),
        ['O'] = (Ember, 3),
        ['n'] = (Steel, 0),
        ['d'] = (Steel, 1),
        ['s'] = (Steel, 3),
        ['S'] = (Steel, 4),
        ['l'] = (Leaf, 0),
        ['m'] = (Meadow, 2),
        ['M'] = (Meadow, 3),
        ['v'] = (Violet, 2),
        ['V'] = (Violet, 3),
        ['u'] = (Sky, 2),
        ['U'] = (Sky, 3),
    };
}
