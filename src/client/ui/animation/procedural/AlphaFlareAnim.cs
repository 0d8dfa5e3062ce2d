using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets a widget pulse. All that pulse do so together, by the game's clock.</summary>
public sealed class AlphaFlareAnim : IAnimation
{
    private float stayTime, currTiming;
    private UIObject? uiObject;

    /// <summary>How fast alpha changes, a second, and the highest that it comes to.</summary>
    public float MulSpeed { get; set; } = 1;
    public float UpperLimit { get; set; } = 1;

    /// <summary>Lets the widget pulse for so many seconds; below 0 without end.</summary>
    public static AlphaFlareAnim StartAnim(UIObject obj, float stayTime, Action? endDel)
    {
        var it = Of<AlphaFlareAnim>(obj);
        it.PlayAnim(stayTime < 0, endDel);
        (it.stayTime, it.currTiming, it.uiObject) = (stayTime, 0, obj);
        obj.alphaEnable = true;
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<AlphaFlareAnim>(obj, destroy);

    public override void Update()
    {
        if (uiObject is not { Alive: true } widget) return;
        widget.alpha = PingPong(MulSpeed * Stage.Current.Clock.Now, UpperLimit);
        currTiming += Frame;
        if (isLoop || currTiming < stayTime) return;
        currTiming = 0;
        StopAnim(true);
    }

    /// <summary>Runs up to a limit and back again, as the value grows.</summary>
    private static float PingPong(double value, double limit) => limit <= 0 ? 0 : (float)(limit - Math.Abs(value % (2 * limit) - limit));
}
