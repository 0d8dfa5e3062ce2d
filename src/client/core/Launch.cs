using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where the program hands over to the client.</summary>
public static class Launch
{
    /// <summary>Starts the game on this thread's stage. Without a server it plays where the connection file says.</summary>
    /// <param name="isOwn">Whether the server is this program's own realm.</param>
    public static void Game(Uri? server, bool isOwn = false)
    {
        var connection = Connection.Instance;
        if (server != null) (connection.SubDomain, connection.MainDomain) = (server.AbsoluteUri.TrimEnd('/') + "/w", "/");
        Prepare();
        Datas.PlayOn(isOwn ? "" : connection.SubDomain + connection.MainDomain);
        Stage.Current.Load("scenes/Splash");
    }

    /// <summary>Shows one screen alone, in the state of that name; an empty name stands for its first.</summary>
    public static void Screen(string screen, string state)
    {
        Prepare();
        ScreenStates.Show(screen, state);
    }

    /// <summary>Writes the first version of a new screen's file from its class, and tells where. No file is overwritten.</summary>
    public static string Draft(string screen, string content)
    {
        Prepare();
        var objects = Stage.Current.Objects;
        bool IsScreen(string name) => typeof(WYXMenu).IsAssignableFrom(objects.Classes.Find(name));
        if (!IsScreen(screen)) throw new PlainError($"There is no screen class {screen}.{NearNames.Hint(screen, objects.Classes.Components.Where(IsScreen))}");
        var path = Path.Combine(content, "objects", "menu", screen + ".xml");
        if (File.Exists(path)) throw new PlainError($"{screen} has a file already: {path}. Move it away to begin anew.");
        SafeFile.Write(path, FirstVersion.Of(objects.Classes.Find(screen)!, objects));
        return path;
    }

    /// <summary>The loading screen on an empty stage: the first one, and each after a restart.</summary>
    internal static void Begin()
    {
        Stage.Current.Clear();
        Stage.Current.Load("scenes/Loading");
    }

    /// <summary>
    /// PERF: reads what every start needs first, while the window opens and nobody uses the stage's files yet: which classes they may name, and who
    /// paints which picture. On any thread; without it the first frame of the game takes longer.
    /// </summary>
    /// <param name="rehearsed">Whether the whole game is about to begin, and is rehearsed meanwhile.</param>
    public static void ReadAhead(Stage stage, bool rehearsed)
    {
        stage.Set(Pictures(stage));
        ContentObjects.AddClasses(stage);
        _ = stage.Objects.Classes.Names;
        // Nothing is done with these, but the first message and the first database take long.
        _ = _Global.SerializePBMsg2Base64Str(new PBMsgHeader());
        var passing = new DBAccess();
        passing.OpenDB(":memory:");
        passing.CloseDB();
        if (rehearsed) Rehearsal.Begin(stage.Services.Files);       // last: the first database leaves a timer, which holds the stage of its thread for ever
    }

    private static PaintedPictures Pictures(Stage stage) =>
        new(Path.Combine(stage.Services.Files.Cache, "pictures"), line => stage.Services.Log.Write(LogKind.Warning, line));

    private static void Prepare()
    {
        var stage = Stage.Current;
        var painted = stage.Has<PaintedPictures>() ?? Pictures(stage);
        ContentObjects.Prepare(stage, painted.Find);
        if (stage.Gui is { Sides: var sides }) (sides.Frame, sides.Post) = (stage.Pictures("window_boards"), stage.Pictures("window_post"));
        GestureController.MouseSupport = true;
    }
}
