/*
 * Runs the four job lists and the tabs that switch between them. A click or a new job reaches
 * ChooseList, which starts the closing animation and notes the list that follows;
 * UpdateProgressListAnimation, called over many frames, then swaps the lists and opens the new
 * one. isChangeProgressList is the lock between them: while it is set, further choices are
 * dropped. BindQueues wires the buttons, and InitProgress must have filled queues before tabs can
 * be marked or all lists hidden.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// One of four lists of running jobs is shown at a time, chosen by the tabs above it.
public sealed partial class MainChrom
{
    private const float changeProgressListGap = 0.2f;

    public ProgressList? buidingList, trainList, marchList, exploreList;
    public ITexture? selectedBtnTexture, normalBtnTexture;
    /// <summary>On the button that opens and closes the list: it can be opened, and it is open.</summary>
    public ITexture? upTexture, downBtnTexture;

    /// <summary>
    /// The next list is null while the current one just opens or closes; it is set only during a
    /// change to another list.
    /// </summary>
    private ProgressList? curProgressList, nexProgressList;
    private (ProgressList? List, Button? Tab)[] queues = [];
    private bool isChangeProgressList;
    private float changeProgressListCounter;

    [Live] public ProgressList? myCurProgressList => curProgressList;

    private void BindQueues()
    {
        foreach (var (tab, text, open) in new (Button?, string, Action)[]
        {
            (btnBuildQueue, "Common.Building", ClickBuildQueue), (btnTrain, "Common.Troops", ClickTrainQueue),
            (btnMarch, "Common.March", ClickMarchQueue), (btnExplore, "Common.Wilds", ClickExploreQueue),
        })
        {
            tab?.txt = Datas.getArString(text);
            tab?.OnClick = open;
        }
        btnShowList?.OnClick = ClickShowList;
        var large = _Global.IsLargeResolution();
        foreach (var list in (ProgressList?[])[buidingList, trainList, exploreList]) list?.rect = large ? new(0, 0, 865, 0) : new(150, 783, 490, 0);
        marchList?.rect = large ? new(0, 0, 933, 0) : new(150, 783, 545, 0);
        InitShortcuts();
    }

    /// <summary>Sets the lists up and fills them for the current city.</summary>
    public void InitProgress()
    {
        // The loops over queues do nothing while it is empty, so it is filled before MarkTab runs.
        queues = [(buidingList, btnBuildQueue), (trainList, btnTrain), (marchList, btnMarch), (exploreList, btnExplore)];
        foreach (var (list, _) in queues)
        {
            list?.Init(this);
            list?.OnProgressListRemove = priv_onProgressListChanged;
        }
        (isChangeProgressList, nexProgressList, curProgressList) = (false, null, buidingList);
        MarkTab(buidingList);
        // Hidden before the rows come in, so that a slot left visible from an earlier filling is
        // not taken off the count of jobs.
        HideShortcuts();
        initItemToList(GameMain.Instance.getCurCityId());
        buidingList?.ShowAll();
        ShowArrow(true);
        priv_unpdateCurProgressList();
        shortcutsOffered = -1;
    }

    public void InitAfterChangeCity()
    {
        // The lists let go of their rows first; destroyed before that, the march and wilderness
        // rows would still stand in them.
        foreach (var (list, _) in queues) list?.Clear();
        marchSlots.Destroy();
        wildernessSlots.Destroy();
        HideShortcuts();
        initItemToList(GameMain.Instance.getCurCityId());
        shortcutsOffered = -1;
        if (curProgressList?.GetItemsCnt() > 0) priv_onProgressListChanged(curProgressList);
        m_needResort = true;
    }

    public void ClickBuildQueue() => Click(buidingList);
    public void ClickTrainQueue() => Click(trainList);
    public void ClickMarchQueue() => Click(marchList);
    public void ClickExploreQueue() => Click(exploreList);

    private void Click(ProgressList? list)
    {
        HideTileInfo();
        ChooseList(list);
    }

    /// <summary>News choose a list, too: what the player looks at meanwhile stays open.</summary>
    private void ChooseList(ProgressList? list)
    {
        if (isChangeProgressList || list == null) return;
        // Set for the same list too, as opening or closing it is also an animation that must
        // finish before the next choice.
        isChangeProgressList = true;
        if (list == curProgressList)
        {
            ChangeQueueState();
            return;
        }
        nexProgressList = list;
        curProgressList?.hideAllWithAnimation();
        MarkTab(list);
        ShowArrow(false);
    }

    public void ClickShowList()
    {
        HideTileInfo();
        if (isChangeProgressList || curProgressList?.GetItemsCnt() is null or 0) return;
        isChangeProgressList = true;
        ChangeQueueState();
    }

    private static void HideTileInfo()
    {
        if (GameMain.Instance.getScenceLevel() == GameMain.WORLD_SCENCE_LEVEL) GameMain.Instance.hideTileInfoPopup();
    }

    /// <summary>Opens the current list, or closes it.</summary>
    private void ChangeQueueState()
    {
        // With no next list the update gives up the lock as soon as the current list has finished,
        // also when it is empty and no animation was started here.
        nexProgressList = null;
        if (curProgressList is not { } list || list.GetItemsCnt() == 0)
        {
            ShowArrow(false);
            return;
        }
        // IsHide is read before the animation starts: a closed list is about to open, so it gets
        // the arrow of an open one.
        ShowArrow(list.IsHide());
        if (list.IsHide()) list.showAllWithAnimation();
        else list.hideAllWithAnimation();
    }

    private void MarkTab(ProgressList? chosen)
    {
        foreach (var (list, tab) in queues) tab?.mystyle.Normal.Background = list == chosen ? selectedBtnTexture : normalBtnTexture;
    }

    private void ShowArrow(bool open) => btnShowList?.mystyle.Normal.Background = open ? downBtnTexture : upTexture;

    /// <summary>The old list closes, a moment passes, the new one opens.</summary>
    private void UpdateProgressListAnimation()
    {
        if (!isChangeProgressList || curProgressList == null) return;
        curProgressList.Update();
        if (!curProgressList.isFinish()) return;
        if (nexProgressList == null)
        {
            (isChangeProgressList, changeProgressListCounter) = (false, 0);
            return;
        }
        // With frames of 0.08 s the counter goes 0.08, 0.16, 0.24, so the third call passes the
        // 0.2 s and swaps. The lock stays on until the new list has opened as well.
        if ((changeProgressListCounter += Stage.Current.Clock.Delta) <= changeProgressListGap) return;
        (curProgressList, nexProgressList) = (nexProgressList, null);
        curProgressList.showAllWithAnimation();
        ShowArrow(curProgressList.GetItemsCnt() > 0);
        priv_unpdateCurProgressList();
    }

    private void UpdateQueues()
    {
        // The rows are brought up to date first, as the offers and then the counts below read
        // their number.
        buidingList?.UpdateData();
        marchList?.UpdateData();
        exploreList?.UpdateData();
        trainList?.UpdateData();
        OfferShortcuts();
        CountJobs();
    }

    private void priv_onProgressListChanged(ProgressList list)
    {
        shortcutsOffered = -1;
        if (list != curProgressList) return;
        list.ShowAll();
        // The march list has no shortcut to fill it when it runs empty, so it alone loses the open
        // arrow then.
        ShowArrow(list != marchList || list.GetItemsCnt() > 0);
        m_needResort = true;
    }

    /// <summary>A wide window has room for the lists beside the picture: there they lie over nothing.</summary>
    public bool HasListsBeside => curProgressList?.rect.X >= _Global.ScreenWidth;

    public void HideAllList()
    {
        foreach (var (list, _) in queues) list?.Hide();
        ShowArrow(false);
    }

    /// <summary>Gives the current list its place in the layout.</summary>
    private void priv_unpdateCurProgressList()
    {
        if (m_progressView == null || curProgressList == null) return;
        m_progressView.AddItem(Hidable("ProgressList", ObjToUI.Cast(curProgressList)), 0, FillHorizon.DockRight, FillVertical.Fill, LockType.LockWidth);
        m_needResort = m_needRevisite = true;
    }
}
