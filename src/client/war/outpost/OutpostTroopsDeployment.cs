/*
 * Shows the player's marches at the outpost and whether he can send another. SetUIData fills the
 * page at once and again when the alliance's answer comes; UpdateData does the filling, and what
 * the subclass finds in GetDeploymentMarches goes on to Show. Rows report through
 * handleItemAction: a recall goes to the subclass, a choice leads to the march's details, and an
 * ended march sets a flag that Update acts on.
 */
using static Highmarch.Client.Datas;

namespace Highmarch.Client.Models;

/// <summary>The troops that the player has sent to his outpost, what he needs to send more, and the way there.</summary>
public abstract class OutpostTroopsDeployment : OutpostMarchPage
{
    /// <summary>One march that stands at the outpost.</summary>
    public sealed class MarchData
    {
        public int marchId, marchType, cityId;
        public string knightShowName = "", knightTexName = "";
        /// <summary>The march's record in the player's state.</summary>
        public HashObject rawData = new();
        /// <summary>Who is in the march; asked for when the player wants to know.</summary>
        public HashObject? heroData;
    }

    public Label lbCondition = null!;
    public Button btnAlliancesDeployment = null!, btnCondition = null!;

    public Action<MarchData>? OnPushMarchDetail;
    /// <summary>Called with what the members have sent.</summary>
    public Action<HashObject>? OnPushAllianceDeployments;

    /// <summary>
    /// isOpen holds from SetUIData to OnPopOver and guards against a late answer. isStale is set
    /// when a row has ended and cleared by UpdateData.
    /// </summary>
    private bool isOpen, isStale;

    private static GameMain Game => GameMain.Instance;
    private static AvaEvent.AvaStatus Phase => GameMain.Ava.Event.CurStatus;

    /// <summary>
    /// Called anew by each UpdateData, so a subclass should return the present state; the length of
    /// the list is taken as the number of places used.
    /// </summary>
    protected abstract List<MarchData> GetDeploymentMarches();
    protected abstract void RecallMarch(MarchData march);
    protected abstract void RequestDataAndPushMarchDetail(MarchData march);

    public override void Init()
    {
        base.Init();
        btnAlliancesDeployment.EnableBlueButton(true);
        (btnMarch.txt, btnMarch.OnClick) = (getArString("AVA.Outpost_deploytroopsbtn"), OnMarchButton);
        (btnAlliancesDeployment.txt, btnAlliancesDeployment.OnClick) = (getArString("AVA.Outpost_AllianceDeployment"), OnAlliancesDeploymentButton);
        (btnCondition.txt, btnCondition.OnClick) = (getArString("AVA.outpost_deploy_tapHereToView"), OnConditionButton);
        isOpen = false;
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        isOpen = true;
        // Fills the page with what is known already, so the player need not wait for the answer.
        UpdateData();
        // What the alliance may do is known only with the answer.
        Alliance.Instance.reqAllianceInfo(() =>
        {
            // The page may have been closed before the answer arrived.
            if (isOpen) UpdateData();
        });
    }

    public void UpdateData()
    {
        isStale = false;
        var marches = GetDeploymentMarches();
        var (levels, divisor) = (Building.Instance.GetTotalLevels(Constant.Building.RALLY_SPOT), Game.AvaGetMaxDeploymentCountDivisor());
        // Whole division, with one march as the least: 17 levels and a divisor of 5 allow 3, while
        // 4 levels would give 0 and so allow 1. A divisor of 0 also gives 1 instead of failing.
        var allowed = Math.Max(1, divisor == 0 ? 0 : levels / divisor);
        // Membership is tested here because Conditions has no row for it; without an alliance the
        // page shows the conditions as not met even if every row is.
        var canDeploy = Alliance.Instance.MyAllianceId() >= 1 && Array.TrueForAll(Conditions(), row => row.ok);

        // Needs both the right to look and the phase Prepare or Match, while sending troops is
        // bound to Prepare alone.
        btnAlliancesDeployment.EnableBlueButton(SeesAlliance() && Phase is (AvaEvent.AvaStatus.Prepare or AvaEvent.AvaStatus.Match));
        lbDesc.txt = GetFormattedString("AVA.Outpost_deploytroops_yourtroopspower", _Global.NumSimlify(Game.AvaGetUserPower())) + "\n"
            + GetFormattedString("AVA.Outpost_deploytroops_Alliancepower", _Global.NumSimlify(Game.AvaGetAlliancePower()));
        // The counter turns red when no place is left and gets its own colour back when one is
        // free again.
        if (marches.Count < allowed) lbCount.GiveBackTxtColor();
        else lbCount.SetNormalTxtColor(FontColor.Red);
        lbCondition.setBackground(canDeploy ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
        lbCondition.SetNormalTxtColor(FontColor.Button_White);
        lbCondition.txt = canDeploy ? getArString("AVA.outpost_deploy_meetConditions")
            : $"<color={_Global.FontColorEnumToString(FontColor.Red)}>{getArString("AVA.outpost_deploy_notmeetConditions")}</color>";
        lbNoMarchesDesc.txt = GetFormattedString("AVA.Outpost_deploytroops_nonedeploydesc", allowed, levels, divisor,
            Game.AvaGetMinProtectPower(), Game.AvaGetMinDeploymentIndividualMight(), Game.AvaGetMinDeploymentAllianceMight());
        // Each march takes a place here, so the length of the list serves as the count.
        Show(marches, marches.Count, allowed, canDeploy);
        // Sends how many marches can still be deployed: with 3 allowed and 1 sent, the notice
        // carries 2.
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaOutpostUpdateUndeployedAmount, allowed - marches.Count);
    }

