using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A rally in a list.</summary>
public sealed class AvaRallySummaryInfo
{
    private const string Free = "#F87600", Full = "#F3143E";

    public AvaRallySummaryInfo(AvaRallyAttack rawData)
    {
        var (march, rally) = (rawData.MarchData, rawData.MarchData.rallyAttackInfo ?? new());
        var starter = rally.rallyPlayerList.FirstOrDefault();
        (Id, StarterPlayerId, StarterPlayerName) = (march.marchId, march.fromPlayerId, march.fromPlayerName);
        (GeneralName, CityOrder, TroopCount) = (starter?.knightName ?? "", starter?.knightCityOrder ?? 0, rawData.TroopCount);
        (MaxMarchSlotCnt, CurMarchSlotCnt) = (rally.rallyNumber, rally.rallyPlayerList.Count);
        (StartingTime, LeavingTime, BattleTime) = (march.marchTimestamp, rally.leaveTime, march.destinationEta);
        TargetTileTypeName = Datas.getArString(AvaUtility.GetTileNameKey(march.toTileType));
    }

    public int Id { get; }
    public int StarterPlayerId { get; }
    public string StarterPlayerName { get; }
    /// <summary>The knight who leads it. None while nobody is in it.</summary>
    public string GeneralName { get; }
    public int CityOrder { get; }
    public long TroopCount { get; }
    /// <summary>How many marches it can hold, and how many it has.</summary>
    public int MaxMarchSlotCnt { get; }
    public int CurMarchSlotCnt { get; }
    public long StartingTime { get; }
    public long LeavingTime { get; }
    public long BattleTime { get; }
    public string TargetTileTypeName { get; }

    /// <summary>Four lines: who calls it against what, when it leaves or fights, how many march, and in how many armies.</summary>
    /// <param name="withRoom">Tells in words and colour whether others can join. One that has left offers them no places, however few march.</param>
    public string Describe(string timeColor, bool withRoom)
    {
        var text = Stage.Current.One<StringBuilder>().Clear();
        var waits = LeavingTime >= GameMain.unixtime;
        var left = Math.Max(0, (waits ? LeavingTime : BattleTime) - GameMain.unixtime);
        var hasRoom = CurMarchSlotCnt < MaxMarchSlotCnt;
        text.Append(Datas.GetFormattedString("AVA.Coop_RallyAttackDesc", _Global.Plain(StarterPlayerName), TargetTileTypeName)).Append('\n')
            .Append(Datas.getArString(waits ? "AVA.coop_ralllyinfo_marchsetouttime" : "AVA.Coop_MarchArriveIn"))
            .Append(" <color=").Append(timeColor).Append('>').Append(_Global.timeFormatStr(left)).Append("</color>\n")
            .Append(Datas.getArString("AVA.coop_ralllyinfo_troopsdonated")).Append(' ').Append(_Global.NumFormat(TroopCount)).Append('\n');
        withRoom &= waits || !hasRoom;
        if (withRoom) text.Append("<color=").Append(hasRoom ? Free : Full).Append('>');
        text.Append(Datas.getArString("AVA.coop_ralllyinfo_marchslots"))
            .Append(' ').Append(_Global.GetString(CurMarchSlotCnt)).Append('/').Append(_Global.GetString(MaxMarchSlotCnt));
        if (withRoom) text.Append(Datas.getArString(hasRoom ? "AVA.WarRoom_MarchSlots_Remain" : "AVA.WarRoom_MarchSlots_Full")).Append("</color>");
        return text.ToString();
    }
}
