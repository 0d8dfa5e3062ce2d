/*
 * Puts finds into the bag through AddItem, from the realm's reply for one march or from reports at
 * hand.
 */
namespace Highmarch.Client;

// What armies bring home beside the resources.
public sealed partial class MyItems
{
    private const int Hunt = 101;

    public void AddRoziriLootItem(int marchId) => VeskNet.GetRoziriDropLoot(marchId, reply =>
    {
        foreach (var (_, find) in reply["data"] ?? []) AddItem(_Global.INT32(find["itemType"]), _Global.INT64(find["itemCount"]));
        MenuMgr.Instance?.mainChrom?.RefreshCurrentMission();
    });

    public void AddReportdDropItems(HashObject? reports)
    {
        // Counts are added, not set, so a report passed twice counts twice; the key "i923" means
        // item 923.
        foreach (var (_, report) in reports ?? [])
            if (_Global.INT32(report["marchType"]) == Hunt)
                foreach (var (item, count) in report.At("boxContent", "dropItems") ?? []) AddItem(_Global.INT32(item.Replace("i", "")), _Global.INT64(count));
    }
}
