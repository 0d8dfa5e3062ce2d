/*
 * Colours the captions in two ways. The wanted colours are stored and reach the common style
 * through Apply, which Draw triggers each time by the setters without arguments. Pulses instead
 * change the normal colour of a tab's own entry in styles, step by step in Update.
 * setColorChangedValue has to come first, since no pulse moves while framePerTime is 0.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The colours of the captions. Tabs with something new can pulse.
public partial class ToolBar
{
    private readonly Dictionary<int, ColorChangedProperty> colorChangedIndexes = [];
    /// <summary>
    /// The colours last applied. They start as Default, so a bar that wants Default from the
    /// beginning keeps the text colour its style came with.
    /// </summary>
    private FontColor m_curNormalTxtColor = FontColor.Default, m_curOnNormalTxtColor = FontColor.Default;
    private Color colorChangeValue, oldNormalColor;
    private int changeTimes, framePerTime;

    public FontColor m_defaultNormalTxtColor = FontColor.TabNormal, m_defaultOnNormalTxtColor = FontColor.TabDown;

    public void SetNormalTxtColor() => Apply(m_defaultNormalTxtColor, ref m_curNormalTxtColor, mystyle.Normal);
    public void SetOnNormalTxtColor() => Apply(m_defaultOnNormalTxtColor, ref m_curOnNormalTxtColor, mystyle.OnNormal);

    public void SetNormalTxtColor(FontColor color)
    {
        m_defaultNormalTxtColor = color;
        SetNormalTxtColor();
    }

    public void SetOnNormalTxtColor(FontColor color)
    {
        m_defaultOnNormalTxtColor = color;
        SetOnNormalTxtColor();
    }

    /// <summary>Sets the colour of the captions, from the next drawing on.</summary>
    public void SetDefaultNormalTxtColor(FontColor color) => m_defaultNormalTxtColor = color;
    public void SetDefaultOnNormalTxtColor(FontColor color) => m_defaultOnNormalTxtColor = color;

    public void SetTabsColor(Color color)
    {
        foreach (var style in styles ?? [])
            if (style != null) style.Normal.TextColor = color;
    }

    /// <summary>What a pulse adds in a step, how often before it turns back, how many frames a step takes, and the colour after it.</summary>
    public void setColorChangedValue(Color changedColorValue, int times, int framePerTime, Color oldColor) =>
        (colorChangeValue, changeTimes, this.framePerTime, oldNormalColor) = (changedColorValue, times, framePerTime, oldColor);

    /// <summary>Lets a tab pulse that is not the selected one.</summary>
    public void changeColorByIndex(int index)
    {
        // TryAdd leaves a pulse that is already running at the step it has reached.
        if (index != selectedIndex) colorChangedIndexes.TryAdd(index, new());
    }

    public void resetColorByIndex(int index)
    {
        if (colorChangedIndexes.Remove(index) && StyleOfItsOwn(index) is { } style) style.Normal.TextColor = oldNormalColor;
    }

    public void clearColorOperation()
    {
        // Walks a copy of the keys, because resetting takes them out of the dictionary.
        foreach (var index in colorChangedIndexes.Keys.ToArray()) resetColorByIndex(index);
    }

    public override void Update()
    {
        foreach (var (index, pulse) in colorChangedIndexes)
        {
            pulse.count += Stage.Current.Clock.Beat;
            // The 0.01 lets a sum of beats that rounding left just short still count: with
            // framePerTime 3, a count of 2.995 is enough.
            if (framePerTime == 0 || pulse.count < framePerTime - 0.01f) continue;
            pulse.count = 0;
            pulse.curTimes += pulse.isAdd ? 1 : -1;
            // A step outside 1 to changeTimes only turns the direction and changes no colour. With
            // changeTimes 3, counting up from 0 adds at 1, 2 and 3, turns at 4, then subtracts at
            // 3, 2 and 1 and turns at 0, so additions and subtractions cancel out.
            if (pulse.curTimes > changeTimes || pulse.curTimes < 1 || StyleOfItsOwn(index) is not { } style) pulse.isAdd = !pulse.isAdd;
            else style.Normal.TextColor = Moved(style.Normal.TextColor, pulse.isAdd ? 1 : -1);
        }
    }

    private Color Moved(Color color, int way) => color with
    {
        R = color.R + way * colorChangeValue.R,
        G = color.G + way * colorChangeValue.G,
        B = color.B + way * colorChangeValue.B,
    };

    private GuiStyle? StyleOfItsOwn(int tab) => styles != null && tab >= 0 && tab < styles.Length ? styles[tab] : null;

    private static void Apply(FontColor wanted, ref FontColor current, StyleState state)
    {
        // Writes only when the wanted colour changes, so a text colour put straight into the state
        // is not overwritten at each drawing.
        if (wanted == current) return;
        current = wanted;
        FontMgr.SetStyleTextColor(state, wanted);
    }
}
