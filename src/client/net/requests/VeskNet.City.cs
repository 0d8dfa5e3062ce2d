namespace Highmarch.Client;

// Requests of the city whose fields depend on what is asked.
public static partial class VeskNet
{
    /// <summary>Heals wounded troops: their types and how many of each. With gems they are well at once.</summary>
    public static void reqDoHeal(int cityId, int gems, bool isDirect, string itemList, IEnumerable<KeyValuePair<int, int>> wounded, OkFunc? okFunc) =>
        shortRequest("hospitalCure.php", HospitalForm(cityId, gems, isDirect, itemList, wounded, false), okFunc, null);

    /// <summary>Sends wounded troops home instead.</summary>
    public static void reqDoDismiss(int cityId, int gems, bool isDirect, string itemList, IEnumerable<KeyValuePair<int, int>> wounded, OkFunc? okFunc) =>
        shortRequest("hospitalDismiss.php", HospitalForm(cityId, gems, isDirect, itemList, wounded, true), okFunc, null);

    /// <summary>Sends troops to their places in the city's defence: their types and how many of each.</summary>
    public static void ReqDeployDefense(int cityId, IEnumerable<KeyValuePair<int, int>> troops, OkFunc? okFunc) =>
        shortRequest("deployCityDefense.php", TroopForm(cityId, troops), okFunc, null);

    /// <summary>Hides troops for one of the times that the server offers.</summary>
    public static void ReqHideTroops(int cityId, IEnumerable<KeyValuePair<int, int>> troops, int hideTime, OkFunc? okFunc)
    {
        var form = TroopForm(cityId, troops);
        form.Add("hideTime", hideTime);
        shortRequest("deployCityHideTroop.php", form, okFunc, null);
    }

    /// <summary>Ends a job at once: city, kind, gems, items, the target if the kind has one, then whether it is paid in money and its price.</summary>
    public static void reqGemsInstantSpeedUp(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        var form = new Form { { "cid", para[0] }, { "act", para[1] }, { "gems", para[2] }, { "ilist", para[3] } };
        var next = 4;
        if (para.Length > 6) form.Add("mid", para[next++]);
        form.Add("directBuyflag", para[next]);
        form.Add("dollar", para[next + 1]);
        shortRequest("speedupUseGems.php", form, okFunc, errorFunc);
    }

    public static void UseTroopItem(int itemId, int cityId, int itemCnt, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        var form = new Form { { "iid", itemId }, { "cid", cityId } };
        if (itemCnt != 1) form.Add("itemcount", itemCnt);
        shortRequest(itemCnt == 1 ? "addTroops.php" : "addTroopsBatchItem.php", form, okFunc, errorFunc);
    }

    /// <summary>Asks for the store's products.</summary>
    public static void reqPaymentList(object? para, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        var form = DeviceForm();
        form.Add("type", "payouts");
        shortRequest("payments.php", form, okFunc, errorFunc);
    }

    private static Form TroopForm(int cityId, IEnumerable<KeyValuePair<int, int>> troops)
    {
        var form = new Form { { "cid", cityId } };
        AddTroops(form, troops);
        return form;
    }

    private static void AddTroops(Form form, IEnumerable<KeyValuePair<int, int>> troops)
    {
        foreach (var (type, count) in troops) form.Add("u" + type, count);
    }

    private static Form HospitalForm(int cityId, int gems, bool isDirect, string itemList, IEnumerable<KeyValuePair<int, int>> wounded, bool dismiss)
    {
        var form = new Form();
        if (gems > 0)
        {
            form.Add("isInstance", 1);
            form.Add("gems", gems);
            form.Add("ilist", itemList);
        }
        if (isDirect) form.Add("direct", 1);
        form.Add("cid", cityId);
        if (dismiss) form.Add("isDismiss", "isDismiss");
        AddTroops(form, wounded);
        return form;
    }
}
