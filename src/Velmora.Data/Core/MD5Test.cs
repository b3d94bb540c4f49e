using System.Security.Cryptography;
using System.Text;

namespace Velmora.Core;

/// <summary>Makes the digest that signs the game's requests.</summary>
public static class MD5Test
{
    /// <summary>Returns the digest of a text: 32 lower-case hexadecimal digits.</summary>
    public static string Md5Sum(string strToEncrypt) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(strToEncrypt)));
}
