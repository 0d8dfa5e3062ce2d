/*
 * Gives the army's orders through the client's own managers (training, walls, research,
 * technology, healing, workshop) and compares the client's seed with the realm's. The demo city
 * already has trainings, a study and a technology under way, and the tests begin by changing or
 * ending these. Each order is mostly followed by a wait until the client shows its effect; then
 * realm.Clock jumps ahead, the game plays until the queues are empty, and Same compares whole
 * nodes of both seeds.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client leads a grown city's army on a realm. Whatever it orders, both sides have the same counts, times and levels afterwards.</summary>
public sealed class ArmyRoadTests : IDisposable
{
    /// <summary>
    /// The city's number is also written into node names such as "city101" and "c101", which have
    /// to change with it.
    /// </summary>
    private const int Home = 101, Halberdier = 17, Militia = 5, Caltrops = 52, Tower = 53;

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public ArmyRoadTests()
    {
        game = new(realm);
        game.UntilCity();
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    /// <summary>
    /// The realm's own seed is the measure, and the client's copy is held against it.
    /// </summary>
    private HashObject Theirs => realm.Player.Seed;
    private static HashObject Mine => GameMain.Instance.getSeed();

    /// <summary>What a client counts by itself, and what it is told.</summary>
    private void Same(params string[][] nodes)
    {
        game.Play(3);       // the news that follow every order
        // Goes through the realm's entries only: one that just the client has isn't noticed.
        foreach (var path in nodes)
            foreach (var (name, value) in Theirs.Children(path))
                Assert.True(value.Long() == Mine.At(path).Long(name), $"{string.Join('/', path)}/{name}: {value.Long()} there, {Mine.At(path).Long(name)} here");
        // Stocks may differ by up to 1,000 either way, where the counts above must be equal.
        foreach (var resource in (int[])[City.Food, City.Wood, City.Ore])
            Assert.InRange(Resource.Instance.getCountForType(resource, Home) - new City(realm.Player, Home).Stock(resource), -1000, 1000);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TrainingsOfTroopsAndDefences()
    {
        var queue = Barracks.Instance.Queue;
        // The training time depends on these bonuses. If it were read before the client has them,
        // it would differ from that of the order.
        game.Until("what the league is good for",
            () => SeasonLeagueMgr.Instance.GetTrainTroopBuff(GameMain.Instance.GetAllianceLeague()) > 0
                && HeroManager.Instance.GetHeroSkillAffectedRatio(0, HeroSkillAffectedProperty.Ground) > 0);
        var time = Barracks.Instance.trainTime(Militia, 300);
        Barracks.Instance.trainUnit(Militia, 300, 0, null);
        // Two trainings were there before, so the new one is third and stands at index 2.
        game.Until("the order", () => queue.GetTraiQueue().Length == 3);
        Assert.Equal(time, queue.GetTraiQueue()[2].needed);
        SameChain("training_queue", "t");

        var first = queue.First()!;
        // Those behind the first move up when it goes, so their times are compared again on both
        // sides.
        Barracks.Instance.removeTraining(first.id, Home, first.itemType, first.quant, first.endTime, first.startTime, first.needed, null);
        game.Until("the end of the first", () => queue.GetTraiQueue().Length == 2);
        SameChain("training_queue", "t");
        var faster = false;
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_TRAIN, 2, queue.First()!.id, queue.First(), () => faster = true);
        game.Until("an hourglass", () => faster);
        SameChain("training_queue", "t");
        Barracks.Instance.dismissDo(Halberdier, 100);

        Walls.Instance.removeFortifications(1, Home, Tower, 100, 0, 0, 0, null);
        game.Until("room on the walls", () => Walls.Instance.queue.GetTraiQueue().Length == 1);
        Walls.Instance.trainDefense(Caltrops, 10, 0, null);
        game.Until("the defences", () => Walls.Instance.queue.GetTraiQueue().Length == 2);
        SameChain("fortify_queue", "f");

        // The realm jumps 4,000 seconds at once, and the client gets 4,100 to see its queues end.
        realm.Clock.Pass(4000);
        game.Until("the end of all", () => queue.First() == null && Walls.Instance.queue.First() == null, 4100);
        Same(["units", "city101"], ["fortifications", "city101"], ["player"], ["items"]);

        // Looks at entries 1 to 3 that have status 1 on the realm, and lets their times differ by
        // two seconds at most.
        void SameChain(string node, string letter)
        {
            for (var id = 1; id <= 3; id++)
                foreach (var time in (string[])["ticker", "eta"])
                    if (Theirs.Int(node, "c101", letter + id, "status") == 1)
                        Assert.InRange(Theirs.Long(node, "c101", letter + id, time) - Mine.Long(node, "c101", letter + id, time), -2, 2);
        }
    }

    [Fact]
    public void StudiesAndTechnologies()
    {
        var study = Research.Instance.getItemAtQueue(0, Home);
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_RESEARCH,
            SpeedUp.Instance.getTotalGemCost(study!.timeRemaining),
            SpeedUp.Instance.getItemListString(study.timeRemaining), study.id);
        game.Until("the scholars", () => !Research.Instance.priv_isHaveActiveQueue(Home));
        // The upgrade takes the level to be reached, the time is asked with the level he has: from
        // level 5 it would be upgrade to 6 and time for 5.
        var level = Research.Instance.getMaxLevelForType(Constant.Research.TACTICS) + 1;
        var time = Research.getResearchAloneTime(Constant.Research.TACTICS, level - 1);
        Research.Instance.upgrade(Constant.Research.TACTICS, level);
        game.Until("a new study", () => Research.Instance.priv_isHaveActiveQueue(Home));
        Assert.Equal(time, Research.Instance.getItemAtQueue(0, Home)!.needed);
        // Nothing waits for this one; its level is compared with the other studies in "tech" at
        // the end.
        Research.Instance.instantResearch(Constant.Research.HEALING, Research.Instance.getMaxLevelForType(Constant.Research.HEALING) + 1);

        var raised = Technology.Instance.getFirstQueue()!;
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE, 4304, raised.id, raised, null);
        game.Until("the inventors", () => Technology.Instance.getFirstQueue() == null);
        Technology.Instance.upgradeTechnology(1020, 4);
        game.Until("a new technology", () => Technology.Instance.getFirstQueue() != null);
        Assert.Equal(Technology.Instance.GetTechnologySkillById(1020)!.time, Technology.Instance.getFirstQueue()!.needed);

        realm.Clock.Pass(100_000);
        game.Until("the end of both", () => !Research.Instance.priv_isHaveActiveQueue(Home) && Technology.Instance.getFirstQueue() == null, 100_100);
        Same(["tech"], ["technology"], ["player"], ["items"]);
    }

    [Fact]
    public void TroopsInOtherPlacesAndGemsOfTheWorkshop()
    {
        KeyValuePair<int, int>[] troops = [new(Militia, 50), new(Halberdier, 10)];
        // The client enters the healing with the id and times from the realm's reply, so both
        // count from the same start. The 50 and 10 troops give the 60 awaited next.
        VeskNet.reqDoHeal(Home, 0, false, "", troops, reply => HealQueue.Instance.AddQueue(reply.Int("queueId"), Home, reply.Long("startTime"), reply.Long("endTime"), troops));
        game.Until("the healing", () => HealQueue.Instance.TotalInHealCountInCurrentCity == 60);
        Action<OkFunc>[] orders =
        [
            ok => VeskNet.reqDoDismiss(Home, 0, false, "", troops, ok), ok => VeskNet.ReqDeployDefense(Home, troops, ok), ok => VeskNet.UseBonusTroopItem(2501, Home, ok),
            ok => WorkShop.Instance.reqRecipeStudy("3", ok), ok => WorkShop.Instance.reqRecipeCraft("3", ok),
        ];
        // The orders go one at a time, each after the answer to the one before. The flag is
        // declared inside the loop, so a late answer can't count for the next order.
        for (var i = 0; i < orders.Length; i++)
        {
            var answered = false;
            orders[i](_ => answered = true);
            game.Until($"the answer to order {i}", () => answered);
        }

        realm.Clock.Pass(4000);
        game.Until("the end of the healing", () => HealQueue.Instance.First(Home) == null, 4100);
        Same(["units", "city101"], ["hospital_data", "c101"], ["selective_defense", "c101"]);
        // Asked of the realm directly, since "items" isn't among the nodes compared above.
        Assert.Equal(51, Theirs.Int("items", "i42002"));
    }
}
