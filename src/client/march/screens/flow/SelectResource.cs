/*
 * Shows the goods in a list, weighs what is chosen against what the march can carry, and goes on
 * to the boosts when the load is allowed. Rows report through handleItemAction, and the total is
 * weighed afresh from the shared March data each time, so no sum is kept here. Only the next
 * button writes the sum back to March.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The player chooses what his troops shall carry. The goods' records hold the choice.</summary>
public sealed class SelectResource : MarchStep, IEventHandler
{
    private const float Flash = 1;

    public ScrollList scroll_resource = null!;
    public MarchResourceItem2 ins_ResourceItem = null!;
    public Label tp_l_resource2 = null!, blankTip = null!;
    public Button btn_next = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("ModalTitle.Choose_Resources");
        blankTip.txt = Datas.getArString("March.NO_Resource");
        scroll_resource.Init(ins_ResourceItem);
        scroll_resource.itemDelegate = this;
        btn_next.OnClick = OnNextBtnClick;
        btnClose?.OnClick = OnClose;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var any = March.resourceList.Count > 0;
        blankTip.SetVisible(!any);
        scroll_resource.SetVisible(any);
        btn_next.txt = March.GetNextBtnTxt();
        UpdateData();
        scroll_resource.SetData(March.resourceList);
        scroll_resource.ResetPos();
        // Comes after SetData, because it hands the remaining room to the rows of the list.
        TellRoom();
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == MarchResourceItem2.Chosen) TellRoom();
        else UpdateData();
    }

    public override void UpdateData()
    {
        tp_l_resource2.txt = $"{_Global.NumSimlify(March.WeighGoods())}/{_Global.NumSimlify(March.max_resource)}";
        Paint();
    }

    /// <summary>
    /// A load equal to the limit keeps the normal colour; only more than the limit is red.
    /// </summary>
    private void Paint() => tp_l_resource2.SetNormalTxtColor(March.max_resource < March.WeighGoods() ? FontColor.Red : FontColor.TabNormal);

    /// <summary>When nothing more can be loaded, the total is red for a moment.</summary>
    private void TellRoom()
    {
        var room = March.max_resource - March.WeighGoods();
        scroll_resource.ForEachItem(row =>
        {
            (row as MarchResourceItem2)?.SetRoom(room);
            return true;
        });
        // With a limit of 500, a load of 500 leaves room 0 and flashes, then Paint restores the
        // normal colour; a load of 520 stays red. An empty load does not flash, even where nothing
        // can be carried.
        if (room >= 1 || March.WeighGoods() == 0) return;
        tp_l_resource2.SetNormalTxtColor(FontColor.Red);
        // A Paint still waiting from an earlier flash would end this one too soon.
        Cancel(Paint);
        After(Flash, Paint);
    }

    private void OnNextBtnClick()
    {
        var chosen = March.WeighGoods();
        // REASSIGN may go without goods, as troops can move alone.
        if (chosen < 1 && March.march_type != MarchType.REASSIGN) Refuse("Error.March_NeedResources");
        else if (chosen > March.max_resource) Refuse("Error.March_ResourceLimited");
        else
        {
            March.select_resources = chosen;
            ToBoosts();
        }
    }

    /// <summary>
    /// The troops screen, if there is one, is told after the pop that the goods may have changed;
    /// the back button takes the same way.
    /// </summary>
    private void OnClose()
    {
        MenuMgr.Instance.PopMenu(menuName);
        (MenuMgr.Instance.getMenu("ChooseTroops") as ChooseTroops)?.handleItemAction(Constant.Action.MARCH_RESOURCE_SELECT, null);
    }

    public override bool OnBackButton()
    {
        OnClose();
        return true;
    }

    public override void Update()
    {
        base.Update();
        scroll_resource.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        scroll_resource.Draw();
        tp_l_resource2.Draw();
        btn_next.Draw();
        blankTip.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll_resource.Clear();
    }
}
