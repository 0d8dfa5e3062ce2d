/*
 * Shows the season's tasks in two lists whose rows are copied from one template. ReqUpdateData
 * empties the lists and asks PassMissionQuestManager for the tasks; they are filled only when its
 * notice reaches HandleNotification. The upper list holds the random tasks and scrolls by itself,
 * while the lower one grows to hold all milestones and makes the page taller. Whoever holds the
 * page has to lay it out again after that.
 */
namespace Highmarch.Client;

/// <summary>The season's tasks: those by chance, which can be exchanged, and below them the milestones.</summary>
public sealed class PassMissionQuest : UIObject
{
    /// <summary>
    /// The part of the page's height that is not taken by the rows of milestones.
    /// </summary>
    private const int AboveMilestones = 680;

    public PassMissionQuestItem itemTemplate = null!;
    public ScrollList fixedScrollList = null!, randomScrollList = null!;
    public Label fixedQuestTitle = null!, randomQuestTitle = null!, randomQuestDec = null!;
    public SimpleLabel fixedQuestLine = null!, randomQuestLine = null!;
    public Button helpBtn = null!;

    private static PassMissionQuestManager Manager => PassMissionQuestManager.Instance;

    public override void Init()
    {
        base.Init();
        // This title and the line with the time left stay hidden until the tasks have come.
        fixedQuestTitle.SetVisible(false);
        randomQuestDec.SetVisible(false);
        randomQuestTitle.txt = Datas.getArString("PassMission.RandomQuest");
        Clear();
        randomScrollList.Init(itemTemplate);
        fixedScrollList.Init(itemTemplate);
        helpBtn.OnClick = () => MenuMgr.Instance.PushTips(Datas.getArString("PassMission.Help"), helpBtn.rect);
    }

    private void Clear()
    {
        randomScrollList.Clear();
        fixedScrollList.Clear();
    }

    public void ReqUpdateData()
    {
        Clear();
        Manager.ReqQuestsData();
    }

    public void HandleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.PassMissionReqQuestsData:
                ShowRandomQuests();
                ShowFixedQuests();
                break;
            // An exchange or a claim can change which random tasks there are, so the whole list is
            // filled again and goes back to its start.
            case Constant.Notice.PassMissionRefreshRandomQuest or Constant.Notice.PassMissionClaimRandomQuestReward: ShowRandomQuests(); break;
            case Constant.Notice.PassMissionClaimFixedQuestReward:
                // The body is the id of the claimed milestone. Only its row is changed, so the
                // list is not built anew and keeps its position.
                foreach (var row in fixedScrollList.GetItemLists().OfType<PassMissionQuestItem>())
                    if (row.QuestId == _Global.INT32(body)) row.ShowClaimed();
                ShowMilestones();
                break;
        }
    }

    private void ShowRandomQuests()
    {
        randomScrollList.Clear();
        randomScrollList.SetData(Manager.GetRandomQuests());
        randomScrollList.ResetPos();
        randomQuestDec.SetVisible(true);
    }

    /// <summary>All of them show at once, so that the whole page scrolls.</summary>
    private void ShowFixedQuests()
    {
        fixedScrollList.Clear();
        // With a rowDist of 100 and 6 milestones, for example, the list would be 600 high and the
        // page 600 + 680 = 1280.
        var height = fixedScrollList.rowDist * Manager.GetFixedQuestsCount();
        rect.Height = height + AboveMilestones;
        fixedScrollList.rect.Height = height;
        // The new height has to be set before this, and this has to come before the rows are
        // handed over, so that the list reckons with its full size.
        fixedScrollList.SetRow_Col_PerPage();
        fixedScrollList.SetData(Manager.GetFixedQuests());
        fixedScrollList.ResetPos();
        ShowMilestones();
    }

    private void ShowMilestones()
    {
        // The title tells how many milestones are complete out of all, so it is written again
        // after each claim.
        fixedQuestTitle.txt = Datas.getArStringWithParams("PassMission.Mllestone", Manager.GetCompletedQuestsCount(), Manager.GetFixedQuestsCount());
        fixedQuestTitle.SetVisible(true);
    }

    public override void Update()
    {
        randomScrollList.Update();
        fixedScrollList.Update();
    }

    protected override void OnSecond() => randomQuestDec.txt = Manager.FormatTimeTipText();

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        var gui = Highmarch.Engine.Gui.Current;
        // Everything up to EndGroup is placed relative to the page's own corner, so it moves along
        // when the page scrolls.
        gui.BeginGroup(rect);
        randomQuestLine.Draw();
        randomQuestTitle.Draw();
        randomQuestDec.Draw();
        helpBtn.Draw();
        randomScrollList.Draw();
        fixedQuestLine.Draw();
        fixedQuestTitle.Draw();
        fixedScrollList.Draw();
        gui.EndGroup();
    }

    public override void OnPopOver() => Clear();
}
