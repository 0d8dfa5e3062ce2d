/*
 * Lists the alliances that this one has a diplomatic status with, filtered by three toggles.
 * showDipList opens the page, and filterChange reads dipAllianceList anew, runs it through Chosen
 * and hands the result to rows, which fills the list and the pager. A toggle calls filterChange
 * directly, while TakeNews calls it only when the outcome would differ.
 */
namespace Highmarch.Client;

/// <summary>The alliance's friends and enemies.</summary>
public sealed class Info2_DipView : ComposedUIObj
{
    public NavigatorHead nav_head = null!;
    public Label l_bg1 = null!, tl_1 = null!, tl_3 = null!, tl_4 = null!;
    public ToggleButton tg1 = null!, tg2 = null!, tg3 = null!;
    public ScrollList scroll_list = null!;
    public Dip_ViewItem ins_viewItem = null!;
    public Button4Page b4g = null!;

    private PagedRows<DipAllianceVO> rows = null!;

    public override void Init()
    {
        base.Init();
        rows = new(scroll_list, b4g);
        foreach (var (widget, key) in ((SimpleUIObj, string)[])
            [(tl_1, "Alliance.AllianceNameAndOwner"), (tl_3, "Alliance.Members"), (tl_4, "Common.Status"),
                (tg1, "Alliance.relationFriendly"), (tg2, "Alliance.statusPending"), (tg3, "Alliance.relationHostile")])
            widget.txt = Datas.getArString(key);
        scroll_list.Init(ins_viewItem);
        nav_head.Init();
        nav_head.titleTxt = Datas.getArString("Common.Diplomacy");
        b4g.Init();
        b4g.pageChangedHandler = rows.Show;
        foreach (var toggle in (ToggleButton[])[tg1, tg2, tg3])
        {
            // Ticked before the handler is attached, so that on the first Init this cannot set off
            // filterChange.
            toggle.SetSelected(true);
            toggle.valueChangedFunc = _ => filterChange();
        }
        foreach (var part in (UIObject[])[l_bg1, nav_head, tl_1, tl_3, tl_4, tg1, tg2, tg3, scroll_list, b4g]) addUIObject(part);
    }

    public void showDipList()
    {
        nav_head.updateBackButton();
        filterChange();
    }

    private void filterChange()
    {
        var all = Alliance.Instance.dipAllianceList ?? [];
        // Depends on the unfiltered list: with alliances present but all toggles off, the list
        // stays visible and has no rows.
        scroll_list.SetVisible(all.Length > 0);
        rows.Set(Chosen(all));
    }

    /// <summary>
    /// A status that is neither friendly nor hostile falls to tg2, the pending toggle, so an
    /// unfamiliar value is filed there and not dropped.
    /// </summary>
    private IEnumerable<DipAllianceVO> Chosen(IEnumerable<DipAllianceVO> all) =>
        all.Where(other => other.status switch { DipAllianceVO.Friendly => tg1.selected, DipAllianceVO.Hostile => tg3.selected, _ => tg2.selected });

    /// <summary>Follows what has changed since; else the page stays where it was turned to.</summary>
    public void TakeNews()
    {
        // Compares id and status in order, so a new, missing, moved or changed alliance refills
        // the list, while a change in might alone does not.
        if (!rows.All.Select(Shown).SequenceEqual(Chosen(Alliance.Instance.dipAllianceList ?? []).Select(Shown))) filterChange();

        static (int, int) Shown(DipAllianceVO other) => (other.allianceId, other.status);
    }

    public override void Update() => scroll_list.Update();
}
