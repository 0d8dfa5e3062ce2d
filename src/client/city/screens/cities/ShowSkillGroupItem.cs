/*
 * Shows a caption above a list of names and values, and sizes itself to hold them all. SetRowData
 * takes a Cities.Group and passes its rows to an inner list, whose rows are ShowSkillItem.
 */
namespace Highmarch.Client;

/// <summary>A titled group of names and values.</summary>
public sealed class ShowSkillGroupItem : ListItem
{
    private const float title_h = 50, item_h = 35;

    public Label title_name = null!, title_bg1 = null!, title_bg2 = null!, bg = null!;
    public ScrollList scroll = null!;
    public ShowSkillItem item = null!;

    public override void Init()
    {
        base.Init();
        item.Init();
        scroll.Init(item);
    }

    public override void SetRowData(object? data)
    {
        if (data is not Cities.Group group) return;
        title_name.txt = group.Caption;
        // Three rows give 105: the background becomes 50 + 105 + 10 = 165 high and the whole item
        // 185, which leaves a gap of 20 before the next group. The inner list is as high as its
        // rows.
        var height = item_h * group.Rows.Length;
        bg.rect = bg.rect with { Width = 568, Height = title_h + height + 10 };
        scroll.rect = scroll.rect with { Y = title_h, Width = 560, Height = height };
        rect.Height = title_h + height + 30;
        scroll.SetData(group.Rows.Select(row => (object)row).ToArray());
    }

    public override void DrawItem()
    {
        bg.Draw();
        title_bg1.Draw();
        title_bg2.Draw();
        title_name.Draw();
        scroll.Draw();
    }

    public override void OnPopOver()
    {
        scroll.Clear();
        base.OnPopOver();
    }
}
