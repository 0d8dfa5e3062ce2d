namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
/// <summary>The war of the alliances.</summary>
public sealed partial class AvaManager
{
    public AvaUnits Units { get; } = new();
    public AvaBuff Buff { get; } = new();
    public AvaMarch March { get; } = new();
    public AvaSeed Seed { get; } = new();
    public AvaEvent Event { get; } = new();
    public AvaAlliance Alliance { get; } = new();
    public AvaPlayer Player { get; } = new();
    public AvaInventory Inventory { get; } = new();

    /// <summary>The player has left his alliance: all that he earned there is gone.</summary>
    public void OnLeaveAlliance()
    {
        Player.OnLeaveAlliance();
        Alliance.OnLeaveAlliance();
        UpdateSeed.Instance.update_seed_ajax();
    }

    /// <summary>All members hear of it; who has just joined one does not.</summary>
    private void OnAllianceLevelChanged(long oldLevel, long newLevel)
    {
        if (oldLevel != 0 && newLevel > oldLevel) MenuMgr.Instance?.PushMenu("AllianceLevelUpMenu", Datas.GetFormattedString("Alliance.AllianceUpgradeMessage", newLevel), "trans_immediate");
    }

    public void ReceiveSocketMsg(byte[]? bytes) { }
    public void Init()
    {
        Player.Init();
        Alliance.Init();
        Alliance.OnLevelChanged -= OnAllianceLevelChanged;
        Alliance.OnLevelChanged += OnAllianceLevelChanged;
    }
    public void Update() { }
    public void ClearAll() { }
}
