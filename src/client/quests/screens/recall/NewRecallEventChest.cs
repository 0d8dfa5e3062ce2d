/*
 * Shows one milestone as a chest and answers a press by its status. Show stores the milestone and
 * sets text, glow and picture; Open reads the same milestone later. For a chest that can be
 * claimed, Open asks the event's manager for the rewards, and the callback pushes the menu in
 * which the chest opens.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A chest above the bar: how many tasks fill it, and whether it can be opened.</summary>
public sealed class NewRecallEventChest : UIObject
{
    public FlashLabel glow = null!;
    public Button button = null!;
    public Label progress = null!;
    /// <summary>The pictures of a chest that is not full, of one that can be opened, and of an open one.</summary>
    public ITexture[] rewardTextures = [];

    private NewRecallEventMilestone? milestone;
    private int index;

    public override void Init()
    {
        base.Init();
        button.Init();
        button.OnClick = Open;
        NewRecallEventPage.Glow(glow);
    }

    public void Show(NewRecallEventMilestone milestone, int index)
    {
        (this.milestone, this.index) = (milestone, index);
        // A milestone with 3 of 5 done reads "3 / 5".
        progress.txt = $"{_Global.GetString(milestone.value)} / {_Global.GetString(milestone.targetValue)}";
        glow.SetVisible(milestone.status == NewRecallEventMenu.StatusType.UNCLAIMED);
        // The status serves as index into rewardTextures, so their order must follow the values of
        // StatusType. A status beyond the array leaves the picture as it was.
        if ((int)milestone.status < rewardTextures.Length) button.mystyle.Normal.Background = button.mystyle.Active.Background = rewardTextures[(int)milestone.status];
    }

    private void Open()
    {
        if (milestone is not { } chest) return;
        // An unfilled chest only describes its reward, and an opened one does nothing. For a
        // claim, the button's place counts from the chest's corner, so the chest's own is added:
        // 100 and 10 give 110 on the page.
        if (chest.status == NewRecallEventMenu.StatusType.NONACTIVATED) NewRecallEventPage.Describe(chest.chestReward.ItemId, button.rect);
        else if (chest.status == NewRecallEventMenu.StatusType.UNCLAIMED)
            NewRecallEventManager.GetInstance().GetThisNewRecallEventQuestRewards(chest.questLogId, () =>
                MenuMgr.Instance.PushMenu("NewRecallEventChestRewardsMenu",
                    new NewRecallEventChestRewards(button.rect with { X = rect.X + button.rect.X, Y = rect.Y + button.rect.Y }, [chest.chestReward]),
                    "trans_immediate"),
                chest.type, index);
    }

    public override void Update()
    {
        if (glow.isVisible()) glow.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        glow.Draw();
        button.Draw();
        progress.Draw();
        Gui.Current.EndGroup();
    }
}
