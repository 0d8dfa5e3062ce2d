/*
 * Lets a knight of rank use a lesson together with the further items that it takes. OnPush stores
 * the knight and lesson, ShowNow works out the needs and sets the button, and OnBoostExp sends the
 * choice to the server. GetReqItemDataListByID is the one source of the needs, shared with
 * LacksMore, which answers without the page being open. Only the first need in the list is checked
 * and spent.
 */
namespace Highmarch.Client;

/// <summary>A knight of rank needs further items for each level that he learns.</summary>
public sealed class KnightMulitItemExpBoostMenu : PopMenu
{
    private const int ToStarLevel = 4;

    public Button boostExpBtn = null!;
    public Label lineLabel = null!;
    public ScrollList scrollList = null!;
    public KnightMulitItemExpBoostMenuItem expBoostItem = null!;
    public int knightID, item01ID, item02ID, item02RequireCount;

    public override void Init()
    {
        base.Init();
        scrollList.Init(expBoostItem);
        lineLabel.setBackground("between line", TextureType.DECORATION);
        title?.txt = Datas.getArString("Generals.Experience");
        (boostExpBtn.txt, boostExpBtn.OnClick) = (Datas.getArString("Knight.Levelup_Button"), OnBoostExp);
    }

    /// <param name="Item">The lesson with which he begins.</param>
    public sealed record Argument(int Knight, int Item);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        scrollList.Clear();
        // A wrong argument gives zeros, which keep the button disabled. The second item is reset
        // too, because ShowNow leaves it alone when nothing is needed.
        var asked = param as Argument ?? new(0, 0);
        (knightID, item01ID, item02ID, item02RequireCount) = (asked.Knight, asked.Item, 0, 0);
        ShowNow();
        // Done here and not in ShowNow, so that showing the needs again doesn't itself send the
        // list to the top.
        scrollList.ResetPos();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(item02ID)];

    protected override void ShowNow()
    {
        var needed = GetReqItemDataListByID(knightID, item01ID);
        var first = needed.FirstOrDefault();
        if (first != null) (item02ID, item02RequireCount) = (first.ID, first.requireNum);
        scrollList.SetData(needed);
        // Needs a lesson and enough of the first item: 3 owned of 3 enables the button, 2 of 3
        // does not, and an empty list does not either.
        boostExpBtn.EnableBlueButton(item01ID != 0 && first != null && first.currentNum >= first.requireNum);
        resetLayout();
    }

    /// <summary>Whether a knight of rank could not use the lesson, because what it takes beside it is missing.</summary>
    public static bool LacksMore(int kid, int item) => GearManager.Instance.GearKnights.GetKnight(kid)?.IsTier() == true
        && GetReqItemDataListByID(kid, item).FirstOrDefault() is { } need && need.currentNum < need.requireNum;

    /// <summary>The highest item first: only that one is used up.</summary>
    public static List<KnightMulitItemExpBoostMenuItemData> GetReqItemDataListByID(int kid, int item)
    {
        // An unknown knight or a missing table gives an empty list, not null.
        if (GearManager.Instance.GearKnights.GetKnight(kid) is not { } knight || GameMain.GdsManager.GetGds<GDS_KnightLevelUpItems>() is not { } table) return [];
        // The level that the lesson leads to; an item not listed as leading to a star level counts
        // as 0.
        var target = GameMain.GdsManager.GetGds<GDS_KnightTraining>()?.GetItemDicByType(ToStarLevel).GetValueOrDefault(item) ?? 0;
        return KnightRules.LevelUpItems(table.GetItems(), knight.Level, target).ConvertAll(need => new KnightMulitItemExpBoostMenuItemData
        {
            ID = need.Item, currentNum = (int)MyItems.Instance.countForItem(need.Item), requireNum = need.Count, tier = knight.GetKnightTier(),
        });
    }

    public void OnBoostExp()
    {
        // Each of the four must be set, so nothing is sent before ShowNow has found a need.
        if (knightID == 0 || item01ID == 0 || item02ID == 0 || item02RequireCount == 0) return;
        // Kept in locals because the fields may belong to another knight when the reply arrives.
        var (kid, item) = (knightID, item01ID);
        var choice = new Dictionary<string, int> { ["item01ID"] = item, ["item01Count"] = 1, ["item02ID"] = item02ID, ["item02Count"] = item02RequireCount, ["knightID"] = kid };
        General.Instance.UseMulitItemExpBoost(choice, () =>
        {
            // Success closes this page and the list of lessons before the message and the refresh;
            // a refusal is given only the closing of this page, so the lessons stay open.
            MenuMgr.Instance.PopMenu(nameof(KnightMulitItemExpBoostMenu));
            MenuMgr.Instance.PopMenu(nameof(GenExpBoostMenu));
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.General_AddExpOk").Replace("%1$s", Datas.getArString("itemName.i" + _Global.GetString(item))));
            KnightViews.Refresh(kid, taught: true);
        }, told => KnightViews.ShowRefusal(told, () => MenuMgr.Instance.PopMenu(nameof(KnightMulitItemExpBoostMenu))));
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        lineLabel.Draw();
        scrollList.Draw();
        boostExpBtn.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Drops the rows once the page has gone; OnPush clears them again before it fills the
        // list.
        scrollList.Clear();
    }
}
