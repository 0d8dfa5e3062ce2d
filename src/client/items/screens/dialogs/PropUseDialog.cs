/*
 * Lists the speed-up props in a scroll list whose rows follow the pattern of ins_propItem. Init
 * prepares the list, OnPush fills it, Update drives it and OnPopOver empties it.
 */
namespace Highmarch.Client;

/// <summary>The hourglasses that make jobs shorter: which the player has, and what the others cost.</summary>
public sealed class PropUseDialog : WYXMenu
{
    public Label l_title = null!, l_time = null!;
    public ScrollList propScroll = null!;
    public Button btn_close = null!;
    public PropItem ins_propItem = null!;

    public override void Init()
    {
        base.Init();
        propScroll.Init(ins_propItem);
        btn_close.OnClick = () => MenuMgr.Instance.PopMenu(nameof(PropUseDialog));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        propScroll.SetData(Prop.Instance.getSpeedUpPropList());
        // Without this a dialog opened again could start where the player last scrolled to.
        propScroll.ResetPos();
    }

    public override void Update() => propScroll.Update();

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[propScroll, l_title, l_time, btn_close]) part.Draw();
    }

    public override void OnPopOver()
    {
        // The rows are dropped on leaving; the next OnPush fetches the list anew.
        propScroll.Clear();
        base.OnPopOver();
    }
}
