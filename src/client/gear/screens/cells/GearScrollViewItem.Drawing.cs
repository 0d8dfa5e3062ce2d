/*
 * Paints a cell, offers input to its buttons and keeps the canvas position by which it is touched.
 * Only a repaint refreshes mAbsoluteVector and then calls mActivated; GetAbsoluteRect joins that
 * position to the size of the sensing area or of the cell.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// How a cell is drawn, and where it can be touched.
public sealed partial class GearScrollViewItem
{
    /// <summary>In the units of the cell; without it the whole cell counts.</summary>
    [Live] public RectF SensingArea { set => (sensingArea, useSensingArea) = (value, true); }

    public override void Update()
    {
        base.Update();
        // Without a fading cell the icon keeps the alpha that InitPicName gave it.
        if (alphaEnable && lblIcon != null) (lblIcon.alphaEnable, lblIcon.alpha) = (true, alpha);
        if (hilight is { visible: true }) hilight.Update();
        leftButton?.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (gui.Event.Kind == GuiEventKind.Repaint)
        {
            mAbsoluteVector = gui.ToCanvas(useSensingArea ? sensingArea.Position : btn?.rect.Position ?? Vector2.Zero);
            btn?.Draw();
            lblIcon?.Draw();
            if (btn != null) m_gearFrame.Draw();
            mActivated?.Invoke(this);
            star?.Draw();
            foreach (var mark in stars) mark.Draw();
            leftButton?.Draw();
            if (hilight is { visible: true }) hilight.Draw();
        }
        else
        {
            // The small button is painted after the large one, over it, and is therefore offered
            // the input before it.
            leftButton?.Draw();
            btn?.Draw();
        }
        gui.EndGroup();
    }

    public RectF GetAbsoluteRect()
    {
        var area = useSensingArea ? sensingArea : rect;
        return new(mAbsoluteVector.X, mAbsoluteVector.Y, area.Width, area.Height);
    }

    public int GetZOrder() => Order;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    void ITouchable.Draw() { }

    public override void OnPopOver()
    {
        // Comes first, so that the manager does not keep a destroyed cell.
        GestureManager.Instance.RemoveTouchable(this);
        TryDestroy(this);
    }
}
