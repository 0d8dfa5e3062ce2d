/*
 * Runs two game clients against one realm and checks that both show the same marches, rallies and
 * alliance changes. The constructor brings both players into one alliance and notes their archers;
 * the tests then send armies with Send or CallRally, let one side change something, and wait with
 * Until for what each client shows. The client's classes are static singletons, so a bare call
 * such as VeskNet.rallyCancel is meant for the game that was run last, and moving a line between
 * one and two can change who gives the order.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>Two whole clients of one alliance: what one begins and the other ends both see alike, and everybody gets back what is his.</summary>
public sealed class TwoFriendsTests : TwoGames
{
    private const int Archers = 4, Sent = 500, Wait = 5;       // minutes
    /// <summary>
    /// Archers at home before any march, with ruler 1 at index 0 and ruler 2 at index 1.
    /// </summary>
    private readonly long[] before;

    public TwoFriendsTests()
    {
        var band = one.Sees(() => Alliance.Instance.MyAllianceId());
        two.Do(() => Alliance.Instance.reqLeaveAlliance(null));
        // The join must wait until the client itself knows that it has left, since the next wait
        // looks at the same id.
        two.Until("the leave", () => Alliance.Instance.MyAllianceId() == 0);
        VeskNet.reqJoinAlliance("", band, "", null);
        two.Until("the same alliance", () => Alliance.Instance.MyAllianceId() == band);
        two.Until("the line, which begins anew with an alliance", () => realm.Realm.Push.Hears(2));
        // Counted only now, when no test has sent anybody away yet; AllAreHome compares with it.
        before = [AtHome(1), AtHome(2)];
    }

    private HashObject City(int ruler) => realm.Realm.Players.Find(ruler)!.City(ruler * 100 + 1).Entry;

    private long AtHome(int ruler) => realm.Realm.Players.Find(ruler)!.Seed.Long("units", $"city{ruler}01", $"unt{Archers}");

    /// <summary>
    /// The first active march of the current game, or null if there is none. The three types form a
    /// single pattern after "is", so the status check holds for all of them.
    /// </summary>
    private static MarchVO? Mine => March.Instance.getMarchListByFilter(march => march.marchStatus != MarchStatus.INACTIVE
        && march.marchType is MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK or MarchType.REINFORCE).FirstOrDefault(march => march.marchStatus != MarchStatus.INACTIVE);

    /// <summary>The first calls a rally, and the second knows it.</summary>
    private PBMsgRallySocket CallRally()
    {
        var (x, y) = (City(1).Int("a2"), City(1).Int("a3"));
        // A camp that nobody holds, so the rally has a target without touching a third player.
        var camp = realm.Realm.Do(turn => Land.Around(x, y, 30).Select(at => Land.At(turn, at.X, at.Y)).First(spot => spot is { Kind: 51, Ruler: 0 }));
        Send(one, new((camp.X, camp.Y), MarchType.RALLY_ATTACK), Wait);
        two.Do(() => RallyController.instance.getRallList());
        PBMsgRallySocket? rally = null;
        // The condition also stores the rally it finds, which is how it reaches the return below.
        two.Until("the rally", () => (rally = RallyController.instance.GetRallyList().Find(told => told.fromUserId == 1)) != null);
        return rally!;
    }

    /// <summary>
    /// Sends 500 archers under the first general. Only the caller of a rally passes waits; those
    /// who join or reinforce leave it at 0 and get no rally time.
    /// </summary>
    private static void Send(RunningGame game, MarchStart start, int waits = 0)
    {
        Compose(game, start, march =>
        {
            march.item_general_data = march.generalList[0];
            march.troopList.First(troop => troop.typeId == Archers).selectNum = Sent;
            if (waits > 0) march.item_type_data = new() { type = MarchType.RALLY_ATTACK, rallyTime = waits };
        });
        game.Until("the march", () => Mine != null);
    }

    /// <summary>Both sides know that everybody is at home.</summary>
    private void AllAreHome()
    {
        // The index counts from 0: for the second game it is 1, which gives city 201 and ruler 2.
        foreach (var (at, game) in Both.Index())
        {
            game.Until("nobody on the road", () => Mine == null, 1500);
            game.Until("all at home", () => Barracks.Instance.getUnitCountForType(Archers, at * 100 + 101) == before[at]);
            // The client's count was compared above and the realm's is compared here, so neither
            // side may lose or invent men alone.
            Assert.Equal(before[at], AtHome(at + 1));
        }
        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    [Fact]
    public void ARallyIsCalledOffInItsLastSecond()
    {
        var rally = CallRally();
        Send(two, new((City(1).Int("a2"), City(1).Int("a3")), MarchType.JION_RALLY_ATTACK) { RallyId = rally.rallyId });
        two.Until("his place", () => Mine!.marchStatus == MarchStatus.RALLYING, 600);
        // Stops one second before the rally's end, so that the cancelling meets an army about to
        // leave.
        one.Until("the last second", () => GameMain.unixtime >= Mine!.endTime - 1, 900);
        VeskNet.rallyCancel(rally.rallyId, null, null);
        // A missing march is accepted too, because the guest may already be home when the client
        // looks.
        two.Until("the way home", () => Mine is null or { marchStatus: MarchStatus.RETURNING });
        two.Until("no rally", () => !RallyController.instance.GetRallyList().Exists(told => told.rallyId == rally.rallyId));
        AllAreHome();
    }

    /// <summary>Who leaves while his army is on its way to a rally sees it turn back at once, also when the push line tells him nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnArmyTurnsHalfwayWhenItsRulerLeavesTheAlliance(bool isSilent)
    {
        var rally = CallRally();
        Send(two, new((rally.fromX, rally.fromY), MarchType.JION_RALLY_ATTACK) { RallyId = rally.rallyId });
        // Cut only after the army has left, so the client must learn of the turn without the push
        // line.
        if (isSilent) realm.Realm.Push.Dispose();
        two.Play(14);                                               // the way back takes as long
        two.Do(RallyController.instance.getRallyMarchList);
        // More than 5 seconds must remain, or the army could arrive before its ruler leaves and
        // there would be nothing to turn back.
        two.Until("what the list tells", () => Mine is { marchStatus: MarchStatus.OUTBOUND, isSocketMarchData: true, timeRemaining: > 5 });
        two.Do(() => Alliance.Instance.reqLeaveAlliance(null));
        // The short limit is what tests "at once": waiting for the army's normal course would not
        // do.
        two.Until("the way home", () => Mine is { marchStatus: MarchStatus.RETURNING }, 10);
    }

    [Fact]
    public void GuestsGoHomeWhenTheirHostLeavesTheAlliance()
    {
        Send(one, new((City(2).Int("a2"), City(2).Int("a3")), MarchType.REINFORCE));
        one.Until("their place", () => Mine!.marchStatus == MarchStatus.DEFENDING, 1500);
        two.Until("the guests", () => Embassy.Instance.encampedAllies()!.Count == 1);
        // Two was run last, so it is the host who leaves here, while the guests belong to one.
        Alliance.Instance.reqLeaveAlliance(null);
        one.Until("the way home", () => Mine!.marchStatus == MarchStatus.RETURNING);
        two.Until("no guests", () => Embassy.Instance.encampedAllies() is null or { Count: 0 });
        AllAreHome();
    }

    [Fact]
    public void WhoIsPutOutSeesNoRallyOfHisFriendsInTheOpenWarHall()
    {
        var rally = CallRally();
        var hall = Building.Instance.getPositionForType(Constant.Building.WAR_HALL);
        MenuMgr.Instance.PushMenu("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(hall, Constant.Building.WAR_HALL), 1), "trans_immediate");
        two.Play(1);
        RallyController.instance.getRallyDetailedInfo(rally.rallyId);
        two.Until("its page", () => Shows("WarHall.Jion"));
        // Changed in the realm directly, so two's client has given no order that could tell it
        // about its own removal.
        realm.Realm.Do(turn => Bands.Join(turn, 2, 0));
        // Both conditions are needed: the text for an empty list must appear and the old button
        // must be gone.
        two.Until("the empty list", () => Shows("WarHall.Quiet") && !Shows("WarHall.Jion"), 70);
    }

    /// <summary>The page from which he gives the order is older than what somebody else has done.</summary>
    [Fact]
    public void WhatSomebodyElseHasChangedIsSaidInWords()
    {
        var band = one.Sees(() => Alliance.Instance.MyAllianceId());
        // Both places are read before the first refusal, since later rows change who holds the
        // land.
        var (host, wild) = ((City(2).Int("a2"), City(2).Int("a3")), realm.Realm.Players.Find(1)!.Seed.Children("wilderness", "city101").First().Value);
        Refuses(1907, turn => Bands.Join(turn, 1, 0), () => Alliance.Instance.reqAllianceMemberList(1, null));
        // Joining again without a rank takes the leadership that Refuses has just given him, so he
        // is a member who may not do this.
        Refuses(1908, turn => Bands.Join(turn, 1, band), () => Alliance.Instance.reqSetAllianceDiplomacies([7], 1, null));
        Refuses(1909, turn => Bands.Join(turn, 2, 0), () => Alliance.Instance.reqAllianceRemoveMember(2, Bands.Member, 0, null));
        Refuses(1909, turn => Bands.Join(turn, 2, 0), () => Compose(one, new(host, MarchType.REINFORCE), march =>
        {
            march.item_general_data = march.generalList[0];
            march.troopList.First(troop => troop.typeId == Archers).selectNum = Sent;
        }));
        // Nothing needs to change here: he asks to join the alliance he is already in. The
        // invitation below likewise goes to somebody who is a member.
        Refuses(1910, _ => { }, () => VeskNet.reqJoinAlliance("", band, "", _ => { }));
        Refuses(1911, _ => { }, () => VeskNet.AllianceSendInvite("2", "", "", "", band, _ => { }));
        // Ruler 2 takes the land first, so ruler 1 gives up a tile that is no longer his.
        Refuses(209, turn => Land.Take(turn, Land.At(turn, wild.Int("xCoord"), wild.Int("yCoord")), 2, 201), () => VeskNet.reqWildernessAbandon([wild.Int("tileId"), 0, 0, 101], _ => { }, null));
        Refuses(1908, turn => Bands.Join(turn, 1, band), () => VeskNet.AvaApply(band, _ => { }, null));
        Refuses(1914, _ => { }, () => Building.Instance.deleteAction(Constant.Building.EMBASSY, 1, Building.Instance.getPositionForType(Constant.Building.EMBASSY)));
        Refuses(1915, turn => Bands.Join(turn, 2, band, Bands.Leader), () => VeskNet.AddImpeachChancellor(_ => { }, null));
        Refuses(4202, turn => Ignores.Block(turn, turn.Player(2)!, 1), () => Alliance.Instance.reqAllianceSendMessage(2, "", "", "", "user", null));

        // Each call starts from the same state, ruler 1 as leader and ruler 2 in his alliance, so
        // the rows do not depend on each other. The deed then changes the realm behind the
        // client's back, and one gives an order that no longer fits.
        void Refuses(int why, Action<Turn> deed, Action order)
        {
            realm.Realm.Do(turn =>
            {
                Bands.Join(turn, 1, band, Bands.Leader);
                Bands.Join(turn, 2, band);
                deed(turn);
            });
            one.Do(order);
            one.Until($"refusal {why}", ErrorMgr.Instance.IsShowError, 5);
            // Compares the words shown, not the number, so a code without its own text would not
            // pass as another.
            Assert.Equal(Datas.getArString("Error.err_" + Text(why)), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
            ErrorMgr.Instance.PopError();
            // The dialog must be gone before the next row, or its wait would end at once on the
            // old error.
            one.Until("the end of it", () => !ErrorMgr.Instance.IsShowError());
        }
    }

    /// <summary>
    /// Looks for a text key, in the words of the game's language, among what two's screen has
    /// drawn. Recording is switched on by the call itself, so it belongs inside Until, which asks
    /// again.
    /// </summary>
    private bool Shows(string text)
    {
        two.Stage.Gui!.Recording = true;
        return two.Stage.Gui.Drawn.Any(it => it.Text == Datas.getArString(text));
    }
}
