/*
 * Shows the details of one boost above a list of items for it. BuffMenu hands in a page through
 * setData, which reads the active effects into levels, writes them as lines of text and moves the
 * item list below them. OnSecond renews the countdowns, and when one has run out it fetches the
 * page anew through resetSubmenuPage. If BuffAndAlert no longer gives a page, this one asks the
 * menu to close it.
 */
namespace Highmarch.Client;

/// <summary>One boost: what runs of it and for how long, and the items that start or lengthen it.</summary>
public sealed class BuffSubMenu : UIObject
{
    private const int LineHeight = 30;

    public Button btnBack = null!;
    public Label icon = null!, description = null!, levelDesc = null!, BuffDescription = null!, noItemDesc = null!, line2 = null!;
    public ScrollList scrollView = null!;
    public BuffSubMenuItem item = null!;

    /// <summary>What adds to the boost now, and when that ends; 0 for never.</summary>
    private readonly List<(string Effect, long End)> levels = [];
    private BuffPageData? data;
    /// <summary>
    /// The list's top and bottom as first laid out. setData computes from these and not from the
    /// current rectangle, so repeated calls do not push the list further down.
    /// </summary>
    private float listTop, listEnd;

    private static BuffMenu? Menu => MenuMgr.Instance.getMenu(nameof(BuffMenu)) as BuffMenu;

    public override void Init()
    {
        base.Init();
        // Taken once only, since a later Init would find the rectangle already moved by setData.
        if (listEnd == 0) (listTop, listEnd) = (scrollView.rect.Y, scrollView.rect.Bottom);
        icon.useTile = true;
        line2.setBackground("between line", TextureType.DECORATION);
        noItemDesc.txt = Datas.getArString("Common.NoItem");
        BuffDescription.txt = Datas.getArString("BuffDescription.ComboDesc");
        btnBack.OnClick = () => Menu?.popSubMenu(true);
        item.Init();
        scrollView.Init(item);
    }

    /// <summary>Shows the boost as it is now. For one that nothing starts any more the page closes.</summary>
    public void resetSubmenuPage()
    {
        if (data == null) return;
        // Refreshing keeps the scroll position, unlike opening from the menu.
        if (BuffAndAlert.Instance.getSubMenuInfor(data.type, data.id) is { } now) setData(now, fromTop: false);
        else Menu?.popSubMenu(true);
    }

    public void setData(BuffPageData page, bool fromTop)
    {
        data = page;
        icon.tile = TextureMgr.Instance.IconSpt.GetTile(page.icon);
        description.txt = page.des;
        // The levels must be read first: OnSecond prints them, and the positions below depend on
        // their number.
        ReadLevels(page);
        OnSecond();
        var stacks = page is { type: Constant.BuffType.BUFF_TYPE_COMBAT, id: BuffSlot.Attack or BuffSlot.Defence };
        BuffDescription.SetVisible(stacks);
        BuffDescription.rect.Y = levelDesc.rect.Y + levels.Count * LineHeight;
        // Three levels and the line about stacking move the list down by (3 + 1) * 30 = 120. Its
        // height shrinks by as much, so the bottom edge stays in place.
        scrollView.rect.Y = listTop + (levels.Count + (stacks ? 1 : 0)) * LineHeight;
        scrollView.rect.Height = listEnd - scrollView.rect.Y;
        scrollView.SetRow_Col_PerPage();
        line2.rect.Y = scrollView.rect.Y - 14;
        noItemDesc.SetVisible(page.items.Count == 0);
        scrollView.SetData(page.items);
        if (fromTop) scrollView.ResetPos();
    }

    /// <summary>
    /// The first match decides. Attack and defence list several effects, while other boosts have at
    /// most one line, where remaining uses go before an end time.
    /// </summary>
    private void ReadLevels(BuffPageData page)
    {
        levels.Clear();
        if (page.type is Constant.BuffType.BUFF_TYPE_CITYSKIN or Constant.BuffType.BUFF_TYPE_MARCHSKIN) return;     // each look tells its own time
        if (page is { type: Constant.BuffType.BUFF_TYPE_COMBAT, id: BuffSlot.Attack }) ReadStrength(BoostRules.AttackGroup, BuffTarget.Attack);
        else if (page is { type: Constant.BuffType.BUFF_TYPE_COMBAT, id: BuffSlot.Defence }) ReadStrength(BoostRules.LifeGroup, BuffTarget.Life);
        else if (page.remainCount > 0) levels.Add((Datas.getArString("Grimoire.times") + Text(page.remainCount), 0));
        else if (GameMain.unixtime < page.endTime) levels.Add(("", page.endTime));
    }

    /// <summary>Lists all boosts of attack or defence that run. Their strengths add up, so each has a line.</summary>
    private void ReadStrength(int group, BuffTarget target)
    {
        var (seed, now) = (GameMain.Instance.getSeed(), GameMain.unixtime);
        // For the Lasting entry the value is used as a percentage and not as a time, so the line
        // gets the end 0 and no countdown.
        if (BoostRules.End(seed, group, BoostRules.Lasting) is > 0 and var lasting)
            levels.Add(($"+{Text((int)lasting)}%  {Datas.getArString("BuffDescription.AttackPermanent")}", 0));
        foreach (var (entry, percent) in BoostRules.Strengths)
            if (BoostRules.End(seed, group, entry) is var end && now < end) levels.Add(($"+{Text(percent)}%", end));
        // Percentage is a fraction here: 0.25 is shown as +25%.
        if (BuffAndAlert.HomeBoost(target) is { Percentage: > 0 } others) levels.Add(($"+{Text((int)MathF.Round(others.Percentage * 100))}%", others.Eta));
    }

    protected override void OnSecond()
    {
        var now = GameMain.unixtime;
        levelDesc.txt = string.Join('\n',
            levels.Select(level => level.End > 0 ? $"{level.Effect}  {_Global.timeFormatStr(Math.Max(0, level.End - now))}".TrimStart() : level.Effect));
        // Keeps the height of one line even when nothing runs.
        levelDesc.rect.Height = Math.Max(1, levels.Count) * LineHeight;
        // Lines with the end 0 have no countdown and so never cause a refresh.
        if (levels.Exists(level => level.End > 0 && level.End <= now)) resetSubmenuPage();
    }

    public override void Update() => scrollView.Update();

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        var gui = Engine.Gui.Current;
        gui.BeginGroup(rect);
        btnBack.Draw();
        icon.Draw();
        description.Draw();
        levelDesc.Draw();
        BuffDescription.Draw();
        line2.Draw();
        scrollView.Draw();
        noItemDesc.Draw();
        gui.EndGroup();
    }

    public override void OnPopOver()
    {
        scrollView.Clear();
        // Makes resetSubmenuPage do nothing until setData brings the next page.
        data = null;
    }
}
