using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// What this machine keeps of a ruler in a world: letters, reports, private conversations, all by numbers that only his realm gives out. On another realm, or
/// on one that began anew, the same ruler's number and letters' numbers are somebody else's. Then the folder steps aside until its own realm is played again.
/// </summary>
internal static class RulersFolder
{
    private const string Mark = "realm.txt";

    /// <summary>Of who plays now.</summary>
    public static string Here => Path.Combine(SerializationUtils.getInstance.GetDocumentsPath(), $"user_{Datas.Instance.tvuid()}", $"world_{Datas.Instance.worldid()}");

    /// <param name="realm">What tells the realm's letters from those of others; "" or "0" when it doesn't say.</param>
    public static void Open(string realm)
    {
        if (realm is "" or "0") return;
        var here = Here;
        var mark = Path.Combine(here, Mark);
        try
        {
            var before = SafeFile.Read(mark) ?? "";
            if (before == realm) return;
            // Else it is of an earlier version, or damaged: then the folder stays.
            if (long.TryParse(before, NumberStyles.None, CultureInfo.InvariantCulture, out _)) Directory.Move(here, Free($"{here}.{before}"));
            if (!Directory.Exists(here) && Directory.Exists($"{here}.{realm}")) Directory.Move($"{here}.{realm}", here);
            else SafeFile.Write(mark, realm);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"The letters of another realm can't be put aside: {e.Message}");
        }
    }

    private static string Free(string path)
    {
        SafeFile.SetAside(path);
        return path;
    }
}
