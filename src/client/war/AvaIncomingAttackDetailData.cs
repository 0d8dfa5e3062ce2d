/*
 * Copies one march record into a read-only view of an incoming attack. Each property is worked out
 * once, at construction, and the lists are newly built, so later changes to the message do not
 * show here.
 */
namespace Highmarch.Client;

/// <summary>What is known of an attack on the way. What the watch tower does not see is 0, empty or null.</summary>
public sealed class AvaIncomingAttackDetailData(PBMsgAvaIncommingAttackList.MarchInfo rawData)
{
    public enum Category { Default, AvaPlayerSkill }

    public sealed record ResearchOrSkill(Category ItsCategory, int Id, int Level);
    public sealed record Hero(int TypeId, int Level);
    public sealed record Troop(int Id, long Count);

    public int Id { get; } = rawData.marchId;
    public int CoordX { get; } = rawData.toXCoord;
    public int CoordY { get; } = rawData.toYCoord;
    public string ToTileName { get; } = Datas.getArString(AvaUtility.GetTileNameKey(rawData.toTileType));
    public string AttackerName { get; } = rawData.fromPlayerName;
    public string AttackerAlliance { get; } = "";
    /// <summary>
    /// Each count is widened to long before it is added, so the total is summed as long. Units of
    /// 300 and 50 give 350; an empty list gives 0.
    /// </summary>
    public long ArmySize { get; } = rawData.unitlist.Sum(unit => (long)unit.count);
    public long KnightLevel { get; } = rawData.knightLevel;
    /// <summary>
    /// Null means that the message carried no arrival time, which keeps it apart from a time of 0.
    /// </summary>
    public long? ArrivalTime { get; } = rawData.destinationEtaSpecified ? rawData.destinationEta : null;

    /// <summary>
    /// Studies come first, then player skills. Both put their id into the same field, so only the
    /// category tells which list an entry came from.
    /// </summary>
    public List<ResearchOrSkill> Researches { get; } =
    [
        .. rawData.techlist.Select(study => new ResearchOrSkill(Category.Default, study.Id, study.level)),
        .. rawData.avaPlayerSkillList.Select(skill => new ResearchOrSkill(Category.AvaPlayerSkill, skill.Id, skill.level)),
    ];

    public List<Hero> Heros { get; } = [.. rawData.herolist.Select(hero => new Hero(hero.heroTypeId, hero.level))];
    public List<Troop> Troops { get; } = [.. rawData.unitlist.Select(unit => new Troop(unit.unitId, unit.count))];
}
