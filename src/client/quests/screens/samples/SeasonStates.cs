/*
 * Puts the screens of the season into made-up states. Open and Unlock settle a city, load
 * PassMissionMapManager from a seed and then push their screen, while the screen of the classes
 * gets its data as the parameter of the push. End times are counted from the present game time, so
 * the season is still running whenever a state is shown.
 */
namespace Highmarch.Client;

/// <summary>The season: its map, its tasks, its pass, and the classes of a ranked one.</summary>
internal static class SeasonStates
{
    private const string Menu = "PassMissionMenu", Classes = "SeasonEventClassification", Zoom = "trans_zoomComp";

    /// <summary>
    /// Each type has tasks short of their target and at least one that has reached it. Task 1 alone
    /// has claimStatus 1; tasks 101 and 2 are complete with claimStatus 0.
    /// </summary>
    private const string Tasks = """
        [{"id": 101, "type": 1, "contentKey": "PassMission.Build", "image": "quest_build", "value": 3, "targetValue": 3, "claimStatus": 0, "point": 25},
         {"id": 102, "type": 1, "contentKey": "PassMission.Camp", "image": "quest_attack", "value": 1, "targetValue": 2, "claimStatus": 0, "point": 35},
         {"id": 103, "type": 1, "contentKey": "PassMission.Gather", "image": "quest_gather", "value": 2300, "targetValue": 8000, "claimStatus": 0, "point": 25},
         {"id": 1, "type": 0, "contentKey": "PassMission.Build", "image": "quest_build", "value": 30, "targetValue": 30, "claimStatus": 1, "point": 60},
         {"id": 2, "type": 0, "contentKey": "PassMission.Train", "image": "quest_train", "value": 2000, "targetValue": 2000, "claimStatus": 0, "point": 80},
         {"id": 3, "type": 0, "contentKey": "PassMission.Victory", "image": "quest_attack", "value": 12, "targetValue": 60, "claimStatus": 0, "point": 200}]
        """;

    /// <summary>
    /// Three places have status 2 and four have status 1. Place 50 is the one that the map chooses
    /// when it opens.
    /// </summary>
    [ScreenState("PassMissionMenu", "full")]
    private static void SomePlaces() =>
        Open(
            """[{"locationId": 50, "status": 2}, {"locationId": 51, "status": 2}, {"locationId": 39, "status": 2}, {"locationId": 40, "status": 1}, {"locationId": 49, "status": 1}, {"locationId": 28, "status": 1}, {"locationId": 61, "status": 1}]""");

    [ScreenState("PassMissionMenu", "empty")]
    private static void NothingYet() => Open("""[{"locationId": 50, "status": 1}]""");

    [ScreenState("PassMissionMenu", "tasks")]
    private static void Quests()
    {
        SomePlaces();
        // The second tab has to be chosen before the notice is sent. PassMissionMenu passes
        // notices to the open tab alone, and the map ignores this one, so the lists would stay
        // empty.
        MenuScreens.Menus.getMenuAndCall(Menu, menu => (menu as PassMissionMenu)?.toolBar.selectedIndex = 1);
        PassMissionQuestManager.Instance.InitPassMissionQuests(JSONParse.ParseStatic(Tasks));
        MenuScreens.Menus.sendNotification(Constant.Notice.PassMissionReqQuestsData, null);
    }

    /// <summary>
    /// Three dollar signs make three braces enclose a value, so single braces stay plain JSON. The
    /// space after the value keeps its closing braces apart from those of the JSON. The end lies
    /// 900,000 seconds ahead, which is 10 days and 10 hours.
    /// </summary>
    [ScreenState("PassMissionUnlock", "full")]
    private static void OnePass() => Unlock($$$"""{"items": {"i4600": 1}, "seasonPassEvent": {"endTime": {{{GameMain.unixtime + 900_000}}} } }""");

    [ScreenState("PassMissionUnlock", "empty")]
    private static void NoPass() => Unlock("{}");

    [ScreenState("SeasonEventClassification", "full")]
    private static void Ranked()
    {
        SampleCity.Settle();
        // The lowest class has a dash for its rank and 0 for its trophies, so it shows how a class
        // without a minimum looks.
        MenuScreens.Menus.PushMenu(Classes, JSONParse.ParseStatic("""
            {"myScore": {"score": 1200, "class": 1}, "classification": [
             {"image": "event_gold1", "name": "Golden Lions", "minRank": "1", "minTrophy": "2000", "description": "The best of the land."},
             {"image": "event_silver1", "name": "Silver Wolves", "minRank": "50", "minTrophy": "1000", "description": "They are feared at every gate."},
             {"image": "event_ore1", "name": "Iron Boars", "minRank": "-", "minTrophy": "0", "description": "Everybody begins here."}]}
            """), Zoom);
    }

    /// <summary>
    /// The parameter is an empty object and not null, so there is neither a score nor a list of
    /// classes in it.
    /// </summary>
    [ScreenState("SeasonEventClassification", "empty")]
    private static void Unranked()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(Classes, new HashObject(), Zoom);
    }

    /// <summary>
    /// The text of places goes into the seed as it stands, so it has to be a JSON array.
    /// </summary>
    private static void Open(string places)
    {
        SampleCity.Settle("""{"items": {"i4601": 135, "i4602": 2}, "seasonColdTime": 28800}""");
        SampleCity.Read<GDS_SeasonPassMap>();
        var seed = JSONParse.ParseStatic(
            $$"""{"seasonPassEvent": {"unlockPass": true, "endTime": {{GameMain.unixtime + 900_000}}, "rewards": 60003, "claimFinalReward": 0}, "seasonMap": {{places}}}""")!;
        // Both calls come before the push, because PassMissionMap makes its buttons from the
        // manager's places in Init, and a place loaded later would get none.
        PassMissionMapManager.Instance.InitPassMissionMap(seed);
        PassMissionMapManager.Instance.InitMapData(seed);
        MenuScreens.Menus.PushMenu(Menu, null, Zoom);
    }

    private static void Unlock(string seed)
    {
        PassMissionMapManager.Instance.InitPassMissionMap(SampleCity.Settle(seed));
        MenuScreens.Menus.PushMenu("PassMissionUnlock", null, Zoom);
    }
}
