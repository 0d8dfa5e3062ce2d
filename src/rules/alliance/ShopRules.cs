using System.Globalization;

namespace Highmarch.Rules;

/// <summary>How much a member may hold of what the alliance's shop sells.</summary>
public static class ShopRules
{
    /// <summary>The limit of the alliance's level, else the thing's own one.</summary>
    public static int Limit(DataTable.AllianceUpgrade? level, int item, int own)
    {
        foreach (var entry in (level?.Inventory_limit ?? "").Split(':'))
            if (entry.Split('_') is [var id, var limit, ..]
                && id == item.ToString(CultureInfo.InvariantCulture)
                && int.TryParse(limit, NumberStyles.None, CultureInfo.InvariantCulture, out var raised))
                return raised;
        return own;
    }
}
