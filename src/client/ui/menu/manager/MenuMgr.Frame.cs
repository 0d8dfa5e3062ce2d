using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The steps of each frame.
public sealed partial class MenuMgr
{
    private const int MostSteps = 200;
    /// <summary>Seconds and pixels within which a second press belongs to the one before.</summary>
    private const double DoublePress = 0.3;
    private const float SamePlace = 8;

    /// <summary>Seconds after a click that has closed a window, for which another one at the same place belongs to it.</summary>
    private const double Closes = 0.8;

    private (Vector2 At, double Time) lastPress = (default, double.NegativeInfinity);
    private (Button? On, Vector2 At, double Time) lastClick = (null, default, double.NegativeInfinity);
    private double left = double.NegativeInfinity;

    /// <summary>A window or a message has begun to close.</summary>
    internal void NoteLeaving() => left = Stage.Current.Clock.Now;

    /// <summary>
    /// Whether the click is the second half of a double click on what has closed a window: it was not meant for the button that lay below.
    /// Who closes one page after the other clicks on the same cross, or "Back", again. Any other click is noted.
    /// </summary>
    internal bool WasMeantForWhatLeft(Button button)
    {
        var (now, pointer) = (Stage.Current.Clock.Now, Stage.Current.Input.Pointer);
        if (left >= lastClick.Time && now - lastClick.Time < Closes && Vector2.Distance(pointer, lastClick.At) < SamePlace && !button.LooksLike(lastClick.On)) return true;
        lastClick = (button, pointer, now);
        return false;
    }

    private bool bNetBlock;

    /// <summary>Covers the screen with the connecting menu while a request waits. Who sets it clears it.</summary>
    [Live]
    public bool netBlock
    {
        get => bNetBlock;
        set
        {
            if (value) RecorderWaitingTime.startLoading();
            else RecorderWaitingTime.finishLoading();
            bNetBlock = value;
        }
    }

    private bool IsFree => Instance != this;

    protected override void OnFrame()
    {
        if (IsFree) return;
        var isPressed = Stage.Current.Input.Down();
        if (isPressed) EndMotion();
        if (isPressed || Stage.Current.Gui?.Keyboard is { Active: true }) PassNotice();
        CloseFaulty();
        GearNet.Instance.Update();
        GUIAnimationManager.Instance.Update();
        ReadBackKey();
        FTEMgr.Instance?.Update();
        PopupMgr.Instance.update();
        if (NewFteMgr.Instance is { IsAllFteCompleted: false } guides) guides.Update();
        if (netBlock) netConnectMenu?.Update();
        else if (IsLockedByTutorial)
        {
            if (Unwrapped(curMenu) is MainChrom or SpeedUpMenu or MaintainanceChatMenu) Tell(curMenu!, static m => m.Update());
            UpdateToasts();
        }
        else if (!ErrorMgr.Instance.IsShowError())
        {
            if (state == State.Idle && Top() is { } top) Tell(top, static m => m.Update());
            UpdateToasts();
            ChatNotices.Instance.Update(Stage.Current.Clock.Delta);
        }
    }

    private static bool IsLockedByTutorial => FTEMgr.Instance is { isForbiddenMenuMgrEvent: true } || NewFteMgr.Instance is { IsForbidMenuEvent: true };

    private void UpdateToasts()
    {
        floatMessage?.Update();
        scenceMessage?.Update();
    }

    protected override void OnFixedStep()
    {
        if (IsFree) return;
        if (state == State.Pushing) StepPush();
        else if (state == State.Popping) StepPop();
        else if (Top() is { } top) Tell(top, static m => m.FixedStep());
        floatMessage?.FixedStep();
        scenceMessage?.FixedStep();
        FTEMgr.Instance?.FixedUpdate();
    }

    /// <summary>Who presses what he sees at rest does not wait for the last steps of a menu on its way: they are made at once, and the press counts.
    /// The second half of a double click does not: it was not meant for what has come.</summary>
    private void EndMotion()
    {
        var (input, moving, transition) = (Stage.Current.Input, state, curTransition);
        var now = Stage.Current.Clock.Now;
        var isDouble = now - lastPress.Time < DoublePress && Vector2.Distance(input.Pointer, lastPress.At) < SamePlace;
        lastPress = (input.Pointer, now);
        if (isDouble) return;
        if (netBlock || transition?.IsAtRest(new(input.Pointer.X, Stage.Current.Screen.Y - input.Pointer.Y), moving == State.Popping) != true) return;
        for (var i = 0; i < MostSteps && state == moving && curTransition == transition; i++)
            if (moving == State.Pushing) StepPush();
            else if (moving == State.Popping) StepPop();
            else return;
    }

    /// <summary>A notice keeps no press and no letter from what it lies on. It goes on as a toast, for who pressed just as it came, or writes.</summary>
    private void PassNotice()
    {
        if (state != State.Idle || menuStack.Count < 2 || Unwrapped(Top()) is not INotice { Notice: var notice }) return;
        UncoverTo(menuStack[^2]);
        PushMessage(notice);
    }

    private void StepPush()
    {
        curTransition?.FadeinUpdate();
        if (curTransition?.IsFin() == false) return;
        state = State.Idle;
        var top = Top();
        if (top != null)
        {
            Tell(top, static m => m.PushDone());
            Tell(top, static m => m.OnPushOver());
        }
        DoRegisterMenuActionDelegate("OnPushOver", top);
    }

    private void StepPop()
    {
        curTransition?.FadeoutUpdate();
        if (curTransition?.IsFin() == false) return;
        var (gone, name) = (popMenu, popMenu?.menuName ?? "");
        if (gone != null) Tell(gone, static m => m.OnPopOver());
        DoRegisterMenuActionDelegate("OnPopOver", gone);
        state = State.Idle;
        unloadMenu(gone);
        popMenu = null;
        if (Top() is { } top) Tell(top, m => m.OnBack(name));
    }

    public void Quit() => Stage.Current.Services.Desktop.Quit();
}
