/*
 * Finds when a boost ends by reading the player's state at the moment of the call.
 * getExpireTimeByType picks the place by type, and CombatEnd picks it by slot for combat, where
 * strength and luck need rules of their own. Boosts that last for a number of uses have no end
 * here and are told by GetExpireCountByType. The other half of the class copies these answers into
 * its records, so after a change to the state updateBuff must be called, as EndProtection does.
 * Asking for the carmot or resource collecting boosts can also write to the state, since Runs
 * clears ends that have passed.
 */
namespace Highmarch.Client;

// When each boost ends, as the player's state tells it.
public sealed partial class BuffAndAlert
{
    private static HashObject Seed => GameMain.Instance.getSeed();
    private static HashObject? Bonus(string group, string entry) => Seed.At("bonus", group, entry);
    private static long End(string group, string entry) => _Global.INT64(Bonus(group, entry));
    private static string City => Text(GameMain.Instance.getCurCityId());

    /// <summary>When a boost ends; 0 when it does not run.</summary>
    public long getExpireTimeByType(int type, int itemId) => type switch
    {
        Constant.BuffType.BUFF_TYPE_FRESHMAN => _Global.INT64(Seed.At("player", "beginnerProtectionExpireUnixTime")),
        Constant.BuffType.BUFF_TYPE_PEASE => _Global.INT64(Seed.At("player", "truceExpireUnixTime")),
        Constant.BuffType.BUFF_TYPE_ANTI_SCOUT => _Global.INT64(Seed.At("antiscouting", "city" + City)),
        Constant.BuffType.BUFF_TYPE_COMBAT => CombatEnd(itemId),
        Constant.BuffType.BUFF_TYPE_RESOURCE when BuffSlot.Of(type, itemId)?.Id == BuffSlot.Ration => End("bC3400", "bT340" + Text(GameMain.Instance.getCurCityOrder())),
        Constant.BuffType.BUFF_TYPE_RESOURCE => BoostRules.Place(itemId) is { } place ? End(place.Group, place.Entry) : 0,
        Constant.BuffType.BUFF_TYPE_TRAINTROOP => End("bC3100", "bT3101"),
        Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT => End("bC3000", getRoziriCollectBuffType() == 1 ? "bT3001" : "bT3002"),
        Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT => End("bC3000", "bT3003"),
        _ => 0,
    };

    /// <summary>A new ruler isn't protected any longer.</summary>
    public void EndProtection()
    {
        // When the protection has already run out there is nothing to end, and neither the state
        // nor the record is touched.
        if (getExpireTimeByType(Constant.BuffType.BUFF_TYPE_FRESHMAN, -1) <= GameMain.unixtime) return;
        Seed.Make("player", "beginnerProtectionExpireUnixTime").Value = 0;
        // The record still holds the old end until this call reads the state again. It also sets
        // the time at which the map is repainted.
        updateBuff(Constant.BuffType.BUFF_TYPE_FRESHMAN, -1);
    }

    /// <summary>
    /// The item is first turned into its slot, so items of the same slot share one end. LuckByUses
    /// falls to 0 here because it is counted in uses and not in time.
    /// </summary>
    private static long CombatEnd(int itemId) => BuffSlot.Of(Constant.BuffType.BUFF_TYPE_COMBAT, itemId)?.Id switch
    {
        BuffSlot.Attack => StrengthEnd(BoostRules.AttackGroup, BuffTarget.Attack),
        BuffSlot.Defence => StrengthEnd(BoostRules.LifeGroup, BuffTarget.Life),
        BuffSlot.FoeAttack => End("bC2800", "bT2801"),
        BuffSlot.FoeLife => End("bC2900", "bT2901"),
        BuffSlot.MarchSize => End("bC410", "a1"),
        BuffSlot.HealSize => End("bC3300", "a1"),
        BuffSlot.LuckOnLand => End("bC3500", "bT3502"),
        BuffSlot.Luck => LuckEnd(item => item == BuffSlot.Luck),
        BuffSlot.LuckOfCrystals => LuckEnd(BoostItems.IsCrystal),
        _ => 0,
    };

    /// <summary>A grimoire shuts out the luck that lasts for a time.</summary>
    private static long LuckEnd(Func<int, bool> isOfThisKind)
    {
        // Plain luck and crystals share this one entry, and its itemId tells which of them it
        // belongs to. The caller's test makes the slot of the other kind get 0.
        var luck = Bonus("bC3502", "bT3501");
        return GrimoireUses > 0 || !isOfThisKind(_Global.INT32(luck?["itemId"])) ? 0 : _Global.INT64(luck?["time"]);
    }

    private static int GrimoireUses => _Global.INT32(Bonus("bC3501", "bT3511")?["times"]);

    /// <summary>The last of the items, or the other boosts where these end earlier.</summary>
    private static long StrengthEnd(int group, BuffTarget target)
    {
        // Both ends are turned into seconds from now. At 1000, with items until 1500 and others
        // until 1200, it is 500 against 200 and the result is 1200. Had the others ended at 900,
        // they would be -100 and the items' 1500 would stand. With no item running the others' end
        // is given, even if it has passed.
        var now = GameMain.unixtime;
        var items = BoostRules.Strengths.Max(boost => BoostRules.End(Seed, group, boost.Entry)) - now;
        var others = HomeBoost(target).Eta - now;
        return now + (items <= 0 || others >= 1 && others < items ? others : items);
    }

    /// <summary>What the alliance and things add to all troops.</summary>
    internal static BuffValue HomeBoost(BuffTarget target) =>
        GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffsValueBy(BuffScene.Home, target, new BuffSubtarget(BuffSubtargetType.UnitType, 0));

    /// <summary>
    /// Gives the uses left for a grimoire in combat, and 0 for other items and types, which are
    /// measured by time.
    /// </summary>
    public int GetExpireCountByType(int type, int itemId) => type == Constant.BuffType.BUFF_TYPE_COMBAT && BoostItems.IsGrimoire(itemId) ? GrimoireUses : 0;

    /// <summary>0 none, 1 half more carmot, 2 twice as much. One that has ended is forgotten.</summary>
    public int getRoziriCollectBuffType() => Runs("bT3001") == true ? 1 : Runs("bT3002") == true ? 2 : 0;
    public int getResourceCollectBuffType() => Runs("bT3003") == true ? 1 : 0;

    /// <summary>
    /// Null when there is no end or it is 0, true up to and including the second of the end. Later
    /// it writes "0" into the state and gives false, so the next call gives null. Callers compare
    /// with true, so null and false both count as not running.
    /// </summary>
    private static bool? Runs(string entry)
    {
        if (Bonus("bC3000", entry) is not { } end || _Global.INT64(end) == 0) return null;
        if (_Global.INT64(end) >= GameMain.unixtime) return true;
        end.Value = "0";
        return false;
    }
}
