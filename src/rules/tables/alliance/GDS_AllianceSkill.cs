namespace Highmarch.Rules;

/// <summary>The skills of an alliance by id and level.</summary>
public sealed class GDS_AllianceSkill : GDS_Template<DataTable.AllianceSkill, GDS_AllianceSkill>
{
    protected override ReadOnlySpan<int> KeyIndies => [0, 1];

    public new List<DataTable.AllianceSkill> GetItems() => [.. Rows];
}
