/*
 * Puts the controls and the places back to their beginning and loads the cave's scene. Enter
 * resets what the later statuses fade, move or show, then asks for the level; Update waits until
 * it is there and tells main, or closes the menu when the game is no longer bound for it. Leave
 * resets the cave and lets the seer appear.
 */
namespace Highmarch.Client;

/// <summary>The cave is being entered: all goes back to its beginning.</summary>
public sealed class HeroExploreStatusLoad(HeroExplore main, HeroExploreControl control, HeroExploreArgument argument) : HeroExploreStatus(main, control, argument)
{
    public override HeroExploreStatusType GetStatusType() => HeroExploreStatusType.Load;

    public override void Enter()
    {
        control.lightBackground.SetVisible(false);
        control.npcMessage.txt = T("HeroHouse.Explore_Wizard_Text", 1);
        // The array itself is shuffled, and HeroExploreStatusFlag reads its chest positions from
        // it later. A place keeps its number and only lies elsewhere, so place 0 may now have the
        // position that was third.
        Random.Shared.Shuffle(argument.explorePos);
        for (var i = 0; i < argument.explorePos.Length; i++) Put(i);
        foreach (var icon in control.boxIcon)
        {
            // Win in HeroExploreStatusFlag has faded the icons of an earlier visit to 0, so they
            // need their alpha back, but stay hidden until their chest is opened.
            SetAlpha(icon, 1);
            icon.SetVisible(false);
        }
        foreach (var part in (UIObject[])[.. control.itemLight, control.itemDescription, control.itemAlphaTips, .. Seer, control.npcMessageArrow, control.npcHand])
            SetAlpha(part, 0);
        control.gameProgressText.txt = Seconds(GameTime);
        control.gameProgress.Init(GameTime * 1000, GameTime * 1000);
        control.npcHand.setXY(argument.handFromPos.X, argument.handFromPos.Y);
        control.npcMessageArrow.setXY(argument.arrowFromPos.X, argument.arrowFromPos.Y);
        GameMain.Instance.loadLevel(GameMain.HERO_EXPLORE_LEVEL);
    }

    /// <summary>A cave that doesn't come, or that he hasn't left yet, must not leave him behind a menu that shows nothing.</summary>
    public override void Update()
    {
        if (GameMain.Instance.curSceneLev() == GameMain.HERO_EXPLORE_LEVEL) main.handleNotification(Constant.Hero.HeroExploreSceneLoaded, null);
        else if (!GameMain.Instance.IsBoundFor(GameMain.HERO_EXPLORE_LEVEL)) main.close();
    }

    private void Put(int place)
    {
        var (at, chest) = (argument.explorePos[place], argument.explorePos[place] + argument.boxPosOffset);
        control.explore[place].setXY(at.X, at.Y);
        // A place can't be chosen before HeroExploreStatusShowLast enables it on leaving. The
        // arrays explore, box and exploreEffect must be at least as long as explorePos.
        control.explore[place].SetDisabled(true);
        control.box[place].setXY(chest.X, chest.Y);
        control.box[place].SetVisible(false);
        control.exploreEffect[place].setXY(at.X, at.Y);
        control.exploreEffect[place].SetVisible(false);
    }

    public override void Leave()
    {
        Cave?.ChangeStatus(HeroExploreController.Reset);
        FadeIn([.. Seer, control.npcMessageArrow]);
    }
}
