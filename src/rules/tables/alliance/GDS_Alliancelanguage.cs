namespace Highmarch.Rules;

/// <summary>The languages that an alliance can declare.</summary>
public sealed class GDS_Alliancelanguage : GDS_Table<DataTable.AllianceLanguage>
{
    public override string FileName => "Language";

    /// <summary>All languages in table order.</summary>
    public new List<DataTable.AllianceLanguage> GetItems() => [.. Rows];
}
