/*
 * Runs a client against a realm whose clock stands shortly before midnight, and lets things end
 * while the page that shows them is open. The constructor brings the game to the city and past its
 * first news. Each test then opens a page or gives an order, moves the time or changes the realm
 * without telling the client, and waits for the words that the player reads. Most of the checks go
 * through Shows, which searches the text drawn on the stage.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A page is open in the second in which its day or its season ends.</summary>
public sealed class OverTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public OverTests()
    {
        // Leaves 100 seconds of the day: at 10:00:00, which is second 36,000, it passes 50,300 and
        // arrives at 23:58:20. This comes before the game starts, so that the client never sees
        // the jump.
        realm.Clock.Pass(Day - realm.Clock.GetUtcNow().TimeOfDay.TotalSeconds - 100);
        game = new(realm);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
        game.Play(35);      // the first news have come
    }

    public void Dispose()
    {
        // The game goes first, since it runs on the realm.
        game.Dispose();
        realm.Dispose();
    }

    /// <summary>
    /// Worked out anew at each use, because starting the game has already used up part of the 100
    /// seconds.
    /// </summary>
    private double UntilMidnight => Day - realm.Clock.GetUtcNow().TimeOfDay.TotalSeconds;
    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

    [Fact]
    public void AnOpenPageShowsTheNewDaysTasksAtOnce()
    {
        MenuMgr.Instance.PushMenu("Mission", "daily");
        game.Play(UntilMidnight - 4);
        GameMain.Instance.seedUpdate(false);        // the next news would come half a minute later
        // From four seconds before midnight to one second before it. The next six seconds end five
        // seconds into the new day, long before the ordinary news.
        game.Play(3);
        var before = Tasks();
        game.Play(6);
        Assert.Empty(Tasks().Intersect(before));
        Assert.Empty(game.Faults);

        // Tasks that can be claimed are left out, so the comparison is between those still to be
        // done on either day.
        static List<int> Tasks() => [.. DailyQuestManager.Instance.UnclaimedQuests.Where(task => !task.CanClaim).Select(task => task.Id)];
    }

    /// <summary>His press comes before the news do.</summary>
    [Fact]
    public void WhoPressesInThatSecondReadsThatItIsOver()
    {
        MenuMgr.Instance.PushMenu("Mission", "daily");
        game.Play(2);
        // An id 20 below that of the first task shown is none that the realm still takes, which
        // spares the test the wait for midnight.
        DailyQuestManager.Instance.ReqClaimQuestReward(DailyQuestManager.Instance.Quests[0].Id - 20, null);
        game.Until("the answer", () => Shows("That is over by now."));
        game.Play(1);
        new Pointer(game.Stage, 1 / 30f).ClickOn("OK");
        game.Until("the whole state", () => !GameMain.isUpdateSeed, 5);
    }

    /// <summary>The realm has other tasks by now: the page offers these, and a question about an old one gets an answer.</summary>
    [Fact]
    public void TheSeasonsPageDoesNotKeepWhatIsGone()
    {
        MenuMgr.Instance.mainChrom!.OpenPassMissionMenu();
        game.Until("the season", () => Shows("Tasks"));
        game.Play(1);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Tasks");
        game.Until("its tasks", () => Shows("Exchange"));
        var old = PassMissionQuestManager.Instance.GetRandomQuests()[0].Id;
        realm.Realm.Do(turn =>
        {
            var season = Season.Of(turn, turn.Player(1)!);
            // The task is exchanged on the realm alone. The odd target of 12,345 can be recognised
            // on the page once the news have brought it.
            season.Replace(season.Task(old)).Set(12_345, "targetValue");
        });
        game.Play(35);
        Assert.True(Shows("12,345"));
        // The client asks with the id it knew before, which the realm has given up.
        PassMissionQuestManager.Instance.RefreshRandomQuest(old);
        game.Until("a word", () => Shows("That is over by now."));
        Assert.Empty(game.Faults);
    }

    /// <summary>The machine slept: the troops are trained, and he still sees them in training.</summary>
    [Fact]
    public void WhoHurriesWhatIsDoneReadsSoAndSeesWhatHasCome()
    {
        var ordered = false;
        Barracks.Instance.trainUnit(5, 600, 0, () => ordered = true);
        game.Until("the order", () => ordered);
        var job = Barracks.Instance.Queue.GetTraiQueue()[^1];
        var (before, item) = (Barracks.Instance.getUnitCountForType(5, job.cityId), MyItems.Instance.countForItem(1));
        // Moves the realm one second past the end of the training. The client's own list still
        // holds the job, so it can be hurried.
        realm.Clock.Pass(job.endTime - realm.Realm.Now + 1);
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_TRAIN, 1, job.id, job, null);
        game.Until("the answer", () => Shows("That is over by now."));
        game.Play(1);
        new Pointer(game.Stage, 1 / 30f).ClickOn("OK");
        game.Until("the troops", () => Barracks.Instance.getUnitCountForType(5, job.cityId) >= before + 600, 10);
        // The hourglass was refused, so it must still be there, on top of the 600 troops that have
        // come.
        Assert.Equal(item, MyItems.Instance.countForItem(1));
    }

    /// <summary>They have fallen, and he has not heard of it yet.</summary>
    [Fact]
    public void WhoHasLostTheTroopsThatAQuestAsksForReadsSo()
    {
        const int quest = 1092, militia = 5;
        Open(GameMain.Instance.getSeed());
        // Both sides get the quest opened, but the realm alone loses the troops. The client
        // therefore lets the claim pass, and the realm has to turn it down.
        realm.Change(player =>
        {
            Open(player.Seed);
            player.Seed.Set(0, "units", "city101", "unt5");
        });
        Quests.Instance.initQuestData();
        Assert.True(Quests.Instance.getReward(quest, null));
        game.Until("the answer", () => Shows("You no longer have"));
        game.Play(1);
        new Pointer(game.Stage, 1 / 30f).ClickOn("OK");
        game.Until("the news", () => Barracks.Instance.getUnitCountForType(militia, 101) == 0, 5);

        static void Open(HashObject seed)
        {
            // Quest 1092 counts as open once 1091 is marked as claimed and its own mark is gone.
            seed.Set("1", "quests", "q1091");
            seed.At("quests")!.Remove("q1092");
        }
    }

    /// <summary>What he could have claimed turns grey, and he reads where it has gone.</summary>
    [Fact]
    public void AWheelThatHasGoneTellsWhereItsGiftsAre()
    {
        var wheel = EventCalendar.Of(EventCalendar.Wheel, realm.Realm.Now);
        MenuMgr.Instance.PushMenu("WheelGameMenu", new WheelPages(wheel.Id, HasGifts: true, HasRanking: true));
        game.Until("its gifts", () => Shows("The more often you turn the wheel"));
        Assert.True(Shows("Claim"));
        // The stage's clock must be moved first: once the realm's has passed, the difference would
        // be zero and the client would stay behind.
        game.Stage.Clock.Real += wheel.End - realm.Realm.Now;
        realm.Clock.Pass(wheel.End - realm.Realm.Now);
        game.Until("a word", () => Shows("comes to you by mail"), 40);
    }

    [Fact]
    public void DaysAndRoundsEndOnABeat() =>
        Assert.All((int[])[.. EventCalendar.Center, EventCalendar.Wheel, EventCalendar.Museum, EventCalendar.Monsters, EventCalendar.Tournament, EventCalendar.WorldBoss], kind =>
        {
            var round = EventCalendar.Of(kind, realm.Realm.Now);
            // Start, end and end of the rewards must each be a whole multiple of the beat, with no
            // remainder.
            Assert.All((long[])[round.Start, round.End, round.RewardEnd], second => Assert.Equal(0, second % EventCalendar.Beat));
        });
}
