/*
 * Lists the reward bands of a round in a popup, read from the game's static data. Each time it
 * opens, OnPush empties the scroll view, copies the template item for every band and stacks the
 * copies downwards. Each copy lays out its rewards in two columns and works out its own height,
 * which the menu needs to place the next band. Closing empties the scroll view again.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a round's coins bring when it ends: a band of scores each.</summary>
public sealed class MistExpeditionMenuLeaderBoardRewardsPerview : PopMenu
{
    private const int Gap = 10;

    /// <summary>
    /// The y at which the first band is placed.
    /// </summary>
    public float yMax;
    public string langKey_Rank_Reward_Title = "";
    public Label texture_line = null!;
    public ScrollView scrollView = null!;
    public MistExpeditionMenuLeaderBoardRewardsPerviewItem item = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString(langKey_Rank_Reward_Title);
        texture_line.setBackground("between line", TextureType.DECORATION);
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        scrollView.clearUIObject();
        var y = yMax;
        // If the table is missing, the loop has nothing to go through and the list stays empty.
        foreach (var band in GameMain.GdsManager.GetGds<GDS_ExpeditionRankReward>()?.GetItems() ?? [])
        {
            var made = Copies.Of(item);
            made.Init();
            // The data must be set before rect.Bottom is read below, since SetUIData works out the
            // height. A band at y 0 with height 120 puts the next one at 130.
            made.SetUIData(band);
            made.rect.Y = y;
            scrollView.addUIObject(made);
            y = made.rect.Bottom + Gap;
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        texture_line.Draw();
        scrollView.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        scrollView.clearUIObject();
    }
}

/// <summary>A band of scores with its rewards.</summary>
public sealed class MistExpeditionMenuLeaderBoardRewardsPerviewItem : UIObject
{
    private const int Across = 2, Edge = 10;

    public string langKey_Reward_RankTitle = "", langKey_Reward_RankTitle1 = "";
    public Label lbFrame = null!, lbTitle = null!;
    public AvaRewardsPreviewIndividualRewardItem itemTemplate = null!;

    private readonly List<AvaRewardsPreviewIndividualRewardItem> itemList = [];

    public override void SetUIData(object? data)
    {
        if (data is not GDS_ExpeditionRankReward.ExpeditionRankReward band) return;
        // A band whose bounds are equal shows one number in its title, not a range.
        lbTitle.txt = band.MinScore == band.MaxScore
            ? Datas.getArStringWithParams(langKey_Reward_RankTitle1, _Global.NumFormat(band.MinScore))
            : Datas.getArStringWithParams(langKey_Reward_RankTitle, _Global.NumFormat(band.MinScore), _Global.NumFormat(band.MaxScore));
        // The rewards are separated by "|"; null or empty parts give no cells. Cells are only
        // added here, so this is called once for each copy, as OnPush does.
        foreach (var reward in (band.Items ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            var cell = Copies.Of(itemTemplate);
            cell.SetUIData(reward);
            // itemList.Count is the index of the cell about to be added: cells 0 and 1 fill the
            // first row, and cell 2 begins the second on the left.
            cell.setXY(itemTemplate.rect.X + itemList.Count % Across * itemTemplate.rect.Width, itemTemplate.rect.Y + itemList.Count / Across * itemTemplate.rect.Height);
            itemList.Add(cell);
        }
        // The frame reaches 10 below the lowest cell. With a template at y 60, cells 80 high and
        // three rewards, that is 60 + 160 + 10 = 230; without rewards it is 70.
        lbFrame.rect.Height = itemList.Select(cell => cell.rect.Bottom).DefaultIfEmpty(itemTemplate.rect.Y).Max() + Edge;
        rect.Height = lbFrame.rect.Bottom;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        lbTitle.Draw();
        foreach (var cell in itemList) cell.Draw();
        Gui.Current.EndGroup();
    }
}
