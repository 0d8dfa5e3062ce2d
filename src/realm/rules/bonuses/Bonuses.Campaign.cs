namespace Highmarch.Realm;

internal sealed partial class Bonuses
{
    /// <summary>Strength for the campaign that a pool holds beyond the usual.</summary>
    public int CampaignStrength => this.OpenVip?.PVE_ENERGY ?? 0;
}
