/*
 * Builds sample states for the previews of war and season rewards, the league help and the league
 * choice. Nearly every state is one call to Show, which begins a war, fills the reward bars and
 * reads the reward and league tables, or to Alone, which leaves out the bars and the reward
 * tables. Both end by pushing the menu, so whatever a menu reads on opening has to be set before
 * them.
 */
namespace Highmarch.Client;

/// <summary>What wars and seasons bring.</summary>
internal static class PrizeStates
{
    [ScreenState("AvaRewardsPreview", "full")]
    private static void War() => Show("AvaRewardsPreview", null);

    /// <summary>
    /// The same menu as War; the League parameter is what turns it to the season.
    /// </summary>
    [ScreenState("AvaRewardsPreview", "season")]
    private static void Season() => Show("AvaRewardsPreview", new AvaRewardsPreview.League());

    /// <summary>
    /// Opens the war preview with its tables read, then moves to the second tab, as selectedIndex
    /// counts from 0.
    /// </summary>
    [ScreenState("AvaRewardsPreview", "empty")]
    private static void GreatWonder()
    {
        War();
        MenuMgr.Instance.getMenuAndCall("AvaRewardsPreview", menu => ((AvaRewardsPreview)menu!).toolBar.selectedIndex = 1);
    }

    [ScreenState("AvaSeasonLeagueRewardPreview", "full")]
    private static void Leagues() => Show("AvaSeasonLeagueRewardPreview", null);

    [ScreenState("AvaSeasonLeagueRewardPreview", "empty")]
    private static void NoLeagues() => Alone("AvaSeasonLeagueRewardPreview");

    [ScreenState("AvaSeasonLeagueHelp", "full")]
    private static void Help() => Show("AvaSeasonLeagueHelp", null);

    [ScreenState("AvaSeasonLeagueHelp", "empty")]
    private static void NoHelp() => Alone("AvaSeasonLeagueHelp");

    /// <summary>
    /// The league on show is 3 while the user's own level is 4, so the two can be told apart. Both
    /// are set before Show pushes the menu.
    /// </summary>
    [ScreenState("SwitchLeagueMenu", "full")]
    private static void Choice()
    {
        (SeasonLeagueMgr.Instance.CurShowLeague, SeasonLeagueMgr.Instance.Respose) = (3, new() { userLeagueInfo = new() { leagueLevel = 4 } });
        Show("SwitchLeagueMenu", null);
    }

    [ScreenState("SwitchLeagueMenu", "empty")]
    private static void NoChoice() => Alone("SwitchLeagueMenu");

    private static void Alone(string menu)
    {
        SampleWar.Begin(1200);
        // Goes through ?. so that a table which isn't there is skipped; Show reads the same table
        // by way of SampleCity.Read.
        GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.Read("");
        MenuScreens.Menus.PushMenu(menu, null, "trans_immediate");
    }

    private static void Show(string menu, object? param)
    {
        SampleWar.Begin(1200);
        var seed = GameMain.Instance.getSeed();
        (seed["selfSeasonRewardBar"], seed["allianceSeasonRewardBar"]) = (new(5000), new(100000));
        SampleCity.Read<GDS_AvaReward>();
        SampleCity.Read<GDS_AvaModeReward>();
        SampleCity.Read<GDS_SeasonLeague>();
        MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");
    }
}
