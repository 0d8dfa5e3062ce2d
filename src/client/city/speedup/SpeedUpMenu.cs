/*
 * Picks what a pop-up offers for one job, while the base screen runs the clock, the bar and the
 * closing. On opening, the base stores the job, takes its kind from KindOf and only then has Offer
 * called, which reads that kind. Offer lists the items and, except for rallies, world bosses and
 * gathering, sets up the button that ends the job for gems.
 */
namespace Highmarch.Client;

/// <summary>Makes any timed job shorter, by items or for gems.</summary>
public sealed class SpeedUpMenu : SpeedUpScreen
{
    private const int ListY = 280, RallyListY = 200;

    private bool IsTechnology => speedUpData is { classType: QueueType.TechnologyQueue };
    private bool IsRally => typeId is SpeedUp.PLAYER_ACTION_RALLY or SpeedUp.PLAYER_ACTION_WORLDBOSS;

    protected override bool MayAskForHelp => !IsTechnology && typeId != SpeedUp.PLAYER_ACTION_WORLDBOSS;
    protected internal override int PriceFor(long seconds) => IsTechnology ? SpeedUp.Instance.getTechGemCost(seconds) : base.PriceFor(seconds);
    /// <summary>
    /// A row that stays at count 0 turns into "buy and use"; one that vanishes is dropped when the
    /// base updates its items.
    /// </summary>
    protected override bool Vanishes(int itemId) => itemId > SpeedUpItems.BaseItems && !IsTechnology && !IsRally;

    /// <summary>
    /// The first match wins, so a march that gathers counts as gathering even if it is also in a
    /// rally.
    /// </summary>
    protected override int KindOf(QueueItem job) => SpeedUpKinds.Of(job) ?? job switch
    {
        MarchVO { Gathers: true } => SpeedUp.PLAYER_ACTION_COLLECTMARCH,
        MarchVO { InRally: true } => SpeedUp.PLAYER_ACTION_RALLY,
        MarchVO { worldBossId: not 0 } => SpeedUp.PLAYER_ACTION_WORLDBOSS,
        _ => SpeedUp.PLAYER_ACTION_MARCH,
    };

    protected override void Offer()
    {
        if (speedUpData is not { } job) return;
        listView.rect.Y = IsRally ? RallyListY : ListY;
        // Hidden first, because only the last branch shows it again.
        instantFinishBtn.SetVisible(false);
        if (IsRally) OfferFor("Newresource.march_operate_title", Constant.ItemId.Spurs, Constant.ItemId.GoldenSpurs);
        else if (typeId == SpeedUp.PLAYER_ACTION_COLLECTMARCH) OfferFor("Newresource.march_operate_title", Constant.ItemId.Sickle, Constant.ItemId.GoldenSickle);
        else
        {
            // The price is worked out at the click, not here, since the time left shrinks while
            // the screen is open.
            OfferInstantFinish(() => GemSpending.Confirm(PriceFor(getTimeLeft()), useInstantSpeedUp));
            List(IsTechnology ? SpeedUp.Instance.sortTechSpeedUpItems(job.timeRemaining) : SpeedUpKinds.Hourglasses(job.timeRemaining));
        }
    }

    private void OfferFor(string name, params int[] items)
    {
        title?.txt = Datas.getArString(name);
        List(items);
    }

    private void useInstantSpeedUp()
    {
        if (speedUpData is not { } job || getTimeLeft() < 1) return;       // it may have ended while the player was asked
        var service = SpeedUp.Instance;
        // One reading serves both price and item list, so that the two agree.
        var time = getTimeLeft();
        service.useInstantSpeedUp(typeId, PriceFor(time), IsTechnology ? service.getTechSpeedUpItemListString(time) : service.getItemListString(time), job.id);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        instantFinishBtn.Draw();
        if (instantFinishBtn.visible) gemOnButton?.Draw();
        btn_allianeHelp.Draw();
        l_allianceHelpCount?.Draw();
    }
}
