/*
 * Shows one hero of the assign list in one of two forms, chosen by his status. A hero with status
 * Unlocked is a friend and gets the friendship label with one button for his next step; others
 * show level, skills, explorations left and the assign button. SetRowData stores the hero, and
 * UpdateData sets texts and visibility from him.
 */
namespace Highmarch.Client;

/// <summary>A hero who lives in no city, or a friend to be won: the more gifts, the closer.</summary>
public sealed class HeroAssignItem : HeroRow
{
    public Label friendship = null!, exploreTime = null!;
    public Button assign = null!, gift = null!, heroAwakeBtn = null!, heroDestinyFlameBtn = null!;

    private HeroInfo? heroInfo;

    public override void Init()
    {
        base.Init();
        (detail.txt, assign.txt, gift.txt) = (T("HeroHouse.Assign_HeroDetail"), T("HeroHouse.AssignButton"), T("HeroHouse.GiftButton"));
        (friendship.txt, heroAwakeBtn.txt, heroDestinyFlameBtn.txt) = (T("HeroHouse.Assign_Friendship"), T("Heroawake.Common"), T("Heroawake.DF"));
        // The handlers are set once but read heroInfo at the click, so they act on the hero whom
        // the row holds by then.
        detail.OnClick = () => MenuMgr.Instance.getMenu<HeroAssign>()?.OpenHeroDetail(heroInfo!);
        assign.OnClick = () => MenuMgr.Instance.getMenu<HeroAssign>()?.RequestAssign(heroInfo!);
        gift.OnClick = () => MenuMgr.Instance.PushMenu("HeroGift", heroInfo, "trans_zoomComp");
        heroAwakeBtn.OnClick = () => HeroAwakeMenu.Open(heroInfo);
        heroDestinyFlameBtn.OnClick = () => HeroDestinyFlameManager.Open(heroInfo!);
    }

    public override void SetRowData(object? data)
    {
        // Data of another type gives null; UpdateData then leaves the old texts, and DrawItem
        // draws nothing.
        heroInfo = data as HeroInfo;
        UpdateData();
    }

    public override void UpdateData()
    {
        if (heroInfo is not { } hero) return;
        ShowHero(hero);
        // With MaxExplore 5 and Explored 3, left is 2 and the text gets 2 and 5; at 0 or below it
        // says that none are left.
        var (isFriend, left) = (hero.Status == HeroStatus.Unlocked, hero.MaxExplore - hero.Explored);
        exploreTime.txt = left > 0 ? Datas.GetFormattedString("HeroHouse.ExploreTime", left, hero.MaxExplore) : T("HeroHouse.ExploreNoTime");
        friendship.SetVisible(isFriend);
        foreach (var part in (UIObject[])[level, exploreTime, assign, .. skillName]) part.SetVisible(!isFriend);
        // At most one of these three buttons shows: gift until he can awaken, then awaken, and the
        // flame once isAwake is set.
        gift.SetVisible(isFriend && !hero.isAwake && !hero.IsCanAwake);
        heroAwakeBtn.SetVisible(isFriend && hero.IsCanAwake && !hero.isAwake);
        heroDestinyFlameBtn.SetVisible(isFriend && hero.isAwake);
    }

    public override void DrawItem()
    {
        if (heroInfo == null) return;
        foreach (var part in parts ??= [panelBack, .. HeroParts, friendship, exploreTime, assign, gift, heroAwakeBtn, heroDestinyFlameBtn]) part.Draw();
    }

    private UIObject[]? parts;
}
