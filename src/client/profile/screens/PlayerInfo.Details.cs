/*
 * Fills the details tab with the player's face, name, level, might, VIP rank and alliance.
 * InitDetails runs from Init, sets the fixed texts and button actions and gathers the parts into
 * detailTab. ShowDetails paints the whole tab when the menu opens, and ShowNow paints the part
 * that comes mostly from the seed, the data tree held by GameMain. handleNotification calls the
 * smaller Show methods directly, so one change redraws just its own part, and BlinkRank runs with
 * every Update.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Who the player is: his face, his might, his alliance.
public sealed partial class PlayerInfo
{
    private const int LeaguePictureGap = 10;

    /// <summary>
    /// These may be null; InitDetails leaves missing ones out of the tab.
    /// </summary>
    public Label? l_bg, l_bg2, line2, line3;
    public Label playerName = null!, level = null!, levelCondition = null!, power = null!, powerContent = null!, powerCondition = null!, xp = null!;
    public Label avatar = null!, avatarFrame = null!;
    public Label allianceName = null!, allianceNameContent = null!, alliancePos = null!, alliancePosContent = null!;
    public Label allianceLeague = null!, allianceLeagueContent = null!, allianceLeagueIcon = null!, allianceLeagueRank = null!, allianceLeagueRankContent = null!;
    public AllianceEmblemButton allianceEmblem = null!;
    public ProgressBar xpBar = null!;
    public Button btnItems = null!, btnChange = null!, btnFeedback = null!, btnForum = null!, btnMigrate = null!, btnSetting = null!, btnHelp = null!;
    /// <summary>The ruler's rank; it blinks until he has looked at a new one.</summary>
    public Button btnVIPLevel = null!;
    public Label l_vipBG = null!;

    /// <summary>
    /// Seconds into the blink, kept from 0 to below 2.
    /// </summary>
    private float vipTime;
    /// <summary>
    /// Loaded when the light is first needed, then kept.
    /// </summary>
    private ITexture? vipLight;

    /// <summary>
    /// Fetched anew at each use, so no method here holds on to an old tree.
    /// </summary>
    private static HashObject Seed => GameMain.Instance.getSeed();

    private void InitDetails()
    {
        foreach (var (label, key, end) in ((Label, string, string)[])
            [(power, "MainChrome.MightInfo_Title", ": "), (powerCondition, "Common.MightDesc", ""), (allianceName, "ShowCreateAlliance.AllianceName", ": "),
            (alliancePos, "Profile.AlliancePosition", " "), (allianceLeague, "PVP.TileLeagueTitle", ""), (allianceLeagueRank, "PVP.TileLeagueRank", "")])
            label.txt = Datas.getArString(key) + end;
        playerName.mystyle.RichText = allianceNameContent.mystyle.RichText = false;   // players name themselves
        (avatar.useTile, avatarFrame.useTile) = (true, true);
        Bind(btnItems, "Common.Items", () => InventoryMenu.Open(1, 4));
        Bind(btnChange, "Common.Change", () => MenuMgr.Instance.PushMenu("AvatarSelector", null, "trans_zoomComp"));
        Bind(btnFeedback, "PlayerInfo.ButtonSupport", () => MenuMgr.Instance.PushMenu("BugsAndIssues", null, "trans_zoomComp"));
        Bind(btnMigrate, "PlayerInfo.ButtonMigrate", OpenMigrate);
        // Decided once, at Init, while the VIP button's visibility is checked again in each
        // ShowNow.
        btnMigrate.SetVisible(GameMain.Instance.GetmMigrateSwitch());
        Bind(btnForum, "PlayerInfo.ButtonForum", () => HelpAddress.Open(HelpAddress.Forum));
        btnSetting.OnClick = () => MenuMgr.Instance.PushMenu("PlayerSetting", null, "trans_zoomComp");
        btnHelp.OnClick = MenuAccessor.OpenHelp;
        btnVIPLevel.OnClick = () => MenuMgr.Instance.PushMenu("VIPMenu", GameMain.Instance.GetVipData(), "trans_horiz");
        InitNaming();
        // OfType drops the null parts. btnSetting and btnHelp are not in this list because
        // DrawBackground draws them outside the tabs.
        detailTab.component = [
            .. new UIObject?[] {
                l_bg, l_bg2, line2, line3, owned, playerName, level, btnItems, xpBar, xp, levelCondition,
                power, powerContent, powerCondition, allianceName, allianceNameContent,
                allianceLeague, allianceLeagueContent, allianceLeagueIcon, allianceLeagueRank, allianceLeagueRankContent,
                alliancePos, alliancePosContent, allianceEmblem, changeName, txtField, cLimit, btnBuy,
                avatar, avatarFrame, l_vipBG, btnVIPLevel, btnChange, money_priceObj, btnFeedback, btnForum, btnMigrate }.OfType<UIObject>()];
        detailTab.Init();

        static void Bind(Button button, string text, Action act)
        {
            button.txt = Datas.getArString(text);
            button.OnClick = act;
        }
    }

    /// <summary>
    /// The words are fetched first, since the menu takes the reply as its parameter; it opens only
    /// when the reply says ok.
    /// </summary>
    private static void OpenMigrate() => VeskNet.GetMigrateWords(reply =>
    {
        if (_Global.GetBoolean(reply["ok"])) MenuMgr.Instance.PushMenu("MigrateMenu", reply, "trans_zoomComp");
    }, told => KnightViews.ShowRefusal(told));

    /// <summary>
    /// Paints the tab for a newly opened menu. Only here are the face painted and the name field
    /// emptied along with the numbers.
    /// </summary>
    private void ShowDetails()
    {
        ShowFace();
        // Not waited for: the alliance lines show what is known now, and ALLIANCE_INFO_LOADED
        // paints them again.
        if (!Alliance.Instance.hasGetAllianceInfo) Alliance.Instance.reqAllianceInfo();
        txtField.txt = "";
        ShowNow();
    }

    /// <summary>
    /// Each of these five values is also read by ShowNow or by a method it calls: experience,
    /// might, VIP level, naming items owned and league place.
    /// </summary>
    protected override object?[] Now =>
    [
        _Global.INT64(Seed.At("xp", "xp")), _Global.INT64(Seed.At("player", "might")), _Global.INT32(Seed.At("vip", "vipLevel")),
        MyItems.Instance.countForItem(Constant.ItemId.RulerName), _Global.INT32(Seed["leagueRank"]),
    ];

    /// <summary>
    /// Leaves txtField alone, so a name the player is typing is not lost when the numbers are
    /// painted again.
    /// </summary>
    protected override void ShowNow()
    {
        // The goal is one above nextlvlxp: with nextlvlxp 99 and 40 gained, the text reads 40/100
        // and the bar ends at 100.
        var (title, have, needed) = (_Global.INT32(Seed.At("player", "title")), _Global.INT64(Seed.At("xp", "xp")), _Global.INT64(Seed.At("xp", "nextlvlxp")) + 1);
        ShowName();
        var place = _Global.INT32(Seed["leagueRank"]);
        // A place of 0 is passed on as an empty text, which ShowAlliance shows as dashes.
        ShowAlliance(_Global.INT32(Seed["leagueLevel"]), place == 0 ? "" : _Global.GetString(place));
        powerContent.txt = _Global.NumFormat(_Global.INT64(Seed.At("player", "might")));
        level.txt = $"{Datas.getArString("MainChrome.LevelInfo_Title")}: {_Global.GetString(Seed.At("player", "title"))}";
        btnVIPLevel.SetVisible(GameMain.Instance.IsVipOpened());
        btnVIPLevel.txt = Datas.GetFormattedString("Common.PlayerInfo_VIP_SubTitle", _Global.INT32(Seed.At("vip", "vipLevel")));
        levelCondition.txt = Datas.getArString(title < 3 ? "Common.LevelChestThree" : "Common.LevelChest");
        xp.txt = $"{_Global.NumFormat(have)}/{_Global.NumFormat(needed)}";
        // The range is set before the value, and its end is the same number as in the text above.
        xpBar.Init(null, 0, needed);
        xpBar.SetCurValue(have);
        UpdateNaming();
    }

    /// <summary>
    /// Null unless the player's alliance id is above 0, so callers test this instead of the id.
    /// </summary>
    private static AllianceVO? Own => Alliance.Instance.MyAllianceId() > 0 ? Alliance.Instance.myAlliance : null;

    /// <summary>
    /// League and place are parameters because they have two sources: ShowNow takes them from the
    /// seed, the notice of loaded alliance data from the alliance itself.
    /// </summary>
    private void ShowAlliance(int league, string place)
    {
        var own = Own;
        (allianceNameContent.txt, alliancePosContent.txt) = own == null
            ? (Datas.getArString("Common.None"), "--")
            : (own.name ?? "", Alliance.getPositionStr(Alliance.Instance.MyOfficerType()));
        allianceEmblem.Data = AllianceEmblemMgr.instance.playerAllianceEmblem;
        allianceEmblem.SetVisible(allianceEmblem.Data != null);
        allianceLeagueContent.txt = Datas.getArString("LeagueName.League_" + _Global.GetString(league));
        // League 0 has a name text but no picture, so the icon is hidden and its background left
        // as it was.
        allianceLeagueIcon.SetVisible(league > 0);
        if (league > 0) allianceLeagueIcon.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(league), TextureType.DECORATION);
        // Must follow the new league text, whose width it uses: a text at 200 that is 120 wide
        // puts the icon at 330.
        allianceLeagueIcon.rect.X = allianceLeagueContent.rect.X + allianceLeagueContent.GetWidth() + LeaguePictureGap;
        allianceLeagueRankContent.txt = place.Length > 0 ? place : "--";
    }

    private void ShowFace()
    {
        var icons = TextureMgr.Instance.ElseIconSpt;
        avatar.tile = icons.GetTile(AvatarMgr.Instance.GetAvatarTextureName(AvatarMgr.Instance.PlayerAvatar));
        // The frame is bound only when it differs from NoFrame; otherwise null clears the tile, so
        // a frame taken off does not linger.
        avatarFrame.tile = FrameMgr.Instance.PlayerHeadFrame is not ChatFace.NoFrame and var frame ? icons.GetTile(frame) : null;
    }

    /// <summary>A second with light, a second without, until the player has looked at his new rank.</summary>
    private void BlinkRank()
    {
        l_vipBG.SetVisible(GameMain.Instance.IsVipOpened() && Datas.Instance.GetVipLevelUpFlag2() == 1);
        // While hidden, the time stands still and no picture is loaded.
        if (!l_vipBG.visible) return;
        // The remainder keeps the surplus of a frame: 1.9 and a step of 0.2 give 0.1, not 0. Below
        // 1 is dark, from 1 on is lit.
        vipTime = (vipTime + Stage.Current.Clock.Delta) % 2;
        l_vipBG.Background = vipTime < 1 ? null : vipLight ??= TextureMgr.Instance.LoadTexture("city_background2", TextureType.BACKGROUND);
    }

    /// <summary>
    /// The name lies in the seed under players, then "u" and the id, then "n": for id 42 the key is
    /// "u42". The id is shown after it.
    /// </summary>
    private void ShowName()
    {
        var id = Datas.Instance.tvuid();
        playerName.txt = _Global.GetString(Seed.At("players", "u" + _Global.GetString(id), "n")) + " " + Datas.GetFormattedString("PlayerInfo.UID", id);
    }
}
