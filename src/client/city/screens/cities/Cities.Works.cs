/*
 * Reads the game's singletons afresh on each call and turns them into rows of text or numbers, so
 * nothing here has to be refreshed. The construction and study queues, the beds and the wall level
 * are asked for the current city, while the discovery queue and the boosts are asked without one.
 * Each work passes through Name and Time, and GetBuildsBuff drops those that are idle.
 */
namespace Highmarch.Client;

// What goes on in the city: boosts, works, and the room that it has.
public sealed partial class Cities
{
    /// <summary>
    /// NoTime is also the mark of an idle queue: Time returns it when there is no work, and
    /// GetBuildsBuff filters on it. The two must stay in step.
    /// </summary>
    private const string NoWork = "－", NoTime = "0";

    private static int City => GameMain.Instance.getCurCityId();

    /// <summary>The boosts that run, and for how long.</summary>
    public Group GetItembuffs() => Of(2, [.. BuffAndAlert.Instance.getArrayForScrollList().Where(buff => _Global.INT64(buff["endTime"]) > GameMain.unixtime).Select(buff =>
        (_Global.GetString(buff["description"]), _Global.timeFormatStr(Math.Max(0, _Global.INT64(buff["endTime"]) - GameMain.unixtime)), false))]);

    /// <summary>The running works; none when nothing is worked on.</summary>
    public Group? GetBuildsBuff()
    {
        // With one building under way and the other two queues idle, three pairs go in and one row
        // comes out.
        var rows = new[] { (buildingName(), buildingTime()), (alchemyReceachName(), alchemyReceachTime()), (techTreeReceachName(), techTreeReceachTime()) }
            .Where(work => work.Item2 != NoTime).Select(work => (work.Item1, work.Item2, false)).ToArray();
        return rows.Length == 0 ? null : Of(1, rows);
    }

    private static QueueItem? Construction => BuildingQueueMgr.instance.first(City);
    private static QueueItem? Study => Research.Instance.getItemAtQueue(0, City);
    private static QueueItem? Discovery => Technology.Instance.getFirstQueue();

    public string buildingName() => Name(Construction);
    public string buildingTime() => Time(Construction);
    public string alchemyReceachName() => Name(Study);
    public string alchemyReceachTime() => Time(Study);
    public string techTreeReceachName() => Name(Discovery);
    public string techTreeReceachTime() => Time(Discovery);

    private static string Name(QueueItem? work) => work?.itemName ?? NoWork;
    private static string Time(QueueItem? work) => work == null ? NoTime : _Global.timeFormatStrPlus(work.endTime - GameMain.unixtime);

    /// <summary>The wounded for whom there is room.</summary>
    public string getAllSlotCountForHealthInCity()
    {
        var vip = GameMain.GdsManager.GetGds<GDS_Vip>()?.GetItemById(GameMain.Instance.GetVipOrBuffLevel())?.HOSPITAL_CAP ?? 0;
        var beds = GameMain.GdsManager.GetGds<GDS_Building>() is { } table ? HealRules.BedsOf(table, GameMain.Instance.getSeed(), City) : 0;
        // The technology bonus is a fraction and the vip value a whole percentage, and they
        // multiply: 1000 beds with 0.1 and 20 give about 1000 * 1.1 * 1.2 = 1320. A missing
        // building table makes the result 0, a missing vip row only leaves its factor at 1.
        return _Global.GetString(beds * (1 + Technology.Instance.getIncreaseWoundedSoldiersNum()) * (1 + vip * 0.01f));
    }

    /// <summary>The room on the walls, for the defences of all three tiers.</summary>
    public int GetChengfangLimit()
    {
        var level = Building.Instance.getMaxLevelForType(Constant.Building.WALL, City);
        // Without a row for this level the text is empty, no piece passes the prefix test, and the
        // sum is 0.
        var effects = GameMain.GdsManager.GetGds<GDS_Building>()?.GetItemById(Constant.Building.WALL, level)?.EFFECT ?? "";
        // Pieces are parted by '*', and the number after the last '_' counts:
        // "6_1_500*6_2_300*7_1_9" gives 500 + 300 = 800.
        return effects.Split('*').Where(effect => effect.StartsWith("6_", StringComparison.Ordinal)).Sum(effect => _Global.INT32(effect[(effect.LastIndexOf('_') + 1)..]));
    }
}
