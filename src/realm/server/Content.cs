using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Realm;

internal static class Content
{
    /// <summary>A number for a text: another text has another one. Never 0, which stands for "I have none".</summary>
    public static int VersionOf(string text) =>
        BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(text))) & int.MaxValue | 1;
}
