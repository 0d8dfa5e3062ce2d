using Highmarch.Engine;

namespace Highmarch.Client;

// The steps of each frame.
public sealed partial class MenuMgr
{
    private const int MostSteps = 200;
    /// <summary>Seconds within which a second press at the same place belongs to the one before, whatever moves.</summary>
    private const double DoublePress = 0.3;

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
        NoteScrolling(Stage.Current.Input);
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
        netConnectMenu?.Update();
        if (netBlock) return;
        if (IsLockedByTutorial)
        {
            if (Unwrapped(curMenu) is MainChrom or SpeedUpMenu or MaintainanceChatMenu) Tell(curMenu!, static m => m.Update());
            UpdateToasts();
        }
        else if (!ErrorMgr.Instance.IsShowError())
        {
            if (state != State.Popping && Top() is { } top) Tell(top, static m => m.Update());       // its rows come with it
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
        NotePress();
        if (press.Time - pressBefore.Time < DoublePress && IsSamePlace(press.At, pressBefore.At)) return;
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
