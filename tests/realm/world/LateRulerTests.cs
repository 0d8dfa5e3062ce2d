/*
 * Plays the game client's own managers against a realm whose ruler has a large number, so that
 * every id built from it is large too. A file left under the name of the player before him makes
 * the realm hand out that number. The first test is one long session: each step waits on the
 * client's or the realm's state, because the next one needs its outcome. The second puts overlong
 * ids into the saved city, restarts the realm and follows the new ids through the replies.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests;

/// <summary>Whoever comes to a realm in which thousands rule plays as its first ruler does, though each of his ids is large.</summary>
public sealed class LateRulerTests
{
    /// <summary>
    /// Field and Another are neighbouring slots: the second test counts from one to the other, so
    /// they must stay adjacent and in this order.
    /// </summary>
    private const int Field = 100, Another = 101, Farm = 1, Pikemen = 5, Hourglass = 1, Star = Constant.ItemId.GuidingStar;

    [Theory]
    [InlineData(5_000)]
    [InlineData(99_998)]
    public async Task HePlaysAsTheFirstOneDoes(int number)
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        realm.Restart(Before(realm, number));
        using var game = new RunningGame(realm);
        game.UntilCity();
        // A city's id is the ruler's number times 100 plus its place: 5,000 gives 500001 and
        // 99,998 gives 9999801. His second city is therefore home + 1.
        var home = number * 100 + 1;
        Assert.Equal((number, home), (GameMain.Instance.getUserId(), GameMain.Instance.getCurCityId()));
        // The realm is changed directly here. Field is cleared so that the client can build there
        // from nothing, and Another starts at level 12 so that its next upgrade lasts through the
        // help, the hourglass and the gems below.
        realm.Realm.Do(turn =>
        {
            var player = turn.Player(number)!;
            NewPlayer.Found(turn, player, 2, "Away", 440, 440);
            var construction = new Construction(realm.Realm, new(player, home));
            construction.Remove(Field);
            construction.Put(Another, Farm, 12, BuildingIds.New(player));
        });
        // The client learnt its city before these changes, so it has to load everything again.
        game.Restart();

        Building.Instance.buildAction(Farm, 0, Field);
        game.Until("a farm", () => Level(Field) == 1);
        Building.Instance.buildAction(Farm, 12, Another);
        game.Until("the builders' start", () => BuildingQueueMgr.instance.first(home)?.slotId == Another);
        var job = BuildingQueueMgr.instance.first(home)!;
        Alliance.Instance.reqAllianceHelp(job, null);
        game.Until("help", () => job.help_cur > 0, 120);
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_CONSTRUCT, Hourglass, job.id, job, null);
        // Read after the request but before the game plays on: the wait below needs the old end,
        // and the answer is handled only while the game runs. The job object is updated in place.
        var end = job.endTime;
        game.Until("less time", () => job.endTime < end);
        // Price and list of items are both worked out from this one number, so they cannot
        // disagree by a second.
        var left = (int)job.timeRemaining;
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_CONSTRUCT, SpeedUp.Instance.getTotalGemCost(left), SpeedUp.Instance.getItemListString(left), job.id);
        game.Until("a higher farm", () => Level(Another) == 13, 10);

        var pikemen = Barracks.Instance.getUnitCountForType(Pikemen, home);
        Barracks.Instance.trainUnit(Pikemen, 10, 0, null);
        game.Play(2);
        Assert.Contains(Barracks.Instance.Queue.GetTraiQueue(), order => order.quant == 10);

        var camp = realm.Realm.Do(turn => Near(turn, spot => spot is { Kind: 51, Ruler: 0, Level: < 4 }));
        game.Do(() => GameMain.Instance.SetMarchData(new((camp.X, camp.Y), 4) { CampLevel = camp.Level }));
        game.Play(1);
        var march = MarchDataManager.Instance;
        march.troopList.First(troop => troop.typeId == Pikemen).selectNum = 2000;
        march.SetTroopData(march.troopList);
        march.SendMarch();
        game.Until("the march", () => Out() == MarchStatus.OUTBOUND);
        game.Until("the way home", () => Out() == MarchStatus.RETURNING, 900);
        game.Until("home again", () => Out() == MarchStatus.INACTIVE, 900);
        // The count was taken before training. At worst all 2,000 who marched fell; at best none
        // did and the ten recruits have joined.
        Assert.InRange(Barracks.Instance.getUnitCountForType(Pikemen, home), pikemen - 2000, pikemen + 10);

        // The next newcomer gets the next number, so the letter goes to number + 1.
        await realm.Ruler("device-two");
        var name = realm.Realm.Players.Find(number + 1)!.Name;
        game.Do(() => Message.SendMessage(name, "From the north", "Shall we hunt together?", null));
        game.Until("the letter", () => realm.Realm.Do(turn => Mail.Box(turn, number + 1, Mail.Inbox).Children().Any(letter => letter.Value.Int("fromUserId") == number)));

        var other = realm.Realm.Do(turn => Enumerable.Range(1, Bands.Count).First(band => band != Bands.Of(turn, number).Band));
        Alliance.Instance.reqLeaveAlliance(null);
        game.Until("the leave", () => Alliance.Instance.MyAllianceId() == 0);
        realm.Realm.Do(turn => Recruits.TakeIn(turn, other, number));
        game.Until("his new alliance", () => Alliance.Instance.MyAllianceId() == other, 70);

        var place = realm.Realm.Do(turn => Near(turn, spot => Land.IsOpen(turn, spot.X, spot.Y)));
        // The teleport moves the city that is selected, so the second one is chosen first and home
        // keeps its place.
        GameMain.Instance.changeCity(home + 1);
        MyItems.Instance.useTeleportDo(Star, place.X, place.Y);
        game.Until("the city's new place", () => GameMain.Instance.getSeed()["cities"]!.Any(city => (city.Value.AsCity.Id, city.Value.AsCity.X, city.Value.AsCity.Y) == (home + 1, place.X, place.Y)));

        // A fresh start shows that the levels were kept by the realm and not just by the running
        // client.
        game.Restart();
        Assert.Equal((1, 13), (Level(Field), Level(Another)));
        Assert.Empty(game.Faults);

        int Level(int slot) => GameMain.Instance.getSeed().At("buildings", $"city{home}", $"pos{slot}").AsSlot.Level;
        // INACTIVE also stands for no march at all, before one leaves as well as after it is home.
        // That is why OUTBOUND is awaited first.
        int Out() => March.Instance.getMarchListByFilter(march => march.marchType == 4).FirstOrDefault()?.marchStatus ?? MarchStatus.INACTIVE;
        Spot Near(Turn turn, Func<Spot, bool> fits)
        {
            var city = new City(turn.Player(number)!, home).Entry.AsCity;
            return Land.Around(city.X, city.Y, 40).Select(at => Land.At(turn, at.X, at.Y)).First(fits);
        }
    }

    /// <summary>An older realm has given him buildings, and builders who are at it, with ids that no client reads.</summary>
    [Fact]
    public async Task LongIdsFromBeforeBecomeShort()
    {
        const int Number = 5_000, Home = Number * 100 + 1;
        using var test = new TestRealm();
        test.Restart(Before(test, Number));
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(Number)!, Home);
            // Slot 100 gets the id 50000000100, which is more than a 32-bit integer holds.
            for (var slot = Field; slot <= Another; slot++) new Construction(test.Realm, city).Put(slot, Farm, 1, $"{Number}0000{slot}");
            // The running job bears the same long id as its building, so both must be given the
            // same new one.
            city.Jobs.Push(ConstructionRecord.Begin(Farm, 2, $"{Number}0000{Another}", turn.Now, 100, 0, 10, Another, 1));
        });
        test.Restart();

        var ruler = await test.Ruler();
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        var ids = seed.Children("buildings", $"city{Home}").Select(slot => slot.Value.AsSlot.Id).ToList();
        // Four buildings must still have four different ids, so shortening may not make two of
        // them equal.
        Assert.Equal((4, 4), (ids.Count, ids.Distinct().Count()));
        var job = seed.At("queue_con", $"city{Home}", "a0").AsConstruction;
        Assert.Equal(job.Id, seed.Text("buildings", $"city{Home}", $"pos{Another}", "a3"));
        // The new id has to work in a request as well, not just look right in the seed.
        Assert.Equal(0, (await ruler.Ask("speedupConstruction.php", ("cid", Home), ("iid", 1), ("bid", job.Id))).Int("error_code"));
        test.Clock.Pass(100);
        await ruler.Ask("updateSeed.php");
        Assert.Equal(2, new City(test.Realm.Players.Find(Number)!, Home).Building(Another).AsSlot.Level);
    }

    /// <summary>The next who comes gets this number: what is left of the one before him keeps it taken.</summary>
    private static Action Before(TestRealm realm, int number)
    {
        // The path is worked out now, the empty file is written when the action runs. For 5,000 it
        // bears the name of player 4,999.
        var left = realm.PlayerFile(number - 1) + ".damaged";
        return () => File.WriteAllText(left, "");
    }
}
