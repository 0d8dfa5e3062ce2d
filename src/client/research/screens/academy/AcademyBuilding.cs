namespace Highmarch.Client;

/// <summary>The academy: the building, and the lines that it studies. A line slides in over their list.</summary>
public sealed class AcademyBuilding : BuildingMenu, IEventHandler, IGuidedMenu
{
    public const string TAB_BUILD = "build", TAB_TECHNOLOGY = "technology";

    private const int BuildingPage = 0, StudiesPage = 1, StepOfTheLine = 904;

    public TechnologyList technologyList = null!;
    public TechnologyContent technologyContent = null!;

    private NavigatorController nc = new();
    /// <summary>Whether a line is to be in front, and not the list of all lines.</summary>
    private bool showsLine;
    private bool changed;

    /// <summary>The page on which it opens next; -1 for the usual one.</summary>
    public static int gm_startPageIndex
    {
        get => StartPage<AcademyBuilding>.Next.Index;
        set => StartPage<AcademyBuilding>.Next.Index = value;
    }

    public override void Init()
    {
        base.Init();
        toolBar.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("Common.Technology")];
        technologyList.Init();
        technologyList.scroll.itemDelegate = this;
        technologyContent.Init();
        technologyContent.f_click_callBack = showTechnologyList;
        nc = new() { pushedFunc = (_, _) => FTEMgr.Instance?.showFTENext(StepOfTheLine), popedFunc = (_, _) => LeaveLine() };
        nc.push(technologyList);
    }

    public override void OnPush(object? param)
    {
        (showsLine, changed) = (false, false);
        nc.pop2Root();
        technologyList.rect.X = technologyContent.rect.X = 0;
        base.OnPush(param);
        if (StartPage<AcademyBuilding>.Next.Take(out var page)) Open(page);
    }

    public override void UpdateData(object? param)
    {
        base.UpdateData(param);
        updateTList();
    }

    /// <summary>Reads all lines anew.</summary>
    public void updateTList()
    {
        Research.Instance.updateAllTVO();
        technologyList.updateData(Research.Instance.getTechnologyList());
        if (nc.topUI == technologyContent) technologyContent.updateData(null);
    }

    public void buttonHandler(object? clickParam)
    {
        if (clickParam is TAB_BUILD or TAB_TECHNOLOGY) Open(clickParam is TAB_BUILD ? BuildingPage : StudiesPage);
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == TechnologyItem.OpenLine && param is TechVO row) showTechnologyContent(row);
    }

    public void showTechnologyContent(int line)
    {
        if (Research.Instance.getTechnologyList().Find(row => row.tid == line) is { } found) showTechnologyContent(found);
    }

    void IGuidedMenu.ShowPage(int line) => showTechnologyContent(line);

    public void showTechnologyContent(TechVO row)
    {
        showsLine = true;
        technologyContent.updateData(row);
        updateShow();
    }

    public void showTechnologyList()
    {
        showsLine = false;
        updateShow();
    }

    /// <summary>The navigator takes no orders while pages slide, so they are repeated in each frame.</summary>
    public void updateShow()
    {
        if (showsLine) nc.push(technologyContent);
        else nc.pop(technologyContent);
    }

    private void LeaveLine()
    {
        showsLine = false;
        technologyContent.ClearScrollListOfRequireCon();
        technologyContent.Leave();
    }

    /// <summary>The back key belongs to the building while that is shown.</summary>
    public override NavigatorController? getmyNacigator() => selectedIndex == StudiesPage ? nc : null;

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.RESEARCH_START: close(); break;
            case Constant.Notice.RESEARCH_COMPLETE: changed = true; break;
            case Constant.Notice.PREVIOUS_PROGRESS_COMPLETE when selectedIndex == StudiesPage: technologyContent.setWaitingFlagTrue(); break;
        }
    }

    public override void Update()
    {
        if (changed)        // the study that has ended is told of while it still keeps the city's queue
        {
            changed = false;
            updateTList();
        }
        base.Update();
    }

    protected override void UpdatePage()
    {
        updateShow();
        nc.u_Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    protected override void DrawPage() => nc.DrawItems();

    public override void OnPopOver()
    {
        nc.pop2Root();
        technologyList.clear();
        technologyContent.Clear();
        base.OnPopOver();
    }
}
