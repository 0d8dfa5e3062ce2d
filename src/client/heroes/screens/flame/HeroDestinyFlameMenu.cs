/*
 * Shows what the current hero's flame gives him and leads back to the city. RefreshMenu draws its
 * figures from HeroDestinyFlameManager and writes them into the labels; it runs when the menu is
 * pushed and again on four notifications about the hero. Init gathers the controls in one array,
 * which DrawItem then draws in order. The tip bar stands outside that array, so it gets its own
 * Init, Update and Draw calls here.
 */
namespace Highmarch.Client;

/// <summary>Lies over the mountain where a hero's flame burns, and tells what it gives him. The fires themselves are touched in the scene.</summary>
public sealed class HeroDestinyFlameMenu : ComposedMenu
{
    private const float TipSeconds = 1;
    private const int HeadHeight = 72;

    public Image bgPanelImg = null!, bgPanelImg2 = null!, bgPanelImg3 = null!, skillsBGImg = null!, bgLineImg = null!, heroNoLevelPrometeImg = null!;
    public Label subTtitleLabel = null!, promoteLevelLabel = null!, currentAndMaxLevelLabel = null!, promoteCritLabel = null!, promoteCritDmgLabel = null!;
    public Label atkLabel = null!, deAtkLabel = null!, lifeLabel = null!, deLifeLabel = null!, loadLabel = null!, speedLabel = null!, troopLimitLabel = null!;
    public Label equippedDestinyFlameSkillTitleLabel = null!, destinySkillItemDescLabel = null!;
    public List<HeroDestinyFlameEquippedSkillItem> equippedSkillItemLst = [];
    public Button heroLevelPrometeBtn = null!;
    public ErrorTipsBar skillTips = null!;

