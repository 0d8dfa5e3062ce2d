namespace Highmarch.Rules;

/// <summary>
/// Turns the requirement and cost cells of the tables into the trees in which the seed tells the same things.
/// A requirement is "kind_id_count"; kind 8 is an item, kind 20 a troop.
/// </summary>
public static class Requirements
{
    const string ItemKind = "8_";

    /// <summary>A child "r" + kind and id for each requirement, with its count. The last one counts when a key comes twice.</summary>
    public static HashObject Tree(string? cell, char separator)
    {
        var tree = new HashObject();
        foreach (var need in Cells.Pairs(cell, separator))
            tree.Add(string.Concat("r", need.Key), need.Value.ToString());
        return tree;
    }

    /// <summary>The items among the requirements, in order: nodes with "itemId" and "num".</summary>
    public static List<HashObject> Items(string? cell)
    {
        var items = new List<HashObject>();
        foreach (var need in Cells.Pairs(cell, '*'))
            if (need.Key.StartsWith(ItemKind)) items.Add(Pair("itemId", Cells.Int(need.Key[ItemKind.Length..]), need.Number));
        return items;
    }

    /// <summary>A node with an id under its name and a count under "num".</summary>
    public static HashObject Pair(string idName, int id, int count)
    {
        var node = new HashObject();
        node.Add(idName, id);
        node.Add("num", count);
        return node;
    }

    /// <summary>A cost node: the n-th amount is the child "a" + n.</summary>
    public static HashObject Costs(params ReadOnlySpan<int> amounts)
    {
        var costs = new HashObject();
        for (var i = 0; i < amounts.Length; i++) costs.Add("a" + i, amounts[i]);
        return costs;
    }
}
