/*
 * Shows what each league pays at the end of a season, with the special prize of the table's first
 * league set apart at the top. Init sets what stays the same; OnPush reads GDS_SeasonLeague and
 * builds a group for each league, which in turn builds an item for each entry of its reward text.
 * Sizes are settled from the inside out: the items fill a group's list, the group takes its height
 * from it, and then the scroll view lays out the groups. The groups are copies made on each
 * opening and are cleared on closing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the leagues bring at the end of a season, above all the best one.</summary>
public sealed class AvaSeasonLeagueRewardPreview : PopMenu
{
    private const int Gap = 5;

    public Label lbSeparator = null!, lbImageBg = null!, lbBannerBg = null!, lbBannerIcon = null!, lbBannerTitle = null!;
    public Label lbItemIconBg1 = null!, lbItemIconBg2 = null!, lbItemIcon = null!, lbItemName = null!, lbItemCount = null!, lbFrameBg = null!, lbFrameTitle = null!;
    public ScrollView scrollView = null!;
    public AvaSeasonLeagueRewardGroup itemTemplate = null!;
    /// <summary>
    /// Handed to the scroll view on each opening, so a new value takes effect the next time.
    /// </summary>
    public int intervalSize = 10;

    public override void Init()
    {
        base.Init();
        (string Picture, Label Label)[] pictures =
        [
            ("between line", lbSeparator), ("pvp_new", lbImageBg), ("chat_announcement_light", lbBannerBg),
            ("league_1", lbBannerIcon), ("light_box", lbItemIconBg1), ("lizisankai_0002", lbItemIconBg2),
            ("Quest_kuang2", lbFrameBg),
        ];
        foreach (var (picture, label) in pictures) label.setBackground(picture, TextureType.DECORATION);
        title?.txt = Datas.getArString("AVA.LeagueInfo_Title");
        (lbBannerTitle.txt, lbFrameTitle.txt) = (Datas.getArString("AVA.LeagueInfo_SpecialRewards_Title"), Datas.getArString("AVA.LeagueInfo_RankRewardsTitle"));
        // Icon, gap and title are centred as one block. In a width of 640, with a title of 205 and
        // an icon of 50, the icon starts at (640 - 205 - 50 - 5) / 2 = 190 and the title at 245.
        // The title's text must be set before it is measured.
        lbBannerIcon.rect.X = (rect.Width - _Global.GUICalcWidth(lbBannerTitle.mystyle, lbBannerTitle.txt) - lbBannerIcon.rect.Width - Gap) / 2;
        lbBannerTitle.rect.X = lbBannerIcon.rect.Right + Gap;
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A missing table counts as an empty one: the special prize is hidden and no groups are
        // built.
        var leagues = GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItems() ?? [];
        // The text has the form "item:count", so "1234:5" shows item 1234 with "X 5". An empty
        // text splits into a single part, which is why fewer than two parts means that there is no
        // special prize.
        var special = (leagues.FirstOrDefault()?.Special ?? "").Split(':');
        foreach (var part in (UIObject[])[lbItemIcon, lbItemName, lbItemCount]) part.SetVisible(special.Length > 1);
        if (special.Length > 1)
        {
            var item = _Global.INT32(special[0]);
            (lbItemIcon.useTile, lbItemIcon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(item));
            (lbItemName.txt, lbItemCount.txt) = (Datas.getArString("itemName.i" + _Global.ToString(item)), "X " + special[1]);
        }
        // Groups are added and never replaced, so the former ones have to go first.
        scrollView.clearUIObject();
        scrollView.IntervalSize = intervalSize;
        foreach (var league in leagues)
        {
            var group = Copies.Of(itemTemplate);
            group.Init();
            // This comes after Init, which readies the group's list, and before AutoLayout, since
            // it sets the height of the group.
            group.SetUIData(league);
            scrollView.addUIObject(group);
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
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[
            lbSeparator, lbImageBg, lbItemIconBg1, lbItemIconBg2, lbItemIcon, lbItemName, lbItemCount, scrollView, lbFrameBg, lbFrameTitle])
            part.Draw();
    }

    public override void DrawLastItem()
    {
        // The banner is left out of DrawItem and drawn here instead, with its background first.
        foreach (var part in (ReadOnlySpan<Label>)[lbBannerBg, lbBannerIcon, lbBannerTitle]) part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView.clearUIObject();
    }
}

/// <summary>What all members of a league get. It is as high as its things need.</summary>
public sealed class AvaSeasonLeagueRewardGroup : UIObject
{
    private const int Edge = 10;

    public Label lbFrame = null!, lbLogoBg = null!, lbLogoBgL = null!, lbLogoBgR = null!, lbLogo = null!, lbTitleBg = null!, lbTitle = null!;
    public UIList itemList = null!;
    public AvaSeasonLeagueRewardItem itemTemplate = null!;

    public override void Init()
    {
        base.Init();
        foreach (var (picture, label) in ((string, Label)[])[("square_black2", lbFrame), ("huwen_new", lbLogoBgL), ("huwen_new", lbLogoBgR), ("Orange_Gradients", lbTitleBg)])
            label.setBackground(picture, TextureType.DECORATION);
        itemList.Init();
    }

    public override void SetUIData(object? data)
    {
        // Other data leaves the group without items and with the height of its template.
        if (data is not GDS_SeasonLeague.LeagueReward league) return;
        lbLogo.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(league.Level), TextureType.DECORATION);
        lbTitle.txt = SeasonLeagueMgr.NameOf(league.Level);
        // The entries are parted by "_", and empty ones are dropped, so "a_b_" gives two items,
        // "a" and "b". The item itself reads what is inside an entry.
        foreach (var entry in league.Items.Split('_', StringSplitOptions.RemoveEmptyEntries))
        {
            var item = Copies.Of(itemTemplate);
            item.Init();
            item.SetUIData(entry);
            itemList.AddItem(item);
        }
        // This must wait until the items are in the list, as its bottom decides the height. With
        // the list ending at 260 and the frame starting at 20, the frame is 250 high and ends at
        // 270, and that is also the group's height.
        lbFrame.rect.Height = itemList.rect.Bottom + Edge - lbFrame.rect.Y;
        rect.Height = lbFrame.rect.Bottom;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[lbFrame, lbLogoBg, lbLogoBgL, lbLogoBgR, lbLogo, lbTitleBg, lbTitle, itemList]) part.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// The items are copies made in SetUIData, so the group clears them when it is cleared itself.
    /// </summary>
    public override void OnClear() => itemList.Clear(true);
}

/// <summary>One item of a reward.</summary>
public sealed class AvaSeasonLeagueRewardItem : AvaRewardsPreviewIndividualRewardItem
{
    public Label lbFrame = null!;

    public override void Init()
    {
        base.Init();
        lbFrame.setBackground("square_black2", TextureType.DECORATION);
    }

    protected override void DrawParts()
    {
        // The frame is drawn before the base's parts so that it lies behind them.
        lbFrame.Draw();
        base.DrawParts();
    }
}
