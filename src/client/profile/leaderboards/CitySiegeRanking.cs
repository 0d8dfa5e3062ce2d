namespace Highmarch.Client;

/// <summary>A page of the ranking by sieges: of those who attack cities, or of those who defend them.</summary>
public sealed class CitySiegeRanking
{
    public const int PageSize = 30;

    /// <summary>How many places the whole ranking has.</summary>
    public int Total { get; private init; }
    public List<MightItem> Places { get; private init; } = [];
    /// <summary>The player's own points and place, as texts.</summary>
    public string MyPoints { get; private init; } = "";
    /// <inheritdoc cref="MyPoints"/>
    public string MyRank { get; private init; } = "";

    /// <summary>The first page is 1. Without an answer nothing is shown anew.</summary>
    public static void Request(bool attack, int page, Action<CitySiegeRanking> show) =>
        VeskNet.RequestForGPB("leaderboardlist.php", new PBMsgReqHeroLeaderboard { leaderboardType = attack ? 1 : 0, page = page, pageSize = PageSize }, data =>
        {
            if (data != null) show(Read(_Global.DeserializePBMsgFromBytes<PBMsgPveLeaderboard>(data), attack, page));
        });

    private static CitySiegeRanking Read(PBMsgPveLeaderboard told, bool attack, int page) => new()
    {
        Total = told.total,
        Places = [.. told.data.Select((place, i) => MightItem.Of(place, PageSize * (page - 1) + i + 1))],
        MyPoints = Datas.GetFormattedString(attack ? "CitySiegeRank.AtkPoint" : "CitySiegeRank.DefPoint", _Global.NumFormat(told.score)),
        MyRank = Datas.GetFormattedString("Rank.CampaignRank_MyRank", told.position >= 1 ? Text(told.position) : ""),
    };
}
