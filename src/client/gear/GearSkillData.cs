/*
 * Turns the server's table of gear skills into objects that are looked up by skill number.
 * GearSkills makes one GearSkillItem for each entry with a key, and the item reads its fields, its
 * values per level and its values per stone in its constructor. Lookups answer from these copies
 * and don't read the server's data again.
 */
namespace Highmarch.Client;

/// <summary>The skills of gear, as a server's text tells them.</summary>
public static class GearSkillData
{
    public sealed class GearSkillItem
    {
        public int type, rare, iconLevel, isPercent;
        public string subType = "", color = "", iconSkill = "", iconTarget = "";
        /// <summary>
        /// Filled from lv1 upwards until a key is missing or its text is empty: with lv1, lv2 and
        /// lv4 it holds two values.
        /// </summary>
        public List<int> m_levels = [];
        public List<KeyValuePair<int, int>> m_stones = [];

        public GearSkillItem(HashObject told)
        {
            (type, rare, iconLevel, isPercent) = (_Global.INT32(told["type"]), _Global.INT32(told["rare"]), _Global.INT32(told["iconLevel"]), _Global.INT32(told["isPercent"]));
            (subType, color) = (_Global.GetString(told["subType"]), _Global.GetString(told["color"]));
            (iconSkill, iconTarget) = (_Global.GetString(told["iconSkill"]), _Global.GetString(told["iconTarget"]));
            while (told.At("level", "lv" + _Global.GetString(m_levels.Count + 1)) is { } value && _Global.GetString(value) != "") m_levels.Add(_Global.INT32(value));
            foreach (var (stone, value) in told["stone"] ?? []) m_stones.Add(new(_Global.INT32(stone), _Global.INT32(value)));
        }

        /// <summary>The skill's value at a level, counted from 1; 0 beyond the last level.</summary>
        public int GetLevelData(int level) => level >= 1 && level <= m_levels.Count ? m_levels[level - 1] : 0;
        /// <summary>
        /// Find gives a default pair, and so 0, for a stone that isn't listed; the first of equal
        /// stones counts.
        /// </summary>
        public int GetStoneData(int stone) => m_stones.Find(one => one.Key == stone).Value;
    }

    public sealed class GearSkills(HashObject told)
    {
        /// <summary>
        /// The keys must give different numbers, as ToDictionary throws on a duplicate.
        /// </summary>
        public Dictionary<int, GearSkillItem> Items { get; } = told
            .Where(entry => entry.Key != "")
            .ToDictionary(entry => _Global.INT32(entry.Key), entry => new GearSkillItem(entry.Value));

        public GearSkillItem? Find(int skill) => Items.GetValueOrDefault(skill);
        public void Clear() => Items.Clear();
    }
}
