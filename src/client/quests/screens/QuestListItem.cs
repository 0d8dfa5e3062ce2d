/*
 * Shows one row of the quest list, which is either a group's title or a quest that can be opened
 * or claimed. SetRowData stores the row's kind and data, and Draw branches on them. Presses go to
 * Mission, found through MenuMgr at that moment: the row's own button opens the page, and btnFetch
 * claims through Quests and then has the list refreshed. The selected id is shared by all rows, so
 * that the one shown on the page can be lit.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A quest in the list, or the title of a group.</summary>
public sealed class QuestListItem : FullClickItem
{
    internal const int None = -1;

    /// <summary>The quest that the page shows.</summary>
    public static int g_curSelectedId { get => Stage.Current.One<Selection>().Id; set => Stage.Current.One<Selection>().Id = value; }

    private sealed class Selection
    {
        public int Id = None;
    }

    public Label itemTitle = null!, itemName = null!;
    public Label? titleBg, divideBg, lb_Finish, lb_Hightlight, lb_Type;
    public Button btnFetch = null!;

    private int g_itemId;
    private bool g_isTitle;
    private Mission.MissionItem data = new();

    private static Mission? Screen => MenuMgr.Instance.getMenu<Mission>();

    internal static void DressClaim(Button button)
    {
        button.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("claim_normal", TextureType.BUTTON);
        button.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("claim_down", TextureType.BUTTON);
        button.txt = Datas.getArString("fortuna_gamble.win_claimButton");
    }

    public override void Init()
    {
        // Kept over base.Init and put back after it, so the divider stays where the row's layout
        // has it.
        var divider = line.rect;
        base.Init();
        line.rect = divider;
        DressClaim(btnFetch);
        btnFetch.OnClick = OnClaim;
        // Reads data when pressed, not now, so a row that was filled again opens its present
        // quest.
        btnDefault.OnClick = () => Screen?.pushSubMenu(data);
        titleBg?.setBackground("square_black2", TextureType.DECORATION);
        lb_Finish?.setBackground("icon_satisfactory", TextureType.ICON);
        lb_Hightlight?.setBackground("White_Gradients", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not Mission.MissionItem item) return;
        (this.data, g_isTitle) = (item, item.isTitle);
        if (g_isTitle)
        {
            itemTitle.SetFont(FontSize.Font_20, FontType.TREBUC);
            itemTitle.txt = item.title;
            // Army shares the picture of City; Economy and Unkown both fall to the last case.
            lb_Type?.setBackground(item.missionType switch
            {
                Mission.MissionItem.MissionType.City or Mission.MissionItem.MissionType.Army => "Economic_tasks",
                Mission.MissionItem.MissionType.Research => "Research_tasks",
                _ => "Resources_Task",
            }, TextureType.ICON);
            // The quest's id and name stay from an earlier filling, but Draw doesn't show them
            // while g_isTitle is set.
            return;
        }
        g_itemId = item.id;
        itemName.txt = item.name;
    }

    private void OnClaim()
    {
        // The row may hold another quest when the callback runs, so the id is copied now.
        var claimed = g_itemId;
        if (!Quests.Instance.getReward(claimed, _ => Screen?.resetDisplayInfor(claimed))) Screen?.popSubMenu(false);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        if (g_isTitle)
        {
            titleBg?.Draw();
            itemTitle.Draw();
            lb_Type?.Draw();
        }
        else if (IsPaint()) PaintQuest();
        else
        {
            // Outside painting, the claim button comes before the button that covers the row, so a
            // press on it reaches it first. PaintQuest goes the other way round, to have it on
            // top.
            if (data.isFinished) btnFetch.Draw();
            DrawDefaultBtn();
        }
        Gui.Current.EndGroup();
    }

    private void PaintQuest()
    {
        DrawDefaultBtn();
        if (data.isFinished)
        {
            lb_Finish?.Draw();
            btnFetch.Draw();
        }
        if (data.needDivideLine) line.Draw();
        if (g_itemId == g_curSelectedId) lb_Hightlight?.Draw();
        itemName.Draw();
    }

    public void playMusic() => SoundMgr.Instance.PlayEffect("quest_complete", TextureType.AUDIO);
}
