/*
 * Puts a slot with a start button into an empty list of jobs and writes the number of jobs on the
 * tabs. InitShortcuts fills the slots and hides them; after that OfferShortcuts adds one when its
 * list has no rows, and CountJobs leaves it out of the number. The slot's visible flag is what
 * tells the two apart, so a slot is hidden when a job is added to its list.
 */
namespace Highmarch.Client;

// An empty list says where something could be started, and each tab counts its jobs.
public sealed partial class MainChrom
{
    public ShortcutSlot? researchShortcut, trainShortcut, tileShortcut;
    public NotifyBug? buildNote, trainNote, marchNote, exploreNote;

    /// <summary>
    /// The second of the last offer; other code sets -1, which no unixtime equals, to have the next
    /// call look again.
    /// </summary>
    private long shortcutsOffered = -1;

    /// <summary>
    /// Without a tutorial manager this is true, since null != false holds.
    /// </summary>
    private static bool IsTutorialOver => FTEMgr.Instance?.isFinished != false;

    private ShortcutSlot? ShortcutOf(ProgressList list) =>
        list == buidingList ? researchShortcut : list == trainList ? trainShortcut : list == exploreList ? tileShortcut : null;

    private void InitShortcuts()
    {
        Say(researchShortcut, "Common.StartResearch", "Common.BtnNow", OpenAcademy);
        Say(trainShortcut, "Common.StartTrain", "Common.BtnNow", OpenBarrack);
        Say(tileShortcut, "Common.NoWildRecovering", "Common.ManageButton", OpenTileManager);

        static void Say(ShortcutSlot? slot, string text, string button, Action open)
        {
            if (slot?.description == null || slot.btnSelect == null) return;
            var large = _Global.IsLargeResolution();
            slot.rect = new(0, 0, large ? 865 : 490, large ? 67 : 57);
            slot.Init();
            slot.description.SetFont(large ? FontSize.Font_25 : FontSize.Font_BEGIN);
            slot.btnSelect.SetFont(large ? FontSize.Font_32 : FontSize.Font_20);
            (slot.description.txt, slot.btnSelect.txt, slot.btnSelect.OnClick) = (Datas.getArString(text), Datas.getArString(button), open);
            slot.SetVisible(false);
        }
    }

    private void HideShortcuts()
    {
        researchShortcut?.SetVisible(false);
        trainShortcut?.SetVisible(false);
        tileShortcut?.SetVisible(false);
    }

    // PERF: whether a building stands takes a look through the city, so it is asked once a second.
    private void OfferShortcuts()
    {
        if (shortcutsOffered == GameMain.unixtime) return;
        shortcutsOffered = GameMain.unixtime;
        var city = GameMain.Instance.getCurCityId();
        if (IsEmpty(buidingList) && IsTutorialOver && Building.Instance.hasBuildingbyType(city, Constant.Building.ACADEMY)) Offer(buidingList!, researchShortcut);
        if (IsEmpty(trainList) && Building.Instance.hasBuildingbyType(city, Constant.Building.BARRACKS)) Offer(trainList!, trainShortcut);
        if (IsEmpty(exploreList) && IsTutorialOver) Offer(exploreList!, tileShortcut);
    }

    /// <summary>
    /// A missing list does not count as empty: null == 0 is false, which is what allows the ! at
    /// the calls.
    /// </summary>
    private static bool IsEmpty(ProgressList? list) => list?.GetItemsCnt() == 0;

    private void Offer(ProgressList list, ShortcutSlot? slot)
    {
        if (slot == null) return;
        slot.SetVisible(true);
        list.AddItem(slot);
        // The slot was just made visible, so a closed list is hidden again with it in.
        if (list.IsHide()) list.Hide();
        else if (list == curProgressList)
        {
            ShowArrow(true);
            m_needResort = true;
        }
    }

    private void CountJobs()
    {
        Count(buildNote, buidingList);
        Count(trainNote, trainList);
        Count(marchNote, marchList);
        Count(exploreNote, exploreList);
    }

    private void Count(NotifyBug? note, ProgressList? list)
    {
        if (note == null || list == null) return;
        // A visible shortcut is a row but no job: one row with it visible gives 1 - 1 = 0.
        var jobs = list.GetItemsCnt() - (ShortcutOf(list) is { visible: true } ? 1 : 0);
        if (jobs != note.GetCnt()) note.SetCnt(jobs);
    }
}
