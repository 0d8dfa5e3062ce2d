/*
 * Answers questions about a city's marches and calls them back, working on the player's state that
 * init hands over. The lists come from the MarchVO objects in March.Instance, while recall and
 * checkMarchWarn read the raw records in seed. recall therefore has to change the record first and
 * then pass it on to March.Instance, so that both tell the same.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>What the rally point shows of the city's marches, and calls them back with.</summary>
public sealed class RallyPoint
{
    /// <summary>
    /// Held by reference, not copied: what recall writes into a record changes the state that init
    /// was given.
    /// </summary>
    private HashObject seed = new();

    public static RallyPoint Instance => Stage.Current.One<RallyPoint>();

    public void init(HashObject sd) => seed = sd;

    /// <summary>The city's marches that are on their way or stay somewhere else.</summary>
    public MarchVO[] getMoveMentList(int cityId) => March.Instance.getMarchListByFilter(march =>
        march.isActive && march.cityId == cityId && (march.marchStatus != MarchStatus.RETURNING || GameMain.unixtime < march.endTime));

    /// <summary>Tells that the city has no troops, and where those camp who stay away until they are called back.</summary>
    public string TellOfEmptyCity()
    {
        if (MarchDataManager.Instance.march_type == MarchType.GIANTTPWER) return Datas.getArString("March.NO_Giants");
        var text = Datas.getArString("March.NO_Troop");
        // Gathering marches and those of the war are left out. Two camps of 200 and 300 troops are
        // told as one sum, 500, followed by both places.
        var camps = getMoveMentList(GameMain.Instance.getCurCityId())
            .Where(march => march is { marchStatus: MarchStatus.DEFENDING, Gathers: false, marchType: not MarchType.AVA_SENDTROOP }).ToArray();
        return camps.Length == 0 ? text : text + " " + Datas.GetFormattedString("March.TroopsCamp",
            _Global.NumFormat(camps.Sum(march => march.unitTotalReturn)), string.Join(", ", camps.Select(march => $"({march.toXCoord},{march.toYCoord})")));
    }

    public void viewMarch(int marchId, OkFunc? okFunc) => VeskNet.reqFetchMarch([marchId], okFunc);

    /// <summary>
    /// Nothing changes until the reply comes. The marchType passed in only counts when seed has no
    /// such record; otherwise the record's own type decides.
    /// </summary>
    public void recall(int marchId, int marchType, int cityId, OkFunc? done = null) => VeskNet.reqUndefend([cityId, marchId], reply =>
    {
        var inWar = marchType == MarchType.AVA_SENDTROOP;
        if (seed.At("outgoing_marches", "c" + cityId, "m" + marchId) is { } record)
        {
            inWar = _Global.INT32(record["marchType"]) == MarchType.AVA_SENDTROOP;
            record["marchStatus"] = new(inWar ? MarchStatus.INACTIVE : MarchStatus.RETURNING);
            /// <summary>
            /// A time that the reply leaves out keeps its old value in the record.
            /// </summary>
            foreach (var time in (string[])["returnUnixTime", "destinationUnixTime"])
                if (reply[time] is { } told) record[time] = told;
            March.Instance.addSeedMarchObj2Mgr(cityId, record);
        }
        else GameMain.Instance.getMarchesInfo();
        if (inWar)
        {
            GameMain.Instance.seedUpdate(true);
            GameMain.Ava.Units.RequestAvaUnits();
        }
        // Runs last, so the caller finds the record already changed.
        done?.Invoke(reply);
    });

    /// <summary>A ruler under the beginners' protection sends too few troops for that camp or land.</summary>
    public bool checkMarchWarn(HashObject? tileInfo, IEnumerable<BarracksBase.TroopInfo?>? troops)
    {
        // Without a tile, or once the protection has run out, there is no warning. Further down, a
        // city that has an owner and game data not yet loaded also end in false.
        if (tileInfo == null || _Global.INT64(seed.At("player", "beginnerProtectionExpireUnixTime")) < GameMain.unixtime) return false;
        var type = _Global.INT32(tileInfo["tileType"]);
        if (type == TileType.CITY && _Global.INT32(tileInfo["tileUserId"]) != 0) return false;
        if (Datas.Instance.getGameData() is not { } data || GameMain.GdsManager.GetGds<GDS_Troop>() is not { } table) return false;
        // Null troops, or null entries among them, add nothing to the might. The comparison below
        // is strict: if 500 is needed, 499 warns and 500 does not.
        var might = MarchRules.Might((troops ?? []).OfType<BarracksBase.TroopInfo>().Select(troop => (troop.typeId, troop.selectNum)), table);
        return MarchRules.MightToAttack(data, type, _Global.INT32(tileInfo["tileLevel"])) > might;
    }
}
