namespace Highmarch.Client;

// Conquered tiles.
public sealed partial class UpdateSeed
{
    private const int Lost = -2;

    /// <summary>Takes the list of all tiles that each city holds. Those that are known keep their own records.</summary>
    public void update_wilderness(HashObject node)
    {
        var changed = false;
        foreach (var (city, tiles) in node)
        {
            var (cityId, known) = (IdIn(city, "city"), seed.Make("wilderness", city));
            var held = WildernessMgr.Instance.getWildernessIdArray(cityId) ?? [];
            foreach (var id in held)
                if (!tiles.Contains("t" + id))
                {
                    Lose(id, known);
                    changed = true;
                }
            foreach (var (name, tile) in tiles)
            {
                if (held.Contains(IdIn(name, "t"))) continue;
                known[name] = tile;
                tile["inSurvey"] = new(0);
                WildernessMgr.Instance.addSeedMarchObj2Mgr(cityId, tile);
                changed = true;
            }
        }
        if (!changed) return;
        Quests.Instance.checkForMarch();        // the news of the march were merged before its land
        Notify(Constant.Notice.WILDSLOTS_UPDATE);
    }

    private static void Lose(int id, HashObject known)
    {
        if (WildernessMgr.Instance.getWilderness(id) is { } tile)
        {
            tile.tileStatus = Lost;
            tile.calcRemainingTime();
        }
        March.Instance.addItemstoInventory(id);
        known.Remove("t" + id);
    }
}
