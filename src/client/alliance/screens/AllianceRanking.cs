namespace Highmarch.Client;

/// <summary>What both lists of alliances say about their order.</summary>
internal static class AllianceRanking
{
    /// <summary>The caption of the column by which they are ordered.</summary>
    public static string Title => Datas.getArString(Alliance.Instance.RankType switch
    {
        Constant.AllianceRankType.LEVEL => "Alliance.LeaderboardTitle_Level",
        Constant.AllianceRankType.LEAGUE => "Alliance.LeaderboardTitle_League",
        _ => "Common.Might",
    });

    /// <summary>Shows a loaded page; says so when there is nobody on it.</summary>
    public static void Show(AllianceVO[]? page, ScrollList list, Label warning)
    {
        list.MoveToTop();
        list.SetData(page);
        warning.txt = Datas.getArString(Alliance.Instance.RankType == Constant.AllianceRankType.LEAGUE ? "Alliance.AllianceSearch_NoResult" : "Alliance.NO_Alliances");
        warning.SetVisible(page is null or []);
    }

    public static void Choose() => MenuMgr.Instance.PushMenu("SwitchAllianceRankMenu", null, "trans_zoomComp");
}
