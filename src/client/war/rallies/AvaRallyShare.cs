using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>The alliance's rallies as screens show them: each look makes new records.</summary>
public sealed class AvaRallyShare(AvaManager avaEntry) : AvaModule(avaEntry)
{
    public List<AvaRallySummaryInfo> Summary { get; } = [];
    /// <summary>The rally that was asked for last; null once it fights or goes home.</summary>
    public AvaRallyDetailInfo? CurrentDetail { get; private set; }

    public void RefreshRallyList()
    {
        Summary.Clear();
        Summary.AddRange(AvaEntry.March.GetRallyAttackList().Select(march => new AvaRallySummaryInfo((AvaRallyAttack)march)));
        MenuMgr.Instance?.SendNotification(Constant.Notice.AvaCoopRallyListRefreshed, null);
    }

    public void RefreshRallyDetailInfo(int rallyMarchId)
    {
        CurrentDetail = AvaEntry.March.GetMarchById(rallyMarchId) is AvaRallyAttack { Status: RALLYING or OUTBOUND } rally ? new(rally) : null;
        MenuMgr.Instance?.SendNotification(Constant.Notice.AvaCoopRallyDetailRefreshed, null);
    }
}
