/*
 * Shows one skill with its next level, the price, the requirements and the button to learn it.
 * OnPush stores the skill and the way back, then RefreshMenu works out the state in menuType and
 * fills the labels; Draw relies on that state to choose what appears. RefreshMenu also runs after
 * an upgrade, failed or not, and through ShowNow, so it must be repeatable at any time.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One skill of the alliance, with what its next level brings and takes.</summary>
public sealed class AllianceSkillSubMenu : UIObject
{
    private const int TipSeconds = 2;

    public enum MENU_TYPE { SKILL_LEVEL_FULL, NO_RIGHT_LEVEL_UP, LEVEL_UP, IN_AVA }

    public RequireContent requirecon = null!;
    public Label skillIcon = null!, lockMask = null!, lvLabel = null!, skillTitle = null!, skillDesc = null!;
    public ProgressBarWithBg progressBar = null!;
    public Button backBtn = null!, upgradeBtn = null!;
    public Label needMoney = null!, line = null!, nextLevel = null!, nextLevelBg = null!, nextLevelDesc = null!, nextLevelDescBg = null!;
    /// <summary>Where the list of requirements begins below the button and the banner, and below the word about missing rights.</summary>
    public float offsetLevelUp, offsetNoRight;
    public Label maxLevelDesc = null!, noRightDesc = null!, notMetTip = null!, inAvaDesc = null!;
    public NormalTipsBar tip = null!;

    private MENU_TYPE menuType;
    private DataStruct? itemData;

    public sealed record DataStruct(AvaAllianceSkill skillData, Action backFunc);

    private static AvaAlliance Points => GameMain.Ava.Alliance;

    public override void Init()
    {
        base.Init();
        requirecon.Init();
        SkillHeader.Dress(skillIcon, lockMask, lvLabel, progressBar);
        line.setBackground("between line", TextureType.DECORATION);
        nextLevelBg.setBackground("square_blackorg", TextureType.DECORATION);
        nextLevelDescBg.setBackground("square_blackorg", TextureType.DECORATION);
        notMetTip.setBackground("square_red", TextureType.DECORATION);
        needMoney.setBackground("AP_icon", TextureType.DECORATION);
        foreach (var (label, key) in ((Label, string)[])
            [(maxLevelDesc, "Alliance.info_allianceskill_buildingleveldesc"), (noRightDesc, "Alliance.info_allianceskill_upgradedesc"),
                (notMetTip, "OpenAcademy.ReqNotMet"), (inAvaDesc, "Error.err_4351")])
            label.txt = Datas.getArString(key);
        upgradeBtn.txt = Datas.getArString("Alliance.info_allianceskill_upgradebtn");
        upgradeBtn.OnClick = handleUpgrade;
        // The function is looked up at the click, so this one handler serves whichever skill
        // OnPush stored last.
        backBtn.OnClick = () => itemData?.backFunc();
        tip.Init();
        tip.SetTipBarStopTime(TipSeconds);
    }

    public void OnPush(DataStruct param)
    {
        // The data must be stored first, since RefreshMenu returns at once without it. The tip is
        // hidden afterwards so that the note about an earlier skill doesn't linger.
        itemData = param;
        RefreshMenu();
        tip.SetVisible(false);
    }

    /// <summary>Friends give something, an officer learns another skill.</summary>
    protected override object?[] Now => itemData is { skillData: var skill }
        ? [skill.Level, Points.Level, Points.ExpendablePoint, GetMenuType(skill), .. skill.ToNextLevelRequirement.Skills.Select(needed => Points.GetSkillLevel(needed.Id))]
        : [];

    protected override void ShowNow() => RefreshMenu();

    /// <summary>
    /// The first match wins. A skill at 10 of 10 is full whatever else holds; at 3 of 10 IN_AVA
    /// comes before the question of rights, so officers get that notice too; only then do rights
    /// decide.
    /// </summary>
    private static MENU_TYPE GetMenuType(AvaAllianceSkill skill) =>
        skill.Level >= skill.MaxLevel ? MENU_TYPE.SKILL_LEVEL_FULL
        : GameMain.Ava.Event.CanEnterAvaMiniMap() ? MENU_TYPE.IN_AVA
        : Alliance.Instance.IsHaveRights(AllianceRights.RightsType.UpgradeAllianceSkill) ? MENU_TYPE.LEVEL_UP : MENU_TYPE.NO_RIGHT_LEVEL_UP;

    internal void RefreshMenu()
    {
        if (itemData is not { skillData: var skill }) return;
        menuType = GetMenuType(skill);
        SkillHeader.Show(skill, skillIcon, progressBar, skillTitle, skillDesc);
        // Hidden before the early return, so a full skill doesn't keep the lock of the one shown
        // before. The texts for the next level may stay old then, as Draw skips them in that
        // state.
        lockMask.SetVisible(false);
        if (menuType == MENU_TYPE.SKILL_LEVEL_FULL) return;
        nextLevel.txt = $"{Datas.getArString("Alliance.info_allianceskill_nextleveltitle")} {_Global.GetString(skill.Level + 1)}";
        nextLevelDesc.txt = SkillHeader.GetSkillDesc(skill.Id, skill.NextLevelValue, skill.NextLevelValueType);
        var (met, paid) = (Points.SkillToNextLevelRequirementSatisfied(skill), Points.SkillToNextLevelCostSatisfied(skill));
        lockMask.SetVisible(!met);
        needMoney.txt = AllianceGifts.Marked(_Global.NumFormat(skill.ToNextLevelCost.Eap), !paid);
        // All three must hold. With the requirements met but too few points, the lock is gone, the
        // price is marked and the button stays disabled.
        upgradeBtn.EnableBlueButton(menuType == MENU_TYPE.LEVEL_UP && met && paid);
        upgradeBtn.IsAbout((skill.Id, skill.Level));
        UpdateRequirecon();
    }

    private void UpdateRequirecon()
    {
        if (menuType == MENU_TYPE.SKILL_LEVEL_FULL || itemData is not { skillData.ToNextLevelRequirement: var needed }) return;
        // The alliance's level comes first, then a row for each skill needed. A row is ok when the
        // own level reaches the required one: 5 against 5 passes, 4 against 5 doesn't.
        requirecon.showRequire(
        [
            Row(Datas.getArString("IngameHelp.Alliance_Subtitle2"), needed.AllianceLevel, Points.Level),
            .. needed.Skills.Select(skill => Row(Datas.getArString("AllianceSkill.Name_s1" + _Global.GetString(skill.Id)), skill.Level, Points.GetSkillLevel(skill.Id))),
        ], IsFollowing);
        // Read after showRequire, so that req_ok speaks of the rows just given.
        notMetTip.SetVisible(!requirecon.req_ok);

        static Requirement Row(string what, int level, int own) => new() { type = what, required = _Global.Level(level), own = _Global.Level(own), ok = own >= level };
    }

    private void handleUpgrade()
    {
        if (itemData is not { skillData: var skill }) return;
        skill.Upgrade(Alliance.Instance.MyAllianceId(), () =>
        {
            // Both answers refresh from itemData, not from the skill captured above, so the page
            // shows the skill that is open when the answer comes.
            RefreshMenu();
            tip.setInfoContent(Datas.getArString("Alliance.allianceskill_permanent_homeskill_upgradenote"));
            tip.Show();
        }, (code, _) =>
        {
            RefreshMenu();
            // Code 0 is reported as a network error, any other code by its own number.
            ErrorMgr.Instance.PushError("", VeskNet.Why(["", code == 0 ? VeskNet.NET_ERROR : _Global.GetString(code)]), true, "OK", null);
        });
    }

    public override void Update()
    {
        base.Update();
        requirecon.Update();
        tip.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[backBtn, skillIcon, lockMask, progressBar, lvLabel, skillTitle, skillDesc]) part.Draw();
        // A full skill gets only a line and a notice. Otherwise IN_AVA puts its notice in place of
        // the button, and missing rights add a word beside the disabled button. Price and warning
        // belong to LEVEL_UP alone.
        if (menuType == MENU_TYPE.SKILL_LEVEL_FULL)
        {
            line.Draw();
            maxLevelDesc.Draw();
        }
        else
        {
            foreach (var part in (ReadOnlySpan<UIObject>)[nextLevelBg, nextLevel, nextLevelDescBg, nextLevelDesc]) part.Draw();
            if (menuType == MENU_TYPE.IN_AVA) inAvaDesc.Draw();
            else upgradeBtn.Draw();
            if (menuType == MENU_TYPE.NO_RIGHT_LEVEL_UP) noRightDesc.Draw();
            if (menuType == MENU_TYPE.LEVEL_UP)
            {
                needMoney.Draw();
                notMetTip.Draw();
            }
            var offset = menuType == MENU_TYPE.NO_RIGHT_LEVEL_UP ? offsetNoRight : offsetLevelUp;
            // The requirements get a group of their own that ends at the page's lower edge: with a
            // height of 900 and an offset of 300 it is 600 high. It must be closed before the tip
            // is drawn, which uses the page's coordinates.
            gui.BeginGroup(new(0, offset, rect.Width, rect.Height - offset));
            requirecon.Draw();
            gui.EndGroup();
        }
        tip.Draw();
        gui.EndGroup();
    }

    public override void OnPopOver() => requirecon.Clear();
}
