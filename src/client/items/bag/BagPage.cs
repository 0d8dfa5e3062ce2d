namespace Highmarch.Client;

/// <summary>Where the shop and the player's things open. What isn't told stays as he has left it.</summary>
/// <param name="Tab">0 for the shop, 1 for the player's things.</param>
/// <param name="List">The page of the shop.</param>
/// <param name="Item">The item that heads its page. The player's things open on that one.</param>
public sealed record BagPage(int? Tab = null, int? List = null, int? Item = null, bool IsRate = false)
{
    /// <summary>Reads the page from a link; null without one.</summary>
    public static BagPage? Of(HashObject? link)
    {
        return link == null ? null : new(Number("selectedTab"), Number("selectedList"), Number("selectedItem"), _Global.GetBoolean(link["isRate"]));

        int? Number(string key) => link[key] is { } told ? _Global.INT32(told) : null;
    }
}
