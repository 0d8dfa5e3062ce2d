using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests.Chance;

// Where he fights beside the road and the map: with his alliance in the dungeon and in the war, and against monsters.
internal sealed partial class LongLife
{
    private const string DungeonPage = "pveAllianceBoss.php";
    private const int Break = 2 * Minute, Breaks = 20, EachWar = 4, Battles = 3;
    /// <summary>How much mightier his army is than whomever he attacks for the sake of a prize: few fall then.</summary>
    private const double Safe = 4;
    /// <summary>The part of his army that he risks in the war.</summary>
    private const int PartForTheWar = 6;

    /// <summary>He looks in, and strikes when his friends have worn the dragon's head down so far that he can fell it; else a few of his men strike before he goes to bed.</summary>
    private bool? FightTheDragon()
    {
        if (game.Ask(turn => Bands.Of(turn, Ruler.Id).Band) is not (> 0 and var band)) return null;
        for (var looks = 1; looks <= Breaks; looks++, game.Pass(Break))
        {
            game.Send(DungeonPage, new PBMsgReqPve { type = (int)PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_INFO });
            var (level, layer, left) = game.Ask(turn => Dungeon.Of(turn, band) is { HasFailed: false, IsCleared: false } there && there.Round.IsOpen(turn.Now) ? (there.Level, there.Layer + 1, there.Left) : default);
            var all = Muster(double.MaxValue / 4).Might;
            if (level == 0 || all < Safe * left && looks < Breaks || !ClearTheRoad()) continue;
            if (!SetOut(DungeonPage, new() { type = (int)PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS, levelId = level, layerId = layer }, all < Safe * left ? all / PartForTheBeast : Easy * left)) continue;
            ClearTheRoad();
            return null;        // a report tells how they fared
        }
        return false;
    }

    /// <summary>The strongest of those who have stepped out on the road and whom he can beat.</summary>
    private bool? FightAMonster()
    {
        if (Ruler.Level() < 3 || !ClearTheRoad()) return null;
        var all = Muster(double.MaxValue / 4).Might;
        var (level, left) = game.Ask(turn => new Monsters(turn, Ruler).Out().Where(one => one.Boss.Left(turn.Now) > 0 && (one.Chapter.TYPE != PveType.SOURCEBOSS || one.Boss.Until <= turn.Now))
            .Select(one => (one.Boss.Level, Left: one.Boss.Left(turn.Now))).Where(one => Safe * one.Left <= all).OrderByDescending(one => one.Left).FirstOrDefault());
        if (level == 0) return null;
        var before = won;
        if (SetOut(Road, new() { type = (int)PVE_REQ_Type.REQ_Type_MARCH, levelId = level }, Easy * left))
        {
            fight = (level, all);
            ClearTheRoad();
        }
        return won > before;
    }

    /// <summary>Whoever is still on his way along the road comes home first, and tells what came of it. False when nobody else can leave.</summary>
    private bool ClearTheRoad()
    {
        for (var ways = 0; ways < 2 && Campaign.Current(Ruler) is { } march; ways++)
        {
            game.Pass(Math.Max(0, (march.GoesHome ? march.Home : march.Arrival) - game.Now) + 1);
            Settle();
        }
        if (game.Ask(turn => Campaign.Waits(turn.Player(Ruler.Id)!, turn.Now))) HearTheResult();
        return Campaign.Current(Ruler) == null && HasAMarch && Leader > 0;
    }

    private bool SetOut(string page, PBMsgReqPve march, double might)
    {
        var army = Muster(might);
        (march.cityId, march.knightId) = (Home.Id, Leader);
        for (var kind = 1; kind <= 30; kind++) march.units.Add((int)army.Troops.GetValueOrDefault(kind));
        return game.Send(page, march);
    }

    /// <summary>He sends troops to the outpost while it takes some, comes back when the battle begins, and looks in three times.</summary>
    private bool? GoToWar()
    {
        if (game.Ask(turn => Bands.Of(turn, Ruler.Id).Band) is not (> 0 and var band)) return null;
        var times = game.Ask(turn => War.Times(turn, Ruler.Id) is var now && turn.Now < now.Match - Minute ? now : WarCalendar.Of(turn, now.Region, now.ActId + 1));
        Until(times.Prepare + 1);
        Settle();
        var army = Muster(Muster(double.MaxValue / 4).Might / PartForTheWar);
        if (army.Troops.Count == 0 || !HasAMarch || Leader is not (> 0 and var knight)) return false;
        if (!game.Send("march.php",
        [
            ("type", MarchType.AVA_SENDTROOP), ("xcoord", Home.Entry.Int("a2")), ("ycoord", Home.Entry.Int("a3")), ("cid", Home.Id), ("mid", Departure.FreePlace(Home)), ("kid", knight),
            ("gold", 0), ("r1", 0), ("alRequestId", 0), .. army.Troops.Select(troop => ("u" + Text(troop.Key), (object)troop.Value)),
        ])) return false;
        for (var battles = 0; battles < Battles; battles++)
        {
            Until(times.Combat + 5 + battles * 10 * Minute);
            if (game.Ask(turn => Attack(turn, band, knight)) is { } order) game.Send("ava.php", order);
        }
        Until(times.End + Minute);
        Settle();
        return game.Ask(turn => Field.Of(turn, band)?.ScoreOf(Ruler.Id)) > 0;
    }

    /// <summary>As many as can march together, against the nearest place that is worth something and that no friend holds; free ones first.</summary>
    private PBMsgReqAVA? Attack(Turn turn, int band, int knight)
    {
        if (Field.Of(turn, band) is not { IsCombat: true } field || field.OutpostOf(Ruler.Id) is not (> 0 and var home) || field.MarchesOf(Ruler.Id).Any(march => march.Knight == knight)) return null;
        var ((x, y), room, table) = (WarLand.Place(home), WarMarchRealm.Room(field, Ruler, null), turn.Realm.Tables.Get<GDS_Troop>());
        var (toX, toY) = WarLand.Specials(field.Number).Where(tile => field.Kind(tile) is not (TileType.TILE_TYPE_AVA_WONDER or TileType.TILE_TYPE_AVA_MERCENERY)
                && field.SideOf(field.Holder(tile)) != band && field.ProtectedUntil(tile) <= turn.Now)
            .OrderBy(tile => field.Holder(tile) > 0).ThenBy(tile => Math.Abs(WarLand.Place(tile).X - x) + Math.Abs(WarLand.Place(tile).Y - y)).Select(WarLand.Place).FirstOrDefault();
        var march = new PBMsgReqAVA.ReqMarchInfo { marchType = AvaMarchType.ATTACK, toXCoord = toX, toYCoord = toY, knightid = knight };
        foreach (var (kind, count) in field.AtOutpost(Ruler).OrderByDescending(troop => table.GetItemById(troop.Key)?.MIGHT))
        {
            if (Math.Min(room, count) is not (> 0 and var some)) continue;
            march.unitlist.Add(new() { unitId = kind, count = (int)some });
            room -= some;
        }
        return toX > 0 && march.unitlist.Count > 0 ? new() { cmd = 3, subcmd = 1, reqMarchInfo = march } : null;
    }
}
