namespace Highmarch.Client;

/// <summary>Makes a march that gathers shorter, with items only.</summary>
public sealed class CollectSpeedUpMenu : SpeedUpScreen
{
    protected override bool Vanishes(int itemId) => itemId is > 7 and not (4311 or 4312 or 6851 or 6852);

    protected override int KindOf(QueueItem job) => SpeedUpKinds.Of(job) ?? job switch
    {
        MarchVO { marchType: 20 } => SpeedUp.PLAYER_ACTION_COLLECTMARCH,
        MarchVO { marchType: 23 } => SpeedUp.RLAYER_ACTION_COLLECT_RESOURCE_MARCH,
        _ => SpeedUp.PLAYER_ACTION_MARCH,
    };

    protected override void Offer()
    {
        if (speedUpData is not { } job) return;
        if (typeId == SpeedUp.PLAYER_ACTION_COLLECTMARCH) OfferFor("Newresource.march_operate_title", 6851, 6852);
        else if (typeId == SpeedUp.RLAYER_ACTION_COLLECT_RESOURCE_MARCH) OfferFor("ResourceCollection.march_operate_title", 4311, 4312);
        else List(SpeedUpKinds.Hourglasses(job.timeRemaining));
    }

    private void OfferFor(string name, params int[] items)
    {
        title?.txt = Datas.getArString(name);
        List(items);
    }
}
