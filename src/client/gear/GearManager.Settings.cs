using System.Globalization;

namespace Highmarch.Client;

// What the player's state tells of gear, and the items that the forge takes.
public sealed partial class GearManager
{
    private const int StonesOfType = 100;

    /// <summary>From which rarity and which level on the forge asks before a piece is fed to another.</summary>
    public int RareTotal { get; private set; }
    public int LevelTip { get; private set; }

    /// <summary>How often skills may be chosen anew, how often for nothing, and what locked skills cost then: for one, two, three.</summary>
    public int MaxGachaResetCount { get; set; }
    public int FreeGachaResetCount { get; set; }
    public int[] GachaLockItemCount { get; set; } = [];

    private static HashObject? Resets => GameMain.Instance.getSeed().At("gearSkillResetCount", "playercount");

    /// <summary>How often the player has drawn skills anew, as his state keeps it.</summary>
    public int PlayerGachaResetCount
    {
        get => _Global.INT32(Resets);
        set => Resets?.Value = value;
    }

    public void UpdateBySeed(HashObject seed)
    {
        if (seed["gear"] is not { } gear) return;
        if (gear["useItemRate"] is { } items) GearSysHelpUtils.UseItemRate = _Global.FLOAT(items);
        if (gear["useToolsRate"] is { } tools) GearSysHelpUtils.UseToolsRate = _Global.FLOAT(tools);
        if (gear["gearUnlockLevelAlter"] is { } level) LevelTip = _Global.INT32(level);
        if (gear["skillRareSumAlter"] is { } rare) RareTotal = _Global.INT32(rare);
        if (seed["gearSkillResetCount"] is not { } resets) return;
        (MaxGachaResetCount, FreeGachaResetCount) = (_Global.INT32(resets["maxcount"]), _Global.INT32(resets["freecount"]));
        if (resets["lockcount"] is { } costs)
            GachaLockItemCount = Array.ConvertAll(_Global.GetString(costs).Split('|'),
                cost => int.TryParse(cost, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count : 0);
    }

    public long GetStoneNum(int id) => MyItems.Instance.countForItem(id);
    public InventoryInfo[] GetAllStones() => [.. MyItems.Instance.GetList(MyItems.Category.TreasureItem).Where(item => IsStoneIDLegal(item.id))];
    /// <summary>A type is the first id of its stones; 0 for all.</summary>
    public List<InventoryInfo> GetStonesByType(int type) => [.. GetAllStones().Where(stone => type == 0 || stone.id >= type && stone.id < type + StonesOfType)];

    public void SubstractItem(int id) => SubstractItem(id, 1);
    public void SubstractItem(int id, int num) => MyItems.Instance.subtractItem(id, num);
    public void AddItem(int id) => AddItem(id, 1);
    public void AddItem(int id, long num) => MyItems.Instance.AddItem(id, num);

    private static GDS_TierSkill? Tiers => GameMain.GdsManager.GetGds<GDS_TierSkill>();

    public int[] GetShowSkill(int partID, int tier) => Tiers?.GetSkillInfos(partID, tier) ?? [];
    public int[] GetResetItemIDs(int partID, int tier) => Tiers?.GetResetItemIDs(partID, tier) ?? [];
    public int[] GetResetItemNum(int partID, int tier) => Tiers?.GetResetItemNums(partID, tier) ?? [];
    public int[] GetTierUpgradeItemIDs(int partID, int tier) => Tiers?.GetUpgradeItemIDs(partID, tier) ?? [];
    public int[] GetTierUpgradeItemNums(int partID, int tier) => Tiers?.GetUpgradeItemNums(partID, tier) ?? [];
}
