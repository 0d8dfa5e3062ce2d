using System.Diagnostics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What all requests share: servers, counters, switches. It outlives a restart of the game.</summary>
internal sealed class NetState : IKept
{
    public int platformId = VeskNet.IPHONE_PLATFORM_ID;
    public string? constMdValue, mobileId, selectedServer, subDomain, mainDomain, selectedServerURL;
    public string baseUrl = "";
    public long gameNumber, slotId;
    public bool exceptionOccurred, reportNormalErrorToServer = true, isInLoadingScene = true;
    /// <summary>A report is writing to the log: such lines are no failures of their own.</summary>
    public volatile bool Reporting;
    /// <summary>How many posts wait for their answer.</summary>
    public int UnderWay;
    /// <summary>Tables are asked for all at once: so many large ones may come at a time.</summary>
    public readonly SemaphoreSlim Tables = new(4);
    /// <summary>The reading of the answer that came last.</summary>
    public Task LastRead = Task.CompletedTask;
    /// <summary>Reads answers beside the frames.</summary>
    public readonly JSONParse Reader = new();
    /// <summary>Requests so far that the player waited for and that change something.</summary>
    public int Orders;
    /// <summary>Those of them whose answer has not come yet, and questions that cover the screen, too.</summary>
    public readonly List<VeskNet.Awaited> Awaited = [];
    public Component? requestHost;
    public Dictionary<string, HashObject> debugServers = [];
    public OnHookResult? onHookResult;

    private long frame = -1, begun;

    /// <summary>Whether this frame still has time for a table. PERF: at a first start all of them come at once, and would take a quarter of a second.</summary>
    public bool HasTimeForTable()
    {
        const double Share = 8;     // milliseconds
        if (Stage.Current.Clock.Frame is var now && now != frame) (frame, begun) = (now, Stopwatch.GetTimestamp());
        return Stopwatch.GetElapsedTime(begun).TotalMilliseconds < Share;
    }
}
