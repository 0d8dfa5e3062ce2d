/*
 * Holds the stack of pages for the outpost's troops: a root page at the bottom and the details
 * above it. OnPush chooses the root, deployment or marches on the field, and starts the stack
 * afresh with it. The pages report a choice through the callbacks tied in Init, and the Push
 * methods fill the fitting detail page before they put it on the stack. Notifications go to the
 * root by uiType, and to the rally page whenever it is on top.
 */
namespace Highmarch.Client;

/// <summary>Before the battle it shows who was sent to the outpost, during the battle the marches on the field.</summary>
public sealed class OutpostTabTroopsMovement : TabContentUIObject
{
    private enum UIType { UI_DEPLOYMENT, UI_TROOPSMOVEMENT }

    public OutpostTroopsMovement troopsMovementInfo = null!;
    public OutpostTroopsDeployment troopsDeploymentInfo = null!;
    public AvaRallyAttackDetail rallyAttackDetail = null!;
    public OutpostTroopsMarchInfo troopsMarchInfo = null!;
    public OutpostAllianceDeployments allianceDeploymentInfo = null!;
    public OutpostAllianceDeploymentDetail allianceDeploymentDetail = null!;

    private readonly NavigatorController navigatorController = new();
    /// <summary>
    /// Set by each OnPush and kept until the next, so a change of the war's phase alone doesn't
    /// swap the root page.
    /// </summary>
    private UIType uiType;

    public override void Init()
    {
        base.Init();
        navigatorController.Init();
        troopsMovementInfo.Init();
        troopsDeploymentInfo.Init();
        rallyAttackDetail.Init();
        troopsMarchInfo.Init();
        allianceDeploymentInfo.Init();
        allianceDeploymentDetail.Init();
        troopsMovementInfo.OnPushMarchDetail = PushMarchDetail;
        troopsDeploymentInfo.OnPushMarchDetail = PushMarchDetail;
        troopsDeploymentInfo.OnPushAllianceDeployments = PushAllianceDeployments;
        allianceDeploymentInfo.OnGetAllianceDeploymentDetail = OnGetAllianceDeploymentDetail;
        // All four upper pages go back the same way, by taking the top page off the stack.
        rallyAttackDetail.OnGoBack = troopsMarchInfo.OnGoBack = allianceDeploymentInfo.OnGoBack = allianceDeploymentDetail.OnGoBack = navigatorController.pop;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Anything but a visit with Deploys set, null included, leads to the marches on the field.
        uiType = param is OutpostVisit { Deploys: true } ? UIType.UI_DEPLOYMENT : UIType.UI_TROOPSMOVEMENT;
        UIObject root = uiType == UIType.UI_DEPLOYMENT ? troopsDeploymentInfo : troopsMovementInfo;
        root.SetUIData(param);
        // Cleared before the push, so exactly the root lies on the stack; ShowsMarches relies on
        // that count of 1.
        navigatorController.clear();
        navigatorController.push(root);
    }

    /// <summary>A late answer doesn't cover what the player has opened meanwhile.</summary>
    private bool ShowsMarches => navigatorController.uiNumbers == 1;

    internal void PushMarchDetail(object march)
    {
        if (!ShowsMarches) return;
        // Only a rally attack that carries its rallyAttackInfo gets the rally page. One without
        // it, any other march of the war and a march standing at the outpost go to
        // troopsMarchInfo.
        if (march is AvaRallyAttack { MarchData.rallyAttackInfo: not null } rally)
        {
            rallyAttackDetail.SetUIData(new AvaRallyDetailInfo(rally));
            navigatorController.push(rallyAttackDetail);
            return;
        }
        troopsMarchInfo.SetUIData(march);
        navigatorController.push(troopsMarchInfo);
    }

    internal void PushAllianceDeployments(HashObject members)
    {
        if (!ShowsMarches) return;
        allianceDeploymentInfo.SetUIData(members);
        navigatorController.push(allianceDeploymentInfo);
    }

    private void OnGetAllianceDeploymentDetail(AvaAllianceDeployment member) => VeskNet.GetAllianceAvaTroop(Alliance.Instance.MyAllianceId(), member.userId, reply =>
    {
        // The answer is dropped if it failed, has no data, or the player has left the member list
        // in the meantime. ShowsMarches wouldn't do here, since the list itself already lies above
        // the root.
        if (!_Global.GetBoolean(reply["ok"]) || reply["data"] is not { } data || navigatorController.topUI != allianceDeploymentInfo) return;
        PushMember(data, member);
    }, null);

    internal void PushMember(HashObject data, AvaAllianceDeployment member)
    {
        allianceDeploymentDetail.SetUIData(data, member);
        navigatorController.push(allianceDeploymentDetail);
    }

    public override void HandleNotification(string? action, object? data)
    {
        // Comes before the split by uiType, because the rally page needs its news in either mode.
        if (navigatorController.topUI == rallyAttackDetail) rallyAttackDetail.HandleNotification(action, data);
        if (uiType == UIType.UI_TROOPSMOVEMENT)
        {
            if (action is Constant.Notice.AvaMarchOK or Constant.Notice.AvaGetMarchListOK or Constant.Notice.AvaMarchRemoved) troopsMovementInfo.UpdateData();
            return;
        }
        // Who is sent away from his alliance meanwhile, or joins one, can send nobody any more, or can from now on.
        if (action is Constant.Notice.ON_MARCH_OK or Constant.Notice.AvaPowerUpdated or Constant.AvaNotification.StatusChanged or Constant.Notice.ALLIANCE_INFO_LOADED)
            troopsDeploymentInfo.UpdateData();
        // A march just sent has changed which units are at hand, so they are asked for again.
        if (action == Constant.Notice.ON_MARCH_OK) GameMain.Ava.Units.RequestAvaUnits();
    }

    public override bool OnBackButton()
    {
        // While the navigator isn't in its normal state the press counts as handled, but no page
        // is taken off.
        if (!navigatorController.isNormaState) return true;
        // Only the two march pages are closed here. On the root and the two alliance pages the
        // answer is false, and the caller decides what the button does.
        if (navigatorController.topUI != troopsMarchInfo && navigatorController.topUI != rallyAttackDetail) return false;
        navigatorController.pop();
        return true;
    }

    public override void FixedStep() => navigatorController.u_FixedUpdate();
    public override void Update() => navigatorController.u_Update();

    public override void Draw()
    {
        if (visible) navigatorController.DrawItems();
    }

    public override void OnPopOver()
    {
        // The upper pages leave the stack before each page cleans up; all six are told, whether
        // they were shown or not.
        navigatorController.pop2Root();
        troopsMovementInfo.OnPopOver();
        troopsDeploymentInfo.OnPopOver();
        rallyAttackDetail.OnPopOver();
        troopsMarchInfo.OnPopOver();
        allianceDeploymentInfo.OnPopOver();
        allianceDeploymentDetail.OnPopOver();
    }
}
