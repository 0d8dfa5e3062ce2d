/*
 * Joins the rows of one skill type, keyed by level, with the level held in the player's seed. What
 * a screen reads is worked out anew at each call: present effects come from the row of Level,
 * costs and coming effects from the row one above it. Where that next row is missing the skill is
 * at its top, so costs are 0 and the list of requirements is empty. CanLevelUp joins that list
 * with the player's points.
 */
namespace Highmarch.Client;

/// <summary>One skill of the war: what it does, and what its next level takes.</summary>
public sealed class AvaPlayerSkillItem
{
    /// <summary>
    /// Resource types 0 to 4, the ones GetLevelUpRequireResource knows; with a higher count the
    /// loop over them would run into its exception.
    /// </summary>
    private const int Goods = 5;

    private readonly AvaPlayerSkill m_PlayerSkill;
    private readonly Dictionary<int, DataTable.AvaSkill> rows;

    public AvaPlayerSkillItem(AvaPlayerSkill owner, int type)
    {
        (m_PlayerSkill, Type) = (owner, type);
        // Without the table there are no rows, and the skill counts as being at its top. Two rows
        // with the same type and level would throw here.
        rows = (GameMain.GdsManager.GetGds<GDS_AvaSkill>()?.GetItems() ?? []).Where(row => row.TYPE == type).ToDictionary(row => row.LEVEL);
    }

    public int Type { get; }
    /// <summary>It stands in the player's state, and nowhere else: when that comes anew, this is new.</summary>
    public int Level
    {
        get => _Global.INT32(GameMain.Instance.getSeed().At("player", "avaSkillLevels", Text(Type)));
        set => GameMain.Instance.getSeed().Make("player", "avaSkillLevels", Text(Type)).Value = value;
    }
    public int NextLevel => Level + 1;

    public string Name => Datas.getArString($"AVA.Outpost_detail_AvASkill{Text(Type)}_title");
    /// <summary>What the skill does, with its present values: one that has not been learned adds nothing yet.</summary>
    public string Description => Describe(GetGdsItem(Level) == null ? GetLevelUpEffects().ToDictionary(effect => effect.Key, _ => 0) : GetEffects());
    public string NextLevelDescription => Describe(GetLevelUpEffects());
    public Tile? Icon => TextureMgr.Instance.IconSpt.GetTile("ava_icon_skill" + Text(Type));

    /// <summary>
    /// Null for a level without a row, by which callers notice an unlearned skill or the end of the
    /// table.
    /// </summary>
    public DataTable.AvaSkill? GetGdsItem(int level) => rows.GetValueOrDefault(level);
    private DataTable.AvaSkill? Next => GetGdsItem(NextLevel);

    /// <summary>What the skill is worth now, by the kind of effect.</summary>
    public Dictionary<int, int> GetEffects() => WarRules.Effects(GetGdsItem(Level));
    public Dictionary<int, int> GetLevelUpEffects() => WarRules.Effects(Next);

    /// <summary>
    /// With rows for levels 1 to 10, level 10 looks for row 11 and finds none. A gap in the table
    /// ends the climb in the same way.
    /// </summary>
    public bool IsMaxLevel => Next == null;
    public int LevelUpRequireExpendablePoint => Next?.REQ_EAP ?? 0;
    public int LevelUpRequireAllianceLevel => Next?.REQ_ALLIANCE_LEVEL ?? 0;
    public Dictionary<int, int> GetLevelUpRequireItems() => WarRules.Items(Next);

    /// <param name="resourceType">0 gold, 1 food, 2 wood, 3 stone, 4 ore.</param>
    public int GetLevelUpRequireResource(int resourceType) => Next is not { } row ? 0
        : resourceType switch { 0 => row.GOLD, 1 => row.FOOD, 2 => row.WOOD, 3 => row.STONE, 4 => row.IRON, _ => throw new ArgumentOutOfRangeException(nameof(resourceType)) };

    /// <summary>
    /// All is true for an empty list, so without the test of Next a skill at its top would seem
    /// ready to rise: it takes 0 points and lists nothing.
    /// </summary>
    public bool CanLevelUp => Next != null && m_PlayerSkill.AvaEntry.Player.ExpendablePoint >= LevelUpRequireExpendablePoint && GetLevelUpRequirement().All(need => need.ok);

    /// <summary>What the next level takes besides the player's points.</summary>
    public Requirement[] GetLevelUpRequirement()
    {
        if (Next == null) return [];
        var needs = new List<Requirement>();
        if (LevelUpRequireAllianceLevel > 0)
            needs.Add(Need(Datas.getArString("Alliance.allianceskill_permanent_homeskill_Alliancelevel"), -1,
                Text(LevelUpRequireAllianceLevel), Text(m_PlayerSkill.AvaEntry.Alliance.Level),
                m_PlayerSkill.AvaEntry.Alliance.Level >= LevelUpRequireAllianceLevel));
        for (var type = 0; type < Goods; type++)
            if (GetLevelUpRequireResource(type) is > 0 and var amount)
            {
                // The stock is that of the current city, so the answer can change when the player
                // switches to another one.
                var own = Resource.Instance.getCountForTypeInSeed(type, GameMain.Instance.getCurCityId());
                // The comparison takes the raw numbers; formatting touches only the two texts.
                needs.Add(Need(Datas.getArString("ResourceName.a" + Text(type)), type, _Global.NumFormat(amount), _Global.NumOnlyToMillion((long)own), own >= amount));
            }
        foreach (var (item, count) in GetLevelUpRequireItems())
            needs.Add(Need(Datas.getArString("itemName.i" + Text(item)), item, Text(count),
                _Global.GetString(MyItems.Instance.countForItem(item)),
                MyItems.Instance.countForItem(item) >= count));
        return [.. needs];
    }

    /// <summary>
    /// The meaning of id depends on the need: -1 for the alliance level, 0 to 4 for a resource,
    /// otherwise the item's own id.
    /// </summary>
    private static Requirement Need(string what, int id, string required, string own, bool met) => new() { type = what, typeId = id, required = required, own = own, ok = met };

    /// <summary>
    /// Values reach the text by position, in the order the dictionary yields them; the effect kinds
    /// are dropped.
    /// </summary>
    private string Describe(Dictionary<int, int> effects) =>
        Datas.GetFormattedString($"AVA.Outpost_detail_AvASkill{Text(Type)}_desc", [.. effects.Values.Select(value => (object)_Global.NumFormat(value))]);
}
