namespace Velmora.Core;

/// <summary>Makes a few stored values unreadable at first sight. It hides, it doesn't protect.</summary>
public static class EncryptorDecryptor
{
    // Never to change: what players have stored was written with it.
    const char key = '\u5A2D';

    /// <summary>Twice gives back the text.</summary>
    public static string EncryptDecrypt(string textToEncrypt) =>
        string.Create(
            textToEncrypt.Length,
            textToEncrypt,
            static (result, text) =>
            {
                for (var i = 0; i < text.Length; i++)
                    result[i] = (char)(text[i] ^ key);
            }
        );
}
