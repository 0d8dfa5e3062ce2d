namespace Highmarch.Client;

/// <summary>The monster at the gate, before whom spears are thrown until it falls. The prizes fly into the strip below.</summary>
public sealed class MonsterMenu : HeadedMenu
{
    private const int PrizesShown = 6;
    private const float Flight = 0.6f, PoolPause = 5, TipPause = 1.3f;

    public ToolBar toolBar = null!;
    public VeskGUIMonsterMenu panel = null!;
    public Label rewardBG = null!, rewardTime = null!, emptyNote = null!;
    public RewardListItem rewardTemplate = null!;
    public Button btnAttack = null!, btnShop = null!, btnHelp = null!;
    public Label attackCost = null!, spears = null!, NotEnoghLabel = null!;
    public ChatPreview chat = null!;
    public MonsterMenuDetailedInfo monsterInfo = null!;
    public MonsterGemTip gemTip = null!;

    private readonly List<RewardListItem> itemList = [];
    private MonsterEventData data = new();
    private int tab;
    private long toldAt;

    /// <summary>A spear is in the air.</summary>
    private bool IsInNet;

    private static MonsterController Monsters => MonsterController.Instance;
    private int BossType => tab + 1;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("Labyrinth.Mode_Text1"), Datas.getArString("Labyrinth.Mode_Text2")];
        toolBar.indexChangedFunc = changeToolBar;
        panel.Init();
        emptyNote.txt = Datas.getArString("Labyrinth.NoPrizes");
        btnAttack.OnClick = Attack;
        btnShop.txt = Datas.getArString("Labyrinth.Shop");
        btnShop.OnClick = GetDummy;
        NotEnoghLabel.txt = Datas.getArString("Labyrinth.NotEnogh");
        chat.Init();
        chat.OnClick = () =>
        {
            if (!IsInNet) MenuMgr.Instance.PushMenu("ChatMenu", null);
        };
        gemTip.Init();
        monsterInfo.SetVisible(false);
        btnHelp.OnClick = () =>
        {
            if (!IsInNet) MenuMgr.Instance.PushMenu("InGameHelp", new InGameHelpSetting { type = "one_context", key = Datas.getArStringWithParams("Labyrinth.Description", Monsters.lvLimit), name = Datas.getArString("Labyrinth.Name") });
        };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        data = param as MonsterEventData ?? new();
        (IsInNet, tab, toldAt) = (false, 0, 0);
        toolBar.SelectTab(0);
        menuHead?.setTitle(Datas.getArString("Labyrinth.Name"));
        frameTop?.rect = new(0, 130, 640, 52);
        panel.Refresh(BossType, data, false);
        gemTip.CloseTip();
        ShowPrizes(0);
        ShowButtons();
        Cancel();
        Every(1, PoolPause, Monsters.GetMonsterPool);
    }

    /// <summary>Nobody changes the target of a spear that flies.</summary>
    public void changeToolBar(int index)
    {
        if (IsInNet || panel.IsFalling)
        {
            toolBar.SelectTab(tab);
            return;
        }
        tab = index;
        panel.Refresh(BossType, data, false);
        ShowButtons();
    }

    private void ShowButtons()
    {
        var (cost, owned) = (data.GetCurCost(BossType), MyItems.Instance.GetItemCount(MonsterController.Spear));
        btnAttack.txt = Datas.getArString(cost == 0 ? "Labyrinth.Attack_Text2" : "Labyrinth.Attack_Text1");
        if (cost == 0) btnAttack.changeToGreenNew();
        else btnAttack.changeToRedNew();
        btnAttack.mystyle.ContentOffset = new(0, cost == 0 ? 0 : -12);
        attackCost.SetVisible(cost > 0);
        attackCost.txt = $"<color={(owned < cost ? "#ff9a80" : "#fff4d8")}>{cost}</color>";
        spears.txt = _Global.NumFormat(owned);
        NotEnoghLabel.SetVisible(owned < cost);
    }

    public void Attack()
    {
        if (IsInNet || panel.IsFalling || gemTip.isVisible()) return;
        if (MyItems.Instance.GetItemCount(MonsterController.Spear) < data.GetCurCost(BossType))
        {
            GetDummy();
            return;
        }
        IsInNet = true;
        menuHead?.setBackBtnDisabled(true);
        Monsters.AttackMonster(1, BossType, hit =>
        {
            IsInNet = false;
            if (menuHead == null) return;
            menuHead.setBackBtnDisabled(false);
            if (hit) ShowPrizes(data.rewards.Count);
            panel.Refresh(BossType, data, hit);
            ShowButtons();
            if (hit && data.dropGems is > 0 and var gems) After(TipPause, () => gemTip.OpenTip(gems));
        });
    }

    public void GetDummy()
    {
        if (!IsInNet) MenuMgr.Instance.PushMenu("MonsterShopMenu", null, "trans_zoomComp");
    }

    /// <summary>The newest stands left; those just won fly there from the monster.</summary>
    private void ShowPrizes(int won)
    {
        foreach (var row in itemList) TryDestroy(row);
        itemList.Clear();
        var all = Monsters.monsterRewardList;
        for (var i = 0; i < Math.Min(PrizesShown, all.Count); i++)
        {
            var row = Copies.Of(rewardTemplate);
            row.SetRowData(all[^(i + 1)], new(rewardTemplate.rect.X + i * rewardTemplate.rect.Width, rewardTemplate.rect.Y), i < won ? panel.rect.Center - rewardTemplate.rect.Size / 2 : null, Flight);
            row.OnClick = () => monsterInfo.SetData(row.Item, row.rect);
            itemList.Add(row);
        }
        emptyNote.SetVisible(all.Count == 0);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == "UpdateSeed") panel.RefreshPool();
        else if (type == "Monster_buyItem") ShowButtons();
    }

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        panel.Update();
        chat.Update();
        monsterInfo.Update();
        foreach (var row in itemList) row.Update();
        if (toldAt == GameMain.unixtime) return;
        toldAt = GameMain.unixtime;
        rewardTime.txt = $"{Datas.getArString("Labyrinth.TimeEnd")} {Monsters.GetLeftTime()}";
    }

    public override void DrawItem()
    {
        toolBar.Draw();
        panel.Draw();
        rewardBG.Draw();
        emptyNote.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[rewardTime, btnAttack, attackCost, NotEnoghLabel, btnShop, btnHelp, chat, spears]) part.Draw();
        foreach (var row in itemList) row.Draw();
        monsterInfo.Draw();
        gemTip.Draw();
    }

    public override bool OnBackButton()
    {
        if (!gemTip.isVisible()) return IsInNet;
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
        Cancel();
        foreach (var row in itemList) TryDestroy(row);
        itemList.Clear();
        base.OnPopOver();
    }
}
