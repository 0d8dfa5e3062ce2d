/*
 * Connects the dungeon to the server: its requests, its times for the client, its planned events
 * and what must be forgotten when a city, a membership or an alliance ends. Answer sorts the
 * requests of one address by their type and passes most of them on to the march, the prizes or the
 * fallen. Looking at the dungeon is more than reading, for Info notes the visit and sets the other
 * members to work. CallBack brings back a boss who has withdrawn, at the price of an item.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>The dungeon below the old road, which an alliance fights through together.</summary>
internal sealed class DungeonRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqPve, PBMessage>("pveAllianceBoss.php", Answer);
        at.AddMessage<PBMsgReqLeaderboard, PBMsgLeaderboard>("pveLeaderboard.php", DungeonPages.Page);
        at.AddMessage<PBMsgReqLeaderboardReward, PBMsgLeaderboardReward>("pveReward.php", DungeonPages.Take);
        at.AddLasting("pveAllianceBoss", Times);
        // The numbers of cities are grouped by ruler, so the division gives the ruler to whom the
        // city belonged.
        at.AddEnd(Ending.City, (turn, city, _) => Fallen.OfDungeon.Forget(turn.Player(city / Outgoing.CitiesOfARuler)!, city));
        at.AddEnd(Ending.Leaving, Dungeon.Part);
        at.AddEnd(Ending.Band, (turn, band, _) =>
        {
            turn.Plan(DungeonMembers.Event, band, 0);
            Dungeon.Forget(turn, band);
        });
        at.AddEvent(DungeonMembers.Event, DungeonMembers.Act);
        // The event carries only the ruler's number, and the round is worked out again. It is
        // planned for the end of the round, and Now still names that round during the hour after
        // it, so the event has to run within that hour.
        at.AddEvent(DungeonPrizes.Event, (turn, ruler) => DungeonPrizes.Pay(turn, (int)ruler, DungeonRound.Now(turn)));
        at.AddStart("dungeon", DungeonDemo.Begin, demo: true);
    }

    private static HashObject Times(Call call)
    {
        var round = DungeonRound.Now(call.Turn);
        return Tree.Of(
            ("startTime", round.Start), ("eventEndTime", round.End),
            ("rewardEndTime", round.PaidUntil),
            ("troopReturn", DungeonMarch.Returns(call.Player, call.Now) ? 1 : 0));
    }

    private static PBMessage? Answer(Call call, PBMsgReqPve asked)
    {
        CampaignRealm.CheckOpen(call.Player);
        switch ((PVE_REQ_Type)asked.type)
        {
            case PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_INFO: return Info(call);
            case PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_MSG:
                var portrait = call.Player.Seed.Text("player", "portraitname");
                // Writing on the walls needs the right BossWords, while looking and marching need
                // only a membership.
                Dungeon
                    .Of(call.Turn, Membership.With(call, BandRight.BossWords).Band)
                    .Write(call.Player.Id, asked.levelId, asked.layerId, Given.Line(asked.allianceBossMsg, Limits.LongestBossWord), portrait);
                return null;
            case PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS: return DungeonMarch.Send(call, asked);
            case PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET:
                CallBack(call);
                return null;
            case PVE_REQ_Type.ALLIANCE_BOSS_TROOP_INFO: return Some(Fallen.OfDungeon.Tell(call.Player, 1));
            // Nothing is given back before the time kept for the ruler's fallen has come; until
            // then the answer is empty.
            case PVE_REQ_Type.ALLIANCE_BOSS_TROOP_RETURN: return DungeonMarch.Returns(call.Player, call.Now) ? Some(Fallen.OfDungeon.GiveBack(call.Turn, call.Player)) : null;
            case PVE_REQ_Type.ALLIANCE_BOSS_REWARD: return DungeonPrizes.Tell(DungeonRound.Now(call.Turn), DungeonRound.Now(call.Turn).IsOpen(call.Now));
            default: throw new Refusal(Refusal.BadRequest, "Nobody asks that here.");
        }
    }

    /// <summary>
    /// An answer without cities is turned into none at all.
    /// </summary>
    private static PBMsgWorldMapReturnTroop? Some(PBMsgWorldMapReturnTroop told) => told.cityInfo.Count > 0 ? told : null;

    private static PBMsgAllianceBossInfo Info(Call call)
    {
        var dungeon = Dungeon.Of(call.Turn, Membership.Of(call).Band);
        // The visit comes before the members are expected, because DungeonMembers.Act stops when
        // nobody has visited. Expect plans nothing when an event is planned already, so looking
        // again does not put their next blow off.
        dungeon.Visit(call.Player.Id);
        DungeonMembers.Expect(call.Turn, dungeon);
        var info = dungeon.Describe(call.Player.Id);
        info.hasReward = DungeonPages.AnyPrize(call.Turn, call.Player) ? 1 : 0;
        return info;
    }

    /// <summary>The one who could not be beaten steps out again.</summary>
    private static void CallBack(Call call)
    {
        var dungeon = Dungeon.Of(call.Turn, Membership.Of(call).Band);
        DungeonMarch.CheckOpen(call.Turn, dungeon);
        if (!dungeon.HasFailed) throw new Refusal(Constant.ErrorCode.HeadIsOut, "This boss can still be beaten.");
        var (tables, city) = (call.Realm.Tables, call.Player.City(call.Player.Cities.First()));
        // An army from the ruler's first city must arrive before the end, and not at it, since the
        // round is closed at its last second. With 600 seconds left a way of 600 is refused.
        if (call.Now + new Bonuses(tables, city, call.Now).CampaignWay(tables.Get<GDS_PveLevel>().GetItemById(dungeon.Level)!.MARCH_TIME) >= dungeon.Round.End)
            throw new Refusal(Constant.ErrorCode.DungeonIsClosed, "It closes before an army can be there.");
        // Spent only after the last refusal, so that nobody pays for a boss who can't be called
        // back.
        call.Player.SpendItem(AgainItem);
        dungeon.CallBack(call.Player.Id);
        DungeonMembers.Expect(call.Turn, dungeon);
    }

    private const int AgainItem = Constant.ItemId.BrokenSeal;
}
