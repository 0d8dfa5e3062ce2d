/*
 * Feeds made-up server answers to MistExpeditionManager and reads back what the map's scene, its
 * camera and the manager itself make of them. Tell builds a whole answer out of places written as
 * "floor_position" and hands it to HandleExpeditionInitData. RefreshMap or the refresh event then
 * carries that state into the scene, so one of them has to follow Tell before a point or the
 * camera is read. Look turns a point into a short text to compare.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The map of an expedition, as the server's answers make it look.</summary>
public sealed class MistMapTests : NetTest
{
    private readonly MistExpeditionMapController map;

    public MistMapTests()
    {
        map = Stage.Load("scenes/MistExpedition").Get<MistExpeditionMapController>()!;
    }

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    /// <summary>Won points by their places, those whose reward waits with a "!"; the point under way.</summary>
    private static void Tell(string route, string underWay = "0_0")
    {
        // One counter numbers both tables, so the route's keys go on where those of the map's
        // places end.
        var (details, points, place) = (new HashObject(), new HashObject(), 0);
        foreach (var slot in MistPlan.Places)
        {
            var cell = new HashObject();
            // The values get the keys a0 to a5 in this order. The fifth is 7 for the boss and
            // otherwise runs from 1 to 6: 1_1 gets 1 + 2 % 6 = 3, and 1_5 gets 1 + 6 % 6 = 1.
            foreach (var (value, i) in new object[] { slot.PointId(2), 0, slot.Floor, slot.Position, slot.IsBoss
                ? 7
                : 1 + (slot.Floor + slot.Position) % 6, "0" }.Select((value, i) => (value, i)))
                cell[$"a{i}"] = new(value);
            details[$"{place++}"] = cell;
        }
        // The "!" has to go before the place is parsed. It sets reward to 0, which means not yet
        // taken.
        foreach (var point in route.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            points[$"{place++}"] = MistExpeditionManager.Record(
                ("pointId", MistSlot.Parse(point.TrimEnd('!')).PointId(2)), ("win", 1),
                ("reward", point.EndsWith('!') ? 0 : 1), ("rewardList", """{"0":"10011"}"""));
        // The default "0_0" has floor 0, so checkedPoint becomes 0 and no point is under way.
        var data = MistExpeditionManager.Record(("towerMapId", 2),
            ("checkedPoint", MistSlot.Parse(underWay) is { Floor: > 0 } slot2 ? slot2.PointId(2) : 0), ("heroId", 301),
            ("survivedPlayerUnits", """{"5":1000}"""), ("buffs", "{}"));
        (data["mapDetails"], data["towerRoute"]) = (details, points);
        Expedition.HandleExpeditionInitData(data);
    }

    /// <summary>A state for each point, and its marks: F flag, A arrow, R reward, E what waits there.</summary>
    private string Look(string slot)
    {
        var it = map.Slot(slot)!;
        if (!it.Object.Active) return "hidden";
        // A mark counts when the slot has a child of that name. The event's name includes
        // slotEventType, so E also shows that the child fits the slot's own type.
        var marks = string.Concat(new[] { ("Flag", "F"), ("Arrow", "A"), ("ChestReward", "R"), ("EventObj" + it.slotEventType, "E") }
            .Where(mark => it.slotTrans!.Child(mark.Item1) != null)
            .Select(mark => mark.Item2));
        // Without marks the text would end in a blank, which Trim takes off: "Forbid".
        return $"{it.slotStateType} {marks}".Trim();
    }

    /// <summary>
    /// A won point opens its neighbours one floor up, but not while its reward still waits (third
    /// row) or while another point is under way (fourth row).
    /// </summary>
    [Theory]
    [InlineData("", "0_0", "1_1:Active AE", "1_5:Active AE", "2_2:Inactive E", "15_3:Inactive E")]
    [InlineData("1_1 2_2 3_3", "0_0", "3_3:Forbid F", "3_1:hidden", "2_2:Forbid", "2_4:hidden", "4_2:Active AE", "4_4:Active AE", "5_3:Inactive E")]
    [InlineData("1_1 2_2 3_3!", "0_0", "3_3:Uncomplete FAR", "4_2:Inactive E")]
    [InlineData("1_1 2_2", "3_3", "3_3:Select AE", "3_1:Forbid", "2_2:Forbid F", "4_4:Inactive E")]
    public void EachPointShowsHowFarTheExpeditionIs(string route, string underWay, params string[] looks)
    {
        // In the first row 1_5 was won a moment ago, and a flag left behind by the second refresh
        // would make it FAE instead of AE.
        Tell("1_5");                                                       // whatever it showed before
        map.RefreshMap();
        Tell(route, underWay);
        map.RefreshMap();
        Stage.Step(0.02f);
        Assert.Equal(looks, looks.Select(look => look.Split(':')[0] + ":" + Look(look.Split(':')[0])));
    }

    [Fact]
    public void WhileAPointIsFoughtForNobodyIsSentThereAgain()
    {
        Tell("1_1 2_2", "3_3");
        map.RefreshMap();
        // Each state is set and read before the next one, so the last true shows that the block
        // ends with the fight.
        Assert.Equal([true, false, true], new[] { false, true, false }.Select(fights =>
        {
            map.SetSlotBattleAnimeState("3_3", fights);
            return map.Slot("3_3")!.IsCanClick();
        }));
    }

    [Fact]
    public void TheRouteIsHeldFromBelowAndEndsWhereTheExpeditionStands()
    {
        // The points are told out of order and come back sorted by floor, with the one under way
        // at the end.
        Tell("3_4 1_2 2_3", "4_3");
        Assert.Equal(["1_2", "2_3", "3_4", "4_3"], Expedition.GetSelectedSlotList());
        // 1020403 is 1000000 + map 2 × 10000 + floor 4 × 100 + position 3.
        Assert.Equal(("4_3", 1020403, false), (Expedition.GetCurrentSlotID(), Expedition.GetExpeditionCurrentEventPointId(), Expedition.IsBossBattle()));
        // An empty answer has to wipe the expedition told before, back to the way in.
        Expedition.HandleExpeditionInitData([]);
        Assert.Equal(("0_0", 0, MistExpeditionMapSlotEventType.None),
            (Expedition.GetCurrentSlotID(), Expedition.GetExpeditionCurrentEventPointId(), Expedition.GetCurrentMapSlotEventType("1_1")));
    }

    [Fact]
    public void TheViewFollowsTheExpeditionUpTheRoadUntilThePlayerMovesIt()
    {
        map.toFront();
        const string Far = "1_1 2_2 3_3 4_2 5_3 6_2 7_3 8_2";
        // Forty steps of 0.05 seconds give the camera two seconds to travel; the two steps further
        // down catch it just after it set out.
        var low = After("1_1 2_2", 40);
        var high = After(Far, 40);
        Assert.InRange(high - low, 5, 20);
        After("1_1 2_2", 40);
        var begun = After(Far, 2);
        // The touch comes while the camera is on its way. After(Far, 40) refreshes once more and
        // the view must still stay, while begun > low shows that it had been moving.
        map.onTouchBegin(default);
        Assert.Equal((begun, true), (After(Far, 40), begun > low));

        float After(string route, int frames)
        {
            Tell(route);
            map.OnEvent_MistExpeditionMapRefresh(null, new MistExpeditionEventArgs());
            for (var i = 0; i < frames; i++) Stage.Step(0.05f);
            return map.sceneCamera!.Object.LocalPosition.Z;
        }
    }

    /// <summary>Who has made five expeditions can blow a horn again in the next round.</summary>
    [Fact]
    public void TheLastAnswerTellsHowManyExpeditionsWereMade()
    {
        // Both kinds of answer set the same count and the last one wins, even with 0. The road
        // sends it as text, the entrance as a number.
        Assert.Equal([1, 2, 0], new[] { "entrance 1", "road 2", "entrance 0" }.Select(told =>
        {
            var count = told.Split(' ')[1];
            if (told.StartsWith('r')) Expedition.HandleExpeditionInitData(MistExpeditionManager.Record(("FrequencyCount", count)));
            else
            {
                Server.Answer = _ => $$$"""{"ok": true, "result": {"FrequencyCount": {{{count}}}, "limitCount": 5}}""";
                Expedition.RequestMistExpeditionEntranceInfo(null);
                Settle();
            }
            return Expedition.GetExpeditionCount();
        }));
    }

    [Fact]
    public void TheHoardComesHomeOnceAndOffersAreForgotten()
    {
        Tell("14_2 15_3!");
        Expedition.RefreshMistExpeditionMapInfo(With("bossChest", """{"4710":1,"5":2}"""));
        // An offer has to be there first, or the last assertion would prove nothing.
        Expedition.SetMistExpeditionShopCoinDicItem("1", []);
        Server.Answer = _ => """{"ok": true, "result": {"data": {"currentExpeditionResidueCoin": 70}}}""";
        var settled = 0;
        for (var i = 0; i < 2; i++)
        {
            // The second round calls back as well, so settled is 2, but the chest's pieces must
            // not be added again.
            Expedition.Settle(() => settled++);
            Settle();
        }
        Assert.Equal((2, 1L, 2L), (settled, MyItems.Instance.countForItem(4710), MyItems.Instance.countForItem(5)));
        Assert.False(Expedition.IsMistExpeditionShopCoinDic());

        static HashObject With(string key, string value)
        {
            var data = MistExpeditionManager.Record(("towerMapId", 2), (key, value));
            data["towerRoute"] = new() { ["0"] = MistExpeditionManager.Record(("pointId", new MistSlot(15, 3).PointId(2)), ("win", 1)) };
            return data;
        }
    }
}
