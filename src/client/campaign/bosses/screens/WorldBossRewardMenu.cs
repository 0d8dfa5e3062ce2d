/*
 * Lists the rewards of a hunt by spans of ranks, in three nested levels. OnPush copies a
 * WorldBossRankRewardItem for each span into the scroll view, and each block copies a
 * WorldBossRewardItem for each thing in its "list". A block works out its own height from its
 * lines, so it has to be filled before the scroll view lays the blocks out.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What all ranks of a hunt earn: a block for each span of ranks.</summary>
public sealed class WorldBossRewardMenu : PopMenu
{
    public Label titleBg = null!;
    public Label? titleBg2;
    public ScrollView scroll = null!;
    /// <summary>The template that all rows are copies of.</summary>
    public WorldBossRankRewardItem item = null!;

    public override void Init()
    {
        base.Init();
        scroll.Init();
    }

    /// <param name="param">Ranges: "from", "to", and a "list" of things with "id" and "qty".</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        titleBg.txt = Datas.getArString("Tournament.Rewardpagetitle");
        // Removes the blocks of an earlier push, which would otherwise stay above the new ones.
        scroll.clearUIObject();
        foreach (var range in _Global.GetObjectValues(param as HashObject))
        {
            var block = Copies.Of(item);
            block.Init();
            block.SetRowData(range);
            scroll.addUIObject(block);
        }
        // Comes after all blocks are filled, as SetRowData is what sets their heights.
        scroll.AutoLayout();
        scroll.MoveToTop();
        EndSheetBelow(scroll);
    }

    public override void Update() => scroll.Update();

    public override void DrawItem()
    {
        titleBg2?.Draw();
        scroll.Draw();
        // Drawn after the list, so that blocks scrolled up pass beneath the title.
        titleBg.Draw();
    }

    public override void OnPopOver()
    {
        scroll.clearUIObject();
        base.OnPopOver();
    }
}

/// <summary>What a span of ranks earns.</summary>
public sealed class WorldBossRankRewardItem : ListItem
{
    private const float Gap = 10;

    public Label rank = null!, bg = null!, titleBg = null!;
    /// <summary>A template; its place is that of the first line.</summary>
    public WorldBossRewardItem item = null!;

    /// <summary>
    /// The block's own copies: it makes, draws and destroys them itself.
    /// </summary>
    private readonly List<WorldBossRewardItem> itemList = [];

    public override void SetRowData(object? data)
    {
        if (data is not HashObject range) return;
        // A block that is filled again first drops its old lines; data of another kind returns
        // above and keeps them.
        Clear();
        var bottom = item.rect.Y;
        foreach (var thing in _Global.GetObjectValues(range["list"]))
        {
            var line = Copies.Of(item);
            line.Init();
            line.SetRowData(thing);
            line.rect.Y = bottom;
            bottom += line.rect.Height;
            itemList.Add(line);
        }
        bg.rect.Height = bottom;
        rect.Height = bottom + Gap;
        var (from, to) = (_Global.GetString(range["from"]), _Global.GetString(range["to"]));
        // A span of one rank is written as one number: 1 to 1 gives "1", 4 to 10 gives "4-10".
        rank.txt = Datas.getArString("Alliance.InviteRank") + (from == to ? from : $"{from}-{to}");
    }

    private void Clear()
    {
        foreach (var line in itemList) TryDestroy(line);
        itemList.Clear();
    }

    public override void OnClear()
    {
        // The lines are held in itemList, so they are destroyed here before the base clears the
        // rest.
        Clear();
        base.OnClear();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bg.Draw();
        titleBg.Draw();
        rank.Draw();
        foreach (var line in itemList) line.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>One thing, and how many of it.</summary>
public sealed class WorldBossRewardItem : ListItem
{
    public Label itemName = null!, count = null!, bg = null!;

    public override void Init()
    {
        base.Init();
        icon?.useTile = true;
    }

    public override void SetRowData(object? data)
    {
        // Data of another kind leaves the line with what it showed before.
        if (data is not HashObject thing) return;
        var id = _Global.INT32(thing["id"]);
        icon?.tile = TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(id));
        (itemName.txt, count.txt) = (MyItems.GetItemName(id), _Global.Times(_Global.INT64(thing["qty"])));
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bg.Draw();
        icon?.Draw();
        itemName.Draw();
        count.Draw();
        Gui.Current.EndGroup();
    }
}
