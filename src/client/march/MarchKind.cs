using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Client;

/// <summary>What the client knows of a kind of march.</summary>
/// <param name="Name">The key of what it is called.</param>
/// <param name="Way">The key of what its row says on the way, with place and troops. Without one the row tells the status.</param>
/// <param name="Stays">It can stay at its target, from where it turns back when the realm says so.</param>
public sealed record MarchKind(string? Name = null, string? Way = null, bool Stays = false)
{
    private static readonly MarchKind unknown = new();

    private static readonly Dictionary<int, MarchKind> all = new()
    {
        [MarchType.TRANSPORT] = new("Common.Transport", "March.TransportStatus"),
        [MarchType.REINFORCE] = new("Common.Reinforce", "March.ReinforceStatus", Stays: true),
        [MarchType.SCOUT] = new("Common.Scout"),
        [MarchType.ATTACK] = new("Common.Attack", "March.AttackStatus", Stays: true),
        [MarchType.REASSIGN] = new("Common.Reassign", "March.ReassignStatus"),
        [MarchType.SURVEY] = new("Common.SurveyBtn", "OpenPalace.Surveying", Stays: true),
        [MarchType.PVE] = new("Campaign.CampaignTitle"),
        [MarchType.PVP] = new("Common.Attack", "March.AttackStatus"),
        [MarchType.ALLIANCEBOSS] = new("Campaign.CampaignTitle"),
        [MarchType.COLLECT] = new("Newresource.tile_button_gather", Stays: true),
        [MarchType.RALLY_ATTACK] = new("WarHall.Rallying"),
        [MarchType.COLLECT_RESOURCE] = new("Newresource.CollectButton", Stays: true),
    };

    public static MarchKind Of(int type) => all.GetValueOrDefault(type, unknown);
}
