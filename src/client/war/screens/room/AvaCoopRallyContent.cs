/*
 * Moves between the list of rallies and the detail of one, with a NavigatorController holding
 * whichever is on top. A tapped row sends its id, ViewDetail requests that rally, and the answer's
 * notification leads to ShowDetail, which pushes the detail. Closing the detail asks for the list
 * again.
 */
using static Highmarch.Rules.Constant.Notice;

namespace Highmarch.Client;

/// <summary>The alliance's rallies; a tapped one slides in with all who are in it.</summary>
public sealed class AvaCoopRallyContent : UIObject
{
    public AvaCoopRallyList rallyList = null!;
    public AvaRallyAttackDetail rallyDetail = null!;

    private readonly NavigatorController nc = new();

    public override void Init()
    {
        base.Init();
        nc.clear();
        nc.Init();
        rallyList.Init();
        rallyDetail.Init();
    }

    /// <summary>Opens the list of rallies anew and asks for them.</summary>
    public void RequestAndInitData()
    {
        nc.clear();
        nc.push(rallyList);
        rallyList.RequestAndInitData();
    }

    public void HandleNotification(string? type, object? body)
    {
        // An open detail gets all notifications, so the list is not refilled beneath it; it is
        // requested anew on return.
        if (nc.topUI == rallyDetail) rallyDetail.HandleNotification(type, body);
        else if (nc.topUI != rallyList) return;
        else if (type == AvaCoopInspectRallyDetail) ViewDetail(_Global.INT32(body));
        else if (type == AvaCoopRallyListRefreshed) rallyList.UpdateRallyList();
        else if (type == AvaCoopRallyDetailRefreshed) ShowDetail();
    }

    public static void ViewDetail(int rallyMarchId) => GameMain.Ava.RallyShare.RefreshRallyDetailInfo(rallyMarchId);

    private void ShowDetail()
    {
        if (GameMain.Ava.RallyShare.CurrentDetail is not { } detail)
        {
            rallyList.RequestAndInitData();     // it fights or goes home by now
            return;
        }
        // Works once: it unhooks itself before it asks for the list, so later pops do not ask
        // again until another detail is shown.
        nc.popedFunc = (_, _) =>
        {
            nc.popedFunc = null;
            rallyList.RequestAndInitData();
        };
        rallyDetail.OnGoBack = () => nc.pop(rallyDetail);
        rallyDetail.SetUIData(detail);
        nc.push(rallyDetail);
    }

    public bool OnBackButton()
    {
        // Outside the navigator's normal state the press is used up without a pop, so a second one
        // cannot disturb a move under way.
        if (!nc.isNormaState) return true;
        if (nc.topUI != rallyDetail) return false;
        nc.pop();
        return true;
    }

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    public override void Update()
    {
        base.Update();
        nc.u_Update();
    }

    public override void Draw()
    {
        if (visible) nc.DrawItems();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        nc.pop2Root();
        rallyList.OnPopOver();
        rallyDetail.OnPopOver();
    }
}
