/*
 * Plays a new ruler's first steps in the real client against a realm of its own: build, study,
 * train, cancel an order, raise defences and craft. Each step goes through the client's managers
 * and then waits until the client shows its result, since later steps need the buildings and goods
 * of earlier ones. Each wait also checks that the realm has refused nothing.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The first hour of a new ruler: his goods must do for it, and a restart in between changes nothing.</summary>
public sealed class YoungCityTests : IDisposable
{
    private const int Home = 101, BarracksPlace = 3, Militia = 5, Cart = 2;

    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    [Fact]
    public void ANewRulerArmsHisCity()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Build(Constant.Building.BARRACKS, BarracksPlace);
        Build(Constant.Building.WALL, 1);
        Build(Constant.Building.WORKSHOP, BarracksPlace + 1);

        Research.Instance.upgrade(Constant.Research.IRRIGATION, 1);
        Train(Militia, 5);
        Wait("the militia", () => Barracks.Instance.getUnitCountForType(Militia, Home) == 5);
        Train(Cart, 5);
        // The restart must come while the carts are in training, so that the order itself has to
        // survive it.
        Wait("the carts' turn", () => Barracks.Instance.Queue.First() != null);
        game.Play(1);

        game.Restart();
        Assert.Equal(5, Barracks.Instance.Queue.First()!.quant);
        Wait("the carts", () => Barracks.Instance.getUnitCountForType(Cart, Home) == 5);
        Wait("the study", () => Research.Instance.getMaxLevelForType(Constant.Research.IRRIGATION) == 1);

        Train(Cart, 5);
        Wait("an order", () => Barracks.Instance.Queue.First() != null);
        var order = Barracks.Instance.Queue.First()!;
        // Cancelling needs the order's own id, amount and times, so they are read from the queue
        // first.
        Barracks.Instance.removeTraining(order.id, Home, order.itemType, order.quant, order.endTime, order.startTime, order.needed, null);
        Wait("its end", () => Barracks.Instance.Queue.First() == null);

        Walls.Instance.trainDefense(52, 2, 0, null);
        Wait("the defences", () => Walls.Instance.getUnitCountForType(52) == 2);
        WorkShop.Instance.reqRecipeCraft("1", null!);
        game.Play(2);
        Assert.Equal(1, realm.Player.Items(42000));
        // The client keeps its own copy of the might, and after all these steps it must agree with
        // the realm's.
        Assert.Equal(realm.Player.Seed.Long("player", "might"), GameMain.Instance.getSeed().Long("player", "might"));
        Assert.Empty(game.Faults);

        void Build(int type, int slot)
        {
            Building.Instance.buildAction(type, 0, slot);
            Wait("building " + type, () => Building.Instance.getMaxLevelForType(type, Home) == 1 && BuildingQueueMgr.instance.first(Home) == null);
        }

        void Train(int type, int count)
        {
            Wait("room in the barracks", () => Barracks.Instance.Queue.available());
            // Checking the means first makes a shortage fail here with a clear message, not later
            // as a wait that runs out.
            Assert.True(Barracks.Instance.trainMax(type) >= count, $"Only {Barracks.Instance.trainMax(type)} of {type} can be paid for.");
            Assert.All(TroopMgr.Instance.GetTrainAllReqs("u", type), row => Assert.True(row.ok, row.type));
            Barracks.Instance.trainUnit(type, count, 0, null);
        }

        void Wait(string what, Func<bool> holds)
        {
            game.Until(what, holds, 120);
            Assert.DoesNotContain(realm.Realm.Journal.Visits, visit => visit.Code != 0);
        }
    }
}
