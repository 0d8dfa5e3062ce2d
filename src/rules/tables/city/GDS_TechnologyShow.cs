namespace Highmarch.Rules;

/// <summary>Lays the technologies out for the research screen: rows of up to five.</summary>
public sealed class GDS_TechnologyShow : GDS_Table<DataTable.TechnologyShow>
{
    public override string FileName => "technologyShow";

    /// <summary>The rows of one tab, in the order of their ids from 1 up to the first gap.</summary>
    public List<OneRowSkill> GetRowSkills(int sort) =>
        [.. CountFrom1().Where(row => row.SORT == sort).Select(row => new OneRowSkill { rowSkill = [row.NUM1, row.NUM2, row.NUM3, row.NUM4, row.NUM5] })];
}
