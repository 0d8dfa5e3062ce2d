/*
 * Lets the player give a hero gifts and shows how his renown and levels grow. A HeroGiftItem row
 * asks this menu how many gifts are of use and then calls RequestBoost; the answer arrives as a
 * HeroBoosted notice. RefreshHeroData then compares the hero with lastLevel and lastRenown to
 * choose the animation, and while that plays isPlayingAnimation bars further gifts. Once an owned
 * hero can gain no more levels, the menu closes.
 */
namespace Highmarch.Client;

/// <summary>A hero gets gifts: his bar of renown grows with each, and his levels.</summary>
public sealed class HeroGift : PopMenu, IOverlay
{
    public Label description = null!, heroName = null!, level = null!, might = null!, nextLevel = null!, nodata = null!;
    public HeroPortrait portrait = null!;
    public HeroStats stats = null!;
    public RenownBar renown = null!;
    public ScrollList giftList = null!;
    public HeroGiftItem giftItem = null!;

    private HeroInfo heroInfo = null!;
    /// <summary>
    /// The level and renown last shown. They must be set before RefreshHeroData runs for a new
    /// hero, or the difference between two heroes would look like growth.
    /// </summary>
    private int lastLevel, lastRenown;

    /// <summary>Whether the bar still moves: nothing can be given meanwhile.</summary>
    public bool isPlayingAnimation { get; private set; }

    private bool IsOwned => heroInfo.Status is not (HeroStatus.Locked or HeroStatus.Unlocked);

