using System.Security.Cryptography;
using System.Text;

namespace Velmora.Online;

/// <summary>
/// What opens a player's game wherever he is: 20 signs that nobody mixes up, the last of which checks the others. It is made
/// on his computer and never leaves it; a server gets its digest.
/// </summary>
public sealed class Pass
{
    public const int Length = 20;
    public const int Group = 5;

    /// <summary>No I, L, O, U.</summary>
    public const string Signs = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";

    /// <summary>Whoever reads them from paper types these.</summary>
    static readonly Dictionary<char, char> meant = new()
    {
        ['I'] = '1',
        ['L'] = '1',
        ['O'] = '0',
        ['U'] = 'V',
    };

    readonly string signs;

    Pass(string signs) => this.signs = signs;

    /// <summary>One that nobody can guess.</summary>
    public static Pass New()
    {
        var signs = RandomNumberGenerator.GetString(Signs, Length - 1);
        return new(signs + Signs[Times2(Sum(signs))]);
    }

    /// <summary>What somebody has typed so far: capitals without gaps.</summary>
    public static string Read(string typed)
    {
        var read = new StringBuilder();
        foreach (var sign in typed.ToUpperInvariant())
            if (Signs.Contains(meant.GetValueOrDefault(sign, sign)))
                read.Append(meant.GetValueOrDefault(sign, sign));
        return read.ToString();
    }

    /// <returns>Null as long as a sign is missing or wrong.</returns>
    public static Pass? Find(string typed) =>
        Read(typed) is { Length: Length } signs && Sum(signs) == 0 ? new(signs) : null;

    /// <summary>By which its owner knows it.</summary>
    public string Beginning => signs[..4];

    /// <summary>What a server gets. No other one lets anybody in by it.</summary>
    public string DigestFor(string server) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{signs}@{new Uri(server).Authority}")));

    public IEnumerable<string> Groups => signs.Chunk(Group).Select(group => new string(group));

    public override string ToString() => string.Join('-', Groups);

    /// <summary>One wrong sign, or two neighbours in each other's place, and it isn't 0.</summary>
    static int Sum(string signs) => signs.Aggregate(0, (sum, sign) => Times2(sum) ^ Signs.IndexOf(sign));

    /// <summary>In the field of 32 numbers.</summary>
    static int Times2(int number) => number < 16 ? 2 * number : 2 * number ^ 0b100101;
}
