/*
 * Runs the screen where the player picks one of two monsters and throws spears at it. Attack locks
 * the menu and hands the throw to MonsterController; a hit comes back through handleNotification
 * to refresh, which shows it on the panel and a little later lets reFreshAttack send the prizes to
 * the strip. IsInNet holds back throws, tabs and side menus, while CanClickHome holds back
 * leaving, each with its own timer. OnPush resets both, and OnPopOver drops the timers before the
 * parts are torn down.
 */
namespace Highmarch.Client;

/// <summary>The monster at the gate, before whom spears are thrown until it falls. The prizes fly into the strip below.</summary>
public sealed class MonsterMenu : HeadedMenu
{
    /// <summary>
    /// After a hit the menu stays busy for PrizePause + BusyAfter = 0.4 + 1 = 1.4, however late the
    /// answer came. StayAfter counts from the throw itself, so with a slow answer the player may
    /// leave before the hit is shown.
    /// </summary>
    private const float PoolFirst = 1, PoolPause = 5, PrizePause = 0.4f, BusyAfter = 1, StayAfter = 1.5f;

    public ToolBar toolBar = null!;
    public VeskGUIMonsterMenu panel = null!;
    public MonsterPrizes prizes = null!;
    public Label rewardTime = null!;
    public Button btnShop = null!, btnHelp = null!;
    public ChatPreview chat = null!;
    public MonsterMenuDetailedInfo monsterInfo = null!;
    public MonsterGemTip gemTip = null!;

    /// <summary>
    /// AttackMonster pushes the controller's own data object, so new pools and monsters written
    /// there show up here without being assigned again.
    /// </summary>
    private MonsterEventData baseData = new();
    private int toolindex;

    /// <summary>Whether a spear is in the air, or its prizes are.</summary>
    private bool IsInNet;
    private bool CanClickHome = true;

