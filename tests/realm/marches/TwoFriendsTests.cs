using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>Two whole clients of one alliance: what one begins and the other ends both see alike, and everybody gets back what is his.</summary>
public sealed class TwoFriendsTests : TwoGames
{
    private const int Archers = 4, Sent = 500, Wait = 5;       // minutes
    private readonly long[] before;

    public TwoFriendsTests()
    {
        var band = one.Sees(() => Alliance.Instance.MyAllianceId());
        two.Do(() => Alliance.Instance.reqLeaveAlliance(null));
        two.Until("the leave", () => Alliance.Instance.MyAllianceId() == 0);
        VeskNet.reqJoinAlliance("", band, "", null);
        two.Until("the same alliance", () => Alliance.Instance.MyAllianceId() == band);
        two.Until("the line, which begins anew with an alliance", () => realm.Realm.Push.Hears(2));
        before = [AtHome(1), AtHome(2)];
    }

    private HashObject City(int ruler) => realm.Realm.Players.Find(ruler)!.City(ruler * 100 + 1).Entry;

    private long AtHome(int ruler) => realm.Realm.Players.Find(ruler)!.Seed.Long("units", $"city{ruler}01", $"unt{Archers}");

    private static MarchVO? Mine => March.Instance.getMarchListByFilter(march => march.marchStatus != MarchStatus.INACTIVE
        && march.marchType is MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK or MarchType.REINFORCE).FirstOrDefault(march => march.marchStatus != MarchStatus.INACTIVE);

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
        foreach (var (at, game) in Both.Index())
        {
            game.Until("nobody on the road", () => Mine == null, 1500);
            game.Until("all at home", () => Barracks.Instance.getUnitCountForType(Archers, at * 100 + 101) == before[at]);
            Assert.Equal(before[at], AtHome(at + 1));
        }
        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    [Fact]
    public void ARallyIsCalledOffInItsLastSecond()
    {
        var (x, y) = (City(1).Int("a2"), City(1).Int("a3"));
        var camp = realm.Realm.Do(turn => Land.Around(x, y, 30).Select(at => Land.At(turn, at.X, at.Y)).First(spot => spot is { Kind: 51, Ruler: 0 }));
        Send(one, new((camp.X, camp.Y), MarchType.RALLY_ATTACK), Wait);
        two.Do(() => RallyController.instance.getRallList());
        PBMsgRallySocket? rally = null;
        two.Until("the rally", () => (rally = RallyController.instance.GetRallyList().Find(told => told.fromUserId == 1)) != null);
        Send(two, new((x, y), MarchType.JION_RALLY_ATTACK) { RallyId = rally!.rallyId });
        two.Until("his place", () => Mine!.marchStatus == MarchStatus.RALLYING, 600);
        one.Until("the last second", () => GameMain.unixtime >= Mine!.endTime - 1, 900);
        VeskNet.rallyCancel(rally.rallyId, null, null);
        two.Until("the way home", () => Mine is null or { marchStatus: MarchStatus.RETURNING });
        two.Until("no rally", () => !RallyController.instance.GetRallyList().Exists(told => told.rallyId == rally.rallyId));
        AllAreHome();
    }

    [Fact]
    public void GuestsGoHomeWhenTheirHostLeavesTheAlliance()
    {
        Send(one, new((City(2).Int("a2"), City(2).Int("a3")), MarchType.REINFORCE));
        one.Until("their place", () => Mine!.marchStatus == MarchStatus.DEFENDING, 1500);
        two.Until("the guests", () => Embassy.Instance.encampedAllies()!.Count == 1);
        Alliance.Instance.reqLeaveAlliance(null);
        one.Until("the way home", () => Mine!.marchStatus == MarchStatus.RETURNING);
        two.Until("no guests", () => Embassy.Instance.encampedAllies() is null or { Count: 0 });
        AllAreHome();
    }
}
