/*
 * Shows a story card and leads on by its own clock. Init sorts the elements without calling the
 * base: texts go to belowMaskList, buttons and pictures to simpleUIList. Update counts the time
 * and starts the fade out; when that ends, fadeOutStep sends endAction. So a card fades first and
 * asks for the next step afterwards, while a plain step asks first and fades when the dialog
 * replaces it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A picture over the whole screen with texts that come and go. It passes by itself.</summary>
public sealed class FTEStoryCardStepView : FTEStepView
{
    private RectF textRect;
    /// <summary>
    /// Sent when the fade out ends: Next, or null once the player has skipped, so that no Next
    /// follows the skip.
    /// </summary>
    private string? endAction;
    /// <summary>The black behind the card, which covers a wide window, too.</summary>
    private ITexture? dark;

    public override void Init(StepVO stepVO, IEventHandler? eventHandler)
    {
        (this.stepVO, this.eventHandler) = (stepVO, eventHandler);
        alpha = 1;
        dark = TextureMgr.Instance.LoadTexture("fte_black", TextureType.FTE);
        textRect = new(stepVO.getInt("textRect.x"), stepVO.getInt("textRect.y"), stepVO.getInt("textRect.width"), stepVO.getInt("textRect.height"));
        fadeOutEffect = stepVO.fadeOutEffect;
        fadeOutEffect?.target = this;
        foreach (var record in stepVO.uiElements)
            switch (ElementFactory.Instance.creatElement(record))
            {
                // Has to be caught here, because "var element" below matches null too and would
                // put it in the list.
                case null: break;
                case FTEStoryText text:
                    text.startEffect();
                    belowMaskList.Add(text);
                    break;
                case EffectTexture2D picture: picture.startEffect(); break;
                case FTEActionButton button:
                    button.OnClickWithParam = buttonHandler;
                    if (record.action == FTEConstant.Action.SkipToEnd) ShowSkip(button);
                    simpleUIList.Add(button);
                    break;
                // waitsToGoOn is set below whatever time2Next is, so 0 means at once here, not
                // never as in a plain step.
                case var element: simpleUIList.Add(element); break;
            }
        (status, waitsToGoOn, endAction) = (Status.ST_INITED, true, FTEConstant.Action.Next);
    }

    public override void buttonHandler(object? clickParam)
    {
        // Once the card fades, its end is settled, and a late tap must not send a second action.
        if (status is Status.ST_FADEOUT or Status.ST_FADEOUT_END) return;
        if (clickParam as string == FTEConstant.Action.SkipToEnd) endAction = null;
        base.buttonHandler(clickParam);
    }

    public override void startFadeOut()
    {
        base.startFadeOut();
        // Asks for black behind the steps only when the story goes on; after a skip it passes
        // false. The value is no StepVO, so the dialog hands it on even if another step is current
        // by now.
        eventHandler?.handleItemAction(FTEConstant.Action.Show_GlobalMask, endAction == FTEConstant.Action.Next);
    }

    protected override void fadeOutStep(float cur, float total)
    {
        fadeOutEffect?.doEffect(cur, total);
        if (cur < total || status != Status.ST_FADEOUT) return;
        status = Status.ST_FADEOUT_END;
        fadeOutEffect = null;
        stepVO.fadeOutTime = 0;
        // FadeOut_End is not sent here, so the dialog keeps the card as its previous view until
        // another step loads; Draw shows nothing of it meanwhile.
        if (endAction != null) eventHandler?.handleItemAction(endAction, stepVO);
    }

    public override void Update()
    {
        for (var i = 0; i < simpleUIList.Count; i++) simpleUIList[i].Update();
        foreach (var text in belowMaskList) text.Update();
        var delta = Stage.Current.Clock.Delta;
        dtime += delta;
        etime += delta;
        if (status == Status.ST_FADEOUT) fadeOutStep(etime, stepVO.fadeOutTime);
        else if (status == Status.ST_FADEIN) fadeInStep(etime, stepVO.fadeInTime);
        // Counted from the first Update, fading in included: with fadeInTime 0.5 and time2Next 3
        // the card begins to go after 3 seconds, not 3.5.
        if (!waitsToGoOn || dtime <= stepVO.time2Next) return;
        waitsToGoOn = false;
        if (endAction != null) startFadeOut();
    }

    /// <summary>
    /// Leaves dtime and etime alone, as Update counts them; calling the base would count the time
    /// twice.
    /// </summary>
    public override void FixedUpdate()
    {
        for (var i = 0; i < simpleUIList.Count; i++) simpleUIList[i].FixedUpdate();
        foreach (var text in belowMaskList) text.FixedUpdate();
    }

    public override void Draw()
    {
        if (status == Status.ST_FADEOUT_END) return;        // its button would take the clicks meant for the next step's
        var gui = Gui.Current;
        var color = gui.Color;
        if (alpha < 1) gui.Color = Color.White.WithAlpha(alpha);
        // Twice the same picture would fade more slowly in the middle than at the sides.
        var isWide = FTEDialog.DrawNight(gui.Color);
        if (!isWide && dark != null && gui.Event.Kind == GuiEventKind.Repaint) gui.Picture(new(0, 0, 640, 960), dark);
        gui.BeginGroup(rect);
        // isWide is true on a repaint only, so for other events the whole list is drawn; buttons
        // are never left out. The index loop bears hide() clearing the list during a tap.
        for (var i = 0; i < simpleUIList.Count; i++)
            if (!isWide || simpleUIList[i] is not SimpleTexture2D) simpleUIList[i].Draw();
        gui.BeginGroup(textRect);
        foreach (var text in belowMaskList) text.Draw();
        gui.EndGroup();
        gui.EndGroup();
        gui.Color = color;
    }
}
