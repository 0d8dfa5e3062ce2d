using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Two looks, for what is enabled and for what is not; a widget's style takes over the parts that are switched on here.</summary>
public sealed class UIDisableCtrl : Component
{
    public GuiStyle onEnable = new(), onDisable = new();
    public bool isFillNormalTexture, isFillNormalTextColor, isFillActiveTexture, isFillActiveTextColor;
    public bool isFillOnNormalTexture, isFillOnNormalTextColor, isFillOnActiveTexture, isFillOnActiveTextColor;

    public void FillStyleWithCtrlState(GuiStyle style, bool isEnable) => FillStyleWithCtrlState(style, isEnable, !isEnable);

    /// <summary>Changes a style's pictures and colours when its widget was switched on or off. Does nothing when that has not changed.</summary>
    public void FillStyleWithCtrlState(GuiStyle style, bool isEnable, bool styleOldIsEnable)
    {
        if (isEnable == styleOldIsEnable) return;
        var look = isEnable ? onEnable : onDisable;
        Fill(style.Normal, look.Normal, isFillNormalTexture, isFillNormalTextColor);
        Fill(style.Active, look.Active, isFillActiveTexture, isFillActiveTextColor);
        Fill(style.OnNormal, look.OnNormal, isFillOnNormalTexture, isFillOnNormalTextColor);
        Fill(style.OnActive, look.OnActive, isFillOnActiveTexture, isFillOnActiveTextColor);
    }

    private static void Fill(StyleState to, StyleState from, bool texture, bool color)
    {
        if (texture) to.Background = from.Background;
        if (color) to.TextColor = from.TextColor;
    }
}
