using ProtoBuf;

namespace Highmarch.Client;

/// <summary>The marches around the tile that the map asked for; other players' ones go to the map.</summary>
public sealed class MarchListHandler : IPacketHandler
{
    public int Opcode => Rules.Opcode.Marches;

    public void Handle(byte[] bytes)
    {
        foreach (var entry in _Global.DeserializePBMsgFromBytes<PBMsgMarchList>(bytes).marchList)
        {
            if (Read(entry) is not { } march || IsMyMarch(march.fromPlayerId)) continue;
            if (_GlobalLog.IsShowLog) Tell(march);     // dozens a minute would hide what matters in a player's log
            RallyBossMarchController.instance.OnMarchReceive(march);
        }
    }

    private static void Tell(PBMsgMarchInfo march) =>
        _GlobalLog.LogWarning($"RoziriMarch :  marchId : {march.marchId} fromPlayerId : {march.fromPlayerId}fromX : {march.fromX} fromY : {march.fromY}" +
            $" toX : {march.toX} toY : {march.toY} marchtype : {march.marchType} marchstatus : {march.marchStatus}" +
            $" startTime : {march.startTimeStamp} endTime : {march.endTimeStamp} isWin {march.isWin}");

    /// <summary>One march that cannot be read must not hide the others.</summary>
    private static PBMsgMarchInfo? Read(byte[] entry)
    {
        try
        {
            return _Global.DeserializePBMsgFromBytes<PBMsgMarchInfo>(entry);
        }
        catch (Exception e) when (e is ProtoException or IOException or OverflowException)
        {
            _GlobalLog.LogWarning("A march of the list cannot be read: " + e.Message);
            return null;
        }
    }

    public static bool IsMyMarch(int fromPlayerId) => fromPlayerId == GameMain.Instance.getUserId();
}
