/*
 * Asks for what a march has found and, once the reply comes, adds each find to the player's item
 * counts.
 */
namespace Highmarch.Client;

// What gatherers find beside the resources.
public sealed partial class MyItems
{
    public void AddRoziriLootItem(int marchId) => VeskNet.GetRoziriDropLoot(marchId, reply =>
    {
        foreach (var (_, find) in reply["data"] ?? []) AddItem(_Global.INT32(find["itemType"]), _Global.INT64(find["itemCount"]));
        MenuMgr.Instance?.mainChrom?.RefreshCurrentMission();
    });
}
