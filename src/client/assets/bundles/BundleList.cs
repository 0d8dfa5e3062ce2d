using Names = Highmarch.Rules.Constant.AssetBundleManager;

namespace Highmarch.Client;

/// <summary>The lines of the two lists of bundles. Names become names of files, so those that lead elsewhere are passed over, like all that is malformed.</summary>
internal static class BundleList
{
    private const int Md5Length = 32;

    /// <summary>The server's list: "asset,asset:bundle__MD5__" and the file's MD5.</summary>
    public static IEnumerable<(string[] Assets, string Bundle, string Md5)> ReadServer(string text)
    {
        foreach (var parts in Lines(text))
        {
            var joint = parts[1].IndexOf(Names.JointBundleNameAndMd5, StringComparison.Ordinal);
            var md5 = joint + Names.JointBundleNameAndMd5.Length;
            if (joint >= 0 && parts[1].Length >= md5 + Md5Length && IsName(parts[1][..joint]))
                yield return (parts[0].Split(','), parts[1][..joint], parts[1].Substring(md5, Md5Length));
        }
    }

    /// <summary>The list of bundles that are here: "bundle:MD5".</summary>
    public static IEnumerable<(string Bundle, string Md5)> ReadLocal(string text) => Lines(text).Where(parts => IsName(parts[0])).Select(parts => (parts[0], parts[1]));

    private static bool IsName(string bundle) => bundle.Length > 0 && bundle.AsSpan().IndexOfAny("/\\:*?\"<>|\0") < 0 && !bundle.Contains("..");

    /// <summary>What follows the last line end is cut off, and not read.</summary>
    private static IEnumerable<string[]> Lines(string text) =>
        text[..(text.LastIndexOfAny(['\r', '\n']) + 1)].Split('\r', '\n').Select(line => line.Split(':')).Where(parts => parts.Length > 1);
}
