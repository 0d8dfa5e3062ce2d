/*
 * Decides which relics the warehouse list shows and runs the row of star buttons that unfolds
 * above it. The group buttons lead through Choose or FallValueChangedFunc to UpdateRelicList,
 * which renews the details and then the list; ShowRelicList picks the source by selectGroup. Both
 * the star buttons and the search menu end in the Search group, where Found tells them apart by
 * selectStar and selectLevel. InitSorting must run before use, and UnfoldStars must be called on
 * each update for the star row to open.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Which relics the list shows, and in which order.
public sealed partial class HeroRelicWarehouseMenu
{
    /// <summary>
    /// The values serve as indexes into the group buttons and their captions, so the three orders
    /// must stay the same.
    /// </summary>
    private enum Group { Default, Level, Star, Search }

    private const int Tiers = 6, Unfolded = 36, NearlyUnfolded = 34, FoldSpeed = 10;

    public Label sortLabel = null!, nothing = null!;
    /// <summary>In the order of the groups; the last one unfolds a row of stars.</summary>
    public ToggleButton[] groups = [];
    public Label fallBG = null!;
    /// <summary>The buttons that choose relics by their stars, from one star to six.</summary>
    public Button[] searchCriteriaBtns = [];

    private Group selectGroup;
    /// <summary>
    /// isFall is true only while the backdrop grows. isOpen lasts from the opening of the star row
    /// until it folds, and so outlives the growth.
    /// </summary>
    private bool isFall, isOpen;
    /// <summary>What was looked for last; neither before any search.</summary>
    private int? selectStar, selectLevel;
    private int groupOfStar = 1;

    private void InitSorting()
    {
        sortLabel.txt = T("HeroRelic.Sort");
        string[] captions = ["HeroRelic.Default", "Alliance.JoinRequestLevel", "HeroRelic.Star", "HeroRelic.OnlyStars"];
        for (var i = 0; i < groups.Length; i++)
        {
            // A copy made inside the loop body, since the handlers would otherwise share the loop
            // variable and see its final value.
            var group = (Group)i;
            groups[i].txt = T(captions[i]);
            groups[i].valueChangedFunc = selected =>
            {
                if (group == Group.Search) FallValueChangedFunc(selected);
                else if (selected) Choose(group);
            };
        }
        for (var i = 0; i < searchCriteriaBtns.Length; i++)
        {
            var star = i + 1;
            searchCriteriaBtns[i].OnClick = () => StarSearchCriteria(star);
        }
        searchBtn.OnClick = () => MenuMgr.Instance.PushMenu("HeroRelicSearchMenu", (Action<int, int, bool, bool>)StarLevelSearchCriteria, "trans_zoomComp");
    }

    /// <summary>
    /// Choose does not call this, so folding the star row without a pick brings back the last
    /// search or the last picked star; before either, it shows relics of one star.
    /// </summary>
    private void ForgetSearch() => (selectStar, selectLevel, groupOfStar) = (null, null, 1);

    private void Choose(Group group)
    {
        Press(group);
        SetFallBGHeight(0);
        UpdateRelicList(group);
    }

    private void Press(Group? pressed)
    {
        for (var i = 0; i < groups.Length; i++) groups[i].SetSelected((Group)i == pressed);
    }

    private void UpdateRelicList(Group group)
    {
        selectGroup = group;
        RefreshRelicInfo();
        ShowRelicList();
    }

    private void ShowRelicList()
    {
        var relics = selectGroup switch
        {
            Group.Level => HeroRelicManager.Instance.GetLevelSortRelics(),
            Group.Star => HeroRelicManager.Instance.GetTierSortRelics(),
            Group.Search => Found(relicInfo),
            _ => HeroRelicManager.Instance.GetAllRelics(),
        };
        HeroRelicManager.Instance.simpleRelicItemType = SimpleRelicItemType.WareHouseType;
        relicScrollList.Clear();
        relicScrollList.SetData(relics);
        relicScrollList.ResetPos();
        // The first fitting text wins: the inventory text, then the question for a star while the
        // row is open, then that nothing was found.
        nothing.txt = T(!HeroRelicManager.Instance.CanOpenHeroRelic() ? "Relic.InventoryNone" : isOpen ? "HeroRelic.HowManyStars" : "HeroRelic.NothingFound");
        nothing.SetVisible(relics.Count == 0 || isOpen);
    }

    /// <param name="keep">Stays among those of a level when it has just left it.</param>
    private List<HeroRelicInfo> Found(HeroRelicInfo? keep)
    {
        // A search by level alone spans the tiers, so the manager answers it; anything else starts
        // from the list of one tier.
        if (selectStar == null && selectLevel is { } level) return HeroRelicManager.Instance.GetLevelSortRelics(level, keep);
        // Tier lists count from 0, so star 4 reads index 3. The star must lie between 1 and 6, to
        // which the search field limits what is typed.
        var relics = HeroRelicManager.Instance.GetTierSortRelics(Tiers)[(selectStar ?? groupOfStar) - 1];
        if (selectStar == null) return [.. relics];
        return [.. relics
            .Where(relic => selectLevel == null || relic.Level == selectLevel || relic.RelicId == keep?.RelicId)
            .OrderByDescending(relic => relic.Status)
            .ThenByDescending(relic => relic.Level)];
    }

    /// <summary>The list makes room for the stars while they are open.</summary>
    private void FallValueChangedFunc(bool selected)
    {
        Press(selected ? Group.Search : null);
        isOpen = selected;
        relicScrollList.SetVisible(!selected);
        if (!selected) SetFallBGHeight(0);
        // Has to follow SetFallBGHeight, which clears this flag, and starts the growth that
        // UnfoldStars carries on.
        isFall = selected;
        UpdateRelicList(Group.Search);
    }

    private void SetFallBGHeight(float height)
    {
        // Sets a final height and ends the growth. The star buttons stay hidden while the backdrop
        // grows, and appear once it is set to its full height.
        fallBG.rect.Height = height;
        isFall = false;
        if (height == 0) isOpen = false;
        if (!isOpen) relicScrollList.SetVisible(true);
        foreach (var button in searchCriteriaBtns) button.SetVisible(height > 0);
    }

    private void UnfoldStars()
    {
        if (!isFall) return;
        // Covers a share of the remaining way. With a Delta of 0.05 the share is half, so the
        // height goes 18, 27, 31.5, 33.75, 34.875 and, being past 34, is then set to 36. The cap
        // of 1 stops a long frame from overshooting.
        fallBG.rect.Height += (Unfolded - fallBG.rect.Height) * Math.Min(1, Stage.Current.Clock.Delta * FoldSpeed);
        if (fallBG.rect.Height >= NearlyUnfolded) SetFallBGHeight(Unfolded);
    }

    private void StarSearchCriteria(int star)
    {
        // Must come first, because it sets groupOfStar back to 1. With selectStar gone, Found uses
        // the star picked here.
        ForgetSearch();
        groupOfStar = star;
        SetFallBGHeight(0);
        UpdateRelicList(Group.Search);
    }

    private void StarLevelSearchCriteria(int star, int level, bool isStar, bool isLevel)
    {
        Press(null);
        SetFallBGHeight(0);
        (selectStar, selectLevel) = (isStar ? star : null, isLevel ? level : null);
        var shown = relicInfo;
        relicInfo = null;       // a new search keeps nobody
        selectGroup = Group.Search;
        ShowRelicList();
        // The relic shown in full stays the same whether or not the search found it; its row is
        // marked if it is in the list.
        relicInfo = shown;
        RefreshRelicInfo();
        MarkShown();
    }

    private void DrawSorting()
    {
        sortLabel.Draw();
        foreach (var group in groups) group.Draw();
        searchBtn.Draw();
        nothing.Draw();
        if (fallBG.rect.Height > 0) fallBG.Draw();
        foreach (var button in searchCriteriaBtns) button.Draw();
    }
}
