/*
 * Turns the "technology" node of the seed into rows that carry level, top level, texts and the
 * time of the next level. init keeps the seed and reads the queue but builds no rows;
 * InitTechnologyList does that, so it has to run after init and again when levels, queue or
 * savings have changed. GetTechnologySkillById hands out the same objects that the list holds, and
 * a row kept across a rebuild is no longer the current one.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The technology trees. Their levels are the ruler's, and one technology at a time is raised, whatever the cities do.</summary>
public sealed partial class Technology
{
    public static int MAX_COUNT => 1;

    private readonly List<TechnologyInfo> technologyList = [];
    private readonly Dictionary<int, TechnologyInfo> byId = [];
    private HashObject seed = [];

    public static Technology Instance => Stage.Current.One<Technology>();

    private static GameMain Game => GameMain.Instance;
    private static GDS_Technology? Table => GameMain.GdsManager.GetGds<GDS_Technology>();
    private static GDS_TechnologyShow? Trees => GameMain.GdsManager.GetGds<GDS_TechnologyShow>();

    public void init(HashObject seed)
    {
        (isTechnologyPopUp, isTechnologyPopUping, secondTimes) = (false, false, 0);
        this.seed = seed;
        ReadQueue([]);
        if (isTechnologyQueueFull) ShowWork();
    }

    /// <summary>Reads the levels anew. What technologies give counts as it was at the last call.</summary>
    public void InitTechnologyList()
    {
        technologyList.Clear();
        byId.Clear();
        trees.Clear();
        foreach (var (key, level) in seed["technology"] ?? [])
        {
            // The number after the four letters of "tech" is the id: "tech12" gives 12.
            var id = _Global.INT32(key["tech".Length..]);
            var info = new TechnologyInfo
            {
                skillID = id, isResearch = getTechnologyQueueById(id) != null, curLevel = _Global.INT32(level),
                maxLevel = Table?.getTechnologySkillMaxLevel(id) ?? 0, sort = Table?.getTechnologyType(id) ?? 1,
                name = NameOf(id), icon = Table?.getIconName(id, 1) ?? "", dicscribe = Datas.getArString(Key("DivinationLab.SkillDesc_", id)),
            };
            technologyList.Add(info);
            // A second key with the same id still gets its row in the list, but the lookup keeps
            // the first.
            byId.TryAdd(id, info);
        }
        // Comes last because it compares the current and top levels of the finished rows.
        SetTechnologyTime();
    }

    public TechnologyInfo? GetTechnologySkillById(int skill) => byId.GetValueOrDefault(skill);

    private void SetTechnologyTime()
    {
        var saving = OwnSources.Here.TechnologySpeed;
        foreach (var info in technologyList)
        {
            // A row at its top level is skipped, so both of its times stay 0.
            if (info.curLevel >= info.maxLevel) continue;
            info.oldTime = Table?.getSkillUpgrateNeedTime(info.skillID, info.curLevel + 1) ?? 0;
            info.time = TechnologyRules.Time(info.oldTime, saving);
        }
    }

    private static string NameOf(int skill) => Datas.getArString(Key("DivinationLab.SkillName_", skill));
    private static string Key(string kind, int id) => kind + id.ToString(CultureInfo.InvariantCulture);
}
