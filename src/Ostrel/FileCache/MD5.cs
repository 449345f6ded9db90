using System.Text;

namespace Ostrel;

public static class MD5
{
    /// <summary>The digest of the text's ASCII bytes as 32 lowercase hexadecimal digits.</summary>
    public static string Hash(string text) =>
        Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.ASCII.GetBytes(text)));
}
