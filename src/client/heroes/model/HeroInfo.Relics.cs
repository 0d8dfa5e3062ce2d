namespace Highmarch.Client;

// What the relics that he bears do together.
public sealed partial class HeroInfo
{
    private Dictionary<string, float> map = [];

    /// <summary>The sets that his relics form; null until they are reckoned for the first time.</summary>
    public HeroRelicSet? RelicSet { get; private set; }
    /// <summary>Kinds of further skills, as of the last text of them.</summary>
    public int AllDeputySkillCount => map.Count;

    private IEnumerable<HeroRelicInfo> Relics => Relic.Where(id => id != 0).Select(HeroRelicManager.Instance.GetHeroRelicInfo).OfType<HeroRelicInfo>();

    public HeroRelicSet CalculateRelicSet() =>
        RelicSet = HeroRelicSet.Of(Relics.Select(relic => (relic.RelicSetId, relic.Tier)), GameMain.GdsManager.GetGds<GDS_RelicSet>(), Strength);

    private RelicGains RelicGains => new(
        [.. Relics.Select(relic => new WornRelic(
            relic.RelicTypeId, relic.Level, relic.Tier, relic.MainSkill, [.. relic.DeputySkills.Select(skill => (skill.Id, skill.Level))]))],
        Table<GDS_Relic>(), Table<GDS_RelicUpgrade>(), Table<GDS_RelicSkill>(), Table<GDS_RelicSet>());

    private static T? Table<T>() where T : NewGDS => GameMain.GdsManager.GetGds<T>();

    /// <summary>The further skills of all his relics, a line for each kind with its sum.</summary>
    public string GetAllDeputySkillInfo()
    {
        map = [];
        foreach (var relic in Relics)
            foreach (var skill in relic.DeputySkills)
                if (skill.Id != 0 && GameMain.GdsManager.GetGds<GDS_RelicSkill>()?.GetItemById(skill.Id) is { } row) map[row.DESC] = map.GetValueOrDefault(row.DESC) + skill.Value;
        return string.Concat(map.Select(skill => Datas.GetFormattedString(skill.Key, skill.Value) + "\n"));
    }

    /// <summary>To be called when his relics have changed him: his skills and his might follow.</summary>
    public void RefreshHeroSkillByHeroRelic() => RefreshSkills();
}
