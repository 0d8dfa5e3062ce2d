/*
 * Offers the alliance's help on the job and fits the list to the button's presence.
 * checkAllianceHelp does all the showing: it runs on opening, when the job's helpNeedCheck is set,
 * when help arrives and after a request went through. A click asks the player first, and only the
 * confirmed answer sends the request.
 */
using System.Collections;

namespace Highmarch.Client;

// The alliance can help with a construction or a study.
public abstract partial class SpeedUpScreen
{
    private const int HeightWithHelp = 520, Height = 600;

    public Button btn_allianeHelp = null!;
    public Label? l_allianceHelpCount;

    protected virtual bool MayAskForHelp => true;

    private void checkAllianceHelp()
    {
        if (speedUpData is not { } job) return;
        // Cleared at once, or Update would come back here in every frame.
        job.helpNeedCheck = false;
        var seed = GameMain.Instance.getSeed();
        var offered = MayAskForHelp && Datas.getHashObjectValue(seed, "config.allianceHelp") != null && seed["allianceDiplomacies"] != null;
        btn_allianeHelp.SetVisible(offered);
        l_allianceHelpCount?.SetVisible(offered);
        var height = offered ? HeightWithHelp : Height;
        // Rebuilding scrolls the list back to its start, so it is done only when the height
        // changes, such as 600 to 520 once help is offered.
        if (listView.rect.Height != height)
        {
            listView.rect.Height = height;
            listView.SetRow_Col_PerPage();
            listView.Clear();
            ShowRows();
        }
        var useful = offered && job.canUseHelp();
        btn_allianeHelp.EnableBlueButton(useful);
        // A job that can't use help keeps a button with a handler, which speaks only if the
        // alliance data is gone.
        btn_allianeHelp.OnClick = useful ? handler_AllianceHelp : handler_AllianceHelp_NotFit;
        btn_allianeHelp.txt = Datas.getArString("SpeedUp.Request_Alliance_Help");
        l_allianceHelpCount?.txt = $"({job.help_cur}/{job.help_max})";
    }

    private static void handler_AllianceHelp_NotFit()
    {
        if (GameMain.Instance.getSeed()["allianceDiplomacies"] == null)
            ErrorMgr.Instance.PushError("", Datas.getArString("SpeedUp.Need_Alliance_4_Request_Help"));
    }

    private void handler_AllianceHelp() =>
        MenuMgr.Instance.Ask(new(Datas.getArString("SpeedUp.Request_Alliance_Help_Content"), requestHelp) { Confirm = "Common.post" });

    private void requestHelp()
    {
        if (speedUpData is not { } job) return;
        Alliance.Instance.reqAllianceHelp(job, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            // Comes before the refresh below, which reads from the job whether help is still of
            // use and the counts.
            job.helpSended();
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Post_Alliance_Help_OK"));
            checkAllianceHelp();
            (MenuMgr.Instance.getMenu("ChatMenu") as ChatMenu)?.helpInviterItem(new Hashtable { ["dlv"] = job.level, ["dName"] = job.itemName });
        });
    }
}
