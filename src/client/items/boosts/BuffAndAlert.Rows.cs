/*
 * Turns the boost records into rows for the scrolling list and gives each boost its text.
 * getArrayForScrollList drops rows that don't apply now, puts running ones first and hands each to
 * createItemData. Describe chooses the text by type, and by slot id for combat and resources; the
 * boost's own page uses it too. Amounts come from the player's state through Until or from
 * Percent, and an amount of 0 makes With choose the text without a number. The rows are copies, so
 * a later change to a record doesn't reach them.
 */
namespace Highmarch.Client;

// The list of all boosts, those that run first.
public sealed partial class BuffAndAlert
{
    /// <summary>Tables with "description", "alert", "path", "endTime", "remainCount", "canClick", "type" and "itemId".</summary>
    public List<HashObject> getArrayForScrollList()
    {
        // Index 0 is taken to be the beginner's protection, so this relies on the order of
        // BuffSlot.All.
        var protectedUntil = g_allBuffItems[0].endTime;
        // Beginner's protection and the training boost are listed only while they run, since the
        // player can't start them from here. The truce is hidden as long as the beginner's
        // protection lasts. The rest always show, running or not.
        var shown = g_allBuffItems.Where(record => record.itemType switch
        {
            Constant.BuffType.BUFF_TYPE_FRESHMAN or Constant.BuffType.BUFF_TYPE_TRAINTROOP => record.timeRemaining >= 1,
            Constant.BuffType.BUFF_TYPE_PEASE => protectedUntil <= GameMain.unixtime,
            _ => true,
        });
        // False sorts before true, so running boosts come first. OrderBy is stable, which keeps
        // the order of BuffSlot.All within both groups.
        return [.. shown.OrderBy(record => !IsRunning(record)).Select(createItemData)];
    }

    /// <summary>
    /// The record's type and id must name a slot, as those made by resetBuffAndAlert do; a null
    /// slot would fail at the first use.
    /// </summary>
    public HashObject createItemData(QueueItem record)
    {
        var slot = BuffSlot.Named(record.itemType, record.id)!;
        // Looked up for the current city, because anti-scouting can be clicked only with a
        // watchtower there. Without one the row stays and carries an alert that says so.
        var hasTower = Building.Instance.hasBuildingbyType(GameMain.Instance.getCurCityId(), Constant.Building.WATCH_TOWER);
        return new()
        {
            ["description"] = new(Describe(slot)),
            ["alert"] = new(slot.Type == Constant.BuffType.BUFF_TYPE_ANTI_SCOUT && !hasTower ? Datas.getArString("BuffDescription.NoWatchTower") : ""),
            ["path"] = new(slot.Picture),
            ["endTime"] = new(record.endTime),
            ["remainCount"] = new(record.remainCount),
            ["canClick"] = new(slot.Type switch
            {
                Constant.BuffType.BUFF_TYPE_FRESHMAN or Constant.BuffType.BUFF_TYPE_TRAINTROOP => false,
                Constant.BuffType.BUFF_TYPE_PEASE => !IsRunning(record),
                Constant.BuffType.BUFF_TYPE_ANTI_SCOUT => hasTower && !IsRunning(record),
                _ => true,
            }),
            ["type"] = new(slot.Type),
            ["itemId"] = new(slot.Id),
        };
    }

