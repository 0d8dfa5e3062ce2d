/*
 * Lists the members by name and might, and hands the lead to the one picked. OnPush asks for the
 * names at each opening and passes the answer straight to scroll_list. A row's action comes back
 * through handleItemAction, which sends the request; the message and the closing wait for its
 * callback, so the menu stays open until then.
 */
namespace Highmarch.Client;

/// <summary>The leader gives the lead to another member.</summary>
public sealed class AssignLeaderMenu : PopMenu, IEventHandler
{
    private const int Resigns = 6;

    public Label l_name = null!, l_might = null!, line = null!;
    public ScrollList scroll_list = null!;
    public AllianceLeaveItem ins_leadItem = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("ResignAlliance.Assign_Leader");
        (l_name.txt, l_might.txt) = (Datas.getArString("Common.Name"), Datas.getArString("Common.Might"));
        line.setBackground("between line", TextureType.DECORATION);
        scroll_list.Init(ins_leadItem);
        scroll_list.itemDelegate = this;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Alliance.Instance.reqAllianceMemberNames(scroll_list.SetData);
    }

    public void handleItemAction(string action, object? param)
    {
        // The action's name isn't looked at: whatever a row sends with a HashObject counts as the
        // choice.
        if (param is HashObject member)
            Alliance.Instance.reqAllianceNewChancellor(_Global.INT32(member["userId"]), _Global.GetString(member["displayName"]), Resigns, () =>
            {
                MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Alliance_AssignSucess"));
                close();
            });
    }

    public override void Update()
    {
        base.Update();
        scroll_list.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        l_name.Draw();
        l_might.Draw();
        scroll_list.Draw();
    }

    public override void OnPopOver()
    {
        // Emptied on leaving, as OnPush asks for the names anew.
        scroll_list.Clear();
        base.OnPopOver();
    }
}
