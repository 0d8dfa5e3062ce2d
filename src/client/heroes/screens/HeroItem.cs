/*
 * One row of the hero house, drawn for a slot that is locked, free or lived in. SetRowData takes
 * the slot and forgets the hero shown before; UpdateData switches the parts for the slot's state
 * and passes a resident hero to Show, which fills in his status and buttons. Show also compares
 * him with the remembered elevation and starts the light when he has risen. Update moves the
 * light, the flash and a sleeper's remaining time, and DrawItem draws a list of parts built once.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place in the hero house: locked, free, or with the hero who lives there and what he does.</summary>
public sealed class HeroItem : HeroRow
{
    private const string OverTheScreen = "trans_zoomComp";

    public Label room = null!, locked = null!, note = null!, statusIcon = null!, status = null!, exploreTime = null!, giftFlash = null!;
    public Button assign = null!, lockBtn = null!, speedup = null!, explore = null!, gift = null!;
    public ElevateLight elevateLight = null!;
    public float flashSpeed = 4;

    private HeroSlot? heroSlot;
    /// <summary>Whom the row shows, and how often he has been elevated.</summary>
    private (HeroInfo? Hero, int Elevate) shown;

    /// <summary>
    /// Null unless the slot is Assigned and really holds a hero, so a single null test tells
    /// whether anyone lives here.
    /// </summary>
    private HeroInfo? Hero => heroSlot is { Status: HeroSlotStatus.Assigned, AssignedHero: { } hero } ? hero : null;

    public override void Init()
    {
        base.Init();
        (assign.txt, speedup.txt, explore.txt, detail.txt) = (T("HeroHouse.AssignButton"), T("Common.Speedup"), T("HeroHouse.ExploreButton"), T("HeroHouse.Assign_HeroDetail"));
        elevateLight.Init();
        (locked.useTile, locked.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile("ui_hero_lock"));
        // The handlers read heroSlot and Hero at the click, so they stay right when the row is
        // given another slot.
        assign.OnClick = () => MenuMgr.Instance.PushMenu("HeroAssign", heroSlot);
        lockBtn.OnClick = () => SoundMgr.Instance.PlayEffect("wyx_hero_lockedslot", TextureType.AUDIO_HERO);
        detail.OnClick = () => MenuMgr.Instance.getMenu<HeroMenu>()?.OpenHeroDetail(Hero!);
        speedup.OnClick = () =>
        {
            if (HeroManager.Instance.GetNewHeroSpeedUpData(Hero) is { } sleep) MenuMgr.Instance.PushMenu("SpeedUpMenu", sleep, OverTheScreen);
        };
        explore.OnClick = () =>
        {
            // The button stays visible, in grey, while he marches; a click then does nothing.
            if (Hero is { Status: HeroStatus.Assigned }) MenuMgr.Instance.PushMenu("HeroExplore", Hero, "trans_immediate");
        };
        gift.OnClick = () =>
        {
            // Levels go before elevation, in step with Show, which picks the button's picture in
            // the same order.
            if (Hero is { CanLevelup: true }) MenuMgr.Instance.PushMenu("HeroGift", Hero, OverTheScreen);
            else if (Hero is { CanElevate: true })
                HeroElevateMenu.Open(Hero, Constant.Hero.HeroElevateOKFromHeroMenu);
        };
    }

    public override void SetRowData(object? data)
    {
        heroSlot = data as HeroSlot;
        // Without this, a row that returns to a hero elevated in the meantime would play the light
        // for an old event. The light is stopped before UpdateData, so that a former hero's
        // animation does not go on over the new slot.
        shown = default;
        elevateLight.Stop();
        UpdateData();
    }

    public override void UpdateData()
    {
        var hero = Hero;
        foreach (var part in HeroParts) part.SetVisible(hero != null);
        // A first, coarse switch: Show afterwards hides those that do not fit the hero's status,
        // so it has to run last.
        foreach (var part in (UIObject[])[statusIcon, status, exploreTime, speedup, explore, gift, giftFlash]) part.SetVisible(hero != null);
        var (isLocked, isFree) = (heroSlot?.Status == HeroSlotStatus.Locked, heroSlot?.Status == HeroSlotStatus.Unassigned);
        room.SetVisible(isLocked || isFree);
        if (room.visible) room.setBackground(isLocked ? "hero_room_locked" : "hero_room_free", TextureType.DECORATION);
        locked.SetVisible(isLocked);
        note.SetVisible(isLocked || isFree);
        lockBtn.SetVisible(isLocked);
        assign.SetVisible(isFree);
        // isLocked is true only with a slot, so heroSlot is not null in that branch.
        note.txt = isLocked ? heroSlot!.ActiveMessage : isFree ? T("HeroHouse.Slot_Empty_Text") : "";
        if (hero != null) Show(hero);
    }

    private void Show(HeroInfo hero)
    {
        // The tile must be read before ShowHero puts in the new one. A rise needs the same hero
        // with a changed, non-zero elevation: from (hero, 1) to 2 counts, a first showing does
        // not, since shown.Hero is still null.
        var (before, hasRisen) = (level.tile, shown.Hero == hero && hero.Elevate != shown.Elevate && hero.Elevate != 0);
        // Updated before anything else can refresh the row, so that one elevation starts the light
        // once.
        shown = (hero, hero.Elevate);
        ShowHero(hero);
        if (hasRisen) elevateLight.StartElevateLightAnim(() =>
        {
            ShowLevelFrame(hero);
            HeroNewSkillMenu.Announce(hero);
        });
        // Also covers a refresh in mid-animation: the tile read then is still the old one, and it
        // is put back again until the callback sets the new frame.
        if (elevateLight.IsRunning) level.tile = before;         // the better frame comes with the light
        // Explorations left: 5 allowed and 3 made leave 2. At zero or below, the button turns grey
        // and the text says that none remain.
        var (isAsleep, isOut, left) = (hero.Status == HeroStatus.Sleeping, hero.Status == HeroStatus.Marching, hero.MaxExplore - hero.Explored);
        speedup.SetVisible(isAsleep);
        explore.SetVisible(!isAsleep);
        speedup.changeToGreenNew();
        if (hero.Status == HeroStatus.Assigned && left > 0) explore.changeToBlueNew();
        else explore.changeToGreyNew();
        exploreTime.txt = left > 0 ? Datas.GetFormattedString("HeroHouse.ExploreTime", left, hero.MaxExplore) : T("HeroHouse.ExploreNoTime");
        statusIcon.SetVisible(isAsleep || isOut);
        (statusIcon.useTile, statusIcon.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(isOut ? "ui_hero_march" : "ui_hero_sleep"));
        status.txt = isOut ? T("HeroHouse.HeroState3") : "";
        var lessons = hero.CanLevelup;
        gift.SetVisible((lessons || hero.CanElevate) && !isOut);
        gift.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(lessons ? "ui_hero_lvup1" : "ui_hero_lvup4", TextureType.BUTTON);
        gift.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(lessons ? "ui_hero_lvup2" : "ui_hero_lvup5", TextureType.BUTTON);
        giftFlash.setBackground(lessons ? "ui_hero_lvup2" : "ui_hero_lvup5", TextureType.BUTTON);
        // An elevation flashes whenever its button shows; for levels GetHeroGiftFlash decides.
        giftFlash.SetVisible(gift.visible && (!lessons || HeroManager.Instance.GetHeroGiftFlash(hero)));
    }

    public override void Update()
    {
        base.Update();
        elevateLight.Update();
        // Rewritten each frame as the time runs down. The flash's alpha below runs from 0 to 1,
        // faster with a higher flashSpeed.
        if (Hero is { Status: HeroStatus.Sleeping } sleeper) status.txt = $"{T("HeroHouse.HeroState2")} {sleeper.SleepTimeDescripiton}";
        (giftFlash.alphaEnable, giftFlash.alpha) = (true, (MathF.Sin((float)Stage.Current.Clock.Real * flashSpeed) + 1) * 0.5f);
    }

    public override void DrawItem()
    {
        if (heroSlot == null) return;
        // Built at the first draw and kept, so a part replaced after that would not be drawn. The
        // order matters: later parts cover earlier ones.
        parts ??=
        [
            panelBack, .. HeroParts, statusIcon, status, exploreTime, explore, speedup, gift, giftFlash, elevateLight,
            room, locked, note, lockBtn, assign,
        ];
        foreach (var part in parts)
            part.Draw();
    }

    /// <summary>
    /// Null until the first DrawItem with a slot.
    /// </summary>
    private UIObject[]? parts;
}
