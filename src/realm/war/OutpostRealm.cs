using System.Globalization;
using Highmarch.Client;
using static Highmarch.Client.Constant;

namespace Highmarch.Realm;

/// <summary>Who is at the rulers' outposts, from the first march there until the last one home, and who defends them.</summary>
internal sealed class OutpostRealm : IArea
{
    private const int Idle = 0, Defends = 1, Marches = 2;
    /// <summary>Of those who don't play one in four stays at home, and the others send a third of their troops.</summary>
    private const int StaysAtHome = 4, Part = 3;

    public void Open(Endpoints at)
    {
        at.AddWar(1, 2, (call, _) => Units(call));
        at.AddWar(8, 1, (call, request) =>
        {
            if (Deployed.Knights(call.Player).All(at => at.Knight.Int("knightId") != request.knightId) || MarchesOf(call).Exists(march => march.Knight == request.knightId)) throw new Refusal(Refusal.NotNow, "This knight is not here.");
            Deployed.Defend(call.Player, request.knightId);
            return new PBMsgAvaAssignKnight { knightId = request.knightId };
        });
        at.AddWar(8, 2, (call, request) =>
        {
            Deployed.Defend(call.Player, 0);
            return new PBMsgAvaUnAssignKnight { knightId = request.knightId };
        });
        at.Add("getAllianceAvaTroops.php", call =>
        {
            var band = Membership.With(call, BandRight.Deploy).Band;
            if (call.Form.Int("allianceId") != band) throw new Refusal(Refusal.BadRequest, "That is another alliance.");
            if (call.Form.Int("type") == 0) return Tree.Of(("data", Tree.List(Bands.Members(call.Turn, band).Select(member => Sent.Of(call.Turn, member)).OfType<Sent>().Select(sent => sent.Short(call.Realm.Tables)))));
            var ruler = call.Form.Int("userId");
            return Bands.Of(call.Turn, ruler).Band == band && Sent.Of(call.Turn, ruler) is { } all ? Tree.Of(("data", all.Whole())) : throw new Refusal(Refusal.NotNow, "He has sent nobody.");
        });
    }

    private static List<WarMarch> MarchesOf(Call call) => WarRealm.Of(call)?.Field.MarchesOf(call.Player.Id).ToList() ?? [];

    /// <summary>Troops without those who are out, all knights and heroes.</summary>
    private static PBMsgAVATroop? Units(Call call)
    {
        var (player, field) = (call.Player, WarRealm.Of(call)?.Field);
        if (!Deployed.Of(player).Any()) return null;
        var (told, marches, defender) = (new PBMsgAVATroop(), MarchesOf(call), Deployed.Defender(player));
        foreach (var (city, knight) in Deployed.Knights(player))
        {
            var id = knight.Int("knightId");
            told.knights.Add(new()
            {
                knightId = id, knightName = knight.Text("knightName"), cityOrder = city.Order, knightLevel = knight.Int("knightLevel"),
                knightStatus = defender == id ? Defends : marches.Exists(march => march.Knight == id) ? Marches : Idle,
            });
        }
        foreach (var hero in Deployed.Heroes(player).Select(id => Heroes.Find(call.Realm.Tables, player, id)).OfType<Hero>())
        {
            var wakes = field?.Wakes(hero.Id) ?? 0;
            told.heros.Add(new()
            {
                userHeroId = (int)hero.Id, heroId = hero.Type, level = hero.Level, sleepStartTime = (int)(wakes > 0 ? wakes - Field.HeroRest : 0), sleepEndTime = (int)wakes, sleepTotal = Field.HeroRest,
                status = marches.Exists(march => march.Heroes.Contains(hero.Id)) ? AvaHeroStatus.IN_CITY_IN_MARCH : wakes > 0 ? AvaHeroStatus.IN_CITY_SLEEP : AvaHeroStatus.IN_CITY_DO_NOTHING,
            });
        }
        told.units.AddRange((field?.AtOutpost(player) ?? Deployed.Troops(player)).Select(troop => new PBMsgAVATroop.Unit { unitId = troop.Key, num = troop.Value }));
        return told;
    }

    /// <summary>What a member has sent, as his alliance's leaders see it.</summary>
    private sealed record Sent(Ruler Ruler, IReadOnlyList<(int Order, HashObject Knight)> Knights, IReadOnlyList<Hero> Guests, IReadOnlyDictionary<int, long> Troops)
    {
        /// <summary>Null for who has sent nobody.</summary>
        public static Sent? Of(Turn turn, int id)
        {
            if (Rulers.Find(turn, id) is not { } ruler) return null;
            if (turn.Player(id) is { } player)
                return !Deployed.Of(player).Any() ? null : new(ruler, [.. Deployed.Knights(player).Select(at => (at.City.Order, at.Knight))],
                    [.. Deployed.Heroes(player).Select(hero => Heroes.Find(turn.Realm.Tables, player, hero)).OfType<Hero>()], Deployed.Troops(player));
            var army = Neighbours.Troops(turn, ruler).Where(troop => troop.Value >= Part).ToDictionary(troop => troop.Key, troop => troop.Value / Part);
            return army.Count == 0 || Chance.Below(StaysAtHome, War.Times(turn, id).ActId, id) == 0 || Champion.Of(turn, new(id, 0, 0, 0, army, 0, [], 0)) is not { } leader ? null
                : new(ruler, [(leader.City, leader.Record)], [], army);
        }

        public HashObject Short(Tables tables) => Tree.Of(("userId", Ruler.Id), ("displayName", Ruler.Name), ("avatarId", Ruler.Portrait), ("avatarFrameImg", "img0"), ("might", Ruler.Might),
            ("power", Troops.Sum(troop => troop.Value * (tables.Get<GDS_Troop>().GetItemById(troop.Key)?.MIGHT ?? 0))), ("unitNum", Troops.Values.Sum()), ("knightNum", Knights.Count), ("heroNum", Guests.Count));

        public HashObject Whole() => Tree.Of(
            ("knights", Tree.List(Knights.Select(at => Tree.Of(("knightId", at.Knight.Int("knightId")), ("knightName", at.Knight.Text("knightName")), ("knightLevel", at.Knight.Int("knightLevel")), ("cityOrder", at.Order))))),
            ("heroes", Tree.Of([.. Guests.Select(hero => (hero.Id.ToString(CultureInfo.InvariantCulture), (object?)Tree.Of(("ID", hero.Type), ("levelInfo", Tree.Of(("RENOWN_LEVEL", hero.Level))))))])),
            ("units", Tree.List(Troops.Select(troop => Tree.Of(("unitId", troop.Key), ("num", troop.Value))))));
    }
}
