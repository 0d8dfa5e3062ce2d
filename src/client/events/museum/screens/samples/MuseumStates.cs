namespace Highmarch.Client;

/// <summary>The museum with offers of each kind.</summary>
internal static class MuseumStates
{
    private const string Zoom = "trans_zoomComp";

    private static EventEntity Offer(int id, string more, params string[] pieces)
    {
        var offer = new EventEntity();
        offer.initEvent(JSONParse.ParseStatic($$"""
            {"eventId": {{id}}, "tab": 1, "eventName": "The curator's wish", "rewardItemId": 60002, "rewardItemAmount": 1, "endUnixtime": {{GameMain.unixtime + 9000}}, "exchangings": [{{string.Join(',', pieces.Select(it => it.Split(':')).Select(it => $$"""{"crestId": {{it[0]}}, "amount": {{it[1]}} }"""))}}]{{more}}}
            """)!);
        return offer;
    }

    private static void Settle() => SampleCity.Settle("""{"items": {"i20410": 7, "i20411": 3, "i20412": 21, "i20413": 1}, "rtEvent": 4}""");

    private static void Open(List<EventEntity> offers)
    {
        Settle();
        MenuScreens.Menus.PushMenu("MuseumBuilding", new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.MUSEUM), 2));
        MenuScreens.Menus.getMenuAndCall("MuseumBuilding", menu =>
        {
            if (menu is not MuseumBuilding museum) return;
            museum.eventDetail.ShowTabs([
                JSONParse.ParseStatic("""{"tabName": "Wanted now", "tabMapIndex": 1}""")!,
                JSONParse.ParseStatic("""{"tabName": "For soldiers", "tabMapIndex": 2}""")!]);
            museum.eventDetail.setDisplay(offers);
        });
    }

    [ScreenState("MuseumBuilding", "full")]
    private static void SomeOffers()
    {
        Settle();
        Open([
            Offer(1, "", "20410:2", "20411:1"),
            Offer(2, """, "type": 1, "rewardItemId": 3""", "20410:9", "20411:9", "20412:5"),
            Offer(3, """, "batchReward": 1, "rewardLimit": 10, "rewardCount": 3, "rewardItemId": 1003""", "20412:3"),
            Offer(4, "", "20413:2", "20414:1", "20415:1", "20416:1", "20417:1")]);
    }

    [ScreenState("MuseumBuilding", "artifacts")]
    private static void Artifacts()
    {
        Open([]);
        MenuScreens.Menus.getMenuAndCall("MuseumBuilding",
            menu => (menu as MuseumBuilding)?.artifactDelegate([Made(60003, "20410:2", "20411:3"), Made(10007, "20412:9", "20413:5", "20410:1")]));

        static Artifact Made(int item, params string[] pieces)
        {
            var artifact = new Artifact();
            artifact.initArtifact(
                JSONParse.ParseStatic(
                    $$"""{"eventId": 9500, "rewardItemId": {{item}}, "exchangings": [{{string.Join(',', pieces.Select(it => it.Split(':')).Select(it => $$"""{"crestId": {{it[0]}}, "amount": {{it[1]}} }"""))}}]}""")!);
            return artifact;
        }
    }

    [ScreenState("MuseumBuilding", "empty")]
    private static void NoOffers() => Open([]);

    private static void Show(string more, params string[] pieces)
    {
        Settle();
        MenuScreens.Menus.PushMenu("MuseumEventListMenu", Offer(1, more, pieces), Zoom);
    }

    [ScreenState("MuseumEventListMenu", "full")]
    private static void Either() => Show(""", "type": 1, "rewardLimit": 5, "rewardCount": 1""", "20410:2", "20411:9", "20412:5");

    [ScreenState("MuseumEventListMenu", "empty")]
    private static void TooFew() => Show("", "20413:3");

    private static void Several(long possible)
    {
        Settle();
        MenuScreens.Menus.PushMenu("MutiClaimPopMenu", new MutiClaimPopMenu.Argument("The curator's wish", 60002, possible, 3, 10, _ => { }), Zoom);
    }

    [ScreenState("MutiClaimPopMenu", "full")]
    private static void Seven() => Several(20);

    [ScreenState("MutiClaimPopMenu", "empty")]
    private static void Once() => Several(1);
}
