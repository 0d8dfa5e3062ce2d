/*
 * Makes up one order at a time for a ruler in a war. Next goes by the war's clock: outside the war
 * only Home or nothing, before the match deploying and calling back, and then Fight, if he stands
 * in the field for his present band. Several builders change the realm within the turn, giving
 * troops, goods or an item, so that the order can be paid for. The result is only a description;
 * WarOrder.Give sends it, and Spends names the item it takes.
 */
using System.Globalization;
using Highmarch.Client;
using static Highmarch.Rules.Constant;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>An order of a ruler in a war: a form or a message.</summary>
/// <param name="Spends">The item of which it takes one; 0 for none.</param>
internal sealed record WarOrder(string What, string Endpoint, (string Name, object Value)[]? Form, byte[] Message, int Spends = 0)
{
    /// <returns>The code of the refusal; 0 when it was obeyed.</returns>
    public async Task<int> Give(TestClient client) => Form != null
        ? (await client.Ask(Endpoint, Form)).Int("error_code")
        : PBMessage.FromBytes<PBMsgResponse>((await client.Send(Endpoint, Message)).ToArray()) is { ok: false } refused ? Math.Max(1, refused.error_code) : 0;

    public override string ToString() =>
        $"{What}: {Endpoint} {string.Join(' ', (Form ?? []).Select(field => string.Create(CultureInfo.InvariantCulture, $"{field.Name}={field.Value}")))}{Convert.ToHexString(Message)}";
}

/// <summary>What comes into a ruler's head while there is war.</summary>
internal sealed class WarOrders(Random chance)
{
    /// <summary>
    /// Most is the largest number of militia that Deploy and Attack ask for; Muster relies on it
    /// when it fills up a city.
    /// </summary>
    private const int Militia = 5, Most = 3000;

    /// <summary>Null when there is nothing to do now.</summary>
    public WarOrder? Next(Turn turn, Player player)
    {
        var (times, band) = (War.Times(turn, player.Id), Bands.Of(turn, player.Id).Band);
        // The band read above is not read again, so joining one takes effect for these choices
        // only at the next call.
        if (band == 0 && chance.Next(2) == 0) Join(turn, player);
        // The war includes the instant Prepare but no longer the instant Closes. Outside it, two
        // calls in three give nothing.
        if (turn.Now < times.Prepare || turn.Now >= times.Closes) return chance.Next(3) == 0 ? Home(turn, player) : null;
        if (chance.Next(12) == 0) return Home(turn, player);
        if (turn.Now < times.Match) return chance.Next(4) == 0 ? CallBack(player) : Deploy(turn, player);
        // Somebody who changed his band during the match no longer stands on its side in the
        // field, so he can only call his troops back.
        return Field.Of(turn, band) is { } field && field.SideOf(player.Id) == band ? Fight(turn, player, field) : CallBack(player);
    }

    /// <summary>What has to do with the war, or nothing, and is done at any time.</summary>
    private WarOrder? Home(Turn turn, Player player)
    {
        // A case whose condition fails ends in the default, a mere look. Leaving therefore comes
        // up once in 36 draws: one in twelve, then one in three.
        switch (chance.Next(12))
        {
            case 0 when chance.Next(3) == 0:
                return Ask("leave", "allianceLeave.php");
            case 1 or 2: return Ask("sign up", "avaApply.php");
            // The rulers are taken to have the ids 1 to 4, here as in Attack and Join.
            case 3: return Ask("send away", "allianceRemoveMember.php", ("memberId", 1 + chance.Next(4)));
            case 4: return Say("take the prize", 1, 8);
            case 5: return Say("see the result", 1, 7);
            case 6 when TroopCounts.Read(player.Seed.At("hospital_data", Outgoing.Key(player.Cities.First())), "unit") is { Count: > 0 } wounded:
                // The goods are given first so that healing is not refused for want of them.
                foreach (var good in Marches.Goods) player.City(player.Cities.First()).Give(good, 1_000_000);
                // With 80 wounded of the first kind 1 to 80 are healed, with 9000 it is 1 to 500.
                return Ask("heal", "hospitalCure.php", ("cid", player.Cities.First()), ($"u{wounded[0].Key}", 1 + chance.Next((int)Math.Min(500, wounded[0].Value))));
            case 7 or 8: return Attack(turn, player);
            // Only a city without marches is moved; FirstOrDefault yields 0 when there is none,
            // and the pattern rejects that.
            case 9 when player.Cities.FirstOrDefault(one => !Outgoing.All(player.City(one)).Any()) is > 0 and var free:
                player.GiveItem(ItemId.GuidingStar, 1);
                var (x, y) = Land.Free(turn, 400 + chance.Next(8), 404 + chance.Next(8), 60)!.Value;
                return new("move a city", "relocate.php", [("cid", free), ("iid", ItemId.GuidingStar), ("xcoord", x), ("ycoord", y)], [], ItemId.GuidingStar);
            default: return Say("look", 1, One([1, 2, 3, 4, 5, 6, 11]));
        }
    }

