using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A new ruler taps only what the light marks, and comes from the story to his own first goal.</summary>
public sealed class FirstLessonTests : IDisposable
{
    private const int Home = 101, Last = 9999;
    /// <summary>So many frames pass before anybody taps what he sees.</summary>
    private const int Glance = 10, Long = 1050;
    /// <summary>In the middle of each lesson.</summary>
    private static readonly int[] Leaves = [303, 305, 403, 603, 704, 904, 1002, 1102, 1203, 1302];
    private static readonly RectF Screen = new(0, 0, 640, 960);

    private TestRealm realm = new(options => options with { Tutorial = 0 });
    private readonly List<int> steps = [], plots = [];

    public void Dispose() => realm.Dispose();

    private static FTEMgr Lessons => FTEMgr.Instance!;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void EachWayLeadsToTheEnd(int way)
    {
        Begin(way);
        using var game = new RunningGame(realm);
        Learn(game);
        Assert.Equal(FTEMgr.Way(101).Order(), steps.Append(Last).Distinct().Order());
        Ruled(game);
        GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);        // one way ends in the fields
        game.UntilCity();
        game.Restart();
        Ruled(game);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoIsTornAwayGoesOnWhereHeWas()
    {
        using var game = new RunningGame(realm);
        Learn(game, leaves: true);
        Ruled(game);
        Assert.Empty(game.Faults);
    }

    /// <summary>The scenes stand as the tutorial needs them, whatever he who played here before had made of them.</summary>
    [Fact]
    public void TheLightFindsItsTargetInALargeWindowAfterSomebodyHasLookedClosely()
    {
        using var game = new RunningGame(realm);
        game.Stage.Window = new(-533, 0, 1706, 960);
        Datas.Instance.setCityScale(8);
        Datas.Instance.setFieldScale(8);
        Learn(game);
        Assert.Equal([302, 601, 901], plots);
        Assert.Empty(game.Faults);
    }

    /// <summary>Jobs end by themselves while he looks at the screen that would hasten them.</summary>
    [Fact]
    public void WhoTakesHisTimeMissesNothing()
    {
        using var game = new RunningGame(realm);
        Learn(game, lingers: 1002);
        Ruled(game);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoSkipsItHasLearnedAsMuch()
    {
        using var game = new RunningGame(realm);
        game.Until("the story", () => Lessons is { curStep: 101, View: not null });
        Lessons.handleItemAction(FTEConstant.Action.SkipToEnd, null);
        game.Until("the end", () => Lessons.isAllowContentTouch);
        Ruled(game);
        Assert.Empty(game.Faults);
    }

    /// <summary>The story is over within seconds, and who comes back to the first speaker has not even seen it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheFirstSpeakerCanBeSkippedToo(int restarts)
    {
        using var game = new RunningGame(realm);
        for (var run = 0; run <= restarts; run++)
        {
            game.Until("the first speaker", () => Lessons is { curStep: 201, View: not null });
            game.Play(3);
            if (run < restarts) GameMain.Instance.restartGame();
            game.Play(0.1);
        }
        Skip(game, new(game.Stage, 1 / 30f));
        game.Until("the end", () => Lessons.isAllowContentTouch);
        Ruled(game);
        Assert.Empty(game.Faults);
    }

    /// <summary>Whoever has an account on another machine need not learn all this first: in the city, while a roof is built, on a page, while a study runs.</summary>
    [Theory]
    [InlineData(301)]
    [InlineData(305)]
    [InlineData(403)]
    [InlineData(1001)]
    [InlineData(1204)]
    public void SoCanWhoeverSpeaksLater(int step)
    {
        using var game = new RunningGame(realm);
        Learn(game, skips: step);
        Assert.InRange(steps[^2], step, step + 99);      // no lesson after this one
        Ruled(game);
        Assert.Empty(game.Faults);
    }

    /// <summary>The realm has given him all the first time; its answers were lost.</summary>
    [Fact]
    public void WhoIsNotHeardAtTheEndTriesTwiceMoreAndStartsAgain()
    {
        using var game = new RunningGame(realm);
        game.Until("the story", () => Lessons is { curStep: 101, View: not null });
        game.Play(1);
        game.Line.ChangeText("fte.php", _ => """{"ok":false,"error_code":7,"msg":"?"}""", 3);
        Lessons.handleItemAction(FTEConstant.Action.SkipToEnd, null);
        foreach (var button in (string[])["Try again", "Try again", "Restart"])
        {
            game.Until(button, () => ErrorMgr.Instance.IsShow() && ErrorMgr.Instance.m_errorDialog!.btnConfirm!.txt == button);
            game.Play(1);
            ErrorMgr.Instance.m_errorDialog!.btnConfirm!.Click();
            game.Play(0.2);
        }
        game.UntilCity();
        Assert.True(Lessons.isAllowContentTouch);
        Ruled(game);
    }

    /// <summary>His first "Try again" is heard, but what he was given had been told by the answer that was lost.</summary>
    [Fact]
    public void WhoIsHeardTheSecondTimeSeesWhatHeWasGiven()
    {
        using var game = new RunningGame(realm);
        game.Until("the story", () => Lessons is { curStep: 101, View: not null });
        game.Play(1);
        game.Line.ChangeText("fte.php", _ => "lost", 1);
        Lessons.handleItemAction(FTEConstant.Action.SkipToEnd, null);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShow());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog!.btnConfirm!.Click();
        game.Until("the end", () => Lessons.isAllowContentTouch);
        Ruled(game);
        Assert.Equal(realm.Player.Gems(), Payment.Instance.Gems);
    }

