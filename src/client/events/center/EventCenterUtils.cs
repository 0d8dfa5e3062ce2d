using static Highmarch.Rules.Constant.EventCenter;

namespace Highmarch.Client;

/// <summary>Tells of an event's record of what kind it is, who belongs to which of its groups, and what it pays.</summary>
public static class EventCenterUtils
{
    /// <summary>Where the event list has its metal bar; pages that move it put it back there.</summary>
    public static int EventCenterMenuRankFrameTopY => 66;

    /// <summary>The tabs of the page with all rewards.</summary>
    public static class RankType
    {
        public const string ScoreType = "Score Type", RankingType = "Ranking Type";
    }

    /// <summary>The elements of an array, in order.</summary>
    internal static IEnumerable<HashObject> Elements(HashObject? list)
    {
        for (var i = 0; list?["a" + Text(i)] is { } element; i++) yield return element;
    }

    public static bool IsBossFightEvent(HashObject? data) => Is(data, GameEventType.BossFight);
    public static bool IsRankTroopTrain(HashObject? data) => Is(data, GameEventType.TrainTroop) && _Global.INT32(data?["rewardType"]) == 1;
    public static bool IsTournament(HashObject? data) => Is(data, GameEventType.Tournament);
    public static bool IsIndividualTournament(HashObject? data) => IsTournament(data) && _Global.INT32(data?.At("extra", "individual")) != 0;
    public static bool IsSeasonEvent(HashObject? data) => Is(data, GameEventType.SeasonEvent);
    public static bool IsRoziriEvent(HashObject? data) => Is(data, GameEventType.RoziriEvent);
    public static bool IsWorldBoss(HashObject? data) => Is(data, GameEventType.WorldBoss);

    /// <summary>Whether the top rewards of the event are shown.</summary>
    public static bool IsShowViewPrize(HashObject? data) =>
        IsTournament(data) || IsRankTroopTrain(data) || IsBossFightEvent(data) || IsRoziriEvent(data) || IsWorldBoss(data);

    /// <summary>Rulers of different levels compete in different groups.</summary>
    public static bool EventIsGrouped(HashObject? data) => data?.At("groupedTournament", "groups") != null && GetGroupCount(data) > 1;

    public static bool isScoreRewardsOpen(HashObject? scoreRewards) => scoreRewards is { HasChildren: true };

    public static HashObject? GetAllGroupInfoFromEvent(HashObject? eventData) => eventData?.At("groupedTournament", "groups");
    public static int GetGroupCount(HashObject? eventData) => GetAllGroupInfoFromEvent(eventData) is { HasChildren: true } groups ? groups.Table.Count : 0;
    public static int GetUserGroupIndexFromEvent(HashObject? eventData) => _Global.INT32(eventData?.At("groupedTournament", "playerGroup"));
    /// <summary>The first group wears the last league's shield, and higher ones better ones.</summary>
    public static string ShieldOf(int groupIndex) => "league_" + Text(Math.Max(1, 7 - groupIndex));
    public static HashObject? GetGroupInfoAtIndex(HashObject? allGroupInfo, int index) => allGroupInfo?["a" + Text(index)];
    public static HashObject? GetUserGroupInfoFromEvent(HashObject? eventData) => GetGroupInfoAtIndex(GetAllGroupInfoFromEvent(eventData), GetUserGroupIndexFromEvent(eventData));
    public static string GetGroupTitleFromGroupInfo(HashObject? groupInfo) => _Global.GetString(groupInfo?["title"]);
    public static string GetGroupLongTitleFromGroupInfo(HashObject? groupInfo) =>
        groupInfo?["longTitle"] is { } title ? _Global.GetString(title) : GetGroupTitleFromGroupInfo(groupInfo);
    public static HashObject? GetGroupRewardsFromGroupInfo(HashObject? groupInfo) => groupInfo?["rewards"];

    public static HashObject GetGroupRewardsFromScoreRewards(HashObject? scoreRewards) => Tiers(scoreRewards, "score", "score", "scoreReward");
    public static HashObject GetGroupRewardsFromRewardConfig(HashObject? rewardConfig) => Tiers(rewardConfig, "fromRank", "toRank", "reward");

    /// <summary>Bands as groups have them, with a list of items each, made from bands whose items are a text.</summary>
    private static HashObject Tiers(HashObject? source, string from, string to, string reward)
    {
        var tiers = Elements(source).Select(entry => new HashObject
        {
            { "from", entry[from]?.Value },
            { "to", entry[to]?.Value },
            { "list", List(PrizeText.Read(_Global.GetString(entry[reward]))
                .Select(prize => new HashObject { { "id", (object)Text(prize.Item) }, { "qty", (object)Text(prize.Count) } })) },
        });
        return List(tiers);
    }

    private static HashObject List(IEnumerable<HashObject> elements)
    {
        var list = new HashObject();
        foreach (var element in elements) list["a" + Text(list.Table.Count)] = element;
        return list;
    }

    private static bool Is(HashObject? data, GameEventType kind) => _Global.INT32(data?["eventType"]) == (int)kind;
}
