using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The academy's studies. Their levels are the ruler's; each city can study one line at a time.</summary>
public sealed partial class Research : BaseQueueMgr
{
    public static readonly IReadOnlyList<int> TECH_IDS = ResearchRules.Lines;
    public static int TECH_NUM => TECH_IDS.Count;

    private readonly List<TechVO> cacheTList = [];
    private HashObject seed = [];

    public static Research Instance => Stage.Current.One<Research>();

    private static GameMain Game => GameMain.Instance;
    private static HashObject Seed => Game.getSeed();

    /// <summary>The lines in the order of the academy; the list itself.</summary>
    public List<TechVO> getTechnologyList() => cacheTList;

    public int getMaxLevelForType(int line) => ResearchRules.Level(Seed, line);
    public string getReseachLvlById(int line) => _Global.GetString(Seed.At("tech", Key("tch", line)));
    public string getResearchNameById(int line) => NameOf(line);

    /// <summary>What a line adds to what it is about, as a ratio.</summary>
    public float bonusForType(int line) => ResearchRules.Bonus(line, getMaxLevelForType(line));

    public int getTechIdByResource(int resourceId) => resourceId is >= 5 and <= 8 ? 9 : resourceId;

    /// <summary>Seconds from that level to the next one.</summary>
    public static long getResearchAloneTime(int line, int level) => ResearchRules.Time(Study(line), line, level, OwnSources.Here.OfStudies);

    /// <summary>Gems for the time from that level to the next one, before a sale.</summary>
    public int getInstantResearchGold(int line, int level) => SpeedUp.Instance.getTotalGemCost(getResearchAloneTime(line, level));

    public Requirement[] getTechnologyRequirements(TechVO row) => Utility.Instance.checkreq("t", row.tid, row.level + 1);

    public void resetAfterChangeCity() => updateAllTVO();

    public void updateAllTVO()
    {
        foreach (var row in cacheTList) updateTVO(row, false);
    }

    public void updateTVO(int line)
    {
        foreach (var row in cacheTList)
            if (row.tid == line) updateTVO(row, false);
    }

    public void updateTVO(TechVO row, bool withTexts)
    {
        row.level = getMaxLevelForType(row.tid);
        row.need_time = getResearchAloneTime(row.tid, row.level);
        row.ForgetRequirements();
        if (withTexts) ReadTexts(row);
    }

    private void MakeRows()
    {
        cacheTList.Clear();
        foreach (var line in TECH_IDS)
        {
            var row = new TechVO { tid = line, texturePath = Key("timg_", line), cityId = Game.getCurCityId() };
            ReadTexts(row);
            cacheTList.Add(row);
        }
    }

    private static void ReadTexts(TechVO row)
    {
        row.name = NameOf(row.tid);
        row.description = Datas.getArString(Key("techDesc.t", row.tid));
    }

    private static HashObject? Study(int line) => Datas.Instance.researchData()?[Key("t", line)];
    private static string NameOf(int line) => Datas.getArString(Key("techName.t", line));
    private static string Key(string kind, int id) => kind + id.ToString(CultureInfo.InvariantCulture);
}