    public override void Init()
    {
        base.Init();
        (title!.txt, description.txt) = (Datas.getArString("HeroHouse.Gift_ChooseItemTitle"), Datas.getArString("HeroHouse.Gift_ChooseItemTip"));
        giftList.Init(giftItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Cancel();
        // Cleared by hand because FinishAnimation may not have run if the menu closed in the
        // middle of an animation.
        isPlayingAnimation = false;
        heroInfo = param as HeroInfo ?? throw new ArgumentException("Gifts need a hero.");
        portrait.Show(heroInfo);
        heroName.txt = portrait.HeroName;
        nodata.txt = Datas.getArString(heroInfo.isAwake ? "HeroHouse.Gift_NoItem2" : "HeroHouse.Gift_NoItem");
        (lastLevel, lastRenown) = (heroInfo.Level, RenownBar.Of(heroInfo).Earned);
        renown.Show(heroInfo);
        // The marks were just set to this hero's own values, so opening the menu starts no
        // animation.
        RefreshHeroData();
        RefreshHeroGiftList(true);
    }

    /// <summary>Takes all touches while it is open: it may lie over the mountain of flames.</summary>
    public bool isHitUI(System.Numerics.Vector2 pos) => visible;

    public void RequestBoost(int heroItemType, int times = 1)
    {
        // Dropped, not queued: a request made during the animation has to be made again.
        if (isPlayingAnimation) return;
        if (heroInfo.isAwake) HeroManager.Instance.RequestAwakeBoost(heroInfo.Id, heroItemType, times);
        else HeroManager.Instance.RequestBoost(heroInfo.Id, heroItemType, times);
    }

    public bool HeroCanUseLevelUpItem(InventoryInfo heroItem) => HeroManager.HeroCanUseLevelUpItem(heroInfo, heroItem);

    /// <summary>How many of these gifts are of use: no more than bring him to the end of his last level.</summary>
    public int GetMaxAvailableNumber(int item)
    {
        // An awake hero's cap is his awakening limit plus the levels added by the flame; otherwise
        // it depends on how often he was elevated.
        var cap = heroInfo.isAwake ? heroInfo.HeroAwakeLimitLevel + heroInfo.DestinyFlamePromoteLevel : heroInfo.MaxLevelOfElevate(heroInfo.Elevate);
        // An Unlocked hero is exempt, since his gifts count towards the next total of renown and
        // not towards a level cap.
        if (heroInfo.Status != HeroStatus.Unlocked && heroInfo.Level >= cap) return 0;
        // The renown still to be earned, by three measures: an awake hero has a total of his own,
        // an Unlocked one needs only the next total, and the others count up to
        // GetRenownOfLevel(cap - 1).
        var missing = heroInfo.isAwake ? heroInfo.GetRenownForMaxLevelWhenHeroAwaked() - heroInfo.CurrentTotalAwakeRenown
            : heroInfo.Status == HeroStatus.Unlocked ? heroInfo.NextTotalRenown - heroInfo.CurTotalRenown
            : heroInfo.GetRenownOfLevel(cap - 1) - heroInfo.CurTotalRenown;
        var row = GameMain.GdsManager.GetGds<GDS_HeroCommon>()?.GetItemById(1);
        // For an awake hero the last digit of the item id picks the entry in a list parted by '*':
        // an id ending in 6 gives index 0, one ending in 8 gives 2. Other heroes' gifts are valued
        // by HeroRules, with the VIP or buff level taken into account.
        var worth = heroInfo.isAwake
            ? Cells.Int(Cells.Entry(row?.AWAKE_RENOWN_VALUE_, '*', item % 10 - 6))
            : HeroRules.GiftWorth(row, item, GameMain.GdsManager.GetGds<GDS_Vip>()?.GetItemById(GameMain.Instance.GetVipOrBuffLevel()));
        // Rounds up, so the last gift may be only partly needed: 250 missing at 100 each gives 349
        // / 100 = 3. A worth below 1 returns 0 before the division.
        return worth < 1 ? 0 : Math.Max(1, (missing + worth - 1) / worth);      // who lacks nothing still stands below his cap
    }

    private void RefreshHeroData()
    {
        level.txt = Datas.GetFormattedString("HeroHouse.Gift_HeroLv", IsOwned ? _Global.GetString(heroInfo.Level) : "???");
        might.txt = Datas.GetFormattedString("HeroHouse.Gift_HeroMight", IsOwned ? _Global.NumFormat(heroInfo.Might) : "???");
        stats.Show(heroInfo);
        var earned = RenownBar.Of(heroInfo).Earned;
        nextLevel.txt = IsOwned && heroInfo.CanLevelup ? Gains() : "";
        // The level is tested first, because a new level calls for the longer animation whatever
        // the renown says. The marks are moved on only after both tests, so the same growth is not
        // played twice.
        if (heroInfo.Level > lastLevel) Animate(true, NextLevelAnimation);
        else if (earned > lastRenown) Animate(false, FinishAnimation);
        (lastLevel, lastRenown) = (heroInfo.Level, earned);
    }

    /// <summary>Tells what the next level brings.</summary>
    private string Gains()
    {
        // Stay zero when the table or row is missing.
        var (attack, health, load) = (0, 0, 0);
        if (heroInfo.isAwake)
        {
            // Rows count from the awakening limit and already hold the gains: level 62 with a
            // limit of 60 reads row 3. The other table holds full values for each level, so there
            // the gain is the difference between two rows. Might counts 20 for each point: gains
            // of 5, 3 and 2 give 200.
            if (GameMain.GdsManager.GetGds<GDS_HeroAwakeLevel>()?.GetItemByLevel(heroInfo.Level - heroInfo.HeroAwakeLimitLevel + 1) is { } step)
                (attack, health, load) = (step.ATTACK, step.LIFE, step.WISE);
        }
        else if (GameMain.GdsManager.GetGds<GDS_HeroLevel>() is { } levels
            && levels.GetItemById(heroInfo.Type, heroInfo.Level) is { } now
            && levels.GetItemById(heroInfo.Type, heroInfo.Level + 1) is { } next)
            (attack, health, load) = (next.ATTACK - now.ATTACK, next.LIFE - now.LIFE, next.TROOP_NUM - now.TROOP_NUM);
        return $"{Datas.getArString("HeroHouse.Gift_NextLvText")} {Datas.GetFormattedString("HeroHouse.Gift_Gains", _Global.NumFormat((attack + health + load) * 20), attack, health, load)}";
    }

    private void Animate(bool isNewLevel, Action then)
    {
        renown.Grow(heroInfo, isNewLevel);
        isPlayingAnimation = true;
        After(1, then);
        // Must follow the flag, which the rows read to turn their buttons grey.
        giftList.UpdateData();
    }

    private void NextLevelAnimation()
    {
        // Second half of a level gain: the bar restarts for the new level, and gifts stay barred
        // for another delay of 1. Plain growth skips this and goes straight to FinishAnimation.
        renown.Restart(heroInfo);
        After(1, FinishAnimation);
    }

    private void FinishAnimation()
    {
        isPlayingAnimation = false;
        giftList.UpdateData();
    }

    private void RefreshHeroGiftList(bool needResetPos)
    {
        var gifts = HeroManager.Instance.GetHeroItemList(heroInfo);
        nodata.SetVisible(gifts.Count == 0);
        giftList.SetData(gifts);
        // Only on opening; after a gift the list keeps its place, so the player can go on giving.
        if (needResetPos) giftList.ResetPos();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type != Constant.Hero.HeroBoosted) return;
        RefreshHeroData();
        RefreshHeroGiftList(false);
        SoundMgr.Instance.PlayEffect("wyx_hero_renown_growth", TextureType.AUDIO_HERO);
        // Stays open while another level is possible, and also for a hero not yet owned. Only a
        // hero who is not awake is then sent on to HeroLevelMax.
        if (heroInfo.CanLevelup || !IsOwned) return;
        MenuMgr.Instance.PopMenu("HeroGift");
        if (!heroInfo.isAwake) MenuMgr.Instance.PushMenu("HeroLevelMax", heroInfo, "trans_zoomComp");
    }

    public override void Update()
    {
        base.Update();
        renown.Update();
        portrait.Update();
        giftList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[title, description, portrait, heroName, level, might, stats, nextLevel, renown, nodata, giftList]) part?.Draw();
    }

    public override void OnPopOver()
    {
        Cancel();
        giftList.Clear();
        base.OnPopOver();
    }
}
