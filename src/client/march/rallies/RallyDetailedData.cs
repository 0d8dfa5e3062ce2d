namespace Highmarch.Client;

/// <summary>A rally and who takes part.</summary>
public sealed class RallyDetailedData(PBMsgRallySocket rally, HashObject told)
{
    public PBMsgRallySocket pBMsgRallySocket => rally;
    public string toAllianceName => _Global.GetString(told["toAllianceName"]);
    public string toUserPhoto => _Global.GetString(told["toUserPhoto"]);
    public string toUserName => _Global.GetString(told["toUserName"]);

    /// <summary>By the players' ids, in the order of the list; of a player's two marches the last.</summary>
    public OrderedDictionary<int, RallyPartnerInfo> partnerInfos { get; } = Partners(rally.rallyId, told["marches"]);

    private static OrderedDictionary<int, RallyPartnerInfo> Partners(int rallyId, HashObject? marches)
    {
        var partners = new OrderedDictionary<int, RallyPartnerInfo>();
        foreach (var march in _Global.GetObjectValues(marches)) partners[_Global.INT32(march["fromUserId"])] = new(rallyId, march);
        return partners;
    }
}
