namespace Highmarch.Client;

/// <summary>The tasks of the returned ruler, and three chests that fill with each one he claims.</summary>
public sealed class NewRecallEventQuestMenu : NewRecallEventPage
{
    public SimpleLabel questBgLabel = null!, progressBgLabel = null!;
    public ScrollList questScrollList = null!;
    public NewRecallEventQuestMenuItem questItem = null!;
    public ProgressBarWithBg progressBar = null!;
    public NewRecallEventChest[] chestComposedUIObjs = [];

    private float totalExp, currentExp;

    public override void Init()
    {
        base.Init();
        progressBar.Init(null, 0, 1);
        progressBar.thumb.setBackground("score_progress-bar", TextureType.DECORATION);
        progressBar.SetBg("pvpbuilding_hpmeter", TextureType.MAP17D3A_UI);
        questItem.Init();
        questScrollList.Init(questItem);
        foreach (var chest in chestComposedUIObjs)
        {
            chest.Init();
            chest.SetVisible(false);
        }
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        currentExp = 0;
        Manager.MilestoneFunc = RefershMilestoneQuseDataInfo;
        Manager.RequestNewRecallEventQuestInfo(RefershQuestDataInfo);
    }

    private void RefershQuestDataInfo()
    {
        RefershMilestoneQuseDataInfo();
        questScrollList.SetData(Manager.GetQuestManageNewRecallQuestData()?.questDataModelList ?? []);
    }

    private void RefershMilestoneQuseDataInfo()
    {
        var milestones = Manager.GetQuestManageNewRecallQuestData()?.milestones ?? [];
        foreach (var (i, chest) in chestComposedUIObjs.Index())
        {
            chest.SetVisible(i < milestones.Count);
            if (i < milestones.Count) chest.Show(milestones[i], i);
        }
        (totalExp, currentExp) = (milestones is [.., var last] ? last.targetValue : 0, Filled(milestones, currentExp));
        progressBar.SetCurValue(totalExp > 0 ? currentExp / totalExp : 0);
    }

    /// <summary>The chests stand at equal distances, whatever they ask for: the bar goes from one to the next, and a little way on when the way to it has begun.</summary>
    internal static float Filled(List<NewRecallEventMilestone> chests, float before)
    {
        var (filled, count, step) = (before, chests.Count, chests is [.., var last] ? last.targetValue * 0.25f : 0);
        for (var i = 0; i < count; i++)
        {
            var isLast = i == count - 1;
            if (chests[i].value == chests[i].targetValue) filled = i == 0 ? 0 : step * (isLast ? i + 2 : i + 1);
            else if (chests[i].value > chests[Math.Max(0, i - 1)].value)
            {
                var reached = isLast ? count : i;
                filled = step * reached + (reached == count ? 1 : reached == 1 ? -0.8f : 0);
            }
        }
        return filled;
    }

    public override void Update()
    {
        base.Update();
        questScrollList.Update();
        foreach (var chest in chestComposedUIObjs) chest.Update();
    }

    public override void Draw()
    {
        DrawHead();
        questBgLabel.Draw();
        questScrollList.Draw();
        progressBgLabel.Draw();
        progressBar.Draw();
        foreach (var chest in chestComposedUIObjs) chest.Draw();
    }

    public override void OnPopOver() => questScrollList.Clear();
}
