using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The road of a whole rally. It takes long, so it stands in a class of its own and runs beside the first march.</summary>
public sealed class RallyRoadTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public RallyRoadTests()
    {
        game = new(realm);
        game.UntilCity();
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    /// <summary>An ally's rally, joined from the city: nothing but the socket tells what becomes of it.</summary>
    [Fact]
    public void ARallyIsJoinedAndTheArmyComesHome()
    {
        const int Lancers = 4;
        var (city, id) = (GameMain.Instance.getCurCityId(), realm.Realm.Do(turn =>
        {
            var friend = Bands
                .Members(turn, Bands.Of(turn, 1).Band)
                .Where(member => !Rulers.IsPlayer(member))
                .Select(member => Rulers.Find(turn, member)!)
                .Where(ruler => ruler.Places.Count > 0)
                .MinBy(ruler => Math.Pow(ruler.Places[0].X - 400, 2) + Math.Pow(ruler.Places[0].Y - 400, 2))!;
            var camp = Land.Around(friend.Places[0].X, friend.Places[0].Y, 30).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0 });
            return Rallies.Call(turn, friend, camp, 240)!.Id;
        }));
        var before = Barracks.Instance.getUnitCountForType(Lancers, city);
        RallyController.instance.getRallList();
        game.Until("the rally in the list", () => RallyController.instance.GetRallyList().Exists(rally => rally.rallyId == id));
        var rally = RallyController.instance.GetRallyList().Single(rally => rally.rallyId == id);
        GameMain.Instance.SetMarchData(new((rally.fromX, rally.fromY), 22) { RallyId = id });
        var march = MarchDataManager.Instance;
        march.item_general_data = march.generalList[0];
        march.troopList.First(troop => troop.typeId == Lancers).selectNum = 500;
        march.SetTroopData(march.troopList);
        march.SendMarch();
        game.Until("the march on its way", () => Marching(Constant.MarchStatus.OUTBOUND));
        game.Until("its place with the others", () => Marching(Constant.MarchStatus.RALLYING), 300);
        game.Restart();         // from now on the client's own record tells of a march that waits
        realm.Realm.Do(turn => turn.Plan("rallyLeaves", id, turn.Now + 5));      // nobody else is awaited
        game.Until("the march to the enemy", () => Marching(Constant.MarchStatus.OUTBOUND), 60);
        game.Until("the battle", () => !Marching(Constant.MarchStatus.OUTBOUND), 1200);
        var steps = new List<(int Status, int Outcome)>();
        for (var second = 0; second < 35; second++)     // until the news have told of it as well
        {
            var army = March.Instance.getMarchListByFilter(march => march.marchType == 22).Single();
            steps.Add((army.marchStatus, army.isWinner));
            game.Play(1);
        }
        const int Won = 2;
        Assert.Equal([(Constant.MarchStatus.WAITING_FOR_REPORT, 0), (Constant.MarchStatus.RETURNING, Won)], steps.Distinct());
        var survivors = Outgoing.All(realm.Player).Single(march => march.Type == 22).Troops[Lancers];
        Assert.InRange(survivors, 1, 499);
        Assert.Equal(survivors, March.Instance.getMarchListByFilter(march => march.marchType == 22).Single().unitReturnHash[Lancers]);
        // Troops at the outpost are no army on its way, and come home much later.
        game.Until("home again", () => March.Instance.getMarchListByFilter(march => march.marchStatus != Constant.MarchStatus.INACTIVE && march.marchType == 22).Length == 0, 300);
        game.Play(40);
        Assert.All(Outgoing.All(realm.Player), march => Assert.Equal(Constant.MarchType.AVA_SENDTROOP, march.Type));
        Assert.Equal(realm.Player.Seed.Long("units", $"city{city}", $"unt{Lancers}"), Barracks.Instance.getUnitCountForType(Lancers, city));
        Assert.InRange(Barracks.Instance.getUnitCountForType(Lancers, city), before - 250, before);
        Assert.Empty(game.Faults);

        static bool Marching(int status) => March.Instance.getMarchListByFilter(march => march.marchStatus == status && march.marchType == 22).Length == 1;
    }
}
