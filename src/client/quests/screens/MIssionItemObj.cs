/*
 * Shows one quest with its rewards and lets the player claim them. Mission hands the quest to
 * setData, which fills the labels and rebuilds the reward cells as copies of rewardItem; Mission
 * also moves the page by its rectangle. A claim goes through Quests, whose callback leads to
 * OnRewarded, and from there back to Mission, which refreshes the list and slides the page out.
 * Init must run before setData, since it readies the container of the cells.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page that tells what a quest asks and gives. It slides in from the right.</summary>
public sealed class MIssionItemObj : UIObject
{
    private const int CellsX = 40, CellsY = 50, PerLine = 4, Goods = 4;

    public Label? subMenuTitle, itemIcon, itemDecoration, questDescription, questReward, lbBackground, lbBack;
    public Button btnBack = null!, btnGetReward = null!;
    public QuestRewardItem rewardItem = null!;
    public ComposedUIObj componentObj = null!;

    private int g_curQuestID;
    private bool g_isFinished;
    private Mission.MissionItem? data;

    private static Mission? Screen => MenuMgr.Instance.getMenu<Mission>();

    public override void Init()
    {
        base.Init();
        itemDecoration?.setBackground("Quest_Completed", TextureType.DECORATION);
        lbBackground?.setBackground("Quest_Page", TextureType.DECORATION);
        lbBack?.setBackground("button_flip_dark_right_normal", TextureType.BUTTON);
        // True tells Mission that nothing was claimed, so the list is not built anew.
        btnBack.OnClick = static () => Screen?.popSubMenu(true);
        btnGetReward.OnClick = handleGetReward;
        componentObj.Init();
    }

    /// <summary>
    /// The button and the picture over it are separate parts and have to be switched together.
    /// </summary>
    public void setBtnBackVisible(bool visible)
    {
        btnBack.SetVisible(visible);
        lbBack?.SetVisible(visible);
    }

    public void setData(Mission.MissionItem item)
    {
        (data, g_curQuestID, g_isFinished) = (item, item.id, item.isFinished);
        getInfor();
        if (itemIcon != null) Quests.Instance.SetQuestTexture(itemIcon, item.id, false);
        subMenuTitle?.txt = Quests.Objective(item.id);
        questDescription?.txt = Quests.Description(item.id);
        questReward?.txt = Datas.getArString("QuestsModal.QuestRewards") + ":";
        btnGetReward.txt = Datas.getArString("QuestsModal.GetReward");
    }

    private void getInfor()
    {
        // The cells of the quest shown before would otherwise stay among the new ones.
        clear();
        var placed = 0;
        foreach (var reward in Quests.Instance.rewards(g_curQuestID))
        {
            // Resources with an id above 4 get no cell. As placed is not raised for them, they
            // leave no gap in the grid.
            if (reward is { type: "resource", id: > Goods }) continue;
            var cell = Copies.Of(rewardItem);
            cell.setData(reward);
            // Fills rows of four from the left. The fifth cell has placed = 4, so its column is 4
            // % 4 = 0 and its row 4 / 4 = 1: it stands at X 40, one cell height below 50.
            cell.setXY(CellsX + placed % PerLine * cell.rect.Width, CellsY + placed / PerLine * cell.rect.Height);
            componentObj.addUIObject(cell);
            placed++;
        }
    }

    public void clear() => componentObj.clearUIObject();

    private void handleGetReward()
    {
        // Kept for the callback, since setData may have put another quest on the page by the time
        // it runs.
        var done = data;
        // When getReward returns false, the page closes and the list is built again from the
        // present quests.
        if (!Quests.Instance.getReward(g_curQuestID, _ => OnRewarded(done))) Screen?.popSubMenu(false);
    }

    private void OnRewarded(Mission.MissionItem? done)
    {
        SoundMgr.Instance.PlayEffect("quest_complete", TextureType.AUDIO);
        // The menu may have been closed in the meantime; then there is no list to refresh and no
        // page to slide out.
        if (done == null || Screen is not { } screen) return;
        screen.resetDisplayInfor(done.id);
        if (data?.id == done.id) screen.popSubMenu(false);     // by now the page may be that of another quest
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbBackground?.Draw();
        btnBack.Draw();
        lbBack?.Draw();
        subMenuTitle?.Draw();
        itemIcon?.Draw();
        questDescription?.Draw();
        questReward?.Draw();
        componentObj.Draw();
        // The claim button is drawn only for a finished quest, so an unfinished one can't be
        // claimed from here.
        if (g_isFinished)
        {
            btnGetReward.Draw();
            itemDecoration?.Draw();
        }
        Gui.Current.EndGroup();
    }
}

/// <summary>Something that a quest gives.</summary>
public sealed class QuestRewardItem : UIObject
{
    public Label icon = null!, itemName = null!;

    public void setData(Quests.DataReward reward)
    {
        var id = _Global.GetString(reward.id);
        // The picture's name is built from type and id: an item with id 12 gives "i12". For a type
        // without a case the name is null, and the icon keeps what the template had.
        var tile = reward.type switch
        {
            "resource" => "icon_rec" + id,
            "unit" => "ui_" + id,
            "item" => "i" + id,
            "special" when reward.id == QuestRules.Gems => "resource_icon_gems",
            _ => null
        };
        if (tile != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.IconSpt.GetTile(tile));
        // A single piece is written with the number in front, as "1-Name", and other counts
        // behind, as "Name 5".
        itemName.txt = reward.count == 1 ? "1-" + reward.name : reward.name + " " + _Global.GetString(reward.count);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        icon.Draw();
        itemName.Draw();
        Gui.Current.EndGroup();
    }
}