    /// <summary>One of his cities, with enough troops and somebody to lead them.</summary>
    private (City City, int Knight) Muster(Turn turn, Player player)
    {
        var city = player.City(One(player.Cities.ToList()));
        var army = new Army(turn.Realm.Tables, city);
        // A city with 2999 of a kind gets 6000 more and one with 3000 gets none, so either covers
        // an order for up to Most. These troops come from nowhere, which a tally kept across
        // orders has to allow for.
        foreach (var kind in new[] { 1, Militia })
            if (army[kind] < Most) army.Add(kind, 2 * Most);
        return (city, player.Seed.Children("knights", city.Key).Select(one => one.Value).FirstOrDefault(one => KnightPosts.IsFree(player.Seed, city.Key, one)).Int("knightId"));
    }

    /// <summary>At home, where his enemy's army may be at its outpost just then.</summary>
    private WarOrder Attack(Turn turn, Player player)
    {
        // The sum never leads back to himself: ruler 4 attacks 1 + 4 % 4 = 1, or, once in five, 1
        // + 5 % 4 = 2.
        var ((city, knight), other) = (Muster(turn, player), turn.Player(1 + (player.Id + (chance.Next(5) == 0 ? 1 : 0)) % 4)!);         // every second one is an enemy at first
        var target = other.City(One(other.Cities.ToList())).Entry;
        return Ask("attack a city", "march.php", ("type", MarchType.ATTACK), ("xcoord", target.Int("a2")), ("ycoord", target.Int("a3")), ("cid", city.Id), ("mid", Departure.FreePlace(city)), ("kid", knight),
            ($"u{Militia}", 1 + chance.Next(Most)), ("gold", 0), ("r1", 0), ("userHeroIds", ""), ("buffItems", ""), ("alRequestId", 0));
    }

    /// <summary>Somebody takes him in, be it an enemy, or an alliance of the other region, which fights at other times.</summary>
    private void Join(Turn turn, Player player)
    {
        // Once in four he joins the first band of the western region. Otherwise he follows one of
        // the three other rulers, never himself, since 0 to 2 is added before the remainder is
        // taken; if that one has no band, nothing happens.
        if (chance.Next(4) == 0) Bands.Join(turn, player.Id, Enumerable.Range(1, Bands.Count).First(band => WarCalendar.Region(turn, band) == WarCalendar.West));
        else if (Bands.Of(turn, 1 + (player.Id + chance.Next(3)) % 4).Band is var band and > 0) Bands.Join(turn, player.Id, band, chance.Next(3) > 0 ? Bands.Leader + 1 : Bands.Member);
    }

    private WarOrder? Deploy(Turn turn, Player player)
    {
        var (city, knight) = Muster(turn, player);
        var heroes = MarchHeroes.AtHome(turn.Realm.Tables, city, turn.Now).Take(chance.Next(3)).Select(hero => hero.Id).ToList();
        // The target is the place of the city itself. Both counts, up to 200 and up to 3000, stay
        // within what Muster provides.
        return Ask("deploy", "march.php", ("type", MarchType.AVA_SENDTROOP), ("xcoord", city.Entry.Int("a2")), ("ycoord", city.Entry.Int("a3")), ("cid", city.Id),
            ("mid", Departure.FreePlace(city)), ("kid", knight), ("u1", 1 + chance.Next(200)), ($"u{Militia}", 1 + chance.Next(Most)), ("gold", 0), ("r1", 0),
            ("userHeroIds", string.Join(',', heroes)), ("buffItems", ""), ("alRequestId", 0));
    }