    /// <summary>
    /// Null until RefreshMenu has found a selected hero; OnLevelPrometeClick opens nothing before
    /// that.
    /// </summary>
    private HeroInfo? heroInfo;
    private UIObject[] parts = [];

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        canBeBottom = true;                                          // the screen from which he came would hide the mountain
        if (menuHead != null)
        {
            menuHead.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
            menuHead.btn_back?.OnClick = OnBackClick;
            menuHead.backTile?.rect = new(0, 0, 640, HeadHeight);
        }
        // The order here is the order of drawing, so an image must stand ahead of the labels that
        // lie on it. A new control has to be entered here to be initialised and drawn at all. The
        // skill places are copied in at this moment: one added to equippedSkillItemLst later would
        // not appear.
        parts =
        [
            bgPanelImg, subTtitleLabel, bgPanelImg2, promoteLevelLabel, currentAndMaxLevelLabel, promoteCritLabel, promoteCritDmgLabel,
            bgPanelImg3, atkLabel, deAtkLabel, lifeLabel, deLifeLabel, loadLabel, speedLabel, troopLimitLabel, skillsBGImg, equippedDestinyFlameSkillTitleLabel,
            .. equippedSkillItemLst, bgLineImg, destinySkillItemDescLabel, heroNoLevelPrometeImg, heroLevelPrometeBtn,
        ];
        foreach (var part in parts) part.Init();
        skillTips.Init();
        skillTips.SetTipBarStopTime(TipSeconds);
        (equippedDestinyFlameSkillTitleLabel.txt, destinySkillItemDescLabel.txt, heroLevelPrometeBtn.txt) =
            (T("Destinyflame.buff5"), T("Destinyflame.buff6"), T("Destinyflame.Gifts"));
        heroLevelPrometeBtn.OnClick = OnLevelPrometeClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        RefreshMenu();
    }

    public void RefreshMenu()
    {
        var flame = HeroDestinyFlameManager.GetInstance();
        if (flame.currentSelectedHeroInfo is not { } hero) return;          // the scene has gone to the back before this menu
        heroInfo = hero;
        // The number of promoted levels is used twice below: once by itself, and once to raise the
        // highest level.
        var (state, levels) = (flame.GetCurrentHeroDestinyFlameStateData(), flame.GetCurrentHeroDestinyFlamePromoteLevelCount());
        menuHead?.setTitle(Datas.GetFormattedString("Destinyflame.Title", hero.Name));
        subTtitleLabel.txt = T("Destinyflame.buff10") + _Global.GetString(state.lightedCount);
        promoteLevelLabel.txt = $"{T("Destinyflame.buff2")}: {_Global.GetString(levels)}";
        // The flame's levels are added to the awake limit to give the highest level. A hero of
        // level 38 with a limit of 40 and 5 levels from the flame reads 38/45.
        currentAndMaxLevelLabel.txt = $"{_Global.GetString(hero.Level)}/{_Global.GetString(levels + hero.HeroAwakeLimitLevel)}";
        promoteCritLabel.txt = Critical("Destinyflame.buff3", flame.GetCurrentHeroDestinyFlameBuffCritTotalVal(), hero.BasicCrit);
        promoteCritDmgLabel.txt = Critical("Destinyflame.buff4", flame.GetCurrentHeroDestinyFlameBuffCritDmgTotalVal(), hero.BasicCritDmg);
        // Six buffs share one treatment: the total is turned into a percentage and set into the
        // text of its key. A further percentage buff needs only a row here, and its label in
        // parts.
        foreach (var (label, key, total) in ((Label, string, float)[])
        [
            (atkLabel, "RellicSkill.Desc0199", flame.GetCurrentHeroDestinyFlameBuffATKTotalVal()),
            (deAtkLabel, "RellicSkill.Desc00199", flame.GetCurrentHeroDestinyFlameBuffDEATKTotalVal()),
            (lifeLabel, "RellicSkill.Desc299", flame.GetCurrentHeroDestinyFlameBuffLifeTotalVal()),
            (deLifeLabel, "RellicSkill.Desc600", flame.GetCurrentHeroDestinyFlameBuffDeLifeTotalVal()),
            (loadLabel, "RellicSkill.Desc400", flame.GetCurrentHeroDestinyFlameBuffLoadTotalVal()),
            (speedLabel, "RellicSkill.Desc10", flame.GetCurrentHeroDestinyFlameBuffSpeedTotalVal()),
        ])
            label.txt = Datas.GetFormattedString(key, _Global.GetString(HeroDestinyFlameTool.FloatToPercentageVal(total, 0)));
        // The troop limit is a plain number, not a percentage, so it stays out of the table above.
        // The cast cuts off any fraction: 1250.9 shows as 1,250 troops, not 1,251.
        troopLimitLabel.txt = Datas.GetFormattedString("RellicSkill.Desc300", _Global.NumFormat((long)flame.GetCurrentHeroDestinyFlameTropLimitTotalVal()));
        // A marching hero can't be promoted, even if he could level up or be elevated. The image
        // on the next line takes the button's place, so exactly one of the two is seen.
        heroLevelPrometeBtn.SetVisible((hero.CanLevelup || hero.CanElevate) && hero.Status != HeroStatus.Marching);
        heroNoLevelPrometeImg.SetVisible(!heroLevelPrometeBtn.visible);
        ShowSkills(state.equipedSkillStateDataLst);
    }

    /// <summary>
    /// The basic value is a whole number from the hero and goes through HeroDestinyFlameBuffVal
    /// before it is added to the flame's total; only the sum is written as a percentage.
    /// </summary>
    private static string Critical(string key, float total, int basic) =>
        $"{T(key)}: {_Global.Percent(total + HeroDestinyFlameTool.HeroDestinyFlameBuffVal(basic), "P")}";

    private void ShowSkills(IReadOnlyList<HeroDestinyFlameEquipedSkillStateData> skills)
    {
        // Skills and places are matched by order, so their counts must agree. With 3 places and 2
        // skills nothing is touched, where Zip alone would fill two places and leave the third
        // with old data.
        if (skills.Count != equippedSkillItemLst.Count) return;
        foreach (var (place, skill) in equippedSkillItemLst.Zip(skills))
        {
            place.SetShwoState(true);
            // Each pass has its own skill variable, so each place reports its own index. The
            // callback is set anew at every refresh and so follows the newest state.
            place.btnClickCallback = () => OnEquipSkillClick(skill.skillIndex);
            place.SetSkillState(skill);
        }
    }

    /// <summary>Leaves the mountain for the city, wherever the player came from.</summary>
    public void OnBackClick()
    {
        MenuMgr.Instance.PopMenu("HeroDestinyFlameMenu");
        GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);
    }

    /// <summary>
    /// Does the same as the arrow in the head, and returns true in place of asking the base, so
    /// both ways out end in the city.
    /// </summary>
    public override bool OnBackButton()
    {
        OnBackClick();
        return true;
    }

    public void OnLevelPrometeClick()
    {
        if (heroInfo != null) MenuMgr.Instance.PushMenu("HeroGift", heroInfo, "trans_zoomComp");
    }

    public void OnEquipSkillClick(int equipedIndex)
    {
        skillTips.setInfoContent(T("Destinyflame.buff11"));
        skillTips.Show();
    }

    public override void handleNotification(string? type, object? body)
    {
        // The body is not read: whatever changed, RefreshMenu asks the manager for all figures
        // again.
        if (type is Constant.Hero.HeroAWakeOK or Constant.Hero.HeroDestinyFlameLightOK or Constant.Hero.HeroDestinyFlameBuffRefreshOK or Constant.Hero.HeroBoosted) RefreshMenu();
    }

    public override void Update()
    {
        base.Update();
        skillTips.Update();
    }

    /// <summary>
    /// Draws only the head and the top frame and doesn't call the base, so this step lays no sheet
    /// of its own over the mountain.
    /// </summary>
    public override void DrawBackground()
    {
        menuHead?.Draw();
        frameTop?.Draw();
    }

    public override void DrawItem()
    {
        foreach (var part in parts) part.Draw();
        // Comes last so that the tip lies over the other controls.
        skillTips.Draw();
    }
}
