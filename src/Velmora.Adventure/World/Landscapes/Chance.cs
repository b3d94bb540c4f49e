using Velmora.Play;

namespace Velmora.World.Landscapes;

/// <summary>
/// Chance that always falls the same way for the same numbers. The game's own random numbers aren't used up.
/// </summary>
static class Chance
{
    /// <summary>A number from 0 up to 1, by the hash FNV-1a.</summary>
    /// <param name="question">
    /// Any number that tells this question from others about the same place. It means nothing else.
    /// </param>
    public static float Of(int x, int y, int question) => Finish(Mix(Mix(Mix(Fnv.Start, x), y), question));

    /// <inheritdoc cref="Of(int,int,int)"/>
    /// <param name="salt">The seed. Places with another seed get other answers.</param>
    public static float Of(int x, int y, int question, int salt) =>
        Finish(Mix(Mix(Mix(Mix(Fnv.Start, x), y), question), salt));

    /// <summary>Picks a number below the count.</summary>
    /// <inheritdoc cref="Of(int,int,int)"/>
    public static int Pick(int count, int x, int y, int question) => (int)(Of(x, y, question) * count);

    static uint Mix(uint value, int number) => Fnv.Add(value, (ushort)number);

    static float Finish(uint value)
    {
        value = (value ^ (value >> 13)) * 1274126177;
        return (ushort)(value >> 8) / 65536f;
    }
}
