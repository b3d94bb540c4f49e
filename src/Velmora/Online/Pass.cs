using System.Security.Cryptography;
using System.Text;

namespace Velmora.Online;

/// <summary>
/// The code that opens a player's game on any computer: 20 letters and digits that are hard to mix up. The last one
/// checks the others. A pass is made on the player's computer and never leaves it; a server only gets its digest.
/// </summary>
public sealed class Pass
{
    public const int Length = 20;

    /// <summary>The number of letters that are shown together.</summary>
    public const int Group = 5;

    /// <summary>
    /// The letters and digits of a pass. I, L, O and U are left out, because they are easily misread.
    /// </summary>
    public const string Signs = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";

    /// <summary>
    /// Letters that no pass has, but that may be typed when it is read from paper, and what they stand for.
    /// </summary>
    static readonly Dictionary<char, char> meant = new()
    {
        ['I'] = '1',
        ['L'] = '1',
        ['O'] = '0',
        ['U'] = 'V',
    };

    readonly string signs;

    Pass(string signs) => this.signs = signs;

    /// <summary>The first four letters, by which the owner recognises his pass.</summary>
    public string Beginning => signs[..4];

    /// <summary>The letters in groups, as they are shown and written down.</summary>
    public IEnumerable<string> Groups => signs.Chunk(Group).Select(group => new string(group));

    /// <summary>Makes a pass that nobody can guess.</summary>
    public static Pass New()
    {
        var signs = RandomNumberGenerator.GetString(Signs, Length - 1);
        return new(signs + Signs[DoubleInField(Sum(signs))]);
    }

    /// <summary>Reads what the player has typed so far: capitals without gaps.</summary>
    public static string Read(string typed)
    {
        var read = typed.ToUpperInvariant().Select(static sign => meant.GetValueOrDefault(sign, sign));
        return string.Concat(read.Where(Signs.Contains));
    }

    /// <returns>Null as long as a letter or digit is missing or wrong.</returns>
    public static Pass? Find(string typed) =>
        Read(typed) is { Length: Length } signs && Sum(signs) == 0 ? new(signs) : null;

    /// <summary>
    /// Returns the digest for a server. It is different for each one, so no server can use it to sign in at another.
    /// </summary>
    public string DigestFor(string server) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{signs}@{new Uri(server).Authority}")));

    public override string ToString() => string.Join('-', Groups);

    /// <summary>
    /// Returns the checksum, which is 0 for a valid pass. One wrong letter, or two neighbours swapped, changes it.
    /// </summary>
    static int Sum(string signs) => signs.Aggregate(0, (sum, sign) => DoubleInField(sum) ^ Signs.IndexOf(sign));

    /// <summary>Doubles a number in the finite field of 32 elements.</summary>
    static int DoubleInField(int number) => number < 16 ? 2 * number : 2 * number ^ 0b100101;
}
