using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>After an elevation a light runs around the hero, bursts at his level, and leaves a better frame there.</summary>
public sealed class ElevateLight : UIObject
{
    private const string Sparks = "lizisankai_000";
    private const int SparkPictures = 6;

    /// <summary>The light runs from edge to edge of this widget, 0 to 1: where at each moment, both curves tell.</summary>
    public string elevateLightPointAnimParam_X = "", elevateLightPointAnimParam_Y = "";
    public Label elevateLightPoint = null!;
    public AnimationLabel animLabel = null!;

    private AnimationCurveInfo? x, y;
    private float time;
    private Action? then;

    /// <summary>Whether the light is still on its way: until it bursts, the old level stands there.</summary>
    public bool IsRunning { get; private set; }

    public override void Init()
    {
        base.Init();
        elevateLightPoint.setBackground("ui_elevate_ef_light", TextureType.DECORATION);
        Stop();
    }

    public void StartElevateLightAnim(Action then)
    {
        (x, y) = (AnimationCurveGeneratorFactory.GetGenerator(elevateLightPointAnimParam_X)?.Generate(),
            AnimationCurveGeneratorFactory.GetGenerator(elevateLightPointAnimParam_Y)?.Generate());
        if (x?.curve == null || y?.curve == null)
        {
            then();
            return;
        }
        (this.then, time, IsRunning) = (then, 0, true);
        elevateLightPoint.SetVisible(true);
        animLabel.SetVisible(false);
        Put();
    }

    /// <summary>Takes the light away at once, without calling who waits for its end.</summary>
    public void Stop()
    {
        (then, IsRunning) = (null, false);
        elevateLightPoint.SetVisible(false);
        animLabel.SetVisible(false);
    }

    public override void Update()
    {
        if (!IsRunning || animLabel.visible) return;
        time += Stage.Current.Clock.Delta;
        Put();
        if (time >= Math.Max(x!.duration, y!.duration)) Burst();
    }

    private void Put() => elevateLightPoint.setXY(
        rect.X + rect.Width * x!.curve!.Evaluate(time) - elevateLightPoint.rect.Width / 2, rect.Y + rect.Height * y!.curve!.Evaluate(time) - elevateLightPoint.rect.Height / 2);

    private void Burst()
    {
        elevateLightPoint.SetVisible(false);
        animLabel.setXY(elevateLightPoint.rect.Center.X - animLabel.rect.Width / 2, elevateLightPoint.rect.Center.Y - animLabel.rect.Height / 2);
        animLabel.Init(Sparks, SparkPictures, TextureType.DECORATION, AnimationLabel.LABEL_STATE.ANIMATION);
        animLabel.OnAnimationOver = () =>
        {
            var told = then;
            Stop();
            told?.Invoke();
        };
        animLabel.SetVisible(true);
    }

    public override void Draw()
    {
        if (!visible || !IsRunning) return;
        elevateLightPoint.Draw();
        animLabel.Draw();
    }
}
