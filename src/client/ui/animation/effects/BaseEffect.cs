using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Draws a widget, or another effect, through a change of place or colour that runs forwards and back. Its owner makes it in
/// Init, calls <see cref="updateEffect"/> once a frame, and <see cref="drawItems"/> where it would draw the widget.
/// </summary>
public abstract class BaseEffect
{
    /// <summary>The effect draws either this widget or the other effect below: one of the two is set.</summary>
    protected UIObject? curObject { get; set; }
    protected BaseEffect? subEffect { get; set; }

    protected static float Frame => Stage.Current.Clock.Delta;

    /// <summary>Starts the way forwards, or goes on after a pause.</summary>
    public virtual void playEffect() { }
    /// <summary>Jumps to the look at the start or the end.</summary>
    public virtual void resetEffectState(EffectConstant.EffectState state) { }
    public virtual void pauseEffect() { }
    /// <summary>Starts the way back to the first look.</summary>
    public virtual void revertEffect() { }
    public virtual void updateEffect() { }
    public virtual void drawItems() { }
    /// <summary>A motion has come to its end, here and in what is wrapped.</summary>
    public virtual bool isFinish() => false;

    /// <summary>The first widget in the chain of effects.</summary>
    public UIObject? getUIObject() => curObject ?? subEffect?.getUIObject();

    public void setUIObjectDisable(bool disabled)
    {
        for (var effect = this; effect != null; effect = effect.subEffect) effect.curObject?.SetDisabled(disabled);
    }

    protected void Take(UIObject? widget, BaseEffect? effect) => (curObject, subEffect) = (widget, effect);

    protected void DrawTarget()
    {
        curObject?.Draw();
        subEffect?.drawItems();
    }

    /// <summary>
    /// The change holds within whatever the caller has set: so a turned picture stays in its place while its screen still
    /// grows or slides in.
    /// </summary>
    protected void DrawThrough(Matrix3x2 change)
    {
        var gui = Gui.Current;
        var oldMatrix = gui.Matrix;
        gui.Matrix = change * oldMatrix;
        DrawTarget();
        gui.Matrix = oldMatrix;
    }

    /// <summary>A point of the current group, to turn or scale about.</summary>
    protected static Vector2 Pivot(Vector2 point) => Gui.Current.ToCanvas(point);
}
