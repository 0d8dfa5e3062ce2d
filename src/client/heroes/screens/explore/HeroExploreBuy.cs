/*
 * Offers another try to a hero without strength, for an item if the player owns one, otherwise for
 * gems. OnPush keeps the hero and shows the price, and DrawItem picks the button by the item
 * count. Both buttons lead to Refill, which closes the pop-up and sends the request that a click
 * on the map sends, but with a cost.
 */
namespace Highmarch.Client;

/// <summary>The hero is tired: a torch, or gems, let him look once more.</summary>
public sealed class HeroExploreBuy : PopMenu
{
    /// <summary>
    /// The level from which the VIP hint stops being red: 7 still shows red, 8 the colour of small
    /// titles.
    /// </summary>
    private const int LevelWithStrength = 8;

    public Label line = null!, icon = null!, description = null!, owned = null!, price = null!, vipIcon = null!, vipDescription = null!;
    public Button use = null!, buy = null!;

    private HeroInfo? heroInfo;

    private static HeroManager Heroes => HeroManager.Instance;

    public override void Init()
    {
        base.Init();
        title?.txt = T("HeroHouse.Explore_RefillStamina_Title");
        (description.txt, use.txt, buy.txt, vipDescription.txt) =
            (T("HeroHouse.Explore_RefillStamina_Text"), T("Common.Use_button"), T("Common.BuyAndUse_button"), T("VIP.Energy_Tip"));
        use.changeToBlueNew();
        buy.changeToGreenNew();
        HeroExplore.Dress(icon, "ui_hero_ex_item");
        use.OnClick = () => Refill(0);
        buy.OnClick = () =>
        {
            if (!Payment.IsMeant) return;
            // The cost is read again at the click, not taken from the label. With a cost of 60, 59
            // gems lead to the payment menu, while exactly 60 are enough.
            if (Payment.Instance.Gems < Heroes.GetCurrentCostGems())
            {
                close();
                MenuMgr.Instance.PushPaymentMenu();
            }
            else Refill(Heroes.GetCurrentCostGems());
        };
    }

    /// <summary>
    /// The use button passes 0 gems; the cost item's id is sent in both cases. Without a hero the
    /// pop-up closes and nothing is requested.
    /// </summary>
    private void Refill(int gems)
    {
        close();
        if (heroInfo != null) Heroes.RequestProcessHeroExplore(heroInfo.Id, Heroes.GetCurrentExploreId(), Heroes.GetCurrentCostItemId(), gems);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        heroInfo = param as HeroInfo;
        price.txt = _Global.GetString(Heroes.GetCurrentCostGems());
        var isOpen = GameMain.Instance.IsVipOpened();
        vipIcon.SetVisible(isOpen);
        vipDescription.SetVisible(isOpen);
        vipDescription.SetNormalTxtColor(GameMain.Instance.GetVipOrBuffLevel() < LevelWithStrength ? FontColor.Red : FontColor.SmallTitle);
        SoundMgr.Instance.PlayEffect("wyx_hero_staminaout", TextureType.AUDIO_HERO);
    }

    protected override void OnSecond() => owned.txt = _Global.Owned(Heroes.GetCurrentCostItemCount());

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[line, icon, description, vipIcon, vipDescription]) part.Draw();
        // Counted at each draw, so label and button change together as soon as the first item
        // comes or the last one goes.
        var hasItem = Heroes.GetCurrentCostItemCount() > 0;
        (hasItem ? owned : price).Draw();
        (hasItem ? use : buy).Draw();
    }
}
