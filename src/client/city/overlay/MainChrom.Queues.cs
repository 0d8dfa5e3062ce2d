using Highmarch.Engine;

namespace Highmarch.Client;

// One of four lists of running jobs is shown at a time, chosen by the tabs above it.
public sealed partial class MainChrom
{
    private const float changeProgressListGap = 0.2f;

    public ProgressList? buidingList, trainList, marchList, exploreList;
    public ShortcutSlot? researchShortcut, trainShortcut;

    private ProgressList? curProgressList, nexProgressList;
    private ProgressList[] queueLists = [];
    private Button?[] queueTabs = [];
    private bool isChangeProgressList;
    private float changeProgressListCounter;

    [Live] public ProgressList? myCurProgressList => curProgressList;

    /// <summary>Sets the lists up and fills them for the current city.</summary>
    public void InitProgress()
    {
        if (buidingList == null || trainList == null || marchList == null || exploreList == null) return;
        queueLists = [buidingList, trainList, marchList, exploreList];
        queueTabs = [btnBuildQueue, btnTrain, btnMarch, btnExplore];
        for (var i = 0; i < queueLists.Length; i++)
        {
            var list = queueLists[i];
            list.Init(this);
            list.OnProgressListRemove = priv_onProgressListChanged;
            queueTabs[i]?.OnClick = () => ChooseList(list);
        }
        btnShowList?.OnClick = ClickShowList;
        researchShortcut?.Init();
        trainShortcut?.Init();
        curProgressList = buidingList;
        MarkTab();
        initItemToList(GameMain.Instance.getCurCityId());
        priv_unpdateCurProgressList();
    }

    public void InitAfterChangeCity()
    {
        foreach (var list in queueLists) list.Clear(true);
        buildSlot = null;
        marchSlots.Clear();
        researchShortcut?.SetVisible(false);
        trainShortcut?.SetVisible(false);
        initItemToList(GameMain.Instance.getCurCityId());
        UpdateData();
        if (curProgressList is { } list2 && list2.GetItemsCnt() > 0) priv_onProgressListChanged(list2);
        m_needResort = true;
    }

    public void ClickBuildQueue() => ChooseList(buidingList);
    public void ClickTrainQueue() => ChooseList(trainList);
    public void ClickMarchQueue() => ChooseList(marchList);
    public void ClickExploreQueue() => ChooseList(exploreList);

    private void ChooseList(ProgressList? list)
    {
        HideTileInfo();
        if (isChangeProgressList || list == null) return;
        isChangeProgressList = true;
        if (list == curProgressList)
        {
            nexProgressList = null;
            ChangeQueueState();
            return;
        }
        nexProgressList = list;
        curProgressList?.hideAllWithAnimation();
        MarkTab();
        ShowArrow(false);
    }

    public void ClickShowList()
    {
        HideTileInfo();
        if (curProgressList is not { } list || list.GetItemsCnt() == 0) return;
        isChangeProgressList = true;
        nexProgressList = null;
        ChangeQueueState();
    }

    private static void HideTileInfo()
    {
        if (GameMain.Instance.getScenceLevel() == GameMain.WORLD_SCENCE_LEVEL) GameMain.Instance.hideTileInfoPopup();
    }

    private void ChangeQueueState()
    {
        var open = curProgressList!.GetItemsCnt() > 0 && curProgressList.IsHide();
        ShowArrow(open);
        if (open) curProgressList.showAllWithAnimation();
        else if (curProgressList.GetItemsCnt() > 0) curProgressList.hideAllWithAnimation();
    }

    private void MarkTab()
    {
        var chosen = nexProgressList ?? curProgressList;
        for (var i = 0; i < queueTabs.Length; i++)
            queueTabs[i]?.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(queueLists[i] == chosen ? "button_chrome_down" : "button_chrome_normal", TextureType.BUTTON);
    }

    private void ShowArrow(bool open) => btnShowList?.mystyle.Normal.Background =
        TextureMgr.Instance.LoadTexture(open ? "button_down_normal" : "button_skillup_normal", TextureType.BUTTON);

    /// <summary>The old list closes, a moment passes, the new one opens.</summary>
    private void UpdateProgressListAnimation()
    {
        foreach (var list in queueLists) list.UpdateData();
        if (!isChangeProgressList || curProgressList == null) return;
        curProgressList.Update();
        m_needResort = true;
        if (!curProgressList.isFinish()) return;
        if (nexProgressList == null)
        {
            (isChangeProgressList, changeProgressListCounter) = (false, 0);
            return;
        }
        if ((changeProgressListCounter += Stage.Current.Clock.Delta) <= changeProgressListGap) return;
        (curProgressList, nexProgressList) = (nexProgressList, null);
        curProgressList.showAllWithAnimation();
        ShowArrow(curProgressList.GetItemsCnt() > 0);
        priv_unpdateCurProgressList();
    }

    private void priv_onProgressListChanged(ProgressList list)
    {
        if (list != curProgressList) return;
        list.ShowAll();
        ShowArrow(list.GetItemsCnt() > 0);
        m_needResort = true;
    }

    public void HideAllList()
    {
        foreach (var list in queueLists) list.Hide();
        ShowArrow(false);
        m_needResort = true;
    }

    /// <summary>Gives the current list its place in the layout.</summary>
    private void priv_unpdateCurProgressList()
    {
        m_progressView?.AddItem(ObjToUI.Cast(curProgressList), 0, FillHorizon.DockRight, FillVertical.Fill, LockType.LockWidth);
        m_needResort = m_needRevisite = true;
    }
}
