using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The allies whose troops stay in the current city.</summary>
public sealed class Embassy
{
    private const int LastKind = 49;

    private HashObject seed = new();

    public static Embassy Instance => Stage.Current.One<Embassy>();

    public sealed record EncampedAlliesInfo
    {
        public string x = "", y = "", allyName = "";
        /// <summary>The food that these troops eat.</summary>
        public int upkeep;
    }

    public void init(HashObject sd) => seed = sd;

    public bool isInAlliance() => _Global.INT32(seed.At("allianceDiplomacies", "allianceId")) != 0;

    /// <summary>The allies who stay in the current city; null for a player without an alliance.</summary>
    public List<EncampedAlliesInfo>? encampedAllies() => !isInAlliance() ? null :
        [.. (seed["queue_atkinc"] ?? []).Select(march => march.Value).Where(Stays).Select(Known)];

    /// <summary>The player's own troops from another city are no allies.</summary>
    private static bool Stays(HashObject march) => march["marchStatus"] is { } status && _Global.INT32(status) == Constant.MarchStatus.DEFENDING
        && _Global.INT32(march["toCityId"]) == GameMain.Instance.getCurCityId()
        && _Global.INT32(march["fromPlayerId"]) is not 0 and var sender
        && sender != GameMain.Instance.getUserId();

    private EncampedAlliesInfo Known(HashObject march) => new()
    {
        x = _Global.GetString(march["fromXCoord"]), y = _Global.GetString(march["fromYCoord"]),
        allyName = _Global.GetString(seed.At("players", "u" + _Global.GetString(march["fromPlayerId"]), "n")), upkeep = Upkeep(march),
    };

    private static int Upkeep(HashObject march)
    {
        if (GameMain.GdsManager.GetGds<GDS_Troop>() is not { } table) return 0;
        var food = 0;
        for (var kind = 0; kind <= LastKind; kind++)
            if (march[$"unit{kind}Count"] is { } count) food += _Global.INT32(count) * table.GetAttributeFromAttrType("u", kind, Constant.TroopAttrType.UPKEEP);
        return food;
    }
}
