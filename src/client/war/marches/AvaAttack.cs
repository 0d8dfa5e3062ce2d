/*
 * Gives an attack its texts and its length of combat; the course from arrival to report and home
 * is run by AvaFight.
 */
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>An attack on a tile.</summary>
public sealed class AvaAttack(PBMsgAVAMarchList.MarchInfo march) : AvaFight(march, MAX_COMBATANIMATIONTIME)
{
    /// <summary>
    /// Counted down by one per Update, so the result is asked for on the second Update after
    /// arrival.
    /// </summary>
    public const float MAX_COMBATANIMATIONTIME = 2;

    public override string GetTypeString() => Datas.getArString("Common.Attack");

    public override string GetStatusString(bool withCoords) => Status switch
    {
        OUTBOUND => Told(withCoords, "Common.Marching", "AvaMarch.Marching"),
        DEFENDING => Defending(withCoords),
        RETURNING => Returning(withCoords),
        WAITING_FOR_REPORT => Waiting(withCoords),
        _ => "",
    };
}
