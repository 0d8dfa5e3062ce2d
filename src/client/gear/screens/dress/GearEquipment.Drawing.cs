/*
 * Moves the page on and paints it in every frame. Update runs the parts and three timers:
 * eventTime counts from the last gesture, timmer counts through a share, and gliding counts down
 * how long the list still runs. The gesture handlers and startShare set these timers, and Update
 * acts when they run out. Draw paints from back to front and leaves out buttons and tips during a
 * share.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Each frame of the page.
public sealed partial class GearEquipment
{
    /// <summary>
    /// Seconds without a gesture after which Update ends a transition and drops a piece still held.
    /// OnGesture sets eventTime back to 0, so a pointer that keeps reporting puts this off.
    /// </summary>
    private const double LeftOver = 1;

    /// <summary>The list glides on for a while after a slide, then it rests.</summary>
    private float gliding;

    public override void Update()
    {
        armSelect.Update();
        if (mDragedItem == null) weaponsView.Update();
        transition.Update();
        if (flash.isVisible()) flash.Update();
        panel.Update();
        eventTime += Stage.Current.Clock.Delta;
        cannotEquipTips.Update();
        tipHelp.Update();
        foreach (var button in (ReadOnlySpan<Button>)[skillButton, forwardButton, backwardButton]) button.Update();
        if (timmer < ShareSeconds) timmer += Stage.Current.Clock.Delta;
        if (gliding > 0 && (gliding -= Stage.Current.Clock.Delta) <= 0 && weaponsView.IsIdle()) weaponsView.updateable = false;
        if (eventTime >= LeftOver) transition.Finish();
        // A piece with isAnimated set is already on its way and is spared by the timeout below.
        // The flag is cleared once no piece is held.
        if (mDragedItem == null) isAnimated = false;
        else if (eventTime >= LeftOver && !isAnimated) DropDragged();
    }

    public override void Draw()
    {
        if (!visible) return;
        var sharing = timmer < ShareSeconds;
        photoFrame.Draw();
        flowerLeftBottom.Draw();
        flowerRightTop.Draw();
        scrollBackground.Draw();
        if (!sharing) skillButton.Draw();
        panel.Draw();
        // A turn of the wheel wakes the list just before it is drawn, and gliding lets it rest
        // again after GlideSeconds. While IsDoingFte holds, the list stays locked.
        if (Gui.Current.Event.Kind == GuiEventKind.Wheel && mDragedItem == null) (weaponsView.updateable, gliding) = (!NewFteMgr.Instance.IsDoingFte, GlideSeconds);
        weaponsView.Draw();
        armSelect.DisableInput = mDragedItem != null;
        armSelect.Draw();
        armSort.Draw();
        sequenceButton.UpdateAbsoluteVector();
        sequenceButton.DrawInterface();
        mActivated?.Invoke(this);
        receiverActivated?.Invoke(this);
        transition.Draw();
        ocupied.Draw();
        flash.Draw();
        if (!sharing) DrawButtons();
        mDragedItem?.Draw();
        if (sharing)
        {
            logoImg?.Draw();
            return;
        }
        if (arcSelectControl.TheState == ArcSelectControl.State.FoldStill) tipHelp.Draw();
        gearTip.Draw();
        cannotEquipTips.Draw();
    }

    private void DrawButtons()
    {
        foreach (var button in (ReadOnlySpan<Button>)[skillButton, forwardButton, backwardButton])
        {
            // Draw has already painted skillButton, beneath the panel, so only its interface is
            // handled here.
            if (button != skillButton) button.Draw();
            if (!button.isVisible()) continue;
            button.UpdateAbsoluteVector();
            button.DrawInterface();
        }
    }

    public RectF GetAbsoluteRect() => GestureManager.Everywhere;
    public int GetZOrder() => 0;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    public void SetReceiverActiveFunction(Action<GestureReceiver>? callback) => receiverActivated = callback;
}
