/*
 * Follows trainings through the queue and checks goods, people, troops and items along the way.
 * Begin lays orders as "type count start end", for the home city first and then for the other one.
 * Reply prepares the server's answer, Settle lets it arrive and Seconds moves the clock. List
 * tells the queue of the city being looked at, in seconds from the beginning of the test, so a
 * start can be negative after a speed-up.
 */
namespace Highmarch.Client.Tests;

/// <summary>Trainings begin, wait for each other, are called off and end, and what they take and give back is right in the city of the order.</summary>
public sealed class TrainingTests : TroopTest
{
    private static string List => Told(Troops.Queue.GetTraiQueue());

    /// <summary>
    /// Gives one answer to whatever is asked, so it must be called again before an order that needs
    /// another slot or start.
    /// </summary>
    private void Reply(int start, int seconds, int slot) =>
        Server.Answer = _ => $$"""{"ok":true,"initTS":{{Now + start}},"timeNeeded":{{seconds}},"status":1,"canCancel":1,"trainingId":{{slot}}}""";

    [Fact]
    public void OneTrainingBeginsAndTheNextOneWaits()
    {
        Reply(0, 300, 1);
        // Counts how often the caller is told of success. The refused third order must leave it at
        // 1.
        var told = 0;
        Troops.trainUnit(2, 10, 0, () => told++);
        Settle();
        Assert.Equal("cid=0 type=2 quant=10 items=0 tid=1", Server.Own("train.php"));
        Assert.Equal((1, "1: 10 of 2 0-300", 9950, 40), (told, List, Resource.Instance.getCountForType(1, Home), Resource.Instance.populationCount(Home)));
        Reply(300, 60, 2);
        Troops.trainUnit(5, 4, 36, null);
        Settle();
        Assert.Equal("cid=0 type=5 quant=4 items=36 tid=2", Server.Own("train.php"));
        // The second order's costs come on top of the first one's; it uses up troops and items.
        Assert.Equal((9550, 460, 96, 2, 2), (Resource.Instance.getCountForType(1, Home), Resource.Instance.getCountForType(0, Home),
            Troops.getUnitCountForType(2, Home), MyItems.Instance.countForItem(901), MyItems.Instance.countForItem(36)));
        Assert.Equal("1: 10 of 2 0-300, 2: 4 of 5 300-360", List);
        // Two barracks, two trainings: the third has no place, though there are free slots.
        Assert.False(Troops.Queue.available());
        Troops.trainUnit(2, 1, 0, () => told++);
        Settle();
        Assert.Equal((1, 2), (told, Server.Asked.Count(request => request.Endpoint == "train.php")));
        Assert.Equal(Datas.getArString("Error.NoTrainSlot"), Dialog);
    }

    [Fact]
    public void EachSecondCountsUntilTheEnd()
    {
        // The third order takes no time at all. It must still wait for its turn and then end in
        // the same moment as the second.
        Begin("2 10 0 100,5 3 100 130,1 7 130 130");
        Seconds(99);
        Assert.Equal((1L, "1: 10 of 2 0-100, 2: 3 of 5 100-130, 3: 7 of 1 130-130"), (Troops.Queue.First()!.timeRemaining, List));
        Seconds(1);
        Assert.Equal("2: 3 of 5 100-130, 3: 7 of 1 130-130", List);
        Seconds(30);
        Assert.Equal(("", true, true), (List, Troops.Queue.available(), Troops.Queue.FirstByCityId(Home) == null));
    }

    /// <summary>A Drill Sergeant, or a technology, brings more than were ordered: the server knows how many.</summary>
    [Theory]
    [InlineData("techNumRadio", 0, 10)]
    [InlineData("techNumRadio", 500, 21)]
    [InlineData("ratio", 2, 21)]
    public void TheDaysTaskCountsAllWhoComeOut(string what, int more, int done)
    {
        Begin("2 10 0 100");
        // The seed changes after the queue was filled, so the queue has to read it again.
        Seed.At("training_queue", "c0", "t1")!.Make(what).Value = more;
        Troops.Queue.SynDataWithSeed();
        DailyQuestManager.Instance.InitDataWithHashObject(JSONParse.ParseStatic("""[{"type":2,"id":7,"doneCnt":0,"reqCnt":30,"params":[99],"rewards":[]}]"""));
        // The server says 21. With nothing on top the task stays at the 10 that were ordered,
        // which shows that this number was not taken over.
        Server.Answer = endpoint => endpoint == "updateDailyQuests.php" ? """{"ok":true,"dailyQuests":[{"type":2,"id":7,"doneCnt":21,"reqCnt":30}]}""" : """{"ok":true}""";
        Seconds(100);
        Settle();
        Assert.Equal(done, DailyQuestManager.Instance.Quests.Single().DoneCount);
    }

    /// <summary>The orders of the other city are not counted down here.</summary>
    [Theory]
    [InlineData("2 10 0 50", "", 1)]
    [InlineData("", "53 10 0 50", 0)]
    [InlineData("2 10 0 500", "", 0)]
    public void TheServerTellsWhatWasTrainedInAnotherCity(string away, string walls, int asked)
    {
        // The wall order and the one that lasts 500 seconds must not lead to a question: only a
        // training of the other city that has ended within the 100 seconds does.
        Begin(away: away, walls: walls);
        DailyQuestManager.Instance.InitDataWithHashObject(JSONParse.ParseStatic("""[{"type":2,"id":7,"doneCnt":0,"reqCnt":30,"params":[99],"rewards":[]}]"""));
        Seconds(100);
        Settle();
        Assert.Equal(asked, Server.Asked.Count(request => request.Endpoint == "updateDailyQuests.php"));
    }

