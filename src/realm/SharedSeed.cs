using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>What the state of every player holds alike: switches, limits and the way to the push socket. It is not kept with the player.</summary>
internal sealed class SharedSeed : IArea
{
    public void Open(Endpoints at) => at.AddSeed((call, seed) =>
    {
        seed["newSocket"] = Tree.Of(
            ("active", "1"), ("ip", call.Realm.Address.Host), ("port", call.Realm.SocketPort),
            ("heartbeatinterval", 30), ("heartbeatcount", 3), ("reconnectinterval", 10), ("reconnectcount", 3));
        seed["serverSetting"] = Tree.Of(
            ("gearMaxLevel", 50), ("gearMaxTier", 5), ("gearFteControl", 0), ("isPvpServer", false));
        foreach (var (key, value) in Settings) seed[key] = new HashObject(value);
    });

    private static readonly (string Key, object Value)[] Settings =
    [
        ("gemCostMsgNum", 50),            // dearer deals are asked about first
        ("buyUpgradRateBuilding", 1), ("buyUpgradeRateTech", 1), ("directbuyType", 1), ("r7togem", 1),
        ("prestige", 1), ("maxNameLength", 15), ("hasFreePlay", 0), ("trianRefundTroopRate", "1:2"),
        ("isNewplayer", 0), ("vipOpened", 0), ("baseTileInfoMd5", ""),
    ];
}
