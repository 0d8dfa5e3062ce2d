/*
 * Follows troops to a rally and drops their own record on arrival, since the rally's record then
 * counts them.
 */
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>Troops on their way to a rally. Once there they are a part of it.</summary>
public sealed class AvaRallyReinforce(PBMsgAVAMarchList.MarchInfo march) : AvaBaseMarch(march)
{
    public override void Update()
    {
        if (Status == OUTBOUND && LeftTime == 0)
        {
            // AvaMarch.Update removes the record after its loop; the new list brings the rally
            // with its changed members. ComeHome below then does nothing, as the status is not
            // RETURNING.
            Status = DELETED;
            GameMain.Ava.March.RequestMarchList();
        }
        ComeHome();
    }

    public override string GetTypeString() => Datas.getArString("AVA.RallyReinforce");

    public override string GetStatusString(bool withCoords) => Status switch
    {
        OUTBOUND => Datas.getArString("AVA.rallyreinforcing"),
        DEFENDING => Defending(withCoords),
        RETURNING => Returning(withCoords),
        _ => "",
    };
}
