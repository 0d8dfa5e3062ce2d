using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Rules;

/// <summary>Why an item would be used up for nothing. The realm refuses it then, and clients ask before they buy one to use it at once.</summary>
public static partial class UseRules
{
    /// <summary>The reason's number, as <see cref="Constant.ErrorCode"/> names it; 0 for an item that can be used.</summary>
    /// <param name="seed">The player's state.</param>
    /// <param name="table">Tells which of two boosts is the stronger one.</param>
    /// <param name="city">The key of the city that gets what is inside; without it any of his cities would do.</param>
    public static int WhyNot(HashObject seed, int item, long now, GDS_BuffItem? table, string? city = null)
    {
        if (ItemWorth.Crate(item)?.Resource == Constant.ResourceType.ROZIRI)
            return Has(seed, Constant.Building.PALACE, MarchRules.CastleForCarmot, city) ? 0 : Constant.ErrorCode.CastleTooLow;
        if (BoostItems.IsSieve(item)) return WhyNoCarmot(seed, "bT3002", now);
        if (BoostItems.IsFurnace(item)) return WhyNoCarmot(seed, "bT3001", now);
        if (BoostItems.IsForGatherers(item)) return Has(seed, Constant.Building.PALACE, MarchRules.CastleForGoods) ? 0 : Constant.ErrorCode.NobodyGathersYet;
        if (BoostItems.IsHealing(item)) return Has(seed, Constant.Building.HOSPITAL, 1) ? 0 : Constant.ErrorCode.NoHospital;
        if (BoostItems.IsMarchSize(item)) return Weaker(BoostRules.MoreRoom(seed, now), BoostRules.Size(item));
        if (BoostItems.IsCampaignLuck(item) && _Global.INT32(seed.At("player", "title")) < CampaignRules.FirstLevel) return Constant.ErrorCode.RoadIsClosed;
        if (BoostItems.IsLuckOnLand(item)) return (seed["wilderness"] ?? []).Any(city => city.Value.Any()) ? 0 : Constant.ErrorCode.HasNoLand;
        if (BoostItems.IsRations(item)) return IsAnybodyFed(seed, now, city) ? 0 : Constant.ErrorCode.NobodyEats;
        if (BoostItems.IsGrimoire(item)) return WhyNoGrimoire(seed, item, table);
        if (BoostItems.IsCampaignLuck(item)) return WhyNoLuck(seed, item, now, table);
        return Constant.ItemId.Doves.Contains(item) ? WhyNoPeace(seed, now) : WhyNotYet(seed, item, city);
    }

    /// <summary>Sieves and furnaces don't work side by side.</summary>
    private static int WhyNoCarmot(HashObject seed, string other, long now) =>
        now < _Global.INT64(seed.At("bonus", "bC3000", other)) ? Constant.ErrorCode.OtherBoostRuns
        : Has(seed, Constant.Building.PALACE, MarchRules.CastleForCarmot) ? 0 : Constant.ErrorCode.CastleTooLow;

    private static bool Has(HashObject seed, int building, int level, string? only = null)
    {
        foreach (var (key, city) in seed["buildings"] ?? [])
            foreach (var (_, slot) in city)
                if ((only ?? key) == key && _Global.INT32(slot["a0"]) == building && _Global.INT32(slot["a1"]) >= level) return true;
        return false;
    }

    /// <summary>While a field kitchen works, its city's record says that the troops eat nothing.</summary>
    private static bool IsAnybodyFed(HashObject seed, long now, string? only) => (seed["cities"] ?? []).Any(city =>
        "city" + _Global.GetString(city.Value["a0"]) is var key && (only ?? key) == key
        && (_Global.INT64(seed.At("resources", key, "rec1", "a3")) > 0 || _Global.INT64(seed.At("bonus", "bC3400", "bT340" + _Global.GetString(city.Value["a6"]))) > now));

