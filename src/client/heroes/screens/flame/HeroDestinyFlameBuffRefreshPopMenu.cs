/*
 * Shows what a new drawing of a place's buffs costs and carries it out. OnPush works out the cost
 * from the place and its locked buffs, and ShowCost lists it and sets the button to the price of
 * what is missing. A tap buys the missing items first, if there are any, and then sends the
 * request; OnRefreshed takes the answer, pays the items and tells the other menus. The cost stays
 * fixed from OnPush on, while Missing and Price are reckoned anew from the bag at each call.
 */
namespace Highmarch.Client;

/// <summary>What a burning place gives is drawn anew, for items; missing ones are bought first.</summary>
public sealed class HeroDestinyFlameBuffRefreshPopMenu : PopMenu
{
    public Image titleBGImg = null!;
    public Label titleLabel = null!;
    public ScrollList scrollList = null!;
    public HeroNeedRow refreshItem = null!;
    public Button confirmBtn = null!, cancelBtn = null!;

    /// <summary>
    /// It is -1 until a place has been pushed, and confirming does nothing as long as it is.
    /// </summary>
    private int positionIndex = -1;
    private IReadOnlyList<KeyValuePair<int, long>> cost = [];

    private static HeroDestinyFlameManager Flame => HeroDestinyFlameManager.GetInstance();

    public override void Init()
    {
        base.Init();
        scrollList.Init(refreshItem);
        (titleLabel.txt, cancelBtn.txt) = (Datas.getArString("Destinyflame.buff7"), Datas.getArString("Common.Cancel"));
        confirmBtn.OnClick = OnConfirmBtnClick;
        btnClose?.OnClick = cancelBtn.OnClick = OnCloseBtnClick;
    }

    public override void OnPush(object? param)
    {
        if (param is not FlamePlace place) return;
        base.OnPush(param);
        positionIndex = place.PositionIndex;
        // Locked buffs go into the cost, so it must be worked out at each push and not once for a
        // place.
        cost = FlameRules.RefreshCost(HeroDestinyFlameManager.GetHeroFlamePositionGDSDataByPositionIndex(positionIndex),
            Flame.GetCurrentHeroFlamePositionBuffStateDataLst(positionIndex).Count(buff => buff.isLock));
        ShowCost();
    }

    protected override object?[] Now => [Price];

    protected override void ShowNow() => ShowCost();

    private void ShowCost()
    {
        var rows = cost.Select(item => HeroNeedRow.Item(item.Key, item.Value)).ToList();
        scrollList.SetData(rows);
        scrollList.MoveToTop();
        scrollList.ResetPos();
        var price = Price;
        // The button follows the price: with 5 needed, 3 in the bag and a price of 10 for one, it
        // turns green and shows 20. When nothing is to be paid it is blue and only confirms.
        if (price == 0) confirmBtn.changeToBlueNew();
        else confirmBtn.changeToGreenNew();
        confirmBtn.txt = price == 0 ? Datas.getArString("Common.Confirm") : $"{Datas.getArString("Common.BuyAndUse_button")}: {_Global.NumFormat(price)}";
    }

    /// <summary>What the bag lacks now: what an earlier try has bought is there.</summary>
    private List<(int Id, long Count)> Missing =>
        [.. cost.Select(item => (item.Key, item.Value - MyItems.Instance.countForItem(item.Key))).Where(item => item.Item2 > 0)];

    /// <summary>
    /// Counts only the lacking part of each item; one that the bag covers has already been left out
    /// by Missing.
    /// </summary>
    private long Price => Missing.Sum(item => item.Count * Shop.Instance.PriceAtOnce(item.Id));

    public void OnConfirmBtnClick()
    {
        if (positionIndex == -1 || Flame.currentSelectedHeroInfo is not { } hero) return;
        // Here price is the list of items the drawing costs, not the gems; those come from Price.
        var (place, price, missing) = (positionIndex, cost, Missing);       // the page may show another place by the time all is bought
        // Decided by the missing items and not by the price, so an item that costs nothing is
        // still fetched before the request.
        if (missing.Count == 0) Refresh();
        else if (!confirmBtn.Uses) GemSpending.Confirm(Price, Buy);

        void Buy()
        {
            var bought = 0;
            foreach (var (id, count) in missing)
                Shop.Instance.swiftBuy(id, count, () =>
                {
                    ShowCost();
                    // The request goes out once, after the last purchase has reported, in whatever
                    // order they come. The number is compared with the list taken at the tap,
                    // since Missing itself shrinks with each purchase.
                    if (++bought == missing.Count) Refresh();
                }, isAgreed: true);
        }

        void Refresh() => VeskNet.reqHeroDestinyFlameRefreshBuff(place, hero.Id, reply => OnRefreshed(hero, reply, place, price));
    }

    private void OnRefreshed(HeroInfo hero, HashObject reply, int place, IReadOnlyList<KeyValuePair<int, long>> price)
    {
        // When the answer isn't accepted, nothing is taken from the bag and the page stays open.
        if (!Flame.Take(hero, reply, "refersh hero destiny flame buff is ERROR!!!!\n")) return;
        // The whole cost is taken off, not only what was in the bag before, because the bought
        // items have been put there too.
        foreach (var (item, count) in price) MyItems.Instance.subtractItem(item, count);
        MenuMgr.Instance.sendNotification(Constant.Hero.HeroDestinyFlameBuffRefreshOK, null);
        // The page closes only if it still shows the place that was drawn; another one opened
        // meanwhile stays.
        if (positionIndex == place) OnCloseBtnClick();
    }

    public void OnCloseBtnClick() => MenuMgr.Instance.PopMenu("HeroDestinyFlameBuffRefreshPopMenu");

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[titleBGImg, titleLabel, scrollList, confirmBtn, cancelBtn]) part.Draw();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        base.OnPopOver();
    }
}
