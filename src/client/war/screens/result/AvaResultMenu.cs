/*
 * Shows the outcome of a war on two tabs, the rewards and the player's troops, from the bytes of a
 * PBMsgAVAResult. OnPush decides from the WarResult whether it is new, and mCurType then steers
 * the sound, the counting of points and the claim of the prize. The way on is Leave, which closes
 * the menu, opens the ranking of the last war and, for a new result, claims the prize. Init has to
 * come before OnPush, as it sets up the lists that OnPush fills.
 */
namespace Highmarch.Client;

/// <summary>How the war ended: both alliances' scores, what the player has won and whom he has lost. Who leaves takes his prize.</summary>
public sealed partial class AvaResultMenu : PopMenu
{
    /// <summary>
    /// LastResult is a result looked at again, CurrentResult one whose prize is still to be
    /// claimed, and None stands until OnPush gets a WarResult.
    /// </summary>
    public enum AvaResultType { LastResult, CurrentResult, None }

    private const string Ranking = "AvaLastRankMenu", NoEnemy = "---";
    /// <summary>
    /// Index of the first tab; any other index shows the troop report.
    /// </summary>
    private const int Rewards = 0;

    public Label topFlag = null!, topLeftImage = null!, topRightImage = null!, noPrize = null!;
    public Label topScore = null!, scoreBg = null!, scoreTitle = null!, scoreVS = null!, yourScore = null!;
    public Label yourEmblem = null!, yourAllianceName = null!, yourAllianceScore = null!, enemyEmblem = null!, enemyAllianceName = null!, enemyAllianceScore = null!;
    public ToolBar toolBar = null!;
    public Button btnBattleRank = null!;

    public AllianceIcon allianceIcon = null!;
    public Label allianceRewardsBg = null!, allianceExp = null!, allianceExpProgressTxt = null!,
        eapIcon = null!, eapTxt = null!, hpIcon = null!, hpTxt = null!, lineSeperator = null!;
    public ProgressBar allianceExpProgress = null!;
    public ScrollList rewardList = null!;
    public AvaRewardItem rewardItemTemplate = null!;

    public Label tipColumnBg = null!, tipType = null!, tipDead = null!, tipBruise = null!, tipHospital = null!;
    public ScrollList troopReportList = null!;
    public AvaTroopReportItem troopItemTemplate = null!;

    private AvaResultType mCurType = AvaResultType.None;

    private ScrollList CurrentList => toolBar.selectedIndex == Rewards ? rewardList : troopReportList;

