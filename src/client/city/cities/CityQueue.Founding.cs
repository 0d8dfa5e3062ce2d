namespace Highmarch.Client;

// Whether the player may found another city.
public sealed partial class CityQueue
{
    /// <summary>Looks at all cities that are not founded yet, and gives the next one; none when nothing more is open.</summary>
    public City? CheckNewCtiyRequirement()
    {
        var plain = OwnsPlain();
        City? next = null;
        foreach (var city in Later.Where(city => city.state != CityState.Founded))
        {
            city.state = city is { isOpenedByServer: true, UnblockedTime: not 0 } && city.UnblockedTime <= GameMain.unixtime
                ? CityState.Locked
                : CityState.Unreleased;
            if (city.state == CityState.Unreleased) continue;
            Check(city, plain);
            next ??= city;
        }
        return next;
    }

    private void Check(City city, bool plain)
    {
        var level = _Global.INT32(seed.At("player", "title"));
        var rule = FoundingRule.Of(Datas.Instance.buildCityReqs(), city.citySequence);
        if (level > rule?.UnlockLevel && !NeedsEarlierCity(city)) city.state = CityState.Unlocked;
        city.reqItem.need = rule?.Item ?? 0;
        city.reqItem.isMet = rule is { } known && MyItems.Instance.countForItem(known.Item) > 0;
        var reached = level >= rule?.BuildLevel;
        if (reached != city.reqLevel.isMet) city.flash = reached;
        city.reqLevel.isMet = reached;
        noteOnMainchrome |= city.flash;
        city.reqPlain.isMet = plain;
        city.bCreat = plain && reached && city.reqItem.isMet;
    }

    /// <summary>Whether the player holds a plain. One is enough, whichever city holds it.</summary>
    private bool OwnsPlain()
    {
        foreach (var (_, tiles) in seed["wilderness"] ?? [])
            foreach (var (_, tile) in tiles)
                if (FoundingRule.IsSite(tile)) return true;
        return false;
    }

    /// <summary>A city that waits for one which can never be waits for ever.</summary>
    private bool NeedsEarlierCity(City city) =>
        city.dependencyCityId > 0 && (city.dependencyCityId > Cities.Count || Cities[city.dependencyCityId - 1].state != CityState.Founded);
}
