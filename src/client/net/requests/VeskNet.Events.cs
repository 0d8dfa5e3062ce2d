using System.Collections;

namespace Highmarch.Client;

// Events, rankings, and what is counted of purchases.
public static partial class VeskNet
{
    /// <summary>A page of a ranking, or the one where somebody stands: 1 and the page, or another action with a name.</summary>
    public static void reqLeaderboardInfo(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        var form = new Form { { "action", para[0] }, { "page", para[1] } };
        if (_Global.INT32(para[0]) != 1) form.Add("keyword", para[2]);
        form.Add("type", para[3]);
        form.Add("date", para[4]);
        shortRequest("getLeaderboard.php", form, okFunc, errorFunc);
    }

    /// <summary>The wheel turns on while the server is asked, so nothing covers the screen.</summary>
    public static void WheelGameReward(int wheelid, int wheelCount, OkFunc? okFunc, ErrorFunc? errorFunc = null) =>
        shortRequest("wheelGameReward.php", new() { { "wheelid", wheelid }, { "wheelCount", wheelCount } }, okFunc, errorFunc, forceNoConnectMenu: true);

    /// <summary>A step of a purchase: its kind unless it is -1, and the four amounts when they are told.</summary>
    public static void SendDirectPaymentBI(int pos, int subType, object?[]? values)
    {
        var form = new Form { { "type", 1500 }, { "pos", pos } };
        if (subType != -1) form.Add("subType", subType);
        if (values is [var old, var gems, var dollars, var direct])
        {
            form.Add("oldGems", old);
            form.Add("spendGems", gems);
            form.Add("spendDollars", dollars);
            form.Add("directbuyflag", direct);
        }
        shortRequest("tracking.php", form, null, null);
    }

    /// <summary>Posts the table's entries; those without a value are left out.</summary>
    public static void shortRequestByHashtable(string url, Hashtable fields, OkFunc? okFunc, ErrorFunc? errorFunc) => reqWWW(url, fields, okFunc, errorFunc);
}
