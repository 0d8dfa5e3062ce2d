namespace Highmarch.Client;

/// <summary>Takes over who plays from the answer to a sign-in. Nothing is stored of an answer that lacks something.</summary>
internal static class SignedIn
{
    public static void Take(HashObject reply, string address)
    {
        var (account, token, ruler, world) = (_Global.INT64(reply["tavik_id"]), _Global.GetString(reply["access_token"]), _Global.INT32(reply["tvuid"]), _Global.INT32(reply["lastServerId"]));
        if (account <= 0 || token == "" || ruler <= 0 || world <= 0 || reply.At("clientData", "gcuid") == null || reply.At("clientData", "gcunick") == null)
            throw new FormatException("The answer to the sign-in does not tell who plays.");
        var player = Datas.Instance;
        if (ruler != player.tvuid())
        {
            // What this machine keeps of another ruler must not show up with this one.
            player.clearClientUserData();
            player.clearMailAndReport();
        }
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