    public override void Init()
    {
        base.Init();
        // Without the close button the player leaves by btnBattleRank or the back key, and for a
        // new result both run Leave, so the prize is claimed.
        btnClose?.SetVisible(false);
        (btnBattleRank.txt, btnBattleRank.OnClick) = (Datas.getArString("AVA.Combatresulttable_battlerank"), Leave);
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("AVA.Combatresulttable_resulttab"), Datas.getArString("AVA.Combatresulttable_troopsreportbtn")];
        Dress();
        allianceIcon.Init();
        // The range is 0 to 1, so SetRewardData gives the bar a fraction.
        allianceExpProgress.Init(null, 0, 1);
        rewardList.Init(rewardItemTemplate);
        troopReportList.Init(troopItemTemplate);
    }

    private void Dress()
    {
        (string Picture, string Folder, Label Label)[] pictures =
        [
            ("win_flag_new", TextureType.DECORATION, topFlag),
            ("trumpet_new", TextureType.DECORATION, topLeftImage),
            ("trumpet_new", TextureType.DECORATION, topRightImage),
            ("Quest_kuang", TextureType.DECORATION, scoreBg),
            ("between line", TextureType.DECORATION, lineSeperator),
            ("ui_chat_white1", TextureType.DECORATION, allianceRewardsBg), ("AP_icon", TextureType.DECORATION, eapIcon), ("HP_icon", TextureType.DECORATION, hpIcon),
            ("square_black2", TextureType.DECORATION, tipColumnBg),
            ("icon_map_view_flag_blue_1", TextureType.ICON, yourEmblem),
            ("icon_map_view_flag_red_1", TextureType.ICON, enemyEmblem),
        ];
        foreach (var (picture, folder, label) in pictures)
            if (label.Background == null) label.setBackground(picture, folder);
        (string Key, Label Label)[] texts =
            [("AVA.Combatresulttable_alliancescoretitle", scoreTitle), ("AVA.Combatresulttable_noPrize", noPrize), ("Common.Troops", tipType),
            ("Common.Fought", tipDead), ("Common.Survived", tipBruise), ("Common.Injured", tipHospital)];
        foreach (var (key, label) in texts) label.txt = Datas.getArString(key);
        scoreVS.txt = "VS";
    }

    /// <summary>Takes a <see cref="WarResult"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Set before the parts are filled, because SetTitleInformation and SetRewardData read it.
        mCurType = param is WarResult told ? told.IsNew ? AvaResultType.CurrentResult : AvaResultType.LastResult : AvaResultType.None;
        // With no WarResult, or one with null or empty data, there is nothing to decode, so the
        // menu closes without claiming.
        if (param is not WarResult { Data: { Length: > 0 } data })
        {
            close();
            return;
        }
        var result = PBMessage.FromBytes<PBMsgAVAResult>(data);
        SetTitleInformation(result);
        SetAllianceInformation(result);
        SetRewardData(result);
        troopReportList.SetData(result.troops);
        troopReportList.ResetPos();
    }

    private void SetTitleInformation(PBMsgAVAResult result)
    {
        // 1 is won and 0 is lost; any other value leaves the title as it was and plays no sound.
        if (result.winOrLost is 0 or 1)
        {
            var won = result.winOrLost == 1;
            title?.txt = Datas.getArString(won ? "Campaign.Report_Win" : "Campaign.Report_Lose");
            if (mCurType == AvaResultType.CurrentResult) SoundMgr.Instance.PlayEffect(won ? "wyx tournament 3.2 victory" : "wyx tournament 3.3 failure", "Audio/Pvp/");
        }
        yourScore.txt = Datas.getArString("AVA.Combatresulttable_yourscore") + _Global.NumFormat(result.userScore);
    }

    private void SetAllianceInformation(PBMsgAVAResult result)
    {
        allianceIcon.txt = _Global.GetString(GameMain.Ava.Alliance.Level);
        var own = result.alliances.Find(IsOwn);
        // The enemy is the first side that is not the own one. If the own side is not found, no
        // side is named as the enemy, since it could not be told apart, and "---" is shown.
        var enemy = own == null ? null : result.alliances.Find(side => !IsOwn(side));
        (enemyAllianceName.txt, enemyAllianceScore.txt) = enemy == null ? (NoEnemy, NoEnemy) : (enemy.allianceName, _Global.NumFormat(enemy.avaScore));
        topScore.SetVisible(own != null && GameMain.Ava.Event.CurAvaType == AvaEvent.AvaType.AVA);
        if (own == null) return;
        (yourAllianceName.txt, yourAllianceScore.txt) = (own.allianceName, _Global.NumFormat(own.avaScore));
        var change = own.score - own.initScore;
        // A negative number brings its own minus, so the plus is added here: from 1250 to 1300
        // reads " +50", from 1250 to 1200 " -50", and no change " +0".
        topScore.txt = Datas.getArString("AVA.lastAVArank_score") + (change < 0 ? " " : " +") + _Global.GetString(change);
    }

    /// <summary>Alliances of other worlds may bear the same number.</summary>
    private static bool IsOwn(PBMsgAVAResult.AllianceScore side) => side.allianceId == Alliance.Instance.MyAllianceId() && side.serverId == _Global.INT32(Datas.Instance.worldid());

    private void SetRewardData(PBMsgAVAResult result)
    {
        allianceExp.txt = Gained("AVA.Combatresulttable_allianceEXP", result.allianceGainedEAP);
        eapTxt.txt = Gained("AVA.Combatresulttable_EXP", result.allianceGainedEAP);
        hpTxt.txt = Gained("AVA.Combatresulttable_HP", result.userGainedEAP);
        // The cast keeps the fraction, as whole numbers would divide to 0: 250 of 1000 gives 0.25.
        // An allianceEXPNext of 0 gives an empty bar instead of a division by zero.
        allianceExpProgress.SetCurValue(result.allianceEXPNext == 0 ? 0 : (float)result.allianceEXP / result.allianceEXPNext);
        allianceExpProgressTxt.txt = $"{_Global.NumFormat(result.allianceEXP)}/{_Global.NumFormat(result.allianceEXPNext)}";
        // Points are added for a new result only, and Earn skips a war whose number it has already
        // stored, so opening the result again does not count them twice.
        if (mCurType == AvaResultType.CurrentResult) Earn(result);
        noPrize.SetVisible(result.rewards.Count == 0);
        rewardList.SetData(result.rewards);
        rewardList.ResetPos();
    }

    private static string Gained(string key, long points) => $"{Datas.getArString(key)} +{_Global.NumFormat(points)}";

    public override void Update()
    {
        base.Update();
        CurrentList.Update();
    }

    public override void DrawTitle()
    {
        // Flag and trumpets are drawn before the title so that it lies over them.
        topFlag.Draw();
        topLeftImage.Draw();
        topRightImage.Draw();
        base.DrawTitle();
        topScore.Draw();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[
            scoreBg, scoreTitle, scoreVS, yourScore, yourEmblem, yourAllianceName, yourAllianceScore,
            enemyEmblem, enemyAllianceName, enemyAllianceScore, toolBar, btnBattleRank])
            part.Draw();
        foreach (var part in toolBar.selectedIndex == Rewards ? RewardPage : TroopPage) part.Draw();
    }

    /// <summary>
    /// The order is the order of drawing: the background comes first and noPrize last, over the
    /// list.
    /// </summary>
    private UIObject[] RewardPage =>
        [allianceRewardsBg, allianceExp, allianceExpProgress, allianceExpProgressTxt, eapIcon, eapTxt, hpIcon, hpTxt, allianceIcon, lineSeperator, rewardList, noPrize];
    private UIObject[] TroopPage => [tipColumnBg, tipType, tipDead, tipBruise, tipHospital, troopReportList];

    public override void OnPopOver()
    {
        base.OnPopOver();
        rewardList.Clear();
        troopReportList.Clear();
    }
}
