/*
 * Puts the tournament's screens into known states with invented data, each under the menu and
 * state name in its ScreenState. Settle lays the ground: a city, an alliance, a player's name and
 * a running event. Open and Pop call it before they push a menu, and Share, Rank and Fallen then
 * deliver the answer that the open page shows. The numbers are chosen to reach particular branches
 * of the screens, so changing one can change what a state shows.
 */
namespace Highmarch.Client;

/// <summary>The tournament's board with its three pages, the city's notice board, and all that pops up.</summary>
internal static class TournamentStates
{
    private const string AtOnce = "trans_immediate", Board = "NoticePadMenu";

    private static readonly string[] Names = ["Aldermoor", "Brenneth", "Celandine the Bold", "Thorwick", "Ysolde"],
        Allies = ["Silver Hawks", "Winter Towers", "The Oaken Shield Brotherhood"];

    private static PvPToumamentInfoData Data => PvPToumamentInfoData.Instance;

    /// <summary>
    /// Alliance 9 and the name "Rowan" are what ToumamentRankItem compares with its rows, so Rank
    /// depends on both being in the seed.
    /// </summary>
    private static void Settle()
    {
        var seed = SampleCity.Settle("""{"allianceDiplomacies": {"allianceId": 9, "allianceName": "Winter Towers"}, "worldmap": {"actId": 7, "rewardInterval": 2400} }""");
        seed.At("player")!["allianceId"] = new(9);
        seed.Make("players", "u" + Text(Datas.Instance.tvuid()))["n"] = new("Rowan");
        // The event began an hour ago and ends in two, so it is running whenever the state is
        // opened. Its actId is the 7 of the worldmap above.
        var told = new PBMsgWorldMapEvent { actId = 7, starttime = GameMain.unixtime - Hour, endtime = GameMain.unixtime + 2 * Hour };
        (int Min, int Max, int Item)[] bands = [(1, 1, 60003), (2, 3, 60002), (4, 10, 60001), (11, 50, 10005), (51, 150, 3), (151, 500, 21100)];
        // The bands follow each other without a gap from rank 1 to 500, and alliances and players
        // get the same prizes.
        foreach (var (min, max, item) in bands)
        {
            told.rewards.Add(new() { min = min, max = max, itemId = item, num = 1 });
            told.playerRewards.Add(new() { min = min, max = max, itemId = item, num = 1 });
        }
        Data.OnToumamentInfoOK(told.ToBytes());
    }

    private static void Open(int page)
    {
        Settle();
        Data.noticeIndexOfSelectTab = page;
        MenuScreens.Menus.PushMenu(Board, null, AtOnce);
    }

    [ScreenState("NoticePadMenu", "full")]
    private static void Info() => Open(0);

    /// <summary>
    /// The answer is given after the board is open on its second tab. At most 20 tiles are sent
    /// whatever the total, so 41 gives a list longer than its page.
    /// </summary>
    private static void Share(bool leads, int tiles)
    {
        Open(1);
        var page = new PBMsgWorldMapShare { isLeader = leads, total = tiles };
        // The states repeat every four tiles. The third, sixth from the end of a group of eight,
        // has status 3 and userId 0: for i = 2 that is the tile at (402,386).
        int[] states = [4, 5, 3, 1];
        for (var i = 0; i < Math.Min(tiles, 20); i++)
            page.items.Add(new() {
                status = states[i % 4], xcoord = 400 + i, ycoord = 380 + 3 * i, userId = i % 4 == 2 ? 0 : 7,
                userName = Names[i % 5], allianceName = Allies[i % 3], might = 1234L * (i + 1) * (i + 1),
                integration = 50 * (i + 1), level = 1 + i % 10, tileId = i + 1, tileKind = 1 + i % 2 });
        Data.OnSharedInfoAllOK(page.ToBytes());
    }

    [ScreenState("NoticePadMenu", "tiles")]
    private static void Tiles() => Share(false, 41);

    [ScreenState("NoticePadMenu", "empty")]
    private static void NoTiles() => Share(true, 0);

    [ScreenState("NoticePadMenu", "edit")]
    private static void Edit()
    {
        // The tiles come first; edit mode is then switched on in the open board, with leader's
        // rights and seven tiles.
        Share(true, 7);
        MenuScreens.Menus.getMenuAndCall(Board, menu => (menu as NoticePadMenu)?.SetisEdit(true));
    }

