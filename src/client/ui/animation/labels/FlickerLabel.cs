/*
 * Pulses a label by changing its alpha within Draw, so the light stands still while the label is
 * hidden. Glow moves the alpha by the clock, Turn reverses it at a bound, and UpdateSpeed counts
 * the turn and picks the pace of the next half.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light that comes and goes without end.</summary>
public sealed class FlickerLabel : Label
{
    public enum FLICKER_TYPE { DEFALT, QUICK_TWICE }

    private enum LIGHT_STATE { NONE, LIGHT, DARK }

    private const int MAX_NUM = 1147483647;

    /// <summary>Alpha a second, and the slow one after two quick flashes.</summary>
    public float alphaSpeed = 1, alphaSpeed2 = 0.1f;
    public float alphaBegin, alphaEnd = 1;
    public FLICKER_TYPE flickerType;

    private LIGHT_STATE lightType = LIGHT_STATE.LIGHT;
    private float curAlpha, curAlphaSpeed;
    private int curFlickerNum;

    public override void Init()
    {
        base.Init();
        (curAlpha, lightType, curFlickerNum, curAlphaSpeed) = (0, LIGHT_STATE.LIGHT, 0, alphaSpeed);
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Glow();
        var (gui, own) = (Gui.Current, alphaEnable);
        var color = gui.Color;
        gui.Color = color.WithAlpha(curAlpha);
        alphaEnable = false;
        base.Draw();
        alphaEnable = own;
        gui.Color = color;
    }

    private void Glow()
    {
        var step = curAlphaSpeed * Stage.Current.Clock.Delta;
        switch (lightType)
        {
            // The guards themselves move the alpha, so it also changes in frames where neither
            // case is taken.
            case LIGHT_STATE.DARK when (curAlpha -= step) <= alphaBegin: Turn(LIGHT_STATE.LIGHT, alphaBegin); break;
            case LIGHT_STATE.LIGHT when (curAlpha += step) >= alphaEnd: Turn(LIGHT_STATE.DARK, alphaEnd); break;
        }
    }

    private void Turn(LIGHT_STATE next, float at)
    {
        (lightType, curAlpha) = (next, at);
        UpdateSpeed();
    }

    /// <summary>Counts a half of a flash: the third of each four is the slow one.</summary>
    public void UpdateSpeed()
    {
        if (++curFlickerNum >= MAX_NUM) curFlickerNum = 0;
        // Counted from Init, 1 and 2 keep the quick pace, 3 comes at the top of the second flash
        // and slows its fall, and 4 makes the pace quick again.
        if (flickerType == FLICKER_TYPE.QUICK_TWICE) curAlphaSpeed = (curFlickerNum % 4) switch { 3 => alphaSpeed2, 0 => alphaSpeed, _ => curAlphaSpeed };
    }
}
