/*
 * Sets up sample states of the war's event menu, its rankings and the outpost time menu, each tied
 * by ScreenState to a menu and a state name. A method first prepares the game's data with
 * SampleWar.Begin, then opens the menu through Show, and for most rankings finally hands a made-up
 * answer to the open menu, as if the server had sent it. Board builds the rows that the alliance
 * rankings share, and Leagues derives its own from them.
 */
namespace Highmarch.Client;

/// <summary>The war's own screen in each phase, and its rankings.</summary>
internal static class EventStates
{
    /// <summary>
    /// Used as alliance names by Board and as player names by SeasonsRulers; their number sets the
    /// number of rows in both.
    /// </summary>
    private static readonly string[] names =
        [
            "The Order of the Silver Fern", SampleWar.Theirs, "Iron Oaks", "Wolves of the Lower Marches",
            SampleWar.Ours, "Nightwatch", "Lantern Bearers", "The Red Company", "Ashen Crown", "Sons of the Tide"];

    [ScreenState("AvAEventMenu", "full")]
    private static void Matched()
    {
        SampleWar.Begin(-400);
        GameMain.Ava.Event.MatchResult = new() { myAllianceName = SampleWar.Ours, myAllianceRank = 12, enemyAllianceName = SampleWar.Theirs, enemyAllianceRank = 10 };
        Show("AvAEventMenu", null);
    }

    [ScreenState("AvAEventMenu", "alone")]
    private static void Alone()
    {
        SampleWar.Begin(-400);
        // Differs from Matched only in that no enemy name or rank is set, which gives the state
        // without an opponent.
        GameMain.Ava.Event.MatchResult = new() { myAllianceName = SampleWar.Ours, myAllianceRank = 12 };
        Show("AvAEventMenu", null);
    }

    [ScreenState("AvAEventMenu", "empty")]
    private static void Peace()
    {
        SampleWar.Begin(-4600);
        Show("AvAEventMenu", null);
    }

    [ScreenState("AvAEventMenu", "battle")]
    private static void Battle()
    {
        SampleWar.Begin(1200);
        Show("AvAEventMenu", null);
    }

    [ScreenState("AvAEventMenu", "ranking")]
    private static void Ranking()
    {
        SampleWar.Begin(1200);
        Show("AvAEventMenu", AvAEventMenu.FromRank);
        // The answer comes after Show, because it is the opened menu's own leaderboard that
        // receives it.
        MenuMgr.Instance.getMenuAndCall("AvAEventMenu", menu => ((AvAEventMenu)menu!).avaLeaderBoard.OnGetAVALeaderBoardOK(Board()));
    }

    [ScreenState("AvAEventMenu", "leagues")]
    private static void Leagues()
    {
        SampleWar.Begin(1200);
        // Set before Show, so that the menu finds the reward waiting when it opens.
        GameMain.Instance.HasSeasonLeagueReward = true;
        Show("AvAEventMenu", AvAEventMenu.FromLeagueRank);
        // Besides the rows, this call makes the player a member of the sample alliance.
        var board = Board();
        var told = new PBMsgAVALeagueLeaderboard
        {
            curLeagueNo = 4, curPage = 1, totalPage = 5,
            season = new() { seasonName = "Season 19677", startTime = (int)GameMain.unixtime - 40000, endTime = (int)GameMain.unixtime + 46400 },
            individualScore = 4200,
            userLeagueInfo = new() { leagueLevel = 4, leagueRank = 17, score = 1240000, languageId = 1 },
        };
        // Turns each row of the board into a league row: rank 1 with 6240 gets 6240 * 321 =
        // 2003040. The current battle ranks run from 41 to 50 against a former 46, so ranks 1 to 5
        // have risen, rank 6 is unchanged and the rest have fallen.
        told.leagueList.AddRange(board.lblist.Select(row => new PBMsgAVALeagueLeaderboard.League
        {
            leagueLevel = 4, preLeagueLevel = 4, leagueRank = row.rank, allianceName = row.allianceName, serverName = row.serverName,
            score = row.score * 321, languageId = row.languageId, curBattleRank = 40 + row.rank, preBattleRank = 46,
            emblem = new() {
                curBanner = row.emblem!.curBanner, curStyle = row.emblem.curStyle,
                curStyleColor = row.emblem.curStyleColor, curSymbol = row.emblem.curSymbol,
                curSymbolColor = row.emblem.curSymbolColor },
        }));
        MenuMgr.Instance.getMenuAndCall("AvAEventMenu", menu => ((AvAEventMenu)menu!).leagueLeaderBoard.OnGetAVALeaderBoardOK(told));
    }