    /// <summary>
    /// The chairman sees the deployments by his office, other members by the right
    /// AllianceDeployment.
    /// </summary>
    private static bool SeesAlliance() => Alliance.Instance.MyAllianceId() > 0
        && (Alliance.Instance.myAlliance?.isChairman() == true || Alliance.Instance.IsHaveRights(AllianceRights.RightsType.AllianceDeployment));

    /// <summary>Lists what is asked for; who is in no alliance can't send troops either, but that is no row.</summary>
    private static Requirement[] Conditions()
    {
        // Read once, so that the text and the ok of the row agree.
        var prepares = Phase == AvaEvent.AvaStatus.Prepare;
        return
        [
            new()
            {
                type = getArString("AVA.outpost_deploy_conditionsPhases"), required = getArString("AVA.outpost_deploy_prepareTime"),
                own = getArString(prepares ? "AVA.outpost_deploy_met" : "AVA.outpost_deploy_notMet"), ok = prepares,
            },
            Might("AVA.outpost_deploy_yourMight", Game.AvaGetMinDeploymentIndividualMight(), Game.getPlayerMight()),
            Might("AVA.outpost_deploy_allianceMight", Game.AvaGetMinDeploymentAllianceMight(), Game.GetAllianceMight()),
        ];
    }

    /// <summary>
    /// Compares the full numbers and shortens them just for display, so two values that read alike
    /// may still differ in ok. Exactly the required might is enough.
    /// </summary>
    private static Requirement Might(string key, long required, long own) =>
        new() { type = getArString(key), required = _Global.NumSimlify(required), own = _Global.NumSimlify(own), ok = own >= required };

    /// <summary>
    /// Hands over the current city's coordinates, cut to whole numbers, with the march type for
    /// sending troops to the outpost.
    /// </summary>
    private static void OnMarchButton()
    {
        var city = Game.getCurCityCoor(Game.getCurCityId());
        Game.SetMarchData(new(((int)city.X, (int)city.Y), Constant.MarchType.AVA_SENDTROOP));
    }

    private void OnAlliancesDeploymentButton() => VeskNet.GetAllianceAvaTroops(Alliance.Instance.MyAllianceId(), reply =>
    {
        // Without ok or data nothing opens.
        if (_Global.GetBoolean(reply["ok"]) && reply["data"] is { } members) OnPushAllianceDeployments?.Invoke(members);
    }, null);

    /// <summary>
    /// Conditions is passed as a method and not as its result, so the rows can be worked out when
    /// the note asks for them.
    /// </summary>
    private static void OnConditionButton() => MenuMgr.Instance.PushMenu("RequirePopMenu", new RequirementsNote(
        getArString("AVA.outpost_deploy_deployConditionsTitle"), getArString("AVA.outpost_deploy_conditionsNote"), Conditions), "trans_zoomComp");

    public override void handleItemAction(string action, object? param)
    {
        // The list is walked while a row says that it has ended.
        if (action == OutpostTroopsMovementListItem.Ended) isStale = true;
        // Stands after the flag is set, so an ended row counts even if it hands over no march.
        if (param is not MarchData march) return;
        if (action == OutpostTroopsMovementListItem.Recalled) RecallMarch(march);
        else if (action == OutpostTroopsMovementListItem.Chosen)
        {
            // A march without heroData has to be asked for first, and the subclass then opens the
            // details; one that has it opens at once.
            if (march.heroData == null) RequestDataAndPushMarchDetail(march);
            else OnPushMarchDetail?.Invoke(march);
        }
    }

    public override void Update()
    {
        base.Update();
        // Comes after base.Update, which walks the list, so the rows are replaced when the walk is
        // over. Several rows that end in one pass cause a single refresh, because UpdateData
        // clears the flag.
        if (isStale)
        {
            UpdateData();
            GameMain.Ava.Units.RequestAvaUnits();
        }
    }

    protected override void DrawMore()
    {
        btnAlliancesDeployment.Draw();
        lbCondition.Draw();
        btnCondition.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // From here on an answer about the alliance that is still under way leaves the page alone.
        isOpen = false;
    }
}
