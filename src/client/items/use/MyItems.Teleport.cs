namespace Highmarch.Client;

// Items that move a city. Their screens ask where to.
public sealed partial class MyItems
{
    public void useTeleportDo(int itemId, int xcoord, int ycoord)
    {
        var city = GameMain.Instance.getCurCityId();
        VeskNet.Relocate(itemId, city, xcoord, ycoord, reply =>
        {
            var begins = priv_UseItemReturn(itemId, reply);
            Arrive(city, reply, begins ? " " + Datas.getArString("ToasterPrompt.EverlastingPortalUsed") : "");
            GameMain.Instance.getMapController()?.MoveCityAni(xcoord, ycoord);
        }, null);
    }

    /// <summary>Moves the city to any free place of a province.</summary>
    public void useTeleportProvinceDo(int itemId, int pId)
    {
        var city = GameMain.Instance.getCurCityId();
        VeskNet.RadomRelocate(itemId, city, pId, reply =>
        {
            subtractItem(Constant.ItemId.WanderingStar);
            Arrive(city, reply, "");
        }, null);
    }

    private static void Arrive(int cityId, HashObject reply, string more)
    {
        var (x, y) = (_Global.INT32(reply["x"]), _Global.INT32(reply["y"]));
        foreach (var (_, entry) in Seed["cities"] ?? [])
        {
            if (_Global.INT32(entry["a0"]) != cityId) continue;
            (entry["a2"], entry["a3"]) = (reply["x"], reply["y"]);
            if (reply["province"] is { } province) entry["a4"] = province;
            if (CityQueue.instance.GetCity(cityId) is { } city) (city.x, city.y) = (x, y);
            MenuMgr.Instance.SwitchMenu("MainChrom", null);
            MenuMgr.Instance.PushMessage($"{Datas.getArString("ToastMsg.TeleportSuccess")} ({Text(x)},{Text(y)}){more}");
            GameMain.Instance.moveCityTo(x, y);
            break;
        }
        MyCitiesController.Init(Seed);
        UpdateSeed.Instance.update_seed_ajax();      // nobody attacks here any more, and guests have left
    }

    /// <summary>Takes over how many are left and how long they last. True when the last use has begun a new time.</summary>
    internal bool priv_UseItemReturn(int itemId, HashObject result)
    {
        if (result["itemNum"] is not { } left)
        {
            subtractItem(itemId);
            return false;
        }
        var begins = false;
        if (result["countdownTime"] is { } seconds)
        {
            SetItemTimeLeft(itemId, _Global.INT32(seconds));
            begins = result["totaltime"] is { } whole && _Global.INT32(whole) == _Global.INT32(seconds);
        }
        priv_setItemCount(itemId, _Global.INT64(left));
        if (_Global.INT64(left) == 0) RemoveItemTimeLeft(itemId);
        return begins;
    }
}
