/*
 * Runs a whole game against a realm and checks that the client ends with the realm's counts of
 * items, gems, might and goods. Serve adds a few orders to the realm that give and take fixed
 * amounts. A test sends them, often with a wrong count of the client's own or with an answer that
 * is spoilt, delayed or lost, and HasFound then waits until the client shows the right totals. The
 * totals are reckoned from the gems and might noted in the constructor, so they cover the whole
 * test and not the last order.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Whatever a client counts by itself, and whichever answers are lost or late: after them it has what the realm says.</summary>
public sealed class OwnedTests : IDisposable
{
    /// <summary>
    /// Find is the item that DigUp hands out by its number.
    /// </summary>
    private const int Hourglass = 1, Find = 20410;

    private readonly TestRealm realm = new(options => options with { Port = TwoGames.FreePort() });
    private readonly RunningGame game;
    private readonly long gems, might;

    /// <summary>
    /// The orders are in place before the game starts, and the first gems and might are read when
    /// the city is there, for until then the client may not have them.
    /// </summary>
    public OwnedTests()
    {
        Serve();
        game = new(realm);
        game.UntilCity();
        (gems, might) = (Payment.Instance.Gems, WYXPlayer.Instance.getMight());
    }

    /// <summary>Orders as docs/requests.md and docs/realm.md show them: they only give and take.</summary>
    private void Serve()
    {
        // Both digs do the same through DigUp, one answering with a tree and the other with a
        // message, so HasFound can add them up.
        var at = realm.Realm.Endpoints;
        at.Add("ownDig.php", DigUp);
        at.AddMessage("ownDigMessage.php", call =>
        {
            DigUp(call);
            return null;
        });
        at.Add("ownCaravan.php", call =>
        {
            // Without goods the order is refused before anything is given; a test has to stock the
            // caravan first.
            if (call.Player.Seed.Int("caravan", "goods") == 0) throw new Refusal(Refusal.NotNow, "The caravan has nothing left.");
            call.Player.Seed.Add(-1, "caravan", "goods");
            call.Player.GiveItem(1, 1);
            return null;
        });
    }

    /// <summary>
    /// One dig costs 500 food and brings one find, 5 gems and 3 might. HasFound and Count reckon
    /// with the same numbers, so they have to be changed together.
    /// </summary>
    private static HashObject? DigUp(Call call)
    {
        var city = call.Player.City(101);
        city.Spend(City.Food, 500);
        call.Player.GiveItem(20410, 1);
        call.Player.GiveGems(5);
        call.Player.Seed.Add(3, "player", "might");
        return Tree.Of(("found", 20410));
    }

    public void Dispose()
    {
        // The game goes first, while the realm it talks to is still there.
        game.Dispose();
        realm.Dispose();
    }

    /// <summary>
    /// What a client would reckon by itself after so many digs, gems left out. Tests pass a wrong
    /// number to see it put right, or the right one where the realm's own reckoning is missing or
    /// late.
    /// </summary>
    private static void Count(int finds)
    {
        MyItems.Instance.AddItem(Find, finds);
        WYXPlayer.Instance.setMight(WYXPlayer.Instance.getMight() + 3 * finds);
        Resource.Instance.addToSeed(City.Food, -500 * finds, 101);
        Resource.Instance.UpdateRecInfo();
    }

    /// <summary>
    /// The count runs when a good answer has come. A failure is passed over in silence, as some
    /// tests spoil the answer on purpose.
    /// </summary>
    private static void Dig(Action? count = null) => VeskNet.DoRequest("ownDig.php", null, _ => count?.Invoke(), _ => { });

    /// <summary>
    /// Takes the number of digs since the test began: after two, it wants 2 finds, 10 gems and 6
    /// might more than at the start, and the city's food as the realm has it.
    /// </summary>
    private void HasFound(int finds) => game.Until($"{finds} in the bag, and what they cost gone", () =>
        (MyItems.Instance.GetItemCount(Find), Payment.Instance.Gems, WYXPlayer.Instance.getMight()) == (finds, gems + 5 * finds, might + 3 * finds) && IsTold(City.Food), 3);

    /// <summary>Whether the client shows what the city has, but for the seconds since it was told.</summary>
    private bool IsTold(int resource) =>
        Math.Abs(Resource.Instance.getCountForTypeInSeed(resource, 101) - realm.Realm.Do(turn => turn.Player(1)!.City(101).Stock(resource))) < 50;

    [Fact]
    public void WhatAnOrderGivesIsCountedAtOnceOnBothRoads()
    {
        Dig();
        HasFound(1);
        VeskNet.RequestForGPB("ownDigMessage.php", null, _ => { });
        HasFound(2);
        var hourglasses = MyItems.Instance.GetItemCount(Hourglass);
        realm.Change(player => player.Seed.Set(5, "caravan", "goods"));
        VeskNet.DoRequest("ownCaravan.php", null, null, null);
        game.Until("the caravan's hourglass", () => MyItems.Instance.GetItemCount(Hourglass) == hourglasses + 1, 3);
        // The list of the bag is looked at too, so that the new count is seen to reach its rows.
        Assert.Contains(MyItems.Instance.GetList(MyItems.GetItemCategoryByItemId(Find)), row => row.id == Find && row.quant == 2);
    }

    [Fact]
    public void AClientThatCountsByItselfIsSetRight()
    {
        // The client adds seven where the realm gave one, and must come back to one.
        Dig(() => Count(7));
        HasFound(1);
        Dig(() => MyItems.Instance.subtractItem(Find));
        HasFound(2);
        // Of this order the realm knows nothing, and its answer tells of no count.
        VeskNet.DoRequest("getGCLeaderboard.php", null, _ => MyItems.Instance.AddItem(Find, 7), null);
        // Lets the answer arrive and its callback add the seven. Without this the check could pass
        // before anything had gone wrong.
        game.Play(1);
        HasFound(2);
    }

    /// <summary>A fault keeps the realm from reckoning what his city has: then the client does.</summary>
    [Fact]
    public void WhatTheRealmLeavesOutIsCounted()
    {
        var food = Resource.Instance.getCountForTypeInSeed(City.Food, 101);
        // Renames a key in the answer, so that the client doesn't find the city's part there while
        // the rest stays readable.
        game.Line.ChangeText("ownDig.php", answer => answer.Replace("\"production\"", "\"left out\"", StringComparison.Ordinal));
        Dig(() => Count(1));
        HasFound(1);
        // 500 taken once, with up to 50 for what has grown meanwhile. Taken twice it would be 1000
        // less, and not at all would leave the old number.
        Assert.InRange(Resource.Instance.getCountForTypeInSeed(City.Food, 101), food - 500, food - 450);
    }

    [Fact]
    public void WhatALostAnswerToldComesWithTheNextOne()
    {
        realm.Realm.Troubles.Make("ownDig.php", Trouble.CutShort);
        Dig();
        // Time for the spoilt answer to come and fail, so that the counts can't be its work but
        // come with the next one.
        game.Play(0.5);
        VeskNet.DoRequest("getGCLeaderboard.php", null, _ => { }, null);
        HasFound(1);
    }

    /// <summary>The realm takes it for told.</summary>
    [Fact]
    public void WhatAnUnreadableAnswerToldComesWithTheWholeState()
    {
        game.Line.ChangeText("ownDig.php", _ => "?");
        Dig();
        // The realm has done the order, and the client has marked that it needs its state anew.
        game.Until("the order", () => realm.Player.Items(Find) == 1 && GameMain.isUpdateSeed);
        GameMain.Instance.seedUpdate(false);
        HasFound(1);
        game.Until("the whole state", () => !GameMain.isUpdateSeed && !UpdateSeed.Instance.IsAsking);
        // Checked again after the whole state has come, which must not add the find a second time.
        HasFound(1);
    }

    [Fact]
    public void AnOlderAnswerThatComesLaterChangesNothing()
    {
        using var isOver = new ManualResetEventSlim();
        using var isWritten = new ManualResetEventSlim();
        // Holds the first answer back after the realm has written it, and says so through
        // isWritten. The wait ends after a minute at the latest, so a test that fails elsewhere
        // doesn't block the line for good.
        game.Line.Change("ownDig.php", answer =>
        {
            isWritten.Set();
            isOver.Wait(TimeSpan.FromMinutes(1));
            return answer;
        });
        Dig(() => Count(1));
        game.Until("the answer to be written", () => isWritten.IsSet);
        VeskNet.RequestForGPB("ownDigMessage.php", null, _ => { });
        // The second answer overtakes the first and has both digs in it.
        HasFound(2);
        // Now the old answer arrives, from when there was one find, and its callback counts one
        // more. Neither may change the two.
        isOver.Set();
        game.Play(1);
        HasFound(2);
    }

    /// <summary>What was paid is told by news that come first, and reckoned again by the workshop or whoever else has taken it, when he hears at last.</summary>
    [Theory]
    [InlineData("recipeCraft.php", Constant.Building.WORKSHOP, City.Ore)]
    [InlineData("allianceDonate.php", Recruits.Embassy, City.Wood)]
    public void WhatAnOrderTakesIsTakenOnce(string endpoint, int building, int good)
    {
        const string Ruby = "1";
        // Puts the building at place 30 and gives him 20,000 of the good, enough for either order.
        realm.Change(player =>
        {
            player.Seed.Set("pos30", "buildings", "city101", "pos30", "a3");
            player.City(101).Building(30)!.Set(building, "a0");
            player.City(101).Building(30)!.Set(1, "a1");
            player.City(101).Give(good, 20_000);
        });
        realm.Realm.Do(turn => Bands.Join(turn, 1, 7));
        GameMain.Instance.seedUpdate(false);
        // The client must know of the new goods before had is read, or the fall by 1000 below
        // would be measured from the wrong number.
        game.Until("the goods", () => IsTold(good), 3);
        using var isOver = new ManualResetEventSlim();
        game.Line.Change(endpoint, answer =>
        {
            isOver.Wait(TimeSpan.FromMinutes(1));
            return answer;
        });
        var (had, isDone) = (Resource.Instance.getCountForTypeInSeed(good, 101), false);
        // The workshop's callback takes the price off by itself, as the client does after
        // crafting; the donation goes by its own way.
        if (building == Constant.Building.WORKSHOP)
            WorkShop.Instance.reqRecipeCraft(Ruby, _ =>
            {
                WorkShop.Instance.SubResAndItemAfterCraftSuccess(Ruby, 101);
                isDone = true;
            });
        else GameMain.Ava.Player.DonateResource(101, new() { Wood = 20_000 }, () => isDone = true);
        // First the realm has taken the price, then the news bring it to the client, and then the
        // held answer is let go. This order makes the client hear of one price twice.
        game.Until("the order", () => realm.Realm.Do(turn => turn.Player(1)!.City(101).Stock(good)) < had - 1000);
        GameMain.Instance.seedUpdate(false);
        game.Until("the news", () => Resource.Instance.getCountForTypeInSeed(good, 101) < had - 1000, 3);
        isOver.Set();
        game.Until("the answer", () => isDone, 3);
        // A price taken twice would leave the client more than 1000 below the realm, far beyond
        // the 50 that IsTold allows.
        Assert.True(IsTold(good));
    }

    [Fact]
    public void ARealmThatHasStartedAgainIsStillBelieved()
    {
        for (var dig = 1; dig <= 3; dig++) Dig();
        HasFound(3);
        realm.Restart();
        // The realm that has started again has none of the orders added before, so they are added
        // once more.
        Serve();
        DigUntilHeard();
        HasFound(4);

        // The first order may still go down the connection that has just ended.
        void DigUntilHeard() => VeskNet.DoRequest("ownDig.php", null, _ => { }, _ => DigUntilHeard());
    }

    /// <summary>The player moves stones at once, and tells the realm a moment later: meanwhile no other answer puts them back into his bag.</summary>
    [Fact]
    public void AStoneStaysWhereItWasPutUntilTheRealmHasSpoken()
    {
        const int Stone = 42001;
        realm.Change(player => player.GiveItem(Stone, 1));
        // The stone was given without an order, and the answer to this unrelated question tells
        // the client of it.
        VeskNet.DoRequest("getGCLeaderboard.php", null, null, null);
        game.Until("the stone", () => MyItems.Instance.GetItemCount(Stone) == 1, 3);
        MyItems.Instance.subtractItem(Stone);
        // There is no piece with this number, so the realm will refuse the move. Until it does,
        // its own count still has the stone that the client has taken out.
        GearNet.Instance.EnMountQueue(new Arm { PlayerID = 99, Skills = { [0] = new() { Stone = Stone } } });
        Dig();
        game.Until("another answer", () => realm.Player.Items(Find) == 1, 3);
        // The answer to the dig must not bring back the 1 that the realm still counts.
        Assert.Equal(0, MyItems.Instance.GetItemCount(Stone));
        game.Until("the refusal, for there is no such piece", () => MyItems.Instance.GetItemCount(Stone) == 1, 3);
    }

    [Fact]
    public void WhatAnAccountBringsIsThereAtOnce()
    {
        const string Address = "ada@example.org";
        VeskNet.Register(Address, "a long word", reply => CreatTavikId.RegisterSuccess(reply, Address));
        game.Until("the account", () => Datas.Instance.getTavikId() > 0);
        game.Until("the gift", () => Payment.Instance.Gems == gems + 100 && MyItems.Instance.GetItemCount(Constant.ItemId.TravellersChest + 1) == 1, 3);
        // Gives a late answer or news the chance to add the gift again; the gems must still be 100
        // more, not 200.
        game.Play(1);
        Assert.Equal(gems + 100, Payment.Instance.Gems);
    }

    /// <summary>An army brings something while nobody asks: the next news tell it, and what they tell is not counted twice.</summary>
    [Fact]
    public void WhatComesWithoutAnOrderComesWithTheNews()
    {
        realm.Change(player => player.GiveItem(Hourglass, 3));
        // Read before the client has asked for news, so it is the count without the three.
        var before = MyItems.Instance.GetItemCount(Hourglass);
        GameMain.Instance.seedUpdate(false);
        game.Until("the news", () => MyItems.Instance.GetItemCount(Hourglass) == before + 3, 3);
    }
}
