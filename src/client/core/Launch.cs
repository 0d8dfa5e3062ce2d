using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where the program hands over to the client.</summary>
public static class Launch
{
    /// <summary>Starts the game on this thread's stage. Without a server it plays where the connection file says.</summary>
    public static void Game(Uri? server)
    {
        var connection = Connection.Instance;
        if (server != null) (connection.SubDomain, connection.MainDomain) = (server.AbsoluteUri.TrimEnd('/') + "/w", "/");
        Prepare();
        new SceneObject("Loading").Add<PlainScene>();
    }

    /// <summary>Shows one screen alone, in the state of that name; an empty name stands for its first.</summary>
    public static void Screen(string screen, string state)
    {
        Prepare();
        ScreenStates.Show(screen, state);
    }

    private static void Prepare()
    {
        var stage = Stage.Current;
        var painted = new PaintedPictures(Path.Combine(stage.Services.Files.Cache, "pictures"), line => stage.Services.Log.Write(LogKind.Warning, line));
        ContentObjects.Prepare(stage, painted.Find);
    }
}

/// <summary>A sheet with the game's name and where it is played.</summary>
internal sealed class PlainScene : Component
{
    private readonly Skin skin = Skin.Warm();

    protected override void OnGui()
    {
        Gui.Current.Paint(new(0, 0, 640, 960), new(""), skin.Box, StyleLook.Normal);
        Gui.Current.Label(new(0, 380, 640, 60), new("Highmarch"), skin.Title);
        Gui.Current.Label(new(60, 460, 520, 60), new(Connection.Instance.SubDomain), skin.Label);
    }
}