    private void Begin(int way)
    {
        if (way == 0) return;
        realm.Dispose();
        realm = new(options => options with { Tutorial = way });
    }

    private void Learn(RunningGame game, bool leaves = false, int lingers = 0, int skips = 0)
    {
        var pointer = new Pointer(game.Stage);
        var (left, seen) = (0, 0);
        game.Until("the last step", () =>
        {
            if (FTEMgr.Instance is not { isForbiddenMenuMgrEvent: true, View: { } view }) return FTEMgr.Instance is { isAllowContentTouch: true };
            var step = Lessons.curStep;
            if (steps.LastOrDefault() != step) steps.Add(step);
            if (leaves && step > left && Leaves.Contains(step))
            {
                left = step;
                GameMain.Instance.restartGame();
                return false;
            }
            if (skips == step)
            {
                skips = 0;
                game.Play(1);
                Skip(game, pointer);
                return false;
            }
            seen = view.Offered != null && MenuMgr.Instance.getState() == 3 && !ErrorMgr.Instance.IsShow() ? seen + 1 : 0;
            if (seen < Glance || view.Offered is not { } offered) return false;
            seen = step == lingers ? -Long : 0;
            lingers = step == lingers ? 0 : lingers;
            if (seen < 0) return false;
            Check(step, view, offered);
            pointer.Click(offered.rect.Center);
            return false;
        }, 900);
    }

    /// <summary>
    /// First he meant only what was being said, and taps on beside the question. Then he takes his time for the answer, and the lesson goes on meanwhile.
    /// </summary>
    private static void Skip(RunningGame game, Pointer pointer)
    {
        var (skip, step) = (Datas.getArString("Common.Skip"), Lessons.curStep);
        pointer.ClickOn(skip);
        if (Lessons.View!.Offered is { rect: var below }) pointer.Click(new(below.Right - 10, below.Bottom - 10));
        game.Play(1);
        Assert.Equal((step, true), (Lessons.curStep, ErrorMgr.Instance.IsShow()));
        ErrorMgr.Instance.m_errorDialog.OnCloseClick();
        game.Play(1);
        Assert.Equal((step, false), (Lessons.curStep, ErrorMgr.Instance.IsShow()));
        pointer.ClickOn(skip);
        game.Play(20);
        pointer.ClickOn(skip);
    }

    /// <summary>What is to be tapped is there, in the window and under the light.</summary>
    private void Check(int step, FTEStepView view, SimpleButton offered)
    {
        Assert.True(Stage.Current.Window.Contains(offered.rect.Center) && offered.rect is { Width: >= 10, Height: >= 10 }, $"step {step}: {offered.rect}");
        if (offered is FTENPCNextButton || view.Lit is not { } lit) return;
        Assert.True(lit.Contains(offered.rect.Center) && lit.Width < offered.rect.Width + 30, $"step {step}: the light lies at {lit}, the button at {offered.rect}");
        if (_Global.INT32(FTEConstant.StepRecord(step)!["focusSlotId"]) is > 0 and var plot)
        {
            plots.Add(step);
            var at = GameMain.Instance.getSlotScreenPos(plot) is var low ? low with { Y = Screen.Height - low.Y } : default;
            Assert.True(lit.Contains(at), $"step {step}: the light lies at {lit}, plot {plot} at {at}");
        }
        if (StepPlaces.Of(step) is { } path)
            Assert.True(ScreenPath.Place(path) is { } place && lit.Contains(place.Center), $"step {step}: {path} is at {ScreenPath.Place(path)}, the light at {lit}");
    }

    /// <summary>Client and realm know the same ruler, and the main screen tells his next goal.</summary>
    private void Ruled(RunningGame game)
    {
        game.Play(5);
        var (here, there) = (GameMain.Instance.getSeed(), realm.Player.Seed);
        Assert.Equal(Buildings(there), Buildings(here));
        Assert.Equal("0:1 11:1 1:2 5:1", Buildings(here));
        foreach (var path in (string[])["xp.lvl", "player.title", "player.might", "tech.tch1", "fte.completed"])
            Assert.Equal((path, _Global.GetString(there.At(path.Split('.')))), (path, _Global.GetString(here.At(path.Split('.')))));
        Assert.Equal(Claimed(there), Claimed(here));
        Assert.Equal("q1051 q11002 q1111 q2011 q6010 q999020", Claimed(here));
        foreach (var item in (int[])[1, 2, 111, 121, 131, 141, 922, 923, 10020]) Assert.Equal((item, realm.Player.Items(item)), (item, (long)MyItems.Instance.countForItem(item)));
        Assert.Equal((Datas.getArString("questObjectives.q1000"), false),
            (MenuMgr.Instance.mainChrom!.missionBalloon!.balloon!.txt, MenuMgr.Instance.mainChrom.missionBalloon.buttonClaim!.visible));
    }

    private static string Buildings(HashObject seed) =>
        string.Join(' ', seed.At("buildings", "city" + Home)!
            .Select(slot => $"{_Global.GetString(slot.Value["a0"])}:{_Global.GetString(slot.Value["a1"])}")
            .Order(StringComparer.Ordinal));

    private static string Claimed(HashObject seed) =>
        string.Join(' ', seed["quests"]!.Where(quest => _Global.INT32(quest.Value) == 1).Select(quest => quest.Key).Order(StringComparer.Ordinal));
}
