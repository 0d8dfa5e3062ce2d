using Highmarch.Client;

public static class MessageBench
{
    /// <summary>A full answer to the world map's question for marches: each march is a message of its own.</summary>
    public static Action MarchList()
    {
        var list = new PBMsgMarchList();
        for (var id = 1; id <= 500; id++)
            list.marchList.Add(_Global.SerializePBMsg2Bytes(new PBMsgMarchInfo
            {
                marchId = 700_000 + id, fromPlayerId = 9_000_000 + id, fromX = id, fromY = 800 - id, toX = 400, toY = 401,
                marchType = 4, marchStatus = 1, startTimeStamp = 1_760_000_000, endTimeStamp = 1_760_000_900, oneWayTime = 900,
                isWin = 3, fromAllianceId = 12, toAllianceId = 0, fromPlayerSkinId = 1,
            }));
        var bytes = _Global.SerializePBMsg2Bytes(list);
        return () =>
        {
            foreach (var march in _Global.DeserializePBMsgFromBytes<PBMsgMarchList>(bytes).marchList)
                _Global.DeserializePBMsgFromBytes<PBMsgMarchInfo>(march);
        };
    }
}
