using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>The player's marches on the field, the rallies of his alliance, and what comes towards it.</summary>
public sealed partial class AvaMarch(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private readonly List<AvaBaseMarch> m_MarchList = [];

    public List<AvaBaseMarch> MarchList => m_MarchList;
    public List<PBMsgAvaIncommingAttackList.MarchInfo> IncomingAttackList { get; private set; } = [];
    /// <summary>The marches on the tile that was looked at last.</summary>
    public PBMsgAvaTileTroops TileTroopInfo { get; private set; } = new();

    public static bool IsAvaMarch(int type) => type is >= AvaMarchType.ATTACK and <= AvaMarchType.RALLYREINFORCE;

    public override void Update()
    {
        for (var i = 0; i < m_MarchList.Count; i++) m_MarchList[i].Update();
        if (m_MarchList.RemoveAll(march => march.Status == DELETED) > 0) Tell(Constant.Notice.AvaMarchRemoved);
    }

    public override void Clear()
    {
        m_MarchList.Clear();
        IncomingAttackList = [];
    }

    /// <summary>The marches in which the player takes part.</summary>
    public List<AvaBaseMarch> GetMyMarchList() => m_MarchList.FindAll(IsMine);

    public static bool IsMine(AvaBaseMarch march) => march is not AvaRallyAttack rally || rally.HasJoin;

    /// <summary>Rallies that wait or march; who may join is another question.</summary>
    public List<AvaBaseMarch> GetRallyAttackList() => m_MarchList.FindAll(IsRally);

    public static bool IsRally(AvaBaseMarch march) => march is AvaRallyAttack { Status: RALLYING or OUTBOUND, MarchData.rallyAttackInfo: not null };

    public AvaBaseMarch? GetMarchById(int id) => m_MarchList.Find(march => march.MarchId == id);
    public PBMsgAvaIncommingAttackList.MarchInfo? GetIncomingAttackById(int id) => IncomingAttackList.Find(march => march.marchId == id);

    public AvaBaseMarch? AddMarch(PBMsgAVAMarchList.MarchInfo told)
    {
        var march = AvaBaseMarch.Of(told);
        if (march != null) m_MarchList.Add(march);
        return march;
    }

    public void AddMarch(AvaBaseMarch march) => m_MarchList.Add(march);

    public void ClearMarchList()
    {
        Clear();
        Tell(Constant.Notice.AvaGetMarchListOK);
        Tell(Constant.Notice.AvaIncomingAttackListRefreshed);
    }

    /// <summary>How many of the player's armies are on the field. Scouts take no place.</summary>
    public int Armies => GetMyMarchList().Count(march => march.Type != AvaMarchType.SCOUT);
    public int MostArmies => WarRules.MarchLimit(AvaEntry.PlayerSkill.Row(WarRules.MarchSkill));

    /// <summary>Whether another army can set out; else the player reads why not, before he puts it together.</summary>
    public bool CheckFree()
    {
        if (Armies < MostArmies) return true;
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_" + _Global.GetString(ErrorCode.NoMoreArmies)));
        return false;
    }

    /// <summary>The most troops of one march, led by that knight or by nobody.</summary>
    public long GetMaxTroops(Knight? knight) => WarRules.TroopLimit(AvaEntry.PlayerSkill.Row(WarRules.MarchSkill),
        knight == null ? 0 : GearManager.Instance.GetKnightTroop(knight), AvaEntry.Alliance.GetSkillBuffValue(WarRules.TroopsOfAlliance));

    public static string getMarchStatusString(int status) => Datas.getArString(status switch
    {
        OUTBOUND => "Common.Marching",
        DEFENDING => "Common.Defending",
        SITUATION_CHANGED or RETURNING => "Common.Returning",
        _ => "Common.Undefined",
    });

    public static string getMarchTypeString(int status) => status switch
    {
        OUTBOUND => Datas.getArString("Common.Marching"),
        DEFENDING => Datas.getArString("Common.Defending"),
        RETURNING => Datas.getArString("Common.Returning"),
        WAITING_FOR_REPORT => Datas.getArString("March.WaitForReport"),
        _ => "",
    };

    private static void Tell(string notice, object? body = null) => MenuMgr.Instance?.SendNotification(notice, body);
}
