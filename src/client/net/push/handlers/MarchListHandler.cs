namespace Highmarch.Client;

/// <summary>The marches around the tile that the map asked for; other players' ones go to the map.</summary>
public sealed class MarchListHandler : IPacketHandler
{
    public int Opcode => 8100;

    public void Handle(byte[] bytes)
    {
        foreach (var entry in _Global.DeserializePBMsgFromBytes<PBMsgMarchList>(bytes).marchList)
        {
            var march = _Global.DeserializePBMsgFromBytes<PBMsgMarchInfo>(entry);
            if (IsMyMarch(march.fromPlayerId)) continue;
            _GlobalLog.LogWarning($"RoziriMarch :  marchId : {march.marchId} fromPlayerId : {march.fromPlayerId}fromX : {march.fromX} fromY : {march.fromY}" +
                $" toX : {march.toX} toY : {march.toY} marchtype : {march.marchType} marchstatus : {march.marchStatus}" +
                $" startTime : {march.startTimeStamp} endTime : {march.endTimeStamp} isWin {march.isWin}");
            RallyBossMarchController.instance.OnMarchReceive(march);
        }
    }

    public static bool IsMyMarch(int fromPlayerId) => fromPlayerId == GameMain.Instance.getUserId();
}
