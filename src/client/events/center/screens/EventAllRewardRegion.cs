/*
 * Builds a block of rewards from a title, rows of two items with dividers between them, and a
 * frame as large as the whole. Init serves a band of ranks or scores, and InitAward a plain list
 * of winnings; both set the title and then share Fill. Fill copies the templates, hands the pieces
 * to AddItem in their order from top to bottom, and gives the items in pairs to the rows, which
 * pass them to their cells. It only adds to its lists, so a copy of the region is to be filled
 * once.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A framed block of rewards: its title, and the items two by two.</summary>
public sealed class EventAllRewardRegion : ListItem
{
    public Label dividerTemplate = null!, outBox = null!;
    public EventAllRewardRow rowTemplate = null!;
    public EventAllRewardRegionTitle titleView = null!;
    /// <summary>The air below the last row.</summary>
    public UIObject placeHolder = null!;

    private readonly List<Label> dividers = [];
    private readonly List<EventAllRewardRow> rows = [];

    /// <summary>Shows what some ranks, or a band of scores, earn.</summary>
    public void Init(EventCenterGroupRewardsPerRank data, int index, string prizeType)
    {
        titleView.Init(data, index, prizeType);
        Fill(data.Items);
    }

    /// <summary>Shows what the player has won.</summary>
    public void InitAward(IReadOnlyList<EventCenterGroupRewardItem> items, string titleText)
    {
        titleView.InitAward(titleText);
        Fill(items);
    }

    private void Fill(IReadOnlyList<EventCenterGroupRewardItem> items)
    {
        // Starts from nothing, so that the template's own height does not count; the frame reads
        // the height only after the last AddItem.
        rect.Height = 0;
        AddItem(titleView);
        // Five items give three rows and two dividers, and the last row gets null for its right
        // side. An empty list leaves just the title and the air below.
        for (var i = 0; i < items.Count; i += 2)
        {
            if (i > 0) AddItem(Keep(dividers, Copies.Of(dividerTemplate)));
            var row = Keep(rows, Copies.Of(rowTemplate));
            row.Init(items[i], i + 1 < items.Count ? items[i + 1] : null);
            AddItem(row);
        }
        AddItem(placeHolder);
        outBox.rect = new(0, 0, rect.Width, rect.Height);

        static T Keep<T>(List<T> all, T one)
        {
            all.Add(one);
            return one;
        }
    }

    public override void DrawItem()
    {
        // The frame is drawn first so that rows and title lie over it; placeHolder only takes up
        // room and is not drawn.
        outBox.Draw();
        foreach (var divider in dividers) divider.Draw();
        foreach (var row in rows) row.Draw();
        titleView.Draw();
    }
}

/// <summary>The strip on top of a block. The first three have colours of their own.</summary>
public sealed class EventAllRewardRegionTitle : UIObject
{
    public Label[] bgs = [];
    public Label titleLabel = null!;
    public Label? titleBack, titleFllow;

    public void Init(EventCenterGroupRewardsPerRank data, int index, string prizeType)
    {
        // Places beyond the last back share it: with four backs, index 2 shows the third, and
        // index 7 the fourth.
        ShowBack(Math.Min(index, bgs.Length - 1));
        // The ending tells a single rank from a span: ranks 4 to 10 at index 2 give
        // Tournament.Rankreward_2, and rank 1 alone at index 0 gives Tournament.Topreward_1.
        // Scores use the same key at every index.
        var key = prizeType == EventCenterUtils.RankType.ScoreType ? "Tournament.ScoreReward_Format"
            : (index == 0 ? "Tournament.Topreward_" : "Tournament.Rankreward_") + (data.FromRank == data.ToRank ? "1" : "2");
        titleLabel.txt = Datas.GetFormattedString(key, _Global.NumFormat(data.FromRank), _Global.NumFormat(data.ToRank));
    }

    public void InitAward(string titleText)
    {
        ShowBack(0);
        titleLabel.txt = titleText;
    }

    private void ShowBack(int index)
    {
        // One back at most stays visible, so Draw can go through them all without choosing.
        for (var i = 0; i < bgs.Length; i++) bgs[i].SetVisible(i == index);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        titleBack?.Draw();
        titleFllow?.Draw();
        foreach (var back in bgs) back.Draw();
        titleLabel.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>Two items side by side.</summary>
public sealed class EventAllRewardRow : UIObject
{
    public EventAllRewardCell leftCell = null!, rightCell = null!;

    public void Init(EventCenterGroupRewardItem left, EventCenterGroupRewardItem? right)
    {
        leftCell.Init(left);
        rightCell.Init(right);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        leftCell.Draw();
        rightCell.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>An item: picture, name and count.</summary>
public sealed class EventAllRewardCell : UIObject
{
    public Label? iconDefaultBg;
    public Label icon = null!, nameLabel = null!, qtyLabel = null!;

    public void Init(EventCenterGroupRewardItem? item)
    {
        // Set both ways, so that a cell hidden for want of an item shows again when it gets one.
        SetVisible(item != null);
        if (item == null) return;
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(item.Id));
        nameLabel.txt = MyItems.GetRowName(item.Id);
        qtyLabel.txt = "X " + _Global.NumFormat(item.Qty);
    }

    public override void Draw()
    {
        // Returns before the group is opened, which keeps BeginGroup and EndGroup in pairs.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        iconDefaultBg?.Draw();
        icon.Draw();
        nameLabel.Draw();
        qtyLabel.Draw();
        Gui.Current.EndGroup();
    }
}
