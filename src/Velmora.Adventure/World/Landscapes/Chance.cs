namespace Velmora.World.Landscapes;

/// <summary>
/// Chance that always falls the same way for the same numbers. The game's own random numbers aren't used up.
/// </summary>
static class Chance
{
    const uint Start = 2166136261;
    const uint Prime = 16777619;

    /// <summary>A number from 0 up to 1, by the hash FNV-1a.</summary>
    /// <param name="question">
    /// Any number that tells this question from others about the same place. It means nothing else.
    /// </param>
    public static float Of(int x, int y, int question) => Finish(Mix(Mix(Mix(Start, x), y), question));

    /// <inheritdoc cref="Of(int,int,int)"/>
    /// <param name="salt">The seed. Places with another seed get other answers.</param>
    public static float Of(int x, int y, int question, int salt) =>
        Finish(Mix(Mix(Mix(Mix(Start, x), y), question), salt));

    static uint Mix(uint value, int number) => (value ^ (ushort)number) * Prime;

    static float Finish(uint value)
    {
        value = (value ^ (value >> 13)) * 1274126177;
        return (ushort)(value >> 8) / 65536f;
    }
}
