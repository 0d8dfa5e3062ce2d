namespace Highmarch.Client;

/// <summary>Normal or elite chapters are shown now: a <see cref="Constant.PveType"/>.</summary>
public sealed class CampaignModeEventArgs(int type) : GameEventArgs
{
    public override int Id => (int)EventId.CampaignMode;
    public int Type { get; set; } = type;
}
