namespace Highmarch.Client;

/// <summary>The items that teach a knight; which ones serve depends on his level.</summary>
public sealed partial class GenExpBoostMenu : PopMenu
{
    public Label lineLabel = null!, infoLabel = null!;
    public ScrollList listView = null!;
    public GenExpBoostItem genExpBoostItem = null!;
    /// <summary>Whether the page says that there is nothing to use.</summary>
    public bool isDrawTipInfo = true;

    private int knightID;

    /// <summary>An item, whom it is for, and at what price it is sold now.</summary>
    internal sealed record Lesson(int Item, int Knight, HashObject Goods);

    public override void Init()
    {
        InitParamsFromSeed();
        base.Init();
        listView.Init(genExpBoostItem);
        lineLabel.setBackground("between line", TextureType.DECORATION);
        title?.txt = Datas.getArString("Generals.Experience");
        infoLabel.txt = Datas.getArString("Generals.TrainingUseTips");
    }

    public static void Open(int knight) => MenuMgr.Instance.PushMenu(nameof(GenExpBoostMenu), knight, KnightViews.Zoom);

    /// <param name="param">The knight.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        listView.Clear();
        var asked = knightID = _Global.INT32(param);
        Shop.Instance.ShowOffers(() =>
        {
            if (asked == knightID) resetDisplay();
        });
    }

    public void resetDisplay()
    {
        var rows = Serving(knightID).Select(item => new Lesson(item, knightID, Shop.Instance.getItem(GeneralGoods, item))).ToArray();
        isDrawTipInfo = rows.Length == 0;
        listView.SetData(rows);
        listView.ResetPos();
        resetLayout();
    }

    public override void Update()
    {
        base.Update();
        listView.Update();
    }

    public override void DrawItem()
    {
        lineLabel.Draw();
        if (isDrawTipInfo) infoLabel.Draw();
        else listView.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        knightID = 0;
        listView.Clear();
    }
}
