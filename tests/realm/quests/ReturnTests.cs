/*
 * Lets a player stay away for a week or more and checks what the realm offers on the return: daily
 * gifts, tasks with their chests, and a free offer in the store. Most tests sign in, ask for news,
 * move the realm's clock and sign in again, and that order is what starts the welcome. Deeds are
 * entered on the realm directly instead of being played. The last test goes the same way with a
 * running client and presses the buttons itself.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>Who was away for a week is welcomed for a week.</summary>
public sealed class ReturnTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task GiftsComeByDayAndChestsByClaimedTask()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("updateSeed.php");
        Assert.Empty((await Look("newRecallEvent.php")).Children("data"));
        // A little short of seven days, so signing in starts nothing. The full week that follows
        // is counted from this visit.
        test.Clock.Pass(6.9 * Day);
        ruler = await test.Ruler();
        Assert.Equal(0, test.Player.Seed.Int("RECALL_FLAG"));
        test.Clock.Pass(Week);
        ruler = await test.Ruler();
        Assert.Equal((1, 1), (test.Player.Seed.Int("RECALL_FLAG"), test.Player.Seed.Int("recall_unclaimed")));
        var glasses = test.Player.Items(2);
        // Calls are made from left to right: the first day's gift is given, then refused as taken,
        // and the second day's is refused because that day has not come.
        Assert.Equal((0, 401, 401), (await Gift(0), await Gift(0), await Gift(1)));
        Assert.Equal((glasses + 5, 0), (test.Player.Items(2), test.Player.Seed.Int("recall_unclaimed")));

        // A count of 5,000 is enough to complete one task for each of the two deeds, and so two
        // rewards wait.
        foreach (var deed in (Deed[])[Deed.Build, Deed.Train]) test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, deed, count: 5_000));
        Assert.Equal(2, test.Player.Seed.Int("recall_unclaimed"));
        // The order matters: chest 101 is refused while no task is claimed and opens after tasks 2
        // and 3, whereas chest 102 stays closed with two.
        Assert.Equal((401, 0, 401, 0, 0, 401), (await Task(101), await Task(2), await Task(2), await Task(3), await Task(101), await Task(102)));
        Assert.Equal(0, test.Player.Seed.Int("recall_unclaimed"));

        test.Clock.Pass(Day);
        ruler = await test.Ruler();
        // An entry holds item, count and state. The first gift, five of item 2, was taken and ends
        // in 2; the second day's can be claimed and ends in 1.
        Assert.Equal("[\"2_5_2\",\"1002_3_1\",", (await Look("newRecallEvent.php")).Text("data", "loginClaim")[..20]);
        test.Clock.Pass(6 * Day);
        // One day and six more make up the week: the welcome is over, and even a gift that was
        // never fetched is refused.
        Assert.Equal(411, await Gift(1));
        Assert.Equal(0, test.Player.Seed.Int("RECALL_FLAG"));

        async Task<HashObject> Look(string endpoint) => (await ruler.Ask(endpoint, ("type", 0)))["result"]!;
        // Days count from zero, so Gift(0) is the first day's.
        async Task<int> Gift(int day) => (await ruler.Ask("newRecallEvent.php", ("type", 1), ("loginNum", 1), ("rewardPos", day), ("userEventId", 1))).Int("error_code");
        // The id is sent with 1000 added: task 2 goes out as 1002.
        async Task<int> Task(int id) => (await ruler.Ask("getRecallQuest.php", ("type", 1), ("userEventId", 1), ("questLogId", 1000 + id))).Int("error_code");
    }

    /// <summary>The client counts the gift that he has claimed by itself, and one more waits before it asks for news.</summary>
    [Fact]
    public async Task WhatWaitsIsToldThoughAsMuchWaitedBefore()
    {
        await (await test.Ruler()).Ask("updateSeed.php");
        test.Clock.Pass(8 * Day);
        var ruler = await test.Ruler();
        await ruler.Ask("updateSeed.php");
        Assert.Equal(0, (await ruler.Ask("newRecallEvent.php", ("type", 1), ("loginNum", 1), ("rewardPos", 0), ("userEventId", 1))).Int("error_code"));
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Build, count: 5_000));
        // The count went from one to zero with the claim and back to one with the deed. A realm
        // that compared it with the last number told would stay silent, and the client would
        // remain at zero.
        Assert.Equal(1, (await ruler.Ask("updateSeed.php")).Int("recall_unclaimed"));
    }

    /// <summary>His machine slept for that week with the game open: it asks for news, and then for the new day's state.</summary>
    [Fact]
    public async Task WhoNeverClosedTheGameIsWelcomedToo()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("updateSeed.php");
        // No new sign-in follows, unlike in the other tests: the same session goes on after eight
        // days.
        test.Clock.Pass(8 * Day);
        await ruler.Ask("updateSeed.php");
        await ruler.Ask("getSeed.php");
        Assert.Equal(1, test.Player.Seed.Int("RECALL_FLAG"));
    }

    /// <summary>The client takes the offers of the same news before it knows that the week has begun.</summary>
    [Fact]
    public async Task TheStoresGiftIsToldOnceMoreWhenTheWeekHasBegunMeanwhile()
    {
        // Needs a demo realm, so it makes its own and leaves the shared one alone.
        using var grown = new TestRealm(options => options with { Demo = true });
        var ruler = await grown.Ruler();
        await ruler.Ask("getSeed.php");
        var told = "";
        for (var news = 0; news < 3; news++)
        {
            grown.Clock.Pass(30);
            var reply = await ruler.Ask("updateSeed.php");
            // Writes each answer as a word: a dash without the store's gift, "gift" with it, and
            // "week" in front when the flag is told. The expected text thus says that the second
            // news bring both and the third repeat the gift alone.
            told += (reply.Int("RECALL_FLAG") == 1 ? "week" : "") + (reply["activity"] is { } store && store.Children("offerCategory").Any(page => page.Value.Text("categoryName") == "Recall") ? "gift " : "-");
        }
        Assert.Equal("-weekgift gift ", told);
    }

    [Theory]
    [InlineData(Deed.Help)]
    [InlineData(Deed.AllianceHelp)]
    public async Task WhoHelpsAnAllyInAnyWayHasHelpedHim(Deed deed)
    {
        await (await test.Ruler()).Ask("updateSeed.php");
        test.Clock.Pass(8 * Day);
        var ruler = await test.Ruler();
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, deed));
        // Task 6 must stand at one after a single deed, whichever of the two kinds it was.
        Assert.Contains((await ruler.Ask("getRecallQuest.php", ("type", 0)))["result"]!, task => (task.Value.Int("questId"), task.Value.Int("value")) == (6, 1));
    }

    /// <summary>Armies gather from a certain castle on; the last chest opens to the others, too.</summary>
    [Theory]
    [InlineData(9, false, 5)]
    [InlineData(10, true, 6)]
    public async Task NobodyIsAskedForWhatHeCannotDoYet(int castle, bool gathers, int tasks)
    {
        await (await test.Ruler()).Ask("updateSeed.php");
        // Set before the return, as the tasks offered depend on the castle's level then.
        test.Change(player => player.City(101).Building(0)!.Set(castle, "a1"));
        test.Clock.Pass(8 * Day);
        var told = (await (await test.Ruler()).Ask("getRecallQuest.php", ("type", 0)))["result"]!.Select(task => task.Value).ToList();
        // Chest 103 asks for as many claims as there are tasks: five at castle 9, where gathering
        // is left out, and six at castle 10. A fixed six would keep it closed at castle 9.
        Assert.Equal((gathers, tasks), (told.Exists(task => task.Int("deed") == (int)Deed.Gather), told.Single(task => task.Int("questId") == 103).Int("targetValue")));
        // Chests are in the same list but carry no deed, so this counts the tasks alone.
        Assert.Equal(tasks, told.Count(task => task.Int("deed") != 0));
    }

    /// <summary>It stands among the store's offers, and goes with the week.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheStoresGiftLastsForTheWeekAndComesByLetter(bool isTaken)
    {
        await (await test.Ruler()).Ask("updateSeed.php");
        test.Clock.Pass(8 * Day);
        var ruler = await test.Ruler();
        // Single also proves that no other free offer is running at that time.
        var gift = test.Realm.Do(turn => Wares.Of(test.Realm).Running(turn.Player(1)!, turn.Now).Single(deal => deal.IsFree));
        Assert.InRange(gift.End - test.Realm.Now, Week - 60, Week);
        if (isTaken) Assert.Equal(0, (await ruler.Ask("newRecallEventOffer.php", ("offerId", gift.Id))).Int("error_code"));
        test.Clock.Pass(Week);
        var won = Assert.Single(test.Letters("Your welcome week is over")).Children("itemRewards").Select(item => item.Key).ToList();
        // What was not fetched from the store comes with the closing letter, and what was taken
        // must not come again.
        foreach (var (item, _) in gift.Offer.Children("subItems")) Assert.Equal(!isTaken, won.Contains(item));
    }

    [Fact]
    public void ARulerIsGreetedAndTakesAGiftARewardAndAChest()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(40);
        test.Clock.Pass(8 * Day);
        game.Restart();
        var menus = MenuMgr.Instance;
        game.Until("the greeting", () => menus.getMenu<NewRecallEventTipsPopMenu>() != null);
        // Done while the game runs, so that two tasks are ready before the event's page is opened.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Build, count: 10));
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Train, count: 1_000));
        game.Play(4);
        while (menus.Top()?.menuName != "NewRecallEventTipsPopMenu") Close();
        game.Play(1);
        new Pointer(game.Stage, 1 / 30f).ClickOn("See them");
        game.Until("the event", () => menus.getMenu<NewRecallEventMenu>() != null);
        game.Until("the gifts", () => NewRecallEventManager.GetInstance().GetManageNewRecallEventDailyLoginData() != null);
        // Read from the client, which has to add the five glasses by itself when the claim is
        // answered.
        var glasses = MyItems.Instance.GetItemCount(2);
        Press("Claim", () => menus.getMenu<NewRecallEventChestRewardsMenu>() != null);
        Assert.Equal(glasses + 5, MyItems.Instance.GetItemCount(2));
        TakeUp();

        Press("Tasks", () => NewRecallEventManager.GetInstance().GetQuestManageNewRecallQuestData() != null);
        // The first chest's progress counts claimed tasks, so it shows one after the first press
        // and two after the second.
        for (var claimed = 1; claimed < 3; claimed++)
            Press("Claim", () => NewRecallEventManager.GetInstance().GetQuestManageNewRecallQuestData()!.milestones[0].value == claimed);
        Assert.Equal(test.Player.Items(2), MyItems.Instance.GetItemCount(2));
        var chests = MyItems.Instance.GetItemCount(10005);
        menus.getMenu<NewRecallEventMenu>()!.questMenuView.chestComposedUIObjs[0].button.Click();
        game.Until("the chest", () => menus.getMenu<NewRecallEventChestRewardsMenu>() != null);
        // The client must have counted the chest's content once, and the realm must hold the same
        // number.
        Assert.Equal((chests + 1, test.Player.Items(10005)), (MyItems.Instance.GetItemCount(10005), MyItems.Instance.GetItemCount(10005)));
        TakeUp();
        // The red mark goes out when the realm's news say that nothing waits any more, so this can
        // take until the next news.
        game.Until("news that all is claimed", () => !GameMain.Instance.IsOpenNewRecallEventRed());
        menus.getMenu<NewRecallEventMenu>()!.menuHead!.btn_back!.Click();
        game.Until("the city", () => menus.getMenu<NewRecallEventMenu>() == null);
        game.Play(5);
        Assert.Empty(game.Faults);

        void TakeUp()
        {
            // The button appears some time after the menu does, and a press before that would miss
            // it.
            game.Until("the opened chest", () => menus.getMenu<NewRecallEventChestRewardsMenu>()!.quitBtn.isVisible());
            Press("OK", () => menus.getMenu<NewRecallEventChestRewardsMenu>() == null);
        }

        void Close()
        {
            menus.PopMenu("");
            game.Play(1);
        }

        // Clicks the first such text drawn after the title "Welcome back", so that an equal word
        // drawn before it, outside the event's page, is passed over. The second played beforehand
        // lets the page be drawn in its present state.
        void Press(string text, Func<bool> answered)
        {
            game.Play(1);
            // the first row's
            new Pointer(game.Stage, 1 / 30f).Click(game.Stage.Gui!.Drawn.SkipWhile(drawn => drawn.Text != "Welcome back").First(drawn => drawn.Text == text).Area.Center);
            game.Until("the answer to " + text, answered);
        }
    }
}
