/*
 * Copies a rally out of its march message for a detail screen, together with its members. The
 * constructor puts the local player at index 1, then cuts the list to the display limit;
 * IsSupportedByMe depends on that place. Times are stored as told, and HasLeft compares them with
 * the game's clock at each call.
 */
namespace Highmarch.Client;

/// <summary>A rally with those who are in it.</summary>
public sealed partial class AvaRallyDetailInfo
{
    /// <summary>
    /// Player compares Supporter as a number with the role in the message, so these values must
    /// keep matching it.
    /// </summary>
    public enum PlayerRole { Starter = 1, Supporter = 2 }

    public AvaRallyDetailInfo(AvaRallyAttack rawData)
    {
        var (march, rally) = (rawData.MarchData, rawData.MarchData.rallyAttackInfo ?? new());
        (Id, StarterPlayerId, StarterPlayerName) = (march.marchId, march.fromPlayerId, march.fromPlayerName);
        (MaxMarchSlotCnt, CurMarchSlotCnt) = (rally.rallyNumber, rally.rallyPlayerList.Count);
        (StartingTime, LeavingTime, BattleTime) = (march.marchTimestamp, rally.leaveTime, march.destinationEta);
        TargetTileTypeName = Datas.getArString(AvaUtility.GetTileNameKey(march.toTileType));
        (TargetCoordX, TargetCoordY, StarterCoordX, StarterCoordY) = (march.toXCoord, march.toYCoord, march.fromXCoord, march.fromYCoord);
        OrigMarchDuration = march.oneWaySecond;
        Players = [.. rally.rallyPlayerList.Select(member => new Player(this, member))];
        // The player finds himself right behind who called it, however many there are.
        if (!IsStartedByMe && Players.FindIndex(member => member.PlayerId == Datas.Instance.tvuid()) is > 1 and var own)
        {
            // With the player at 4, he goes to 1 and those at 1 to 3 move to 2 to 4 in their old
            // order. Indexes -1, 0 and 1 need no move.
            var me = Players[own];
            Players.RemoveAt(own);
            Players.Insert(1, me);
        }
        var shown = GameMain.Ava.Seed.RallyDetailDisplayLimit;
        // Must follow the move, or a player far down the list would be cut. With 12 members and a
        // limit of 10 the last two go, while CurMarchSlotCnt remains 12.
        if (Players.Count > shown) Players.RemoveRange(shown, Players.Count - shown);
    }

    public int Id { get; }
    public int StarterPlayerId { get; }
    public string StarterPlayerName { get; }
    public int MaxMarchSlotCnt { get; }
    /// <summary>All who are in it, also those who are not listed.</summary>
    public int CurMarchSlotCnt { get; }
    public long StartingTime { get; }
    public long LeavingTime { get; }
    public long BattleTime { get; }
    public string TargetTileTypeName { get; }
    public int TargetCoordX { get; }
    public int TargetCoordY { get; }
    /// <summary>The place to which others send their troops.</summary>
    public int StarterCoordX { get; }
    public int StarterCoordY { get; }
    public long OrigMarchDuration { get; }
    public List<Player> Players { get; }

    public long WaitingDuration => LeavingTime - StartingTime;
    public Player this[int index] => Players[index];
    public int Count => Players.Count;
    public bool IsStartedByMe => StarterPlayerId == Datas.Instance.tvuid();
    public bool HasLeft => LeavingTime < GameMain.unixtime;
    public bool IsSupportedByMe => Count >= 2 && Players[1].PlayerId == Datas.Instance.tvuid();
}
