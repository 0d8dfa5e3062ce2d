namespace Highmarch.Client;

/// <summary>An alliance in its league, and how many places it has won or lost among all.</summary>
public sealed class AvaSeasonLeagueLeaderBoardItem : AllianceRankRow
{
    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAVALeagueLeaderboard.League row) return;
        Show(row.leagueRank, row.allianceName, row.serverName, _Global.NumSimlify(row.score), row.languageId,
            row.emblem is { } flag ? new(flag.curBanner, flag.curStyle, flag.curStyleColor, flag.curSymbol, flag.curSymbolColor) : null);
        ShowChange(row.preBattleRank - row.curBattleRank, row.preLeagueLevel != 0);
    }
}