    private WarOrder? CallBack(Player player) => Deployed.Of(player).ToList() is { Count: > 0 } sent ? Ask("call back", "undefend.php", ("mid", One(sent).Id)) : null;

    private WarOrder? Fight(Turn turn, Player player, Field field)
    {
        var (own, armies) = (field.SideOf(player.Id), field.MarchesOf(player.Id).ToList());
        // The numbers 12 to 23 have no case of their own and march, as do those whose condition
        // fails, so at least half of the draws are marches.
        switch (chance.Next(24))
        {
            case 0 or 1 when armies.Count > 0: return Say("recall", 3, 5, asked => asked.recallMarchId = One(armies).Id);
            case 2 or 3 when armies.Where(march => march.IsOnTheWay).ToList() is { Count: > 0 } out_:
                // The horn is given in the same turn and named in Spends, as are the items for
                // moving the outpost and for the drum.
                player.GiveItem(WarItems.Horn, 1);
                return Say("hurry", 9, 1, asked => asked.speedUpData = new() { id = One(out_).Id, type = AvaSpeedUpType.AvaMarchSpeedUp, itemId = WarItems.Horn, itemCount = 1 }, WarItems.Horn);
            case 4:
                var item = One([WarItems.Road, WarItems.Path]);
                player.GiveItem(item, 1);
                var (x, y) = WarLand.Place(Tile(tile => field.Holder(tile) == 0 && field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN));
                return new("move the outpost", "avaRelocate.php", null, new PBMsgReqAVARelocate { itemId = item, xCoord = x, yCoord = y }.ToBytes(), item);
            case 5: return Say("hide", 1, 9 + chance.Next(2));
            // The last knight deployed is named, or id 1 when there is none, so an order goes out
            // either way.
            case 6: return Say("name a defender", 8, chance.Next(4) == 0 ? 2 : 1, asked => asked.knightId = Deployed.Knights(player).Select(at => at.Knight.Int("knightId")).DefaultIfEmpty(1).Last());
            case 7: return Say("share", 7, 1, asked => asked.share = new() { tileId = Tile(_ => true) });
            // Held(own) covers his whole side, so the tiles are narrowed down to those he holds
            // himself.
            case 8 when field.Held(own).Where(tile => field.Holder(tile) == player.Id).ToList() is { Count: > 0 } held:
                return Say("give up", 7, 8, asked => asked.giveUp = new() { tileId = One(held) });
            case 9:
                player.GiveItem(WarItems.Drum, 1);
                return new("use a drum", "avaBuffItemUse.php", null, new PBMsgReqAVAItemUse { itemId = WarItems.Drum }.ToBytes(), WarItems.Drum);
            case 10: return Say("look at the armies", 3, One([2, 4, 7]));
            case 11 when armies.Count > 0: return Say("look at an army", 3, 3, asked => asked.updateMarchInfo = new() { marchId = One(armies).Id });
            default: return March(turn, player, field, own);
        }
    }

