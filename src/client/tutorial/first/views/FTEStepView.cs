using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A step of the tutorial on top of the game: somebody speaks, then a light and a hand mark the one thing to tap. What the player does is told to the
/// dialog as an action.
/// </summary>
public partial class FTEStepView : UIElement
{
    protected enum Status { ST_INITED, ST_FADEIN, ST_FADEIN_END, ST_FADEOUT, ST_FADEOUT_END }

    /// <summary>How dark all is but the one thing to tap.</summary>
    private const float Dusk = 0.4f;
    /// <summary>How high "Skip" is over a city: what the player has got there is to be seen.</summary>
    private const float AboveGoods = 50;

    protected StepVO stepVO = new();
    protected IEventHandler? eventHandler;
    /// <summary>Under the dark, above it, and of both what shows only when the next move is offered.</summary>
    protected readonly List<UIElement> belowMaskList = [], simpleUIList = [], nextGroupList = [];
    protected Effect? fadeInEffect, fadeOutEffect;
    protected Status status;
    protected float etime;
    protected double dtime;
    protected bool waitsToGoOn;

    private FTEMask? mask;
    private SimpleButton? npcNextButton, actionButton;
    private TypingText? typingText;
    private NPCView? npcView;
    private FTEActionButton? skip;
    private FTELight? light;
    private FTEEndView? fend;

    /// <summary>The one thing to tap: what the step is about, or before it the speaker's arrow. None while nothing is offered.</summary>
    internal SimpleButton? Offered =>
        status != Status.ST_FADEIN_END ? null : actionButton is { visible: true } ? actionButton : npcView is { visible: true, NextButton: { visible: true } arrow } ? arrow : null;
    /// <summary>The place of the light that shows what to tap; null while there is none.</summary>
    internal RectF? Lit => light is { visible: true } ? light.rect : null;

    /// <summary>Whether the light shows what to tap, in the dark. The gifts of a level are read before they are put away.</summary>
    private bool Marks =>
        light is { visible: true } && actionButton != null && actionButton != npcView?.NextButton && stepVO.curStep != FTEConstant.Step.LEVEL_UP_OK;

    public virtual void Init(StepVO stepVO, IEventHandler? eventHandler)
    {
        (this.stepVO, this.eventHandler) = (stepVO, eventHandler);
        mask = new();
        mask.Sys_Constructor();
        if (!stepVO.showMask) stepVO.maskAlpha = 0;
        var speaks = false;
        var hands = new List<HandView>();
        ElementVO? target = null;
        foreach (var record in stepVO.uiElements)
        {
            if (ElementFactory.Instance.creatElement(record) is not { } element) continue;
            switch (element)
            {
                case FTEActionButton button:
                    button.OnClickWithParam = buttonHandler;
                    if (record.action == FTEConstant.Action.SkipToEnd) button.visible = MaySkip;
                    if (record.action == FTEConstant.Action.Next) (actionButton, target) = (button, record);
                    if (record.group == "npc") npcNextButton = button;
                    break;
                case TypingText text:
                    text.typeEndFunc = typeEndFunc;
                    (typingText, speaks) = (text, true);
                    break;
                case FTELight it: light = it; break;
                case HandView it: hands.Add(it); break;
                case NPCView it: npcView = it; break;
                case FTEEndView it:
                    it.endedFunc = endFTE;
                    fend = it;
                    break;
            }
            if (element != typingText && element != npcNextButton) File(element, record);   // the speaker draws these
        }
        if (npcView != null) KeepSkip();
        if (fend != null) mask = null;      // it darkens all by itself
        Aim(target, hands);
        if (light != null && actionButton != null) light.aroundRect(actionButton.rect, (actionButton as FTEActionButton)?.RectGen);
        if (npcView != null && typingText != null)
        {
            npcView.setTypingText(typingText);
            npcView.typeEndFunc = typeEndFunc;
        }
        setGroupUIVisible(!speaks && stepVO.showNext);
        if (stepVO.time2Next > 0) waitsToGoOn = true;
        else if (npcView != null) TakeArrow(npcView);
        (fadeInEffect, fadeOutEffect) = (stepVO.fadeInEffect, stepVO.fadeOutEffect);
        fadeInEffect?.target = this;
        fadeOutEffect?.target = this;
        (status, dtime) = (Status.ST_INITED, 0);
    }

