using System.Numerics;
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>One march of the war. What the server tells of it is replaced as a whole; the record stays, and so does who holds it.</summary>
public class AvaBaseMarch(PBMsgAVAMarchList.MarchInfo march)
{
    private const int Pause = 5;
    private long askAgainAt;

    public PBMsgAVAMarchList.MarchInfo MarchData { get; set; } = march;
    public int Status { get => MarchData.marchStatus; set => MarchData.marchStatus = value; }
    public int MarchId => MarchData.marchId;
    public int Type => MarchData.marchType;
    public int TileId => MarchData.toTileId;
    public int TargetTileType => MarchData.toTileType;
    public Vector2 TargetCoord => new(MarchData.toXCoord, MarchData.toYCoord);
    public long StartTime => MarchData.marchTimestamp;
    public long OrigTotalTime => MarchData.oneWaySecond;
    public List<PBMsgAVAMarchList.Unit> UnitList => MarchData.unitlist;
    public List<PBMsgAVAMarchList.Unit> ReturnUnitList => MarchData.returnunit;
    public List<PBMsgAVAMarchList.HeroInfo> HeroList => MarchData.herolist;
    public int KnightId => MarchData.knightId;
    public int KnightLevel => MarchData.knightLevel;
    public string TargetPlayerName => MarchData.toPlayerName;
    public int FromPlayerId => MarchData.fromPlayerId;
    public string FromPlayerName => MarchData.fromPlayerName;
    public string KnightTextureName => AvaUtility.LeaderPicture(MarchData.knightName, MarchData.cityOrder);
    public string KnightShowName => General.Instance.getKnightShowName(MarchData.knightName, MarchData.cityOrder);
    public long GetUnitsCount => Sum(UnitList);
    public long GetReturnUnitCount => Sum(ReturnUnitList);
    public string GetTileCoordStr => $"({_Global.GetString(MarchData.toXCoord)}, {_Global.GetString(MarchData.toYCoord)})";

    /// <summary>Seconds of the way it is on, or until the rally leaves.</summary>
    public long LeftTime => Math.Max(0, Status switch
    {
        OUTBOUND => MarchData.destinationEta,
        RETURNING => MarchData.returnEta,
        RALLYING => MarchData.rallyAttackInfo?.leaveTime ?? 0,
        _ => 0,
    } - GameMain.unixtime);

    /// <summary>Set by what speeds it up; one that is on no way keeps its times.</summary>
    public long EndTime
    {
        get => Status switch { OUTBOUND or RALLYING => MarchData.destinationEta, RETURNING => MarchData.returnEta, _ => 0 };
        set
        {
            if (Status is OUTBOUND or RALLYING) MarchData.destinationEta = (int)value;
            else if (Status == RETURNING) MarchData.returnEta = (int)value;
        }
    }

    /// <summary>How much of its way the march has made, from 0 to 1.</summary>
    public float Progress => Status switch
    {
        OUTBOUND or RETURNING or RALLYING => OrigTotalTime == 0 ? 0 : 1 - Math.Clamp((float)LeftTime / OrigTotalTime, 0, 1),
        DEFENDING or WAITING_FOR_REPORT => 1,
        _ => 0,
    };

    /// <summary>Called each second; deletes the march when it has ended.</summary>
    public virtual void Update()
    {
        if (Status == OUTBOUND && LeftTime == 0) RequestUpdateMarch();
        ComeHome();
    }

    public virtual string GetTypeString() => "";

    /// <param name="withCoords">With the target's name and place.</param>
    public virtual string GetStatusString(bool withCoords) => "";

    /// <summary>Asks how the march stands now. It does so by itself, so the player hears of no failure, and it takes its time after one.</summary>
    public void RequestUpdateMarch()
    {
        if (GameMain.unixtime >= askAgainAt)
            WarRequests.Ask<PBMsgAVAMarch>(3, 3, request => request.updateMarchInfo = new() { marchId = MarchId }, Take,
                _ => askAgainAt = GameMain.unixtime + Pause, once: "march " + _Global.GetString(MarchId));
    }

    public void RequestRecallMarch() =>
        WarRequests.Ask<PBMsgAVAMarch>(3, 5, request => request.recallMarchId = MarchId, Take, once: "recall " + _Global.GetString(MarchId));

    private void Take(PBMsgAVAMarch? told)
    {
        if (told?.marchinfo is { } march) MarchData = Listed(march);
    }

    /// <summary>A march that is told alone has the same fields as one of the list.</summary>
    internal static PBMsgAVAMarchList.MarchInfo Listed(PBMsgAVAMarch.MarchInfo march) => PBMessage.FromBytes<PBMsgAVAMarchList.MarchInfo>(march.ToBytes());

    protected void ComeHome()
    {
        if (Status != RETURNING || LeftTime > 0) return;
        Status = DELETED;
        GameMain.Ava.Units.RequestAvaUnits();
    }

    /// <summary>The plain text, or one with the target in it.</summary>
    protected string Told(bool withCoords, string plain, string placed) => !withCoords ? Datas.getArString(plain)
        : Datas.GetFormattedString(placed, Datas.getArString(AvaUtility.GetTileNameKey(TargetTileType)),
            MarchData.toXCoord, MarchData.toYCoord, _Global.NumFormat(GetReturnUnitCount));

    protected string Returning(bool withCoords) => Told(withCoords, "Common.Returning", "AvaMarch.Returning");
    protected string Defending(bool withCoords) => Told(withCoords, "Common.Defending", "AvaMarch.EncampStatus");
    protected string Waiting(bool withCoords) => Told(withCoords, "March.WaitForReport", "AvaMarch.WaitingForReport");

    internal static long Sum(IEnumerable<PBMsgAVAMarchList.Unit> units) => units.Sum(unit => (long)unit.count);

    /// <summary>The record for a march of that kind; null for kinds of which none is kept.</summary>
    public static AvaBaseMarch? Of(PBMsgAVAMarchList.MarchInfo march) => march.marchType switch
    {
        Constant.AvaMarchType.ATTACK => new AvaAttack(march),
        Constant.AvaMarchType.REINFORCE => new AvaReinforce(march),
        Constant.AvaMarchType.SCOUT => new AvaScout(march),
        Constant.AvaMarchType.RALLYATTACK => new AvaRallyAttack(march),
        Constant.AvaMarchType.RALLYREINFORCE => new AvaRallyReinforce(march),
        _ => null,
    };
}
