/*
 * Shows tournament tiles and handles sharing them and giving them up. ShowTournament sets the
 * common look first, then picks one of four views by holder: the player, a friendly alliance,
 * another alliance, or a monster. The views build on the common look, so that order must stay.
 * Sharing and the monster's might come later through the callback of requestTileBonus, which goes
 * by m_isPVPBoss to tell whether label1 may be overwritten.
 */
namespace Highmarch.Client;

// Tiles for which alliances fight in the tournament.
public sealed partial class TileInfoPopUp
{
    private const int ResourceKind = 2, BossName = 10, WholeIcon = 116, SmallIcon = 62;

    /// <summary>
    /// Cleared by tournamentCommon and set by tournamentBoss. While it is false label1 names the
    /// occupant, and the server's answer must leave it alone.
    /// </summary>
    private bool m_isPVPBoss;

    /// <summary>Below the holder's portrait the tile's points need room.</summary>
    private void SizeIcon(float side)
    {
        // The frame is 8 larger than the picture on both axes: an icon of 62 gets a frame of 70.
        labelIcon.rect = labelIcon.rect with { Width = side, Height = side };
        labelIconFrame.rect = labelIconFrame.rect with { Width = side + 8, Height = side + 8 };
    }

    private void ShowTournament(int type)
    {
        var (kind, level) = (_Global.INT32(slotInfo?["tileKind"]), _Global.INT32(slotInfo?["tileLevel"]));
        // asked remembers which record the request was for. An answer that arrives after another
        // record was displayed, or after the popup was closed, is dropped.
        var (tournament, asked) = (TournamentManager.getInstance(), slotInfo);
        tournamentCommon(kind, level);
        initBonusProgressBar(kind, level);
        tournament.requestTileBonus(type, _Global.INT32(detailInfo.x), _Global.INT32(detailInfo.y), (shared, might, left) =>
        {
            if (asked == slotInfo && mIsDisplaying) onTileStatusGet(shared, might, left);
        });
        var alliance = detailInfo.allianceId;
        var player = GameMain.Instance.getSeed()["player"];
        // Id 0 is ruled out first, so a tile without a holder can't match a player id that reads
        // as 0. The player's own tile must be tested before the alliances, or his own alliance
        // would make it a friend's tile without the button to give it up.
        if (_Global.INT32(slotInfo?["tileUserId"]) is not 0 and var user && user == _Global.INT32(player?["userId"])) tournamentMyself();
        else if (alliance != 0 && (alliance == _Global.INT32(player?["allianceId"]) || Diplomacy.IsSame(alliance) || Diplomacy.IsFriendly(alliance))) tournamentFriend();
        else if (alliance != 0) tournamentEnemyAlliance();
        else tournamentBoss(kind, level);
        originalBookMark = Datas.getArString(kind == 1 ? "PVP.TileType_Boss" : "PVP.TileType_Resource");
        if (slotInfo?["tileId"] is { } id) TournamentManager.playStageSound(tournament.getTileDamageStage(_Global.INT32(id)));
    }

    private void tournamentCommon(int kind, int level)
    {
        Show(true, nextBtn, actTileDesc);
        showBonusProgressBar();
        actTileIcon.visible = kind == ResourceKind;
        detailInfo.desc = "";
        m_isPVPBoss = false;
        OfferWar();
        // Until the server answers, the tile counts as one that can't be shared, so neither the
        // share button nor the shared sign shows.
        onTileSharedDetermine(-1);
        // A missing row counts as "0", which Drops tells as none. Otherwise Drops keeps what
        // stands before each "_" and leaves out id 0: "1201_3:0_0:1302_1" gives the names of 1201
        // and 1302.
        actTileDesc.txt = Datas.GetFormattedString("PVP.Tile_DropInfo", Drops(GameMain.GdsManager.GetGds<GDS_WorldMap>()?.GetItemById(kind, level)?.ITEM ?? "0"));
    }

