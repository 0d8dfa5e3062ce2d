namespace Highmarch.Rules;

/// <summary>
/// The kinds of gear. Values by star level stand in lists joined by "*" from level 0, values by tier in lists joined by ":" from tier 1.
/// A missing kind gives 0 and empty texts.
/// </summary>
public sealed partial class GDS_Gear : GDS_Table<DataTable.Gear>
{
    readonly TargetLists targets = new();

    public override string FileName => "gear";

    public int GetRare(int id) => GetItemById(id)?.rare ?? 0;
    public int GetType(int id) => GetItemById(id)?.type ?? 0;
    public string GetReq(int id) => GetItemById(id)?.req ?? "";
    public string GetTarget(int id) => GetItemById(id)?.baseTarget ?? "";
    /// <summary>The troops that a piece helps by itself; not to be changed.</summary>
    public int[] Targets(int id) => targets.Of(GetTarget(id));
    public string GetArmPic(int id) => GetItemById(id)?.pic ?? "";
    public string GetSetid(int id) => GetItemById(id)?.setid ?? "";
    public string GetThreesetattribute(int id) => GetItemById(id)?.threesetattribute ?? "";
    public string GetFivesetattribute(int id) => GetItemById(id)?.fivesetattribute ?? "";

    public int GetAttack(int id, int level, int tierLevel) =>
        AtStar(GetItemById(id)?.lv_attack, level) + AtTier(id, GetTierAttack(id), tierLevel);
    public int GetLife(int id, int level, int tierLevel) => AtStar(GetItemById(id)?.lv_hp, level) + AtTier(id, GetTierHP(id), tierLevel);
    public int GetMight(int id, int level, int tierLevel) => GetLvMight(id, level) + AtTier(id, GetTierMight(id), tierLevel);
    public int GetLvMight(int id, int level) => AtStar(GetItemById(id)?.lv_might, level);
    public int GetSpeed(int id, int level) => AtStar(GetItemById(id)?.lv_speed, level);
    public int GetLoad(int id, int level) => AtStar(GetItemById(id)?.lv_load, level);
    public int GetTroop(int id, int level) => AtStar(GetItemById(id)?.lv_limit, level);
    public int GetExperence(int id, int level) => AtStar(GetItemById(id)?.lv_exp, level);
    public int GetDeAttack(int id, int level) => 0;
    public int GetDeLife(int id, int level) => 0;

    static int AtStar(string? cell, int level) => Cells.Int(Cells.Entry(cell, '*', level));
}
