/*
 * Works out from the player's present state which events will come about while he is away, and
 * gives them as one text. Reading noticesStr starts a fresh list, lets generateArray go through
 * each city's marches and works, the beginner's protection and the alliance war, then sorts and
 * joins the result. The helpers share noticeList and add to it through Add. Times are seconds from
 * now, not moments on the clock, so the text is right only for the moment it was read.
 */
using System.Globalization;
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>What will have happened while the player is away, as a list that the platform reminds him of.</summary>
public sealed partial class PushNotification
{
    /// <param name="alertTime">In so many seconds.</param>
    /// <param name="bi">The kind, in four digits.</param>
    public sealed record NotificationEntity(long alertTime, string alertBody, string bi);

    private const int Food = 1, Soon = 2;

    private List<NotificationEntity> noticeList = [];

    public static PushNotification getInstance() => Stage.Current.One<PushNotification>();

    private static HashObject Seed => GameMain.Instance.getSeed();
    /// <summary>
    /// Negative once the job's end has passed; each caller decides what to do with that.
    /// </summary>
    private static long Left(QueueItem job) => job.endTime - GameMain.unixtime;

    /// <summary>"3600|Your castle is built.|1001", joined by "@", the earliest first.</summary>
    public string noticesStr
    {
        get
        {
            noticeList = [];
            generateArray();
            resetOrderByTime();
            // Names go in as they are, even with "|" or "@" in them, so a reader must find the
            // borders by the digits around them, as DesktopPlatform does.
            return string.Join('@', noticeList.Select(notice => string.Create(CultureInfo.InvariantCulture, $"{notice.alertTime}|{notice.alertBody}|{notice.bi}")));
        }
    }

    /// <summary>
    /// After each round of i the earliest of the remaining notices stands at i. Notices with equal
    /// times are not swapped with each other directly, but their order is not promised.
    /// </summary>
    private void resetOrderByTime()
    {
        for (var i = 0; i < noticeList.Count; i++)
            for (var j = noticeList.Count - 1; j > i; j--)
                if (noticeList[j].alertTime < noticeList[i].alertTime) (noticeList[i], noticeList[j]) = (noticeList[j], noticeList[i]);
    }

    private void Add(long time, string bi, string text, params object?[] words) => noticeList.Add(new(time, Datas.getArStringWithParams("NotificationMsg." + text, words), bi));

    private void generateArray()
    {
        foreach (var (_, city) in Seed["cities"] ?? [])
        {
            var (id, name) = (_Global.INT32(city["a0"]), _Global.GetString(city["a1"]));
            if (Wants("march_set")) Marches(id, name);
            // Any value but 0 turns these on, while Wants asks for exactly 1.
            if (_Global.INT32(Seed.At("push", "city_set")) != 0) Works(id, name);
        }
        // Protection that has run out, or was never set, gives 0 or less and no notice.
        if (_Global.INT64(Seed.At("player", "beginnerProtectionExpireUnixTime")) - GameMain.unixtime is > 0 and var safe) Add(safe, "1005", "BeginnerProtecteionExpire");
        if (Wants("mail_set") && Alliance.Instance.hasAllianceInSeed() && _Global.INT32(Seed.At("serverSetting", "avaEventNotification")) == 1) War();
    }

    private static bool Wants(string kind) => _Global.INT32(Seed.At("push", kind)) == 1;

    private void Marches(int city, string name)
    {
        foreach (var march in March.Instance.getQueue(city)?.itemList.OfType<MarchVO>() ?? [])
        {
            // Only marches on their way out are told of; for those endTime is taken as the
            // arrival.
            if (march.marchStatus != MarchStatus.OUTBOUND) continue;
            switch (march.marchType)
            {
                // Marches of these two types get no notice at all.
                case MarchType.PVE or MarchType.ALLIANCEBOSS: break;
                case MarchType.REASSIGN: Add(Left(march), "2005", "LocalReassignCompleted", name, GameMain.Instance.getCityNameByXY(march.toXCoord, march.toYCoord)); break;
                default:
                    Add(Left(march), "2005", march.marchType == MarchType.SURVEY ? "LocalSurveyCompleted" : "LocalMarchCompleted",
                        march.toXCoord, march.toYCoord, name);
                    break;
            }
        }
    }

    private void Works(int city, string name)
    {
        if (BuildingQueueMgr.instance.first(city) is { level: > 0 } building && Left(building) >= 0)     // nobody waits for one that is pulled down
            Add(Left(building), "1001", "LocalBuildCompleted", building.itemName, Level(building), name);
        if (Research.Instance.getItemAtQueue(0, city) is { } study && Left(study) >= 0) Add(Left(study), "1002", "LocalResearchCompleted", study.itemName, study.level, name);
        Hunger(city, name);
        if (Walls.Instance.queue.FirstByCityId(city) is { } defence && Left(defence) >= 1) Add(Left(defence), "1006", "LocalTrainCompleted", defence.itemName, name);
        // Troops whose time is already up are still told of, 2 seconds from now: with -30 left,
        // the notice gets 2. Defences and healing with less than 1 second left are dropped
        // instead.
        if (Barracks.Instance.Queue.FirstByCityId(city) is { } troops) Add(Math.Max(Left(troops), Soon), "1003", "LocalTrainCompleted", troops.itemName, name);
        foreach (var healing in HealQueue.Instance.GetQueueByCityId(city))
            if (Left(healing) >= 1) Add(Left(healing), "2006", "LocalHealCompleted", name);
    }

    /// <summary>A star for each prestige, then the level within it.</summary>
    private static string Level(BuildingQueueMgr.QueueElement building)
    {
        var told = GameMain.GdsManager.GetGds<GDS_Building>()?.getPrestigeDataFromRealLv(building.itemType, building.level);
        // Prestige 2 and level 5 within it read "**5"; with no prestige there are no stars.
        return new string('*', _Global.INT32(told?["prestige"])) + _Global.GetString(told?["level"]);
    }

    /// <summary>Plans a notice an hour before a city's stores of food are empty.</summary>
    private void Hunger(int city, string name)
    {
        var (amount, rate) = (Resource.Instance.getCountForType(Food, city), Resource.Instance.getFinalResourceProductivity(city, Food));
        // Stores that do not shrink never run out, and this also keeps a rate of 0 away from the
        // division below.
        if (amount < 1 || rate >= 0) return;
        // With 3000 in store and a rate of -1000 the food lasts three hours, so the notice comes
        // in two. With 500 it lasts half an hour, the result is negative and there is no notice;
        // exactly 0 becomes 2 seconds.
        var time = amount * Hour / -rate - Hour;
        if (time == 0) time = Soon;
        if (time >= 1) Add(time, "1004", "LocalFooddDepleted", name);
    }

    private void War()
    {
        var (war, now) = (GameMain.Ava.Event, GameMain.unixtime);
        // The war's times are moments on the clock, so the present is taken off; a start that has
        // passed gives nothing. The second notice also needs at least one general in the list.
        if (war.GetDeployStartTime() > now) Add(war.GetDeployStartTime() - now, "1008", "AvADeploymentStarts");
        if (GameMain.Ava.Units.GetGeneralList().Count > 0 && war.GetCombatStartTime() > now) Add(war.GetCombatStartTime() - now, "1009", "AvAEnterTheMap");
    }
}