    [ScreenState("AvaSeasonLeagueIndividualRankMenu", "full")]
    private static void SeasonsRulers()
    {
        SampleWar.Begin(1200);
        var told = new PBMsgAVALeagueUserInfoLeaderboard { curPage = 1, totalPage = 1200, userInfo = new() { rank = 312, battleScore = 48200 } };
        // Whole division makes the scores fall with the rank: 1840000, 920000, 613333 and so on
        // down to 184000. The player's own rank, 312, lies outside these ten rows.
        told.leagueUserInfoList.AddRange(
            names.Select((name, i) => new PBMsgAVALeagueUserInfoLeaderboard.LeagueUserInfo { rank = i + 1, userName = name, battleScore = 1840000 / (i + 1) }));
        Show("AvaSeasonLeagueIndividualRankMenu", told);
    }

    [ScreenState("AvaSeasonLeagueIndividualRankMenu", "empty")]
    private static void NoRulers()
    {
        SampleWar.Begin(1200);
        // Here the answer goes in as the menu's parameter, with no rows and no values set.
        Show("AvaSeasonLeagueIndividualRankMenu", new PBMsgAVALeagueUserInfoLeaderboard());
    }

    [ScreenState("AvaLastRankMenu", "full")]
    private static void LastRanks() => Last(Board());

    /// <summary>
    /// An answer without rows, in which -1 takes the place of the player's position and score.
    /// </summary>
    [ScreenState("AvaLastRankMenu", "empty")]
    private static void NoRanks() => Last(new() { position = -1, score = -1 });

    [ScreenState("OutpostSelectTimePopMenu", "full")]
    private static void Region()
    {
        SampleWar.Begin(-4600);
        // Takes effect only if there is an alliance; with none, the assignment is skipped.
        Alliance.Instance.myAlliance?.userOfficerType = Constant.Alliance.Chancellor;
        // Must be in the seed before Show; two entries, for days 3 and 4, give the menu a choice.
        // NoRegion puts an empty object here instead.
        GameMain.Instance.getSeed()["avaWeeklyCycle"] = JSONParse.ParseStatic("""
            {"a0": {"startDayEU": 3, "startDayNA": 3, "startTimeEUShow": "00:45 UTC, then every 3 hours", "endTimeEUShow": "an hour later", "startTimeNAShow": "01:15 UTC, then every 3 hours", "endTimeNAShow": "an hour later"},
             "a1": {"startDayEU": 4, "startDayNA": 4, "startTimeEUShow": "00:45 UTC, then every 3 hours", "endTimeEUShow": "an hour later", "startTimeNAShow": "01:15 UTC, then every 3 hours", "endTimeNAShow": "an hour later"}}
            """)!;
        Show("OutpostSelectTimePopMenu", null);
    }

    [ScreenState("OutpostSelectTimePopMenu", "empty")]
    private static void NoRegion()
    {
        SampleWar.Begin(1200);
        GameMain.Instance.getSeed()["avaWeeklyCycle"] = new();
        Show("OutpostSelectTimePopMenu", null);
    }

    private static void Last(PBMsgAVALeaderBoard board)
    {
        // The board was built as the argument of this call, so its changes to Alliance come before
        // Begin, whereas in Ranking they come after it.
        SampleWar.Begin(3700);
        Show("AvaLastRankMenu", null);
        MenuMgr.Instance.getMenuAndCall("AvaLastRankMenu", menu => ((AvaLastRankMenu)menu!).OnGetLastRankOK(board));
    }

    private static PBMsgAVALeaderBoard Board()
    {
        SampleCity.Read<GDS_Alliancelanguage>();
        // Told under the name SampleWar.Ours, which is also the fifth of names, so the row of rank
        // 5 bears the player's alliance.
        Alliance.Instance.Know(
            JSONParse.ParseStatic(
                $$"""{"ok": true, "inAlliance": true, "userOfficerType": 1, "allianceInfo": {"allianceId": 7, "allianceName": "{{SampleWar.Ours}}", "members": 31, "languageId": 1} }""")!);
        var board = new PBMsgAVALeaderBoard { total = 400, page = 1, position = 112, score = 4280, serverName = "Highmarch", languageId = 1 };
        // Varies the rows by index to show different cases. Scores fall by 37 from 6240 to 5907;
        // scoreDiff is 0 at indexes 2, 5 and 8, otherwise 120 at even and -120 at odd ones;
        // languages and styles go round from 1 to 4, symbols from 1 to 6.
        for (var i = 0; i < names.Length; i++)
            board.lblist.Add(new()
            {
                rank = i + 1, allianceName = names[i], serverName = "Highmarch", score = 6240 - i * 37,
                scoreDiff = i % 3 == 2 ? 0 : i % 2 == 0 ? 120 : -120, languageId = 1 + i % 4,
                emblem = new() { curBanner = i % 2 == 0 ? "902020" : "204090", curStyle = 1 + i % 4, curStyleColor = "e0c040", curSymbol = 1 + i % 6, curSymbolColor = "ffffff" },
            });
        return board;
    }

    private static void Show(string menu, object? param) => MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");
}
