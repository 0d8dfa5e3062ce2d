namespace Highmarch.Client;

/// <summary>One of the things that an army may do. A tap anywhere takes it.</summary>
public sealed class MarchTypeItem : ListItem
{
    public ToggleButton btn_toggle = null!;
    public Label l_content = null!, line = null!;
    public Button area_Btn = null!;

    private MarchChoice data = new();

    public override void Init()
    {
        base.Init();
        line.setBackground("between line_list_small", TextureType.DECORATION);
        area_Btn.OnClick = Take;
        btn_toggle.valueChangedFunc = on =>
        {
            if (on) Take();
        };
    }

    private void Take()
    {
        if (!data.selected) handlerDelegate?.handleItemAction(Constant.Action.MARCH_TYPE_SELECT, data);
    }

    public override void SetRowData(object? data)
    {
        this.data = data as MarchChoice ?? new();
        l_content.txt = this.data.content;
    }

    public override void DrawItem()
    {
        btn_toggle.SetSelected(data.selected);      // another row may have been taken, or this one tapped again
        area_Btn.Draw();
        btn_toggle.Draw();
        l_content.Draw();
        if (data.line) line.Draw();
    }
}
