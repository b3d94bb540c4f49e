namespace Velmora.World.Landscapes;

/// <summary>
/// Chance that always falls the same way for the same numbers. The game's own random numbers aren't used up.
/// </summary>
static class Chance
{
    const uint Start = 2166136261;
    const uint Prime = 16777619;

    /// <summary>A number from 0 up to 1, by the hash FNV-1a.</summary>
    public static float Of(int a, int b, int c) => Finish(Mix(Mix(Mix(Start, a), b), c));

    /// <inheritdoc cref="Of(int,int,int)"/>
    public static float Of(int a, int b, int c, int d) => Finish(Mix(Mix(Mix(Mix(Start, a), b), c), d));

    static uint Mix(uint value, int number) => (value ^ (ushort)number) * Prime;

    static float Finish(uint value)
    {
        value = (value ^ (value >> 13)) * 1274126177;
        return (ushort)(value >> 8) / 65536f;
    }
}
