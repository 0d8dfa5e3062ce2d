using Highmarch.Engine;

namespace Highmarch.Client;

// The steps of each frame.
public sealed partial class MenuMgr
{
    private const int MostSteps = 200;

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
        if (Stage.Current.Input.Down()) EndMotion();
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

    /// <summary>Who presses what he sees at rest does not wait for the last steps of a menu on its way: they are made at once, and the press counts.</summary>
    private void EndMotion()
    {
        var (input, moving, transition) = (Stage.Current.Input, state, curTransition);
        if (netBlock || transition?.IsAtRest(new(input.Pointer.X, Stage.Current.Screen.Y - input.Pointer.Y), moving == State.Popping) != true) return;
        for (var i = 0; i < MostSteps && state == moving && curTransition == transition; i++)
            if (moving == State.Pushing) StepPush();
            else if (moving == State.Popping) StepPop();
            else return;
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
