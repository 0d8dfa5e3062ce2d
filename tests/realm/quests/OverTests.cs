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
        realm.Clock.Pass(Day - realm.Clock.GetUtcNow().TimeOfDay.TotalSeconds - 100);
        game = new(realm);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
        game.Play(35);      // the first news have come
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private double UntilMidnight => Day - realm.Clock.GetUtcNow().TimeOfDay.TotalSeconds;
    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

    [Fact]
    public void AnOpenPageShowsTheNewDaysTasksAtOnce()
    {
        MenuMgr.Instance.PushMenu("Mission", "daily");
        game.Play(UntilMidnight - 4);
        GameMain.Instance.seedUpdate(false);        // the next news would come half a minute later
        game.Play(3);
        var before = Tasks();
        game.Play(6);
        Assert.Empty(Tasks().Intersect(before));
        Assert.Empty(game.Faults);

        static List<int> Tasks() => [.. DailyQuestManager.Instance.UnclaimedQuests.Where(task => !task.CanClaim).Select(task => task.Id)];
    }

    /// <summary>His press comes before the news do.</summary>
    [Fact]
    public void WhoPressesInThatSecondReadsThatItIsOver()
    {
        MenuMgr.Instance.PushMenu("Mission", "daily");
        game.Play(2);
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
            season.Replace(season.Task(old)).Set(12_345, "targetValue");
        });
        game.Play(35);
        Assert.True(Shows("12,345"));
        PassMissionQuestManager.Instance.RefreshRandomQuest(old);
        game.Until("a word", () => Shows("That is over by now."));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void DaysAndRoundsEndOnABeat() =>
        Assert.All((int[])[.. EventCalendar.Center, EventCalendar.Wheel, EventCalendar.Museum, EventCalendar.Monsters, EventCalendar.Tournament, EventCalendar.WorldBoss], kind =>
        {
            var round = EventCalendar.Of(kind, realm.Realm.Now);
            Assert.All((long[])[round.Start, round.End, round.RewardEnd], second => Assert.Equal(0, second % EventCalendar.Beat));
        });
}
