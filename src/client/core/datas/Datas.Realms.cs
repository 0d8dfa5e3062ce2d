namespace Highmarch.Client;

// Each realm knows only its own accounts, and hears nothing of others: what tells it who plays is kept for it alone, under the key and its address.
public sealed partial class Datas
{
    /// <summary>Earlier versions kept one account for the own realm and one for all others. This tells whose has the plain keys.</summary>
    private const string OldPlace = "played";

    /// <summary>With that address the player has signed in last on a realm that isn't his own.</summary>
    private const string LastAway = "email_away";

    private static string Here(string key) => Store.Get(KeyHere(key), "");
    private static void KeepHere(string key, string value) => Store.Set(KeyHere(key), value);

    /// <summary>For all that is about a ruler of this realm: another realm has others of the same numbers.</summary>
    internal static string KeyHere(string key) => Connection.Instance.Place is { Length: > 0 } address ? $"{key} {address}" : key;

    /// <param name="address">Of a realm; "" for the player's own one.</param>
    internal static void PlayOn(string address)
    {
        Connection.Instance.Place = address;
        if (Store.Has(OldPlace)) PartOldPlaces();
        Store.Flush();
    }

    /// <summary>
    /// With that address the player has an account elsewhere, and nothing tells whether this realm knows it, too: he has never come here, or the realm was
    /// found at another place, or by an earlier version. "" where he need not be asked.
    /// </summary>
    internal static string MayBeKnownAs => Connection.Instance.Place == "" || Store.Has(KeyHere(Account)) ? ""
        : Store.Get(LastAway, "") is { Length: > 0 } last ? last : Store.Get(Email, "");

    /// <summary>This realm has let the player in: from now on he is whom it knows.</summary>
    internal static void BeKnownHere() => KeepHere(Account, Here(Account));

    /// <summary>Nothing tells which realm the account on all others belongs to, so only its address stays, with which the player can sign in.</summary>
    private static void PartOldPlaces()
    {
        var wasAway = Store.Get(OldPlace, "") == "away";
        if (wasAway) Store.Set(LastAway, Store.Get(Email, ""));
        foreach (var key in (string[])[Account, Token, "naid", Email])
        {
            if (wasAway) Store.Set(key, Store.Get(key + "_home", ""));
            Store.Delete(key + "_home");
            if (key != Email) Store.Delete(key + "_away");
        }
        Store.Delete(OldPlace);
    }
}
