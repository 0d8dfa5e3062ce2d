using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Makes the march of an ally shorter, with items for that. It counts its own time and closes when the march has arrived.</summary>
public sealed class SpeedUpMenu4MarchHelp : PopMenu, IEventHandler
{
    private const string Moved = "RefreshTheEndTimeOfMarchLine";
    private static readonly int[] Items = [.. Enumerable.Range(Constant.ItemId.RoadBread, Constant.ItemId.LastRoadBread - Constant.ItemId.RoadBread + 1)];

    public Label? separateLine1, timeTxtLabel, timeIconLabel;
    public PercentBar percentBar = null!;
    public ScrollList listView = null!;
    public SpeedUpItem4MarchHelp speedUpItem = null!;

    private long endTime;
    private int barMaxValue;
    private bool leaving;

    public override void Init()
    {
        base.Init();
        listView.Init(speedUpItem);
        listView.itemDelegate = this;
        title?.txt = Datas.getArString("Common.Speedup");
        separateLine1?.setBackground("between line", TextureType.DECORATION);
        btnClose?.OnClick = () => MenuMgr.Instance.PopMenu("SpeedUpMenu4MarchHelp");
    }

    /// <summary>Takes a <see cref="MarchHelpOffer"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var march = param as MarchHelpOffer ?? new(0, 0);
        var (start, end) = (march.Start, march.End);
        (endTime, barMaxValue, leaving) = (end, (int)(end - start), false);
        percentBar.Init(GameMain.unixtime - start, barMaxValue);
        listView.SetData(Items
            .Select(item => new SpeedUpItem4MarchHelp.Offer(item, march.CanGiveHelp, march.CannotGiveHelp))
            .ToList());
    }

    public override void Update()
    {
        base.Update();
        listView.Update();
        if (endTime - GameMain.unixtime < 1 && !leaving && percentBar.visible) Leave(true);
    }

    protected override void OnSecond()
    {
        var left = (int)Math.Max(0, endTime - GameMain.unixtime);
        timeTxtLabel?.txt = _Global.timeFormatShortStrEx(left, false);
        percentBar.update(barMaxValue - left);
    }

    public override void handleNotification(string? type, object? param)
    {
        if (type == Moved && !leaving) Leave(GameMain.unixtime >= TournamentManager.getInstance().theNewEndTime);
    }

    private void Leave(bool arrived)
    {
        leaving = true;
        close();
        if (arrived) MenuMgr.Instance.PushMessage(Datas.getArString("Alliance.Request_March_Toaster"));
    }

    public void handleItemAction(string action, object? param) { }

    public override void DrawItem()
    {
        separateLine1?.Draw();
        listView.Draw();
        percentBar.Draw();
        timeIconLabel?.Draw();
        timeTxtLabel?.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        listView.Clear();
    }
}
