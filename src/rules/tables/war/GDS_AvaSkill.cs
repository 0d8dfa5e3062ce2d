namespace Highmarch.Rules;

/// <summary>A ruler's skills in the alliance war by type and level.</summary>
public sealed class GDS_AvaSkill : GDS_Template<DataTable.AvaSkill, GDS_AvaSkill>
{
    public new List<DataTable.AvaSkill> GetItems() => [.. Rows];

    protected override ReadOnlySpan<int> KeyIndies => [0, 1];
}
