using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The way into the dungeon tells how long it is open, or when it will be.</summary>
public sealed class AllianceBossSlot : Component
{
    private long shown = -1;

    protected override void OnFrame() => Tell();

    internal void Tell()
    {
        // PERF: the text changes once a second.
        if (shown == GameMain.unixtime || Object.Child("AllianceBoss/LeftTimeObj/LeftTime")?.Get<Caption>() is not { } text) return;
        shown = GameMain.unixtime;
        var left = AllianceBossController.Instance.GetShowTime();
        text.Text = _Global.INT32(left["type"]) == 3 ? Datas.getArString("Event.End_Title") : _Global.timeFormatShortStrNotNull(_Global.INT32(left["time"]), false);
    }
}
