namespace Velmora.Painter.Core;

/// <summary>The meaning of a stamp's letters: new() { ['L'] = (Sky, Line) }</summary>
public sealed class Inks : Dictionary<char, Tone>
{
    /// <summary>Letters that mean the same everywhere; a stamp may add its own.</summary>
    public static readonly Inks Common = new()
    {
        ['K'] = (Ink, Line),
        ['k'] = (Ink, Shade),
        ['i'] = (Ink, Light),
        ['W'] = (White, Line),
        ['c'] = (Cream, Base),
        ['C'] = (Cream, Light),
        ['B'] = (Berry, Line),
        ['r'] = (Berry, Shade),
        ['b'] = (Berry, Base),
        ['R'] = (Berry, Light),
        ['p'] = (Petal, Base),
        ['G'] = (Gold, Line),
        ['g'] = (Gold, Shade),
        ['y'] = (Gold, Base),
        ['Y'] = (Gold, Light),
        ['o'] = (Ember, Base),
        ['O'] = (Ember, Light),
        ['n'] = (Steel, Line),
        ['d'] = (Steel, Shade),
        ['s'] = (Steel, Light),
        ['S'] = (Steel, Shine),
        ['l'] = (Leaf, Line),
        ['m'] = (Meadow, Base),
        ['M'] = (Meadow, Light),
        ['v'] = (Violet, Base),
        ['V'] = (Violet, Light),
        ['u'] = (Sky, Base),
        ['U'] = (Sky, Light),
    };
}
