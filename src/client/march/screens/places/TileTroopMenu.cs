/*
 * Shows a popup over a page stack with one of two roots: the list of marches on a tile, from which
 * a march's page opens, or the page of the gathering army. OnPush builds the stack anew from its
 * param. Marches marked c_willBeRemoved are dropped by Returned, which runs when a page is popped
 * and in Update while the list is on top. The sheet is opened for a march's page and ended below
 * the rows again for the list.
 */
namespace Highmarch.Client;

/// <summary>Who stands on a tile. The player's own march opens, and can be called back; of gatherers only that page is shown.</summary>
public sealed class TileTroopMenu : PopMenu, IEventHandler
{
    public ScrollList list = null!;
    public TileTroopItem listItem = null!;
    public Label troopEmpty = null!, separateLine1 = null!;
    public RallyMarchInfo marchInfo = null!;
    public RoziriTileTroopInfo roziriTroopInfo = null!;

    private readonly NavigatorController nc = new();
    private List<Attack.TileTroopInfo> troopList = [];

    public override NavigatorController getmyNacigator() => nc;

    public override void Init()
    {
        base.Init();
        troopEmpty.txt = Datas.getArString("March.NO_MoveMent");
        separateLine1.setBackground("between line", TextureType.DECORATION);
        list.Init(listItem);
        list.itemDelegate = this;
        nc.clear();
        nc.Init();
        nc.soundOn = false;
        // handleItemAction opened the sheet for the march's page, so its end is set again here
        // whether or not a march was removed.
        nc.popedFunc = (_, _) =>
        {
            Returned();
            EndSheetBelow(list, troopList.Count);
        };
        nc.pushedFunc = (pages, _) => (pages.topUI as RallyMarchInfo)?.didShowed();
        marchInfo.Init(nc);
        roziriTroopInfo.Init();
    }

    public override void OnPush(object? param)
    {
        PlayModalOpen();
        // A param of another type gives a default one, and a missing list an empty one, so the
        // code below needs no null checks for them.
        var shown = param as TileInfoPopUp.TileTroopMenuParam ?? new();
        title?.txt = shown.title;
        troopList = shown.troopList as List<Attack.TileTroopInfo> ?? [];
        // The root may have been the other page last time, so the stack is emptied and not just
        // popped to its root.
        nc.clear();
        nc.Init();
        if (shown.isRoziri)
        {
            nc.push(roziriTroopInfo);
            roziriTroopInfo.SetData(shown.coordX, shown.coordY);
            EndSheet(roziriTroopInfo.rect.Bottom);
            return;
        }
        nc.push(list);
        list.SetData(troopList);
        list.ResetPos();
        EndSheetBelow(list, troopList.Count);
    }

    public void handleItemAction(string action, object? param)
    {
        if (param is not Attack.TileTroopInfo there || !nc.isNormaState) return;
        OpenSheet();
        marchInfo.showMarchInfo(there);
        nc.push(marchInfo);
    }

    /// <summary>Takes marches out of the list that were called back from the tile.</summary>
    private bool Returned()
    {
        // With nothing to remove the scroll is left alone; Update asks in each frame, and the
        // player would otherwise be thrown back to the top.
        if (troopList.RemoveAll(static there => there.c_willBeRemoved) == 0) return false;
        list.ResetPos();
        list.SetData(troopList);
        return true;
    }

    public override void Update()
    {
        base.Update();
        nc.u_Update();
        if (nc.topUI == list && nc.isNormaState && Returned()) EndSheetBelow(list, troopList.Count);      // he had left the march's page before the answer came
    }

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    public override void DrawItem()
    {
        separateLine1.Draw();
        if (nc.topUI == list && troopList.Count == 0) troopEmpty.Draw();
        nc.DrawItems();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        nc.clear();
        list.Clear();
        marchInfo.Clear();
        // Makes the page drop a reply about the march that is still on its way.
        roziriTroopInfo.onClose();
        roziriTroopInfo.Clear();
    }
}