    private WarOrder? March(Turn turn, Player player, Field field, int own)
    {
        var there = field.AtOutpost(player).Where(troop => troop.Value > 0).ToList();
        // Rallies of his own side led by somebody else; those that leave within 150 from now are
        // left out, as there would be little time to join them.
        var rallies = field.Armies.Where(march => march is { Type: AvaMarchType.RALLYATTACK, Status: AvaMarchStatus.RALLYING } && march.Leaves > turn.Now + 150 && field.SideOf(march.Ruler) == own && march.Ruler != player.Id).ToList();
        var type = rallies.Count > 0 && chance.Next(2) == 0 ? AvaMarchType.RALLYREINFORCE
            : One([AvaMarchType.ATTACK, AvaMarchType.ATTACK, AvaMarchType.ATTACK, AvaMarchType.SCOUT, AvaMarchType.RALLYATTACK, AvaMarchType.REINFORCE]);
        // Without troops at the outpost only a scout can go, as it takes none along.
        if (there.Count == 0 && type != AvaMarchType.SCOUT) return null;
        var (rally, tile) = (0, 0);
        // Joining a rally leads to the tile it sets out from, not to its target, and carries its
        // id; the other types send 0 as the id.
        if (type == AvaMarchType.RALLYREINFORCE) (rally, tile) = One(rallies) is var joined ? (joined.Id, joined.From) : default;
        else if (type == AvaMarchType.REINFORCE) tile = One(field.Held(own).Concat(field.Fighters(own).Where(Rulers.IsPlayer).Select(field.OutpostOf)).ToList());
        else tile = Target(turn, field, own);
        // Players' outposts and tiles lie near enough: they would march for half of the battle else.
        var (x, y) = WarLand.Place(tile);
        // Heroes who already march or do not have 0 for Wakes are left out, then up to two are
        // taken.
        var heroes = Deployed.Heroes(player).Except(field.MarchesOf(player.Id).SelectMany(march => march.Heroes)).Where(hero => field.Wakes(hero) == 0).Take(chance.Next(3)).ToList();
        return Say($"march {type}", 3, 1, asked =>
        {
            asked.reqMarchInfo = new() { marchType = type, toXCoord = x, toYCoord = y, joinRallyAttackMarchId = rally, rallyTime = 200 + chance.Next(400) };
            // A scout's message ends here, without knight, heroes or units.
            if (type == AvaMarchType.SCOUT) return;
            // Half of the marches have no knight. The others get the first who is neither the
            // named defender nor on a march, or 0 if nobody is left.
            asked.reqMarchInfo.knightid = chance.Next(2) == 0 ? 0
                : Deployed.Knights(player).Select(at => at.Knight.Int("knightId")).FirstOrDefault(knight => Deployed.Defender(player) != knight && field.MarchesOf(player.Id).All(march => march.Knight != knight));
            asked.reqMarchInfo.herolist.AddRange(heroes.Select(hero => (int)hero));
            // At least one and never more than are there: of 1 goes 1, of 500 go 1 to 499, and of
            // 5000 go 1 to 900, as NextDouble stays below 1.
            foreach (var (kind, count) in there.Take(1 + chance.Next(there.Count))) asked.reqMarchInfo.unitlist.Add(new() { unitId = kind, count = 1 + (int)(chance.NextDouble() * Math.Min(count - 1, 900)) });
        });
    }

    /// <summary>Mostly something of the other players, who are on the other side.</summary>
    private int Target(Turn turn, Field field, int own)
    {
        var enemies = field.Fighters(field.Enemy(own)).Where(Rulers.IsPlayer).ToList();
        // Outposts of enemy players and tiles they hold, without those still protected; protection
        // that ends just now no longer counts.
        var theirs = enemies.Select(field.OutpostOf).Concat(field.Held(field.Enemy(own)).Where(tile => enemies.Contains(field.Holder(tile)))).Where(tile => field.ProtectedUntil(tile) <= turn.Now).ToList();
        // If there are such targets, they are taken two times in three; the rest is split evenly
        // between special tiles and tiles that are no bog.
        return theirs.Count > 0 && chance.Next(3) > 0 ? One(theirs) : chance.Next(2) == 0 ? One(WarLand.Specials(field.Number).ToList()) : Tile(tile => !WarLand.IsBog(field.Kind(tile)));
    }

    /// <summary>
    /// Up to 50 draws from 1 to WarLand.Tiles, ending at the first that fits. If none does the
    /// answer is tile 1, whether it fits or not, so callers cannot count on the condition.
    /// </summary>
    private int Tile(Func<int, bool> fits) => Enumerable.Range(0, 50).Select(_ => 1 + chance.Next(WarLand.Tiles)).FirstOrDefault(fits, 1);

    private static WarOrder Ask(string what, string endpoint, params (string, object)[] form) => new(what, endpoint, form, []);

    /// <summary>
    /// Form stays null, which makes Give send the bytes and read the answer as a message; a refusal
    /// without a code of its own counts as 1 there.
    /// </summary>
    private static WarOrder Say(string what, int cmd, int subcmd, Action<PBMsgReqAVA>? fill = null, int spends = 0)
    {
        var asked = new PBMsgReqAVA { cmd = cmd, subcmd = subcmd };
        fill?.Invoke(asked);
        return new(what, "ava.php", null, asked.ToBytes(), spends);
    }

    /// <summary>
    /// The list must not be empty, or the index throws; hence the checks for a Count above 0 before
    /// many of the calls.
    /// </summary>
    private T One<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];
}
