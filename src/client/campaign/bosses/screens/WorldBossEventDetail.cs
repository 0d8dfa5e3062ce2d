/*
 * Fills and draws a page with two tabs from one reply: event time, score bar and way to the
 * monster on the first, a paged ranking on the second. The parameterless Init must run before the
 * one that takes data, since it prepares the tabs, the pager and the list that the other fills.
 * Later pages are asked for by ec_gotoPage and come back through SetRankList, which touches only
 * the pager and the rows. The selected tab governs both changeToolBar, which sets visibility, and
 * Draw, which picks what to paint. The row class lays out one hunter and opens the award menu, the
 * last class here, with that hunter's data.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The first page of the hunt's board, with a tab for the hunt and one for the hunters.</summary>
public sealed class WorldBossEventDetail : ComposedUIObj
{
    private const float BarLength = 560, FullBar = 557;
    /// <summary>
    /// Values of _Global.OpenWorldBossEventType that GotoMap compares to decide which menus to
    /// close.
    /// </summary>
    private const int FromActivities = 0, FromMap = 1;

    public ToolBar titleTab = null!;
    public ScrollList rankList = null!;
    public WorldBossEventRankItem rankItem = null!;
    public Input2Page ec_Btn4Page = null!;
    public Label lbl_noresult = null!, l_eventBg = null!, l_time = null!, l_des = null!, timeBack = null!,
        sourceBack = null!, source_bottom = null!, source_top = null!, source_Label = null!, mySource_label = null!;
    public Label l_rank_des = null!, l_rank_rank = null!, l_rank_name = null!, l_rank_source = null!,
        l_rank_time = null!, l_rank_meRank = null!, l_rank_meName = null!, l_rank_meSource = null!;
    public Label rankBack = null!, rankTitle = null!, rankMine = null!;
    public Button openReWardViewBtn = null!, b_hlepBtn = null!, b_gotoMap = null!;
    /// <summary>Templates: the marks of the score bar, in their units.</summary>
    public Label sourcelabel_clone = null!, sourcelabel_icon_clone = null!, sourcelabel_label_clone = null!;

    /// <summary>
    /// Copies made by ShowScore, three for each tier. They belong to this page, so Clear destroys
    /// them.
    /// </summary>
    private readonly List<Label> marks = [];

    /// <summary>The place on the map to which the button leads.</summary>
    public int boss_x { get; private set; } = 400;
    /// <inheritdoc cref="boss_x"/>
    public int boss_y { get; private set; } = 400;
    public string meRank { get; private set; } = "-";
    /// <summary>
    /// The full name; only the label's text is clipped, to a width of 200.
    /// </summary>
    public string meName { get; private set; } = "-";
    /// <summary>
    /// Formatted text, not a number: calculations need the raw score from the reply.
    /// </summary>
    public string meSource { get; private set; } = "-";
    public long lastUpdateTime { get; private set; }

    /// <summary>
    /// Built on first reading and then kept, so the labels must be assigned by then. The order is
    /// also the drawing order: what comes later lies on top.
    /// </summary>
    private UIObject[] DetailTip =>
        field ??= [l_eventBg, timeBack, l_time, b_hlepBtn, l_des, sourceBack, source_Label, source_bottom, source_top, mySource_label, openReWardViewBtn, b_gotoMap];
    private UIObject[] RankTip =>
        field ??= [
            l_rank_time, l_rank_des, rankBack, rankTitle, l_rank_rank, l_rank_name, l_rank_source,
            lbl_noresult, rankList, rankMine, l_rank_meRank, l_rank_meName, l_rank_meSource, ec_Btn4Page];

    public override void Init()
    {
        base.Init();
        (boss_x, boss_y) = (400, 400);
        lbl_noresult.txt = T("Alliance.NO_Alliances");
        lbl_noresult.SetVisible(false);
        ec_Btn4Page.Init();
        ec_Btn4Page.pageChangedHandler = ec_gotoPage;
        rankList.Init(rankItem);
        titleTab.Init();
        titleTab.toolbarStrings = [T("WorldBoss.Title_Text1"), T("WorldBoss.Title_Text2")];
        titleTab.SelectTab(0);
        titleTab.indexChangedFunc = changeToolBar;
        // The handler is attached only after the tab was selected, so this direct call makes the
        // first pass over the visibility of both tabs.
        changeToolBar(0);
        l_eventBg.setBackground("worldboss_img", TextureType.DECORATION);
        (openReWardViewBtn.txt, b_gotoMap.txt) = (T("WorldBoss.Button_Text1"), "");
        (b_hlepBtn.OnClick, b_gotoMap.OnClick) = (OpenHelp, GotoMap);
        (l_des.txt, l_rank_des.txt) = (T("WorldBoss.Desc_Text1"), T("WorldBoss.Rank_Text4"));
        (l_rank_rank.txt, l_rank_name.txt, l_rank_source.txt) = (T("WorldBoss.Rank_Text1"), T("WorldBoss.Rank_Text2"), T("WorldBoss.Rank_Text3"));
        ShowTime();
    }

    /// <param name="rows">The first page of the ranking; none when nobody has struck the beast yet.</param>
    public void Init(HashObject info, HashObject[]? rows)
    {
        ShowRank(rows);
        var (ranking, mine) = (info["ranking"], info.At("ranking", "myScore"));
        lastUpdateTime = _Global.INT64(ranking?["timestamp"]);
        l_rank_time.txt = $"{T("Leaderboard.tipPre")} {GameMain.Instance.GetWorldBossRankLastUpdateTime(lastUpdateTime)}";
        // Without a record of the player all three texts are dashes. With one, only a rank of "0"
        // or an empty rank becomes a dash, while name and score are still shown.
        if (mine != null)
            (meRank, meName, meSource) = (
                _Global.GetString(mine["rank"]) is var place && place is "0" or "" ? "-" : place,
                _Global.GetString(mine["name"]), _Global.NumFinancial(_Global.GetString(mine["score"])));
        else meRank = meName = meSource = "-";
        (l_rank_meRank.txt, l_rank_meName.txt, l_rank_meSource.txt) = (meRank, _Global.GUIClipToWidth(l_rank_meName.mystyle, meName, 200, "...", null), meSource);
        source_Label.txt = $"{T("WorldBoss.Rank_Text6")}: {meSource}";
        // Neither number falls below 1: page 0 of 0 is shown as 1 of 1.
        ec_Btn4Page.setPages(Math.Max(1, _Global.INT32(ranking?["page"])), Math.Max(1, _Global.INT32(ranking?["total"])));
        ShowWay();
        ShowScore(EventCenterGroupRewards.CreateFromSourceHashObject(info["scoreReward"]), _Global.INT64(mine?["score"]));
    }

    /// <summary>To the beast that the player has sent an army to, if it is still there.</summary>
    private void ShowWay()
    {
        // WorldBossController.Remember wrote this setting when an army was sent, under the id of
        // the monster that was current then. A new monster has another id, so an old place is not
        // offered for it.
        var seen = WorldBossController.instance.GetCurBoss() is { } boss ? Stage.Current.Services.Settings.Get(WorldBossController.KeyOf(boss.bossId), "") : "";
        // Only text of exactly two parts counts: "412_388" leads to column 412, row 388. Otherwise
        // boss_x and boss_y keep their values, 400 and 400 after Init.
        if (seen.Split('_') is [var x, var y])
        {
            (boss_x, boss_y) = (_Global.INT32(x), _Global.INT32(y));
            b_gotoMap.txt = $"{T("WorldBoss.Button_Text3")}({Text(boss_x)},{Text(boss_y)})";
        }
        else b_gotoMap.txt = T("WorldBoss.Button_Text2");
    }

    /// <summary>A mark for each score that is paid; the bar is full at the last.</summary>
    private void ShowScore(EventCenterGroupRewards tiers, long score)
    {
        marks.Clear();
        // FromRank holds a score here, not a rank. The last tier is taken as the highest, so the
        // tiers must come in rising order.
        var top = tiers.Count == 0 ? 0 : tiers[tiers.Count - 1].FromRank;
        // With a top of 1000, a score of 250 gives 250 * 560 / 1000 = 140.
        source_top.rect.Width = top <= 0 ? 0 : score >= top ? FullBar : score * BarLength / top;
        // Centres the player's score on the end of the bar, which starts at 30.
        mySource_label.rect.X = 30 + source_top.rect.Width - mySource_label.rect.Width / 2;
        // Without a positive top there is no scale, and the division below would have no meaning.
        if (top <= 0) return;
        foreach (var tier in tiers.Bands)
        {
            // With a top of 1000, the tier at 500 lies at 280 + 34 = 314, its label at 266 and its
            // icon at 304.
            var x = BarLength / top * tier.FromRank + 34;
            var label = Mark(sourcelabel_label_clone, x - 48);
            label.txt = _Global.NumSimlify(tier.FromRank, 3, false);
            Mark(sourcelabel_clone, x);
            Mark(sourcelabel_icon_clone, x - 10);
        }

        Label Mark(Label template, float x)
        {
            var mark = Copies.Of(template);
            mark.rect.X = x;
            marks.Add(mark);
            return mark;
        }
    }

    public void changeToolBar(int index)
    {
        foreach (var part in DetailTip) part.SetVisible(index == 0);
        // The note about an empty ranking needs both the second tab and isEmpty; the other parts
        // need only the tab.
        foreach (var part in RankTip) part.SetVisible(index != 0 && (part != lbl_noresult || isEmpty));
    }

    /// <summary>
    /// Set by ShowRank alone and kept, so that a later change of tab can still decide about the
    /// note.
    /// </summary>
    private bool isEmpty;

    public void ec_gotoPage(int page) => EventCenter.Instance.reqGetBossPageOfRanking(page, Text(GameMain.Instance.GetCurBossEventId()), SetRankList);

    /// <summary>An empty page leaves the rows of the last one. One that comes after the board was closed is for nobody.</summary>
    public void SetRankList(int curPage, int totalPage, HashObject[]? rows)
    {
        if (!MenuMgr.Instance.hasMenuByName("WorldBossEventMenu")) return;
        // Comes before the null check, so the pager moves even when the rows stay.
        ec_Btn4Page.setPages(curPage, totalPage);
        if (rows == null) return;
        rankList.SetData(rows);
        rankList.ResetPos();
    }

    public void ShowRank(HashObject[]? rows)
    {
        // Null means that there is no ranking; an array of length zero does not bring up the note.
        isEmpty = rows == null;
        lbl_noresult.SetVisible(isEmpty && titleTab.selectedIndex != 0);
        rankList.Clear();
        if (rows == null) return;
        rankList.SetData(rows);
        rankList.ResetPos();
    }

    public void OpenHelp() => MenuMgr.Instance.PushMenu("WorldBossHelpMenu", "bossEvent", "trans_zoomComp");

    /// <summary>The board closes, and what it was opened from if that covers the map.</summary>
    public void GotoMap()
    {
        GameMain.Instance.gotoMap(boss_x, boss_y);
        // With another value the map is still told to go there, but no menu is closed.
        if (_Global.OpenWorldBossEventType is not (FromActivities or FromMap)) return;
        MenuMgr.Instance.PopMenu("WorldBossEventMenu");
        if (_Global.OpenWorldBossEventType == FromActivities) MenuMgr.Instance.PopMenu("ActivityEventListMenu");
    }

    private void ShowTime() => l_time.txt = GameMain.Instance.GetWorldBossTimeTip();

    public override void Update()
    {
        base.Update();
        ShowTime();
        titleTab.Update();
        rankList.Update();
    }

    public void Clear()
    {
        rankList.Clear();
        foreach (var mark in marks) TryDestroy(mark);
        marks.Clear();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        titleTab.Draw();
        foreach (var part in titleTab.selectedIndex == 0 ? DetailTip : RankTip) part.Draw();
        // The marks are not in DetailTip, so changeToolBar does not reach them; this test keeps
        // them off the second tab.
        if (titleTab.selectedIndex == 0)
            foreach (var mark in marks) mark.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>A hunter. A tap shows what his rank earns.</summary>
public sealed class WorldBossEventRankItem : EventRankItem
{
    public override void Init()
    {
        base.Init();
        lblBack.setBackground("popup_smalltitle_back", TextureType.DECORATION);
    }

    protected override void Relayout()
    {
        // With the extra label shown, name and label stand in two lines at the same X, 2 and 22
        // down, and the emblem gives up its room. The row's height is set only in the other
        // layout.
        if (lblCustm1.isVisible())
        {
            (lblRank.rect, lblName.rect, lblScore.rect, lblCustm1.rect) = (new(53, 14, 80, 28), new(138, 2, 300, 28), new(338, 12, 300, 28), new(138, 22, 300, 28));
            allianceEmblem.SetVisible(false);
            line.rect.Y = 35;
            return;
        }
        rect.Height = _Global.IsLargeResolution() ? 55 : 70;
        (lblRank.rect, allianceEmblem.rect, lblName.rect, lblScore.rect) = (new(53, -5, 70, 65), new(110, 8, 30, 40), new(138, -5, 300, 65), new(338, -5, 300, 65));
    }

    public override void PreViewReward()
    {
        // A row that has no data yet ignores the tap.
        if (m_data != null) MenuMgr.Instance.PushMenu("WorldBossRankAwardPreviewMenu", m_data, "trans_zoomComp");
    }
}

/// <summary>What one rank of the hunt earns.</summary>
public sealed class WorldBossRankAwardPreviewMenu : EventRankAwardPreviewMenu
{
    public Label titleBg = null!;

    public override void Init()
    {
        base.Init();
        titleBg.txt = Datas.getArString("EventCenter.Awards");
        // The heading stands on titleBg instead; a missing title is passed over.
        title?.txt = "";
    }

    public override void DrawItem()
    {
        base.DrawItem();
        // Drawn after the base content, so it lies over it.
        titleBg.Draw();
    }
}
