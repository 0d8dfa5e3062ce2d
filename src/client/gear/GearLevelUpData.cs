using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What strengthening takes, as a server's text tells it by kinds of gear.</summary>
public static class GearLevelUpData
{
    /// <summary>One of the items that can be taken, and how likely it works.</summary>
    public sealed record GearItemLevelupData(int id, int count, int rate, int showRate);

    public sealed class GearItemLevelupDataArray
    {
        public const int count = 5;

        /// <summary>The items for each place of the screen; null for a place of which the table says nothing.</summary>
        public GearItemLevelupData?[] Items { get; } = new GearItemLevelupData?[count];

        public GearItemLevelupDataArray(HashObject? told)
        {
            for (var at = 0; at < count; at++)
                if (told?["item_" + _Global.GetString(at + 1)] is { } item) Items[at] = new(Int(item, "id"), Int(item, "count"), Int(item, "rate"), Int(item, "showRate"));
        }

        public GearItemLevelupData? GetItem(int at) => Items[at];
    }

    public sealed class GearArmLevelData(HashObject told)
    {
        public int id = Int(told, "id"), level = Int(told, "level"), baseItem = Int(told, "baseItem"), baseNum = Int(told, "baseNum");
        public int mightSucc = Int(told, "mightSucc"), mightFail = Int(told, "mightFail");
        public GearItemLevelupDataArray item_data = new(told["item_data"]);

        public GearItemLevelupData? GetItem(int at) => item_data.GetItem(at);
    }

    public sealed class GearLevelUpItem
    {
        private sealed class Cap { public int Level = -1; }

        public const int count = 20;

        private readonly GearArmLevelData[] levels = new GearArmLevelData[count];
        private readonly int m_uMaxLevels;

        /// <summary>No piece goes higher; below 1 there is no such limit.</summary>
        public static int GlobalMaxLevel { get => Stage.Current.One<Cap>().Level; set => Stage.Current.One<Cap>().Level = value; }

        public int MaxLevels => GlobalMaxLevel < 1 ? m_uMaxLevels : Math.Min(m_uMaxLevels, GlobalMaxLevel);

        /// <summary>Levels "l1", "l2" and on, up to the first that is missing.</summary>
        public GearLevelUpItem(HashObject told)
        {
            while (m_uMaxLevels < count && told["l" + _Global.GetString(m_uMaxLevels + 1)] is { } level) levels[m_uMaxLevels++] = new(level);
        }

        public GearArmLevelData GetLevelInfo(int level) =>
            level <= MaxLevels ? levels[level] : throw new ArgumentOutOfRangeException(nameof(level), $"Level {level} is greater than max level {MaxLevels}");
    }

    public sealed class GearLevelUps(HashObject told)
    {
        public Dictionary<int, GearLevelUpItem> Items { get; } = told
            .Where(entry => entry.Key != "")
            .ToDictionary(entry => _Global.INT32(entry.Key), entry => new GearLevelUpItem(entry.Value));

        public GearLevelUpItem? Find(int gear) => Items.GetValueOrDefault(gear);
        public GearArmLevelData? FindArmLevelData(int gear, int level) =>
            Find(gear) is { } item && level >= 0 && level <= item.MaxLevels && level < GearLevelUpItem.count ? item.GetLevelInfo(level) : null;
        public void Clear() => Items.Clear();
    }

    private static int Int(HashObject node, string key) => _Global.INT32(node[key]);
}
