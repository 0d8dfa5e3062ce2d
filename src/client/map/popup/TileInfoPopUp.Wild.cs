/*
 * Shows land, whether held or free. wild writes the holder, then either hands over to ShowGoods or
 * tells might, survey state and alliance and offers buttons by who holds it. It relies on display
 * having run Reset and filled detailInfo.
 */
namespace Highmarch.Client;

// Land that anybody can take.
public sealed partial class TileInfoPopUp
{
    /// <summary>
    /// Id 0 means nobody, so free land is never the player's.
    /// </summary>
    private bool IsMine => _Global.INT32(slotInfo?["tileUserId"]) is var user and not 0 && user == Datas.Instance.tvuid();

    private void wild(int type, int level)
    {
        var held = detailInfo.userName != "";
        // Free land has no holder's might, so it is taken from the table by level; this must
        // happen before MightLine is read below.
        if (!held) detailInfo.might = PowerOf("wildpowerlevels", level);
        OfferBookmark();
        nextBtn.visible = true;
        // On held land the name stands on label1Btn instead, so the line itself stays blank.
        Tell(label1, held ? "" : Datas.getArString("Common.Unoccupied"));
        if (held)
        {
            Show(false, moveCityIcon, moveCityBg);
            (label1Btn.txt, label1Btn.visible) = (detailInfo.userName, true);
            if (IsMine) setTopRightBtn(TOP_RIGHT_BUILDCITY_BTN, type == Constant.TileType.PLAIN && cityWaitingBuild());
            else setTopRightBtn(TOP_RIGHT_MAIL_BTN, true);
        }
        // Goods replace the rest: might, survey and the buttons below are left out. During the
        // alliance war they are not shown.
        if (CollectionResourcesMgr.instance().Find(_Global.INT32(detailInfo.x), _Global.INT32(detailInfo.y)) is { } goods && !MapController.IS_AVA_NOW)
        {
            ShowGoods(goods);
            return;
        }
        Tell(label2, MightLine);
        // SurveyLine is worked out again each second, so the recovery time counts down and the
        // text changes when it ends.
        TellTime(label3, () => SurveyLine(type));
        if (held) Tell(label4, AllianceLine);
        if (held && !IsMine) Tell(label5, RelationLine);
        if (IsMine)
        {
            Offer(bottomBtn1, "Common.ViewTroops", onViewTroopBtnClick);
            Offer(bottomBtn2, "Common.Reinforce", onReinforceBtnClick);
        }
        else if (detailInfo.owner == DetailInfo.OWNER_SAME_ALLIANCE)
        {
            Offer(bottomBtn2, "Common.Reinforce", onReinforceBtnClick);
            // Centres the single button: a width of 600 and a button of 206 give (600 - 206) / 2 =
            // 197. Reset undoes it for the next tile.
            bottomBtn2.rect.X = (bgLabel.rect.Width - bottomBtn2.rect.Width) / 2;
        }
        else OfferWar();
    }

    /// <summary>Whether something can be found there.</summary>
    private string SurveyLine(int type)
    {
        var wilds = WildernessMgr.Instance;
        // What can't be surveyed at all is told first; only then does it matter whether the player
        // holds the land and its record is known.
        if (!wilds.canTileSurvey(type)) return Datas.getArString("Common.CannotSurvey");
        if (!IsMine || wilds.getWilderness(_Global.INT32(slotInfo?["tileId"])) is not { } land) return Datas.getArString("Common.ConquerToSurvey");
        return land.tileStatus == 0 ? $"{Datas.getArString("Common.RecoveryTime")}: {_Global.timeFormatStrPlus(land.timeRemaining)}"
            : Datas.getArString(land.inSurvey != 0 ? "Common.Surveying" : "OpenPalace.ReadyToSurvey");
    }
}
