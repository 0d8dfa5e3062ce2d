/*
 * Registers what the campaign answers and what it adds to a ruler's seed, and passes requests on
 * to the classes that carry them out. Answer chooses by the type in the message: leaderboards come
 * before the level check, all else after it. A march goes out through Campaign.Send; its result is
 * fetched later, by the result request or along with Info, and both take it through
 * Campaign.HandOut. Begin fills in progress, a boss and items for a ruler who starts grown.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>The campaign: what a ruler asks on the old road.</summary>
internal sealed class CampaignRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("pveFte", 0))));
        at.AddSeed((call, seed) =>
        {
            seed["campaignBattles"] = new(new Progress(call.Player, call.Now).ThisWeek);
            foreach (var (key, value) in new[] { ("pveOpened", 1), ("pveBossOpened", 1), ("pvePlayerLevel", CampaignRules.FirstLevel), ("campaignLimit", Campaign.WeeklyLimit) })
                seed[key] = new(value);
        });
        at.AddMessage<PBMsgReqPve, PBMessage>("pve.php", Answer);
        at.AddMessage<PBMsgReqHeroLeaderboard, PBMsgPveLeaderboard>("heroLeaderboard.php", CampaignBoards.OfHeroes);
        at.Add("updatePlayer.php", _ => null);
        // Untold also removes the waiting result, so HandOut does not give the same finds a second
        // time.
        at.AddOwed((turn, player) => Campaign.Untold(player, turn.Now));
        at.AddStart("campaign", Begin, demo: true);
    }

    private static PBMessage? Answer(Call call, PBMsgReqPve asked)
    {
        // Who is not on the road yet may look who leads there.
        if ((PVE_REQ_Type)asked.type == PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE) return CampaignBoards.Page(call, asked);
        if ((PVE_REQ_Type)asked.type == PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE_TROOPKILL) return CampaignBoards.Felled(call, asked);
        CheckOpen(call.Player);
        var pools = new Pools(call.Realm.Tables, call.Player, call.Now);
        switch ((PVE_REQ_Type)asked.type)
        {
            case PVE_REQ_Type.REQ_Type_INFO: return Info(call, pools);
            case PVE_REQ_Type.REQ_Type_REFILL_ENERGY or PVE_REQ_Type.REQ_Type_RECOVER_NEW_ADVANCED: return pools.Tell();
            case PVE_REQ_Type.REQ_Type_RECOVER_ENERGY or PVE_REQ_Type.REQ_Type_RECOVER_ADVANCED:
                pools.Fill(asked.type == (int)PVE_REQ_Type.REQ_Type_RECOVER_ADVANCED);
                return pools.Tell();
            case PVE_REQ_Type.REQ_Type_MARCH: return Campaign.Send(call, asked);
            case PVE_REQ_Type.REQ_Type_MARCH_RESULT:
                // A battle that is all but due must be fought first, as it leaves the result that
                // the next steps look for. The puzzle is asked only while a new result waits; one
                // that was already told is repeated without it.
                Campaign.Hasten(call.Turn, call.Player);
                if (Campaign.Waits(call.Player, call.Now)) Puzzle.Ask(call);
                return Campaign.HandOut(call.Turn, call.Player, again: true) is { } result
                    ? PBMessage.FromBytes<PBMsgPveResultInfo>(result)
                    : throw new Refusal(Refusal.NotNow, "The army is not there yet.");
            case PVE_REQ_Type.REQ_Type_PVE_FTE:
                // Whatever number is sent is kept within 0 to 2: 7 is stored as 2.
                call.Player.Seed.Set(Math.Clamp(asked.pveFte, 0, 2), "pveFte");
                return null;
            default: throw new Refusal(Refusal.BadRequest, "Nobody asks that here.");
        }
    }

    public static void CheckOpen(Player player)
    {
        if (player.Level() < CampaignRules.FirstLevel) throw new Refusal(Refusal.NotNow, $"The road is open from level {CampaignRules.FirstLevel} on.");
    }

    private static PBMsgPveInfo Info(Call call, Pools pools)
    {
        var (player, now) = (call.Player, call.Now);
        var info = new PBMsgPveInfo { staminaInfo = pools.Tell().ToBytes(), allianceBossEndTime = 0 };
        info.levelInfo.AddRange(new Progress(player, now).Tell());
        foreach (var (chapter, boss) in new Monsters(call.Turn, player).Out())
            if (chapter.TYPE == Constant.PveType.SOURCEBOSS)
                info.sourceBossinfo.Add(new() { levelID = boss.Level, curHP = boss.Left(now), totalHP = boss.Whole, activeTime = boss.Until });
            else info.hidenBossInfo.Add(new() { levelID = boss.Level, curHP = boss.Left(now), totalHP = boss.Whole, activeTime = boss.Until });
        // While an army is on its way out, its march is told and no result; one that goes home no
        // longer holds the result back.
        if (Campaign.Current(player) is { GoesHome: false } march) info.marchInfo = Campaign.Tell(march, now).ToBytes();
        else if (Campaign.Waits(player, now))
        {
            // Without its march the client takes a result for another's. One that waits for the puzzle is asked for again.
            var result = Puzzle.IsDue(player, now) ? null : Campaign.HandOut(call.Turn, player, again: false);
            // HandOut takes the result out of its waiting place, so after it the level is read
            // from the bytes it gave back. WaitingLevel serves when the puzzle is due and the
            // result still waits.
            var level = result == null ? Campaign.WaitingLevel(player, now) : PBMessage.FromBytes<PBMsgPveResultInfo>(result).levelID;
            info.marchInfo = new PBMsgPveMarchInfo { marchID = 0, levelID = level, marchTime = now, marchBeginTime = now, curTime = now }.ToBytes();
            info.resultInfo = result;
        }
        return info;
    }

    /// <summary>A grown ruler has come some way already, and things happen on the road.</summary>
    private static void Begin(Turn turn, Player player)
    {
        var (levels, progress) = (turn.Realm.Tables.Get<GDS_PveLevel>(), new Progress(player, turn.Now));
        var road = levels.OfChapter(101).Concat(levels.OfChapter(102).Take(4)).ToList();
        for (var i = 0; i < road.Count; i++)
        {
            // The third of every four levels gets 2 stars, the others 3.
            var stars = i % 4 == 2 ? 2 : 3;
            // The remainder is taken after the multiplication: the second value climbs from 2100
            // in steps of 60 to 2940 and begins anew at i = 15.
            progress.Take(road[i].ID, new(stars, 2100 + 60 * i % 900, stars == 3 ? 5600 : 3900, 2500 + 30 * i % 400));
        }
        // First throws if the tables hold no chapter of hidden bosses.
        var first = turn.Realm.Tables.Get<GDS_PveChapter>().OfType(Constant.PveType.HIDDENBOSS).First();
        new Monsters(turn, player).BringOut(first);
        foreach (var (item, count) in new[] { (Constant.ItemId.RoadDraught, 5), (Constant.ItemId.HighlandDraught, 5), (Constant.ItemId.BrokenSeal, 2) })
            player.Seed.Set(count, "items", "i" + Text(item));
    }
}
