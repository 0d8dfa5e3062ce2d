namespace Highmarch.Realm;

/// <summary>What players in a war are told at once.</summary>
internal static class WarNews
{
    /// <param name="type"><see cref="Constant.AvaSocketMsgType"/>, which also tells what belongs into the rest.</param>
    public static void Tell(Turn turn, int player, int type, long[] para, params (string Key, string Value)[] result)
    {
        if (!turn.Realm.Push.Hears(player)) return;     // PERF: each event of a war is told to all who are in it
        var news = new PBMsgAVASocket { messagetype = type };
        news.para.AddRange(para);
        news.result.AddRange(result.Select(pair => new PBMsgAVASocket.kv { key = pair.Key, value = pair.Value }));
        turn.Tell(player, PushStream.AllianceWar, news.ToBytes());
    }
}
