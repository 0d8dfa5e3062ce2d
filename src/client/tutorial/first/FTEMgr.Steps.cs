/*
 * Moves the tutorial from one step to another. Events come in through checkNextFTE, and isNextStep
 * judges them against _curStep: an ordinary move loads the step, while a jump does the step's deed
 * at once and goes on from there. loadStep stores the number, prepares the screen, shows the step
 * and tells of it, or starts the commit at the last one.
 */
using System.Collections;

namespace Highmarch.Client;

// From step to step.
public sealed partial class FTEMgr
{
    /// <summary>Something has happened that may be what the step waited for.</summary>
    public bool checkNextFTE(int step)
    {
        if (!isForbiddenMenuMgrEvent) return false;
        var kind = isNextStep(_curStep, step);
        var afterJump = lastNT == Move.Jump;
        lastNT = kind;
        switch (kind)
        {
            case Move.Next:
                // After a jump _curSVO still belongs to the step before it, so its report is not
                // sent here.
                if (!afterJump) sendCurBI();
                loadStep(_curStep = step);
                return false;
            case Move.Jump:
                // Set before the deed, because handlerStepAction ends by offering the following
                // step, which is judged against _curStep.
                _curStep = step;
                handlerStepAction(step);
                return true;
            default: return false;
        }
    }

    public void checkNextFTE(params int[]? steps)
    {
        // Only a jump ends the loop. After an ordinary move the rest is judged against the new
        // step, so 402 and 403 offered at 401 can lead through both.
        foreach (var step in steps ?? [])
            if (checkNextFTE(step)) return;
    }

    public void checkNextFTE(int curStep, int step)
    {
        if (_curStep == curStep) checkNextFTE(step);
    }

    /// <summary>
    /// The shown step's own successors count first, but only if it is the current one, which it
    /// isn't just after a jump. Otherwise the record's next step and current + 1 are both accepted:
    /// if 405 names 501, then 501 and 406 will do.
    /// </summary>
    private Move isNextStep(int current, int candidate)
    {
        if (_curSVO is { } shown && shown.curStep == current)
        {
            if (candidate == shown.nextStep) return Move.Next;
            if (shown.nextSteps.Contains(candidate)) return Move.Jump;
        }
        return candidate == getNextStepBy(current) || candidate == current + 1 ? Move.Next : Move.None;
    }

    /// <summary>The screen of that step shows what is to be tapped.</summary>
    public void showFTENext(int step)
    {
        // A call for a step that is not the current one is ignored, so a late screen can't disturb
        // another step.
        if (step == _curStep) fteDlg?.showNext();
    }

    public void showFTENext(int[] steps)
    {
        foreach (var step in steps) showFTENext(step);
    }

    public void hideFTE(int step)
    {
        if (step == _curStep) fteDlg?.hideStep();
    }

    private void loadStep(int step)
    {
        if (step == FTEConstant.Step.COMPLETE_STEP)
        {
            if (_status == Status.ST_COMPLETED) return;
            // Set before the commit, as isFinished turns true with it and requests go to the
            // server again. The check above keeps a second load from committing twice.
            _status = Status.ST_COMPLETED;
            fteDlg?.clearStep();
            commitFTE();
            return;
        }
        // Must stand before the next line, which writes the very key that isUserStartFTE looks
        // for; after it the start would never be reported.
        if (step == FTEConstant.Step.FTE_FIRST_STEP && !isUserStartFTE(Datas.Instance.tvuid(), Datas.Instance.worldid())) VeskNet.SendBI(Tracking, Tracking, 0);
        Store.Set(OwnStepKey, step);
        readyForNextStep(step);
        BeginWaiting();
        _curSVO = fteDlg?.loadStep(step);
        if (_curSVO == null) SkipToEnd();       // nobody could go on from a step that shows nothing
        else Tell(step, "", static _ => { }, null);
    }

    private static void Tell(int step, string act, OkFunc ok, ErrorFunc? error) =>
        VeskNet.reqWWW("fte.php", new Hashtable { ["cid"] = City, ["step"] = step, ["act"] = act }, ok, error);

    private void sendCurBI() => _curSVO?.biVO?.Send();
}
