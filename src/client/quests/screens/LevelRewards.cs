/*
 * Shows what a new level brings and leads on when the player answers. Init builds a fixed stock of
 * rows, and OnPush fills them from LevelUp and arranges the scroll view. Both buttons go through
 * Leave, which closes the menu once and has LevelUp look for what comes next. OnPopOver destroys
 * the rows and also tells LevelUp when the menu was closed without an answer.
 */
namespace Highmarch.Client;

/// <summary>What a new level has opened and given. Only its buttons close it; the next level's reward follows then.</summary>
public sealed class LevelRewards : PopMenu
{
    private const int Rows = 8;
    private const float BesideChests = 50, Alone = 199, Glance = 2;

    public UIList unlockList = null!, rewardList = null!;
    public UnlockItem unlockItem = null!;
    public RewardItem rewardItem = null!;
    public Label? unlock, rewards, titlebg, reachLevel, line, line2;
    public Button bntClaim = null!, btnItems = null!;
    public ScrollView scrollView = null!;

    private readonly UnlockItem[] unlockItems = new UnlockItem[Rows];
    private readonly RewardItem[] rewardItems = new RewardItem[Rows];
    /// <summary>
    /// isAnswered guards the closing: OnPush resets it, and Leave and OnPopOver set it.
    /// </summary>
    private bool isRate, isAnswered;
    private int? won;

    public override void Init()
    {
        LockRadio = !FTEMgr.isFTERuning();
        base.Init();
        scrollView.Init();
        foreach (var list in (UIList[])[unlockList, rewardList])
        {
            list.Init();
            list.growDown = true;
        }
        titlebg?.setBackground("level_up_bg", TextureType.DECORATION);
        title?.txt = Datas.getArString("Common.LevelUp_title");
        reachLevel?.txt = Datas.getArString("Common.Congratulation");
        unlock?.txt = Datas.getArString("LevelUp.Unlocked");
        rewards?.txt = Datas.getArString("Common.Rewards");
        (bntClaim.txt, btnItems.txt) = (Datas.getArString("Common.OK_Button"), Datas.getArString("Common.ViewChest"));
        (bntClaim.OnClick, btnItems.OnClick) = (OnOk, OnViewChest);
        // The rows are copied once here and filled again at each push, so they must last until
        // OnPopOver.
        for (var i = 0; i < Rows; i++) (unlockItems[i], rewardItems[i]) = (Copies.Of(unlockItem), Copies.Of(rewardItem));
        btnClose?.SetVisible(false);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (isRate, isAnswered) = (param is true, false);
        var gifts = LevelUp.Instance.GetRewards();
        // The first chest among the gifts decides the layout; further ones appear just as ordinary
        // gifts.
        var chest = gifts.FirstOrDefault(gift => LevelUp.IsChest(gift.id));
        var opened = LevelUp.Instance.GetUnlockItems();
        won = chest?.id;
        // The chest also heads the unlocked things, so that section shows even when the level has
        // unlocked nothing else.
        if (chest != null) opened = [Told(chest), .. opened];
        Fill(unlockList, unlockItems, opened);
        Fill(rewardList, rewardItems, gifts);
        btnItems.SetVisible(chest != null);
        // Return is taken only when this is the sole button; beside the chest button the player
        // has to choose.
        bntClaim.takesReturn = chest == null;
        bntClaim.rect.X = chest != null ? BesideChests : Alone;
        ShowLists(opened.Length > 0);
        SoundMgr.Instance.PlayEffect("rare_drop", TextureType.AUDIO);
    }

    private static LevelUp.UnlockItem Told(LevelUp.Reward chest) =>
        new(chest.name, Datas.GetFormattedString("Common.LevelChestDesc", MystryChest.Instance.GetLevelOfChest(chest.id)), chest.texturePath, TextureType.ICON_ITEM);

    /// <summary>Fills a list. It has room for so many rows; what is more is left out.</summary>
    private static void Fill(UIList list, ListItem[] rows, object[] data)
    {
        list.Clear();
        // Zip stops at the shorter side: 10 gifts show 8 rows, 3 gifts use the first 3.
        foreach (var (row, shown) in rows.Zip(data))
        {
            row.SetRowData(shown);
            list.AddItem(row);
        }
    }

    private void ShowLists(bool hasUnlocked)
    {
        scrollView.clearUIObject(false, false);
        // With nothing unlocked, the heading and the dividing lines are left out, too.
        UIObject?[] parts = hasUnlocked ? [unlock, line, unlockList, line2, rewards, rewardList] : [rewards, rewardList];
        foreach (var part in parts) scrollView.addUIObject(part);
        // The layout needs all parts in place, and scrolling to the top comes after it.
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        if (FTEMgr.isFTERuning()) After(Glance, scrollView.SmoothMoveToBottom);     // the gifts lie below, and he doesn't look for them yet
    }

    public override void DrawItem()
    {
        titlebg?.Draw();
        reachLevel?.Draw();
        scrollView.Draw();
        btnItems.Draw();
        bntClaim.Draw();
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    /// <summary>In the first tutorial menus get no other.</summary>
    public override void FixedStep()
    {
        base.FixedStep();
        if (FTEMgr.isFTERuning()) scrollView.Update();
    }

    /// <summary>
    /// Leaves the menu open: neither Leave nor a pop is called here.
    /// </summary>
    public override bool OnBackButton() => true;

    private void OnOk()
    {
        if (!Leave()) return;
        JoinAllianceTip.getInstance().popupJoinAllianceTip();
        Rate();
    }

    private void OnViewChest()
    {
        if (!Leave()) return;
        JoinAllianceTip.getInstance().setJoinAllianceTipEnable(false);
        Rate();
        // The button is visible only when there is a chest, so won holds its id here.
        InventoryMenu.Open(1, 4, won);
    }

    /// <summary>
    /// Returns false on a second tap, so the callers do not open the follow-up windows twice.
    /// </summary>
    private bool Leave()
    {
        if (isAnswered) return false;
        // Set before the pop, so that an OnPopOver that follows does not call CloseMenu again.
        isAnswered = true;
        MenuMgr.Instance.PopMenu(menuName);
        LevelUp.Instance.CloseMenu();
        // Comes after CloseMenu, so that LevelUp knows this menu is gone when it looks for the
        // next reward.
        LevelUp.Instance.check();
        return true;
    }

    private void Rate()
    {
        if (isRate) GameMain.Instance.CheckAndOpenRaterAlert("levelup");
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // The scroll view lets go of its parts before the rows are destroyed below.
        scrollView.clearUIObject(false, false);
        // Rows are null if Init has not run, hence the test for each one.
        foreach (var row in (ListItem?[])[.. unlockItems, .. rewardItems])
        {
            row?.OnPopOver();
            TryDestroy(row);
        }
        // A change of scene closes menus, too.
        if (!isAnswered) LevelUp.Instance.CloseMenu();
        // From now on a late tap on either button ends at the guard in Leave.
        isAnswered = true;
    }
}
