using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The whole client without a screen, playing on a realm. Time runs ahead for both: a second takes some milliseconds.</summary>
public sealed class RunningGame : IDisposable
{
    private const float Frame = 1 / 30f;
    /// <summary>Frames within which a machine with nothing else to do has answered.</summary>
    private const int Soon = 20;

    /// <summary>Real time for one answer, after which the game goes on without it.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly HttpWeb web = new();
    private readonly TestClock clock;
    private readonly TestRealm realm;
    /// <summary>An answer was waited for in vain. The next frames don't wait for it again, or a realm that hangs would hold up a test for hours.</summary>
    private bool isLate;
    private int waiting;
    private float sinceBeat;
    private RunningGame[] all;

    /// <param name="folder">The client's own one, when it outlives this run.</param>
    /// <param name="isPrompt">Answers come by frames, not when a thread has them; nobody looks at it.</param>
    /// <param name="isOwn">The realm is the player's own one, not a friend's.</param>
    public RunningGame(TestRealm realm, IPainter? painter = null, string? folder = null, bool isPrompt = false, bool isOwn = false)
    {
        Line = new(web);
        if (isPrompt) Prompt = new(Line);
        Client = new(Prompt ?? (IWeb)Line, folder);
        (this.realm, clock, all) = (realm, realm.Clock, [this]);
        Client.Stage.Gui = new(painter ?? new PassingPainter(new RecordingPainter()));
        Client.Stage.Clock.Real = 0;
        Launch.Game(realm.Realm.Address, isOwn);
        if (painter != null && !isPrompt) return;
        // Nobody looks: painting them would only take time.
        Stage.Pictures = TextureMgr.Instance.Painters = name => new NamedPicture(name, 100, 100);
        Stage.Objects.Forget();
    }

    public TestStage Client { get; }
    public TappedLine Line { get; }
    public PromptLine? Prompt { get; }
    /// <summary>Lets the frames pass while somebody films them.</summary>
    public Action<Stage, float>? Takes { get; set; }
    public Stage Stage => Client.Stage;

    /// <summary>What the client's log tells of failures.</summary>
    public IEnumerable<string> LoggedFaults
    {
        get
        {
            lock (Client.Log.Lines)
                return [.. Client.Log.Lines
                    .Where(line => line.Kind is LogKind.Exception or LogKind.Fatal or LogKind.Error or LogKind.Assert)
                    .Select(line => line.Text + line.Stack)];
        }
    }

    /// <summary>What clients have reported to the realm.</summary>
    public IEnumerable<string> Reports
    {
        get { lock (realm.Log) return [.. realm.Log.Where(line => line.StartsWith("a client reports", StringComparison.Ordinal))]; }
    }

    /// <summary>All that went wrong, but for answers that were lost on the way.</summary>
    public IEnumerable<string> Faults => LoggedFaults.Concat(Reports.Where(line => !line.Contains(" NET_ERROR ", StringComparison.Ordinal)));

    /// <summary>Runs frames until that holds; fails when it does not within so many seconds of the game.</summary>
    public void Until(string what, Func<bool> holds, double seconds = 60)
    {
        ComeForward();
        for (var end = Stage.Clock.Now + seconds; !holds();)
        {
            if (Stage.Clock.Now > end)
                throw new TimeoutException(
                    $"Not within {seconds} s: {what}; {Stage.Has<MenuMgr>()?.GetCurMenuName()} is in front.\nRefused: {string.Join(' ', realm.Realm.Journal.Visits.Where(visit => visit.Code != 0).Select(visit => $"{visit.Endpoint} {visit.Code}"))}\nShown: {string.Join(" | ", (Stage.Gui?.Drawn ?? []).Select(it => it.Text).Distinct().Take(40))}\n{string.Join('\n', Client.Log.Lines.TakeLast(20))}");
            Step();
        }
        Rest();
    }

    public void Play(double seconds)
    {
        ComeForward();
        for (var end = Stage.Clock.Now + seconds; Stage.Clock.Now < end;) Step();
        Rest();
    }

    public static ConfirmDialog? Question => (MenuMgr.Instance.GetCurMenu() as PopMenuComponent)?.GetPopMenu() as ConfirmDialog;

    /// <summary>Waits until the player is asked, and clicks yes or no.</summary>
    public void Answer(bool yes)
    {
        Until("the question", () => Question != null && MenuMgr.Instance.getState() == 3);
        (yes ? Question!.btnConfirm : Question!.btnCancel)!.Click();
    }