    private static MonsterController Monsters => MonsterController.Instance;
    /// <summary>
    /// Tabs count from 0 and monsters from 1: tab 0 is Common (1), tab 1 is Elite (2).
    /// </summary>
    private int BossType => toolindex + 1;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("Labyrinth.Mode_Text1"), Datas.getArString("Labyrinth.Mode_Text2")];
        toolBar.indexChangedFunc = changeToolBar;
        panel.Init();
        prizes.Init();
        prizes.OnPrize = (item, place) => monsterInfo.SetData(item, place);
        panel.btnAttack.OnClick = Attack;
        btnShop.txt = Datas.getArString("Labyrinth.Shop");
        btnShop.OnClick = GetDummy;
        btnHelp.OnClick = GetHelp;
        chat.Init();
        chat.OnClick = OpenChat;
        gemTip.Init();
        monsterInfo.SetVisible(false);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        baseData = param as MonsterEventData ?? new();
        toolindex = 0;
        toolBar.SelectTab(0);
        menuHead?.setTitle(Datas.getArString("Labyrinth.Name"));
        frameTop?.rect = new(0, 130, 640, 52);
        // Has to come before Every below, or it would drop the new polling of the pools as well.
        // With the old timers gone nothing else would open the two locks, so they are opened by
        // hand.
        Cancel();
        SetNetFalse();
        SetClickHomeTrue();
        Refresh(VeskGUIMonsterMenu.Plain);
        Every(PoolFirst, PoolPause, Monsters.GetMonsterPool);
    }

    /// <summary>Nobody changes the target of a spear that flies.</summary>
    public void changeToolBar(int index)
    {
        if (IsInNet || !panel.isDeadFinsh)
        {
            // toolindex still holds the tab from before the press, so selecting it again takes the
            // press back.
            toolBar.SelectTab(toolindex);
            return;
        }
        toolindex = index;
        Refresh(VeskGUIMonsterMenu.OtherMonster);
    }

    private void Refresh(int refreshType) => panel.Refresh(BossType, baseData, refreshType);

    public void Attack()
    {
        if (IsInNet || !panel.isDeadFinsh || gemTip.isVisible()) return;
        // A free throw costs 0 and passes even without spears; with 0 spears and a cost of 1 the
        // shop opens instead. This must stay before the lock, since GetDummy does nothing while
        // IsInNet is set.
        if (MyItems.Instance.GetItemCount(Constant.ItemId.Spear) < baseData.GetCurCost(BossType))
        {
            GetDummy();
            return;
        }
        // A timer left from the throw before would open the locks of this one too early.
        Cancel(SetClickHomeTrue);
        Cancel(SetNetFalse);
        (IsInNet, CanClickHome) = (true, false);
        menuHead?.setBackBtnDisabled(true);
        After(StayAfter, SetClickHomeTrue);
        // SetNetFalse runs here only when no spear was thrown, on an error or a reply without a
        // result. After a hit, reFreshAttack sets the timer that unlocks.
        Monsters.AttackMonster(1, BossType, SetNetFalse);
    }

    /// <summary>What the spear has done: first to the monster, then for the player.</summary>
    public void refresh(MonsterEventData data)
    {
        baseData = data;
        Refresh(VeskGUIMonsterMenu.AfterAttack);
        After(PrizePause, reFreshAttack);
    }

    private void reFreshAttack()
    {
        // Take has already put the prizes into monsterRewardList, so their number is enough: two
        // for the kill and one for the hit make Add(3). Count before ClearAttackData, which
        // empties what Rewards reads.
        prizes.Add(baseData.Rewards.Count());
        baseData.ClearAttackData();
        Cancel(SetNetFalse);
        After(BusyAfter, SetNetFalse);
    }

    private void SetNetFalse() => IsInNet = false;

    private void SetClickHomeTrue()
    {
        CanClickHome = true;
        menuHead?.setBackBtnDisabled(false);
    }

    public void GetDummy()
    {
        if (!IsInNet) MenuMgr.Instance.PushMenu("MonsterShopMenu", null, "trans_zoomComp");
    }

    public void GetHelp()
    {
        if (!IsInNet)
            MenuMgr.Instance.PushMenu("InGameHelp",
                new InGameHelpSetting { type = "one_context",
                    key = Datas.getArStringWithParams("Labyrinth.Description", Monsters.lvLimit),
                    name = Datas.getArString("Labyrinth.Name") });
    }

    public void OpenTip(int gems) => gemTip.OpenTip(gems);
    public void CloseTip() => gemTip.CloseTip();

    public void OpenChat()
    {
        if (!IsInNet) MenuMgr.Instance.PushMenu("ChatMenu", null);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == MonsterController.Hit && body is MonsterEventData data) refresh(data);
        else if (type == Constant.Notice.MonsterPools) panel.RefreshPool(BossType, baseData);
        else if (type == Constant.Notice.MonsterBuyItem) Refresh(VeskGUIMonsterMenu.Plain);
    }

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        panel.Update();
        prizes.Update();
        chat.Update();
        monsterInfo.Update();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(Constant.ItemId.Spear)];

    protected override void ShowNow() => panel.RefreshAttack();

    protected override void OnSecond() => rewardTime.txt = $"{Datas.getArString("Labyrinth.TimeEnd")} {Monsters.GetLeftTime()}";

    public override void DrawItem()
    {
        // What is drawn later covers what came before: flying prizes pass over the strip and the
        // attack, and the gem tip lies on top.
        toolBar.Draw();
        panel.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[prizes, rewardTime, btnShop, btnHelp, chat]) part.Draw();
        panel.DrawAttack();
        prizes.DrawFlying();
        monsterInfo.Draw();
        gemTip.Draw();
    }

    public override bool OnBackButton()
    {
        // True holds the player in the menu, either because CanClickHome is still false or because
        // the tip has used up the press.
        if (!gemTip.isVisible()) return !CanClickHome;
        gemTip.CloseTip();
        return true;
    }

    /// <summary>The player is back from the chat.</summary>
    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        chat.UpdateMessage();
    }

    public override void OnPopOver()
    {
        // A reFreshAttack still waiting would otherwise add rows to a strip that has just been
        // emptied, and the pools would be asked for on and on.
        Cancel();
        panel.OnPopOver();
        prizes.OnPopOver();
        base.OnPopOver();
    }
}