    /// <summary>What it does, with the amount while it runs.</summary>
    internal static string Describe(BuffSlot slot)
    {
        // These types have one text each, so the type is enough. Combat and resources pass through
        // to the switch on the slot id below.
        switch (slot.Type)
        {
            case Constant.BuffType.BUFF_TYPE_FRESHMAN: return Datas.getArString("BuffDescription.FreshMan");
            case Constant.BuffType.BUFF_TYPE_PEASE: return Datas.getArString("BuffDescription.Pease");
            case Constant.BuffType.BUFF_TYPE_ANTI_SCOUT: return Datas.getArString("BuffDescription.AntiScout");
            case Constant.BuffType.BUFF_TYPE_TRAINTROOP:
                return Datas.getArStringWithParams("BuffDescription.TrainTroop", SeasonLeagueMgr.Instance.GetTrainTroopBuff(GameMain.Instance.GetAllianceLeague()));
            case Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT: return Instance.getRoziriCollectBuffDes();
            case Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT: return Instance.getResourceCollectBuffDes();
        }
        // The last arm builds its key from the id by whole division: an id of 121 would give 121 /
        // 10 - 10 = 2 and so "Resource2". A new slot without an arm of its own would land there
        // too.
        return slot.Id switch
        {
            BuffSlot.Attack => With("BuffDescription.IncreaseAttack", "BuffDescription.IncreaseAttackBy", Percent(BoostRules.AttackGroup, BuffTarget.Attack)),
            BuffSlot.Defence => With("BuffDescription.IncreaseDefense", "BuffDescription.IncreaseDefenseBy", Percent(BoostRules.LifeGroup, BuffTarget.Life)),
            BuffSlot.FoeAttack => With("BuffDescription.FoeAttack", "BuffDescription.FoeAttackBy", Until("bC2800", "bT2801", BoostRules.FoesPercent)),
            BuffSlot.FoeLife => With("BuffDescription.FoeLife", "BuffDescription.FoeLifeBy", Until("bC2900", "bT2901", BoostRules.FoesPercent)),
            BuffSlot.MarchSize => With("BuffDescription.IncreaseMarchSize", "BuffDescription.IncreaseMarchSizeby", Until("bC410", "a1", _Global.INT32(Bonus("bC410", "a0")))),
            BuffSlot.HealSize => With("BuffDescription.IncreaseHealSize", "BuffDescription.IncreaseHealSizeby", Until("bC3300", "a1", _Global.INT32(Bonus("bC3300", "a0")))),
            BuffSlot.Luck or BuffSlot.LuckByUses => Datas.getArString("BuffDescription.PVElucky"),
            BuffSlot.LuckOfCrystals => Datas.getArString("BuffDescription.PVElucky2"),
            BuffSlot.LuckOnLand => Datas.getArString("BuffDescription.WildLucky"),
            BuffSlot.Ration => Datas.getArString("BuffDescription.Ration"),
            _ => Datas.getArString("BuffDescription.Resource" + Text(slot.Id / 10 - 10)),
        };
    }

    /// <summary>
    /// An amount below 1 means that nothing runs, and then the text without a number is taken.
    /// </summary>
    private static string With(string key, string keyWithAmount, int amount) => amount < 1 ? Datas.getArString(key) : Datas.getArStringWithParams(keyWithAmount, amount);

    /// <summary>
    /// The amount counts only while the end lies ahead; at the very second of the end it is already
    /// 0. This keeps an amount still standing in the state, such as "a0", from showing after its
    /// time.
    /// </summary>
    private static int Until(string group, string entry, int amount) => GameMain.unixtime < End(group, entry) ? amount : 0;

    /// <summary>
    /// Turns a fraction into whole percent: 0.25 becomes 25. Halves go to the even number, so 12.5
    /// becomes 12, and less than half a percent becomes 0, which With shows as no boost.
    /// </summary>
    internal static int Percent(int group, BuffTarget target) => (int)Math.Round(100 * OwnSources.Here.Boosted(group, target));

    /// <summary>
    /// Type 1 shows 50 and type 2 shows 100; an empty text means none runs. Asking for the type
    /// also clears an end that has passed.
    /// </summary>
    public string getRoziriCollectBuffDes() => Collect("BuffDescription.RoziriCollect_Text", getRoziriCollectBuffType() switch { 1 => "50", 2 => "100", _ => "" });
    public string getResourceCollectBuffDes() => Collect("BuffDescription.ResourceCollect_Text", getResourceCollectBuffType() == 1 ? "50" : "");

    /// <summary>
    /// The key's ending chooses the text: "1" without an amount, "2" with the percent filled in.
    /// </summary>
    private static string Collect(string key, string percent) => percent.Length == 0 ? Datas.getArString(key + "1") : Datas.getArStringWithParams(key + "2", percent);
}
