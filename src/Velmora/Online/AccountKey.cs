using System.Security.Cryptography;
using System.Text;

namespace Velmora.Online;

/// <summary>
/// The key to this computer's accounts on a server. Each server has its own, which is made once and kept beside the
/// save, readable for its owner only. Whoever has the key can play as that player.
/// </summary>
public static class AccountKey
{
    const int Bytes = 32;

    public static string Of(Outside outside, string server)
    {
        var name = $"account-key-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(server)))[..12]}";
        if (PrivateFile.TryRead(outside, name, out var lines) && lines is [{ Length: 2 * Bytes } known, ..])
            return known;
        // If the key can't be written to a file, it is kept as long as the game runs.
        if (!outside.Preferences.Has(name))
        {
            var made = New(Bytes);
            if (PrivateFile.TryWrite(outside, name, made))
                return made;
            outside.Preferences.Set(name, made);
        }
        return outside.Preferences.Text(name);
    }

    /// <summary>
    /// Makes a random key that nobody can guess. The game's own random numbers won't do: they can be replayed.
    /// </summary>
    public static string New(int bytes) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));
}
