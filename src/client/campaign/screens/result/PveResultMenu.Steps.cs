/*
 * Runs the celebration of a victory as a chain of steps, and updates and draws the menu's parts.
 * BuildSteps fills stateDictionary on each push, and OnFadeinEnd starts with the flowers.
 * SetMenuState begins the object of a step and gives it a callback; when the object calls back,
 * OnMenuStateOver looks up curMenuState and goes on to the step named there. A campaign level runs
 * through flowers, stars, score, cup and button, other battles through flowers and button alone.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The celebration: each step lets an element come in, and the next one begins when that stands.
public sealed partial class PveResultMenu
{
    public enum MENU_STATE { NONE, BTN_BLOW_UP, FLOWER_BLOW_UP, SCORE_TRANS, CUP_BLOW_UP, STAR1, STAR2, STAR3 }

    /// <summary>A step that its gate keeps closed is left out.</summary>
    private sealed record StateNode(MENU_STATE nextState, PveMenuState? uiObj, Func<bool> canDoFuncton, Action overFunction, Action? additionalFuncton = null);

    private readonly Dictionary<MENU_STATE, StateNode> stateDictionary = [];
    /// <summary>
    /// The step whose end is awaited; OnMenuStateOver finds the next one through it, so it must be
    /// set before a step begins.
    /// </summary>
    private MENU_STATE curMenuState;

    /// <summary>
    /// A new record counts as won too.
    /// </summary>
    private bool HasWon => menuType != Menu_Type.MENU_TYPE_LOST;

    private void BuildSteps(bool isLevel)
    {
        stateDictionary.Clear();
        curMenuState = MENU_STATE.NONE;
        // Both flowers begin together, but only the end of flowerL leads on.
        stateDictionary[MENU_STATE.FLOWER_BLOW_UP] = new(isLevel ? MENU_STATE.STAR1 : MENU_STATE.BTN_BLOW_UP, flowerL, () => HasWon, OnMenuStateOver, FlowerRBegin);
        stateDictionary[MENU_STATE.BTN_BLOW_UP] = new(MENU_STATE.NONE, okBtn, () => HasWon, OnMenuStateOver);
        // Without stars the chain ends here, and the headline must be shown by the caller, as only
        // the score step begins it.
        if (!isLevel) return;
        // The gates are asked when a step is reached, not now. With two stars and no record, star3
        // and the cup are left out: star1, star2, score, button.
        stateDictionary[MENU_STATE.STAR1] = new(MENU_STATE.STAR2, star1, () => StarsWon >= 1, OnPveStarOver);
        stateDictionary[MENU_STATE.STAR2] = new(MENU_STATE.STAR3, star2, () => StarsWon >= 2, OnPveStarOver);
        stateDictionary[MENU_STATE.STAR3] = new(MENU_STATE.SCORE_TRANS, star3, () => StarsWon >= 3, OnPveStarOver);
        stateDictionary[MENU_STATE.SCORE_TRANS] = new(MENU_STATE.CUP_BLOW_UP, score, () => StarsWon >= 1, OnMenuStateOver, () => headTilte?.Begin());
        stateDictionary[MENU_STATE.CUP_BLOW_UP] = new(MENU_STATE.BTN_BLOW_UP, cupIcon, () => StarsWon >= 1 && resultData?.isNewrecord == true, OnMenuStateOver);
    }

    public override void OnFadeinEnd()
    {
        if (HasWon) SetMenuState(MENU_STATE.FLOWER_BLOW_UP);
    }

    public void MenuStateBegin() => SetMenuState(MENU_STATE.FLOWER_BLOW_UP);

    public void SetMenuState(MENU_STATE state)
    {
        curMenuState = state;
        // A state without an entry, NONE among them, halts the chain.
        if (!stateDictionary.TryGetValue(state, out var step)) return;
        if (step.uiObj == null || !step.canDoFuncton())
        {
            // A step left out counts as over at once. This calls SetMenuState again, but ends,
            // since the links lead only forward and the button has NONE after it.
            OnMenuStateOver();
            return;
        }
        step.uiObj.Begin();
        step.additionalFuncton?.Invoke();
        // Handed over after Begin, so it is in place for an end that comes in a later Update.
        step.uiObj.SetOverFuncton(step.overFunction);
    }

    public void OnMenuStateOver()
    {
        if (stateDictionary.TryGetValue(curMenuState, out var step) && step.nextState != MENU_STATE.NONE) SetMenuState(step.nextState);
    }

    /// <summary>
    /// A star calls this when it lands, while its sparks still fly, so the next star already swells
    /// during the shake.
    /// </summary>
    private void OnPveStarOver()
    {
        OnMenuStateOver();
        shake.Begin();
    }

    private void FlowerRBegin()
    {
        flowerR?.Begin();
        SoundMgr.Instance.PlayEffect("wyx_pve_rewards", TextureType.AUDIO_PVE);
    }

    public override void Update()
    {
        base.Update();
        shake.Update();
        rewardList?.Update();
        okBtn?.Update();
        flowerR?.Update();
        flowerL?.Update();
        score?.Update();
        headTilte?.Update();
        cupIcon?.Update();
        foreach (var star in Stars) star?.Update();
        if (!HasWon) return;
        // Copied anew each time, so a changed rotateSpeed takes effect at once.
        m_rotate.rotateMultiple = rotateSpeed;
        m_rotate.updateEffect();
    }

    public override void DrawMask() => sheet.Dim();

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        // Drawn before the shake matrix is set, so the light stays still while the sheet shakes.
        if (HasWon) m_rotate.drawItems();
        shake.ShakeMatrixBegin();
        sheet.Draw(frameRect);
        foreach (var corner in (ReadOnlySpan<Label?>)[leftTopImg, rightTopImg, leftBottomImg, rightBottomImg]) corner?.Draw();
        var gui = Gui.Current;
        var saved = gui.Color;
        // The tint keeps the current alpha, so the flowers and header still fade with the menu.
        // The sheet and corners are already painted and stay untinted.
        if (!HasWon) gui.Color = myColor with { A = saved.A };
        flowerL?.Draw();
        flowerR?.Draw();
        headImage?.Draw();
        gui.Color = saved;
        shake.ShakeMatrixEnd();
    }

    public override void DrawItem()
    {
        shake.ShakeMatrixBegin();
        foe?.Draw();
        // The dark places come before the stars, so that a won star covers its own.
        foreach (var star in Places) star?.Draw();
        foreach (var star in Stars) star?.Draw();
        headTilte?.Draw();
        score?.Draw();
        reward?.Draw();
        foreach (var part in Goods) part?.Draw();
        foreach (var part in Amounts) part?.Draw();
        foreach (var part in (ReadOnlySpan<UIObject?>)[noReward, noReward2, rewardList, okBtn]) part?.Draw();
        // Comes after the list and the button, so the cup lies over them.
        cupIcon?.Draw();
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            line, tipsMoreStarBack, tipsMoreStar, tipsMoreStarIcon, allianceBossTime,
            allianceBossFailTips1, allianceBossFailTips2, allianceBossWinTips])
            part?.Draw();
        shake.ShakeMatrixEnd();
    }
}
