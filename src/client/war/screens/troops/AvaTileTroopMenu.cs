/*
 * Lists the armies on one tile and opens a detail page for a tapped one. OnPush asks for the
 * tile's troops, and the AvaTileTroopsOk notice fills the list from the March module's
 * TileTroopInfo. A navigator holds the pages: the list at the bottom, and marchInfo pushed on top
 * by handleItemAction. The sheet's height follows the number of rows while the list is in view,
 * and changes only after the opening has finished.
 */
namespace Highmarch.Client;

/// <summary>The armies that stand on a tile of the field. A tapped one shows who is in it.</summary>
public sealed class AvaTileTroopMenu : PopMenu, IEventHandler
{
    private const int LineFromEnd = 44;

    public ComposedUIObj troops = null!;
    public ScrollList list = null!;
    public AvaTileTroopItem listItem = null!;
    public Label troopEmpty = null!, separateLine1 = null!, separateLine2 = null!;
    public AvaRallyMarchInfo marchInfo = null!;

    private readonly NavigatorController nc = new() { soundOn = false };
    private int tile;
    /// <summary>
    /// False from OnPush until OnPushOver, that is, while the menu is still opening.
    /// </summary>
    private bool arrived;

    public override NavigatorController getmyNacigator() => nc;

    public override void Init()
    {
        base.Init();
        troops.component = [list, troopEmpty];
        troopEmpty.txt = Datas.getArString("March.NO_MoveMent");
        separateLine1.setBackground("between line", TextureType.DECORATION);
        separateLine2.setBackground("between line", TextureType.DECORATION);
        list.Init(listItem);
        // Makes a tap on a row arrive at handleItemAction.
        list.itemDelegate = this;
        nc.clear();
        nc.Init();
        // Coming back from a march's page, the sheet has to shrink to the rows again.
        nc.popedFunc = (_, _) => Fit();
        marchInfo.Init(nc);
    }

    /// <summary>Takes the number of the tile.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (tile, arrived) = (_Global.INT32(param), false);
        // Starts with a sheet for no rows, since the number of armies is unknown until the reply.
        EndSheetBelow(list, 0);
        // Drops a march page that may be left from an earlier opening, so that the list is the
        // bottom page again.
        nc.clear();
        nc.push(troops);
        troops.rect.X = 0;
        troopEmpty.SetVisible(false);
        title?.txt = "";
        GameMain.Ava.March.RequestTileInfo(tile);
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        arrived = true;
        // The reply may have come during the opening, when Fit did nothing; this call makes up for
        // it. If the reply comes later, its own call to Fit does the work.
        Fit();
    }

    /// <summary>The sheet is as high as its rows, but for the page of a march.</summary>
    private void Fit()
    {
        // A reply that arrives while a march's page is on top must not resize the sheet under it.
        if (arrived && nc.topUI == troops) EndSheetBelow(list, list.GetDataLength());
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type != Constant.Notice.AvaTileTroopsOk) return;
        var there = GameMain.Ava.March.TileTroopInfo;
        title?.txt = $"{_Global.Plain(there.playerName)}({_Global.GetString(there.xCoord)},{_Global.GetString(there.yCoord)})";
        // Exactly one of the two is visible: the list, or the text that there is no movement. Both
        // were left undecided until now so that the text does not flash up before the reply.
        list.SetVisible(there.marchList.Count > 0);
        troopEmpty.SetVisible(there.marchList.Count == 0);
        list.Clear();
        list.SetData(there.marchList);
        list.ResetPos();
        Fit();
    }

    public void handleItemAction(string action, object? param)
    {
        // Taps are ignored unless the navigator is in its normal state, so a quick second tap
        // cannot push the page again during a change.
        if (param is not PBMsgAvaTileTroops.MarchInfo march || !nc.isNormaState) return;
        // The sheet is opened first, as the march's page does not follow the number of rows.
        OpenSheet();
        marchInfo.showMarchInfo(march);
        nc.push(marchInfo);
    }

    public override void Update()
    {
        base.Update();
        nc.u_Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    public override void DrawItem()
    {
        separateLine1.Draw();
        nc.DrawItems();
        // Worked out on each draw because Fit changes the height: a sheet 500 high has the line at
        // 456.
        separateLine2.rect.Y = rect.Height - LineFromEnd;
        separateLine2.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        nc.clear();
        list.Clear();
        list.ClearData2();
        marchInfo.Clear();
    }
}
