/*
 * Follows scouts on the way out and drops them on arrival, with no request for the march or the
 * units.
 */
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>Scouts. Their report comes by itself.</summary>
public sealed class AvaScout(PBMsgAVAMarchList.MarchInfo march) : AvaBaseMarch(march)
{
    /// <summary>
    /// AvaMarch.Update removes the record in the same pass in which it is marked.
    /// </summary>
    public override void Update()
    {
        if (Status == OUTBOUND && LeftTime == 0) Status = DELETED;
    }

    public override string GetTypeString() => Datas.getArString("Common.Scout");

    public override string GetStatusString(bool withCoords) => Status switch
    {
        OUTBOUND => Told(withCoords, "Common.Scouting", "AvaMarch.Scouting"),
        RETURNING => Returning(withCoords),
        _ => "",
    };
}
