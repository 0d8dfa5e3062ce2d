using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The lists of the strongest: by might, by what was gained, by who was felled; a page at a time.</summary>
public sealed class Leaderboard
{
    public static class Type
    {
        public const string Might = "might", Killed = "killed", Gained = "gained", Attack = "attack", Defend = "defend";
    }

    public static class DateType
    {
        public const string All = "all", LastWeek = "lastweek", ThisWeek = "thisweek";
    }

    /// <summary>The page's places, how many there are in all, how many on a page, and which page it is, from 1.</summary>
    public delegate void SetData(List<MightItem> places, int total, int pageSize, int page);

    private List<MightItem> source = [];
    private long lastUpdate;
    private bool popUp;

    private static Leaderboard It => Stage.Current.One<Leaderboard>();

    /// <summary>When the server reckoned the list; 0 while it has not told.</summary>
    public static long GetLastUpdate() => It.lastUpdate;

    /// <summary>The player is asked how he likes the game when he leaves the list.</summary>
    public static bool shouldPopUp => It.popUp;

    /// <param name="pageIndex">From 1.</param>
    /// <param name="keyword">Part of a name; empty for everybody.</param>
    public static void ReqLeaderBoard(SetData okCallback, int pageIndex, string keyword, string type, string date) =>
        VeskNet.reqLeaderboardInfo([keyword.Length > 0 ? 2 : 1, pageIndex - 1, keyword, type, date], reply => It.Take(reply, okCallback, pageIndex));

    private void Take(HashObject reply, SetData okCallback, int page)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        popUp = _Global.GetString(reply.At("rater", "popUp")) == "1";
        if (reply["lastUpdate"] is { } told) lastUpdate = _Global.INT64(told);
        var (total, size) = (_Global.INT32(reply["totalPlayer"]), _Global.INT32(reply["pageSize"]));
        source = [.. _Global.GetObjectValues(reply["leaderboard"]).Select(Read)];
        okCallback(source, total, size, page);
    }

    private static MightItem Read(HashObject place) => new()
    {
        Rank = _Global.INT32(place["rank"]), UserId = _Global.INT32(place["userId"]), Name = _Global.GetString(place["displayName"]),
        AllianceId = _Global.INT32(place["allianceId"]), AllianceName = _Global.GetString(place["allianceName"]), Might = _Global.INT64(place["might"]),
    };
}
