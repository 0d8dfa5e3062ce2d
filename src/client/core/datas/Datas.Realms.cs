namespace Highmarch.Client;

// Each realm knows only its own accounts, and hears nothing of others: what tells it who plays is kept for it alone, under the key and its address.
public sealed partial class Datas
{
    /// <summary>Earlier versions kept one account for the own realm and one for all others. This tells whose has the plain keys.</summary>
    private const string OldPlace = "played";
    private const string OldHome = "_home", OldAway = "_away";
    private static readonly string[] OldKeys = [Account, Token, "naid", "email"];

    private static string Here(string key) => Store.Get(KeyHere(key), "");
    private static void KeepHere(string key, string value) => Store.Set(KeyHere(key), value);
    private static string KeyHere(string key) => Connection.Instance.Place is { Length: > 0 } address ? $"{key} {address}" : key;

    /// <param name="address">Of a realm; "" for the player's own one.</param>
    internal static void PlayOn(string address)
    {
        Connection.Instance.Place = address;
        if (Store.Has(OldPlace)) PartOldPlaces();
        if (address != "" && Store.Has(Account + OldAway) && !Store.Has(KeyHere(Account)))
        {
            foreach (var key in OldKeys) KeepHere(key, Store.Get(key + OldAway, ""));
            KeepHere(ServerId, Store.Get(ServerId, ""));
        }
        Store.Flush();
    }

    private static void PartOldPlaces()
    {
        var wasAway = Store.Get(OldPlace, "") == "away";
        foreach (var key in OldKeys)
        {
            if (wasAway)
            {
                Store.Set(key + OldAway, Store.Get(key, ""));
                Store.Set(key, Store.Get(key + OldHome, ""));
            }
            Store.Delete(key + OldHome);
        }
        Store.Delete(OldPlace);
    }

    /// <summary>This realm has let the player in. If it was as whom earlier versions knew on all but his own, no other one is asked for him.</summary>
    internal static void BeKnownHere()
    {
        if (Connection.Instance.Place == "" || Store.Get(Token + OldAway, "") != Here(Token)) return;
        foreach (var key in OldKeys) Store.Delete(key + OldAway);
    }
}
