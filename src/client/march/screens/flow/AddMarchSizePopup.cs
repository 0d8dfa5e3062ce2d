/*
 * Lists the items it is given and closes as soon as one of them reports a choice. OnPush fills the
 * list, and handleItemAction pops the screen and sends a notice. That notice carries nothing:
 * ChooseTroops answers it by reading the room for troops anew.
 */
namespace Highmarch.Client;

/// <summary>An item that lets more troops join one march, or none. The choice closes the screen.</summary>
public sealed class AddMarchSizePopup : PopMenu, IEventHandler
{
    public Label line = null!;
    public ScrollList scrollView = null!;
    public MarchSizeBuffItem buffTemplate = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("MachSizePopup.Tiitle");
        line.setBackground("between line", TextureType.DECORATION);
        scrollView.Init(buffTemplate);
        scrollView.itemDelegate = this;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A parameter of another type, or null, gives an empty list.
        scrollView.SetData(param as List<AddMarchSizeData.MarchBuffItemData> ?? []);
        scrollView.ResetPos();
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != Constant.Action.SELECTMARCHSIZEBUFF) return;
        // The popup is popped before the notice goes out, so the answer comes after the request to
        // close.
        MenuMgr.Instance.PopMenu(nameof(AddMarchSizePopup));
        MenuMgr.Instance.sendNotification(Constant.Notice.OnMarchSizeBuffSeleted, null);
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        scrollView.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView.Clear();
    }
}
