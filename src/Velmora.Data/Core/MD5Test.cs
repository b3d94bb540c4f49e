using System.Security.Cryptography;
using System.Text;

namespace Velmora.Core;

public static class MD5Test
{
    /// <summary>Returns the digest by which the server checks who asks: 32 lower-case hexadecimal digits.</summary>
    public static string Md5Sum(string strToEncrypt) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(strToEncrypt)));
}
