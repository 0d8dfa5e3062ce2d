/*
 * Feeds march reports to the two viewing strategies, one for the world and one for the ava war,
 * and compares the titles, results and picture names they give. Side 1 is the attacker and side 0
 * the one attacked, and whichever side is player 7 decides how the title is worded. Expected
 * titles are patterns that Told fills from the loaded strings, so the constructor has to load
 * these first.
 */
namespace Highmarch.Client.Tests;

/// <summary>How a report is called and judged in the list. The player is number 7.</summary>
public sealed class ReportTitleTests : IDisposable
{
    private readonly TestStage test = new();
    private readonly ReportViewingStrategy_Default world = new();
    private readonly ReportViewingStrategy_Ava war = new();

    public ReportTitleTests()
    {
        Datas.Instance.setTvuid(7);
        Datas.Instance.loadStringsFromLocal();
        // Told looks up the same keys as the strategies. If a missing string came back as its own
        // key, both sides would agree and the titles would prove nothing, so each key must yield
        // some other text.
        foreach (var key in (string[])[
            "Common.Attacked", "Common.AttackedBy", "Common.Scouted", "Common.Lv",
            "Common.BarbarianCamp", "Common.BarbarianCamp2", "Common.Lake", "PVP.TileType_Boss",
            "Common.Enemy", "Common.Wonder", "Common.ExpeditionBattle", "Newresource.Report_Gathered", "Newresource.tile_name_Nolevel", "AVA.chrome_mail_rallyacttackreport"])
            Assert.NotEqual(key, Datas.getArString(key));
    }

    public void Dispose() => test.Dispose();

    private static HashObject Tree(string text) => JSONParse.ParseStatic(text)!;

    /// <summary>Keys stand in braces.</summary>
    private static string Told(string pattern) => System.Text.RegularExpressions.Regex.Replace(pattern, "{(.*?)}", key => Datas.getArString(key.Groups[1].Value));

    /// <summary>
    /// With tile 51 and no holder the target is a camp; with holder 9 only the coordinates are
    /// told. March 22 counts its levels from 10, so level 12 is shown as 2, while march 4 shows
    /// level 10 unchanged. The lake is named even though somebody holds it. March 7 has no title.
    /// </summary>
    [Theory]
    [InlineData(4, 9, 51, 3, "(Me of the long name) {Common.Attacked} (40,50)")]
    [InlineData(4, 0, 51, 10, "(Me of the long name) {Common.Attacked} (40,50) - {Common.BarbarianCamp} {Common.Lv}10")]
    [InlineData(22, 0, 51, 12, "(Me of the long name) {Common.Attacked} (40,50) - {Common.BarbarianCamp2} {Common.Lv}2")]
    [InlineData(4, 9, 11, 6, "(Me of the long name) {Common.Attacked} (40,50) - {Common.Lake} {Common.Lv}6")]
    [InlineData(4, 0, 61, 6, "(Me of the long name) {Common.Attacked} (40,50) - {PVP.TileType_Boss} {Common.Lv}6")]
    [InlineData(20, 0, 0, 2, "(Me of the long name) {Newresource.Report_Gathered} (40,50) - {Newresource.tile_name_Nolevel} {Common.Lv}2")]
    [InlineData(102, 0, 0, 0, "(Me of the long name) {Common.ExpeditionBattle}")]
    [InlineData(7, 0, 0, 0, "")]
    public void WhatThePlayerDid(int march, int holder, int tile, int level, string title)
    {
        var report = Tree($$"""
            {"side1PlayerId":7,"s1Name":"Me of the long name","side0PlayerId":{{holder}},"marchType":{{march}},"side0TileType":{{tile}},"side0TileLevel":{{level}},
             "side0XCoord":40,"side0YCoord":50,"boxContent":{"tileKind":1} }
            """);
        Assert.Equal(Told(title), world.GetMarchReportTitle(report, null));
    }

