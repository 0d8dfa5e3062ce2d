using System.Security.Cryptography;

namespace Highmarch.Engine;

/// <summary>Copies of what a server holds. Beside each lies its digest: one that has changed since counts as missing, and is fetched again.</summary>
public static class CachedFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        SafeFile.Write(path, bytes);
        File.WriteAllText(Beside(path), Digest(bytes));     // cut off it fits nothing, which is safe too
    }

    /// <summary>The bytes as they were written; null without the file, and when it or its digest has changed.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            var bytes = File.ReadAllBytes(path);
            return File.ReadAllText(Beside(path)) == Digest(bytes) ? bytes : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(Beside(path));
    }

    static string Beside(string path) => path + ".sha256";

    static string Digest(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
