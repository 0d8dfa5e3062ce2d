/*
 * Decides which buttons a march gets and carries out what they do. Offer runs on each reply that
 * updateData accepts, sets texts, actions and visibility by type and status, and then Place lays
 * out what is visible. Most actions go through Leave, which closes the screen first; Stop asks the
 * player before it acts, and Recall waits for the reply before it closes the page.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// What the player can do about the march.
public sealed partial class RallyMarchInfo
{
    private const int Wide = 260, Narrow = 180, Margin = 15, Gap = 5;

    /// <summary>The player's march as it is known now; it may have ended meanwhile.</summary>
    private MarchVO? Own => March.Instance.getMarchWithCityId(marchId, rmvo?.cityId ?? fromCityId);

    private void Offer(int type, int status, HashObject march)
    {
        var homeward = status is MarchStatus.SITUATION_CHANGED or MarchStatus.RETURNING;
        var surveys = type == MarchType.SURVEY && status == MarchStatus.OUTBOUND;
        // The reward is read from the player's live record, not from the reply: it must exist and
        // be unopened.
        var found = type == MarchType.SURVEY && !homeward && !surveys
            && March.Instance.getMarchWithCityId(_Global.INT32(march["marchId"]), _Global.INT32(march["fromCityId"]))
                is { isOpenedReward: false, surveyRewardId: not 0 };
        // And binds tighter than or, so this means any defending march, or a survey that is
        // neither under way nor going home. Those with a reward are taken by the branch before.
        var stays = status == MarchStatus.DEFENDING || type == MarchType.SURVEY && !homeward && !surveys;
        // Must be read before the branches change the buttons, since it tells what the player saw
        // until now. It is false for a march just opened, because showMarchInfo hides both.
        var onlyHurries = btn_speedup.visible && !btn_recall.visible;
        l_surving.SetVisible(surveys);
        l_time.SetVisible(surveys);
        btn_speedup.changeToGreenNew();
        if (surveys)
        {
            Button(btn_recall, "Common.Stop", Stop);
            Button(btn_speedup, "Common.Speedup", SpeedUp);
        }
        else if (found)
        {
            Button(btn_recall, "Common.CollectBtn", () => Leave(own => March.Instance.openSurveyReward(own, own.marchId, own.marchType, own.cityId, March.surveyError)));
            btn_speedup.SetVisible(false);
        }
        else if (stays)
        {
            Button(btn_recall, "Common.Recall", Recall);
            // Button makes its button visible, so a condition on visibility has to follow the
            // call.
            btn_recall.SetVisible(type != MarchType.AVA_SENDTROOP || GameMain.Ava.Event.IsOutpostOpen);
            btn_speedup.changeToBlueNew();
            Button(btn_speedup, "Common.SurveyBtn", () => Leave(own => March.Instance.startSurvey(own, own.marchId, own.marchType, own.cityId, March.surveyError)));
            btn_speedup.SetVisible(March.Instance.isSurveyOpen() && WildernessMgr.Instance.isConquedWild(_Global.INT32(march["toXCoord"]), _Global.INT32(march["toYCoord"])));
        }
        else
        {
            btn_recall.SetVisible(false);
            Button(btn_speedup, "Common.Speedup", SpeedUp);
            btn_speedup.SetVisible(status is not (MarchStatus.RALLYING or MarchStatus.RALLY_WAITING));
        }
        Place();
        if (onlyHurries && btn_recall.visible) btn_recall.ComesUnderTheHand();
    }

    private static void Button(Button button, string text, System.Action act)
    {
        (button.txt, button.OnClick) = (Datas.getArString(text), act);
        button.SetVisible(true);
    }

    /// <summary>Two stand at the right edge; one alone is wider and in the middle.</summary>
    private void Place()
    {
        if (btn_recall.visible && btn_speedup.visible)
        {
            btn_recall.rect.Width = btn_speedup.rect.Width = Narrow;
            // On a page 640 wide, recall stands at 445 and speed-up at 260; one alone, 260 wide,
            // stands at 190.
            btn_recall.rect.X = rect.Width - Margin - Narrow;
            btn_speedup.rect.X = btn_recall.rect.X - Gap - Narrow;
            return;
        }
        foreach (var button in (Button[])[btn_recall, btn_speedup]) (button.rect.Width, button.rect.X) = (Wide, (rect.Width - Wide) / 2);
    }

    /// <summary>The screen closes, and something happens to the march, if it is still out.</summary>
    private void Leave(Action<MarchVO> act)
    {
        // Looked up before the screen closes. If the march has ended, the screen still closes but
        // nothing else happens.
        var own = Own;
        MenuMgr.Instance.PopMenu("");
        if (own != null) act(own);
    }

    private void SpeedUp() => Leave(own =>
    {
        var gathers = own.Gathers;
        // Fresh figures are requested for a gathering march, as its finds grow while it stands.
        if (gathers) Ask();
        MenuMgr.Instance.PushMenu(gathers ? "CollectSpeedUpMenu" : "SpeedUpMenu", own, "trans_zoomComp");
    });

    private void Stop()
    {
        if (Own is not { } own) return;
        MenuMgr.Instance.Ask(new(Datas.getArString("MessagesModal.CancelSurvey"), () =>
        {
            March.Instance.cancelSurvey(own, own.marchId, own.marchType, own.cityId, null);
            nc.pop();
        })
        {
            Confirm = "Common.Confirm", Cancel = "Common.Close_Button", Shape = QuestionShape.Low,
        });
    }

    private void Recall()
    {
        // Held in locals because the page may show another march when the reply comes; the reply
        // must change the records of the march that was called back.
        var (own, there, called) = (rmvo, wildTroop, marchId);
        RallyPoint.Instance.recall(called, 0, fromCityId, _ =>
        {
            // Without a stored reply, didShowed asks anew the next time this record is shown.
            own?.c_marchInfo = null;
            there?.c_marchInfo = null;
            there?.c_willBeRemoved = true;
            if (marchId == called) nc.pop(this);        // by now the page may be that of another march
        });
    }
}
