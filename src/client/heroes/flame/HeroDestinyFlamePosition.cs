using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place for a fire: dark, beckoning, or burning with a trail of light to the next one.</summary>
public sealed class HeroDestinyFlamePosition : Component
{
    private const float Draws = 0.1f, Step = 0.01f, BurstEnds = 2, TipWaits = 0.75f, TipRises = 1, ClickEnds = 0.25f;

    /// <summary>On the canvas: what opens for this place stands at its corner.</summary>
    public RectF rect;
    public int positionIndex { get; set; }
    public bool isLighted { get; set; }

    private SceneObject? flame, line, burst, click, tip;
    private float lineLength = 1;
    private Routine? drawing, blinking;

    public RectF GetUIRect() => rect;

    protected override void OnCreate()
    {
        (flame, line, burst, click, tip) = (Object.Child("Flame"), Object.Child("FlameLine"), Object.Child("FlameBurst"), Object.Child("click"), Object.Child("LightTip"));
        lineLength = line?.LocalScale.X ?? 1;
        HideClickEffect();
    }

    public void InitFlameState()
    {
        drawing?.Stop();
        line?.LocalScale = new(lineLength, 1, 1);
        foreach (var part in (SceneObject?[])[line, flame, burst]) part?.Active = false;
    }

    public void FlameLighted(bool isLighted)
    {
        this.isLighted = isLighted;
        flame?.Active = isLighted;
        line?.Active = isLighted && positionIndex < FlameRules.Places;
    }

    public void LightFlame()
    {
        isLighted = true;
        flame?.Active = true;
        burst?.Active = false;              // it begins anew
        burst?.Active = true;
        LightTips(false);
        drawing?.Stop();
        if (positionIndex < FlameRules.Places) drawing = Run(DrawLine());
    }

    public void LightTips(bool isShow)
    {
        blinking?.Stop();
        tip?.Active = false;
        if (isShow && Object.Visible) blinking = Run(Blink());
    }

    public void ShowClickEffect()
    {
        click?.Active = true;
        Cancel(HideClickEffect);
        After(ClickEnds, HideClickEffect);
    }

    public void HideClickEffect() => click?.Active = false;

    /// <summary>The trail grows to the next place.</summary>
    private IEnumerator<Wait?> DrawLine()
    {
        if (line == null) yield break;
        line.LocalScale = new(0, 1, 1);
        line.Active = true;
        for (var time = 0f; time < Draws; time += Step)
        {
            yield return Wait.Seconds(Step);
            line.LocalScale = new(Math.Min((time + Step) / Draws, 1) * lineLength, 1, 1);
        }
        line.LocalScale = new(lineLength, 1, 1);
        yield return Wait.Seconds(BurstEnds);
        burst?.Active = false;
    }

    /// <summary>The sign on the place that comes next shines up and fades, for as long as it is to be seen.</summary>
    private IEnumerator<Wait?> Blink()
    {
        if (tip?.Get<Sprite>() is not { } sign) yield break;
        sign.Color = sign.Color.WithAlpha(0);
        tip.Active = true;
        yield return Wait.Seconds(TipWaits);
        for (var time = 0f; ; time += Object.Stage.Clock.Delta)
        {
            var at = time % (2 * TipRises);
            sign.Color = sign.Color.WithAlpha(Math.Min(at, 2 * TipRises - at) / TipRises);
            yield return null;
        }
    }
}
