/*
 * Checks the reports of marches from their writing by the realm to their reading by a client. The
 * marches are played without a real fight: shared spots, parties and battles with fixed numbers go
 * straight to Reports or ReportShelf inside a realm turn, and test clients then ask the same pages
 * a game client would. One large theory walks the table of marches and compares chosen paths of
 * the report. The other tests cover what a full box keeps, who may read or share a report, how
 * boosts show in it, and what a long absence or a lost file does. Numbers such as 88 survivors or
 * loot of 120 come back in many expectations, so a change to a shared value has to be followed
 * through them.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What came of marches, written by the realm and read by the clients of those who took part.</summary>
public sealed class ReportTests : IDisposable
{
    /// <summary>
    /// Keys of the troop dictionaries below. A report shows them behind a letter, u for troops and
    /// f for the wall's own: Halberdier is read as u5, Wall as f52.
    /// </summary>
    private const int Supply = 1, Halberdier = 5, Wall = 52;
    /// <summary>
    /// The order is x, y, tile type, level, ruler, city. Camp is therefore read back as
    /// side0TileType=51 and side0TileLevel=3, and City as belonging to ruler 2 and city 201. A
    /// ruler of 0 means that nobody is there to get the defender's report.
    /// </summary>
    private static readonly Spot Camp = new(405, 398, 51, 3, 0, 0, 0), Woods = new(404, 402, 20, 2, 0, 0, 0), City = new(412, 400, 51, 4, 2, 201, 0);
    /// <summary>
    /// Level has neither coordinates nor a tile type, so a march to it gets its place's name
    /// through the extra tree. Arena's eighth value of 1 comes back as tileKind=1.
    /// </summary>
    private static readonly Spot Field = new(404, 402, 20, 2, 0, 0, 900), Level = new(0, 0, 0, 4, 0, 0, 0), Arena = new(10, 12, 61, 2, 0, 0, 0, 1);
    /// <summary>
    /// Ruler 1 with city 101, a hundred halberdiers and the hero 1101. The ruler numbers of the
    /// parties have to match the order in which a test makes its rulers, as that decides whose
    /// client gets the report.
    /// </summary>
    private static readonly Party Mine = new(1, 101, 400, 400, new Dictionary<int, long> { [Halberdier] = 100 }, 0, [1101]);
    private static readonly Party Friend = new(3, 301, 424, 400, new Dictionary<int, long> { [Supply] = 40 }, 0, []);
    /// <summary>
    /// Ruler 0 stands for troops that no player owns. They fight on either side, as in the raid,
    /// where they are the ones who came, and no client reads for them.
    /// </summary>
    private static readonly Party Guards = new(0, 0, 0, 0, new Dictionary<int, long> { [4] = 60 }, 0, []);
    private static readonly Party Theirs = new(2, 201, 412, 400, new Dictionary<int, long> { [4] = 60 }, 0, []);

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so every case starts with a
    /// fresh realm whose first report has the number 1. Dispose ends it after the case.
    /// </summary>
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Gives each kind of troop in the party the same number of survivors and wounded, which fits
    /// as these parties have one kind apiece. The two round figures are the mean of start and end,
    /// then the end: 100 halberdiers with 88 left give (100 + 88) / 2 = 94 and 88, read later as
    /// rnds.1=[94,88].
    /// </summary>
    private static Fighter Fought(Party party, long survived, long wounded = 0) =>
        new(party, party.Troops.ToDictionary(troop => troop.Key, troop => new Fate(troop.Value, survived, wounded)), [(party.Troops.Values.Sum() + survived) / 2, survived]);

    /// <summary>
    /// Every battle has the same two rounds, whatever its armies. In the first, those who came kill
    /// 30 and lose 3, and hero 1101 adds 12. In the second it is 30 and 9. The round log is checked
    /// against these numbers, not against the survivors.
    /// </summary>
    private static Battle Fight(bool won, Fighter[] came, params Fighter[] stood) =>
        new(came, stood, won, [new(30, 3, [(1101, 10101, 12)]), new(30, 9, [])]);

    /// <summary>
    /// The first of the eight amounts is gold and the others are resources by their index, so 120
    /// is gold, 900 is resource1 and the last, 5, is resource7. Called without items it still
    /// carries these amounts, so Loot() is not an empty loot.
    /// </summary>
    private static Loot Loot(params (int Item, long Count)[] items) => new([120, 900, 300, 0, 0, 0, 0, 5], items.ToDictionary(item => item.Item, item => item.Count));

    /// <summary>
    /// Static fields are set from top to bottom, and these battles read the parties at once. They
    /// have to stay below Mine, Friend, Guards and Theirs, which would still be null otherwise.
    /// </summary>
    private static readonly Battle Won = Fight(true, [Fought(Mine, 88, 4)], Fought(Guards, 0)), Lost = Fight(false, [Fought(Mine, 0)], Fought(Guards, 50));
    /// <summary>
    /// Theirs stands here twice, as an army and as the ten pieces on the wall, which have no rounds
    /// of their own. The report joins both on one side: s0 holds u4 as well as f52.
    /// </summary>
    private static readonly Battle Siege = Fight(true, [Fought(Mine, 88, 4)], Fought(Theirs, 0), new Fighter(Theirs, new Dictionary<int, Fate> { [Wall] = new(10, 0, 0) }, []));
    /// <summary>
    /// Two rulers came together. Its report differs by reader: the defender sees one joined army,
    /// while Friend sees himself first and the other ruler as a further side.
    /// </summary>
    private static readonly Battle Rally = Fight(true, [Fought(Mine, 88, 4), Fought(Friend, 30)], Fought(Theirs, 0));
    /// <summary>
    /// An empty finding, which is not the same as null: null tells Reports.Scouted that the scouts
    /// were caught. As a part of a larger finding it is left out of the report, as "frt" is in the
    /// scout case.
    /// </summary>
    private static readonly HashObject Nothing = new();

    /// <summary>
    /// One entry for each name used in the theory below. An entry runs inside Realm.Do, so it sees
    /// the rulers that the test has made by then. Those who came are side 1 and those who stood are
    /// side 0 whoever reads it, and the tree given as "more" is merged into the report, also below
    /// boxContent.
    /// </summary>
    private static readonly Dictionary<string, Action<Turn>> marches = new()
    {
        ["camp"] = turn => Reports.Fought(turn, 4, Camp, Won, Loot((2, 1))),
        ["lost"] = turn => Reports.Fought(turn, 4, Camp, Lost, Loot()),
        ["land"] = turn => Reports.Fought(turn, 4, Woods, Won, Loot(), conquered: true),
        ["land in vain"] = turn => Reports.Fought(turn, 4, Woods, Won, Loot()),
        ["city"] = turn => Reports.Fought(turn, 4, City, Siege, Loot((123, 1))),
        ["empty city"] = turn => Reports.Fought(turn, 4, City, Fight(true, [Fought(Mine, 100)]), Loot()),
        ["a friend's city"] = turn => Reports.Fought(turn, 4, City, Fight(true, [Fought(Friend, 30)], Fought(Theirs, 0), Fought(Mine, 0)), Loot((123, 1))),
        ["a ruler's lair"] = turn => Reports.Fought(turn, 4, new(405, 398, 61, 1, 2, 201, 0, 1), Siege, Loot((3, 1))),
        ["walled city"] = turn =>
        {
            // Gives city 201 a wall before the fight is told, since a report may look at the city
            // as it is in that turn. Ruler 2 has to exist here, which holds as the theory makes
            // three rulers first.
            turn.Player(2)!.Seed.Set(new object[] { Constant.Building.WALL, 1, 1, "w" }, "buildings", "city201", "pos1");
            Reports.Fought(turn, 4, City, Siege, Loot());
        },
        ["raid"] = turn => Reports.Fought(turn, 8, City with { Ruler = 1, City = 101 }, Fight(false, [Fought(Guards, 0)], Fought(Mine, 90)), Loot()),
        ["campaign"] = turn => Reports.Fought(turn, 10, Level, Won, Loot((2, 1)), more: Tree.Of(("side0LevelName", "Level.1"))),
        ["alliance boss"] = turn => Reports.Fought(turn, 12, Level, Won, Loot(), more: Tree.Of(("side0LevelName", "Boss.1"))),
        ["player map"] = turn => Reports.Fought(turn, 11, Arena, Won, Loot()),
        ["rally"] = turn => Reports.Fought(turn, 21, City, Rally, Loot()),
        ["world boss"] = turn => Reports.Fought(turn, 101, Camp, Won, Loot((2, 3)),
            more: Tree.Of(("boxContent", Tree.Of(("worldBossScore", 70), ("isFront", 1), ("bossStatus", 2))))),
        ["mist"] = turn => Reports.Fought(turn, 102, Level, Won, Loot(), more: Tree.Of(("boxContent", Tree.Of(("getCoin", 9), ("mapFloor", 2))))),
        ["fight for goods"] = turn => Reports.Fought(turn, 23, Field, Won, Loot()),
        ["scout"] = turn => Reports.Scouted(turn, Mine, City, Tree.Of(("unts", Tree.Of(("u4", 60))), ("frt", Nothing), ("blds", Tree.Of(("b11", new[] { 3, 1 }))))),
        ["caught scout"] = turn => Reports.Scouted(turn, Mine, City, null),
        ["transport"] = turn => Reports.Brought(turn, 1, Mine, City, Loot()),
        ["reassignment"] = turn => Reports.Brought(turn, 5, Mine, City with { Ruler = 1, City = 102 }, Loot()),
        ["carmot"] = turn => Reports.Brought(turn, 20, Mine, Field, new([0, 0, 0, 0, 0, 0, 0, 40], new Dictionary<int, long> { [31000] = 2 })),
        ["gold"] = turn => Reports.Brought(turn, 23, Mine, Field,
            new([700, 0, 0, 0, 0, 0, 0, 0], new Dictionary<int, long>()),
            Tree.Of(("boxContent", Tree.Of(("extraResource", 70))))),
    };

    /// <param name="readers">The rulers whose clients get it.</param>
    /// <param name="wanted">What the last of them reads: each path with its text. "-" is a missing one.</param>
    [Theory]
    [InlineData("camp", "1", "marchType=4 marchTypeState=1 side1PlayerId=1 side1CityId=101 side0PlayerId=0 side0TileType=51 side0TileLevel=3 reportStatus=2 "
        + "boxContent.winner=1 boxContent.fght.s1.u5=[100,88,12,4] boxContent.fght.s0.u4=[60,0,60,0] boxContent.loot=[120,900,300,0,0,0,0,5,0,{}] boxContent.dropItems.i2=1 "
        + "boxContent.wall=0 boxContent.rnds.1=[94,88] boxContent.playerBoost.s1.atkBoost=0 boxContent.playerBoost.s0.atkBoost=-1 boxContent.s1Hero.1101.levelInfo.ATTACK=24 "
        + "boxContent.newHeroInfo.newOtherHeroInfo.s1.assignHero.1101.NAME=\"HeroName.h101\" boxContent.tooWeakToInspect=false")]
    [InlineData("lost", "1", "marchTypeState=0 boxContent.winner=0 boxContent.tooWeakToInspect=true")]
    [InlineData("land", "1", "boxContent.winner=1 boxContent.conquered=1")]
    [InlineData("land in vain", "1", "marchTypeState=1 boxContent.winner=1 boxContent.conquered=0 boxContent.wall=- boxContent.noRoom=1")]
    [InlineData("city", "1 2", "side0PlayerId=2 side0CityId=201 boxContent.winner=1 boxContent.fght.s0=<u4:[60,0,60,0],f52:[10,0,10,0]> boxContent.loot.a9=[123] boxContent.dropItems=<> boxContent.rnds.2=[30,0]")]
    [InlineData("empty city", "1 2", "side0PlayerId=2 boxContent.fght.s0=<> boxContent.rnds.2=<> boxContent.wall=-")]
    [InlineData("a friend's city", "3 2 1", "side0PlayerId=1 boxContent.loot=[0,0,0,0,0,0,0,0,0,{}]")]
    [InlineData("a ruler's lair", "1 2", "boxContent.dropItems=<>")]
    [InlineData("a ruler's lair", "2 1", "boxContent.dropItems.i3=1 boxContent.loot.a9=<>")]
    [InlineData("walled city", "1 2", "boxContent.wall=0")]
    [InlineData("raid", "1", "marchType=8 side1PlayerId=0 side0PlayerId=1 boxContent.winner=0")]
    [InlineData("campaign", "1", "side0LevelName=\"Level.1\" side0TileType=0 boxContent.dropItems.i2=1")]
    [InlineData("alliance boss", "1", "marchType=12 side0LevelName=\"Boss.1\" boxContent.reportUnixTime=0")]
    [InlineData("player map", "1", "side0TileType=61 boxContent.tileKind=1")]
    [InlineData("rally", "1 3 2", "marchType=4 side1PlayerId=1 boxContent.fght.s1=<u1:[40,30,10,0],u5:[100,88,12,4]> boxContent.fght.s2=- boxContent.playerName=-")]
    [InlineData("rally", "1 2 3", "marchType=21 side1PlayerId=3 side1CityId=301 boxContent.fght.s2=<u1:[40,30,10,0]> boxContent.fght.s3=<u5:[100,88,12,4]> boxContent.playerName.s2=\"Ruler3\" boxContent.rnds.3=[35,30]")]
    [InlineData("world boss", "1", "boxContent.worldBossScore=70 boxContent.dropItems.i2=3")]
    [InlineData("mist", "1", "boxContent.fght=- boxContent.unitsJS.s0.u4=[60,0,60,0] boxContent.getCoin=9 boxContent.newEmailInfo.s0SpeedBoost=-1")]
    [InlineData("fight for goods", "1", "marchType=23 boxContent.winner=1 boxContent.wall=- boxContent.noRoom=-")]
    [InlineData("scout", "1 2", "marchType=3 boxContent=<unts:<u4:60>,blds:<b11:[3,1]>,score:1,success:1>")]
    [InlineData("caught scout", "1 2", "marchTypeState=0 boxContent=<score:0,success:0>")]
    [InlineData("transport", "1 2", "marchType=1 boxContent=<gold:120,resource1:900,resource2:300,resource3:0,resource4:0,resource7:5>")]
    [InlineData("reassignment", "1", "side0CityId=102 side0XCoord=412 boxContent.unit.u5=100")]
    [InlineData("carmot", "1", "boxContent.winner=- boxContent.resource7=40 boxContent.loot.a9.31000=2")]
    [InlineData("gold", "1", "boxContent.type=10 boxContent.amount=700 boxContent.extraResource=70")]
    public async Task EachKindReachesThoseWhoTookPart(string march, string readers, string wanted)
    {
        // Three rulers are made for each march, also where fewer take part, so that the test also
        // proves who gets nothing. They get the numbers 1, 2 and 3 in this order, so client i - 1
        // belongs to ruler i.
        var clients = new[] { await test.Ruler(), await test.Ruler("device-two"), await test.Ruler("device-three") };
        test.Realm.Do(marches[march]);
        HashObject report = new();
        for (var i = 1; i <= clients.Length; i++)
        {
            // Readers are single digits, so a character is enough to find one: for i = 2 it looks
            // for '2' in "1 3 2". News and box have to agree, so a reader has one new report and
            // the others have neither news nor a report.
            var reads = readers.Contains((char)('0' + i));
            Assert.Equal(reads, (await clients[i - 1].Ask("updateSeed.php", ("maxReportId", 0))).Int("hasNewReport") == 1);
            Assert.Equal(reads ? 1 : 0, (await New(clients[i - 1], 0)).Count);
        }
        // The last digit chooses whose view is compared. "1 3 2" ends in '2', and '2' - '1' = 1 is
        // the client of ruler 2. That is why some marches stand in the data twice with another
        // order of readers.
        report = (await New(clients[readers[^1] - '1'], 0)).Single().Value;
        // The time depends on the clock, so it is turned into its distance from the realm's now.
        // An expected 0 then means that the report was stamped with the current time.
        if (report.At("boxContent", "reportUnixTime") is { } time) time.Value = time.Long() - test.Realm.Now;
        // Expectations are cut at spaces and then at the equals sign, so neither may occur within
        // an expected value.
        foreach (var part in wanted.Split(' ').Select(part => part.Split('=')))
        {
            var node = report.At(part[0].Split('.'));
            // The first character of the expected text picks the form: after <, [ or a quotation
            // mark the node is written as reply text, otherwise as a plain value. A node with
            // children is written out in both cases, so a mismatch shows what was there. The path
            // is part of both strings, so that a failure names it.
            Assert.Equal($"{part[0]}={part[1]}",
                $"{part[0]}={(node == null ? "-" : part[1][0] is '<' or '[' or '"' ? Short(node) : node.HasChildren ? Short(node) : Plain(node))}");
        }
    }

    /// <summary>
    /// Writes a node as reply text with bare keys and &lt;&gt; for {}. An empty object at the end
    /// of a list gets its braces back, so a loot ends in 0,{}] while an empty branch reads
    /// &lt;&gt;. A plain value keeps its quotes, which tells the text "Level.1" from a bare word.
    /// </summary>
    private static string Short(HashObject node) => node.HasChildren || node.Value == null
        ? System.Text.RegularExpressions.Regex.Replace(ReplyText.Of(node), @"""(\w+)"":", "$1:").Replace('{', '<').Replace('}', '>').Replace("<>]", "{}]") : ReplyText.Of(node);

    /// <summary>
    /// C# writes a flag as True or False, so it is put in lower case to match the expected texts.
    /// </summary>
    private static string Plain(HashObject node) => node.Value is bool flag ? flag ? "true" : "false" : node.Text();

    /// <summary>
    /// Asks as a client does that knows the reports up to the given number; 0 means that it has
    /// none yet. What comes back may be one page of several, so whoever needs them all has to ask
    /// again with the last number read.
    /// </summary>
    private static async Task<IReadOnlyList<KeyValuePair<string, HashObject>>> New(TestClient client, long known) =>
        (await client.Ask("getReport.php", ("maxMailId", known), ("minMailId", -1))).Children("arReports");

    /// <summary>A client that was away for long fetches them by the hundred, until its news say that it has all.</summary>
    [Fact]
    public async Task TheNewestAreKeptAndComeInTheirOrder()
    {
        var one = await test.Ruler();
        // Twenty more than a box holds, so numbers 1 to 20 have to go and 21 to Kept + 20 have to
        // stay.
        test.Realm.Do(turn =>
        {
            for (var i = 0; i < ReportShelf.Kept + 20; i++) Reports.Scouted(turn, Mine, Camp, null);
        });
        // After a restart the reports have to come from what was stored. The client is made anew
        // from the old one, with the address of the restarted realm.
        test.Restart();
        one = new(one, test.Realm.SubDomain);
        var read = new List<long>();
        // The news is asked after each page with the last number read, so the first page has to
        // hold something or read[^1] fails. The loop ends on a plain 0; news without that field
        // counts as more to come.
        for (var isNew = true; isNew; isNew = (await one.Ask("updateSeed.php", ("maxReportId", read[^1])))["hasNewReport"]?.Int() != 0)
            read.AddRange((await New(one, read.LastOrDefault())).Select(report => report.Value.Long("marchReportId")));
        Assert.Equal(Enumerable.Range(21, ReportShelf.Kept).Select(number => (long)number), read);
    }

    [Fact]
    public async Task WhoScoutsAgainAndAgainPushesNothingOutOfABox()
    {
        var (_, two) = (await test.Ruler(), await test.Ruler("device-two"));
        // Ruler 2 would get Kept + 6 reports here, yet his file ends with 21: one sender's
        // scoutings are cut long before the box is full, so they cannot crowd out what others
        // sent.
        test.Realm.Do(turn =>
        {
            Reports.Fought(turn, Constant.MarchType.ATTACK, City, Siege, Loot());
            for (var i = 0; i < ReportShelf.Kept + 5; i++) Reports.Scouted(turn, Mine, City, Nothing);
        });
        var kept = await New(two, 0);
        Assert.Equal((2, 21), (kept.Min(report => report.Value.Long("marchReportId")), test.Realm.Do(turn => turn.File("reports/2").Children().Count)));
    }

    /// <summary>A raid is followed by more small marches than a box holds: by one sender, or by one after the other.</summary>
    [Theory]
    [InlineData("one man", 1, 20 + 1)]
    [InlineData("a man who fells one", 1, 20)]
    [InlineData("a coin", 1, 20 + 1)]
    [InlineData("a coin", 40, 100 + 1)]
    public async Task NobodyHidesARaidBehindSmallMarches(string march, int senders, int kept)
    {
        var (_, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            Reports.Fought(turn, Constant.MarchType.ATTACK, City, Siege, Loot());
            for (var i = 0; i < ReportShelf.Kept + 25; i++)
            {
                // With one sender this is ruler 1 himself. With 40 they are 100001 to 100040, none
                // of whom exist in this realm, so the reports matter for the box of ruler 2 alone.
                // Small marches are thus limited twice: 20 from one sender, and 100 from many
                // together.
                var sender = Mine with { Ruler = 1 + (senders > 1 ? 100_000 : 0) + i % senders, Troops = new Dictionary<int, long> { [Halberdier] = 1 } };
                // Theirs has 60 men, so 60 survivors mean that the lone halberdier felt nobody and
                // 59 that he killed one. That single loss changes how the march is counted, as the
                // expected 20 instead of 21 shows.
                if (march == "a coin") Reports.Brought(turn, Constant.MarchType.TRANSPORT, sender, City, Loot());
                else Reports.Fought(turn, Constant.MarchType.ATTACK, City, Fight(false, [Fought(sender, 0)], Fought(Theirs, march == "one man" ? 60 : 59)), Fights.Nothing);
            }
        });
        // Reads page by page until an empty one comes, as a hundred and one reports do not fit
        // into one page.
        var read = new List<long>();
        while (await New(two, read.LastOrDefault()) is { Count: > 0 } more) read.AddRange(more.Select(report => report.Value.Long("marchReportId")));
        Assert.Equal((kept, true), (read.Count, read.Contains(2)));
    }

    /// <summary>The box is full of raids by as many rulers.</summary>
    [Theory]
    [InlineData("a stranger's coin", 1)]
    [InlineData("his own coin", 2)]
    [InlineData("one raid more", 2)]
    public async Task ALossGoesForNoStrangersCoin(string march, int oldest)
    {
        var (_, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            // Every raid has another attacker, so no limit for a single sender applies and the box
            // really fills up. Its reports have the numbers 1 to Kept.
            void Raid(int by) => Reports.Fought(turn, Constant.MarchType.ATTACK, City, Fight(true, [Fought(Mine with { Ruler = 100_000 + by }, 88)], Fought(Theirs, 0)), Loot());
            for (var i = 0; i < ReportShelf.Kept; i++) Raid(i);
            if (march == "one raid more") Raid(ReportShelf.Kept);
            else Reports.Brought(turn, Constant.MarchType.TRANSPORT, march == "his own coin" ? Theirs : Mine with { Ruler = 200_000 }, City, Loot());
        });
        var kept = await New(two, 0);
        Assert.Equal((oldest, ReportShelf.Kept), (kept.Min(report => report.Value.Long("marchReportId")), test.Realm.Do(turn => turn.File("reports/2").Children().Count)));
        // A stranger's coin leaves the oldest at 1 and the newest at Kept + 1 - 1 = Kept, so it
        // got no number at all. His own coin or one more raid pushes out number 1 and becomes Kept
        // + 1.
        Assert.Equal(ReportShelf.Kept + oldest - 1, ReportShelf.NewestOf(test.Realm.Players.Find(2)!));
    }

    /// <summary>
    /// Names do not stand in the report but beside it in the same reply, under a letter and a
    /// number: p2 for ruler 2, c201 for city 201.
    /// </summary>
    [Fact]
    public async Task NamesAndPortraitsComeWithAReport()
    {
        var (one, _) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(marches["city"]);
        var reply = await one.Ask("getReport.php", ("maxMailId", 0), ("minMailId", -1));
        Assert.Equal(("Ruler", "Ruler2", "img0"), (reply.Text("arPlayerNames", "p1"), reply.Text("arPlayerNames", "p2"), reply.Text("arAvatarFrame", "2")));
        Assert.NotEqual("", reply.Text("arPlayerNames", "a2"));
        Assert.NotEqual("", reply.Text("arCityNames", "c201"));
    }

    /// <summary>
    /// The order of the steps is the test: ruler 2 is refused, then the report is shared, then the
    /// same questions succeed. The camp is report 1 of ruler 1 and can be shared; his scouting,
    /// report 2, cannot and stays closed.
    /// </summary>
    [Fact]
    public async Task OthersReadOnlyWhatItsOwnerShares()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(marches["camp"]);
        test.Realm.Do(marches["scout"]);
        async Task<HashObject> Shown(int number) => await two.Ask("getShareReport.php", ("sharePlayerId", 1), ("reportId", number));
        async Task<HashObject> Log(TestClient client) => await client.Ask("getReportLog.php", ("ava", 0), ("reportId", 1));
        var log = (await Log(one))["log"]!;
        Assert.Equal(("Ruler", "", 100, 88, 60, 0),
            (log.Text("s1PlayerName"), log.Text("s0PlayerName"), log.Int("s1Unit"), log.Int("s1UnitRemain"), log.Int("s0Unit"), log.Int("s0UnitRemain")));
        // These come from the fixed rounds of Fight: 30 and 3 in round one, 30 in round two. Hero
        // 1101 is logged under 101 with his 12.
        Assert.Equal((30, 12, 3, 30),
            (log.Int("roundLog", "1", "1", "kill"),
                log.Int("roundLog", "1", "1", "hero", "101", "a0", "value"), log.Int("roundLog", "1", "0", "kill"),
                log.Int("roundLog", "2", "1", "kill")));
        Assert.NotEqual(0, (await Shown(1)).Int("error_code"));
        Assert.NotEqual(0, (await Log(two)).Int("error_code"));
        // The shared text holds tile type, level, the owner's name, his number and the number of
        // the report. Share also opens the report to others, so this line has to stand after the
        // refusals and before the reads that succeed.
        Assert.Equal(("#51#3:Ruler:1:1", null, null), test.Realm.Do(turn => (Reports.Share(turn, 1, 1), Reports.Share(turn, 1, 2), Reports.Share(turn, 2, 1))));
        Assert.Equal(88, (await Shown(1)).Int("report", "boxContent", "fght", "s1", "u5", "a1"));
        Assert.Equal(0, (await Log(two)).Int("error_code"));
        Assert.NotEqual(0, (await Shown(2)).Int("error_code"));
    }

    [Fact]
    public async Task MembersReadOfOneAnothersFights()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            // Both join alliance 7 before anything is fought, as a report stays with the alliance
            // its ruler was in at that time. Joining 9 later empties the list for this reason.
            Bands.Join(turn, 1, 7, 3);
            Bands.Join(turn, 2, 7, 6);
        });
        foreach (var march in (string[])["camp", "transport"]) test.Realm.Do(marches[march]);
        async Task<HashObject> Read(int filter) => await two.Ask("listReports.php", ("pageNo", 1), ("group", "a"), ("filterType", filter));
        Assert.Equal((1, 4), ((await Read(0)).Int("totalPages"), (await Read(0)).Children("arReports").Single().Value.Int("marchType")));      // carts are no fight
        Assert.Equal((1, 0), ((await Read(1)).Int("totalPages"), (await Read(2)).Int("totalPages")));                                      // they began it
        Assert.NotNull((await two.Ask("getReportLog.php", ("ava", 0), ("reportId", 1)))["log"]);
        // They fight side by side: each has a report of it, and in the list it is one fight.
        test.Realm.Do(turn => Reports.Fought(turn, 21, Camp, Fight(true, [Fought(Mine, 88, 4), Fought(Theirs, 30)], Fought(Guards, 0)), Loot()));
        // Without the joining of both reports there would be three rows. There are two: the camp,
        // begun by ruler 1, and the common fight, shown to ruler 2 with himself as side 1. They
        // are sorted here as their order is not what is tested.
        Assert.Equal([1, 2], (await Read(0)).Children("arReports").Select(report => report.Value.Int("side1PlayerId")).Order());
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, 9, 3);
            Bands.Join(turn, 2, 9, 6);
        });
        Assert.Equal(0, (await Read(0)).Int("totalPages"));     // that was a fight of their old alliance
    }

    /// <summary>What boosts, studies and an awakened hero with his flame do for the army stands in its report.</summary>
    [Fact]
    public async Task AReportTellsAllThatMadeAnArmyStrong()
    {
        await test.Ruler();
        // The hero is made ready before the turn, and the boost and the study are set before
        // Garrison.Strong is called, since it works out the army's strength from what the city and
        // its heroes have at that moment.
        var hero = Heroes.Add(test.Realm.Tables, test.Player, 302);        // she knows short roads
        (hero.IsAwake, hero.Level) = (true, 60);
        for (var place = 0; place < 6; place++) hero.Flame.Light();
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.Seed.Set(Tree.Of(("a0", 10_000), ("a1", turn.Now + 600)), "bonus", "bC410");
            turn.Player(1)!.Seed.Set(10, "tech", "tch" + Text(Constant.Research.HEALING));
            var army = Mine with { Heroes = [hero.Id] };
            Reports.Fought(turn, 4, Camp, Fight(true, [Fought(army, 88, 4) with { Strength = Garrison.Strong(turn, new City(turn.Player(1)!, 101), army) }], Fought(Guards, 0)), Loot());
        });
        var body = test.Realm.Do(turn => ReportShelf.Find(turn, 1, 1))!["report"]!["boxContent"]!;
        var (told, flame) = (body.At("newHeroInfo", "heroBoosts", "s1")!, hero.Flame);
        Assert.Equal(10_000, body.Int("newEmailInfo", "s1MarchSizeBoost"));
        Assert.True(body.Int("side1CureRatio", "buff") > 0 && body.Int("side0CureRatio", "buff") == 0, ReplyText.Of(body));
        Assert.Equal(hero.Might, body.Int("s1Hero", Text(hero.Id), "newDetail", "totalMight"));
        // Each part is rounded to a whole percent before the sum. Speed is 5 of her own plus the
        // flame's share, attack is her strength plus the flame's.
        Assert.Equal((MarchHeroes.Percent(hero.Strength.Attack) + Percent(FlameBuff.Attack), 5 + Percent(FlameBuff.Speed)), (told.Long("attack"), told.Long("speed")));

        int Percent(FlameBuff kind) => (int)Math.Round(100 * flame.Total(kind));
    }

    /// <summary>What one march has for itself adds to what its city has; spears for boars help against bosses only, grimoires and crystals on the old road.</summary>
    [Theory]
    [InlineData(Constant.MarchType.ATTACK, "3295,3296,3292,3294,3297", "60 60 80 50000")]
    [InlineData(Constant.MarchType.PVE, "3290,3297", "33 13 0 0")]
    [InlineData(Constant.MarchType.ALLIANCEBOSS, "3290,3297", "83 13 0 0")]
    public async Task AReportTellsWhatHelpedOneMarch(int type, string items, string wanted)
    {
        await test.Ruler();
        foreach (var study in new[] { 8, 9, 10, 11, 16 }) test.Player.Seed.Set(2, "tech", $"tch{study}");
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            city.Player.Seed.Set(Tree.Of(("itemId", 3511), ("time", turn.Now + 600)), "bonus", "bC3502", "bT3501");
            city.Player.Seed.Set(Tree.Of(("itemId", 3501), ("times", 5)), "bonus", "bC3501", "bT3511");
            // The party gets its items and Luck.Join before its strength is worked out, because
            // MarchParty.Strong reads them from the march. The boss flag makes the difference
            // between the last two cases: the same items give 33 attack on an ordinary march and
            // 33 + 50 = 83 against a boss.
            var march = Departure.Begin(turn, city, type, Mine with { Heroes = [], March = Departure.FreePlace(city) }, Camp, [], 60);
            march.Record.Set(items, "buffItems");
            Luck.Join(march);
            var strong = MarchParty.Strong(turn, march, boss: type == Constant.MarchType.ALLIANCEBOSS);
            Reports.Fought(turn, type, Camp, Fight(true, [Fought(march.Party, 88, 4) with { Strength = strong }], Fought(Guards, 0)), Loot());
        });
        var body = test.Realm.Do(turn => ReportShelf.Find(turn, 1, 1))!["report"]!["boxContent"]!;
        var (army, summary) = (body.At("playerBoost", "s1")!, body["newEmailInfo"]!);
        // The four numbers are attack and life from the army's own boosts, then speed and march
        // size from the summary.
        Assert.Equal(wanted, $"{army.Int("atkBoost")} {army.Int("lifeBoost")} {summary.Int("s1SpeedBoost")} {summary.Int("s1MarchSizeBoost")}");
        Assert.Equal(100 * test.Realm.Tables.Get<GDS_Troop>().GetItemById(Halberdier)!.LOAD / 5, summary.Int("s1LoadBoost"));
    }

    /// <summary>Of the tournament's tiles clients have to know which are lairs.</summary>
    [Theory, InlineData(1, "#61#2#1:Ruler:1:1"), InlineData(0, "#61#2:Ruler:1:1")]
    public async Task ASharedVictoryTellsWhatStoodThere(int mark, string told)
    {
        await test.Ruler();
        test.Realm.Do(turn => Reports.Fought(turn, 4, new(405, 398, 61, 2, 0, 0, 0), Fight(true, [Fought(Mine, 88, 4)], Fought(Guards, 0)), Loot(),
            more: Tree.Of(("boxContent", Tree.Of(("tileKind", mark))))));
        Assert.Equal(told, test.Realm.Do(turn => Reports.Share(turn, 1, 1)));
    }

    [Fact]
    public async Task ABattleOfTheWarIsShownInItsOwnChat()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn => Reports.Fought(turn, 14, City, Siege, Loot(), more: Tree.Of(("ava", 1))));
        // The common Share refuses a report of the war. Sending "Report(1)" in the war's chat
        // opens it instead, and the line then carries the defender's name, the owner's name, his
        // number and the report's.
        Assert.Null(test.Realm.Do(turn => Reports.Share(turn, 1, 1)));
        await one.Ask("avaChat.php", ("opt", "send"), ("chatType", 1), ("msg", "Report(1) well fought"));
        var line = (await two.Ask("avaChat.php", ("opt", "get"), ("curNewest1", -1), ("curNewest2", -1))).Children("data", "newChats", "1").Single().Value;
        Assert.Equal(("Ruler2:Ruler:1:1", "en", 1), (line.Text("a3"), line.Text("a15"), line.Int("a16")));
        Assert.Equal(0, (await two.Ask("getShareReport.php", ("sharePlayerId", 1), ("reportId", 1), ("ava", 1), ("shareServerId", 0), ("eventId", 0))).Int("error_code"));
    }

    /// <summary>He was away while they fought. His client takes a hundred at a time, and asks for more when news say so.</summary>
    [Fact]
    public async Task WhoMissedALongWarReadsAllOfIt()
    {
        var client = await test.Ruler();
        test.Realm.Do(turn =>
        {
            for (var i = 0; i < 120; i++) ReportShelf.Add(turn, 1, Tree.Of(("marchType", 14), (ReportShelf.War, 5), ("ava", 1)));
        });
        var known = 0;
        // Two rounds are enough for 120 reports, a hundred and then twenty. The later ones find no
        // news and leave the number as it is, and the fixed count keeps a failing realm from
        // looping for ever.
        for (var round = 0; round < 4; round++)
            if ((await client.Ask("updateSeed.php", ("maxAVAReportId", known))).Text("haveNewAVAReport") is "true" or "True")
                known = (await client.Ask("getReport.php", ("ava", 1), ("maxMailId", known)))["arReports"]!.Max(report => report.Value.Int("marchReportId"));
        Assert.Equal(120, known);
    }

    /// <summary>Otherwise his client would ask for it every half minute, for ever.</summary>
    [Fact]
    public async Task ALostReportIsNotAnnouncedAgainAndAgain()
    {
        var one = await test.Ruler();
        test.Realm.Do(marches["camp"]);
        // The folder goes while the realm restarts, so the ruler still has a newest number but its
        // report is gone. The client asks for reports first and for news after that, in the order
        // in which a real one would run into it.
        test.Restart(() => Directory.Delete(Path.Combine(test.Folder, "reports", "1"), true));
        one = new(one, test.Realm.SubDomain);
        Assert.Empty(await New(one, 0));
        Assert.Equal(0, (await one.Ask("updateSeed.php", ("maxReportId", 0))).Int("hasNewReport"));
    }

    [Fact]
    public async Task ADemoRulerHasOneOfEachKind()
    {
        // A realm of its own with the demo switched on; the shared one is not used here. Kinds may
        // occur more than once, hence Distinct, and kind 4 against nobody has to be there twice.
        using var demo = new TestRealm(options => options with { Demo = true });
        var reports = (await New(await demo.Ruler(), 0)).Select(report => report.Value).ToList();
        Assert.Equal([1, 3, 4, 5, 8, 10, 11, 12, 20, 21, 23, 101, 102], reports.Select(report => report.Int("marchType")).Distinct().Order());
        // Bodies without a winner are carts and scoutings and have no armies. Of the fights, those
        // in the mist keep theirs under unitsJS instead of fght, and no side may be empty.
        foreach (var body in reports.Select(report => report["boxContent"]!).Where(body => body.Contains("winner")))
            Assert.All(body.Children(body.Contains("fght") ? "fght" : "unitsJS"), side => Assert.NotEmpty(side.Value));
        Assert.Equal(2, reports.Count(report => report.Int("marchType") == 4 && report.Int("side0PlayerId") == 0));
    }
}
