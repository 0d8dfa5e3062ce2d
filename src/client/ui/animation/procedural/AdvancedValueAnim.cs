namespace Highmarch.Client;

/// <summary>Takes a number to another, fast at first, and tells each value on the way.</summary>
public sealed class AdvancedValueAnim : IAnimation
{
    private const float Near = 0.001f;

    private float endVal, currVal;
    private UIObject? uiObject;
    private Action<float>? OnUpdateDel;

    /// <summary>The part of the way left that a second takes.</summary>
    public float MulSpeed { get; set; } = 4;

    /// <summary>Tells the first function each value on the way, but not the last one: then it calls the second.</summary>
    public static AdvancedValueAnim StartAnim(UIObject obj, float startVal, float endVal, Action<float>? updateDel, Action? endDel)
    {
        var it = Of<AdvancedValueAnim>(obj);
        it.PlayAnim(false, endDel);
        (it.currVal, it.endVal, it.OnUpdateDel, it.uiObject) = (startVal, endVal, updateDel, obj);
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<AdvancedValueAnim>(obj, destroy);

    public override void Update()
    {
        if (uiObject is not { Alive: true }) return;
        currVal = float.Lerp(currVal, endVal, Math.Clamp(MulSpeed * Frame, 0, 1));
        if (MathF.Abs(currVal - endVal) < Near) StopAnim(true);
        else OnUpdateDel?.Invoke(currVal);
    }
}
