namespace Highmarch.Client;

/// <summary>A ruler's skills in the alliance war by type and level.</summary>
public sealed class GDS_AvaSkill : GDS_Template<DataTable.AvaSkill, GDS_AvaSkill>
{
    protected override ReadOnlySpan<int> KeyIndies => [0, 1];
}
