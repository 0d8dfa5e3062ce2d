using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A client that has just selected a server, and whose frames pass when the test wants it.</summary>
public abstract class NetTest : IDisposable
{
    private readonly TestStage test;

    protected NetTest()
    {
        test = new(Server);
        ContentObjects.Prepare(Stage, name => new NamedPicture(name, 10, 10));
        Stage.Gui = new(new RecordingPainter());
        Stage.Objects.Make("MenuMgr");
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        _ = GameMain.Instance;
        VeskNet.SetSelectServer("http://localhost/w", "/");
        Connect();
    }

    /// <summary>What each start of the game does before it can ask the server.</summary>
    protected static void Connect()
    {
        VeskNet.init("device-one", new SceneObject("Host").Add<Host>());
        VeskNet.setInLoadingScene(false);
    }

    protected FakeServer Server { get; } = new();
    protected Stage Stage => test.Stage;
    protected TestLog Log => test.Log;
    protected TestFiles Files => test.Files;
    protected MemorySettings Settings => test.Settings;
    protected TestSound Sound => test.Sound;
    /// <summary>What the callbacks of <see cref="Ok"/> and <see cref="Error"/> heard.</summary>
    protected string Heard { get; private set; } = "";

    protected OkFunc Ok => reply => Heard += "ok " + _Global.GetString(reply["n"]);
    protected ErrorFunc Error => error => Heard += "error " + string.Join('|', error);

    /// <summary>What the player reads, "" when no dialog is open.</summary>
    protected static string Dialog => ErrorMgr.Instance.IsShow() ? ErrorMgr.Instance.m_errorDialog.errorMsg!.txt : "";

    /// <summary>Reports that reached the server, by their codes.</summary>
    protected string Reports => string.Join(' ', Server.Asked.Where(request => request.Endpoint == "clientErrLogs.php").Select(request => request.Fields["error_code"]));

    /// <summary>Frames until all that was asked is answered and handled. The server answers at once, so it takes a few; what a test held back comes by another thread.</summary>
    protected void Settle(float frame = 0.02f)
    {
        for (var i = 0; i < 10; i++) Stage.Step(frame);
        for (var i = 0; i < 500 && Stage.One<NetState>().UnderWay > 0; i++)
        {
            Thread.Sleep(10);
            Stage.Step(0);
        }
        Assert.Equal(0, Stage.One<NetState>().UnderWay);
    }

    public void Dispose()
    {
        Stage.Current = Stage;      // tests may end on another thread than they ran on
        VeskNet.free();
        test.Dispose();
        GC.SuppressFinalize(this);
    }

    private sealed class Host : Component;
}
