/*
 * Fills and draws one knight's row in a list to choose from. SetRowData hands the knight to the
 * base's Show, which keeps him in data and returns the numbers for the experience text and bar. A
 * click on the toggle or on the area beside it goes to the list's handler. The row doesn't store
 * the choice itself: DrawMore copies it from the knight's record at each draw.
 */
namespace Highmarch.Client;

/// <summary>A knight to choose for a march. He can also be taught here.</summary>
public sealed class MarchGeneralItem2 : MarchGeneralItem
{
    public ToggleButton toggle_button = null!;
    public Label l_per = null!;
    /// <summary>Over the portrait: it opens all that is known about him.</summary>
    public Button btn_img = null!;
    public SimpleLabel l_info = null!;
    public Button btn_exp = null!, area_Btn = null!;
    public PercentBar p_bar = null!;

    public override void Init()
    {
        base.Init();
        p_bar.Init(50, 100);
        l_info.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("infor_icon", TextureType.DECORATION);
        btn_img.OnClick = onClickImg;
        (btn_exp.txt, btn_exp.OnClickWithParam) = (Datas.getArString("Common.PlusExp_button"), buttonHandler);
        area_Btn.OnClickWithParam = areaClick;
        // The area ends 20 before the experience button, so a button at X 400 leaves it 380 wide.
        // The sizes of the row and the button must be set before Init.
        area_Btn.rect = new(0, 0, btn_exp.rect.X - 20, rect.Height);
    }

    public override void SetRowData(object? data)
    {
        if (data is not GeneralInfoVO row) return;
        // A knight who serves only in the alliance war gets a disabled button.
        btn_exp.EnableGreenButton(!row.bAvaOnly);
        toggle_button.valueChangedFunc = valueChangedFunc;
        toggle_button.SetSelected(false);
        // With learned = [30, 4, 200] the text is 30/200 and the bar gets the same two numbers;
        // the 4 is his level, which Show writes.
        var learned = Show(row);
        l_per.txt = $"{_Global.NumFormat(learned[0])}/{_Global.NumFormat(learned[2])}";
        p_bar.Init(learned[0], learned[2]);
    }

    public void areaClick(object? param)
    {
        if (data is { selected: false }) valueChangedFunc(true);
    }

    public void valueChangedFunc(bool b)
    {
        // Turning the toggle off is not reported, and the next draw ticks it again while the
        // record is still selected.
        if (b) handlerDelegate?.handleItemAction(Constant.Action.MARCH_GENERAL_SELECT, data);
    }

    public void buttonHandler(object? param) => GenExpBoostMenu.Open(data?.knightId ?? 0);
    public void onClickImg() => MenuMgr.Instance.PushMenu("KnightInformationPopMenu", _Global.GetString(data?.knightId), KnightViews.Zoom);

    protected override void DrawMore()
    {
        toggle_button.selected = data is { selected: true };
        toggle_button.Draw();
        l_info.Draw();
        btn_img.Draw();
        area_Btn.Draw();
        btn_exp.Draw();
        p_bar.Draw();
        l_per.Draw();
    }
}
