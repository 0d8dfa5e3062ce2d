using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Realm.Tests;
using SDL;

namespace Highmarch.Bench;

/// <summary>A grown city with a building on every slot, drawn as the window draws it: in strips on all cores.</summary>
public static class SceneBench
{
    public static Action BusiestCity() => Frames(static (_, _) => { });

    /// <summary>The player drags it to and fro: all levels show.</summary>
    public static Action BusiestCityDragged() => Frames(Drag);

    internal static void Drag(Input input, int frame)
    {
        input.Pointer = new(320 + 150 * MathF.Sin(frame * 0.05f), 420 + 100 * MathF.Cos(frame * 0.04f));
        (input.DownBits, input.HeldBits) = (frame == 1 ? 1 : 0, 1);
    }

    /// <summary>From far to near and back.</summary>
    public static Action BusiestCityZoomed() => Frames(Zoom);

    internal static void Zoom(Input input, int frame) =>
        (input.Pointer, input.Wheel) = (new(320, 420), frame % 8 == 0 ? frame / 90 % 2 == 0 ? 1 : -1 : 0);

    private static Action Frames(Action<Input, int> play, int width = 640, int height = 960)
    {
        var (game, host) = Open(width, height);
        return Frames(game, host, play);
    }

    /// <summary>A frame of what is in front, after so many in which its pictures are painted aside.</summary>
    internal static Action Frames(RunningGame game, Host host, Action<Input, int> play, int before = 0)
    {
        Action<SkiaSharp.SKCanvas> draw = canvas => game.Stage.Step(1 / 60f, canvas);
        for (var i = 0; i < before; i++)
        {
            Show();
            Thread.Sleep(10);
        }
        var frame = 0;
        return () =>
        {
            play(game.Stage.Input, ++frame);
            Show();
        };

        void Show()
        {
            game.Stage.Clock.Real += 1 / 60f;
            host.Show(draw);
        }
    }

    /// <summary>The same in a window of 1920 x 1080, which shows the land around.</summary>
    public static Action BusiestCityWide() => Frames(static (_, _) => { }, 1920, 1080);
    public static Action BusiestCityWideDragged() => Frames(Drag, 1920, 1080);
    public static Action BusiestCityWideZoomed() => Frames(Zoom, 1920, 1080);

    /// <summary>An open page in that window. Beside it the city is seen, but stands still.</summary>
    public static Action PageBeforeTheCityWide()
    {
        var (game, host) = Open(1920, 1080);
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        return Frames(game, host, static (_, _) => { }, 120);
    }

    /// <summary>The whole scene anew, as for another city.</summary>
    public static Action InitOfTheCity()
    {
        Open();
        return () => GameMain.Instance.getCityController()!.init();
    }

    internal static (RunningGame Game, Host Host) Open(int width = 640, int height = 960)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        var host = new Host("bench", width, height, Drawing.Cores);
        var painter = new SkiaPainter();
        var game = new RunningGame(new(options => options with { Demo = true }), painter);
        painter.Wait.Most = game.Stage.PictureWait.Most = PictureWait.Short;
        (game.Stage.Window, game.Stage.Density) = (host.Fit.Window, host.Fit.Scale);
        game.UntilCity();
        var city = GameMain.Instance.getCityController()!;
        for (var slot = 2; slot <= 35; slot++)
            if (slot is not (33 or 34)) city.addBuilding(slot, slot % 3 == 0 ? 5 : slot % 3 == 1 ? 13 : 15, 20);
        for (var type = 11; type <= 23; type++) city.setAnimationWithTypeId(type, "Open");
        for (var i = 0; i < 200; i++)
        {
            host.Show(canvas => game.Stage.Step(1 / 60f, canvas));
            Thread.Sleep(10);                                             // pictures are painted aside
        }
        return (game, host);
    }
}
