/*
 * Fills the rows of the war leaderboard, one kind for an alliance and one for a ruler, both from a
 * LeaderBoardItemData. SetRowData writes the entry into the labels and Draw paints them later. The
 * alliance row leaves its layout and painting to AllianceRankRow, while the ruler's row paints
 * itself.
 */
namespace Highmarch.Client;

/// <summary>An alliance by its war points.</summary>
public sealed class AvALeaderBoardAllianceItem : AllianceRankRow
{
    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAVALeaderBoard.LeaderBoardItemData row) return;
        Show(row.rank, row.allianceName, row.serverName, _Global.NumFormat(row.score), row.languageId,
            row.emblem is { } flag ? new(flag.curBanner, flag.curStyle, flag.curStyleColor, flag.curSymbol, flag.curSymbolColor) : null);
        // A scoreDiff of 0 hides the change label; 12 reads "+12" in green, and -5 is red.
        ShowChange(row.scoreDiff);
    }
}

/// <summary>A ruler by what he has earned on the field.</summary>
public sealed class AvALeaderBoardIndividualItem : WarRankRow
{
    public Label l_AllianceName = null!;
    public AllianceEmblem emblem = null!;

    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAVALeaderBoard.LeaderBoardItemData row) return;
        ShowMedal(row.rank);
        (l_Name.txt, l_AllianceName.txt, l_Score.txt) = (row.userName, row.allianceName, _Global.NumFormat(row.score));
        // Without an emblem in the entry the flag stays as it was.
        if (row.emblem is { } flag) emblem.Data = new(flag.curBanner, flag.curStyle, flag.curStyleColor, flag.curSymbol, flag.curSymbolColor);
    }

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        DrawDefaultBtn();
        foreach (var part in (ReadOnlySpan<Label>)[l_Rank, l_Name, l_AllianceName]) part.Draw();
        emblem.Draw();
        l_Score.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
