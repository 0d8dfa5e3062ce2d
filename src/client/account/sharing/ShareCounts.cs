namespace Highmarch.Client;

/// <summary>In which sessions the player has last invited somebody. Who does it often is asked more often.</summary>
internal static class ShareCounts
{
    /// <summary>After how many sessions an invitation comes again, where the data file tells nothing else.</summary>
    private static readonly int[] usualSessions = [3, 10, 25, 50];

    private static HashObject? Settings => Datas.Instance.sharePopSetting();

    public static int Levels => Settings?.Table.Count ?? usualSessions.Length;

    /// <summary>After how many sessions an invitation comes again; levels count from 1.</summary>
    public static int SessionCount(int level) => Settings is { } told ? _Global.INT32(told.At("lv" + _Global.GetString(level), "sessionCount")) : usualSessions[level - 1];

    public static void Add(int invitations)
    {
        var player = Datas.Instance;
        player.setShareCnt(player.getShareCnt() + invitations);
        List<int> sessions = [.. Enumerable.Repeat(player.getSessionCnt(), Math.Min(invitations, 3)), player.getLastShareSessions(), player.getLast2ShareSessions()];
        player.setLastShareSessions(sessions[0]);
        player.setLast2ShareSessions(sessions[1]);
        player.setLast3ShareSessions(sessions[2]);
        if (Enumerable.Range(2, Math.Max(0, Levels - 1)).Select(SessionCount).FirstOrDefault(count => sessions[0] - sessions[2] < count) is > 0 and var next)
            player.setPopupShareMenuInterval(next);
    }
}
