/*
 * Lists the items that speed up gathering and counts down the boost that is running. OnPush picks
 * the carmot or the general gathering page by the type of goods and keeps its end time, from which
 * OnSecond works out the time left.
 */
namespace Highmarch.Client;

/// <summary>What makes those faster who gather on a tile, and how long that lasts.</summary>
public sealed class MarchRoziriBuffMenu : PopMenu
{
    public ScrollList scrollView = null!;
    public Label line = null!, time = null!, noItemDesc = null!;
    public BuffSubMenuItem item = null!;

    private bool isCarmot;
    /// <summary>
    /// The moment the boost ends, on the same clock as GameMain.unixtime; 0 when there is no page,
    /// which hides the countdown.
    /// </summary>
    private long endTimer;

    public override void Init()
    {
        base.Init();
        line.setBackground("between line", TextureType.DECORATION);
        noItemDesc.txt = Datas.getArString("ResourceCollect.SpeedUp_None");
        scrollView.Init(item);
    }

    /// <summary>Takes the goods of the tile, a <see cref="CollectResourcesInfo"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Anything but carmot goods, null included, is treated as ordinary gathering.
        isCarmot = param is CollectResourcesInfo { resourcesType: CollectionResourcesMgr.Carmot };
        title?.txt = Datas.getArString(isCarmot ? "Roziri.SpeedUp_Text3" : "ResourceCollect.SpeedUp_Text2");
        var page = isCarmot ? BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT, BuffSlot.Carmot)
            : BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT, BuffSlot.Gathering);
        endTimer = page?.endTime ?? 0;
        var items = page?.items ?? [];
        noItemDesc.SetVisible(items.Count == 0);
        scrollView.SetData(items);
        scrollView.ResetPos();
    }

    protected override void OnSecond()
    {
        // An end at 1000 and a clock at 940 leave 60; once the end has passed, Max holds the value
        // at 0 and the label disappears.
        var left = Math.Max(0, endTimer - GameMain.unixtime);
        time.SetVisible(left > 0);
        time.txt = Datas.getArStringWithParams(isCarmot ? "Roziri.SpeedUp_Text1" : "ResourceCollect.SpeedUp_Text1", _Global.timeFormatStr(left));
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Action.CLOSE_MARCHROZIRIBUFF_MENU) MenuMgr.Instance.PopMenu(menuName);
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        time.Draw();
        scrollView.Draw();
        noItemDesc.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView.Clear();
    }
}
