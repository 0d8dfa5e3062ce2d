/*
 * A popup that lists the items one rank of an event earns. OnPush takes the ranking row as its
 * parameter, turns the row's reward into InventoryInfo entries and hands them to the scroll list,
 * which OnPopOver clears again.
 */
namespace Highmarch.Client;

/// <summary>What one rank earns.</summary>
public class EventRankAwardPreviewMenu : PopMenu
{
    public Label? bg_Line;
    public Label description = null!;
    public ScrollList prizeList = null!;
    public NewSubItem subItem = null!;

    protected readonly List<InventoryInfo> m_prizeDataList = [];

    public override void Init()
    {
        base.Init();
        prizeList.Init(subItem);
        title?.txt = Datas.getArString("EventCenter.Awards");
        btnClose?.OnClick = CloseMenu;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        m_prizeDataList.Clear();
        // Without a row or a reward entry nothing is filled in; a reward entry without children
        // means that the prizes are not settled, and gets a message in place of the list.
        if (param is not HashObject row || row["reward"] is not { } reward) return;
        if (!reward.HasChildren)
        {
            description.txt = Datas.getArString("EventCenter.AwardsNotYetDetermined");
            return;
        }
        description.txt = Datas.getArString("EventCenter.RankRewards").Replace("{0}", _Global.GetString(row["rank"]), StringComparison.Ordinal);
        foreach (var (_, item) in reward) m_prizeDataList.Add(new() { id = _Global.INT32(item["id"]), quant = _Global.INT64(item["num"]) });
        prizeList.SetData(m_prizeDataList);
    }

    public override void Update() => prizeList.Update();

    public override void DrawItem()
    {
        bg_Line?.Draw();
        prizeList.Draw();
        description.Draw();
    }

    public override void OnPopOver()
    {
        prizeList.Clear();
        base.OnPopOver();
    }

    public void CloseMenu() => close();
}
