/*
 * Fills the player's own row below a war leaderboard, where SetItemUIData stores tab and reply
 * before it calls Fill, because ShowRest reads them at once or only when the alliance info has
 * come.
 */
namespace Highmarch.Client;

/// <summary>The own alliance among the others, or the player among the rulers.</summary>
public sealed class AvaLeaderBoardSelfItem : OwnWarRank
{
    private int mType;
    private PBMsgAVALeaderBoard? mRank;

    public void SetItemUIData(int type, object? data)
    {
        (mType, mRank) = (type, data as PBMsgAVALeaderBoard);
        Fill();
    }

    protected override void ShowRest(bool alone)
    {
        if (alone || mRank is not { } told) return;
        // A position or score below 0 reads "---", while 0 is shown as a number.
        ShowPlace(told.position, told.score < 0 ? None : _Global.NumFormat(told.score), told.languageId, 0);
        if (mType == WarRanking.Rulers)
        {
            ShowRuler();
            return;
        }
        (l_AllianceName1.txt, l_World.txt) = (OwnAlliance, told.serverName);
        l_AllianceName1.SetVisible(true);
        l_World.SetVisible(true);
    }
}
