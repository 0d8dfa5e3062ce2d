using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// PERF: plays the way into the game on a stage that nobody sees, on a thread of its own, with sample data. Most of what a first time takes is the runtime's
/// work, which loads classes and links code, once for the whole program: the frame in which the player comes there finds that done.
/// </summary>
internal static class Rehearsal
{
    private const int MostFrames = 200;
    /// <summary>Seconds of a frame there: few are enough to open a screen and draw it.</summary>
    private const float Beat = 1 / 20f;

    /// <param name="files">Those of the stage that is seen. Nothing of the player's is read or changed.</param>
    public static void Begin(IFiles files) => new Thread(() => Play(files)) { IsBackground = true, Name = "Rehearsal" }.Start();

    private static void Play(IFiles files)
    {
        var data = Path.Combine(files.Cache, "rehearsal");
        try
        {
            Aside.GiveWay();
            if (Directory.Exists(data)) Directory.Delete(data, true);       // the program was closed meanwhile
            Directory.CreateDirectory(data);
            Play(Stage.Current = new() { Services = EmptyHouse.Of(files, data) });
            Directory.Delete(data, true);
        }
        catch (Exception)
        {
            // Only time is lost. What fails here fails where it is seen, too, and is told there.
        }
    }

    /// <summary>Plays all on the stage of this thread. False when it comes to no end.</summary>
    internal static bool Play(Stage stage)
    {
        using var painter = new SkiaPainter();
        using var surface = SKSurface.Create(new SKImageInfo(640, 960, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var picture = new DrawnPicture(64, 64, static canvas => canvas.Clear(SKColors.Gray));
        stage.Gui = new(painter);
        stage.Window = new(-320, 0, 1280, 960);     // a wide window shows more
        ContentObjects.Prepare(stage, _ => picture);
        PrivacyPolicyMenu.GoOnUnasked();
        var screens = new SceneObject("Rehearsal");
        screens.Add(stage.Objects.Classes.Find("RehearsedScreens")!);
        for (var frame = 0; screens.Alive && frame < MostFrames; frame++) stage.Step(Beat, surface.Canvas);
        return !screens.Alive;
    }
}
