namespace Highmarch.Client;

/// <summary>One row of what something takes: what is needed, what the player has, and whether that is enough.</summary>
public sealed record Requirement
{
    /// <summary>The localized name of the resource, building, study or item.</summary>
    public string type = "";
    /// <summary>The id of a resource or an item; -1 in other rows.</summary>
    public int typeId = -1;
    public string required = "", own = "";
    public bool ok;
    /// <summary>The steps of prestige that are needed, and that the player has; only in rows about buildings.</summary>
    public int reqPrestige, ownPrestige;
    /// <summary>Whether the amount is lowered by a sale.</summary>
    public bool bSale;
    /// <summary>The kind of building in which the player can mend what is missing; -1 where there is none.</summary>
    public int building = -1;
}