    /// <summary>Agrees when a question has come up.</summary>
    public void Agree()
    {
        if (Question != null && MenuMgr.Instance.getState() == 3) Answer(true);
    }

    /// <summary>The realm ends what it was asked, so that the test finds it at rest. An answer that a test holds back is not waited for.</summary>
    private void Rest() => Array.ForEach(all, game => game.Line.Rest(TimeSpan.FromSeconds(0.5)));

    /// <summary>Clients of one realm: from now on the time of all passes, whichever of them is played.</summary>
    public void PlayBeside(params RunningGame[] others)
    {
        all = [this, .. others];
        foreach (var other in others) other.all = all;
    }

    /// <summary>What this thread asks of the client is asked of this one.</summary>
    private void ComeForward() => (Stage.Current, Gui.Current) = (Stage, Stage.Gui!);

    /// <summary>What this one of two clients knows.</summary>
    public T Sees<T>(Func<T> look)
    {
        ComeForward();
        return look();
    }

    /// <summary>An order of this one of two players.</summary>
    public void Do(Action order)
    {
        ComeForward();
        order();
    }

    /// <summary>Until the player can play.</summary>
    public void UntilCity() => Until("the overlay over the city",
        () => Stage.Has<GameMain>() is { IsPushMainchrome: true, IsComeFromLoading: false } game && game.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);

    /// <summary>The next run, until the player can play again.</summary>
    public void Restart()
    {
        GameMain.Instance.restartGame();
        Play(0.1);
        UntilCity();
    }

    /// <summary>One frame, with the input that the stage was told before it.</summary>
    public void Step()
    {
        // A busy machine answers late: the game's time stands still until the realm has, so that nothing is late in the game.
        if (!clock.IsWaitedFor) foreach (var game in all) game.isLate = !game.Line.Rest(game.isLate ? TimeSpan.Zero : Patience);
        clock.Pass(Frame);
        foreach (var game in all)
        {
            game.ComeForward();
            game.Prompt?.Pass();
            game.Stage.Clock.Real += Frame;
            if (game.Takes is { } take) take(game.Stage, Frame);
            else game.Stage.Step(Frame);
            game.Stage.Input.Next();
        }
        ComeForward();
        if ((sinceBeat += Frame) >= 2 && realm.Realm.Push.Lines.Count > 0)
        {
            sinceBeat = 0;
            realm.Realm.Beat();         // as the realm does by itself in real time
        }
        if (Prompt != null && Stage.Has<GameMain>() is { IsComeFromLoading: false })
        {
            // The answer is there, but on a busy machine no thread has read it yet.
            waiting = Prompt.IsQuiet && Stage.One<NetState>().UnderWay > 0 ? waiting + 1 : 0;
            if (waiting > 2) Thread.Sleep(Math.Min(waiting, Soon));
            return;
        }
        // What has been answered is still read; what a test holds back takes real time.
        waiting = Array.Exists(all, game => game.Stage.One<NetState>().UnderWay > 0) ? waiting + 1 : 0;
        Thread.Sleep(waiting == 0 ? 1 : waiting < Soon ? 5 : (int)(Frame * 1000));
    }

    /// <summary>The scene to which the player is on his way is lost; or it comes late, for the machine stands still until nobody waits for it any more.</summary>
    public void WaitInVain(int scene, bool isLate)
    {
        const float TooLong = 16;
        Until("the way there", () => GameMain.Instance.IsOnItsWay(scene));
        if (isLate)
        {
            clock.Pass(TooLong);
            Stage.Clock.Real += TooLong;
            Stage.Step(TooLong);
        }
        else
        {
            Step();
            Stage.ForgetComing();
            Play(TooLong);
        }
        Play(1);
    }

    /// <summary>Whatever was played: the realm must have known all that the client asked.</summary>
    public void Dispose()
    {
        Stage.Current = Stage;      // the runner may end a test on another thread
        NewSocketNet.Instance.Close();
        Client.Dispose();
        web.Dispose();
        var unknown = realm.Realm.Journal.Visits.Where(visit => visit.Code == Refusal.Unknown).Select(visit => visit.Endpoint).Distinct();
        if (string.Join(' ', unknown) is { Length: > 0 } names) throw new InvalidOperationException("The realm does not know " + names);
    }
}
