namespace Highmarch.Client;

// The third page: who holds the most.
public sealed partial class PvPToumamentInfoData
{
    /// <summary>How many pages the ranking has. An empty ranking has one, too.</summary>
    public int rankTotalPage => Math.Max((rankData.total + rankPageSize - 1) / rankPageSize, 1);

    /// <summary>The rows of a page, which counts from 1. The player, or his alliance, has one more when his place is on another.</summary>
    public List<ToumamentRankData> GetRankRows(bool isAlliance, int page)
    {
        var first = (page - 1) * rankPageSize + 1;
        var rows = rankData.data.Select((place, i) => Row(place, first + i)).ToList();
        if (rankData.position != 0 && (rankData.position < first || rankData.position >= first + rows.Count)) rows.Add(Own());
        foreach (var row in rows) row.m_bonus = GetBonusByRank(row.r_position, RewardSource, isAlliance);
        return rows;

        ToumamentRankData Row(PBMsgLeaderboard.PBMsgPveLeaderboardList place, int rank)
        {
            var row = new ToumamentRankData { status = rankData.status, r_position = rank, r_Integration = place.score };
            if (isAlliance) (row.r_Name, row.r_AllianceIdOfPlayer) = (place.allianceName, place.allianceId);
            else (row.r_Name, row.r_AllianceOfPlayer) = (place.displayName, place.allianceName);
            return row;
        }

        ToumamentRankData Own()
        {
            var row = new ToumamentRankData { r_position = rankData.position, r_Integration = rankData.score };
            var seed = GameMain.Instance.getSeed();
            if (seed["player"] is not { } player) return row;
            var alliance = _Global.GetString(seed.At("allianceDiplomacies", "allianceName"));
            if (isAlliance) (row.r_Name, row.r_AllianceIdOfPlayer) = (alliance, _Global.INT64(player["allianceId"]));
            else (row.r_Name, row.r_AllianceOfPlayer) = (_Global.GetString(seed.At("players", "u" + Text(Datas.Instance.tvuid()), "n")), alliance);
            return row;
        }
    }

    /// <summary>While a tournament is only announced, the ranks are those of the last one.</summary>
    private PBMsgWorldMapEvent? RewardSource => GameMain.unixtime < actionStartTime ? m_tournamentFinishInfo : m_tournamentInfo;

    /// <summary>What a rank earns: items and counts, both as texts.</summary>
    public static HashObject GetBonusByRank(int rank, PBMsgWorldMapEvent? info, bool isAlliance)
    {
        var bonus = new HashObject();
        foreach (var (item, count) in RankBand.At(rank, (isAlliance ? info?.rewards : info?.playerRewards) ?? [])) bonus.Add(Text(item), Text(count));
        return bonus;
    }
}
