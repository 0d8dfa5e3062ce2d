/*
 * Runs a two-tab building screen: hiding the city on tab 0, hostile marches on tab 1. The marches
 * come from Watchtower.Instance, whose rows go into attackList, the root page of nc; viewing a row
 * pushes comingAttack on top. An ATTACKINFO notice reloads the list, while Update polls only the
 * count. Init must run first, as it gives nc its root page, to which OnPush, OnPopOver and a
 * change of tab return.
 */
namespace Highmarch.Client;

/// <summary>The watchtower: the building, which can hide the city from scouts, and everybody who marches against it.</summary>
public sealed class WatchTowerMenu : BuildingMenu, IEventHandler, IAttackList
{
    public const int Attacks = 1;

    public ScrollList attackList = null!;
    public AttackItem attackItem = null!;
    public Label l_inComing = null!, l_back = null!, blankTip = null!;
    public NotifyBug attackNote = null!;
    public ComingAttackDetail comingAttack = null!;
    public ItemHide hide = null!;

    private readonly NavigatorController nc = new();
    private bool noted;
    /// <summary>
    /// Starts at -1, which no real count equals, so the first Count() fills the texts even when
    /// nobody attacks.
    /// </summary>
    private int count = -1;

    public override NavigatorController getmyNacigator() => nc;

    public override void Init()
    {
        base.Init();
        toolBar.ToMainTabTexture();
        toolBar.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("WatchTower.IncomingAttacks")];
        attackList.Init(attackItem);
        attackList.itemDelegate = this;
        hide.Init();
        nc.clear();
        nc.Init();
        nc.push(attackList);
        comingAttack.Init(nc);
        noted = false;
    }

    public override void OnPush(object? param)
    {
        nc.pop2Root();
        base.OnPush(param);
        if (StartPage<WatchTowerMenu>.Next.Take(out var page)) Open(page);
        ShowAttacks();
    }

    void IAttackList.ShowAttacks() => Open(Attacks);

    private void ShowAttacks()
    {
        attackList.SetData(Watchtower.Instance.GetAttackList());
        Count();
    }

    private void Count()
    {
        if (Watchtower.Instance.GetAttackNumOfCurCity() is var now && now == count) return;
        count = now;
        l_inComing.txt = $"{Datas.getArString("WatchTower.IncomingAttacks")}: {count}";
        attackNote.SetCnt(count);
        // The count can exceed the rows: one scout with a score gives count 1 and an empty list,
        // so DrawPage shows the scouts text in the empty space.
        blankTip.txt = Datas.getArString(count > 0 ? "WatchTower.Scouts" : "WatchTower.Quiet");      // scouts have no rows
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type != Constant.Notice.ATTACKINFO) return;
        ShowAttacks();
        // Each sync builds new AttackInfo objects, so an open page still holds the old one until
        // it follows.
        if (nc.topUI == comingAttack) comingAttack.Follow();
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != AttackItem.View || param is not AttackInfo attack || !nc.isNormaState) return;
        // The page gets its attack before it becomes the top one, so it is not drawn with the
        // previous attack.
        comingAttack.OnPush(attack);
        nc.push(comingAttack);
    }

    public override void Update()
    {
        base.Update();
        if (selectedIndex == 0) hide.Update();
        Count();
    }

    protected override void UpdatePage() => nc.u_Update();

    public override void FixedStep()
    {
        base.FixedStep();
        if (selectedIndex == Attacks) nc.u_FixedUpdate();
    }

    /// <summary>Draws the tabs. Turning to another one leaves the page of an attack; the first look at the list tells what items do against attacks.</summary>
    public override void DrawTitle()
    {
        var before = selectedIndex;
        base.DrawTitle();
        // The base call may change selectedIndex, so the tab is compared with the one from before
        // it.
        if (selectedIndex != before) nc.pop2Root();
        if (selectedIndex == Attacks && !noted)
        {
            // Only Init resets this, so opening the menu again does not repeat the message.
            noted = true;
            MenuMgr.Instance.PushMessage(Datas.getArString("WatchTower.ItemNote"));
        }
        attackNote.Draw();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        if (selectedIndex == 0) hide.Draw();
    }

    protected override void DrawPage()
    {
        if (nc.topUI != comingAttack)
        {
            l_back.Draw();
            l_inComing.Draw();
            if (attackList.GetDataLength() == 0) blankTip.Draw();
        }
        nc.DrawItems();
    }

    public override void OnPopOver()
    {
        // The attack's page leaves the navigator before both pages are cleared.
        nc.pop2Root();
        attackList.Clear();
        comingAttack.Clear();
        base.OnPopOver();
    }
}
