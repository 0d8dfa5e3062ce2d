/*
 * Shows one pop-up for two events and sends the player on when its button is pressed. OnPush picks
 * the event by the type of its parameter: an AfterBattle means a chapter, and anything else is
 * read as a level number. Both ways fill the same labels through Write and keep the kind in
 * menuType, by which OnClaim later chooses between the rewards and the campaign. The flag goesOn
 * ties OnClaim to OnPopOver, which has to tell a claim from any other closing.
 */
namespace Highmarch.Client;

/// <summary>Tells of a new level, or of a chapter of the campaign that was won. Only its button closes it.</summary>
public sealed class LevelupMenu : PopMenu
{
    public enum Menu_Type { MENU_TYPE_LEVELUP, MENU_TYPE_CHAPTER_CLEAR }

    public Label? titlebg, reachLevel, level, line;
    public Button bntClaim = null!;

    private Menu_Type menuType;
    private int currentLevel;
    /// <summary>The rewards follow, so the level is not done with.</summary>
    private bool goesOn;

    public override void Init()
    {
        LockRadio = !FTEMgr.isFTERuning();
        base.Init();
        titlebg?.setBackground("level_up_bg", TextureType.DECORATION);
        btnClose?.SetVisible(false);
        bntClaim.takesReturn = true;
    }

    /// <param name="param">The level that the player has reached, or an <see cref="AfterBattle"/> whose chapter is done.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (goesOn, bntClaim.OnClick) = (false, OnClaim);
        if (param is AfterBattle battle) ShowChapter(battle.ChapterID);
        else ShowLevel(_Global.INT32(param));
    }

    private void ShowLevel(int reached)
    {
        (menuType, currentLevel) = (Menu_Type.MENU_TYPE_LEVELUP, reached);
        Write("Common.LevelUp_title", Datas.getArString("LevelUp.Header"), Datas.getArString("Common.Level") + " " + _Global.GetString(reached), "fortuna_gamble.win_claimButton");
    }

    private void ShowChapter(int id)
    {
        menuType = Menu_Type.MENU_TYPE_CHAPTER_CLEAR;
        // A chapter that the table lacks gives an empty key here instead of a null.
        var name = Datas.getArString(GameMain.GdsManager.GetGds<GDS_PveChapter>()?.GetItemById(id)?.NAME ?? "");
        Write("Campaign.ChapterClear_Title", "", Datas.GetFormattedString("Campaign.ChapterClear_Text1", name), "Common.OK_Button");
        SoundMgr.Instance.PlayEffect("wyx_pve_clearchapter", TextureType.AUDIO_PVE);
    }

    private void Write(string head, string header, string text, string button)
    {
        title?.txt = Datas.getArString(head);
        reachLevel?.txt = header;
        level?.txt = text;
        bntClaim.txt = Datas.getArString(button);
    }

    public override void DrawItem()
    {
        titlebg?.Draw();
        reachLevel?.Draw();
        level?.Draw();
        line?.Draw();
        bntClaim.Draw();
    }

    /// <summary>
    /// Reports the back press as handled without closing anything, so the player can't get past the
    /// claim button.
    /// </summary>
    public override bool OnBackButton() => true;

    private void OnClaim()
    {
        // A second press while the menu is closing must not push the rewards twice.
        if (goesOn) return;
        // Set before PopMenu, because OnPopOver reads it: were it still false there, the level
        // would be closed while its rewards are about to show.
        goesOn = true;
        MenuMgr.Instance.PopMenu(menuName);
        if (menuType == Menu_Type.MENU_TYPE_LEVELUP) ShowRewards();
        else GoOnInCampaign();
    }

    private void ShowRewards()
    {
        MenuMgr.Instance.PushMenu("LevelRewards", GameMain.Instance.levelsRate.Contains(currentLevel), "trans_zoomComp");
        PveController.Instance.CheckLevelUp();
        var heroes = HeroManager.Instance;
        // Pushed after the rewards, and only at the very level that opens the hero house: if that
        // is 10, reaching 11 doesn't show it.
        if (heroes.Check(true) && currentLevel == heroes.GetHeroHouseOpenLevel()) MenuMgr.Instance.PushMenu("HeroOpened", null, "trans_zoomComp");
    }

    private static void GoOnInCampaign()
    {
        PveController.Instance.CheckUnlockNext();
        var game = GameMain.Instance;
        game.onPveResultMenuPopUp();
        // From the chapter map the campaign map has to be loaded first; on the campaign map its
        // controller checks at once for a chapter to unlock. In other scenes nothing more happens.
        if (game.curSceneLev() == GameMain.CHAPTERMAP_SCENE_LEVEL) game.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        else if (game.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL) game.getCampaignMapController()?.CheckUnlockChapter();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // A change of scene closes menus, too.
        if (!goesOn && menuType == Menu_Type.MENU_TYPE_LEVELUP) LevelUp.Instance.CloseMenu();
        // From here on OnClaim does nothing until OnPush clears the flag again.
        goesOn = true;
    }
}
