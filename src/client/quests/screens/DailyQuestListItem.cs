/*
 * Draws one row of the daily task list and handles its button. Init does the layout that stays the
 * same, and SetRowData fills in a task and builds labels for its rewards. The button either asks
 * the manager for the reward or closes the menu and follows the task's link. Draw paints the parts
 * in the row's own coordinates.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A task of the day: what it asks, what it gives, and a button that claims or leads there.</summary>
public sealed class DailyQuestListItem : ListItem
{
    /// <summary>
    /// Item numbers from FirstChest on are treated as chests, whose picture comes from MystryChest.
    /// </summary>
    private const int MaxIconDisplayCount = 3, FirstChest = 60000;

    public Label questIcon = null!;
    public SimpleLabel iconBg = null!, completeRibbon = null!, descLabel = null!, rewardLabel = null!, rewardBg = null!, splitLine = null!;
    public Button gotoOrClaimBtn = null!;
    public RectF rewardIconRect, rewardCountRect;
    public int rewardCountMarginFromIcon, rewardBgXOffset, rewardBgXMax;
    public FontColor progressColorType;
    public float iconOffsetRatio;

    /// <summary>
    /// Filled and cleared together, so one index fits both lists.
    /// </summary>
    private readonly List<SimpleLabel> rewardIcons = [], rewardCountLabels = [];
    private DailyQuestDataAbstract? data;

    public override void Init()
    {
        Clear();
        rewardLabel.txt = Datas.getArString("Common.Rewards") + ":";
        rewardLabel.SetFont();
        // Measured once text and font are set, because the reward strip below starts at this
        // label's right edge.
        rewardLabel.rect.Width = _Global.GUICalcWidth(rewardLabel.mystyle, rewardLabel.txt);
        gotoOrClaimBtn.Init();
        gotoOrClaimBtn.changeToBlueNew();
        gotoOrClaimBtn.OnClick = OnGotoOrClaimBtn;
        splitLine.rect.Y = rect.Height - splitLine.rect.Height;
        foreach (var (label, picture) in ((SimpleLabel, string)[])[(splitLine, "mail_Split-line"), (completeRibbon, "Quest_Completed"), (rewardBg, "square_black2")])
            label.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.DECORATION);
        iconBg.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("icon_default_bg", TextureType.ICON);
        iconBg.rect = questIcon.rect;
        rewardBg.rect.X = rewardLabel.rect.Right + rewardBgXOffset;
        // The strip's right end stays at rewardBgXMax, however long the translated word is.
        rewardBg.rect.Width = rewardBgXMax - rewardBg.rect.X;
    }

    private void Clear()
    {
        rewardIcons.Clear();
        rewardCountLabels.Clear();
    }

    public override void OnPopOver() => Clear();

    public override void SetRowData(object? data)
    {
        // A row can be given data more than once; without this the rewards would pile up.
        Clear();
        if (data is not DailyQuestDataAbstract quest) return;
        this.data = quest;
        quest.PopulateImageInfo(questIcon);
        descLabel.txt = quest.DescWithProgress(progressColorType);
        gotoOrClaimBtn.txt = Datas.getArString(quest.CanClaim ? "EventCenter.ClaimBtn" : "Common.GO");
        completeRibbon.SetVisible(quest.CanClaim);
        // A width of 400 and a ratio of 1 give a step of 100, so the three icons start 100, 200
        // and 300 from the strip's left edge.
        var step = rewardBg.rect.Width / (MaxIconDisplayCount * iconOffsetRatio + 1);
        foreach (var (i, reward) in quest.Rewards.Take(MaxIconDisplayCount).Index())
        {
            var icon = new SimpleLabel { useTile = true, rect = rewardIconRect with { X = rewardBg.rect.X + step + iconOffsetRatio * step * i } };
            Show(icon, reward.ItemId);
            rewardIcons.Add(icon);
            var count = new SimpleLabel { txt = _Global.Times(reward.ItemCount), rect = rewardCountRect with { X = icon.rect.X + rewardCountMarginFromIcon } };
            // A copy, so that the white set next stays off the style of rewardLabel.
            count.Wear(rewardLabel.mystyle.Copy());
            count.SetNormalTxtColor(FontColor.Milk_White);
            rewardCountLabels.Add(count);
        }
    }

    /// <summary>What a chest looks like is known when the lists of chests are here.</summary>
    private static void Show(SimpleLabel icon, int item)
    {
        var icons = TextureMgr.Instance;
        if (item < FirstChest)
        {
            icon.tile = icons.LoadTileOfItem(item);
            return;
        }
        icon.tile = icons.IconSpt.GetTile("i10005");
        // The general chest picture stands in until the callback runs. The callback holds this one
        // label, so if the row has new rewards by then, it changes a label that is no longer
        // drawn.
        MystryChest.Instance.AddLoadMystryChestCallback(() => icon.tile = icons.IconSpt.GetTile(MystryChest.Instance.GetChestImage(item)));
    }

    private void OnGotoOrClaimBtn()
    {
        if (data == null) return;
        if (data.HasCompleted)
        {
            // The row stays as it is for now; the list is filled anew when the notice of the claim
            // arrives.
            DailyQuestManager.Instance.ReqClaimQuestReward(data.Id, null);
            return;
        }
        // An unfinished task leads to where it can be done: the menu goes first, then the link
        // runs.
        MenuMgr.Instance.PopMenu("Mission");
        data.RunLink();
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        rewardBg.Draw();
        iconBg.Draw();
        DrawPicture(gui);
        descLabel.Draw();
        rewardLabel.Draw();
        for (var i = 0; i < rewardIcons.Count; i++)
        {
            rewardIcons[i].Draw();
            rewardCountLabels[i].Draw();
        }
        gotoOrClaimBtn.Draw();
        splitLine.Draw();
        // Drawn last, so the ribbon lies over the other parts.
        completeRibbon.Draw();
        gui.EndGroup();
    }

    /// <summary>Pictures may be larger than their frame.</summary>
    private void DrawPicture(Gui gui)
    {
        var place = questIcon.rect;
        // The group cuts off what sticks out. Inside it positions start at 0, so the icon's
        // rectangle is moved there for the drawing and put back for the next paint.
        gui.BeginGroup(place);
        questIcon.rect = place with { X = 0, Y = 0 };
        questIcon.Draw();
        questIcon.rect = place;
        gui.EndGroup();
    }
}
