/*
 * Runs the alliance's skill page: two tab bars choose which skills the list shows, and a click on
 * a row puts the page of that skill on top of it. The navigator holds the list as its root, and
 * comparing nc.topUI with the list or the skill page decides what the strip below says and what
 * the back button does. Tab changes, the server's answer and the way back all end in RefreshList,
 * which reads the tabs anew.
 */
namespace Highmarch.Client;

/// <summary>What the alliance has learned together, at home and for its wars. Officers learn more here.</summary>
public sealed class AllianceSkillMenu : HeadedMenu
{
    /// <summary>
    /// Permanent is an index of the upper bar, AtHome and InWar are indexes of the lower one; the
    /// equal zeros are not interchangeable.
    /// </summary>
    private const int Permanent = 0, AtHome = 0, InWar = 1;

    public Label lockIcon = null!;
    /// <summary>Above: skills that stay and those that pass. Below: where they help.</summary>
    public ToolBar topToolBar = null!, bottomToolBar = null!;
    public AllianceSkillBottomItem bottomItem = null!;
    public AllianceSkillList skillList = null!;
    public AllianceSkillSubMenu skillSubMenu = null!;

    private readonly NavigatorController nc = new();

    private static AvaAlliance Points => GameMain.Ava.Alliance;

    public override NavigatorController getmyNacigator() => nc;

    public override void Init()
    {
        base.Init();
        bottomItem.Init();
        nc.Init();
        menuHead?.setTitle(Datas.getArString("Alliance.info_allianceskilltitle"));
        (lockIcon.useTile, lockIcon.tile) = (true, TextureMgr.Instance.ElseIconSpt.GetTile("Multi_city_Lock"));
        foreach (var (bar, first, second, changed) in ((ToolBar, string, string, Action<int>)[])
        [
            (topToolBar, "Alliance.info_allianceskill_permanenttab", "Alliance.info_allianceskill_temporarytab", SelectTopTab),
            (bottomToolBar, "Alliance.info_allianceskill_homeskilltab", "Alliance.info_allianceskill_avaskilltab", ShowSkills),
        ])
        {
            bar.Init();
            bar.toolbarStrings = [Datas.getArString(first), Datas.getArString(second)];
            bar.indexChangedFunc = changed;
        }
        bottomToolBar.ToSubTabTexture();
        skillList.Init();
        skillSubMenu.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        nc.clear();
        // The list has to be the root before RefreshBottomItem runs, because that compares
        // nc.topUI with it. It starts empty and is filled when the callback of the request calls
        // ShowSkills.
        nc.push(skillList);
        skillList.OnPush((Action<AvaAllianceSkill>)Open);
        skillList.SetData([]);
        RefreshBottomItem();
        SeenPages.Mark(SeenPages.Skills);
        Points.GetSkillInfoFromServer(Alliance.Instance.MyAllianceId(), WhileOpen(() => ShowSkills(bottomToolBar.selectedIndex)));
    }

    /// <summary>
    /// A change of the upper tab always starts over at the home skills, whichever lower tab was
    /// chosen before.
    /// </summary>
    private void SelectTopTab(int index)
    {
        bottomToolBar.SelectTab(AtHome);
        ShowSkills(AtHome);
    }

    /// <summary>
    /// The index isn't read: RefreshList asks both bars itself. An open skill page is left first,
    /// so the new list is visible.
    /// </summary>
    internal void ShowSkills(int index)
    {
        nc.pop2Root();
        RefreshList();
    }

    internal void Open(AvaAllianceSkill skill)
    {
        // Does nothing unless the navigator is in its normal state, so a click at another time
        // can't push the page again.
        if (!nc.isNormaState) return;
        nc.push(skillSubMenu);
        skillSubMenu.OnPush(new AllianceSkillSubMenu.DataStruct(skill, handleBackToList));
        RefreshBottomItem();
    }

    private void handleBackToList()
    {
        nc.pop();
        RefreshList();
    }

    private void RefreshList()
    {
        RefreshBottomItem();
        // Only permanent skills have a list; the other upper tab passes null, which makes the list
        // show its notice.
        skillList.SetData(topToolBar.selectedIndex == Permanent ? Points.GetSkillsByScene(bottomToolBar.selectedIndex == InWar ? BuffScene.Ava : BuffScene.Home) : null);
    }

    private void RefreshBottomItem()
    {
        // The place is the embassy only while the list is on top and the tabs are not permanent
        // and war together. Permanent with InWar gives null, and so does an open skill page.
        ShowPlace(nc.topUI == skillList && (bottomToolBar.selectedIndex == AtHome || topToolBar.selectedIndex != Permanent) ? Constant.Building.EMBASSY : null);
        bottomItem.txt = _Global.NumFormat(Points.ExpendablePoint);
        bottomItem.desc = nc.topUI != skillList ? ""
            : Datas.getArString(topToolBar.selectedIndex == Permanent
                ? "Alliance.allianceskill_permanent_homeskill_permanentbuffsdesc"
                : "Alliance.info_allianceskill_temporarybuffsdesc");
    }

    /// <summary>
    /// Only the points are given here, and ShowNow redraws the strip alone; the rows stay as they
    /// are.
    /// </summary>
    protected override object?[] Now => [Points.ExpendablePoint];

    protected override void ShowNow() => RefreshBottomItem();

    /// <summary>Nothing is learned while alliances fight, and again when they have.</summary>
    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.AvaNotification.StatusChanged && nc.topUI == skillSubMenu) skillSubMenu.RefreshMenu();
    }

    public override bool OnBackButton()
    {
        // False means that nothing was done here, as the list is on top; true means that the step
        // back went from skill page to list.
        if (nc.topUI != skillSubMenu) return false;
        handleBackToList();
        return true;
    }

    public override void Update()
    {
        base.Update();
        nc.u_Update();
    }

    public override void FixedStep() => nc.u_FixedUpdate();

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[topToolBar, bottomToolBar, lockIcon, bottomItem]) part.Draw();
        nc.DrawItems();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        nc.pop2Root();
        skillList.OnPopOver();
        skillSubMenu.OnPopOver();
    }
}