    /// <summary>The names of items in a list such as "1201_3:0_0:1302_1"; item 0 is none.</summary>
    internal static string Drops(string items) => items is "" or "0" ? Datas.getArString("Common.None")
        : string.Join(", ", items.Split(':').Select(entry => entry.Split('_')[0]).Where(id => id != "0").Select(id => Datas.getArString("itemName.i" + id)));

    private void tournamentOccuppiedCommon(string flag)
    {
        Tell(label1, Datas.GetFormattedString("PVP.TileDetail_Occupant", detailInfo.userName));
        Tell(label2, Datas.GetFormattedString("PVP.TileDetail_Alliance", detailInfo.allianceName));
        SizeIcon(SmallIcon);
        setLabelIcon(detailInfo.avatar, detailInfo.avatarFrame);
        // Both lines start at 62 + 14 = 76, to leave room for the small portrait.
        label1.rect.X = label2.rect.X = SmallIcon + 14;
        tileFlag.visible = true;
        tileFlag.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(flag);
    }

    private void tournamentMyself()
    {
        tournamentOccuppiedCommon("icon_map_view_flag_yellow_0");
        Offer(bottomBtn1, "Common.ViewTroops", onViewTroopBtnClick);
        Offer(bottomBtn2, "Common.Reinforce", onReinforceBtnClick);
        abandonButton.visible = true;
    }

    /// <summary>
    /// A friend's tile can't be attacked, so the two war buttons go and the third button alone
    /// offers help.
    /// </summary>
    private void tournamentFriend()
    {
        tournamentOccuppiedCommon("icon_map_view_flag_blue_1");
        Show(false, bottomBtn1, bottomBtn2);
        Offer(bottomBtn3, "Common.Reinforce", onReinforceBtnClick);
    }

    /// <summary>
    /// Adds no buttons: Scout and Attack from tournamentCommon stay as they are.
    /// </summary>
    private void tournamentEnemyAlliance() => tournamentOccuppiedCommon("icon_map_view_flag_red_1");

    /// <summary>Nobody holds it but a monster, whose might the server tells.</summary>
    private void tournamentBoss(int kind, int level)
    {
        m_isPVPBoss = true;
        // The dots stand until onTileStatusGet brings the number.
        Tell(label1, Datas.GetFormattedString("PVP.TileDetail_Might", "..."));
        hideBonusProgressBar();
        // The picture's name is what follows the first 10 characters, so a text of 12 leaves its
        // last two. A missing row or a text of 10 or fewer shows no boss.
        if (GameMain.GdsManager.GetGds<GDS_WorldMap>()?.GetItemById(kind, level)?.TILE_BOSS is not { Length: > BossName } boss) return;
        bossIcon.visible = true;
        bossIcon.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("potrait" + boss[BossName..], TextureType.PVEBOSS);
    }

    /// <summary>
    /// A negative total is not shown, so the dots remain; the state of sharing is taken over in
    /// either case.
    /// </summary>
    private void onTileStatusGet(int shared, long totalMight, long leftMight)
    {
        onTileSharedDetermine(shared);
        if (totalMight >= 0 && m_isPVPBoss) Tell(label1, Datas.GetFormattedString("PVP.TileDetail_Might", _Global.NumFormat(totalMight)));
    }

    /// <summary>-1: it can't be shared; 0: it can; else it is.</summary>
    private void onTileSharedDetermine(int shared)
    {
        Show(shared == 0, shareBtn, l_bookmark);
        sharedIcon.visible = shared > 0;
    }

    public void setTileSharedOK()
    {
        Show(false, shareBtn, sharedIcon);
        shareBtn2.visible = true;
    }

    private void onShareBtnClick()
    {
        if (slotInfo?["tileId"] is { } id) TournamentManager.getInstance().requestTileShare(_Global.INT32(id));
    }

    private void onGiveUpBtnClick()
    {
        // The id is taken at the click, so agreeing gives up that tile even if slotInfo has
        // changed since.
        if (slotInfo?["tileId"] is { } id) Ask("CityactionAbandonprompt.AbandonA", () => TournamentManager.getInstance().requestTileGiveUp(_Global.INT32(id)));
    }
}
