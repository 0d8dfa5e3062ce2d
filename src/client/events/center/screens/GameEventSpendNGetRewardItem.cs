/*
 * A reward row for gem spending that claims through EventCenter. SetRowData keeps the event's id
 * and shows the milestone; a click sends the id and the index, and OnClaimSuccess books what the
 * reply names.
 */
namespace Highmarch.Client;

/// <summary>What a number of spent gems brings.</summary>
public sealed class GameEventSpendNGetRewardItem : MilestoneRewardItem
{
    private int eventId = -1;

    public int Index => milestone.Index;

    public void SetRowData(int eventId, GameEventDetailInfoSpendNGet.Milestone milestone)
    {
        this.eventId = eventId;
        Show(milestone);
    }

    protected override string Title =>
        $"{Datas.GetFormattedString("SpendCurrency.Reward", Index + 1)} {Datas.GetFormattedString("SpendCurrency.Spend", _Global.NumFormat(milestone.GemsCount))}";
    protected override bool CanClaim => reward.ClaimableNum > 0;

    protected override void OnClaimButton() => EventCenter.Instance.ReqClaimSpendNGetReward(eventId, Index, OnClaimSuccess);

    /// <summary>The bag gets it, even if the page was left meanwhile.</summary>
    public void OnClaimSuccess(HashObject result)
    {
        // Without a first reward in the reply nothing is booked.
        if (result.At("reward", "a0") is not { } won) return;
        var count = _Global.INT32(won["quantity"]);
        Take(_Global.INT32(won["itemId"]), count);
        // Lowered on the object that the milestone itself holds, so the milestone knows of the
        // claim too.
        reward.ClaimableNum -= count;
        if (Alive) UpdateClaim();
    }
}
