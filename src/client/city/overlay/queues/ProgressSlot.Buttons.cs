/*
 * Turns a press on one of the row's two buttons into an action on the job it shows. Init hooks the
 * handlers up, and each switches on an action word carried by the job, so the button's text has no
 * say in what happens. The main button leads to a recall, a survey reward or a menu, the extra one
 * starts or cancels a survey or calls off a rally. Questions capture the march they were asked
 * about, because the row can be bound to another job before the answer.
 */
namespace Highmarch.Client;

// The row's buttons do what the job's action words tell.
public sealed partial class ProgressSlot
{
    private void buttonHandler(object? param)
    {
        // The pattern also fails when clearElement has taken the job away, so such a press does
        // nothing.
        if (element is not { showSpeedUp: true }) return;
        var march = element as MarchVO;
        switch (element.btnAction)
        {
            // RECALL sends the march back at once, while GOHOME puts a question first.
            case "RECALL": GoHomeAction(); break;
            case "GOHOME": GoHome(); break;
            case "OPENREWARD":
                if (march != null) March.Instance.openSurveyReward(march, march.marchId, march.marchType, march.cityId, March.surveyError);
                break;
            case "JUMPTOCASAL":
                MenuMgr.Instance.PushMenu("NewCastleMenu", new BuildingPage(Building.Instance.buildingInfo(0, 0), 2));
                break;
            case "OPERATE": MenuMgr.Instance.PushMenu("CollectSpeedUpMenu", element, "trans_zoomComp"); break;
            // A word without a case of its own lands here; the extra button ignores such words.
            default: MenuMgr.Instance.PushMenu("SpeedUpMenu", element, "trans_zoomComp"); break;
        }
    }

    /// <summary>Asks before gatherers leave their tile.</summary>
    public void GoHome()
    {
        if (!IsMarchRow || element is not MarchVO march) return;
        var question = Datas.getArString(march.marchType == 20 ? "RoziriMarch.ReturnConfirm" : "ResearchCollect.CancelNotice");
        MenuMgr.Instance.Ask(new(question, () => Recall(march)) { Shape = QuestionShape.Middle });
    }

    public void GoHomeAction()
    {
        if (element is MarchVO march) Recall(march);
    }

    /// <summary>Takes the march itself: the row may show another one by the time of the answer.</summary>
    private static void Recall(MarchVO march) => RallyPoint.Instance.recall(march.marchId, march.marchType, march.cityId);

    private void extraButtonHandler(object? param)
    {
        if (element is not MarchVO { showExtraButton: true } march) return;
        switch (march.extraBtnAction)
        {
            case "SURVEY": March.Instance.startSurvey(march, march.marchId, march.marchType, march.cityId, March.surveyError); break;
            case "RALLY_CANCEL":
                MenuMgr.Instance.OnceIsEnough();        // the row stays as it is until the news come
                VeskNet.rallyCancel(march.rallyId, _ => { });
                break;
            case "CANCEL":
                MenuMgr.Instance.Ask(new(Datas.getArString("MessagesModal.CancelSurvey"),
                    () => March.Instance.cancelSurvey(march, march.marchId, march.marchType, march.cityId, null))
                {
                    Confirm = "Common.Confirm", Cancel = "Common.Close_Button", Shape = QuestionShape.Low,
                });
                break;
        }
    }
}