    /// <summary>Whether the player need not sit through the step, because he has been here before.</summary>
    protected static bool MaySkip => GameMain.Instance.isSkipFTE() || FTEMgr.isUserDidSecondFTE();

    /// <summary>The story passes within seconds, and who comes back begins behind it: so its button comes with each speaker, and goes with him.</summary>
    private void KeepSkip()
    {
        var story = new StepVO();
        story.mergeDataFrom(FTEConstant.StepRecord(FTEConstant.Step.FTE_FIRST_STEP));
        foreach (var record in story.uiElements.Where(record => record.action == FTEConstant.Action.SkipToEnd))
        {
            if (ElementFactory.Instance.creatElement(record) is not FTEActionButton button) continue;
            button.OnClickWithParam = AskToSkip;
            button.rect.Height = AboveGoods;
            ShowSkip(button);
            simpleUIList.Add(skip = button);
        }
    }

    /// <summary>He may mean only what is being said. By the time he answers another step may have come.</summary>
    private void AskToSkip(object? action)
    {
        if (ErrorMgr.Instance.IsShow()) return;
        ErrorMgr.Instance.PushError("", Datas.getArString("FTE.Skip_Ask"), true, Datas.getArString("Common.Skip"),
            () => eventHandler?.handleItemAction(FTEConstant.Action.SkipToEnd, null));
    }

    /// <summary>The record gives it the face of a tab, which needs a board to stand on. Nothing is below it on these pictures.</summary>
    protected static void ShowSkip(FTEActionButton button)
    {
        button.visible = MaySkip;
        var style = button.mystyle;
        (style.Normal.Background, style.Active.Background) = (Face("normal"), Face("down"));
        style.Border = style.Normal.Background?.Border ?? default;

        static ITexture? Face(string state) => TextureMgr.Instance.LoadTexture("button_60_brown_" + state, TextureType.BUTTON);
    }

    private void File(UIElement element, ElementVO record)
    {
        if (record.group == "direct")
        {
            element.visible = true;
            record.group = "next";
        }
        if (record.group == "next") nextGroupList.Add(element);
        (record.belowMask ? belowMaskList : simpleUIList).Add(element);
    }

    /// <summary>Makes the speaker's arrow lead on when there is no other place to tap.</summary>
    private void TakeArrow(NPCView speaker)
    {
        if (npcNextButton != null) speaker.setNextButton(npcNextButton);
        if (actionButton != null || speaker.NextButton is not { } arrow) return;
        actionButton = arrow;
        (arrow.clickParam, arrow.OnClickWithParam) = (FTEConstant.Action.Next, buttonHandler);
    }

    public virtual void buttonHandler(object? clickParam) => eventHandler?.handleItemAction(clickParam as string ?? "", stepVO);
    public void typeEndFunc(TypingText tt)
    {
        if (stepVO.showNext) setGroupUIVisible(true);
    }

    public void endFTE() => eventHandler?.handleItemAction(FTEConstant.Action.End, stepVO);
    public void time2Next() => eventHandler?.handleItemAction(FTEConstant.Action.Next, stepVO);
    public void touch2Next() => eventHandler?.handleItemAction(FTEConstant.Action.Next, stepVO);

    /// <summary>Shows or hides what belongs to the next move. The light leaves its target out of the dark.</summary>
    public void setGroupUIVisible(bool b)
    {
        foreach (var element in nextGroupList) element.visible = b;
        if (!b) return;
        focusCameraRect();
        if (Marks) mask?.startFadeInToAlpha(Dusk);
    }

    /// <summary>Takes the step away, but for what lies under the dark; the dark goes.</summary>
    public void hide()
    {
        simpleUIList.Clear();
        light = null;
        mask?.startFadeOut();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        var color = gui.Color;
        if (alpha < 1) gui.Color = Color.White.WithAlpha(alpha);
        gui.BeginGroup(rect);
        foreach (var element in belowMaskList) element.Draw();
        mask?.drillRect(light?.Shines() == true ? light.Bright : default);
        mask?.Draw();
        for (var i = 0; i < simpleUIList.Count; i++) simpleUIList[i].Draw();   // a tap may hide the step
        gui.EndGroup();
        gui.Color = color;
    }
}
