namespace Velmora.Core;

/// <summary>Makes a few stored values unreadable at first sight. This hides them, but doesn't protect them.</summary>
public static class EncryptorDecryptor
{
    // The key must never change, because players' saved values were written with it.
    const char key = '\u5A2D';

    /// <summary>Encrypts a text. The second time, this returns the original text.</summary>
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
