namespace Highmarch.Realm;

internal sealed partial class Bonuses
{
    /// <summary>How much more the ruler brings home from the campaign.</summary>
    public double CampaignGoods => 1 + this.Technology(TechnologyEffect.CampaignResources);

    /// <summary>Strength for the campaign that a pool holds beyond the usual.</summary>
    public int CampaignStrength => this.OpenVip?.PVE_ENERGY ?? 0;
}
