namespace Highmarch.Client;

/// <summary>What a next level costs at once, in gems: the full price, and what is asked now. Sales are told by kind.</summary>
internal readonly record struct InstantOffer(long Full, long Now, string Sale)
{
    public const string Buildings = "building", Studies = "research";

    private const string Kind = "b";

    private static HashObject Seed => GameMain.Instance.getSeed();

    /// <summary>Missing resources and nothing else keep the level from being built, so gems may stand for them.</summary>
    public static bool Fills(Building.BuildingInfo info) => Utility.Instance.checkInstantRequire(info.requirements.ToArray());

    /// <summary>The gems for the resources, when these are what is missing.</summary>
    public static float ResourceGems(Building.BuildingInfo info) =>
        Fills(info) ? Utility.Instance.calResouceToGems(Kind, info.requirements.ToArray(), info.curLevel, info.typeId) : 0;

    public static InstantOffer Of(Building.BuildingInfo info)
    {
        var (resources, time) = (ResourceGems(info), Building.Instance.getInstantBuildGem(info.typeId, info.curLevel + 1));
        var rate = Seed["buyUpgradRateBuilding"] is { } told ? _Global.DOULBE64(told) : 1;
        return new(BuildRules.InstantPrice(1, resources, time), BuildRules.InstantPrice(rate, resources, time), Buildings);
    }

    /// <summary>Shows the price while its button is shown, as a sale with its end while there is one.</summary>
    /// <param name="thing">What the button buys (<see cref="Button.IsAbout"/>).</param>
    public void Show(Button button, object thing, Label? price, SaleComponent? sale)
    {
        button.IsAbout(thing, Now);
        var record = Seed.At("upgradeRate", Sale);
        var onSale = _Global.INT32(record?["isShow"]) == 1;
        price?.txt = _Global.NumFormat(Now);
        price?.SetVisible(button.visible && !onSale);
        if (onSale) sale?.setData(Full, Now, _Global.INT64(record!["startTime"]), _Global.INT64(record["endTime"]), 1, false);
        sale?.SetVisible(button.visible && onSale);
        if (sale is { isShowSale: true }) sale.cutTimeLeftLabel();
    }
}
