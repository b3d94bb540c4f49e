namespace Velmora.World;

/// <summary>It is late: only lamps shine. Whoever is about can be seen all the same.</summary>
[MapExtra(Word)]
sealed class Evening : Component
{
    public const string Word = "evening";
}
