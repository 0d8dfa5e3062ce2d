/*
 * Sends armies, scouts and knights through the client's own managers, and compares what client and
 * realm then know of them. Each order draws its target or march by chance and returns false when
 * nothing fits. Marches come together in the inner Send, which sets the target on the shared march
 * data, then knight and troops, then the caller's extras, and only then lets the army go; the
 * orders between rulers use it too. The methods marked Both put client and realm into the same
 * text, so that any difference shows as unequal strings.
 */
using System.Globalization;
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Armies leave, stay, are hurried and called back; scouts look; knights and heroes take their places.</summary>
internal static class MarchOrders
{
    /// <summary>
    /// Left: 0 keeps this apart from Gather, which wants Left &gt; 0, so no tile fits both.
    /// </summary>
    [Order("march.php")]
    private static bool Attack(ChanceGame game) => Send(game, MarchType.ATTACK, spot => spot is { Ruler: 0, Left: 0, Level: < 6 });

    [Order("march.php")]
    private static bool Gather(ChanceGame game) => Send(game, MarchType.COLLECT_RESOURCE, spot => spot.Left > 0 && spot.Ruler == 0);

    /// <summary>
    /// The target is the ruler's own other city: from Home to Away, and from anywhere else to Home.
    /// It is known beforehand, so no tile is searched for.
    /// </summary>
    [Order("march.php")]
    private static bool MoveTroops(ChanceGame game) => 
        Send(game, MarchType.REINFORCE, Place(game.Ruler.City(ChanceGame.CityId == ChanceGame.Home ? ChanceGame.Away : ChanceGame.Home).Entry));

    [Order("undefend.php")]
    private static bool CallBack(ChanceGame game)
    {
        // Out gives an empty array when no army is defending; One then gives null and the order is
        // not given.
        if (game.One(Out(MarchStatus.DEFENDING)) is not { } march) return false;
        RallyPoint.Instance.recall(march.marchId, march.marchType, march.cityId);
        return true;
    }

