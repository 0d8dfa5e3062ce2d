/*
 * Checks research, technologies and the workshop of city 101 by sending orders to the endpoints
 * and comparing replies with the realm's own state. An order starts a timed job or, with gems,
 * raises a level at once; the clock, a speed-up item or gems end a job. The helpers come from
 * ArmyTest: Ask sends an order, Seen gives the seed as a client gets it, and Theirs reads or
 * changes the ruler's stored state. Refusals with a feedback text name what is missing as kind, id
 * and amount. Several tests cut off an answer and repeat the order, to show that it is paid once.
 */
namespace Highmarch.Realm.Tests;

public sealed class StudyTests : ArmyTest
{
    /// <summary>Without one it would do nothing.</summary>
    [Fact]
    public void HealingAsksForAHospitalFromTheBeginning()
    {
        // A realm of its own, used just for its tables; no ruler plays in it.
        using var game = new TestRealm();
        Assert.Contains((Constant.Building.HOSPITAL, 1), ResearchRules.Buildings(game.Realm.Tables.Data.At("researchData", "t" + Text(Constant.Research.HEALING))!, 1));
    }

    [Fact]
    public async Task AStudyEndsInItsTimeAndOpensTheNext()
    {
        var reply = await Ask("research.php", "cid=101 lv=1 tid=1");
        Assert.Equal((30, 9900), (reply.Int("timeNeeded"), Food(reply)));
        var seed = await Seen();
        // In a queue entry a0 is the study, a1 the level, a2 and a3 its beginning and end, and a5
        // its length in seconds.
        Assert.Equal((1, 1, 30), (seed.Int("queue_tch", "city101", "a0", "a0"), seed.Int("queue_tch", "city101", "a0", "a1"), seed.Int("queue_tch", "city101", "a0", "a5")));
        Assert.Equal(seed.Long("queue_tch", "city101", "a0", "a2") + 30, seed.Long("queue_tch", "city101", "a0", "a3"));
        // Study 5 needs study 1 at level 1, which is still running. Gems do not get round that,
        // and the feedback 2-1-1 names the missing study and its level.
        Assert.Equal("2-1-1", (await Ask("research.php", "cid=101 lv=1 tid=5 gems=1 ilist=1")).Text("feedback"));

        await Restart(30);
        Theirs.Set(5, "items", "i4123");
        Assert.Equal(40, (await Ask("research.php", "cid=101 lv=1 tid=5")).Int("timeNeeded"));
        // The five pieces of item 4123 are untouched: a first level takes none.
        // OnlyTheHighestLevelsTakeInk shows the other case.
        Assert.Equal((1, 5), (Theirs.Int("tech", "tch1"), Theirs.Int("items", "i4123")));
        await Ask("speedupResearch.php", "cid=101 iid=1 tid=5");
        Assert.Equal(1, (await Seen()).Int("tech", "tch5"));
    }

    [Fact]
    public async Task OnlyTheHighestLevelsTakeInk()
    {
        Theirs.Set(10, "tech", "tch6");
        // Food is stored in 3600ths, so the number must be huge to cover level 11. Half of the
        // largest long leaves room for what the city still produces before the sum would overflow.
        Theirs.Set(long.MaxValue / 2, "resources", "city101", "rec1", "a0");
        // Kind 8 is an item: one piece of 4123 is missing. With five in store the order goes
        // through and leaves four.
        Assert.Equal("8-4123-1", (await Ask("research.php", "cid=101 lv=11 tid=6")).Text("feedback"));
        Theirs.Set(5, "items", "i4123");
        await Ask("research.php", "cid=101 lv=11 tid=6");
        Assert.Equal(4, Theirs.Int("items", "i4123"));
    }

    [Theory]
    [InlineData("research.php", "cid=101 lv=1 tid=1", 30)]
    [InlineData("technology.php", "cid=101 lv=1 tid=1021", 60)]
    public async Task AnOrderWhoseAnswerWasLostIsAnsweredAgainAndPaidOnce(string endpoint, string order, int seconds)
    {
        Test.Realm.Troubles.Make(endpoint, Trouble.CutShort);
        // The order reaches the realm and is carried out; only the answer is lost on its way, so
        // the client sees an exception.
        await Assert.ThrowsAnyAsync<Exception>(() => Ask(endpoint, order));
        var food = Theirs.Long("resources", "city101", "rec1", "a0");
        Test.Clock.Pass(10);
        // The repeated order gets the time that is left of the first one and starts nothing new:
        // after 10 seconds, 18 to 20 of 30, or 48 to 50 of 60.
        Assert.InRange((await Ask(endpoint, order)).Int("timeNeeded"), seconds - 12, seconds - 10);     // the clock goes on
        // The food was noted after the first payment. It may have grown since, but must not have
        // dropped, which a second payment would cause.
        Assert.True(Theirs.Long("resources", "city101", "rec1", "a0") >= food);
        // The same order with gems is a different wish and not a repetition, so it is refused
        // while the study runs.
        Assert.Equal(Refusal.NotNow, (await Ask(endpoint, order + " gems=500 ilist=1")).Int("error_code"));
    }

