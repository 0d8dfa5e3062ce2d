using ItemId = Highmarch.Rules.Constant.ItemId;
using ErrorCode = Highmarch.Rules.Constant.ErrorCode;

namespace Highmarch.Rules;

// What the shop sells to everybody, and not every ruler has a use for.
public static partial class UseRules
{
    /// <summary>The level from which on rulers can throw spears at the monsters.</summary>
    public const int LevelForMonsters = 5;
    /// <summary>The level from which on rulers can move to another world.</summary>
    public const int LevelForMoves = 5;
    private const int EmblemParts = 100;

    /// <summary>What helps inventors, gatherers, allies or great knights is of no use to a ruler who has none, and a star for young cities to one whose cities are great.</summary>
    private static int WhyNotYet(HashObject seed, int item, string? city) => item switch
    {
        ItemId.Sickle or ItemId.GoldenSickle when !Has(seed, Constant.Building.PALACE, MarchRules.CastleForCarmot) => ErrorCode.CastleTooLow,
        ItemId.Mule or ItemId.TeamOfMules or MarchItems.StrongAxles when !Has(seed, Constant.Building.PALACE, MarchRules.CastleForGoods) => ErrorCode.NobodyGathersYet,
        MarchItems.Everybody when (seed["cities"] ?? []).Count() < 2 => ErrorCode.HasOneCity,
        >= SpeedUpItems.FirstTechnology and < SpeedUpItems.FirstTechnology + SpeedUpItems.TechnologyCount
            when !Has(seed, Constant.Building.PALACE, TechnologyRules.CastleNeeded) => ErrorCode.NoInventors,
        >= ItemId.Spear and <= ItemId.LastSpearBag when _Global.INT32(seed.At("player", "title")) < LevelForMonsters => ErrorCode.NoMonstersYet,
        ItemId.SeasonPass when _Global.GetBoolean(seed.At("seasonPassEvent", "unlockPass")) => ErrorCode.HasPass,
        Constant.PassMission.RefreshRandomQuestItemId when !_Global.GetBoolean(seed.At("seasonPassEvent", "unlockPass")) => ErrorCode.NoPass,
        ItemId.Passport when _Global.INT32(seed.At("player", "title")) < LevelForMoves => ErrorCode.TooYoungToMove,
        ItemId.AlliedStar when !HasYoungCity(seed) => ErrorCode.CastleTooHigh,
        >= WarItems.Road and <= WarItems.WingedBoots when IsAlone(seed) => ErrorCode.WarIsForAlliances,
        ItemId.BrokenSeal or ItemId.EmblemDye or >= ItemId.RoadBread and <= ItemId.LastRoadBread
            or > ItemId.EmblemStyles and < ItemId.EmblemSymbols + EmblemParts when IsAlone(seed) => ErrorCode.NoMember,
        >= ItemId.FirstLetter and <= ItemId.LastLetter => WhyNoKnight(seed, item, city),
        ItemId.FirstAccolade or ItemId.LastAccolade when !HasKnightFor(seed, item) => ErrorCode.NoKnightForThat,
        // The forge's own pages sell only to who can enter them.
        _ when city == null && IsForSmiths(seed, item) && !Has(seed, Constant.Building.BLACKSMITH, 1) => ErrorCode.NoBlacksmith,
        _ => 0,
    };

    /// <summary>Hammers, what is hammered, and chests with arms.</summary>
    private static bool IsForSmiths(HashObject seed, int item) =>
        item is >= ItemId.FirstForForge and <= ItemId.LastForForge or >= ItemId.FirstForgeCrate and <= ItemId.LastForgeCrate
        || seed.At("gearItems", "i" + _Global.GetString(item)) != null;

    private static bool IsAlone(HashObject seed) => _Global.INT64(seed.At("player", "allianceId")) == 0;

    private static bool HasYoungCity(HashObject seed) =>
        (seed["buildings"] ?? []).Any(city => _Global.INT32(city.Value.At("pos0", "a1")) <= _Global.INT32(seed.At("serverSetting", "allianceTeleportLevel")));

    /// <summary>A knight comes by a letter to each city once, as long as its hall has room.</summary>
    private static int WhyNoKnight(HashObject seed, int letter, string? only)
    {
        var why = 0;
        foreach (var key in (seed["buildings"] ?? []).Select(city => city.Key).Where(key => (only ?? key) == key))
        {
            var knights = seed.At("knights", key) ?? [];
            if (knights.Any(knight => _Global.INT32(knight.Value["knightName"]) == letter)) why = Math.Max(why, ErrorCode.ServesAlready);
            else if (knights.Count() >= KnightRules.MostInHall) why = Math.Max(why, ErrorCode.HallIsFull);
            else return 0;
        }
        return why;
    }

    /// <summary>An accolade lifts a knight by up to fifty levels, to the one that its number tells.</summary>
    private static bool HasKnightFor(HashObject seed, int accolade)
    {
        var to = accolade - ItemId.FirstAccolade + KnightRules.FirstAccolade;
        return (seed["knights"] ?? [])
            .SelectMany(city => city.Value)
            .Any(knight => _Global.INT32(knight.Value["knightLevel"]) is var level && level < to && level >= to - KnightRules.Lift);
    }
}
