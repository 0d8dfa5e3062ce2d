namespace Highmarch.Client;

/// <summary>Another ruler: who he is, how his fights went, and what can be done about him. That depends on where he was seen.</summary>
public sealed partial class PlayerProfile : PopMenu
{
    private const int KnightStars = 255;

    public Label lbFrame = null!, lbFrameCombat = null!, line2 = null!, avatar = null!, avatarFrame = null!,
        playerName = null!, level = null!, power = null!, kills = null!, rank = null!, bestKnight = null!;
    public Label leagueLevel = null!, btnAlliance1Name = null!, allianceDiplomacy = null!, badge = null!, badgeDesc = null!;
    public Button btnAlliance1 = null!;
    public CombatStatsItem mCombatItem = null!;

    private readonly List<CombatStatsItem> combat = [];
    private UserDetailInfo userInfo = new();
    private int waitingUserId;

    private static bool HasCombatStats => GameMain.Instance.GetCombatStats() == 1;

    public override void Init()
    {
        base.Init();
        title?.txt = T("Common.PlayerProfile_Tilte");
        line2.setBackground("between line", TextureType.DECORATION);
        (avatar.useTile, avatarFrame.useTile) = (true, true);
        foreach (var label in (Label[])[playerName, allianceDiplomacy]) label.mystyle.RichText = false;       // others chose these names
        btnAlliance1.mystyle.RichText = false;
        InitButtons();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        userInfo = param as UserDetailInfo ?? new();
        waitingUserId = _Global.INT32(userInfo.userId);
        MenuMgr.Instance.getChatMenu()?.Return();
        ShowFace(userInfo.avatar, userInfo.avatarFrame);
        playerName.txt = userInfo.userName;
        home = default;
        foreach (var label in (Label[])[level, power, kills, rank, bestKnight, btnAlliance1Name, allianceDiplomacy]) label.txt = "";
        foreach (var part in (UIObject[])[leagueLevel, badge, badgeDesc, btnAlliance1]) part.SetVisible(false);
        lbFrameCombat.SetVisible(HasCombatStats);
        ShowCombat(new());
        ShowButtons();
        VeskNet.GetUserInformation(waitingUserId, okFunc, errors => WhileOpen(() =>
        {
            ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
            if (waitingUserId != 0) MenuMgr.Instance.PopMenu(menuName);
        })(), false);
    }

    /// <summary>Shows the answer. Only that about the ruler who is shown counts, and only once.</summary>
    internal void okFunc(HashObject reply)
    {
        if (reply["userOfficerType"] is { } office) Alliance.Instance.SetMyOfficerType(_Global.INT32(office));
        if (!_Global.GetBoolean(reply["ok"]) || reply.At("userInfo", "a0") is not { } info || waitingUserId == 0 || waitingUserId != _Global.INT32(info["userId"])) return;
        waitingUserId = 0;
        var alliance = _Global.INT32(info["allianceId"]);
        (userInfo.userName, userInfo.allianceId) = (Text("name"), _Global.ToString(alliance));
        playerName.txt = userInfo.userName;
        level.txt = $"{T("MainChrome.LevelInfo_Title")}: {_Global.GetString(_Global.INT32(info["title"]))}";
        power.txt = $"{T("MainChrome.MightInfo_Title")}: {_Global.NumFormat(_Global.INT64(info["might"]))}";
        kills.txt = $"{T("MainChrome.Kills_Title")}: {_Global.NumFormat(_Global.INT64(info["mightKilled"]))}";
        rank.txt = $"{T("MainChrome.ranking")}: {(_Global.INT64(info["rankKilled"]) is > 0 and var place ? _Global.GetString(place) : "-")}";
        var knight = _Global.INT64(info["maxkinghtlevel"]);
        bestKnight.txt =
            $"{T("MainChrome.bestKnight_Title")}: {_Global.KnightLevel(_Global.GetString(knight <= KnightStars ? knight : knight - KnightStars), knight > KnightStars)}";
        if (info["portraitname"] != null) ShowFace(Text("portraitname") is { Length: > 0 } face ? face : userInfo.avatar, Text("avatarFrameImg"));
        home = (_Global.INT32(info.At("coords", "a0", "x")), _Global.INT32(info.At("coords", "a0", "y")));
        ShowAlliance(alliance, Text("allianceName"), info);
        ShowBadge(Text("badge"), badge, badgeDesc);
        ShowCombat(info);
        ShowButtons();

        string Text(string key) => _Global.GetString(info[key]);
    }

    private void ShowFace(string code, string frame)
    {
        avatar.tile = TextureMgr.Instance.IconSpt.GetTile(code == "" ? "player_avatar_default" : AvatarMgr.Instance.GetAvatarTextureName(code));
        avatarFrame.SetVisible(frame is not ("" or ChatFace.NoFrame));
        if (avatarFrame.visible) avatarFrame.tile = TextureMgr.Instance.IconSpt.GetTile(frame);
    }

    private void ShowAlliance(int id, string name, HashObject info)
    {
        btnAlliance1Name.txt = $"{T("ShowCreateAlliance.AllianceName")}: {(id == 0 ? "--" : "")}";
        btnAlliance1.SetVisible(id != 0);
        btnAlliance1.txt = name;
        btnAlliance1.OnClick = () => MenuMgr.Instance.PushMenu("AllianceInfoPopup", _Global.INT32(info["userId"]), "trans_zoomComp");
        leagueLevel.SetVisible(id != 0 && info["leagueLevel"] != null);
        if (leagueLevel.visible) leagueLevel.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(_Global.INT32(info["leagueLevel"])), TextureType.DECORATION);
        allianceDiplomacy.txt = id == 0 ? "" : $"{T("AllianceInfo.AllianceDiplomacy")}: {AllianceVO.getAllianceDiplomacy(0, id)}";
    }

    /// <summary>What he bears, with a word for it; most bear nothing.</summary>
    internal static void ShowBadge(string? name, Label badge, Label badgeDesc)
    {
        badge.SetVisible(!string.IsNullOrEmpty(name));
        badgeDesc.SetVisible(badge.visible);
        if (string.IsNullOrEmpty(name)) return;
        badge.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(name);
        badgeDesc.txt = T("Badge." + name);
    }

    private void ShowCombat(HashObject info)
    {
        ClearCombat();
        if (!HasCombatStats) return;
        foreach (var stat in CombatStat.Of(info))
        {
            var row = Copies.Of(mCombatItem);
            row.Init();
            row.SetRowData(stat);
            row.setXY(mCombatItem.rect.X + combat.Count % 2 * mCombatItem.DistNormal.X, mCombatItem.rect.Y + combat.Count / 2 * mCombatItem.DistNormal.Y);
            combat.Add(row);
        }
    }

    private void ClearCombat()
    {
        foreach (var row in combat) TryDestroy(row);
        combat.Clear();
    }

    public override void OnPop()
    {
        base.OnPop();
        waitingUserId = 0;
    }

    public override void OnPopOver()
    {
        ClearCombat();
        base.OnPopOver();
    }

    public override void DrawItem()
    {
        title?.Draw();
        foreach (var part in parts ??= [
            lbFrame, lbFrameCombat, avatar, avatarFrame, playerName, level, power, kills, rank, bestKnight,
            line2, btnAlliance1Name, btnAlliance1, leagueLevel, allianceDiplomacy, badge, badgeDesc])
            part.Draw();
        foreach (var row in combat) row.Draw();
        foreach (var button in Buttons) button.Draw();
    }

    private UIObject[]? parts;
}