    [Fact]
    public async Task ARulerOfOldGetsWhatHasBeenAddedToTheGame()
    {
        Theirs.Set(7, "units", "city101", "unt2");
        // Takes entries out of the stored state so that it looks like one saved before they
        // existed. The last word of a path is the entry to remove, the words before it lead to its
        // parent; a path of one word removes from the top.
        foreach (var path in (string[][])[
            ["units", "city101", "unt3"], ["training_queue"], ["fortify_queue", "c101", "f3"],
            ["tech"], ["technology", "tech1023"], ["playerRecipe"], ["hospital_data"]])
            Theirs.At(path[..^1])!.Remove(path[^1]);
        // No time passes; the restart alone makes the realm load the state and fill the gaps. The
        // 7 troops set above must survive that, while a missing kind comes back as 0.
        await Restart(0);
        var seed = await Seen();
        Assert.Equal((7, 0, "0"), (seed.Int("units", "city101", "unt2"), seed.Int("units", "city101", "unt3"), seed.Text("technology", "tech1023")));
        Assert.Equal((32, 3, ResearchRules.Lines.Count, 1), (
            seed.Children("training_queue", "c101").Count, seed.Children("fortify_queue", "c101").Count, seed.Children("tech").Count, seed.Children("playerRecipe").Count));
    }

    [Fact]
    public async Task GemsEndAStudyOrBuyALevel()
    {
        await Ask("research.php", "cid=101 lv=1 tid=1");
        Assert.Equal(0, (await Ask("speedupUseGems.php", "cid=101 act=3 gems=1 ilist=1")).Int("error_code"));
        // The price a client sends must match the realm's exactly: 14 is refused, 15 accepted.
        Assert.Equal(Constant.ErrorCode.OtherPrice, (await Ask("research.php", "cid=101 lv=1 tid=8 gems=14 ilist=1")).Int("error_code"));
        Assert.Equal(0, (await Ask("research.php", "cid=101 lv=1 tid=8 gems=15 ilist=1")).Int("error_code"));     // 1 for the time, 14 for all the food
        var seed = await Seen();
        // 500 gems at the start, less 1 for ending the first study and 15 for the second, leave
        // 484.
        Assert.Equal((1, 1, 484), (seed.Int("tech", "tch1"), seed.Int("tech", "tch8"), seed.Int("player", "gems")));
        // Divided by 3600 to get whole food. The first study left 9900, and the second took none
        // because gems paid for its food; the small range allows for what grows meanwhile.
        Assert.InRange(seed.Long("resources", "city101", "rec1", "a0") / 3600, 9900, 9902);
    }

    [Theory]
    [InlineData("research.php", "cid=101 lv=1 tid=1 gems=1 ilist=1")]
    [InlineData("technology.php", "cid=101 lv=1 tid=1021 gems=5 ilist=4301")]
    public async Task ALevelWhoseAnswerWasLostIsBoughtOnce(string endpoint, string order)
    {
        Test.Realm.Troubles.Make(endpoint, Trouble.CutShort);
        await Assert.ThrowsAnyAsync<Exception>(() => Ask(endpoint, order));
        var gems = Theirs.Int("player", "gems");
        // Fewer than 500 shows that the lost order was paid for; the repetition must then succeed
        // without changing this number.
        Assert.InRange(gems, 1, 499);
        Assert.Equal(0, (await Ask(endpoint, order)).Int("error_code"));
        Assert.Equal(gems, Theirs.Int("player", "gems"));
    }

    /// <summary>The realm has ended the study by then; the player's device still shows a second of it, and counts the price off.</summary>
    [Fact]
    public async Task GemsForTheLastSecondOfAStudyAreGivenBack()
    {
        await Ask("research.php", "cid=101 lv=1 tid=1");
        await Ask("updateSeed.php");
        // 29 of 30 seconds are over. The same request right after the start costs a gem in
        // GemsEndAStudyOrBuyALevel; here it succeeds as well, but all 500 remain.
        Test.Clock.Pass(29);
        Assert.Equal(0, (await Ask("speedupUseGems.php", "cid=101 act=3 gems=1 ilist=1")).Int("error_code"));
        Assert.Equal((500, 1), (Theirs.Int("player", "gems"), Theirs.Int("tech", "tch1")));
    }

