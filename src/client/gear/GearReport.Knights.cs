using System.Globalization;

namespace Highmarch.Client;

// The knights of both sides, what they wore, and the things that a battle left.
public sealed partial class GearReport
{
    private const int MostSkills = 6;

    public Knight? Self { get; private set; }
    public Knight? Enemy { get; private set; }
    public List<int> ItemIds { get; set; } = [];
    public List<long> ItemCounts { get; set; } = [];

    /// <summary>Reads the knight who fought on the reader's side; null when it had none.</summary>
    public Knight? ParseSelf(HashObject? content, int side) => Self = ParseReportKnight(content, null, side);
    public Knight? ParseEnemy(HashObject? content, int side) => Enemy = ParseReportKnight(content, null, side);

    public Knight? ParseReportKnight(HashObject? content, Knight? knight, int side) =>
        content != null && content[Key(side, "Gear")] is { } gear ? ParseReportKnight(gear, ParseKnightInfo(content, knight, side)) : null;

    /// <summary>Reads a knight from a report. It makes a new one each time, and leaves <paramref name="knight"/> as it is.</summary>
    public Knight ParseKnightInfo(HashObject content, Knight? knight, int side) => new()
    {
        KnightID = _Global.INT32(content[Key(side, "Kid")]), Name = _Global.GetString(content[Key(side, "kName")]), CityID = _Global.INT32(content[Key(side, "Order")]),
        Level = _Global.INT32(content[Key(side, "KLv")]), legendKnightType = _Global.INT32(content[Key(side, "kLegendType")]), isMyKnight = false,
    };

    public Knight ParseReportKnight(HashObject gear, Knight knight)
    {
        foreach (var (key, told) in gear)
        {
            if (ParseReportArm(told) is not { } arm) continue;
            arm.PlayerID = int.TryParse(key.AsSpan(1), NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id : 0;
            arm.Category = GearManager.Instance.GetArmType(arm);
            arm.KnightID = knight.KnightID;
            GearManager.Instance.PutArm(arm, knight);
        }
        return knight;
    }

    /// <summary>Reads a piece of gear from a report. A record without skills gives a piece without any.</summary>
    public Arm? ParseReportArm(HashObject? record)
    {
        if (record == null) return null;
        var (gear, skills, kind) = (GearManager.Instance, record["skill"], _Global.INT32(record["type"]));
        var arm = new Arm
        {
            StarLevel = _Global.INT32(record["star"]), GDSID = kind, SkillLevel = _Global.INT32(record["level"]), TierLevel = _Global.INT32(record["tier"]),
            Setid = gear.getSetid(kind), Threesetattribute = gear.GetThreesetattribute(kind), Fivesetattribute = gear.GetFivesetattribute(kind),
        };
        for (var at = 0; skills != null && at < MostSkills; at++)
        {
            var number = _Global.GetString(at + 1);
            arm.Skills[at] = new() { ID = _Global.INT32(skills["sk" + number]), Stone = _Global.INT32(skills["sl" + number]), Position = at, TheArm = arm };
        }
        return arm;
    }

    /// <summary>Reads {i101: 2} up to the first key that is no item; false then.</summary>
    public bool ParseChest(HashObject? data)
    {
        (ItemIds, ItemCounts) = ([], []);
        if (data?["dropItems"] is not { } items) return false;
        foreach (var (key, count) in items)
        {
            if (!int.TryParse(key.AsSpan(1), NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) || id < 1) return false;
            ItemIds.Add(id);
            ItemCounts.Add(_Global.INT32(count));
        }
        return true;
    }

    private static string Key(int side, string name) => $"s{_Global.GetString(side)}{name}";
}
