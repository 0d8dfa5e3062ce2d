/*
 * Shows how a battle ended and passes control on when the menu closes. OnPush takes one of two
 * paths: the dungeon's name leads to AllianceBossResultPush, anything else reads the result from
 * PveController, derives menuType from its stars and lets ShowOutcome arrange the parts and build
 * the steps. The button pops the menu; OnPop then hands a campaign result to AfterBattle, while
 * OnPopOver sends a notice after a dungeon fight. menuType, resultData and isAllianceBoss are set
 * on push and must hold until then.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How a battle of the campaign has ended. A victory is celebrated step by step; the button goes on with the story.</summary>
public sealed partial class PveResultMenu : WYXMenu
{
    public enum Menu_Type { MENU_TYPE_WIN, MENU_TYPE_NEW_RECORD, MENU_TYPE_LOST }

    /// <summary>
    /// What a caller passes to OnPush after a dungeon fight; other values, null included, mean a
    /// campaign battle.
    /// </summary>
    private const string OfDungeon = "alliance_boss";

    public Label? leftTopImg, leftBottomImg, rightTopImg, rightBottomImg, reward, noReward, noReward2, tipsMoreStar;
    public BlowUpLabel? flowerL, flowerR;
    public PveResultStar? star1, star2, star3;
    public Label? backStar1, backStar2, backStar3, headImage, line, tipsMoreStarBack, allianceBossTime, allianceBossFailTips1, allianceBossFailTips2, allianceBossWinTips;
    public TransNumLabel? score, headTilte;
    public Label? money, food, wood, stone, ore, moneyTxt, foodTxt, woodTxt, stoneTxt, oreTxt;
    public ScrollList? rewardList;
    public BossRewardItem? rewardItem;
    public BlowUpButton? okBtn;
    public PveCup? cupIcon;
    public Label? lightBackTop;
    /// <summary>Who was fought, where no stars tell how it went; and his place when he has got away.</summary>
    public Label? foe;
    /// <summary>
    /// The first place is for campaign battles without stars, the second for a dungeon boss who was
    /// not beaten.
    /// </summary>
    public RectF foeRect1, foeRect2;
    public Button? tipsMoreStarIcon;
    /// <summary>
    /// The headline sits at headTilteRect1 on levels with stars and at headTilteRect2 after other
    /// battles.
    /// </summary>
    public RectF frameRect = new(20, 110, 600, 770), headTilteRect1, headTilteRect2;
    public float rotateSpeed = 6;
    public Shake shake = new();
    /// <summary>Tints flowers and header after a lost battle.</summary>
    public Color myColor = new(0.5f, 0.5f, 0.55f);

    private readonly PaperSheet sheet = new();
    private readonly Rotate m_rotate = new();
    private Menu_Type menuType;
    private PveResultData? resultData;
    /// <summary>
    /// Outlives OnPop, because OnPopOver still needs it and clears it there.
    /// </summary>
    private bool isAllianceBoss;

    private static PveController Pve => PveController.Instance;
    /// <summary>
    /// Same order as Amounts, as the pictures in Init and as the arrays given to ShowGoods; they
    /// are paired by index.
    /// </summary>
    private Label?[] Goods => [money, food, wood, stone, ore];
    private Label?[] Amounts => [moneyTxt, foodTxt, woodTxt, stoneTxt, oreTxt];
    private PveResultStar?[] Stars => [star1, star2, star3];
    private Label?[] Places => [backStar1, backStar2, backStar3];
    /// <summary>
    /// Zero also when there is no result, which is the case after a dungeon fight.
    /// </summary>
    private int StarsWon => resultData?.star ?? 0;
    /// <summary>By how much goods are multiplied that are brought home.</summary>
    private static double Research => OwnSources.Here.CampaignGoods;

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        shake.Init();
        sheet.Init();
        rewardItem?.Init();
        if (rewardItem != null) rewardList?.Init(rewardItem);
        okBtn?.Init();
        okBtn?.changeToBlueNew();
        okBtn?.BeOnlyAnswer();
        okBtn?.OnClick = handleBack;
        foreach (var flower in (BlowUpLabel?[])[flowerL, flowerR])
        {
            flower?.Init();
            flower?.setBackground("trumpet", TextureType.DECORATION);
        }
        reward?.txt = Datas.getArString("Campaign.ReportRewards");
        string[] pictures = ["resource_Gold_icon", "resource_Food_icon", "resource_Wood_icon", "resource_Stone_icon", "resource_Ore_icon"];
        for (var i = 0; i < pictures.Length; i++) Goods[i]?.setBackground(pictures[i], TextureType.ICON);
        headImage?.setBackground("win-top", TextureType.DECORATION);
        line?.setBackground("between line", TextureType.DECORATION);
        foreach (var place in Places) place?.setBackground("win-blackstar", TextureType.DECORATION);
        cupIcon?.Init();
        cupIcon?.setBackground("cup_new-record", TextureType.DECORATION);
        foreach (var star in Stars)
        {
            star?.Init("tongyongbaopo000", 7);
            star?.setBackground("BIGstar", TextureType.ICON);
        }
        lightBackTop?.setBackground("payment_light", TextureType.DECORATION);
        // DrawBackground paints this light through m_rotate, and Update turns it there.
        if (lightBackTop != null) m_rotate.init(lightBackTop, EffectConstant.RotateType.LOOP, Rotate.RotateDirection.CLOCKWISE, 0, 0);
        m_rotate.playEffect();
        PlaceHint();
    }

    /// <summary>How to earn more stars, in the middle of its band.</summary>
    private void PlaceHint()
    {
        tipsMoreStar?.txt = Datas.getArString("Campaign.Report_Tip");
        if (tipsMoreStarIcon == null || tipsMoreStar == null) return;
        tipsMoreStarIcon.setNorAndActBG("infor_icon", "infor_icon");
        tipsMoreStarIcon.OnClick = TipsMoreStarOnClick;
        // The icon stands 40 left of the centred text on a width of 640. A text 400 wide puts it
        // at 80, so the band starts at 110 and is 420 wide.
        tipsMoreStarIcon.rect.X = (640 - tipsMoreStar.GetWidth()) / 2 - 40;
        // A long text could push the band past the edge: at a width of 640 the icon is at -40, the
        // sum is -10, and the band starts at 0 and fills the whole width.
        var left = Math.Max(0, tipsMoreStarIcon.rect.X + 30);
        tipsMoreStarBack?.rect = tipsMoreStarBack.rect with { X = left, Width = 640 - 2 * left };
    }

    public override void OnPush(object? param)
    {
        checkIphoneXAdapter();
        // The menu can be pushed again, so what only some outcomes show is hidden first and
        // brought back where needed.
        ClearAllianceBossUI();
        Show(false, foe);
        isAllianceBoss = param as string == OfDungeon;
        if (isAllianceBoss)
        {
            AllianceBossResultPush();
            return;
        }
        resultData = Pve.GetResultInfo();
        // Must come before ShowOutcome, which reads menuType throughout.
        GetMenuType();
        score?.Init(Datas.getArString("Campaign.ReportScore"), 0, resultData.score, "lizisankai_000", 5);
        ShowGoods([resultData.gold, resultData.food, resultData.wood, resultData.stone, resultData.ore], Research);
        // Only these two types have stars, a visible score and a cup.
        var isLevel = resultData.type is Constant.PveType.NORMAL or Constant.PveType.ELITE;
        ShowOutcome(isLevel);
        // With three stars there is nothing more to earn, and with none the battle is lost, so the
        // hint shows for 1 or 2.
        Show(isLevel && resultData.star is 1 or 2, tipsMoreStar, tipsMoreStarIcon, tipsMoreStarBack);
    }

    /// <summary>
    /// Stars are tested first: without one the battle is lost even if a record is flagged, and a
    /// missing result is never read, since its StarsWon is 0.
    /// </summary>
    public void GetMenuType() =>
        menuType = StarsWon < 1 ? Menu_Type.MENU_TYPE_LOST : resultData!.isNewrecord ? Menu_Type.MENU_TYPE_NEW_RECORD : Menu_Type.MENU_TYPE_WIN;

    /// <summary>
    /// Parts that are null are passed over, so callers need not check them.
    /// </summary>
    private static void Show(bool shows, params ReadOnlySpan<UIObject?> parts)
    {
        foreach (var part in parts) part?.SetVisible(shows);
    }

    /// <summary>
    /// Takes at most five goods, as there are five amounts. The fraction is cut off: 15 at a factor
    /// of 1.5 is 22.5 and shows as 22.
    /// </summary>
    private void ShowGoods(int[] goods, double factor)
    {
        for (var i = 0; i < goods.Length; i++) Amounts[i]?.txt = _Global.NumSimlify((long)(goods[i] * factor));
    }

    private void ShowItems(IEnumerable<(int Item, int Count)> items)
    {
        rewardList?.Clear();
        rewardList?.SetData((object[])[.. items.Select(item => BossRewardItem.Row(item.Item, item.Count))]);
        rewardList?.UpdateData();
        // Back to the top, so that new rows do not open at an old scroll position.
        rewardList?.MoveToTop();
    }

    private void ShowFoe(int level, RectF place)
    {
        foe?.rect = place;
        foe?.Background = TextureMgr.Instance.FindPicture(Pve.GetPveLevelInfo(level)?.bossIcon ?? "");
        Show(true, foe);
    }

    private void ShowOutcome(bool isLevel)
    {
        var lost = menuType == Menu_Type.MENU_TYPE_LOST;
        headTilte?.rect = isLevel ? headTilteRect1 : headTilteRect2;
        headTilte?.Init(Datas.getArString(lost ? "Campaign.Report_Lose" : "Campaign.Report_Win"), -1, -1, "", 0);
        for (var i = 0; i < 3; i++)
        {
            Places[i]?.SetVisible(isLevel);
            // Two stars show the indexes 0 and 1. The steps let them come in later.
            Stars[i]?.SetVisible(isLevel && StarsWon > i);
        }
        SetItemsVisable(!lost);
        Show(lost, noReward2);
        Show(false, noReward);
        noReward2?.txt = Datas.getArString("Campaign.Report_LoseText");
        Show(!lost, line);
        // The same conditions under which the cup's step opens, so it is hidden whenever that step
        // is left out.
        Show(menuType == Menu_Type.MENU_TYPE_NEW_RECORD && isLevel, cupIcon);
        // Equal items become one row with a count: 7, 7, 9 gives 7 twice and 9 once. After a
        // defeat the list is hidden and not filled.
        if (!lost) ShowItems(resultData!.itemList.CountBy(item => item).Select(item => (item.Key, item.Value)));
        if (!isLevel) ShowFoe(resultData!.levelID, foeRect1);
        BuildSteps(isLevel);      // what no step of a celebration shows is there at once
        score?.SetVisible(isLevel);
        // The steps for battles without stars never begin the headline, so it is shown here.
        if (!isLevel) headTilte?.NormalShow();
        if (!lost) return;
        SoundMgr.Instance.PlayEffect("wyx_pve_failed", TextureType.AUDIO_PVE);
        if (isLevel)
        {
            // OnFadeinEnd starts no steps after a defeat, so headline, score and button are put
            // straight into their final look.
            headTilte?.DefaultShow();
            score?.DefaultShow();
        }
        okBtn?.DefaultShow();
    }

    public void SetItemsVisable(bool visible)
    {
        Show(visible, rewardList, reward);
        foreach (var part in Goods.Concat(Amounts)) part?.SetVisible(visible);
    }

    public void ClearAllianceBossUI() => Show(false, allianceBossTime, allianceBossFailTips1, allianceBossFailTips2, allianceBossWinTips);

    public void handleBack() => MenuMgr.Instance.PopMenu("PveResultMenu");

    public void TipsMoreStarOnClick() => MenuMgr.Instance.PushMenu("PveRuleSmallMenu", null, "trans_zoomComp");

    public override void OnPop()
    {
        base.OnPop();
        // A dungeon fight has no campaign story to go on with; OnPopOver reports it instead.
        if (!isAllianceBoss && resultData != null) AfterBattle.Of(resultData).GoOn();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        rewardList?.Clear();
        if (!isAllianceBoss) return;
        isAllianceBoss = false;         // this may come twice
        // A dungeon fight sets only WIN or LOST, so the other branch means the boss still stands.
        if (menuType == Menu_Type.MENU_TYPE_WIN) MenuMgr.Instance.sendNotification(Constant.Notice.ALLIANCE_BOSS_OTHER_ATTACK, null);
        else MenuMgr.Instance.sendNotification(Constant.Notice.PVE_UPDATE_MARCH_DATA, "updateAttackBtn");
    }
}
