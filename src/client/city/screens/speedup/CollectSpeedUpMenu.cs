namespace Highmarch.Client;

/// <summary>Makes a march that gathers shorter, with items only.</summary>
public sealed class CollectSpeedUpMenu : SpeedUpScreen
{
    protected override bool Vanishes(int itemId) => itemId > SpeedUpItems.BaseItems
        && itemId is not (Constant.ItemId.Mule or Constant.ItemId.TeamOfMules or Constant.ItemId.Sickle or Constant.ItemId.GoldenSickle);

    protected override int KindOf(QueueItem job) => SpeedUpKinds.Of(job) ?? job switch
    {
        MarchVO { marchType: Constant.MarchType.COLLECT } => SpeedUp.PLAYER_ACTION_COLLECTMARCH,
        MarchVO { marchType: Constant.MarchType.COLLECT_RESOURCE } => SpeedUp.RLAYER_ACTION_COLLECT_RESOURCE_MARCH,
        _ => SpeedUp.PLAYER_ACTION_MARCH,
    };

    protected override void Offer()
    {
        if (speedUpData is not { } job) return;
        if (typeId == SpeedUp.PLAYER_ACTION_COLLECTMARCH) OfferFor("Newresource.march_operate_title", Constant.ItemId.Sickle, Constant.ItemId.GoldenSickle);
        else if (typeId == SpeedUp.RLAYER_ACTION_COLLECT_RESOURCE_MARCH) OfferFor("ResourceCollection.march_operate_title", Constant.ItemId.Mule, Constant.ItemId.TeamOfMules);
        else List(SpeedUpKinds.Hourglasses(job.timeRemaining));
    }

    private void OfferFor(string name, params int[] items)
    {
        title?.txt = Datas.getArString(name);
        List(items);
    }
}
