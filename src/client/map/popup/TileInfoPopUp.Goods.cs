/*
 * Shows a tile with goods and keeps its numbers current. ShowGoods sets up labels and buttons
 * once, by whether nobody, the player or someone else gathers there, and stores the march as a
 * GatheringCount. CountGoods then works out the amounts from that count and the game clock,
 * without asking the server. TellLeft, used by both, rewrites the amount only when it has changed.
 */
namespace Highmarch.Client;

// Goods that lie open: how much is left, who gathers them, how fast.
public sealed partial class TileInfoPopUp
{
    private GatheringCount? roziriCollectInfo;
    /// <summary>
    /// The amount last written; -1 is no possible amount, so the first TellLeft after a reset
    /// always writes.
    /// </summary>
    private long shownLeft = -1;
    /// <summary>Whose army gathers there, as the popup tells it; 0 for nobody.</summary>
    private int gatherer;

    /// <summary>
    /// With no march read, this and the next two are all false: an ungathered tile is neither mine,
    /// a friend's nor a stranger's.
    /// </summary>
    public bool getIsMyRoziri() => roziriCollectInfo?.IsMine == true;
    public bool getIsSameAllianceRoziri() => roziriCollectInfo is { IsMine: false, IsFriend: true };
    public bool getIsStrangerRoziri() => roziriCollectInfo is { IsMine: false, IsFriend: false };

    private void ShowGoods(CollectResourcesInfo goods)
    {
        originalBookMark = CollectionResourcesMgr.NameOf(goods);
        Show(false, nextBtn, moveCityIcon, moveCityBg);
        Show(true, roziriNumLabel, roziriBtn, roziriBtnHelp);
        roziriBtnHelp.OnClick = onRoziriBtnHelp;
        roziriBtn.mystyle.Normal.Background = CollectionResourcesMgr.GetResourceIcon(goods.resourcesType);
        (shownLeft, gatherer) = (-1, goods.playerId);
        TellLeft(goods.resourcesCount);
        var gather = goods.resourcesType == CollectionResourcesMgr.Carmot ? "Newresource.tile_button_gather" : "Newresource.CollectButton";
        // No march means nobody gathers yet, so the tile can be taken at once; label1 tells when
        // other marches are concerned with it.
        if (goods.tileResourceInfo is not { } march)
        {
            if (GameMain.Instance.getMapController()?.IsHaveOtherMarches(goods.tileX, goods.tileY) == true) label1.txt = Datas.getArString("Newresource.tile_state2");
            Offer(bottomBtn3, gather, onCollectBtnClick);
            return;
        }
        // Must come before the labels below, which take the gatherer's name from detailInfo.
        ReadGatherer(march);
        // Any city of the player's makes the march his own, not just the current one. IsFriend
        // covers his own alliance and friendly ones alike.
        roziriCollectInfo = new(goods, march) { IsMine = Own(goods.cityId) >= 0, IsFriend = Diplomacy.IsSame(goods.allianceId) || Diplomacy.IsFriendly(goods.allianceId) };
        setTopRightBtn(TOP_RIGHT_MAIL_BTN, false);
        if (roziriCollectInfo.IsMine)
        {
            label1Btn.visible = false;
            Tell(label1, $"{Datas.getArString("Newresource.tile_state3")} {detailInfo.userName}");
            Offer(bottomBtn1, "Newresource.tile_button_view", onViewRoziriTroopClick);
            Offer(bottomBtn2, "Newresource.tile_button_gohome", onGoHomeBtnClick);
            return;
        }
        label1Btn.visible = false;
        Tell(label1, Datas.getArString("Newresource.tile_state3"));
        (roziriPlayerBtn.txt, roziriPlayerBtn.visible) = (detailInfo.userName, detailInfo.userName != "");
        // Of a friendly alliance the player may take the place, of his own he may not.
        if (!Diplomacy.IsSame(goods.allianceId)) Offer(bottomBtn3, gather, onCollectBtnClick);
    }

    private void ReadGatherer(HashObject march)
    {
        var user = _Global.GetString(march["fromPlayerId"]);
        // The user told with the march is preferred to the cached one; when neither is there,
        // detailInfo keeps what the tile's record gave.
        if ((march["userInfo"] is { HasChildren: true } told ? told : Tiles.getUserInfoData("u" + user)) is not { } known) return;
        tileUserInfo = known;
        ReadUser(known);
        detailInfo.tileUserId = user;
        detailInfo.owner = OwnerOf(_Global.INT32(march["fromCityId"]), _Global.INT32(march["fromAllianceId"]));
        if (detailInfo.owner == DetailInfo.OWNER_FRIENDLY_ALLIANCE) detailInfo.allianceDip = Datas.getArString("Alliance.relationFriendly");
    }

    private void TellLeft(long left)
    {
        if (left == shownLeft) return;
        shownLeft = left;
        roziriNumLabel.txt = _Global.NumSimlify(left);
    }

    /// <summary>Writes the amount that is left, which falls while somebody gathers.</summary>
    private void CountGoods()
    {
        // Outside the march's begin and end the labels stay as they were last written.
        if (roziriCollectInfo is not { } count || !count.Runs(GameMain.unixtime)) return;
        var now = GameMain.unixtime;
        // With 10000 goods, 2 gathered a second, no boosts, a load of 5000 and 600 seconds gone,
        // 1200 are taken: 8800 are left and the load reads 1200 of 5000.
        var (left, loaded, capacity) = count.At(now);
        TellLeft(left);
        Tell(roziriLoadLabel, $"{_Global.NumSimlify(loaded)} / {_Global.NumSimlify(capacity)}");
        // Speed and boosts are told only for the player's own march.
        if (!count.IsMine) return;
        roziriSpeedButton.visible = true;
        roziriSpeedButton.txt = Datas.getArString("Roziri.SpeedUp_Text2");
        var texts = count.Type == CollectionResourcesMgr.Carmot ? "Roziri.SpeedUp_Text" : "Newresource.SpeedUp_Text";
        var boost = count.Running(now);
        // Speeds are kept per second and told per hour. A Speed of 0.5, a boost of 0.1 and a
        // HeroSpeed of 0.05 give 1800 and, added in green, 540.
        var (plain, more) = ((long)(count.Speed * 3600), (long)Math.Round(((boost?.Speed ?? 0) + count.HeroSpeed) * 3600));
        Tell(roziriSpeedLabel,
            Datas.getArStringWithParams(texts + "0",
                more > 0 ? $"{_Global.NumSimlify(plain)}/h <color=#348620>+ {_Global.NumSimlify(more)}/h</color>" : _Global.NumSimlify(plain)));
        // Running returns only a boost that ends after now, so the time left is above 0.
        Tell(roziriSpeedTimeLabel, boost == null ? null : Datas.getArStringWithParams(texts + "1", _Global.timeFormatStr(boost.End - now)));
    }
}
