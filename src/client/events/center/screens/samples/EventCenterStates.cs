/*
 * Builds sample data for the event center's screens and opens them in a chosen state, named by the
 * ScreenState tag. Event, Ranking and Detail make the data from JSON, with times counted from the
 * current clock. Settle gives the event list to EventCenter and opens the menu, Look goes on to
 * one event's detail page, and WhenThere waits for that page before going deeper. Open serves the
 * popups, which need no event list.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>The event center and its pages, with an event of each kind in each phase.</summary>
internal static class EventCenterStates
{
    private const string Menu = "EventCenterMenu", Zoom = "trans_zoomComp";

    /// <summary>
    /// start and end are seconds from now, and rewardEndTime lies one Hour after the end. The id
    /// comes from the kind, so kind 4 gives 4000001, and two events of one kind would share it.
    /// What is passed as more must begin with a comma; name and image go in unescaped, so they must
    /// hold no quotes.
    /// </summary>
    private static HashObject Event(int kind, string name, string image, int start, int end, string more = "") =>
        JSONParse.ParseStatic(string.Create(CultureInfo.InvariantCulture, $$"""
        {"eventId": "{{kind * 1_000_000 + 1}}", "eventType": {{kind}}, "rewardType": "1", "name": "{{name}}", "image": "{{image}}", "priority": {{kind}}, "startTime": {{GameMain.unixtime + start}},
         "endTime": {{GameMain.unixtime + end}}, "rewardEndTime": {{GameMain.unixtime + end + Hour}}, "prize": "0", "status": "1", "viewDetail": "1", "scoreName": "Might", "topReward": "[60002:1][1001:5][3:2]",
         "desc1": "Each soldier whom you train brings points, and strong ones bring more.", "desc2": "Train troops in any of your cities. Points count when a training ends."{{more}}}
        """))!;

    /// <summary>
    /// Nine places with scores by whole division, so rank 7 has 12857. Each third place has neither
    /// alliance nor emblem. The rows carry no world, which gives them the ordinary layout of
    /// EventRankItem.
    /// </summary>
    private static HashObject Ranking(string more = "") => JSONParse.ParseStatic($$"""
        {"page": 1, "total": 3, "lastUpdateTime": {{GameMain.unixtime}}, "myScore": {"rank": 4, "name": "Rowan", "score": 18250, "world": 1}, "ranks": [{{string.Join(',', Enumerable.Range(1, 9).Select(rank => $$"""
            {"rank": {{rank}}, "name": "{{Names[rank % Names.Length]}}", "allianceName": "{{(rank % 3 == 0 ? "" : "Silver Hawks")}}", "score": {{90000 / rank}}{{(rank % 3 == 0 ? "" : """, "emblem": {"curBanner": "2f62a8", "curStyle": 2, "curStyleColor": "f2b738", "curSymbol": 4, "curSymbolColor": "f3e3bd"}""")}},
             "reward": [{"id": 60002, "num": 1}, {"id": 1001, "num": 5}]}
            """))}}]{{more}}}
        """)!;

    private static readonly string[] Names = ["Aldermoor", "Brenneth", "Celandine", "Thorwick", "Ysolde"];
    /// <summary>
    /// A bare pair without braces, for Detail to wrap: rank 1, ranks 2 to 3 and ranks 4 to 10.
    /// </summary>
    private const string Bands =
        """ "rewardConfig": [{"fromRank": 1, "toRank": 1, "reward": "[60002:3][1001:20][3:5]"}, {"fromRank": 2, "toRank": 3, "reward": "[60002:2][1001:10]"}, {"fromRank": 4, "toRank": 10, "reward": "[1001:5]"}] """;

    /// <summary>
    /// Sorts the events into two tables, each with its own keys a0, a1 and so on, counted from its
    /// size before the entry is added. EventCenter gets the list and sorts it before the menu
    /// opens, so the menu finds it there.
    /// </summary>
    private static void Settle(params HashObject[] events)
    {
        SampleCity.Settle();
        var (list, seasons) = (new HashObject(), new HashObject());
        foreach (var entry in events)
            if (EventCenterUtils.IsSeasonEvent(entry)) seasons["a" + Text(seasons.Table.Count)] = entry;
            else list["a" + Text(list.Table.Count)] = entry;
        var reply = new HashObject();
        (reply["events"], reply["seasons"]) = (list, seasons);
        EventCenter.Instance.setEventListData(reply);
        EventCenter.Instance.SortEventList();
        MenuScreens.Menus.PushMenu(Menu, null, "trans_immediate");
    }

    /// <summary>
    /// Builds a new event at each read, so whoever needs the same one twice must keep it.
    /// </summary>
    private static HashObject Season => Event(10, "The season of the harvest", "EventSeasons", -9 * Hour, 9 * Hour, """, "seasonId": "10000001" """);

    [ScreenState("EventCenterMenu", "full")]
    private static void SomeRun()
    {
        // Two events are over, one with prize 1 and one with prize 2; three are running, one with
        // 45 seconds left; one begins in ninety minutes, and a season runs beside them.
        var (won, claimed) = (Event(7, "The long summer of the master builders", "event_build", -3 * Hour, -Hour / 2), Event(6, "Wild land", "event_land", -3 * Hour, -Hour / 2));
        (won["prize"], won["isRead"], claimed["prize"]) = (new("1"), new("1"), new("2"));
        Settle(won, claimed, Event(4, "The drums of the drill yard", "event_train", -Hour, Hour / 2),
            Event(8, "The great tournament", "event_fight", -Hour, 2 * Hour),
            Event(9, "Generous merchants", "event_spend", -Hour, 45),
            Event(11, "Gathering days", "event_gather", 90 * 60, 3 * Hour), Season);
    }

    [ScreenState("EventCenterMenu", "empty")]
    private static void Nothing() => Settle();

    /// <summary>
    /// The detail goes into EventCenter before getCurEventCurPageList is called, since the page
    /// list is taken from there.
    /// </summary>
    private static void Look(HashObject entry, HashObject detail)
    {
        Settle(entry);
        MenuScreens.Menus.getMenuAndCall(Menu, menu =>
        {
            var center = EventCenter.Instance;
            center.setCurEventDetailInfo(detail);
            (menu as EventCenterMenu)?.ViewEventDetail(entry, detail, center.getCurEventCurPageList());
        });
    }

    /// <summary>
    /// Here more stands between a comma and the closing brace, so it needs at least one pair and no
    /// comma at either end. The ranking is added in each case.
    /// </summary>
    private static HashObject Detail(string more)
    {
        var detail = JSONParse.ParseStatic("{\"eventId\": \"1\", " + more + "}")!;
        detail["ranking"] = Ranking();
        return detail;
    }

    [ScreenState("EventCenterMenu", "ranks")]
    private static void Running() => Look(Event(4, "The drums of the drill yard", "event_train", -Hour, Hour / 2), Detail(Bands));

    /// <summary>
    /// It ended half an Hour ago, so rewardEndTime is still half an Hour ahead.
    /// </summary>
    [ScreenState("EventCenterMenu", "prize")]
    private static void Won()
    {
        var entry = Event(4, "The drums of the drill yard", "event_train", -3 * Hour, -Hour / 2);
        entry["prize"] = new("1");
        Look(entry, Detail(Bands));
    }

    [ScreenState("EventCenterMenu", "plain")]
    private static void Plain()
    {
        var entry = Event(6, "Wild land", "event_land", -3 * Hour, -Hour / 2);
        entry["prize"] = new("1");
        Look(entry, Detail(Bands));
    }

    /// <summary>
    /// The sample player's 18250 points pass the first two steps and miss the third.
    /// </summary>
    private const string Scores =
        """ "scoreRewards": [{"score": 1000, "scoreReward": "[1001:5]"}, {"score": 12000, "scoreReward": "[1001:10][3:2]"}, {"score": 40000, "scoreReward": "[60002:2][1001:20]"}] """;

    [ScreenState("EventCenterMenu", "score")]
    private static void ByScore() => Look(Event(7, "Master builders", "event_build", -Hour, Hour / 2), Detail(Scores));

    /// <summary>
    /// playerGroup is 2, and the Barons, at place 2 counted from 0, are the one group with rewards.
    /// The Princes have no maxLevel, so the top group is open upward.
    /// </summary>
    private const string Groups = """
        "groupedTournament": {"playerGroup": 2, "groups": [{"title": "Squires", "minLevel": 1, "maxLevel": 9, "topReward": 1001, "rewards": []}, {"title": "Knights", "minLevel": 10, "maxLevel": 19, "topReward": 10005, "rewards": []},
        {"title": "Barons", "longTitle": "Barons", "minLevel": 20, "maxLevel": 29, "topReward": 60002, "rewards": [{"from": 1, "to": 1, "list": [{"id": 60002, "qty": 1}]}]}, {"title": "Princes", "minLevel": 30, "topReward": 60003, "rewards": []}]}
        """;

    [ScreenState("EventCenterMenu", "grouped")]
    private static void Grouped() => Look(Event(8, "The great tournament", "event_fight", -Hour, Hour / 2), Detail(Groups));

    [ScreenState("EventCenterMenu", "grouped prize")]
    private static void GroupedPrize()
    {
        var entry = Event(8, "The great tournament", "event_fight", -3 * Hour, -Hour / 2);
        entry["prize"] = new("1");
        Look(entry, Detail(Groups));
    }

    [ScreenState("EventCenterMenu", "groups")]
    private static void AllGroups()
    {
        Grouped();
        WhenThere(menu => menu.detailInfo.ViewGroupsInfo());
    }

    /// <summary>
    /// Both fragments go into one detail, joined by the comma that neither has.
    /// </summary>
    [ScreenState("EventCenterMenu", "rewards")]
    private static void AllRewards()
    {
        Look(Event(7, "Master builders", "event_build", -Hour, Hour / 2), Detail(Scores + "," + Bands));
        WhenThere(menu => menu.detailInfo.ViewAllReward());
    }

    /// <summary>
    /// 1750 spent in a repeatable event lies past the last milestone of 1000. Only the milestones
    /// of 300 and 600 have something left to claim; the rows of the other two cannot be claimed.
    /// </summary>
    [ScreenState("EventCenterMenu", "gems")]
    private static void Spending() => Look(Event(9, "Generous merchants", "event_spend", -Hour, Hour / 2), Detail("""
        "spendAndGet": {"repeatable": true, "gemsSpent": 1750, "milestones": [{"gemsCount": 100, "rewards": [{"rewardItemId": 1001, "claimableItemNum": 0}]}, {"gemsCount": 300, "rewards": [{"rewardItemId": 3, "claimableItemNum": 2}]},
         {"gemsCount": 600, "rewards": [{"rewardItemId": 10005, "claimableItemNum": 1}]}, {"gemsCount": 1000, "rewards": [{"rewardItemId": 60002, "claimableItemNum": 0}]}]}
        """));

    [ScreenState("EventCenterMenu", "season")]
    private static void OfSeason()
    {
        var detail = JSONParse.ParseStatic(
            """{"seasonId": "10000001", "classification": [{"classname": "Champion", "minRank": 1, "maxRank": 1}, {"classname": "Gem", "minRank": 3, "maxRank": 2}, {"classname": "Gold", "minRank": 9, "maxRank": 4}]}""")!;
        detail["ranking"] = Ranking();
        // The same rows are put under rank as well, and the loop then gives each a world, which
        // turns on the low layout in EventRankItem and closes the reward preview.
        detail["ranking"]!["rank"] = detail["ranking"]!["ranks"];
        foreach (var (_, row) in detail["ranking"]!["rank"]!) (row["world"], row["allianceName"]) = (new("1"), null);
        var season = Season;
        Settle(season);
        // The classification must be set before the callback below, which reads it with no check
        // for null.
        EventCenter.Instance.setClassification(detail);
        MenuScreens.Menus.getMenuAndCall(Menu,
            menu => (menu as EventCenterMenu)?.ViewSeasonEventDetail(season, detail, EventCenter.Instance.classification!.CreatePageList(detail["ranking"])));
    }

    /// <summary>
    /// Looks again and again until the navigator is in its normal state with uiNumbers at 2, then
    /// cancels itself before acting, so that act runs once. The local Look hides the method of the
    /// same name.
    /// </summary>
    private static void WhenThere(Action<EventCenterMenu> act) => MenuScreens.Menus.getMenuAndCall(Menu, menu =>
    {
        if (menu is not EventCenterMenu center) return;
        center.Every(0.1f, 0.1f, Look);

        void Look()
        {
            if (center.getmyNacigator() is not { isNormaState: true, uiNumbers: 2 }) return;
            center.Cancel(Look);
            act(center);
        }
    });

    [ScreenState("EventRankAwardPreviewMenu", "full")]
    private static void OneRank() => Open("EventRankAwardPreviewMenu", Ranking()["ranks"]!["a0"]);

    /// <summary>
    /// A reward entry that is there but empty brings up the message that the prizes are not
    /// settled.
    /// </summary>
    [ScreenState("EventRankAwardPreviewMenu", "empty")]
    private static void NotSettled() => Open("EventRankAwardPreviewMenu", JSONParse.ParseStatic("""{"rank": 3, "reward": {}}"""));

    [ScreenState("EventRulesMenu", "full")]
    private static void Rules() =>
        Open("EventRulesMenu", string.Concat(Enumerable.Repeat("Train troops in any of your cities. Points count when a training ends, and strong soldiers bring more. ", 12)));

    [ScreenState("EventRulesMenu", "empty")]
    private static void NoRules() => Open("EventRulesMenu", "Whoever comes first, wins.");

    [ScreenState("EventAwardMenu", "full")]
    private static void BothPrizes()
    {
        var won = new EventCenterAwardInfo();
        won.rankRewardList.AddRange([new(60002, 1), new(1001, 5), new(3, 2)]);
        won.scoreRewardList.Add(new(1001, 20));
        Open("EventAwardMenu", won);
    }

    [ScreenState("EventAwardMenu", "empty")]
    private static void OnePrize()
    {
        var won = new EventCenterAwardInfo();
        won.scoreRewardList.Add(new(1001, 20));
        Open("EventAwardMenu", won);
    }

    private static void Open(string screen, object? param)
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(screen, param, Zoom);
    }
}
