/*
 * Shows the list of daily tasks still to be claimed. ReqUpdateData empties the tab and asks the
 * manager; nothing is drawn until HandleNotification hears that data has come and Refresh has
 * filled the list.
 */
namespace Highmarch.Client;

/// <summary>The tab with the tasks of the day. It waits for the server to tell how far the player is.</summary>
public sealed class DailyQuestContent : UIObject
{
    public DailyQuestListItem itemTemplate = null!;
    public ScrollList scrollList = null!;
    public SimpleLabel emptyLabel = null!, dayLabel = null!;
    public string emptyTextKey = "";

    /// <summary>
    /// hasGotList tells waiting from an answer without tasks: the empty label appears only when
    /// both are true.
    /// </summary>
    private bool empty = true, hasGotList;

    public override void Init()
    {
        base.Init();
        Clear();
        scrollList.Init(itemTemplate);
        emptyLabel.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("square_black2", TextureType.DECORATION);
        emptyLabel.txt = Datas.getArString(emptyTextKey);
        dayLabel.txt = _Global.NewDay();
    }

    public void Clear()
    {
        scrollList.Clear();
        (empty, hasGotList) = (true, false);
    }

    public void ReqUpdateData()
    {
        // Clearing first keeps old tasks from showing while the answer is on its way.
        Clear();
        DailyQuestManager.Instance.ReqUpdateData();
    }

    public void HandleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.DailyQuestDataUpdated or Constant.Notice.DailyQuestRewardClaimed:
                Refresh();
                hasGotList = true;
                MenuMgr.Instance.mainChrom?.RefreshCurrentMission();
                break;
            // Progress that arrives before the list is ignored, so it cannot end the waiting.
            case Constant.Notice.DailyQuestProgressIncreased when hasGotList: Refresh(); break;
        }
    }

    private void Refresh()
    {
        // A claimed task leaves the list here, since the manager hands over the unclaimed ones.
        scrollList.SetData(DailyQuestManager.Instance.UnclaimedQuests);
        scrollList.ResetPos();
        empty = scrollList.GetDataLength() == 0;
    }

    public override void Draw()
    {
        if (!visible || !hasGotList) return;
        if (empty) emptyLabel.Draw();
        else scrollList.Draw();
        dayLabel.Draw();
    }

    public override void Update()
    {
        if (hasGotList && !empty) scrollList.Update();
    }

    public override void OnPopOver() => Clear();
}
