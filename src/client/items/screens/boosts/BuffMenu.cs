/*
 * Lists the running and available boosts and slides in a page for one of them. The controller
 * holds the list as its root and at most the sub page above it; handleUpdateBuff refreshes
 * whichever of the two is on top. Refreshes come from BuffAndAlert, from replies about skins and
 * from Update when the earliest end is reached. The handler set in OnPush is taken away in
 * OnPopOver.
 */
namespace Highmarch.Client;

/// <summary>All protections and boosts, and a page for each with the items that start it.</summary>
public sealed class BuffMenu : PopMenu
{
    public ScrollList scrollList = null!;
    public BuffListItem item = null!;
    public Label divideLine = null!;
    public BuffSubMenu buffSubmenu = null!;

    private readonly NavigatorController controller = new();
    /// <summary>When the first of the listed boosts ends: then they stand in another order.</summary>
    private long firstEnd;
    /// <summary>
    /// The list is pushed in Init and stays as the root, so a second entry means that the sub page
    /// is open.
    /// </summary>
    private bool isSubBuffMenuOpen => controller.uiNumbers > 1;

    public override NavigatorController getmyNacigator() => controller;

    public override void Init()
    {
        base.Init();
        divideLine.setBackground("between line", TextureType.DECORATION);
        item.Init();
        scrollList.Init(item);
        buffSubmenu.Init();
        controller.Init();
        controller.clear();
        controller.push(scrollList);
        title?.txt = Datas.getArString("Common.Buff");
        btnClose?.OnClick = handleBack;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        foreach (var skins in (ISkinModel[])[CitySkinDataManager.Instance, MarchSkinDataManager.Instance])
            if (skins.IsOld) skins.Fetch(_ => ShowAgain(), _ => { });
        resetMenuPage();
        scrollList.ResetPos();
        Shop.Instance.getShopData(null);
        BuffAndAlert.Instance.handleBuffUpdate = handleUpdateBuff;
    }

    /// <summary>A look has run out: the server tells which are left.</summary>
    public void RenewSkins(int type)
    {
        ISkinModel skins = type == Constant.BuffType.BUFF_TYPE_CITYSKIN ? CitySkinDataManager.Instance : MarchSkinDataManager.Instance;
        // The list is rebuilt after a failure too, so that it is again compared with the clock.
        skins.Fetch(_ => ShowAgain(), _ => ShowAgain());
    }

    private void ShowAgain()
    {
        // A reply can arrive after the menu was closed, when there is nothing to refresh.
        if (Alive && MenuMgr.Instance.getMenu(nameof(BuffMenu)) == this) handleUpdateBuff();
    }

    /// <summary>What the looks of castle and marches add stands in the first two places, while it lasts.</summary>
    public void resetMenuPage()
    {
        var rows = BuffAndAlert.Instance.getArrayForScrollList();
        var (castle, marches) = (CitySkinDataManager.Instance.GetOwnSkinEndtimeMax(), MarchSkinDataManager.Instance.GetOwnSkinEndtimeMax());
        if (GameMain.unixtime < castle) rows.Insert(0, Skin(Constant.BuffType.BUFF_TYPE_CITYSKIN, "BuffDescription.Skin", "buff_icon_cityskin", castle));
        // Here -1 means that the look does not end. The index is limited by the row count because
        // inserting at 1 into an empty list would throw.
        if (marches == -1 || GameMain.unixtime < marches)
            rows.Insert(Math.Min(1, rows.Count), Skin(Constant.BuffType.BUFF_TYPE_MARCHSKIN, "MarchSkin.buff1", "marchSkin_0", marches));
        // Ends that have passed, 0 and -1 are left out: at time 600, the ends -1, 500 and 900 give
        // 900. With none left the maximum keeps Update from rebuilding the list.
        firstEnd = rows.Select(static row => _Global.INT64(row["endTime"])).Where(static end => end > GameMain.unixtime).DefaultIfEmpty(long.MaxValue).Min();
        scrollList.SetData(rows);
    }

    /// <summary>
    /// Builds a row with the same keys that BuffListItem reads. With remainCount 0 the time decides
    /// whether it runs.
    /// </summary>
    private static HashObject Skin(int type, string text, string picture, long end) => new()
    {
        ["description"] = new(Datas.getArString(text)), ["alert"] = new(Datas.getArString("BuffDescription.Countdown")), ["path"] = new(picture), ["endTime"] = new(end),
        ["remainCount"] = new(0), ["canClick"] = new(true), ["type"] = new(type), ["itemId"] = new(0),
    };

    public void handleUpdateBuff()
    {
        if (isSubBuffMenuOpen) buffSubmenu.resetSubmenuPage();
        else resetMenuPage();
    }

    public void pushSubMenu(BuffPageData page)
    {
        // The page is filled before it is pushed, so that it does not come in with the contents of
        // the last boost.
        buffSubmenu.setData(page, fromTop: true);
        controller.push(buffSubmenu);
    }

    public void popSubMenu(bool resetPage)
    {
        // Without this check the pop could remove the list, which is the controller's root.
        if (!isSubBuffMenuOpen) return;
        controller.pop();
        if (resetPage) resetMenuPage();
    }

    public void handleBack() => MenuMgr.Instance.PopMenu(nameof(BuffMenu));

    public override void Update()
    {
        base.Update();
        controller.u_Update();
        BuffAndAlert.Instance.update();
        if (GameMain.unixtime < firstEnd) return;
        // Cleared before the refresh, because with the sub page open the list is not rebuilt and
        // the passed time would trigger again in each frame. Rebuilding the list sets the next
        // end.
        firstEnd = long.MaxValue;
        handleUpdateBuff();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        controller.u_FixedUpdate();
    }

    public override void DrawItem()
    {
        divideLine.Draw();
        controller.DrawItems();
    }

    public override void OnPopOver()
    {
        BuffAndAlert.Instance.handleBuffUpdate = null;
        // Returns to the list, so that the next opening does not start on the sub page.
        controller.pop2Root();
        scrollList.Clear();
        buffSubmenu.OnPopOver();
        base.OnPopOver();
    }
}
