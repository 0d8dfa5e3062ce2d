/*
 * Lists the hidden bosses together with the player's total of stars. Init gives the list its row
 * template, OnPush fills the list from PveController, and OnPopOver empties it. In between, Update
 * and DrawItem pass each frame on to it.
 */
namespace Highmarch.Client;

/// <summary>All bosses who hide along the road, and how many stars the player has to bring them out.</summary>
public sealed class HidenBossMenu : PopMenu
{
    public Label? desc1, desc2, desc3, line, topFrame, star;
    public ScrollList? list;
    public HidenBossItem? item;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = () => MenuMgr.Instance.PopMenu("HidenBossMenu");
        title?.txt = Datas.getArString("Campaign.HiddenBoss_Title");
        desc1?.txt = Datas.getArString("Campaign.HiddenBoss_Text");
        desc2?.txt = Datas.getArString("Campaign.HiddenBoss_SubTitle");
        line?.setBackground("Brown_Gradients", TextureType.DECORATION);
        topFrame?.setBackground("Quest_kuang", TextureType.DECORATION);
        star?.setBackground("BIGstar", TextureType.ICON);
        item?.Init();
        // The list makes its rows from this item, so without one it is not set up.
        if (item != null) list?.Init(item);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Filled anew at each opening, because a row decides whether its boss is locked when it
        // gets its data. The list then goes back to the top, wherever it was left.
        list?.Clear();
        list?.SetData(PveController.Instance.GetHidenBossInfo());
        list?.UpdateData();
        list?.MoveToTop();
        desc3?.txt = _Global.Times(PveController.Instance.GetPveTotalInfo().totalStar);
    }

    public override void Update()
    {
        base.Update();
        list?.Update();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        list?.Clear();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[topFrame, line, desc1, desc2, desc3, star, list]) part?.Draw();
    }
}
