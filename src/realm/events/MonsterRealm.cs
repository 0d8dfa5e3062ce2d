/*
 * Lets rulers throw spears at two monsters, a common and an elite one, for items and gems. Throw
 * takes the payment, Hit works out the blow and its prizes, and Tell reports the state; Pools
 * tells the hoards and now and then a prize of somebody else. What a ruler has done lies in his
 * own data under "monsters", and it must be fetched through Of, which starts it anew when the
 * round changes. The hoards are not stored: Pool reckons them from the time since the round began,
 * less what this ruler has taken.
 */
namespace Highmarch.Realm;

/// <summary>Two monsters before each ruler's gate. Their hoards grow with the time, and whoever fells one gets a tenth.</summary>
internal sealed class MonsterRealm : IArea
{
    private const string Kept = "monsters";
    private const int DailyFree = 3, AwardPause = 30, Monsters = 6;

    /// <summary>One hit in LooseOdds shakes gems out of the hoard, LeastLoose of them at least.</summary>
    private const int LooseOdds = 12, LeastLoose = 3;

    /// <summary>
    /// Number is the client's eventType and one more than the place in kinds. Cost is in spears,
    /// and a plain hit takes LeastHit to MostHit blood, both included, of the 100 that a monster
    /// starts with.
    /// </summary>
    private sealed record Kind(string Name, int Number, int Cost, int LeastHit, int MostHit, int PoolStart, int PoolPerMinute);