    [Fact]
    public async Task OneTechnologyAtATimeIsRaisedAndTheNextOneCostsLessTimeAndGivesMight()
    {
        Theirs.Set(3, "items", "i9");
        Assert.Equal("14-1021-1", (await Ask("technology.php", "cid=101 lv=1 tid=1023")).Text("feedback"));
        // The var pattern matches whatever comes and merely names the reply, so that two values
        // can be read from it in one expression; default is never reached.
        Assert.Equal((60, 9000), (await Ask("technology.php", "cid=101 lv=1 tid=1021")) is var reply ? (reply.Int("timeNeeded"), Food(reply)) : default);
        Assert.Equal(1021, (await Seen()).Int("queue_technology", "city101", "a0", "a0"));
        Test.Clock.Pass(60);
        await Ask("updateSeed.php");
        // One piece of i9 went into the first level, leaving two of three, and the level gave 10
        // might.
        Assert.Equal((1, 10, 2), (Theirs.Int("technology", "tech1021"), Theirs.Int("player", "might"), Theirs.Int("items", "i9")));

        await Ask("technology.php", "cid=101 lv=2 tid=1021");
        // Technology 1021 has level 1 by now, so what 1023 needs is there. The refusal is due to
        // the second level still being in work.
        Assert.Equal(Refusal.NotNow, (await Ask("technology.php", "cid=101 lv=1 tid=1023")).Int("error_code"));
        Theirs.Set(2, "items", "i4301");
        // Item 1 speeds up a study but not a technology, which takes item 4301.
        Assert.Equal(Refusal.BadRequest, (await Ask("speedupTechnology.php", "cid=101 iid=1 tid=1021")).Int("error_code"));
        await Ask("speedupTechnology.php", "cid=101 iid=4301 tid=1021");
        var seed = await Seen();
        Assert.Equal((2, 20), (seed.Int("technology", "tech1021"), seed.Int("player", "might")));
    }

    [Fact]
    public async Task ATechnologyAtOnceTakesItsItems()
    {
        Theirs.Set(1, "items", "i9");
        // Level 1 of technology 1021 is what 1023 asks for first. Gems then save the wait, but the
        // piece of i9 is still used up.
        Theirs.Set(1, "technology", "tech1021");
        Assert.Equal(0, (await Ask("technology.php", "cid=101 lv=1 tid=1023 gems=5 ilist=4301")).Int("error_code"));
        Assert.Equal(0, Theirs.Int("items", "i9"));
    }

    [Fact]
    public async Task TheTechnologyBuildingComesWhenTheCastleIsLargeEnough()
    {
        await Seen();
        // The entry is missing altogether until the building is due; then it is "0", and "1" once
        // checkPopUp.php has placed the building.
        Assert.Null((await Ask("updateSeed.php"))["isTechnologyPopUp"]);
        Assert.Equal(Refusal.NotNow, (await Ask("checkPopUp.php", "type=1 cityId=101")).Int("error_code"));
        Build(0, 0, 23);
        await Seen();
        Assert.Equal("0", (await Ask("updateSeed.php")).Text("isTechnologyPopUp"));
        var building = (await Ask("checkPopUp.php", "type=1 cityId=101")).At("buildingIds", "a0");
        // The first three parts of a building are its kind, its level and its slot: kind 23 at
        // level 1 in slot 37. The fourth is its id, which the reply must give as text and not as a
        // number.
        Assert.Equal((101, "23 1 37"), (building.Int("cityId"), string.Join(' ', Theirs.Children("buildings", "city101", "pos37").Take(3).Select(part => part.Value.Value))));
        Assert.Equal(Theirs.Text("buildings", "city101", "pos37", "a3"), Assert.IsType<string>(building!["buildingId"]!.Value));
        Assert.Equal("1", (await Ask("updateSeed.php")).Text("isTechnologyPopUp"));
    }

    [Fact]
    public async Task TheWorkshopStudiesARecipeOnceAndMakesGemsOfGems()
    {
        // Recipe 2 is on the list as one to be studied, while recipe 1 can be made without any
        // study.
        Assert.Equal("2", (await Seen()).Text("playerRecipe", "a0", "id"));
        var made = await Ask("recipeCraft.php", "cityId=101 recipeId=1");
        Assert.Equal(("1", 42000, 1), (made.Text("recipeId"), made.Int("rewards", "a0", "id"), made.Int("rewards", "a0", "num")));
        Assert.Equal(Refusal.NotNow, (await Ask("recipeCraft.php", "cityId=101 recipeId=2")).Int("error_code"));
        Assert.Equal("2-1-1", (await Ask("recipeStudy.php", "cityId=101 recipeId=2")).Text("feedback"));

        Theirs.Set(1, "tech", "tch1");
        // The second request is answered like the first but takes nothing; the amount of rec4 at
        // the end would show a second payment.
        for (var i = 0; i < 2; i++) Assert.Equal("2", (await Ask("recipeStudy.php", "cityId=101 recipeId=2")).Text("recipeId"));     // paid once
        // Recipe 2 takes two pieces of 42000 and only one has been made. Recipe 1 is therefore
        // made once more, after which recipe 2 uses up both and gives one 42001.
        Assert.Equal("8-42000-2", (await Ask("recipeCraft.php", "cityId=101 recipeId=2")).Text("feedback"));
        await Ask("recipeCraft.php", "cityId=101 recipeId=1");
        await Ask("recipeCraft.php", "cityId=101 recipeId=2");
        var seed = await Seen();
        Assert.Equal((0, 1, "1"), (seed.Int("items", "i42000"), seed.Int("items", "i42001"), seed.Text("playerRecipe", "a0", "status")));
        Assert.InRange(seed.Long("resources", "city101", "rec4", "a0") / 3600, 9800, 9801);
    }
}
