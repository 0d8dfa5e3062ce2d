/*
 * Shows how many rolls the player has made, a bar with the stages and a row for each stage's
 * prize. SetData requests the figures and ViewEventDetail builds the page from them, so ready data
 * can be shown without a request. Each row is a WheelGameTheCumulativeRewardItem that claims its
 * own prize and updates its button. Both classes ask WheelGameTurnplate for the time left, as
 * claiming ends with the wheel.
 */
using Highmarch.Engine;
using Info = Highmarch.Client.GameEventDetailInfoSpendNGet;

namespace Highmarch.Client;

/// <summary>How often the player has turned the wheel, and what that brings.</summary>
public sealed class WheelGameTheCumulativeRewards : UIObject
{
    public Label iconLabel = null!, nameLabel = null!, timerLabel = null!, panel = null!, spendNGetGemsSpentLabel = null!, rewardTip = null!;
    public Button helpBtn = null!;
    public MilestoneBar bar = null!;
    public WheelGameTheCumulativeRewardItem wheelRewardItem = null!;
    public ScrollView scrollView = null!;

    private int wheel;

    public override void Init()
    {
        nameLabel.txt = Datas.getArString("WheelGame.Accumulatetittle");
        helpBtn.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "one_context", key = Datas.getArString("WheelGame.TextRewardDescribe"), name = Datas.getArString("WheelGame.Accumulatetittle") },
            "trans_horiz");
        bar.Init();
        scrollView.Init();
    }

    public void SetData(int wheelID)
    {
        wheel = wheelID;
        VeskNet.WheelGameCumulative(wheelID, reply =>
        {
            if (Alive && reply["data"] is { } data) ViewEventDetail(data);
        }, _ => { });
    }

    /// <summary>The stages stand at equal distances, the last at the end.</summary>
    public void ViewEventDetail(HashObject data)
    {
        var spins = _Global.INT32(data["participationCount"]);
        // The number in the data replaces the one from SetData, so the timer and the claims follow
        // the wheel that the rows belong to.
        wheel = _Global.INT32(data["wheelid"]);
        spendNGetGemsSpentLabel.txt = Datas.GetFormattedString("WheelGame.Spins", spins);
        scrollView.clearUIObject(false, false);
        scrollView.Init();
        // The list was emptied above, so the tip has to be added again; coming first, it stands
        // over the rows.
        scrollView.addUIObject(rewardTip);
        var needed = new List<int>();
        foreach (var stage in EventCenterUtils.Elements(data["reward"]))
        {
            var required = _Global.INT32(stage["required"]);
            // Added before the prize is read: a stage whose prize is unreadable gets no row but
            // still counts. The bar keeps its mark, and the later rows keep the stage number they
            // claim with.
            needed.Add(required);
            if (PrizeText.Read(_Global.GetString(stage["list"])) is not [var prize, ..]) continue;
            var received = _Global.INT32(stage["receive"]) == 1;
            var row = Copies.Of(wheelRewardItem);
            row.Init();
            row.SetRowData(wheel,
                new Info.Milestone(prize.Item, required,
                    [new Info.Reward(prize.Item, received ? 0 : (int)prize.Count, _Global.INT32(stage["canCollected"]) == 1)],
                    needed.Count - 1));
            scrollView.addUIObject(row);
        }
        // With four stages the marks stand at 0.25, 0.5, 0.75 and 1.
        bar.Show(Fill(spins, needed), needed.Count, needed, i => (i + 1f) / needed.Count);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    /// <summary>In stages: so many are reached, and the last one is the end.</summary>
    internal static int Fill(int spins, List<int> needed) => needed.FindLastIndex(required => spins >= required) + 1;

    public override void Update()
    {
        timerLabel.txt = WheelGameTurnplate.TimeLine(wheel);
        rewardTip.txt = Datas.getArString(WheelGameTurnplate.TimeLeftOf(wheel) > 0 ? "WheelGame.RewardDesc" : "WheelGame.RewardsSent");
        scrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[iconLabel, nameLabel, timerLabel, helpBtn, panel, spendNGetGemsSpentLabel, bar, scrollView]) part.Draw();
        Gui.Current.EndGroup();
    }

    public void OnPop()
    {
        scrollView.clearUIObject();
        bar.Clear();
    }
}

/// <summary>What a number of rolls brings.</summary>
public sealed class WheelGameTheCumulativeRewardItem : MilestoneRewardItem
{
    private int wheel;

    public int Stage => milestone.Stage;

    public void SetRowData(int wheel, Info.Milestone stage)
    {
        // Set before Show, because CanClaim and the claim itself depend on the wheel.
        this.wheel = wheel;
        Show(stage);
    }

    protected override string Title => Datas.GetFormattedString("WheelGame.Stage", Stage + 1, milestone.GemsCount);
    /// <summary>What has not been claimed when the wheel goes comes by mail.</summary>
    protected override bool CanClaim => reward.CumulativeCondition && WheelGameTurnplate.TimeLeftOf(wheel) > 0;
    /// <summary>
    /// The server gets the stage counted from 0, while Title shows it counted from 1.
    /// </summary>
    protected override void OnClaimButton() => VeskNet.WheelGameCumulativeReward(wheel, Stage, OnClaimSuccess);

    public override void Update()
    {
        base.Update();
        // The wheel can end while the row is on screen; a button that is still enabled is then
        // brought up to date.
        if (!claimButton.disabled && !CanClaim) UpdateClaim();
    }

    public void OnClaimSuccess(HashObject result)
    {
        // The amount is needed here, so it is set to 0 afterwards. The prize is taken even if the
        // row is gone by the time the reply arrives; just the button needs a living row.
        Take(reward.ItemId, reward.ClaimableNum);
        (reward.ClaimableNum, reward.CumulativeCondition) = (0, false);
        if (Alive) UpdateClaim();
    }
}