    /// <summary>A stronger boost may take the place of one that runs; a weaker one would throw away what was paid for.</summary>
    private static int Weaker(long running, long next) => running > next ? Constant.ErrorCode.StrongerBoostRuns : 0;

    private static int WhyNoGrimoire(HashObject seed, int item, GDS_BuffItem? table)
    {
        var open = seed.At("bonus", "bC3501", "bT3511");
        return _Global.INT64(open?["times"]) > 0 ? Weaker(Worth(table, _Global.INT32(open?["itemId"])), Worth(table, item)) : 0;
    }

    /// <summary>Clover and crystals share a place, and do different things.</summary>
    private static int WhyNoLuck(HashObject seed, int item, long now, GDS_BuffItem? table)
    {
        var runs = seed.At("bonus", "bC3502", "bT3501");
        var other = _Global.INT32(runs?["itemId"]);
        if (_Global.INT64(runs?["time"]) <= now || other == item) return 0;
        return BoostItems.IsCrystal(item) && BoostItems.IsCrystal(other) ? Weaker(Worth(table, other), Worth(table, item)) : Constant.ErrorCode.OtherBoostRuns;
    }

    /// <summary>What a weaker boost has left that ends when the item is used: the time of its end, or the marches that it still serves. 0 when nothing is lost.</summary>
    public static long Ends(HashObject seed, int item, long now, GDS_BuffItem? table)
    {
        if (WhyNot(seed, item, now, table) != 0) return 0;
        if (BoostItems.IsMarchSize(item))
            return BoostRules.MoreRoom(seed, now) is > 0 and var room && room != BoostRules.Size(item) ? _Global.INT64(seed.At("bonus", "bC410", "a1")) : 0;
        if (BoostItems.IsGrimoire(item)) return LeftOfOther(seed.At("bonus", "bC3501", "bT3511"), item, "times", 0);
        if (BoostItems.IsCrystal(item)) return LeftOfOther(seed.At("bonus", "bC3502", "bT3501"), item, "time", now);
        // A seat below the ruler's own rank serves him no more.
        return item is >= Constant.Vip.TempVipItemBegin and <= Constant.Vip.TempVipItemEnd
            && RankRules.Level(seed, now) is var rank && rank > _Global.INT32(seed.At("vip", "vipLevel")) && rank <= item - Constant.Vip.TempVipItemBegin
            ? _Global.INT64(seed.At("vip", "vipBuffExpireTime")) : 0;
    }

    private static long LeftOfOther(HashObject? runs, int item, string left, long none) =>
        _Global.INT32(runs?["itemId"]) != item && _Global.INT64(runs?[left]) is var rest && rest > none ? rest : 0;

    private static int Worth(GDS_BuffItem? table, int item) => table?.GetItemById(item)?.VALUE ?? 0;

    /// <summary>Nobody has peace while he attacks others, and new rulers have it anyway.</summary>
    private static int WhyNoPeace(HashObject seed, long now)
    {
        foreach (var (_, city) in seed["outgoing_marches"] ?? [])
            foreach (var (_, march) in city)
                if (Attacks(march)) return Constant.ErrorCode.ArmiesAttack;
        return now < _Global.INT64(seed.At("player", "beginnerProtectionExpireUnixTime")) ? Constant.ErrorCode.IsNewAndSafe : 0;
    }

    /// <summary>Whether it is still on its way to attack another ruler, alone or with a rally. An army that searches land is told as if it were on its way.</summary>
    private static bool Attacks(HashObject march) => _Global.INT32(march["breaksPeace"]) == 1
        && _Global.INT32(march["marchStatus"]) is > MarchStatus.INACTIVE and not (MarchStatus.DEFENDING or MarchStatus.RETURNING or MarchStatus.SITUATION_CHANGED) and var status
        && !(status == MarchStatus.OUTBOUND && _Global.INT32(march["marchType"]) == Constant.MarchType.SURVEY);
}
