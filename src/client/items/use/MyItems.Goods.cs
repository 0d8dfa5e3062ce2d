namespace Highmarch.Client;

// Resources and troops that come to a city at once.
public sealed partial class MyItems
{
    /// <summary>Adds an item's goods to the city's. Without a connection nothing happens.</summary>
    private void UseResource(ItemUse use)
    {
        if (VeskNet.GetNetState() <= 0) return;
        VeskNet.UseResourceItem(use.Id, use.Count, use.City, Used(use, use.Count,
            take: reply => Resource.Instance.addToSeed(_Global.INT32(reply["rtype"]), _Global.INT64(reply["amt"]), use.City),
            after: () =>
            {
                Resource.Instance.UpdateRecInfo();
                MenuMgr.Instance?.sendNotification(Constant.Notice.ADD_RESOURCE, null);
                use.Done?.Invoke(use.Count);
            }));
    }

    /// <summary>Lets new troops join the city; the realm tells how many it has now.</summary>
    private OkFunc Join(ItemUse use) => reply => Used(use, use.Count, after: () =>
    {
        var (kind, amount) = (_Global.INT32(reply["troopType"]), _Global.INT64(reply["amount"]));
        UpdateSeed.Instance.followCheckQuest(2);
        var isDefence = TroopRules.IsDefence(kind);
        var (all, one) = isDefence ? ("fortifications", "fort") : ("units", "unt");
        if (Seed.At(all, "city" + Text(use.City), one + Text(kind)) is { } known)
        {
            known.Value = amount;
            var rows = isDefence ? Walls.Instance.GetTroopList() : Barracks.Instance.GetTroopList();
            Array.Find(rows, row => row.typeId == kind)?.owned = amount;
            MenuMgr.Instance?.sendNotification(isDefence ? Constant.Notice.WALL_UNITS_CNT_UP : Constant.Notice.Add_TROOP_ITEM, null);
        }
        use.Done?.Invoke(use.Count);
    })(reply);
}