    /// <summary>On the average a spear brings fewer gems than it costs, even when the hoards are full.</summary>
    private static readonly Kind[] kinds = [new("common", 1, 1, 8, 15, 100, 1), new("elite", 2, 3, 2, 5, 1000, 9)];
    /// <summary>What hits of the steps 0 to 3 do, in halves of a plain one.</summary>
    private static readonly int[] halves = [2, 3, 4, 6];
    /// <summary>
    /// Hit picks a row by its index, so adding a row makes the others rarer. The two tablets are
    /// the first and the last of the museum's twelve pieces.
    /// </summary>
    internal static readonly (int Item, int Count)[] drops =
        [(1003, 1), (Constant.ItemId.ClayTablet, 1), (1, 3), (1013, 1), (Constant.ItemId.ClayTablet + 11, 1), (3, 1), (2402, 2), (20416, 1), (1023, 1), (Constant.ItemId.Spear, 1)];

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed["monsterEvent"] = Told(call.Now));
        at.AddNews("monsterEvent", call => Told(call.Now));
        at.Add("monsterEvent.php", Throw);
        at.Add("getMonsterPool.php", Pools);
        at.AddStart("monsters", (_, player) => player.GiveItem(Constant.ItemId.Spear, 5), fresh: true);
        at.AddStart("monstersDemo", (turn, player) =>
        {
            // With 12 blood left, a common monster falls to a plain hit of 12 or more, and to
            // every stronger step, as even the weakest of those takes 8 * 3 / 2 = 12.
            var kept = Of(turn, player);
            kept.Set(12, "common", "blood");
            kept.Set(1, "elite", "free");
            player.GiveItem(Constant.ItemId.Spear, 50);
        }, demo: true);
    }

    private static HashObject Told(long now)
    {
        var round = EventCalendar.Of(EventCalendar.Monsters, now);
        return Tree.Of(
            ("eventId", round.Id), ("startTime", ""), ("startUnixTime", round.Start),
            ("endTime", ""), ("endUnixTime", round.End), ("openTime", ""), ("LvLimit", UseRules.LevelForMonsters));
    }

    /// <summary>What a ruler has done to his monsters. Others come with each round; throws that he has won are for these.</summary>
    private static HashObject Of(Turn turn, Player player)
    {
        var round = EventCalendar.Of(EventCalendar.Monsters, turn.Now).Id;
        if (player.Own.Int(Kept, "round") != round)
        {
            // Read before the tree is replaced: free throws and the day's count outlast the round.
            // Blood, fallen monsters, taken gems and the number of throws start again. The shift
            // by 3 gives the two kinds different monsters at the start: round 8 has 2 and 5.
            var (day, common, elite) = (player.Own[Kept]?["day"], player.Own.Int(Kept, "common", "free"), player.Own.Int(Kept, "elite", "free"));
            player.Own[Kept] = Tree.Of(
                ("round", round), ("day", day),
                ("common", Tree.Of(("blood", 100), ("number", round % Monsters), ("free", common))),
                ("elite", Tree.Of(("blood", 100), ("number", (round + 3) % Monsters), ("free", elite))));
        }
        return player.Own[Kept]!;
    }

    /// <summary>
    /// Throw and Pools call this first, so nothing is changed or told outside a round or below the
    /// level.
    /// </summary>
    private static void Check(Call call)
    {
        if (!EventCalendar.Of(EventCalendar.Monsters, call.Now).Runs(call.Now)) throw new Refusal(Constant.ErrorCode.NoMonster, "No monster is there now.");
        if (call.Player.Level() < UseRules.LevelForMonsters) throw new Refusal(Constant.ErrorCode.TooYoungForMonsters, "Monsters are for rulers of a higher level.");
    }

    private static HashObject Throw(Call call)
    {
        Check(call);
        var (request, type) = (call.Form.Int("requestType"), call.Form.Int("eventType"));
        if (request == 0) return Tree.Of(("playerInfo", Tell(call)));
        if (request != 1 || type is not (1 or 2)) throw new Refusal(Refusal.BadRequest, "There is no such monster.");
        var kind = kinds[type - 1];
        var kept = Of(call.Turn, call.Player);
        var monster = kept.Make(kind.Name);
        // The day's free throws go first, and only for the common monster; then those won from
        // this monster; then spears. FreeToday must be called before "used" is raised, because it
        // starts the count of a new day. All this comes before Hit, so a free throw won now can't
        // pay for itself.
        if (type == 1 && FreeToday(call, kept) > 0) kept.Add(1, "day", "used");        // won ones are still there tomorrow
        else if (monster.Int("free") > 0) monster.Add(-1, "free");
        else call.Player.SpendItem(Constant.ItemId.Spear, kind.Cost);
        var result = Hit(call, kind, monster);
        return Tree.Of(("attackResult", result), ("playerInfo", Tell(call)));
    }

    private static HashObject Hit(Call call, Kind kind, HashObject monster)
    {
        var player = call.Player;
        // The number from which this throw's draws are made. The count of throws sets one apart
        // from the next, and the round is mixed in because Of starts that count anew.
        var of = player.Id * 1_000_000L + player.Own.Add(1, Kept, "throws") + player.Own.Long(Kept, "round") * 7919;
        // Of ten values one gives step 3, one step 2, two step 1, and six a plain hit.
        var crit = Chance.Below(10, of, 161) switch { 0 => 3, 1 => 2, 2 or 3 => 1, _ => 0 };
        // Multiplied before it is halved, rounding down: 9 at step 1 takes 27 / 2 = 13. The most
        // is 15 * 6 / 2 = 45 for the common monster and 15 for the elite one.
        var blood = monster.Int("blood") - (kind.LeastHit + Chance.Below(kind.MostHit - kind.LeastHit + 1, of, 160)) * halves[crit] / 2;
        var isDead = blood <= 0;
        // Only a living monster with less than 30 blood can run. It leaves no prize for its death,
        // but a new one takes its place.
        var isRun = !isDead && blood < 30 && Chance.Below(12, of, 162) == 0;
        var free = Chance.Below(8, of, 163) == 0 ? 1 : 0;
        if (free > 0) monster.Add(free, "free");
        List<(int Item, int Count)> won = [drops[Chance.Below(drops.Length, of, 164)]];
        if (crit > 0) won.Add(drops[Chance.Below(drops.Length, of, 165)]);
        List<(int Item, int Count)> fell = [];
        if (isDead)
        {
            // A tenth of what is left, rounded down, but at least 1 gem. Noting it as taken
            // shrinks the hoard at once: 1000 pays 100, and the next kill pays 90 if no time has
            // passed.
            var gems = (int)Math.Max(1, Pool(call, kind) / 10);
            monster.Add(gems, "taken");
            fell = [(Constant.ItemId.MonsterGems, gems), (kind.Number == 1 ? Constant.ItemId.TravellersChest : Constant.ItemId.CaptainsTrunk, 1)];
            if (monster.Int("sort") == 2) fell.Add((Constant.ItemId.TravellersChest + 1, 1));
        }
        // 3 to 8 gems, but no more than the hoard holds. Pool is asked again here, so the gems of
        // a kill just noted are already off.
        var loose = Chance.Below(LooseOdds, of, 169) == 0
            ? (int)Math.Min(Pool(call, kind), LeastLoose + Chance.Below(LeastLoose * 2, of, 170))
            : 0;
        if (loose > 0)
        {
            monster.Add(loose, "taken");
            player.GiveFreeGems(loose);
        }
        // Gems of a kill are listed as an item for the client but paid as gems. Loose ones were
        // paid above and are in neither list.
        foreach (var (item, count) in won.Concat(fell))
            if (item == Constant.ItemId.MonsterGems) player.GiveFreeGems(count);
            else player.GiveItem(item, count);
        if (isDead || isRun)
        {
            var fallen = monster.Add(1, "fallen");
            monster.Set((monster.Int("number") + 1) % Monsters, "number");
            // The third, sixth and ninth monster of a kind get sort 2, which adds a chest to the
            // prize above. Those that ran away count too, and each kind has its own count.
            monster.Set(fallen % 3 == 2 ? 2 : 1, "sort");
            blood = 100;
        }
        // Stored after the change of monsters, so the kept blood is above 0; the reply uses isDead
        // and isRun from before it.
        monster.Set(blood, "blood");
        return Tree.Of(
            ("getFreeTimes", free), ("isDead", isDead ? 1 : 0), ("isRun", isRun ? 1 : 0),
            ("crit", crit), ("attackReward", List(won)), ("deathReward", List(fell)), ("dropGems", loose));

        static IEnumerable<HashObject> List(List<(int Item, int Count)> prizes) => prizes.Select(prize => Tree.Of(("itemId", prize.Item), ("itemNum", prize.Count)));
    }

    private static int FreeToday(Call call, HashObject kept)
    {
        var day = call.Now / Day;
        // A new day replaces the count, so throws that weren't used don't add up.
        if (kept.Long("day", "of") != day) kept["day"] = Tree.Of(("of", day), ("used", 0));
        return DailyFree - kept.Int("day", "used");
    }

    private static long Pool(Call call, Kind kind)
    {
        var round = EventCalendar.Of(EventCalendar.Monsters, call.Now);
        // After an hour a hoard untouched by this ruler holds 160 gems, or 1540 for the elite
        // monster. The product comes before the division, or the seconds of an unfinished minute
        // would be lost.
        return Math.Max(0, kind.PoolStart + (call.Now - round.Start) * kind.PoolPerMinute / 60 - Of(call.Turn, call.Player).Long(kind.Name, "taken"));
    }

    private static HashObject Tell(Call call)
    {
        var (kept, told) = (Of(call.Turn, call.Player), Told(call.Now));
        told["dailyFree"] = new(FreeToday(call, kept));
        foreach (var kind in kinds)
        {
            var (monster, now) = (kept[kind.Name]!, kind.Number == 1 ? "curCommon" : "curElite");
            // Monsters are numbered from 0 here and from 1 for the client. A monster that has no
            // sort yet is told as sort 1.
            var number = monster.Int("number");
            foreach (var (key, value) in ((string, object)[])
            [
                (now + "BossId", number + 1), (now + "BossBlood", monster.Int("blood")),
                (now + "Sort", Math.Max(1, monster.Int("sort"))), (now + "Pool", Pool(call, kind)),
                (kind.Name + "Name", "Labyrinth.Monster_" + Text(number + 1)),
                (kind.Name + "Background", "monster_land_" + Text(number + 1)), (kind.Name + "Picture", "monster_" + Text(number + 1)),
                (kind.Name + "Description", ""), (kind.Name + "Cost", kind.Cost), (kind.Name + "Free", monster.Int("free")),
            ]) told[key] = new(value);
        }
        return told;
    }

    /// <summary>Each prize of others is told once, and not more than one in half a minute.</summary>
    private static HashObject Pools(Call call)
    {
        Check(call);
        var (kept, slot) = (Of(call.Turn, call.Player), call.Now / AwardPause);
        // The kept slot stops a second telling within the same 30 seconds. The draws take the slot
        // and not the player's id.
        var isNew = kept.Long("award") < slot && Chance.Below(3, slot, 166) == 0;
        if (isNew) kept.Set(slot, "award");
        // Up to 20 blocks are tried until one has a home in a city. Blocks count from 1, so 0 can
        // mean that none was found, and then no prize is told.
        var winner = isNew
            ? Enumerable.Range(0, 20).Select(i => 1 + Chance.Below(Block.Count, slot * 20 + i, 167)).FirstOrDefault(block => Block.Home(block).City >= 0)
            : 0;
        var awards = winner == 0
            ? []
            : new[]
            {
                Tree.Of(
                    ("logId", slot), ("playerId", Rulers.FirstOther + winner), ("playerName", Names.OfRuler(winner, call.Realm.Number)),
                    ("serverId", call.Realm.Number), ("serverName", call.Realm.Name),
                    ("type", 1), ("gems", 10 + Chance.Below(180, slot, 168)), ("rewardTime", ""))
            };
        return Tree.Of(("curCommonPool", Pool(call, kinds[0])), ("curElitePool", Pool(call, kinds[1])), ("rewardList", awards));
    }
}
