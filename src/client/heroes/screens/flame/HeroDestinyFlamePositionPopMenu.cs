/*
 * Lists what an unlit place of the flame costs and sends the request to light it. OnPush looks the
 * place up by positionIndex, fills the list from Needs and lets Allow decide about the button.
 * After a good reply OnLit closes the pop-up, takes the items from the store, lights the place in
 * the scene and sends HeroDestinyFlameLightOK, on which HeroDestinyFlameMenu refreshes its
 * figures.
 */
using Highmarch.Client.Models;

namespace Highmarch.Client;

/// <summary>A place that does not burn yet: what it takes, and the button that lights it when its turn has come.</summary>
public sealed class HeroDestinyFlamePositionPopMenu : FlamePopMenu
{
    public Label descLabel = null!, itemTitleLabel = null!;
    public HeroNeedRow buffItem = null!;
    public Button lightBtn = null!;

    private HeroDestinyFlamePositionGDSData place = HeroDestinyFlamePositionGDSData.None;

    protected override UIObject[] Parts => [descLabel, itemTitleLabel, scrollList, lightBtn];
    protected override ListItem Row => buffItem;

    public override void Init()
    {
        base.Init();
        (itemTitleLabel.txt, lightBtn.txt) = (T("Common.youNeed"), T("-Light-"));
        lightBtn.OnClick = OnLightBtnClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        place = HeroDestinyFlameManager.GetHeroFlamePositionGDSDataByPositionIndex(positionIndex);
        descLabel.txt = T(place.descKey);
        Fill(Needs);
        Allow();
    }

    /// <summary>
    /// Built anew at each read; Allow therefore keeps one copy for its checks.
    /// </summary>
    private List<HeroSkillLevelUpReqItem> Needs => [.. place.unlockRequireItemDic.Select(item => HeroNeedRow.Item(item.Key, item.Value))];

    protected override object?[] Now => [.. Needs];

    protected override void ShowNow()
    {
        scrollList.SetData(Needs);
        Allow();
    }

    private void Allow()
    {
        var needItemLst = Needs;
        // Places are lit in order: with 3 lit, only place 4 can follow. The count is checked
        // because TrueForAll is true for an empty list, which would leave the button on for a
        // place without known needs.
        lightBtn.EnableBlueButton(positionIndex == Flame.GetCurrentHeroFlameLightedCount() + 1 && needItemLst.Count > 0 && needItemLst.TrueForAll(need => need.bEnough));
    }

    public void OnLightBtnClick()
    {
        // The hero is kept for the reply, since another one may be selected by the time it comes.
        if (positionIndex != -1 && Flame.currentSelectedHeroInfo is { } hero) VeskNet.reqHeroDestinyFlamePositionLighting(positionIndex, hero.Id, reply => OnLit(hero, reply));
    }

    private void OnLit(HeroInfo hero, HashObject reply)
    {
        // When the reply is not taken, the pop-up stays open and no item is subtracted.
        if (!Flame.Take(hero, reply, "The hero whose flame was lit can't be read: ")) return;
        OnCloseBtnClick();
        foreach (var (item, count) in place.unlockRequireItemDic) MyItems.Instance.subtractItem(item, count);
        // The scene shows the selected hero, so it is changed only if he is still the one whose
        // flame was lit.
        if (hero.Id == Flame.currentSelectedHeroInfo?.Id && GameMain.Instance.GetHeroDestinyFlameController() is { } scene)
        {
            scene.UpdateFlamePosisionStateData();
            scene.LightDestinyFlamePosition(positionIndex);
        }
        MenuMgr.Instance.sendNotification(Constant.Hero.HeroDestinyFlameLightOK, null);
    }
}
