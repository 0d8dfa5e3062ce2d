namespace Highmarch.Realm;

internal readonly partial struct Bonuses
{
    private const int AtOnce = 1;

    /// <summary>Seconds to a place of the campaign: some ranks are there at once.</summary>
    public long WayTo(DataTable.PveLevel level) =>
        MarchRules.LevelTime(OpenVip?.PVE_MARCH_SPEEDUP is not (null or 0) ? AtOnce : level.MARCH_TIME, AllianceTroops(BuffTarget.UnitSpeed));

    /// <summary>How much more the ruler brings home from there.</summary>
    public double CampaignGoods => 1 + Technology(TechnologyEffect.CampaignResources);

    /// <summary>Strength for the campaign that a pool holds beyond the usual.</summary>
    public int CampaignStrength => OpenVip?.PVE_ENERGY ?? 0;
}
