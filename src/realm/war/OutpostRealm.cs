/*
 * Answers the calls about what a player has at his outpost: the list of it, the choice of the
 * knight who defends it, and the view an alliance's officers have of what members sent. Open
 * registers the handlers; Deployed holds who is at the outpost, and WarRealm gives the field with
 * the marches that are out. Without a field nobody counts as out, so the same code also serves
 * when there is no battle.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>Who is at the rulers' outposts, from the first march there until the last one home, and who defends them.</summary>
internal sealed class OutpostRealm : IArea
{
    private const int Idle = 0, Defends = 1, Marches = 2;

    public void Open(Endpoints at)
    {
        at.AddWar(1, 2, (call, _) => Units(call));
        at.AddWar(8, 1, (call, request) =>
        {
            var isHere = Deployed.Knights(call.Player).Any(at => at.Knight.Int("knightId") == request.knightId);
            // A knight who leads a march can't be made defender. The check stands before Defend,
            // so a refusal leaves the former defender in place.
            if (!isHere || MarchesOf(call).Exists(march => march.Knight == request.knightId)) throw new Refusal(Constant.ErrorCode.KnightNotAtOutpost, "This knight is not here.");
            Deployed.Defend(call.Player, request.knightId);
            return new PBMsgAvaAssignKnight { knightId = request.knightId };
        });
        at.AddWar(8, 2, (call, request) =>
        {
            // Knight 0 stands for no defender. The number in the request is only sent back and
            // doesn't decide who is dismissed.
            Deployed.Defend(call.Player, 0);
            return new PBMsgAvaUnAssignKnight { knightId = request.knightId };
        });
        at.Add("getAllianceAvaTroops.php", call =>
        {
            // The right is asked for first, and the alliance it yields, not the one in the form,
            // is used from here on.
            var band = Membership.With(call, BandRight.Deploy).Band;
            if (call.Form.Int("allianceId") != band) throw new Refusal(Refusal.BadRequest, "That is another alliance.");
            if (call.Form.Int("type") == 0)
            {
                // Members for whom Sent.Of gives null are left out. Type 0 lists all the others in
                // short; any other type asks for one ruler in full.
                var members = Bands.Members(call.Turn, band).Select(member => Sent.Of(call.Turn, member)).OfType<Sent>();
                return Tree.Of(("data", Tree.List(members.Select(sent => sent.Short(call.Realm.Tables)))));
            }
            var ruler = call.Form.Int("userId");
            // The ruler's alliance is checked too, so one from elsewhere gets the same answer as a
            // member who sent nobody.
            return Bands.Of(call.Turn, ruler).Band == band && Sent.Of(call.Turn, ruler) is { } all
                ? Tree.Of(("data", all.Whole()))
                : throw new Refusal(Refusal.Gone, "He has sent nobody.");
        });
    }

    private static List<WarMarch> MarchesOf(Call call) => WarRealm.Of(call)?.Field.MarchesOf(call.Player.Id).ToList() ?? [];

    /// <summary>Troops without those who are out, all knights and heroes.</summary>
    private static PBMsgAVATroop? Units(Call call)
    {
        var (player, field) = (call.Player, WarRealm.Of(call)?.Field);
        // With nothing sent there is no message at all, rather than an empty one.
        if (!Deployed.Of(player).Any()) return null;
        var (told, marches, defender) = (new PBMsgAVATroop(), MarchesOf(call), Deployed.Defender(player));
        foreach (var (city, knight) in Deployed.Knights(player))
        {
            var id = knight.Int("knightId");
            // The order of the tests matters: whoever is the defender is told as such, and only
            // then is it asked whether he is out.
            told.knights.Add(new()
            {
                knightId = id, knightName = knight.Text("knightName"), cityOrder = city.Order, knightLevel = knight.Int("knightLevel"),
                knightStatus = defender == id ? Defends : marches.Exists(march => march.Knight == id) ? Marches : Idle,
            });
        }
        foreach (var hero in Deployed.Heroes(player).Select(id => Heroes.Find(call.Realm.Tables, player, id)).OfType<Hero>())
        {
            // 0 means that the hero isn't resting, or that there is no field. Otherwise the start
            // is reckoned back from the waking: were the rest 600 seconds, waking at 5000 would
            // give 4400. Being on a march outranks sleep in the status below.
            var wakes = field?.Wakes(hero.Id) ?? 0;
            var atHome = wakes > 0 ? AvaHeroStatus.IN_CITY_SLEEP : AvaHeroStatus.IN_CITY_DO_NOTHING;
            told.heros.Add(new()
            {
                userHeroId = (int)hero.Id, heroId = hero.Type, level = hero.Level,
                sleepStartTime = (int)(wakes > 0 ? wakes - Field.HeroRest : 0), sleepEndTime = (int)wakes, sleepTotal = Field.HeroRest,
                status = marches.Exists(march => march.Heroes.Contains(hero.Id)) ? AvaHeroStatus.IN_CITY_IN_MARCH : atHome,
            });
        }
        // The field knows which troops are out and leaves them off; without one, all that were
        // deployed are there.
        told.units.AddRange((field?.AtOutpost(player) ?? Deployed.Troops(player)).Select(troop => new PBMsgAVATroop.Unit { unitId = troop.Key, num = troop.Value }));
        return told;
    }
}
