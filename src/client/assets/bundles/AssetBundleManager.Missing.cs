namespace Highmarch.Client;

// Bundles that do not come: after some tries the player decides whether to wait for them.
public sealed partial class AssetBundleManager
{
    private const float LongestPause = 30;
    private const int Tries = 4;

    /// <summary>How often each file has failed in a row.</summary>
    private readonly Dictionary<string, int> failures = [];
    /// <summary>Files about which the player is being asked, and where they are to come from.</summary>
    private readonly Dictionary<string, string> lost = [];
    /// <summary>Until the next start the game does without what is missing.</summary>
    private bool goesWithout;

    /// <summary>Queues a failed download again, from the backup address: at first after a second, then after longer and longer pauses.</summary>
    public void RetryDownload(string downloadPath, string uri, string? userData)
    {
        if (goesWithout) return;
        var times = failures[downloadPath] = failures.GetValueOrDefault(downloadPath) + 1;
        var from = string.IsNullOrEmpty(userData) ? uri : userData;
        if (times >= Tries)
        {
            lost[downloadPath] = from;
            if (lost.Count == 1) AskForMissing(FetchLost);
            return;
        }
        Game.Download.After(MathF.Min(LongestPause, MathF.Pow(2, times - 1)), () =>
        {
            // A restart has forgotten it, and may have queued it anew.
            if (failures.GetValueOrDefault(downloadPath) == times) Game.Download.AddDownload(downloadPath, from, from);
        });
    }

    private void AskForMissing(Action again) => ErrorMgr.Instance.PushChoice(Datas.getArString("OTA.Missing"),
        Datas.getArString("FTE.Retry"), again, Datas.getArString("OTA.GoOn"), GoWithout);

    private void FetchLost()
    {
        foreach (var (path, from) in lost)
        {
            failures.Remove(path);
            Game.Download.AddDownload(path, from, from);
        }
        lost.Clear();
    }

    /// <summary>The built-in things stand in; the next start asks for the bundles again.</summary>
    private void GoWithout()
    {
        goesWithout = true;
        DownloadTotalCount = DownloadCompleteCount;
        ForgetFailures();
    }

    private void ForgetFailures()
    {
        failures.Clear();
        lost.Clear();
    }
}
