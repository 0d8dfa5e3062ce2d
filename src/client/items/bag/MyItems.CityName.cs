/*
 * Renames a city through the realm: the name is checked here first, and the item, the player's
 * state and the city change only in the reply.
 */
namespace Highmarch.Client;

// The item that gives a city another name.
public sealed partial class MyItems
{
    /// <summary>Takes an item for it. The name that the city has already changes nothing.</summary>
    public void setNewCityName(string name, int cityId)
    {
        const int item = Constant.ItemId.CityCharter;
        var city = CityQueue.instance.GetCity(cityId);
        // A city that isn't found gives null here, which differs from any valid name, so the
        // request still goes out.
        if (!FoundingRule.IsName(name)) ErrorMgr.Instance.PushError("", Datas.getArString("Error.NameNotAllowed"));
        else if (name != city?.cityName) VeskNet.RnameCity(item, cityId, name, _ =>
        {
            subtractItem(item);
            foreach (var (_, entry) in Seed["cities"] ?? [])
            {
                if (_Global.INT32(entry["a0"]) != cityId) continue;
                entry.Make("a1").Value = name;
                MapMemCache.instance.onCityNameChanged(_Global.INT32(entry["a2"]), _Global.INT32(entry["a3"]), name);
            }
            city?.cityName = name;
            Bookmark.Instance.changeCityName();
            Renamed();
        }, errors =>
        {
            TellWhyNot(errors);
            // Sent after a refusal too, so a menu can't take this notice as proof of a new name.
            Renamed();
        });

        static void Renamed() => MenuMgr.Instance.SendNotification(Constant.Notice.RenameCity, null);
    }
}
