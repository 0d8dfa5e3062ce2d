/*
 * Shows a hero in a pop-up without any button to change him. OnPush keeps the hero, fills the
 * labels through Refresh and opens the skill pages, which share their controls with this menu.
 * Notices of a boost or a new status run Refresh again on the same hero object, while Update keeps
 * the portrait, the pages and a sleeper's remaining time moving. OnPopOver clears the pages before
 * the menu goes.
 */
namespace Highmarch.Client;

/// <summary>A hero in full over the screen below, to be read only.</summary>
public sealed class HeroDetailView : PopMenu
{
    public Label line = null!, heroName = null!, level = null!, might = null!, renown = null!, statusIcon = null!, status = null!, unlockDescription = null!, legend = null!;
    public HeroPortrait portrait = null!;
    public HeroStats stats = null!;
    public ToolBar skillBar = null!;
    public ScrollList skillList = null!, fateList = null!;
    public HeroSkillViewItem skillItem = null!;

    private HeroInfo? heroInfo;
    private HeroSkillPages pages = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = T("HeroHouse.Detail_Title");
        pages = new(skillBar, skillList, fateList, legend);
        pages.Init(skillItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Anything but a hero gives null: the labels are then not refreshed, and later notices are
        // ignored.
        heroInfo = param as HeroInfo;
        if (heroInfo != null) Refresh(heroInfo);
        pages.Open(heroInfo);
    }

    private void Refresh(HeroInfo hero)
    {
        // Unlocked lies between the two: such a hero is known, so his stats and renown show, but
        // not owned, so his level is hidden and his might is "???".
        var (isKnown, isOwned) = (hero.Status != HeroStatus.Locked, hero.Status is not (HeroStatus.Locked or HeroStatus.Unlocked));
        var (isOut, isAsleep) = (hero.Status == HeroStatus.Marching, hero.Status == HeroStatus.Sleeping);
        // Has to run before the name is read, because heroName takes its text from the portrait.
        portrait.Show(hero);
        (heroName.txt, level.txt) = (portrait.HeroName, _Global.GetString(hero.Level));
        (level.useTile, level.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(HeroRow.LevelFrame(hero)));
        level.SetVisible(isOwned);
        stats.Show(hero);
        might.txt = isOwned ? Datas.GetFormattedString("HeroHouse.Detail_Might", _Global.NumFormat(hero.Might)) : "???";
        // Numbers appear only while a level can still be gained; otherwise the text for full
        // renown takes their place.
        renown.txt = hero.CanLevelup ? Earned(RenownBar.Of(hero)) : T("HeroHouse.HeroRenownMax_Text");
        unlockDescription.txt = hero.UnlockDescription;
        unlockDescription.SetVisible(!isKnown);
        foreach (var part in (UIObject[])[stats, might, renown]) part.SetVisible(isKnown);
        statusIcon.SetVisible(isOut || isAsleep);
        (statusIcon.useTile, statusIcon.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(isOut ? "ui_hero_march" : "ui_hero_sleep"));
        status.txt = isOut ? T("HeroHouse.HeroState3") : "";
    }

    private static string Earned((int Earned, int Needed) renown) =>
        Datas.GetFormattedString("HeroHouse.Gift_HeroRenown", _Global.NumFormat(renown.Earned), _Global.NumFormat(renown.Needed));

    public override void handleNotification(string? type, object? body)
    {
        // No other notice refreshes this view. The hero is not taken from the body: the one kept
        // since OnPush is read again.
        if (type is not (Constant.Hero.HeroBoosted or Constant.Hero.HeroStatusUpdated) || heroInfo == null) return;
        Refresh(heroInfo);
        pages.UpdateData();
    }

    public override void Update()
    {
        base.Update();
        portrait.Update();
        pages.Update();
        // Refresh leaves this text empty for a sleeper, so it is filled here, anew each frame as
        // the time runs down.
        if (heroInfo is { Status: HeroStatus.Sleeping } sleeper) status.txt = $"{T("HeroHouse.HeroState2")} {sleeper.SleepTimeDescripiton}";
    }

    public override void DrawItem()
    {
        // Parts are drawn in this order, so a later one lies over an earlier one where they
        // overlap. A part added to the class must be listed here too.
        foreach (var part in (ReadOnlySpan<UIObject>)[
            line, portrait, heroName, level, stats, might, renown, unlockDescription,
            statusIcon, status, skillBar, skillList, fateList, legend])
            part.Draw();
    }

    public override void OnPopOver()
    {
        pages.Clear();
        base.OnPopOver();
    }
}
