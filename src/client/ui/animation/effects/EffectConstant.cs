namespace Highmarch.Client;

/// <summary>What the effects are told when they are set up.</summary>
public static class EffectConstant
{
    public enum FadeType { FADE_IN, FADE_OUT, BLINK }

    public enum RotateType { LOOP, ROTATE_ANGLE, ROTATE_INSTANT }

    public enum PivotPosition { MIDDLE_CENTER, RIGHT_CENTER, LEFT_CENTER, BottomLeft, BottomRight, BottomCenter }

    public enum EffectState { START_STATE, END_STATE }
}
