using System.Security.Cryptography;

namespace Highmarch.Engine;

/// <summary>Files whose digest lies beside them: one that is not as it was written counts as missing.</summary>
public static class SealedFile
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
            if (!SafeFile.Exists(path) || !SafeFile.Exists(Beside(path))) return null;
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
