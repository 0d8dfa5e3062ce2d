/*
 * Fills the popup for a ruler's city or a raiders' camp. ShowCity writes the lines common to all
 * cities from detailInfo, then detailInfo.owner decides between myCity and OthersCity, which offer
 * the fitting buttons; so getDetailInfo must have read the tile before. ShowCamp does the same for
 * camps by level, and for strongholds also asks the server for the resources, which arrive later
 * through getCampTileResource.
 */
namespace Highmarch.Client;

// Cities of rulers, and camps of raiders.
public sealed partial class TileInfoPopUp
{
    private void ShowCity()
    {
        originalBookMark = _Global.Plain(_Global.GetString(slotInfo?["cityName"]));
        setLabelIcon(detailInfo.avatar, detailInfo.avatarFrame);
        Tell(label2, MightLine);
        Tell(label3, AllianceLine);
        ShowLeague();
        // Relies on the order of the owner constants: 0 and 1 are the player's own cities, all
        // above belong to others.
        if (detailInfo.owner <= DetailInfo.OWNER_OWN_OTHER) myCity();
        else OthersCity(detailInfo.owner == DetailInfo.OWNER_SAME_ALLIANCE);
    }

    private void ShowLeague()
    {
        // 0 is what detailInfo holds when no league was read, so nothing is written then.
        if (detailInfo.allianceLeague <= 0) return;
        Tell(league, $"{Datas.getArString("PVP.TileLeagueTitle")} {Datas.getArString("LeagueName.League_" + _Global.GetString(detailInfo.allianceLeague))}");
        leagueIcon.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(detailInfo.allianceLeague), TextureType.DECORATION);
        leagueIcon.SetVisible(true);
    }

    private void myCity()
    {
        Tell(label1, NameLine);
        // Copied so that the button acts on the city it was made for, even after detailInfo is
        // replaced.
        var (city, current) = (detailInfo.tileCityId, detailInfo.owner == DetailInfo.OWNER_OWN_CUR);
        Offer(bottomBtn1, "Common.ViewCity", () =>
        {
            // The city is changed before OpenCity, whose level load comes a frame later and should
            // find the chosen city current.
            if (!current) GameMain.Instance.changeCity(city);
            dismiss();
            OpenCity();
        });
        if (current) Offer(bottomBtn2, "Common.ViewReinforcements", onViewTroopBtnClick);
        else Offer(bottomBtn2, "Common.March", onMyCityMarchBtnClick);
    }

    private void OthersCity(bool ally)
    {
        (label1Btn.txt, label1Btn.visible) = (NameLine, true);
        setTopRightBtn(TOP_RIGHT_MAIL_BTN, true);
        OfferBookmark();
        // Only the player's own alliance counts here. Holders from a friendly alliance go on to
        // the relation line, OfferWar and the invitation check, like strangers.
        if (ally)
        {
            Offer(bottomBtn1, "Common.Transport", onTransportBtnClick);
            Offer(bottomBtn2, "Common.Reinforce", onReinforceBtnClick);
            return;
        }
        Tell(label4, RelationLine);
        OfferWar();
        inviteBtn.visible = Alliance.Instance.CanInviteUser(_Global.INT32(detailInfo.tileUserId), detailInfo.allianceId);
    }

    /// <summary>Strongholds have names and a count of their own.</summary>
    private void ShowCamp(int level)
    {
        // Levels above HighestCamp are strongholds and count from 1 again in the name: HighestCamp
        // + 3 is shown as level 3. Power is still looked up by the full level.
        var high = level > MarchRules.HighestCamp;
        originalBookMark = _Global.WithLevel(Datas.getArString(high ? "Common.BarbarianCamp2" : "Common.BarbarianCamp"), high ? level - MarchRules.HighestCamp : level);
        detailInfo.desc = Datas.getArString(high ? "MapView.BarbarianCityDesc4" : "MapView.BarbarianCityDesc");
        Tell(label1, Datas.getArString(high ? "Common.TerroristControlled2" : "Common.TerroristControlled"));
        Tell(label2, $"{Datas.getArString("Common.Might")}: {PowerOf("npcpowerlevels", level)}");
        if (high) getCampTileResource(_Global.INT32(slotInfo?["tileId"]));
        Tell(label5, Datas.getArStringWithParams(high ? "MapView.BarbarianCityDesc2" : "PictInfo.DailyTimes",
            high ? Datas.Instance.getPicCampRemainTimes() : Datas.Instance.getPicCampAttackTimes()));
        OfferBookmark();
        Offer(bottomBtn1, "Common.Scout", onScoutBtnClick);
        Offer(bottomBtn2, "Common.Attack", onCampAttackBtnClick);
        nextBtn.visible = true;
        (roziriBtnHelp.visible, roziriBtnHelp.OnClick) = (high, onCampBtnHelp);
    }

    /// <summary>
    /// The list is keyed by the letter l and the level, so level 7 is read from l7.
    /// </summary>
    private static string PowerOf(string list, int level) => _Global.NumFormat(_Global.INT64(Datas.Instance.getGameData()?.At(list, "l" + _Global.GetString(level))));

    /// <summary>The answer counts only as long as its tile shows.</summary>
    private void getCampTileResource(int tileId)
    {
        var asked = slotInfo;
        VeskNet.getPictCampResource(tileId, reply =>
        {
            // The same slotInfo means no other tile was chosen since, and mIsDisplaying covers a
            // popup that was closed meanwhile. On failure label3 is left as it is.
            if (asked == slotInfo && mIsDisplaying) Tell(label3, Datas.getArStringWithParams("MapView.BarbarianCityDesc3", _Global.NumSimlify(_Global.INT64(reply["data"]))));
        }, _ => { });
    }
}
