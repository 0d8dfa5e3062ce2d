namespace Highmarch.Client;

/// <summary>Takes over who plays from the answer to a sign-in. One that lacks something is refused before: see <see cref="IsWhole"/>.</summary>
internal static class SignedIn
{
    /// <summary>Whether the answer tells all that a ruler is known by.</summary>
    public static bool IsWhole(HashObject reply) =>
        Array.TrueForAll(["tavik_id", "tvuid", "lastServerId"], key => _Global.DOULBE64(reply[key]) > 0) && _Global.GetString(reply["access_token"]) != ""
            && reply.At("clientData", "gcuid") != null && reply.At("clientData", "gcunick") != null;

    public static void Take(HashObject reply, string address)
    {
        var (ruler, world) = (_Global.INT32(reply["tvuid"]), _Global.INT32(reply["lastServerId"]));
        var player = Datas.Instance;
        // What this machine keeps of another ruler must not show up with this one. Mails and chats lie in a folder for each ruler.
        if (ruler != player.tvuid()) player.clearClientUserData();
        player.SaveServerDataForClient(reply);
        Bind(reply, address);
        player.setWorldid(world);
        player.setTvuid(ruler);
        Engine.Stage.Current.Services.Settings.Flush();
    }

    /// <summary>The ruler stays the same, and has an account from now on.</summary>
    public static void Bind(HashObject reply, string address)
    {
        var player = Datas.Instance;
        player.setNaid(_Global.GetString(reply["naid"]));
        player.setTavikId(_Global.INT64(reply["tavik_id"]));
        player.setAccessToken(_Global.GetString(reply["access_token"]));
        player.setEmail(address);
        Engine.Stage.Current.Services.Settings.Flush();
    }
}
