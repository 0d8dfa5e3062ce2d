/*
 * Shows the alliance's officers in a scrolling list under three column heads. Init prepares the
 * list once, and showLeaders fills it from the current officers.
 */
namespace Highmarch.Client;

/// <summary>The officers, the leader first.</summary>
public sealed class Info2_Leaders : ComposedUIObj
{
    public Label l_bg1 = null!, tl1 = null!, tl2 = null!, tl3 = null!;
    public ScrollList scroll_list = null!;
    public LeadersItem ins_leaderItem = null!;

    public override void Init()
    {
        base.Init();
        (tl1.txt, tl2.txt, tl3.txt) = (Datas.getArString("Common.Name"), Datas.getArString("Common.Cities"), Datas.getArString("Common.Might"));
        scroll_list.Init(ins_leaderItem);
        foreach (var part in (UIObject[])[l_bg1, tl1, tl2, tl3, scroll_list]) addUIObject(part);
    }

    /// <summary>
    /// Sorts ascending by positionType into a new list; officers of equal position keep their
    /// order, and a missing officer list gives no rows.
    /// </summary>
    public void showLeaders() => scroll_list.SetData((Alliance.Instance.allianceOfficers ?? []).OrderBy(officer => officer.positionType).ToList());

    public override void Update() => scroll_list.Update();
}
