using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The first picture: a black cover fades from it, then the loading screen comes.</summary>
public sealed class SplashUI : Component
{
    private const float FirstFade = 0.65f, FadeStep = 0.032f, Hurry = 1.65f, Opaque = 255;

    private readonly DrawnPicture Splash_protective = new(1, 1, canvas => canvas.Clear(SKColors.Black));
    private float a = Opaque;

    public Label? picture;
    /// <summary>How much of the cover goes with each step, and how many seconds all this may take.</summary>
    public float Speed = 1, timer;

    protected override void OnStart()
    {
        After(Hurry, () => Speed = 3);
        Every(FirstFade, FadeStep, () => a = Math.Max(0, a - Speed));
        After(timer, Launch.Begin);
    }

    protected override void OnGui()
    {
        var gui = Gui.Current;
        _Global.setGUIMatrix();
        picture?.Draw();
        gui.Color = new(1, 1, 1, a / Opaque);
        gui.Picture(new(0, 0, 640, 960), Splash_protective);
        gui.Color = Color.White;
    }

    protected override void OnDestroy() => Splash_protective.Dispose();
}
