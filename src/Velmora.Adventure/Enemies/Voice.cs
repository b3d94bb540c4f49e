namespace Velmora.Enemies;

/// <summary>The sounds of one kind of enemy: "dive" of the mole is "enemy_mole_dive".</summary>
sealed class Voice(string kind)
{
    // Kept, so that a fight makes no garbage.
    readonly Dictionary<string, string> names = [];

    public string this[string what] =>
        names.TryGetValue(what, out var name) ? name : names[what] = $"enemy_{kind}_{what}";
}
