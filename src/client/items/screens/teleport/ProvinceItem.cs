/*
 * Shows one province as a row with a tick or an empty box. A press does not change the row; it
 * sends the province to the delegate, and the screen that owns the list sets the selected flag,
 * which the row reads when it next draws.
 */
namespace Highmarch.Client;

/// <summary>A province that can be chosen.</summary>
public sealed class ProvinceItem : ListItem
{
    public const string Chosen = "province_select";

    public Label back = null!, box = null!, tick = null!;

    private TeleportProvince.Province? province;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        // The field is read at the moment of the press, so a row that was given new data sends its
        // present province.
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction(Chosen, province);
    }

    public override void SetRowData(object? data)
    {
        province = data as TeleportProvince.Province;
        title?.txt = province?.name ?? "";
    }

    public override void DrawItem()
    {
        btnSelect?.Draw();
        back.Draw();
        title?.Draw();
        // A row without a province fails the pattern too and draws the empty box.
        if (province is { selected: true }) tick.Draw();
        else box.Draw();
    }
}
