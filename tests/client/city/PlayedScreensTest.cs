using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The base of tests that click their way through the city's screens, before a server that the test speaks for.</summary>
public abstract class PlayedScreensTest : NetTest
{
    private readonly Pointer player;

    protected PlayedScreensTest()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        new SceneObject("Errors").Add<ErrorsInFront>();
        GameMain.unixtime = 1_000_000;
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
    }

    protected static string Top => MenuMgr.Instance.GetCurMenuName();
    protected IEnumerable<string> Requests => Server.Asked.Select(request => request.Endpoint);
    protected string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text).Where(text => text.Length > 0)];
    protected static string Text(string key) => Datas.getArString(key);

    protected void Frames(int count = 60)
    {
        for (; count > 0; count--) player.Frame();
    }

    protected void Play(string track)
    {
        player.Play(track);
        Frames();
    }

    /// <summary>Without waiting for what comes of it.</summary>
    protected void Click(System.Numerics.Vector2 at) => player.Click(at);

    protected void Press(string text)
    {
        player.ClickOn(text);
        Frames();
    }

    /// <summary>Clicks the first field to write in, and plays keys there.</summary>
    protected void Write(string track)
    {
        player.Click(Stage.Gui!.Drawn.First(it => it.Widget is InputText).Area.Center);
        player.Play(track);
        Frames(5);
    }

    protected void Open(string screen, object? param, string transition = "trans_immediate")
    {
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(5);
        MenuMgr.Instance.PushMenu(screen, param, transition);
        Frames();
    }
}
