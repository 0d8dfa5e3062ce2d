using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The whole client without a screen, playing on a realm. Its time runs ahead: a second takes some milliseconds.</summary>
public sealed class RunningGame : IDisposable
{
    private const float Frame = 1 / 30f;

    private readonly HttpWeb web = new();

    public RunningGame(TestRealm realm, IPainter? painter = null)
    {
        Client = new(web);
        Client.Stage.Gui = new(painter ?? new RecordingPainter());
        Client.Stage.Clock.Real = 0;
        Launch.Game(realm.Realm.Address);
        if (painter != null) return;
        Stage.Pictures = name => new NamedPicture(name, 100, 100);      // nobody looks: painting them would only take time
        Stage.Objects.Forget();
    }

    public TestStage Client { get; }
    public Stage Stage => Client.Stage;

    /// <summary>What the log tells of failures.</summary>
    public IEnumerable<string> Faults
    {
        get { lock (Client.Log.Lines) return [.. Client.Log.Lines.Where(line => line.Kind is LogKind.Exception or LogKind.Error or LogKind.Assert).Select(line => line.Text + line.Stack)]; }
    }

    /// <summary>Runs frames until that holds; fails when it does not within so many seconds of the game.</summary>
    public void Until(string what, Func<bool> holds, double seconds = 60)
    {
        for (var end = Stage.Clock.Now + seconds; !holds();)
        {
            if (Stage.Clock.Now > end) throw new TimeoutException($"Not within {seconds} s: {what}.\n{string.Join('\n', Client.Log.Lines.TakeLast(20))}");
            Step();
        }
    }

    public void Play(double seconds)
    {
        for (var end = Stage.Clock.Now + seconds; Stage.Clock.Now < end;) Step();
    }

    /// <summary>Until the player can play.</summary>
    public void UntilCity() => Until("the overlay over the city",
        () => Stage.Has<GameMain>() is { IsPushMainchrome: true, IsComeFromLoading: false } game && game.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);

    private void Step()
    {
        Stage.Clock.Real += Frame;
        Stage.Step(Frame);
        Thread.Sleep(Stage.One<NetState>().UnderWay > 0 ? 5 : 1);   // a busy machine answers late: time must not run away from it
    }

    public void Dispose()
    {
        NewSocketNet.Instance.Close();
        Client.Dispose();
        web.Dispose();
    }
}