    [Order("speedupMarch.php")]
    private static bool Hurry(ChanceGame game)
    {
        // The item is drawn only once a march is found, and "is var" merely names it. There is no
        // second draw: if 7 comes up and none is in store, the answer is false even when item 1 is
        // there.
        if (game.One(Out(MarchStatus.OUTBOUND, MarchStatus.RETURNING)) is not { } march || game.One([1, 2, 3, 7]) is var item && MyItems.Instance.GetItemCount(item) == 0)
            return false;
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_MARCH, item, march.marchId, march, null);
        return true;
    }

    [Order("scouting.php")]
    private static bool Scout(ChanceGame game)
    {
        // No new scout while one is under way; none, or one whose time has run out, is no
        // hindrance. The class is written Client.Scout because plain Scout means this method here.
        if (Client.Scout.Instance.getScout() is { timeRemaining: > 0 } || game.Near(spot => spot.Ruler != game.Ruler.Id) is not { } target) return false;
        Client.Scout.Instance.scout(Text(target.X), Text(target.Y), false, null);
        return true;
    }

    [Order("assignknight.php")]
    private static bool Appoint(ChanceGame game)
    {
        // A post that is held is vacated and an empty one is filled, so repeated calls go both
        // ways. Holder gives 0 for an empty post; if no knight is free to fill it, nothing is
        // asked.
        var post = game.One([General.POS_URBAN, General.POS_CONSTRUCTION, General.POS_ACADEMIC]);
        var holder = KnightPosts.Holder(GameMain.Instance.getSeed(), game.City.Key, post);
        if (holder != 0) General.Instance.unassignKnight(post, holder, null);
        else if (game.One(General.Instance.getMarchAbleKinghtList(-1)) is { } knight) General.Instance.assignJob(post, knight.knightId, null);
        else return false;
        return true;
    }

    private static bool Send(ChanceGame game, int type, Func<Spot, bool> fits)
    {
        // The target is compared with the ruler's present city after the draw: if they are the
        // same, the order is dropped and no other tile is tried.
        return game.Near(fits) is { } target && (target.X, target.Y) != Place(game.City.Entry) && Send(game, type, (target.X, target.Y));
    }

    /// <summary>
    /// Reads a2 as X and a3 as Y from a city's entry, the same fields from which Near starts its
    /// search.
    /// </summary>
    internal static (int X, int Y) Place(HashObject city) => (city.Int("a2"), city.Int("a3"));

    /// <param name="change">What this kind of march needs beyond knight and troops.</param>
    internal static bool Send(ChanceGame game, int type, (int X, int Y) target, Action<MarchDataManager>? change = null)
    {
        // Target and type come first, since knights and troops are then read from the manager that
        // holds this march.
        GameMain.Instance.SetMarchData(new(target, type));
        var march = MarchDataManager.Instance;
        if (game.One(march.generalList) is not { } knight || game.One(march.troopList) is not { } troop) return false;
        march.item_general_data = knight;
        // One kind of troop gets from 1 to 2000 men, but no more than the city has: a draw of 1300
        // asks for 1301, and with 500 at home 500 go.
        troop.selectNum = Math.Min(Barracks.Instance.getUnitCountForType(troop.typeId, ChanceGame.CityId), 1 + game.Number(2000));
        march.SetTroopData(march.troopList);
        // Runs after the troops are set and before the march leaves, so what it changes still goes
        // along: a rally's number or the goods to carry.
        change?.Invoke(march);
        march.excuteMarch();
        return true;
    }

    internal static MarchVO[] Out(params int[] statuses) => March.Instance.getMarchListByFilter(march => Array.IndexOf(statuses, march.marchStatus) >= 0 && march.isActive);

    /// <summary>News of rallies are taken over for the city in front only.</summary>
    private static bool IsKnown(int type, int city) => type is not (MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK) || city == ChanceGame.CityId;

    /// <summary>Whether nobody of them can have fallen. Who searches the land has fought for it before.</summary>
    private static bool Leaves(int type, int status) => type != MarchType.SURVEY && status is MarchStatus.OUTBOUND or MarchStatus.RALLY_WAITING or MarchStatus.RALLYING;

    /// <summary>
    /// Both sides pass the same IsKnown filter and write 0 for troops off the map, so what the
    /// client can't know makes no difference. For an army that can't have fought yet the client's
    /// count is of those who left, otherwise of those who return.
    /// </summary>
    [Both]
    private static (string, string) Marches(RuledGame game) => (
        Told(March.Instance
            .getMarchListByFilter(march => march.marchStatus > 0 && IsKnown(march.marchType, march.cityId))
            .Select(march => (march.marchId, march.marchType, march.marchStatus, march.OffTheMap ? 0 :
                (Leaves(march.marchType, march.marchStatus) ? march.UnitCountHash : march.unitReturnHash).Sum(troop => (long)troop.Value)))),
        Told(Outgoing.All(game.Ruler).Where(march => IsKnown(march.Type, march.City.Id)).Select(march => (march.Id, march.Type, march.Status, IsOffTheMap(march.Type) ? 0 : march.Troops.Values.Sum()))));

    /// <summary>On the old road and in the dungeon: the client knows only that they are away, and the answer to the march tells who fell.</summary>
    private static bool IsOffTheMap(int type) => type is MarchType.PVE or MarchType.ALLIANCEBOSS;

    /// <summary>
    /// The same count is taken from the client's seed and from the realm's, so only the data can
    /// make the texts differ.
    /// </summary>
    [Both]
    private static (string, string) Posts(RuledGame game) =>
        (ArmyOrders.Counts(GameMain.Instance.getSeed(), "leaders", "city"), ArmyOrders.Counts(game.Ruler.Seed, "leaders", "city"));

    [Both]
    private static (string, string) Land(RuledGame game) => (Tiles(GameMain.Instance.getSeed()), Tiles(game.Ruler.Seed));

    /// <summary>
    /// Tells only the names of the tiles, of all cities together. Ordinal sorting makes the text
    /// independent of the order in which each side keeps them: "10" comes before "9" on both.
    /// </summary>
    private static string Tiles(HashObject seed) =>
        string.Join(' ', seed.Children("wilderness").SelectMany(city => city.Value.Children()).Select(tile => tile.Key).Order(StringComparer.Ordinal));

    /// <summary>
    /// Sorted by number, so the order of the lists doesn't matter. March 101 with 300 troops, type
    /// 4 and status 1 reads "101: 300 4 1"; no marches give an empty text.
    /// </summary>
    private static string Told(IEnumerable<(int Id, int Type, int Status, long Troops)> marches) =>
        string.Join("; ", marches
            .OrderBy(march => march.Id)
            .Select(march => string.Create(CultureInfo.InvariantCulture, $"{march.Id}: {march.Troops} {march.Type} {march.Status}")));
}
