/*
 * Works out from the march's status and the game clock how much time is left, and which buttons,
 * title and flags its row gets. calcRemainingTime branches on marchStatus: a march that stands at
 * its target goes through OfferSurvey and Stay, one that moves through Walk. The flags are fields
 * that outlive the call, so a branch that doesn't set one leaves the value of the call before.
 * speed2EndTime shifts the stored times, and willBeRemoveFromBar relies on the timeRemaining that
 * was last worked out.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// How long it still takes, and what the player can do about it.
public sealed partial class MarchVO
{
    public override void calcRemainingTime()
    {
        needed = endTime - startTime;
        timeRemaining = endTime - GameMain.unixtime;
        switch (marchStatus)
        {
            case MarchStatus.DELETED or MarchStatus.INACTIVE:
                timeRemaining = 0;
                isActive = false;
                if (Gathers) showTime = true;
                break;
            case MarchStatus.DEFENDING:
                // Standing still has no countdown: timeRemaining is pinned to 1, whatever the
                // clock says. showSpeedUp is set before Stay because Stay may take it back.
                needed++;
                timeRemaining = 1;
                showSpeedUp = true;
                if (!Gathers) showTime = false;
                OfferSurvey();
                Stay();
                break;
            case MarchStatus.WAITING_FOR_REPORT:
                timeRemaining = 1;
                showSpeedUp = showExtraButton = false;
                if (!Gathers) showTime = false;
                break;
            case MarchStatus.CLIENT_RALLY_WAIT:
                timeRemaining = 1;
                showSpeedUp = showTime = showExtraButton = false;
                break;
            default:
                showTime = true;
                Walk();
                break;
        }
    }

    /// <summary>Troops on conquered land can look for treasures.</summary>
    private void OfferSurvey()
    {
        // A survey march whose find is still uncollected gets no new survey; Stay gives it the
        // button to collect instead.
        showExtraButton = March.Instance.isSurveyOpen() && !(marchType == MarchType.SURVEY && !isOpenedReward)
            && WildernessMgr.Instance.isConquedWild(toXCoord, toYCoord);
        if (showExtraButton) (extraBtnStr, extraBtnAction) = (Datas.getArString("Common.SurveyBtn"), "SURVEY");
    }

    private void Stay()
    {
        switch (marchType)
        {
            case MarchType.SURVEY when !isOpenedReward:
                Button("Common.CollectBtn", "OPENREWARD");
                showExtraButton = false;
                Title("March.SurveyComplete");
                break;
            case MarchType.COLLECT or MarchType.COLLECT_RESOURCE:
                returnUnixTime = 0;
                // An arrival time already past is cleared to 0, while one still ahead is kept.
                if (destinationUnixTime < GameMain.unixtime) destinationUnixTime = 0;
                Button("Newresource.tile_button_gohome", "GOHOME");
                Gathering();
                break;
            default:
                Button("Common.Recall", "RECALL");
                showSpeedUp = marchType != MarchType.AVA_SENDTROOP || GameMain.Ava.Event.IsOutpostOpen;
                Title(marchType == MarchType.AVA_SENDTROOP ? "March.deployStatus" : "March.EncampStatus");
                break;
        }
    }

    /// <summary>
    /// Serves every status without a case of its own in calcRemainingTime, the way out, the way
    /// home and the rally's among them. showSpeedUp changes only for rally marches here.
    /// </summary>
    private void Walk()
    {
        showExtraButton = marchType switch
        {
            MarchType.SURVEY => !ComesHome,
            MarchType.RALLY_ATTACK => marchStatus == MarchStatus.RALLY_WAITING,
            _ => false,
        };
        if (showExtraButton) (extraBtnStr, extraBtnAction) = (Datas.getArString("Common.Stop"), marchType == MarchType.SURVEY ? "CANCEL" : "RALLY_CANCEL");
        if (marchType == MarchType.RALLY_ATTACK && marchStatus == MarchStatus.RALLY_WAITING) showSpeedUp = false;
        // Who is there already waits with the others.
        if (marchType == MarchType.JION_RALLY_ATTACK) showSpeedUp = marchStatus != MarchStatus.RALLYING;
        if (!Gathers) return;
        Button("Newresource.march_button_operate", "OPERATE");
        Title(marchStatus == MarchStatus.RETURNING ? "Newresource.march_returning" : "Newresource.march_gather");
    }

    private void Button(string text, string action) => (btnStr, btnAction) = (Datas.getArString(text), action);

    /// <summary>Moves the march so that it ends at that time, and what comes after with it.</summary>
    public override void speed2EndTime(long neweta)
    {
        // With start 100, end 400 and a new end of 340, sooner is 60 and start becomes 40, so the
        // whole length stays 300. On the way out the arrival and the return both move by 60; on
        // the way home only the return does, as the arrival is past.
        var sooner = endTime - neweta;
        startTime -= sooner;
        endTime = neweta;
        if (marchStatus == MarchStatus.OUTBOUND) destinationUnixTime -= sooner;
        if (marchStatus == MarchStatus.OUTBOUND || ComesHome) returnUnixTime -= sooner;
    }

    /// <summary>
    /// The listed statuses keep their row even when the time has run out. The rest, such as
    /// RETURNING, lose it once less than a second remains.
    /// </summary>
    public override bool willBeRemoveFromBar => marchStatus switch
    {
        MarchStatus.INACTIVE => true,
        MarchStatus.OUTBOUND or MarchStatus.DEFENDING or MarchStatus.WAITING_FOR_REPORT or MarchStatus.RALLYING
            or MarchStatus.RALLY_WAITING or MarchStatus.CLIENT_RALLY_WAIT => false,
        _ => timeRemaining < 1,
    };
}
