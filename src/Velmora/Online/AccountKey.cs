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
        // A game that stores nothing keeps it as long as it runs.
        if (PrivateFile.PathOf(outside, name) is not { } file)
            return InPreferences(outside, name);
        try
        {
            if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: 2 * Bytes } known)
                return known;
            var made = New(Bytes);
            PrivateFile.Write(file, made);
            return made;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            outside.Log($"The account's key can't be kept: {e.Message}");
            return InPreferences(outside, name);
        }
    }

    /// <summary>Nobody can guess it. Never the game's own chance, which can be replayed.</summary>
    public static string New(int bytes) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));

    static string InPreferences(Outside outside, string name)
    {
        if (!outside.Preferences.Has(name))
            outside.Preferences.Set(name, New(Bytes));
        return outside.Preferences.Text(name);
    }
}
