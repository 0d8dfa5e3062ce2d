/*
 * Draws the tabs and takes their clicks, in each GUI event. Tabs with captions alone are drawn one
 * by one as toggles, with a fade after a change; otherwise the GUI's own tool bar draws them from
 * content. Both ways return the chosen tab, and Draw assigns it to selectedIndex, whose setter
 * tells the listeners.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public partial class ToolBar
{
    private const float Gap = 5;

    private readonly GuiContent caption = new();
    /// <summary>
    /// Built at the first drawing that needs it and kept from then on.
    /// </summary>
    private GuiContent[]? content;   // of tabs with pictures
    private float curGUICounter;     // of the fade from the old selection to the new, from 1 down to 0
    private bool isPlaying;
    private int speed = 3;

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        var matrix = gui.Matrix;
        var turned = applyRotationAndScaling();
        if (IsPaint()) prot_calcScreenRect();
        SetNormalTxtColor();
        SetOnNormalTxtColor();
        var selected = selectedIndex;
        if (toolbarStrings.Length > 0 && buttonImages.Length == 0) selected = DrawCaptions(gui, selected);
        else selected = gui.ToolBar(this, rect, selected, content ??= Pictured(), mystyle);
        if (turned) gui.Matrix = matrix;
        // Assigned last, when the matrix is restored, because the setter runs callbacks at once.
        selectedIndex = selected;
    }

    private GuiContent[] Pictured() => [.. buttonImages.Select((picture, i) => new GuiContent(i < toolbarStrings.Length ? toolbarStrings[i] : "", picture))];

    private int DrawCaptions(Gui gui, int selected)
    {
        for (var i = 0; i < toolbarStrings.Length; i++)
        {
            if (styles != null)
            {
                // Once styles is set, a tab without an entry there is neither drawn nor clickable.
                if (StyleOfItsOwn(i) is not { } own) continue;
                FontMgr.SetStyleFont(own, FontSize.Font_22, FontType.TREBUC);
            }
            caption.Text = toolbarStrings[i];
            // An answer that differs from the state passed in means a click. On the selected tab
            // the toggle answers false, and selected = i keeps it selected.
            if (gui.Toggle(this, Slot(i), i == selected, caption, StyleOf(i), i) != (i == selected)) selected = i;
            // SelectTab sets oldSelected too, so a tab chosen that way starts no fade.
            if (selected != oldSelected && !isPlaying) (isPlaying, curGUICounter) = (true, 1);
        }
        if (isPlaying && IsPaint()) Fade(gui, selected);
        // While touches are forbidden the click is dropped by returning the old selection.
        return GameMain.Instance.ForceTouchForbidden ? selectedIndex : selected;
    }

    /// <summary>The old state lies over the new one and vanishes.</summary>
    private void Fade(Gui gui, int selected)
    {
        var color = gui.Color;
        gui.Color = color with { A = color.A * curGUICounter };
        Over(oldSelected, StyleLook.On);
        Over(selected, StyleLook.Normal);
        gui.Color = color;
        // Runs only while painting, so further events in a frame do not speed it up. At speed 3
        // the fade ends once the deltas add up to a third.
        curGUICounter -= Stage.Current.Clock.Delta * speed;
        if (curGUICounter >= 0) return;
        isPlaying = false;
        // Without this the two would still differ and the next drawing would start the fade again.
        oldSelected = selectedIndex;

        void Over(int tab, StyleLook look)
        {
            if (tab < 0 || tab >= toolbarStrings.Length) return;
            caption.Text = toolbarStrings[tab];
            gui.Paint(Slot(tab), caption, StyleOf(tab), look);
        }
    }

    private GuiStyle StyleOf(int tab) => StyleOfItsOwn(tab) ?? mystyle;

    private RectF Slot(int tab) => PlaceOfTab(tab, rect);

    /// <summary>Where a tab lies when the whole bar lies there.</summary>
    internal RectF PlaceOfTab(int tab, RectF rect)
    {
        // Three tabs in a width of 640 are (640 - 10) / 3 = 210 wide and start at 0, 215 and 430.
        // There must be at least one caption, as the count divides.
        var wide = (rect.Width - Gap * (toolbarStrings.Length - 1)) / toolbarStrings.Length;
        return new(rect.X + tab * (wide + Gap), rect.Y, wide, rect.Height);
    }
}
