using Highmarch.Engine;

namespace Highmarch.Client;

// No other control takes a tap while the tutorial runs, so nothing may stop it.
public sealed partial class FTEMgr
{
    private const float ScreenPatience = 2, SignPatience = 3, JobPatience = 1;

    private float shownFor, idleFor;

    /// <summary>Counts the waiting anew, because another step shows.</summary>
    private void BeginWaiting() => shownFor = idleFor = 0;

    private void HelpOn()
    {
        if (_status != Status.ST_STARTED || _curSVO == null) return;
        shownFor += Stage.Current.Clock.Delta;
        if (StepPlaces.ScreenOf(_curStep) is var (screen, opener)) HelpScreen(screen, opener);
        else if (_curStep is FTEConstant.Step.BUILD_HOUSE_WAIT or FTEConstant.Step.UP_BUILD_WAIT) HelpJob();
    }

    /// <summary>A screen that could not open while another one moved is opened again. One that never tells of its page is taken at its word.</summary>
    private void HelpScreen(string screen, int opener)
    {
        if (!Menus.hasMenuByName(screen))
        {
            if (shownFor < ScreenPatience) return;
            shownFor = 0;
            if (opener == 0) RaiseLevel();
            else
                foreach (var step in Way(opener).TakeWhile(step => step != _curStep))
                    if (step is not (FTEConstant.Step.TASK_1_CLICK_REWARD or FTEConstant.Step.TASK_2_CLICK_REWARD)) Act(step);      // claimed once
        }
        else if (!_curSVO!.showNext && shownFor > SignPatience && View is { Offered: null }) fteDlg?.showNext();
    }

    /// <summary>Helps when the step waits for a building, but the order was refused and nothing is built: what it would have brought is there then.</summary>
    private void HelpJob()
    {
        idleFor = BuildingQueueMgr.instance.first(City) == null ? idleFor + Stage.Current.Clock.Delta : 0;
        if (idleFor < JobPatience) return;
        var next = getNextStepBy(_curStep);
        fteLS?.fillSeedByStep(next);
        checkNextFTE(next);
    }
}
