using System.Globalization;

namespace Highmarch.Rules;

/// <summary>The skills of gear: values by level, the stones that fit, icons. A missing skill gives 0, false and empty texts.</summary>
public sealed class GDS_GearSkill : GDS_Table<DataTable.GearSkill>
{
    const int LastBaseSkill = 19999999;

    readonly TargetLists targets = new();

    public override string FileName => "gearSkill";

    public int GetType(int id) => GetItemById(id)?.type ?? 0;
    public int GetRare(int id) => GetItemById(id)?.rare ?? 0;
    /// <summary>The skill as a piece of that grade gets it. The ids of a skill's grades follow each other; one without that grade stays as it is.</summary>
    public int OfGrade(int id, int least)
    {
        var better = id + Math.Max(0, least - GetRare(id));
        return GetItemById(better) == null ? id : better;
    }

    public int GetIconLevel(int id) => GetItemById(id)?.iconlevel ?? 0;
    public string GetTarget(int id) => GetItemById(id)?.subtype ?? "";
    /// <summary>The troops that a skill helps; not to be changed.</summary>
    public int[] Targets(int id) => targets.Of(GetTarget(id));
    public string GetColor(int id) => GetItemById(id)?.color ?? "";
    public string GetIconSkill(int id) => GetItemById(id)?.iconskill ?? "";
    public string GetIconTarget(int id) => GetItemById(id)?.icontarget ?? "";
    public bool GetIsPercent(int id) => GetItemById(id) is { isPercent: not 0 };

    public string GetIconSkill(int id, bool isActive) => GetIconSkill(id) + (isActive ? "_Light" : "_dark");

    /// <summary>The picture of the ring around the skill's icon.</summary>
    public string GetIconLevel(int id, bool isActive)
    {
        var level = GetIconLevel(id).ToString(CultureInfo.InvariantCulture);
        return isActive ? "Aperture_Light" + level + Debuff(id) : "Aperture_dark" + level;
    }

    public string GetIconTarget(int id, bool isActive) => GetIconTarget(id) + (isActive ? "_Light" + Debuff(id) : "_dark");

    public bool SkillTypeIsDebuff(int skillType) => skillType is 6 or 7;

    /// <summary>The value at a strengthen level, from 1; 0 beyond the last.</summary>
    public int GetLevelData(int id, int level) => Cells.Int(Cells.Entry(GetItemById(id)?.lv, '*', level - 1));

    /// <summary>What a stone adds to the skill; 0 when it does not fit.</summary>
    public int GetStoneData(int id, int stoneid) => GetItemById(id) is { } row ? Cells.Partner(row.item, row.val, '*', stoneid) : 0;

    public List<int> GetBaseSkills() => [.. Rows.Where(row => row.skillid <= LastBaseSkill).Select(row => row.skillid)];

    string Debuff(int id) => SkillTypeIsDebuff(GetType(id)) ? "_Debuff" : "";
}
