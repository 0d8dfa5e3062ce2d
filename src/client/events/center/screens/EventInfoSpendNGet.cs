/*
 * Shows one gem-spending event: its header, a countdown, a progress bar and a scrolling list of
 * reward rows. Init runs first and sets up the parts; SetData then fills them for an event, and
 * may be called again to show another. After that Update follows the phase and the countdown
 * through ShowPhase, and Draw paints the parts inside the page's rect. Clear empties the list and
 * the bar.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page of an event that gives something back for spent gems: how many were spent, and what each milestone brings.</summary>
public sealed class EventInfoSpendNGet : UIObject
{
    public SimpleLabel iconLabel = new(), nameLabel = new(), descLabel = new(), timerLabel = new();
    public Button helpBtn = null!;
    public GameEventSpendNGetProgressComponent progressComponent = null!;
    public ScrollView scrollView = null!;
    /// <summary>The first entry of the list.</summary>
    public Label rewardTip = null!;
    public GameEventSpendNGetRewardItem perMilestoneRewardTemplate = null!;

    private HashObject entry = [];
    private GameEventDetailInfoSpendNGet? data;
    /// <summary>
    /// The time and prize state that ShowPhase last worked from; SetData resets it so that the next
    /// check is not skipped.
    /// </summary>
    private (long, string) shown;

    internal string EventId => _Global.GetString(entry["eventId"]);

    public void Init(NavigatorController nc)
    {
        progressComponent.Init();
        scrollView.Init();
        rewardTip.txt = Datas.getArString("SpendCurrency.RewardDesc");
        // The lambda reads data at the click, so the button opens the rules of the event set last.
        helpBtn.OnClick = () => MenuMgr.Instance.PushMenu("EventRulesMenu", data?.Desc2, "trans_zoomComp");
    }

    public void SetData(HashObject mainData, HashObject detailInfo)
    {
        (entry, data, shown) = (mainData, new(mainData, detailInfo), default);
        (iconLabel.useTile, iconLabel.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(data.ImageName));
        (nameLabel.txt, descLabel.txt) = (data.Name, data.Desc1);
        progressComponent.SetData(data);
        scrollView.clearUIObject(false, false);
        scrollView.Init();
        scrollView.addUIObject(rewardTip);
        // A milestone without rewards gets no row, since a row reads the first reward and would
        // fail on an empty list.
        foreach (var milestone in data.Milestones.Where(milestone => milestone.Rewards.Count > 0))
        {
            var row = Copies.Of(perMilestoneRewardTemplate);
            row.Init();
            row.SetRowData(data.Id, milestone);
            scrollView.addUIObject(row);
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        ShowPhase();
    }

    public override void Update()
    {
        ShowPhase();
        scrollView.Update();
    }

    private void ShowPhase()
    {
        // Update comes here each time, yet the text is built again only when the second or the
        // prize changes.
        var now = (GameMain.unixtime, _Global.GetString(entry["prize"]));
        if (now == shown) return;
        shown = now;
        var phase = EventPhase.Of(entry, GameMain.unixtime);
        // Update does not look at visible, so a page hidden here can show again in a later phase.
        SetVisible(phase.At != EventPhase.Step.Over);
        var text = Datas.getArString(phase.Text);
        timerLabel.txt = phase.Until == 0 ? text
            : $"{text} <color={_Global.ColorToString(FontMgr.GetColorFromTextColorEnum(FontColor.Red))}>{_Global.timeFormatStrPlus(phase.Until - GameMain.unixtime)}</color>";
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        iconLabel.Draw();
        nameLabel.Draw();
        descLabel.Draw();
        timerLabel.Draw();
        progressComponent.Draw();
        scrollView.Draw();
        helpBtn.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        scrollView.clearUIObject();
        progressComponent.Clear();
    }
}
