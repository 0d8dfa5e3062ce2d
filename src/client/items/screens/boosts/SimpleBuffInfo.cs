/*
 * Shows one boost in a popup and keeps its text and time current. OnPush copies the note into
 * fields, and Show derives the labels from them, once at opening and again on every Update, so the
 * switch from running to ended needs no event.
 */
namespace Highmarch.Client;

/// <summary>One boost of a campaign or the map: what it does, and how long or how often it still does that.</summary>
public sealed class SimpleBuffInfo : PopMenu
{
    public Label lbSep = null!, lbIcon = null!, lbDesc = null!, timeIcon = null!, timeLabel = null!;

    /// <summary>
    /// The first is shown once the boost is over, the second while it runs.
    /// </summary>
    private string desc1 = "", desc2 = "";
    private long timestamp;
    private int remainCount;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.Buff");
        lbSep.setBackground("between line", TextureType.DECORATION);
        lbIcon.useTile = true;
    }

    /// <param name="param">A <see cref="BuffNote"/>.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var told = param as BuffNote ?? new("", "", "");
        lbIcon.tile = TextureMgr.Instance.IconSpt.GetTile(told.Icon);
        (desc1, desc2) = (told.Ended, told.Running);
        (timestamp, remainCount) = (told.EndTime, told.RemainCount);
        Show();
    }

    public override void Update()
    {
        base.Update();
        Show();
    }

    private void Show()
    {
        // A count left is enough, whatever the time. With remainCount 3 the label tells the 3 and
        // the clock is hidden; with 0 the clock decides, and the boost is over as soon as the time
        // equals timestamp.
        var runs = remainCount > 0 || GameMain.unixtime < timestamp;
        lbDesc.txt = runs ? desc2 : desc1;
        timeLabel.txt = remainCount > 0 ? Datas.getArString("Grimoire.times") + Text(remainCount) : runs ? _Global.timeFormatStr(timestamp - GameMain.unixtime) : "";
        timeIcon.SetVisible(runs && remainCount == 0);
    }

    public override void DrawItem()
    {
        lbSep.Draw();
        lbIcon.Draw();
        lbDesc.Draw();
        timeIcon.Draw();
        timeLabel.Draw();
    }
}
