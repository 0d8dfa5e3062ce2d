/*
 * Opens the ranking screens with made-up places or with none. Open settles the sample city and
 * pushes the menu, and only then does the data follow. LeaderboardMenu gets it straight through
 * setData, while the board of LeaderBoardPveMenu goes to LeaderBoardController as the bytes of a
 * message. The menu has to be open first, because setData is called on it.
 */
namespace Highmarch.Client;

/// <summary>The rankings, with rulers in them and without.</summary>
internal static class RankStates
{
    private static readonly string[] names = ["Aldermoor", "Rowan", "Brenneth", "Thorwick", "Celandine", "Gristan", "Halvar", "Ysolde", "Morcant", "Perrin"];

    /// <summary>
    /// The rows of this menu come from a fixed table, so one method serves both states.
    /// </summary>
    [ScreenState("LeaderBoardFrontMenu", "full")]
    [ScreenState("LeaderBoardFrontMenu", "empty")]
    private static void All() => Open("LeaderBoardFrontMenu", null);

    [ScreenState("LeaderboardMenu", "full")]
    private static void Might()
    {
        Open("LeaderboardMenu", null);
        // Might is 42,000,000 divided by the rank, so the second has 21,000,000 and the third
        // 14,000,000. Ranks 1, 4, 7 and 10 have no alliance, which shows rows with that label
        // empty.
        Show([
            .. names.Select((name, i) => new MightItem {
                Rank = i + 1, UserId = 100_000 + i, Name = name,
                AllianceName = i % 3 == 0 ? "" : "Silver Hawks of the North", Might = 42_000_000 / (i + 1) })]);
    }

    [ScreenState("LeaderboardMenu", "empty")]
    private static void Nobody()
    {
        Open("LeaderboardMenu", null);
        Show([]);
    }

    [ScreenState("LeaderboardMenu", "sieges")]
    private static void Sieges()
    {
        Open("LeaderboardMenu", LeaderboardMenu.ERankType.CitySiegeRank);
        Show([new() { Rank = 1, UserId = 100_001, Name = names[0], Might = 5120 }]);
    }

    [ScreenState("LeaderBoardPveMenu", "full")]
    private static void Felled()
    {
        Open("LeaderBoardPveMenu", null);
        var board = new PBMsgPveLeaderboard { total = 35, position = 4, score = 671_000 };
        // The place counts from 0, so user ids run from 2 to 11 and scores from 9,210,000 down to
        // 921,000. Where the alliance id comes out as 0 the name is empty too.
        foreach (var (place, name) in names.Index())
            board.data.Add(new() {
                userId = place + 2, displayName = name, allianceId = place % 3,
                allianceName = place % 3 == 0 ? "" : "Silver Hawks of the North", score = 9_210_000 / (place + 1) });
        LeaderBoardController.instance().OkMsgPveTroopKillLeaderBoard(board.ToBytes());
    }

    [ScreenState("LeaderBoardPveMenu", "empty")]
    private static void NobodyFelled()
    {
        Open("LeaderBoardPveMenu", null);
        LeaderBoardController.instance().OkMsgPveTroopKillLeaderBoard(new PBMsgPveLeaderboard().ToBytes());
    }

    /// <summary>
    /// Gives a total of seven times the places, at 10 a page: ten rulers make 70 and thus 7 pages,
    /// a single one makes 7 and thus 1 page, and an empty list makes none.
    /// </summary>
    private static void Show(List<MightItem> places) =>
        MenuScreens.Menus.getMenuAndCall("LeaderboardMenu", menu => ((LeaderboardMenu)menu!).setData(places, places.Count * 7, 10, 1));

    private static void Open(string name, object? param)
    {
        SampleCity.Settle("{}");
        MenuScreens.Menus.PushMenu(name, param, "trans_immediate");
    }
}
