namespace Highmarch.Rules;

/// <summary>The benefits of each VIP level, from level 0.</summary>
public sealed class GDS_Vip : GDS_Table<DataTable.Vip>
{
    public int GetVipMaxLevel() => m_DT.GetCount() - 1;
}
