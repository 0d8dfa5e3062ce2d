namespace Highmarch.Client;

// The row's buttons do what the job's action words tell.
public sealed partial class ProgressSlot
{
    private void buttonHandler(object? param)
    {
        if (element is not { showSpeedUp: true }) return;
        var march = element as MarchVO;
        switch (element.btnAction)
        {
            case "RECALL": GoHomeAction(); break;
            case "GOHOME": GoHome(); break;
            case "OPENREWARD":
                if (march != null) March.Instance.openSurveyReward(march, march.marchId, march.marchType, march.cityId, March.surveyError);
                break;
            case "JUMPTOCASAL":
                MenuMgr.Instance.PushMenu("NewCastleMenu", new BuildingPage(Building.Instance.buildingInfo(0, 0), 2));
                break;
            case "OPERATE": MenuMgr.Instance.PushMenu("CollectSpeedUpMenu", element, "trans_zoomComp"); break;
            default: MenuMgr.Instance.PushMenu("SpeedUpMenu", element, "trans_zoomComp"); break;
        }
    }

    /// <summary>Asks before gatherers leave their tile.</summary>
    public void GoHome()
    {
        if (!IsMarchRow || element is not MarchVO march || MenuMgr.Instance.getConfirmDialog() is not { } dialog) return;
        dialog.setLayout(600, 380);
        dialog.setTitleY(120);
        dialog.setButtonText(Datas.getArString("Common.OK_Button"), Datas.getArString("Common.Cancel"));
        Ask(march.marchType == 20 ? "RoziriMarch.ReturnConfirm" : "ResearchCollect.CancelNotice", GoHomeAction);
    }

    public void GoHomeAction()
    {
        if (element is MarchVO march) RallyPoint.Instance.recall(march.marchId, march.marchType, march.cityId);
    }

    private void extraButtonHandler(object? param)
    {
        if (element is not MarchVO { showExtraButton: true } march) return;
        switch (march.extraBtnAction)
        {
            case "SURVEY": March.Instance.startSurvey(march, march.marchId, march.marchType, march.cityId, March.surveyError); break;
            case "RALLY_CANCEL": VeskNet.rallyCancel(march.rallyId, null, null); break;
            case "CANCEL" when MenuMgr.Instance.getConfirmDialog() is { } dialog:
                dialog.setLayout(600, 320);
                dialog.setContentRect(70, 75, 0, 140);
                dialog.setButtonText(Datas.getArString("Common.Confirm"), Datas.getArString("Common.Close_Button"));
                Ask("MessagesModal.CancelSurvey", () => March.Instance.cancelSurvey(march, march.marchId, march.marchType, march.cityId, null));
                break;
        }
    }

    private static void Ask(string question, Action yes) => MenuMgr.Instance.PushConfirmDialog(Datas.getArString(question), "", _ =>
    {
        yes();
        MenuMgr.Instance.PopMenu("");
    }, null);
}
