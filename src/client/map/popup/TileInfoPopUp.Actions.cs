/*
 * Handles the popup's buttons that lead to other screens: mail, profile, invitation, new city,
 * troop lists, chat, city moving and help. Most handlers gather what the next screen needs from
 * detailInfo, slotInfo or Goods and pass it to Open, which pushes the menu. Those that leave the
 * map tile call dismiss first, while the page buttons only push or pop a page inside the popup.
 * The new-city button depends on cityWaitingBuild having run before, as that fills
 * waitingBuildCity.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Buttons that open something else: letters, profiles, the city, pages of the popup itself.
public sealed partial class TileInfoPopUp
{
    /// <summary>
    /// Holds the result of the last cityWaitingBuild call; onBuildCityBtnClick acts on it without
    /// asking CityQueue again.
    /// </summary>
    private City? waitingBuildCity;

    private static void Open(string menu, object? param, string transition = "") => MenuMgr.Instance?.PushMenu(menu, param, transition);

    /// <summary>
    /// Stores the city as well as answering, so a call to it decides what the new-city button will
    /// open.
    /// </summary>
    public bool cityWaitingBuild() => (waitingBuildCity = CityQueue.instance.CheckNewCtiyRequirement()) != null;

    private void onMailBtnClick()
    {
        dismiss();
        Open("EmailMenu", new MailboxVisit(new(_Global.Written(detailInfo.userName))));
    }

    private void onBuildCityBtnClick()
    {
        dismiss();
        // With no city waiting, the popup has been closed and nothing else opens.
        if (waitingBuildCity is not { } city) return;
        // A city that can be created gets the site menu, with this tile's id or null when slotInfo
        // has none; any other goes to its page in PlayerInfo.
        if (city.bCreat) Open("CreatNewCity", new NewCitySite(city, slotInfo?["tileId"] is { } tile ? _Global.INT32(tile) : null), "trans_zoomComp");
        else
        {
            Open("PlayerInfo", null);
            MenuMgr.Instance?.getMenuAndCall("PlayerInfo", menu => (menu as ICityPages)?.ViewCity(city.citySequence));       // what it still needs stands there
        }
    }

    private void onLabel1BtnClick()
    {
        dismiss();
        Open("PlayerProfile", getUserInfo(), "trans_zoomComp");
    }

    private UserDetailInfo getUserInfo() => new()
    {
        userId = detailInfo.tileUserId, userName = _Global.Written(detailInfo.userName), userLevel = detailInfo.userLevel,
        might = detailInfo.might, allianceName = _Global.Written(detailInfo.allianceName), allianceDip = detailInfo.allianceDip,
        allianceId = _Global.ToString(detailInfo.allianceId), avatar = detailInfo.avatar, avatarFrame = detailInfo.avatarFrame,
        badge = detailInfo.badge, allianceEmblem = detailInfo.allianceEmblem, viewFrom = UserDetailInfo.ViewFromTilePopUp,
    };

    private void OnInviteBtn()
    {
        Alliance.Instance.DoInviteUser(_Global.Written(detailInfo.userName), _Global.INT32(detailInfo.tileUserId));
        VeskNet.SendAllianceInvitationClickBI(UserDetailInfo.ViewFromTilePopUp);
    }

    private void onShowAvaMarchlineInfo() => GameMain.Instance.toggleShowAVAMarchLineInfo();

    private void onViewTroopBtnClick()
    {
        dismiss();
        var shown = new TileTroopMenuParam { title = $"{detailInfo.userName} ({detailInfo.x},{detailInfo.y})" };
        // The title is made before the request and the menu opens only in the callback, so the
        // heading keeps the tile that was clicked even if detailInfo has been replaced by then.
        Attack.Instance.wildernessView(_Global.GetString(slotInfo?["tileId"]), troops =>
        {
            shown.troopList = troops;
            Open("TileTroopMenu", shown, "trans_pop");
        });
    }

    private void onViewRoziriTroopClick()
    {
        dismiss();
        // Without goods the title falls back to the general tile name and isRoziri stays false. No
        // troops are fetched here: the menu gets the coordinates instead of a troopList.
        var goods = Goods;
        Open("TileTroopMenu", new TileTroopMenuParam
        {
            title = $"{(goods == null ? Datas.getArStringWithParams("Newresource.tile_name", 1) : CollectionResourcesMgr.NameOf(goods))} ({detailInfo.x},{detailInfo.y})",
            isRoziri = goods != null, coordX = detailInfo.x, coordY = detailInfo.y,
        }, "trans_pop");
    }

    /// <summary>What the screen with a tile's troops is told.</summary>
    public sealed class TileTroopMenuParam
    {
        public string title = "", coordX = "", coordY = "";
        /// <summary>
        /// Filled only by onViewTroopBtnClick; null when the menu is opened for gathering troops,
        /// which come with coordX and coordY.
        /// </summary>
        public object? troopList;
        public bool isRoziri;
    }

    private void MarchShare() => Open("ChatMenu", new ChatVisit(MarchShare: $"{_Global.Written(title.txt)}-({detailInfo.x},{detailInfo.y})"));
    private void MoveCityDialog() => Open("MoveCityMenu", null, "trans_zoomComp");

    private void onRoziriSpeedClick()
    {
        if (Goods is { } goods) Open("MarchRoziriBuff", goods, "trans_zoomComp");
    }

    private void onRoziriBtnHelp()
    {
        if (Goods is { } goods) Open("RoziriHelpMenu", goods.resourcesType == CollectionResourcesMgr.Carmot ? "roziri" : "Newresource", "trans_zoomComp");
    }

    private static void onCampBtnHelp() => Open("RoziriHelpMenu", "camp", "trans_zoomComp");

    /// <summary>
    /// Goes to the description page, and onPreBtnClick undoes it: the push needs its pop, and
    /// showMarchShare is off only between the two.
    /// </summary>
    private void onNextBtnClick()
    {
        descLabel.txt = detailInfo.desc;
        showMarchShare = false;
        nc.push(comUIObj2);
    }

    private void onPreBtnClick()
    {
        showMarchShare = true;
        nc.pop();
    }

    /// <summary>A frame later, on the main object: the popup is closed by then.</summary>
    private static void OpenCity() => GameMain.Instance.Run(ToCity());

    private static IEnumerator<Wait?> ToCity()
    {
        // Gives up one frame, so the level is not loaded within the click that closes the popup.
        yield return null;
        GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);
    }
}
