/*
 * Lists the teleport stars the player owns, so that one can be used on the chosen map place. Init
 * prepares one row as the template of the scroll list, and ShowNow fills the list from MyItems.
 * Each row asks for consent and spends the star by itself, so this menu only shows stock and never
 * handles the choice.
 */
namespace Highmarch.Client;

/// <summary>The items with which the city can move to the place that the player has chosen on the map.</summary>
public sealed class MoveCityMenu : PopMenu
{
    public ScrollList scroll = null!;
    public MoveCityMenuItem item = null!;
    public Label texture_line = null!, empty = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Teleport.TeleportConfirm_Text3");
        empty.txt = Datas.getArString("Common.NoItem");
        item.Init();
        scroll.Init(item);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        ShowNow();
        scroll.ResetPos();
    }

    /// <summary>
    /// One count for each star id, in fixed order and with owned or unowned stars alike, so these
    /// values change when the stock that ShowNow lists changes.
    /// </summary>
    protected override object?[] Now => [.. Constant.ItemId.Stars.Select(star => (object)MyItems.Instance.countForItem(star))];

    protected override void ShowNow()
    {
        // Only stars from the Attack category pass, in the reverse of the order that GetList
        // gives. With none left, the list is emptied and the label for no items appears.
        var owned = MyItems.Instance.GetList(MyItems.Category.Attack).Where(row => Constant.ItemId.Stars.Contains(row.id)).Reverse().ToArray();
        empty.SetVisible(owned.Length == 0);
        scroll.SetData(owned);
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    public override void DrawItem()
    {
        texture_line.Draw();
        scroll.Draw();
        empty.Draw();
    }

    public override void OnPopOver()
    {
        scroll.Clear();
        base.OnPopOver();
    }
}
