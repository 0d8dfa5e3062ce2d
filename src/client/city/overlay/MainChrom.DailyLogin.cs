/*
 * Runs the button for daily gifts, its red dot and the opening of the gift menu. The menu may need
 * what is in the chests, which can arrive after the gifts: SetShouldOpenDailyLoginRewardMenu then
 * only leaves a wish, and OnMystryChestLoaded fulfils it. Both ways end in
 * DoOpenDailyLoginRewardMenu, which looks at the scene.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Gifts for those who come each day.
public sealed partial class MainChrom
{
    private const string DailyMenu = "DailyLoginRewardMenu";
    /// <summary>Where the dot lies on the button, and how large it is, as parts of the button.</summary>
    private static readonly DailyLoginRedDotConfig dailyLoginRedDotConfig = new(0.85f, 0.1f, 0.08f);

    /// <summary>The motion by which the button asks for attention; none without a name.</summary>
    public string btnDailyLoginAnimParam = "";

    /// <summary>
    /// True while the menu waits for the chests.
    /// </summary>
    private bool openDailyLoginOnMystryChestLoad;

    private void InitDailyLogin()
    {
        labelDailyLogin?.txt = Datas.getArString("Common.Login");
        dailyLoginRedDot.setBackground("RedDot", TextureType.DECORATION);
        openDailyLoginOnMystryChestLoad = false;
        UpdateDailyLoginBtnVisibility();
    }

    private static bool ShouldShowDailyLoginBtn()
    {
        var (days, loaded) = (DailyLoginRewardMgr.Instance, MystryChest.Instance.IsLoadFinish);
        _GlobalLog.Log($"[MainChrom ShouldShowDailyLoginBtn] FeatureSwitch={days.FeatureSwitch}, HasMystryChest={days.HasMystryChest}, Mystry loaded={loaded}");
        // If chests are among the gifts, the button stays hidden until they are loaded; without
        // chests the switch alone decides.
        return days.FeatureSwitch && (!days.HasMystryChest || loaded);
    }

    public void UpdateDailyLoginBtnVisibility()
    {
        var shows = ShouldShowDailyLoginBtn();
        btnDailyLogin?.SetVisible(shows);
        labelDailyLogin?.SetVisible(shows);
        dailyLoginRedDot.SetVisible(shows && DailyLoginRewardMgr.Instance.CanClaimAny);
        // Moves the button only if a gift can be claimed and the menu has not been opened yet.
        if (dailyLoginRedDot.visible && DailyLoginRewardMgr.Instance.HasNotOpenedUI) StartDailyLoginAnimation();
    }

    public void StartDailyLoginAnimation()
    {
        if (btnDailyLoginAnimParam != "") AnimationCurveGeneratorFactory.GetGenerator(btnDailyLoginAnimParam)?.Generate();
    }

    public void StopDailyLoginAnimation() { }

    /// <summary>The gifts are known: their menu opens, as soon as what is in the chests is known too.</summary>
    public void SetShouldOpenDailyLoginRewardMenu()
    {
        if (MystryChest.Instance.IsLoadFinish || !DailyLoginRewardMgr.Instance.HasMystryChest) DoOpenDailyLoginRewardMenu();
        else openDailyLoginOnMystryChestLoad = true;
    }

    public void OnMystryChestLoaded()
    {
        UpdateDailyLoginBtnVisibility();
        if (!openDailyLoginOnMystryChestLoad) return;
        // Cleared before opening, so a second report of loaded chests does not open the menu
        // again.
        openDailyLoginOnMystryChestLoad = false;
        // The menu opens one step later through the game's own routine; without a living game to
        // run it, it opens at once.
        if (GameMain.Instance is { Alive: true } game) game.Run(OpenNextFrame());
        else DoOpenDailyLoginRewardMenu();

        IEnumerator<Wait?> OpenNextFrame()
        {
            yield return null;
            DoOpenDailyLoginRewardMenu();
        }
    }

    public void DoOpenDailyLoginRewardMenu()
    {
        // Both the gifts and the chests can lead here, so a menu that is already there is left
        // alone.
        if (MenuMgr.Instance.getMenu(DailyMenu) != null) return;
        switch (GameMain.Instance.getScenceLevel())
        {
            // In the city and the field the menu zooms out of the button; on the maps it gets no
            // button to start from, and in other scenes nothing opens.
            case GameMain.CITY_SCENCE_LEVEL or GameMain.FIELD_SCENCE_LEVEL: Open(DailyMenu, null, Zoom, btnDailyLogin); break;
            case GameMain.WORLD_SCENCE_LEVEL or GameMain.AVA_MINIMAP_LEVEL: Open(DailyMenu, null, Zoom); break;
        }
    }

    private void priv_layoutDailyLoginRedDot()
    {
        var button = btnDailyLoginElem?.rect ?? btnDailyLogin?.rect ?? default;
        var size = dailyLoginRedDotConfig.RelativeRadius * button.Width * 2;
        // The offsets place the dot's upper left corner, and its size follows the button's width
        // alone. On a button at (10, 20), 100 wide and 80 high, the dot lies at (95, 28) and is 16
        // by 16.
        var place = new RectF(button.X + dailyLoginRedDotConfig.XRelativeOffset * button.Width, button.Y + dailyLoginRedDotConfig.YRelativeOffset * button.Height, size, size);
        if (dailyLoginRedDotElem != null) dailyLoginRedDotElem.rect = place;
        else dailyLoginRedDot.rect = place;
    }

    private sealed record DailyLoginRedDotConfig(float XRelativeOffset, float YRelativeOffset, float RelativeRadius);
}
