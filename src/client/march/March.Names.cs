using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// How the player reads of marches.
public sealed partial class March
{
    public static string getMarchTypeString(int type) => Named(MarchKind.Of(type).Name);

    public static string getMarchStatusString(int status) => Named(status switch
    {
        MarchStatus.OUTBOUND => "Common.Marching",
        MarchStatus.DEFENDING => "Common.Defending",
        MarchStatus.WAITING_FOR_REPORT => "March.WaitForReport",
        MarchStatus.RALLYING => "WarHall.Rallying",
        MarchStatus.SITUATION_CHANGED or MarchStatus.RETURNING => "Common.Returning",
        MarchStatus.ABORTING => "Common.Aborting",
        MarchStatus.RALLY_WAITING => "WarHall.Waiting",
        _ => "Common.Undefined",
    });

    /// <summary>What a march stands on or goes to; "" for places without a name of their own.</summary>
    public static string getTileTypeString(int type) => type == TileType.CITY ? Named("Common.City") : Castle.ConquerItem.tileNameByType(type);

    private static string Named(string? key) => key == null ? "" : Datas.getArString(key);
}
