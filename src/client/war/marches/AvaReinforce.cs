/*
 * Gives reinforcements their texts and keeps the base Update, which asks the server at arrival and
 * ends the march once it is home.
 */
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>Troops that help to hold a tile.</summary>
public sealed class AvaReinforce(PBMsgAVAMarchList.MarchInfo march) : AvaBaseMarch(march)
{
    public override string GetTypeString() => Datas.getArString("Common.Reinforce");

    /// <summary>
    /// A status without a case here gives an empty text.
    /// </summary>
    public override string GetStatusString(bool withCoords) => Status switch
    {
        OUTBOUND => Told(withCoords, "Common.Marching", "AvaMarch.Reinfoce"),
        DEFENDING => Defending(withCoords),
        RETURNING => Returning(withCoords),
        _ => "",
    };
}