    [Theory]
    [InlineData(4, "(Twelve chars Thirteen ...) {Common.AttackedBy} Foe (Keep)")]
    [InlineData(8, "(Twelve chars Thirteen ...) {Common.AttackedBy} {Common.Enemy}")]
    [InlineData(2, "")]
    public void WhatWasDoneToThePlayer(int march, string title)
    {
        // Player and city name together have 26 characters, of which the first 22 are kept and
        // followed by three dots. March 8 hides the attacker behind the general word for an enemy,
        // and march 2 gives no title.
        var report = Tree(
            $$"""{"side0PlayerId":7,"side1PlayerId":9,"side0CityId":1,"side1CityId":2,"marchType":{{march}},"s0Name":"Twelve chars","s0CityName":"Thirteen char","s1Name":"Foe","s1CityName":"Keep"}""");
        var reply = Tree("""{"arPlayerNames":{"p7":"Twelve chars","p9":"Foe"},"arCityNames":{"c1":"Thirteen char","c2":"Keep"} }""");
        // Without a reply the names come from the report itself. With one, they can be looked up
        // by id, p7 for a player and c1 for a city, and the title must come out the same.
        Assert.Equal(Told(title), world.GetMarchReportTitle(report, null));
        Assert.Equal(Told(title), world.GetMarchReportTitle(report, reply));
    }

    /// <summary>The city's name is its ruler's business.</summary>
    [Fact]
    public void AFriendsCityIsToldByItsRuler() => Assert.Equal(Told("(Friend) {Common.AttackedBy} Foe (Keep)"), world.GetMarchReportTitle(
        Tree("""{"side0PlayerId":8,"side1PlayerId":9,"side0CityId":1,"side1CityId":2,"marchType":4}"""),
        Tree("""{"arPlayerNames":{"p8":"Friend","p9":"Foe"},"arCityNames":{"c2":"Keep"} }""")));

    /// <summary>
    /// The bracketed name is the player's own side: Me when 7 holds the tile, Foe when 7 attacks.
    /// March 17 puts a space between the coordinates, unlike the others, and march 15 has no title.
    /// </summary>
    [Theory]
    [InlineData(14, 7, 9, "(Me) {Common.AttackedBy} Foe")]
    [InlineData(14, 0, 7, "(Foe) {Common.Attacked} (4,5) - {Common.Wonder}")]
    [InlineData(17, 9, 7, "(Foe) {AVA.chrome_mail_rallyacttackreport} (4, 5)")]
    [InlineData(16, 0, 7, "(Foe) {Common.Scouted} (4,5)")]
    [InlineData(15, 7, 9, "")]
    public void TheWarsReports(int march, int holder, int attacker, string title)
    {
        var report = Tree(
            $$"""{"side0PlayerId":{{holder}},"side1PlayerId":{{attacker}},"marchType":{{march}},"s0Name":"Me","s1Name":"Foe","side0TileType":71,"side0XCoord":4,"side0YCoord":5}""");
        Assert.Equal(Told(title), war.GetMarchReportTitle(report, null));
    }

    /// <summary>
    /// Side 1 views the report as attacker and side 0 as defender, and winner 1 means that the
    /// attacker won. Against a camp winner 2 is a success too. March 11 succeeds with winner 1
    /// although the side is 0. In march 8 the picture speaks for the raiders, so a successful
    /// defence shows their defeat.
    /// </summary>
    [Theory]
    [InlineData(4, 51, 9, 1, 1, true, "attack_win")]
    [InlineData(4, 51, 9, 0, 1, false, "defend_defeat")]
    [InlineData(4, 51, 9, 0, 0, true, "defend_victory")]
    [InlineData(4, 51, 0, 1, 2, true, "barbarian_win")]
    [InlineData(4, 51, 0, 1, 0, false, "barbarian_lose")]
    [InlineData(4, 51, 0, 0, 0, false, "")]
    [InlineData(4, 20, 0, 1, 1, true, "wilderness_win")]
    [InlineData(4, 20, 0, 2, 1, false, "")]
    [InlineData(11, 20, 0, 0, 1, true, "wilderness_win")]
    [InlineData(8, 51, 7, 0, 0, true, "barbarianraid_lose")]       // of the raiders
    [InlineData(8, 51, 7, 0, 1, false, "barbarianraid_win")]
    public void WhoWonAndItsPicture(int march, int tile, int defender, int side, int winner, bool isSuccess, string picture)
    {
        var header = Tree($$"""{"marchtype":{{march}},"tiletype":{{tile}},"defid":{{defender}},"side":{{side}}}""");
        var data = Tree($$"""{"winner":{{winner}}}""");
        // Cuts off a closing 1 or 2, so the rows need not say which numbered variant of a picture
        // was chosen.
        Assert.Equal((isSuccess, picture), (world.IsSuccessReport(header, data), world.GetAttackReportType(header, data).TrimEnd('1', '2')));
    }
}
