using System.Security.Cryptography;
using System.Text;

namespace Velmora.Online;

/// <summary>
/// What opens this computer's accounts on a server. It is made once for each server and lies beside the save, readable for
/// its owner only. Whoever has it can play on as him.
/// </summary>
public static class AccountKey
{
    const int Bytes = 32;

    public static string Of(Outside outside, string server)
    {
        var name = $"account-key-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(server)))[..12]}";
        if (PrivateFile.TryRead(outside, name, out var lines) && lines is [{ Length: 2 * Bytes } known, ..])
            return known;
        // A game that can't store it there keeps it as long as it runs.
        if (!outside.Preferences.Has(name))
        {
            var made = New(Bytes);
            if (PrivateFile.TryWrite(outside, name, made))
                return made;
            outside.Preferences.Set(name, made);
        }
        return outside.Preferences.Text(name);
    }

    /// <summary>Nobody can guess it. Never the game's own chance, which can be replayed.</summary>
    public static string New(int bytes) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));
}
