namespace Highmarch.Rules;

/// <summary>What raising a piece by one star takes and gives.</summary>
public sealed class GDS_GearAdvance : GDS_LevelTable<DataTable.GearAdvance>
{
    public override string FileName => "gearAdvance";

    /// <summary>The kinds that can be given for the star; null when it takes none.</summary>
    public string[]? GetNeedgear(DataTable.GearAdvance? gearAdvance) =>
        gearAdvance is null or { NEEDGEAR: "0" } ? null : gearAdvance.NEEDGEAR.Split(';');

    public string[]? GetItem(DataTable.GearAdvance? gearAdvance) => gearAdvance?.ITEM.Split(';');

    /// <summary>The general kinds that can be given as well; null when there are none.</summary>
    public string[]? GetGeneralgear(DataTable.GearAdvance? gearAdvance) =>
        gearAdvance is null or { GENERALGEAR: "0" } ? null : gearAdvance.GENERALGEAR.Split(';');

    public double GetGearAtk(int Id, int Star) => GetItemById(Id, Star)?.GEARATK ?? 0;
    public double GetGearHP(int Id, int Star) => _Global.INT64(GetItemById(Id, Star)?.GEARHP);
    public int GetGearAtkLimit(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.GEARAATKLIMIT);
    public int GetGearSkillAtk(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.ATK);
    public int GetGearSkillLife(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.LIFE);
    public int GetGearSkillSpeed(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.SPEED);
    public int GetGearSkillLoad(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.LOAD);
    public int GetGearSkillLimit(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.LIMIT);
    public int GetGearSkillCritical(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.CRITICAL);
    public int GetGearSkillCriticaldmg(int Id, int Star) => _Global.INT32(GetItemById(Id, Star)?.CRITICALDMG);
}