    /// <summary>This device's clock was a second ahead, as the news tell.</summary>
    [Fact]
    public void WhatHasEndedStaysEndedWhenTheClockIsSetBack()
    {
        Begin("2 10 0 100,5 3 100 130");
        Seconds(100);
        // One second before the first order's end. The seed is then read again, and an order
        // judged by the clock alone would come back.
        GameMain.adjustUnixtime(Now + 99);
        Assert.True(Troops.Queue.available());
        Troops.Queue.SynDataWithSeed();
        Assert.Equal("2: 3 of 5 100-130", List);      // begins when the server lets it begin
    }

    [Theory]
    [InlineData(1, "2: 3 of 5 40-70")]
    [InlineData(2, "1: 10 of 2 0-100")]
    public void ACancelledTrainingGivesHalfBack(int slot, string rest)
    {
        Begin("2 10 0 100,5 3 100 130");
        Seconds(40);
        var job = Array.Find(Troops.Queue.GetTraiQueue(), job => job.id == slot)!;
        Server.Answer = _ => """{"ok":true,"updateInventory":{"901":5}}""";
        // The count passed is 3 even for the order of ten, and the goods returned follow this 3.
        Troops.removeTraining(job.id, Home, job.itemType, 3, job.endTime, job.startTime, job.needed, null);
        Settle();
        Assert.Equal(rest, List);
        // Half is rounded down. Type 2 costs 5 each, so 15 gives back 7. Type 5 costs 100 each and
        // one man of type 2, so 150 and one man return. The 5 items of the answer are added to the
        // 10 in store.
        Assert.Equal(slot == 1 ? (10_007, 100, 15) : (10_150, 101, 15),
            (Resource.Instance.getCountForType(1, Home), Troops.getUnitCountForType(2, Home), MyItems.Instance.countForItem(901)));
        Assert.Equal(50, Resource.Instance.populationCount(Home));
        Assert.Equal(
            $"requestType=CANCEL_TRAINING cityId=0 typetrn={job.itemType} numtrptrn=3 trnETA={Now + (slot == 1 ? 100 : 130)} trnTmp={Now + (slot == 1 ? 0 : 100)} trnNeeded={(slot == 1 ? 100 : 30)} trainingId={slot}",
            Server.Own("cancelTraining.php"));
    }

    /// <summary>The player has gone to his other city, which trains nobody, before the answer comes.</summary>
    [Fact]
    public void AnswersChangeTheCityOfTheOrder()
    {
        Begin("2 10 0 100,2 3 100 130");
        Reply(130, 60, 3);
        // Another barracks in the seed makes room for the third training.
        Seed.Make("buildings", "city0", "a3").Table = JSONParse.ParseStatic("[13,1,4,4]")!.Table;
        Troops.trainUnit(5, 10, 0, null);
        // The city changes before Settle, so the answer to the order arrives while the player
        // looks at the other one.
        GameMain.Instance.changeCity(Away);
        Settle();
        Assert.Equal((90, 30, ""), (Troops.getUnitCountForType(2, Home), Troops.getUnitCountForType(2, Away), List));
        Assert.Equal(30, Array.Find(Troops.GetTroopList(), troop => troop.typeId == 2)!.owned);
        // Calls off an order at home while the other city is shown. No time has passed, so the
        // rest moves up by the full 100 seconds.
        Troops.removeTraining(1, Home, 2, 10, 0, 0, 0, null);
        Settle();
        GameMain.Instance.changeCity(Home);
        Assert.Equal("2: 3 of 2 0-30, 3: 10 of 5 30-90", List);
    }

    [Fact]
    public void ASpeedUpMovesTheWholeChain()
    {
        Begin("2 10 0 100,5 3 100 130", "2 1 0 500");
        // The first order's start and end both move back by 60, and the second follows to 40-70.
        // The other city's order keeps its end at 500.
        Troops.Queue.SpeedUp(1, 60, Home);
        Assert.Equal(("1: 10 of 2 -60-40, 2: 3 of 5 40-70", 500), (List, Troops.Queue.FirstByCityId(Away)!.endTime - Now));
        var shown = Troops.Queue.First();
        Troops.Queue.UpdateSlotRatio(1, 2);
        // On top of a ratio of 2 this gives 2.2, a tenth more, while ratio itself stays at 2.
        Seed.Make("training_queue", "c0", "t1", "techNumRadio").Value = 1000;
        Troops.Queue.SynDataWithSeed();
        Assert.Equal((2, 2.2f), (Troops.Queue.First()!.ratio, Troops.Queue.First()!.realRatio));
        Assert.Same(shown, Troops.Queue.First());                   // a speed-up screen may hold it
    }

    [Fact]
    public void TroopsLeaveForGood()
    {
        Troops.dismissDo(2, 10);
        Settle();
        Assert.Equal("cid=0 type=2 quant=10", Server.Own("dismissUnits.php"));
        // The men and the might are both read after the answer, the might straight from the seed.
        Assert.Equal((90, 960), (Troops.getUnitCountForType(2, Home), _Global.INT32(Seed.At("player", "might"))));
    }
}