    /// <summary>
    /// The fourth entry is the player's own in either ranking: it takes his name from the seed and
    /// alliance 9, and position is 4 to agree. Other entries get alliance ids from 100 up, so none
    /// of them can match.
    /// </summary>
    private static void Rank(bool ofAlliances)
    {
        Open(2);
        // Set before the answer is delivered, so the rows are built with the flag already in
        // place.
        NoticePadMenu.isAllianRank = ofAlliances;
        var page = new PBMsgLeaderboard { total = 180, position = 4, score = 20_480, status = 1 };
        for (var i = 0; i < 20; i++)
            page.data.Add(new() {
                score = 98_000 / (i + 1),
                displayName = i == 3 ? _Global.GetString(GameMain.Instance.getSeed().At("players", "u" + Text(Datas.Instance.tvuid()), "n")) : Names[i % 5],
                allianceName = Allies[i % 3], allianceId = i == 3 ? 9 : 100 + i });
        if (ofAlliances) Data.OnRankInfoAllianOK(page.ToBytes());
        else Data.OnRankInfoIndivOK(page.ToBytes());
    }

    [ScreenState("NoticePadMenu", "alliances")]
    private static void Alliances() => Rank(true);

    [ScreenState("NoticePadMenu", "rulers")]
    private static void Rulers() => Rank(false);

    private static void Pop(string screen, object? param)
    {
        Settle();
        MenuScreens.Menus.PushMenu(screen, param, AtOnce);
    }

    [ScreenState("DetialPopUpMenu", "full")]
    private static void Rules() => Pop("DetialPopUpMenu", null);

    [ScreenState("DetialPopUpMenu", "empty")]
    private static void RulesAgain() => Pop("DetialPopUpMenu", null);

    /// <summary>
    /// Kind 1 with "1" after it gives the sentence with points and time, and three pairs fill the
    /// list.
    /// </summary>
    [ScreenState("TournamentBonusMenu", "full")]
    private static void LairWon() => Pop("TournamentBonusMenu", "500_1h0s_403_395_Lair_1_1_10005_1_3_2_20412_4");

    /// <summary>
    /// Exactly seven fields, the fewest that are accepted: a treasure taken with a full holding, so
    /// the brief shows and the rewards are hidden.
    /// </summary>
    [ScreenState("TournamentBonusMenu", "empty")]
    private static void NothingThere() => Pop("TournamentBonusMenu", "500_1h0s_403_395_Treasure_2_0");

    /// <summary>
    /// The name holds the separator itself. The cuts at the first and last "_" still give
    /// "(403,395)", the whole name and 1280.
    /// </summary>
    [ScreenState("TournamentLostTileMenu", "full")]
    private static void TileLost() => Pop("TournamentLostTileMenu", "(403,395)_Celandine_of_the_Vale_1280");

    [ScreenState("TournamentLostTileMenu", "empty")]
    private static void LostAtOnce() => Pop("TournamentLostTileMenu", "(3,5)_Ann_0");

    /// <summary>
    /// One method serves both states, as the page takes nothing from its param.
    /// </summary>
    [ScreenState("TournamentCompleteMenu", "full"), ScreenState("TournamentCompleteMenu", "empty")]
    private static void Over() => Pop("TournamentCompleteMenu", null);

    /// <summary>
    /// The page must be open before the answer is sent, because RefreshMenu empties the
    /// tournament's list when the page is pushed.
    /// </summary>
    private static void Fallen(bool view, string troops)
    {
        Pop("TournamentTroopRestoreMenu", new TroopsRestored(view));
        MenuScreens.Menus.SendNotification(Constant.PvPResponseOk.WorldMapTroopRestoreOK, troops);
    }

    /// <summary>
    /// Nine pairs of unit and count, shown with the confirm button because view is false.
    /// </summary>
    [ScreenState("TournamentTroopRestoreMenu", "full")]
    private static void SomeReturn() => Fallen(false, "5_1280_6_640_4_75_2_12000_3_8_1_5_8_44_9_7_10_3");

    /// <summary>
    /// No troops at all counts as empty, so the sentence takes the list's place, and view gives the
    /// close button.
    /// </summary>
    [ScreenState("TournamentTroopRestoreMenu", "empty")]
    private static void NobodyFell() => Fallen(true, "");

    /// <summary>
    /// Only the city is settled here, without the event that Settle would add.
    /// </summary>
    [ScreenState("ActivityEventListMenu", "empty")]
    private static void NothingGoesOn()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("ActivityEventListMenu", null, AtOnce);
    }

    [ScreenState("ActivityEventListMenu", "full")]
    private static void Activities()
    {
        Settle();
        MenuScreens.Menus.PushMenu("ActivityEventListMenu", null, AtOnce);
        Data.UpdateActivityInfoData();
    }
}
