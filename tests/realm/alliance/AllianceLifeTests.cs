/*
 * Plays whole scenes of alliance life against a realm of its own: clients send the game's
 * requests, and the tests read the answers, the letters and the realm's state. Each scene signs up
 * its rulers first, then brings about a situation either by requests or directly inside a turn of
 * the realm, and lets time go by on the test clock. Rulers who are not played answer applications,
 * offers and posts only as that clock moves on, so many checks follow a pass of 61 seconds or
 * more. The small helpers at the top wrap the requests that recur; they all work on the one realm
 * that a scene holds.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Rulers join, found, lead and leave alliances; the others answer them.</summary>
public sealed class AllianceLifeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, each row of a theory included,
    /// so rulers, alliances and the clock start afresh and no scene sees what another has done.
    /// Dispose ends the realm after each case.
    /// </summary>
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Signs up a player and puts a building into his first city, whose key is made of his id: 2
    /// gives "city201". The id must be the one the realm gives to this device, so the devices have
    /// to sign up in order, "device-two" after "device-one". Scenes that need no such building call
    /// test.Ruler instead.
    /// </summary>
    private async Task<TestClient> Ruler(string device = "device-one", int id = 1)
    {
        var client = await test.Ruler(device);
        test.Realm.Do(turn => turn.Player(id)!.Seed.Set(new object[] { 8, 1, 20, "id20" }, "buildings", $"city{id}01", "pos20"));
        return client;
    }

    /// <summary>
    /// Asks anew at each call, so the answer shows the state at the clock's present time; an answer
    /// kept from before a pass of the clock would be out of date.
    /// </summary>
    private static async Task<HashObject> Info(TestClient client) => await client.Ask("allianceGetInfo.php");

    /// <summary>
    /// The office as the client is told it. A low number is a high office: 1 leads the alliance, 6
    /// is a plain member, and a gift that raises a member from 6 brings him to 3 and later to 2.
    /// </summary>
    private static async Task<int> Office(TestClient client) => (await Info(client)).Int("userOfficerType");

    /// <summary>
    /// Sends mvp 0 along, so it deals with the office alone; the scene about the best member writes
    /// its own request. The answer is handed back because refusals are read from its error_code.
    /// </summary>
    private static Task<HashObject> Appoint(TestClient client, int member, int office) =>
        client.Ask("alliancePosition.php", ("memberId", member), ("newOfficerType", office), ("mvp", 0));

    /// <summary>
    /// Field 4 of the answer carries the reply message. If it is empty, nothing was given and the
    /// result is null, which is how the scenes below recognise a refused gift.
    /// </summary>
    private static async Task<PBMsgAllianceDonate?> Give(TestClient client, PBMsgReqAllianceDonate gift) =>
        (await client.Send("allianceDonate.php", gift.ToBytes())) is var answer && answer.Bytes(4) is { Length: > 0 } reply
            ? PBMessage.FromBytes<PBMsgAllianceDonate>(reply)
            : null;

    /// <summary>
    /// Subjects stand in the order of the box, and scenes take the last one as the newest. The list
    /// is filled inside the turn, so the box is not read any more once the turn is over.
    /// </summary>
    private List<string> Letters(int ruler) =>
        test.Realm.Do(turn => Mail.Box(turn, ruler, Mail.Inbox).Children().Select(letter => letter.Value.Text("subject")).ToList());

    /// <summary>An alliance that takes everybody, or one whose officers decide, without demands.</summary>
    private int Band(bool open)
    {
        // Searches the ids 1 to 400 and takes the first alliance whose terms fit. Level 1 and
        // might 0 matter: with higher demands a newly signed-up ruler might be turned down for a
        // reason the scene is not about. First throws if no alliance fits.
        var found = 0;
        test.Realm.Do(turn => found = Enumerable.Range(1, 400).First(id => BandForms.Asks(turn, id) is var terms && terms.Open == open && terms.Level == 1 && terms.Might == 0));
        return found;
    }

    /// <summary>
    /// In the answer, selfalliance is 1 if the ruler was taken in at once and 0 if his request has
    /// to wait.
    /// </summary>
    private static Task<HashObject> Join(TestClient client, int band) => client.Ask("allianceJoinRequest.php", ("message", ""), ("requestToAllianceId", band), ("subject", ""));

    /// <summary>
    /// Both ways end in the same membership, so all checks after the pass of the clock hold for
    /// both rows. Before it they differ: an open alliance answers selfalliance 1, while a closed
    /// one answers 0 and shows asked 1 in the list until one of its officers has decided.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoAsksIsTakenInAtOnceOrByAnOfficer(bool open)
    {
        var client = await Ruler();
        var band = Band(open);
        Assert.Equal(open ? 1 : 0, (await Join(client, band)).Int("selfalliance"));
        Assert.Equal(open, _Global.GetBoolean((await Info(client))["inAlliance"]));
        var listed = (await client.Ask("allianceGetOtherInfo.php", ("type", "level"), ("pageNo", 1),
            ("searchString", test.Realm.Do(turn => Bands.Find(turn, band)!.Name))))["otherAlliances"]!;
        // Looks for both at once, the alliance's id and the mark of a pending request. Who was let
        // in at once must not have that mark, hence the negation.
        Assert.Equal(!open, listed.Any(other => other.Value.Int("allianceId") == band && other.Value.Int("asked") == 1));
        test.Clock.Pass(61);
        var news = await client.Ask("updateSeed.php");
        Assert.Equal(test.Realm.Do(turn => Charters.Name(turn, band)), news.Text("allianceDiplomacies", "allianceName"));
        Assert.Equal((band, 6, band), (news.Int("players", "u1", "a"), news.Int("players", "u1", "officerType"), news.Int("allianceDiplomacies", "allianceId")));
        Assert.Equal(Constant.ErrorCode.IsMember, (await Join(client, band)).Int("error_code"));
        test.Realm.Do(turn => Assert.Single(Mail.Box(turn, 1, Mail.Inbox), letter => letter.Value.Text("subject") == "Welcome to " + Bands.Find(turn, band)!.Name));
        // The membership has to survive a restart. The client is signed up again through
        // test.Ruler, as the building is in the realm already and the old client belongs to the
        // realm before the restart.
        test.Restart();
        client = await test.Ruler();
        Assert.Equal(band, (await Info(client)).Int("allianceInfo", "allianceId"));
        await client.Ask("allianceLeave.php");
        Assert.Equal(0, (await client.Ask("updateSeed.php")).Int("players", "u1", "a"));
        Assert.False(_Global.GetBoolean((await Info(client))["inAlliance"]));
    }

    /// <summary>
    /// Ids that belong to no member, the ends of the int range among them, must be answered like
    /// somebody who has left, and must not make the request fail. The same is asked of appointing
    /// and of removing.
    /// </summary>
    [Theory]
    [InlineData(77_777)]
    [InlineData(125_601)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public async Task WhoIsNobodyIsNoMember(int id)
    {
        var client = await test.Ruler();
        // As leader he may appoint and remove, so the refusals below are about the id and not
        // about a missing office.
        test.Realm.Do(turn => Bands.Join(turn, 1, 7, Bands.Leader));
        Assert.Equal(Constant.ErrorCode.HasLeft, (await Appoint(client, id, 5)).Int("error_code"));
        Assert.Equal(Constant.ErrorCode.HasLeft, (await client.Ask("allianceRemoveMember.php", ("memberId", id))).Int("error_code"));
    }

    /// <summary>
    /// Follows a member's gifts over two days. A thousand wood make one point: 20,000 bring 20,
    /// which raises the alliance's cap by 20 and the giver from office 6 to 3.
    /// </summary>
    [Fact]
    public async Task WhoGivesRises()
    {
        var client = await Ruler();
        await Join(client, Band(open: true));
        // Enough wood that the 900,000 asked for further down would be there even after 20,000
        // have gone. That gift is thus refused for its size and not because the city is short of
        // wood.
        test.Realm.Do(turn => new City(turn.Player(1)!, 101).Give(City.Wood, 1_000_000));
        var before = await Info(client);
        Assert.Equal((100, 0), (before.Int("personalInfo", "unclaimed"), before.Int("personalInfo", "count", "5101")));
        var given = await Give(client, new() { cid = 101, wood = 20_000 });
        Assert.Equal((20, before.Long("allianceInfo", "cap") + 20), (given!.woodAp, given.cap));
        Assert.Equal(3, await Office(client));
        Assert.Null(await Give(client, new() { cid = 101, wood = 500 }));           // no whole unit
        Assert.Null(await Give(client, new() { cid = 101, wood = 900_000 }));       // more than a day's share
        await client.Ask("getAlliancePoint.php", ("point", 100));
        // The 100 points of the welcome were claimed by the line before, so not even one more is
        // to be had.
        Assert.Equal(401, (await client.Ask("getAlliancePoint.php", ("point", 1))).Int("error_code"));
        // The 20 points for the gift count at once, while the 100 had to be claimed: 20 + 100 =
        // 120. The 20 in woodAp are what he has given in wood today.
        Assert.Equal((120, 20), ((await Info(client)).Int("personalInfo", "eap"), (await Info(client)).Int("personalInfo", "woodAp")));

        test.Clock.Pass(86400);
        var next = (await Info(client))["personalInfo"]!;
        // A new day brings 30 points to claim, fewer than the 100 on joining, and the day's count
        // of wood starts again at 0.
        Assert.Equal((30, 0), (next.Int("unclaimed"), next.Int("woodAp")));
        // Puts the counter of his gifts just below the next step, so that a single point, from
        // 1000 wood, is enough for office 2. Without this the scene would have to give for many
        // days.
        test.Realm.Do(turn => turn.Player(1)!.Own.Set(299, "gifts", "given"));
        await Give(client, new() { cid = 101, wood = 1000 });
        Assert.Equal(2, await Office(client));
        var members = (await client.Ask("allianceGetMembersInfo.php", ("pageNo", 1)))["memberInfo"]!;
        // Members are listed by office, the leader first. Two of them hold office 2, so the newly
        // raised one has not pushed out the other, unlike with the offices that have one holder.
        Assert.Equal([1, 2, 2], members.Take(3).Select(member => member.Value.Int("positionType")));
        // One letter for each rise, to 3 and to 2; joining as a plain member sends none with this
        // subject.
        Assert.Equal(2, test.Letters("Your office has changed").Count);
    }

    /// <summary>
    /// A plain member is not told of applicants, while an officer is. Whoever has just become one
    /// gets time to answer himself: after 500 seconds both applicants still wait, after 620 the
    /// others have gone ahead.
    /// </summary>
    [Fact]
    public async Task ApplicantsWaitForAPlayerWhoHasJustBecomeAnOfficer()
    {
        var client = await Ruler();
        await Join(client, Band(open: false));
        test.Clock.Pass(61);
        var inbox = (await client.Ask("updateSeed.php")).ToString();
        Assert.DoesNotContain("applicants", inbox, StringComparison.Ordinal);        // others answer
        test.Clock.Pass(61);
        // Joining the alliance he is in already only changes his office. Scenes use this to raise
        // somebody without gifts or a leader's order.
        test.Realm.Do(turn => Bands.Join(turn, 1, Bands.Of(turn, 1).Band, 3));
        // The pattern "is var" matches whatever it gets, so it serves here to name the entry and
        // read two values from one answer; the default branch is not reached. Applicants come as
        // one text parted by commas, hence the Split.
        Assert.Equal((3, 2), (await client.Ask("updateSeed.php"))["players"]!["u1"] is var own ? (own.Int("officerType"), own.Text("applicants").Split(',').Length) : default);
        test.Clock.Pass(500);
        Assert.Equal(2, (await Info(client))["pendingApprovals"]!.Count());
        test.Clock.Pass(120);
        Assert.Single((await Info(client))["pendingApprovals"]!);               // another officer has answered, and the next one has come
    }

    [Fact]
    public async Task WhoHasMovedToAnotherWorldWaitsNoMore()
    {
        var (client, guest) = (await Ruler(), await Ruler("device-two", 2));
        await client.Ask("allianceCreate.php", ("allianceName", "Old Friends"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var band = test.Realm.Do(turn => Bands.Of(turn, 1).Band);
        // Closes the alliance to those who would walk in, so that the guest's request stays
        // pending. With an open one he would be a member at once and there would be nothing to
        // drop from the list.
        test.Realm.Do(turn => Charters.Change(turn, band).Set(0, "open"));
        await Join(guest, band);
        // Shows that he did wait, for otherwise the last check would also pass if his request had
        // never arrived. The keys of the list are the applicants' ids as text.
        Assert.Contains((await Info(client))["pendingApprovals"]!, asked => asked.Key == "2");
        test.Realm.Do(turn => turn.Player(2)!.Own.Set(2, Household.Left));
        Assert.DoesNotContain((await Info(client))["pendingApprovals"]!, asked => asked.Key == "2");
    }

    /// <summary>Else he would leave and come back for the welcome, and for another day's share of gifts.</summary>
    [Fact]
    public async Task WhoComesBackIsWelcomedNoSecondTime()
    {
        var (client, band) = (await Ruler(), Band(open: true));
        await Join(client, band);
        test.Realm.Do(turn => new City(turn.Player(1)!, 101).Give(City.Wood, 1_000_000));
        await Give(client, new() { cid = 101, wood = 20_000 });
        await client.Ask("allianceLeave.php");
        await Join(client, band);
        var info = (await Info(client))["personalInfo"]!;
        // Each number stands for one rule: unclaimed is 0 because the 100 points are given on the
        // first joining only, eap is 0 because the 20 points from his gift were lost on leaving,
        // and woodAp is still 20 because today's gifts go on counting against his share.
        Assert.Equal((0, 0, 20), (info.Int("unclaimed"), info.Int("eap"), info.Int("woodAp")));
    }

    /// <summary>Who leaves by mistake may be let in again before his client asks for news, and it has dropped all that it knew of his alliance.</summary>
    [Theory]
    [InlineData("player")]
    [InlineData("players")]
    [InlineData("allianceEmblems")]
    [InlineData("allianceLevel")]
    public async Task WhoComesBackHearsOfHisAllianceAnew(string told)
    {
        var (client, band) = (await Ruler(), Band(open: true));
        await Join(client, band);
        for (var news = 0; news < 2; news++) await client.Ask("updateSeed.php");       // once more after an order
        // Makes sure that this part has fallen silent before he leaves. If it came with every
        // answer, finding it at the end would prove nothing.
        Assert.False((await client.Ask("updateSeed.php")).Contains(told));
        // No news may be asked for between leaving and joining. The realm then sees the same
        // alliance as at the last news, and a mere comparison of before and after would find
        // nothing to tell.
        await client.Ask("allianceLeave.php");
        await Join(client, band);
        Assert.True((await client.Ask("updateSeed.php")).Contains(told));
    }

    /// <summary>Almost every order looks into the file that all share, so long texts would slow all of them. Older realms kept them there.</summary>
    [Fact]
    public async Task AlliancesTextsStandInFilesOfTheirOwn()
    {
        const int Band = 7;
        // Inside this method the constant hides the class of the same name, so calls that read or
        // write files have to spell out System.IO.File. In the same way Band is here the number 7
        // and not the helper above.
        const string File = "alliances.json";
        var client = await Ruler();
        test.Realm.Do(turn => Bands.Join(turn, 1, Band, Bands.Leader));
        // The shared file is changed while the realm restarts, so the realm that comes up finds
        // the old layout, with both texts under the alliance's charter. The joining before it
        // makes sure that there is something saved to change.
        test.Restart(() =>
        {
            var file = Path.Combine(test.Folder, File);
            var old = JSONParse.ParseStatic(System.IO.File.ReadAllText(file))!;
            old.Set("As of old", "charters", $"{Band}", "description");
            old.Set("Come in", "charters", $"{Band}", "welcome");
            System.IO.File.WriteAllText(file, ReplyText.Of(old));
        });
        Assert.Equal("Come in", test.Realm.Do(turn => BandForms.Welcome(turn, Band)));      // also for whoever is let in before anybody has signed up
        client = await test.Ruler();
        var told = (await Info(client))["allianceInfo"];
        Assert.Equal(("As of old", "Come in"), (told.Text("description"), told.Text("welcomemessage")));
        // Type 0 changes the description and type 1 the welcome. Both replace texts that came from
        // the old layout, so the move and a later change are tried together.
        await Describe("New friends", 0);
        await Describe("For newcomers", 1);
        Assert.Equal("For newcomers", (await Info(client)).Text("allianceInfo", "welcomemessage"));
        // Neither the texts taken over nor the new ones may stand in the shared file: the old ones
        // must have been moved out of it, and the new ones must not have been written back into
        // it.
        var shared = await System.IO.File.ReadAllTextAsync(Path.Combine(test.Folder, File));
        Assert.All((string[])["New friends", "As of old", "Come in", "For newcomers"], text => Assert.DoesNotContain(text, shared));

        async Task Describe(string text, int type) =>
            Assert.Equal(0, (await client.Ask("changeAllianceDescription.php", ("allianceId", Band), ("description", text), ("strtype", type))).Int("error_code"));
    }

    /// <summary>
    /// Goes through an alliance's whole life, from the choice of its name to the leaving of its
    /// last member. Each part builds on the one before: who is a member, and with which office,
    /// decides the answers that follow.
    /// </summary>
    [Fact]
    public async Task AFounderLeadsUntilHeHandsOver()
    {
        var client = await Ruler();
        var others = await Ruler("device-two", 2);
        // Founds in the ruler's own city, 101 for the first and 201 for the second, and hands back
        // the error code, 0 if the alliance stands.
        async Task<int> Found(TestClient who, string name) =>
            (await who.Ask("allianceCreate.php", ("allianceName", name),
                ("allianceDescription", "Old friends"), ("cityId", who == client ? 101 : 201),
                ("languageId", 2))).Int("error_code");
        // Spaces at the ends don't count: two letters are left, too few, and the answer is 1904.
        // The next name is well formed but belongs to another alliance, and capitals make no
        // difference, so it gets 1903.
        Assert.Equal(1904, await Found(client, " ab "));
        Assert.Equal(1903, await Found(client, Names.OfBand(7).ToUpperInvariant()));
        Assert.Equal(0, await Found(client, " Hearth "));
        Assert.Equal(("n2", "n1 n2"), (await Advice(client), await Advice(others)));        // a member is not told to join
        Assert.Equal(1903, await Found(others, "hearth"));
        Assert.Equal(1903, await Found(others, "H\u0435arth"));          // with a letter of another alphabet
        // A character that cannot be seen makes the name itself unfit, so the answer is 1904 and
        // not the 1903 of a name that is taken.
        Assert.Equal(1904, await Found(others, "Hea\u200Brth"));
        var info = await Info(client);
        Assert.Equal(("Hearth", "Old friends", 1, 1, 2),
            (info.Text("allianceInfo", "allianceName"), info.Text("allianceInfo", "description"),
                info.Int("userOfficerType"), info.Int("allianceInfo", "level"), info.Int("allianceInfo", "languageId")));
        var band = info.Int("allianceInfo", "allianceId");
        Assert.Equal(band, (await client.Ask("allianceGetOtherInfo.php", ("type", "level"), ("pageNo", 1), ("searchString", "Hearth"))).Int("otherAlliances", "a0", "allianceId"));

        test.Clock.Pass(61);
        var asking = (await Info(client))["pendingApprovals"]!.Select(entry => int.Parse(entry.Key)).ToList();
        Assert.Equal(2, asking.Count);
        await client.Ask("alliancePendingAction.php", ("targetUserIds", asking[0]), ("actionType", "approve"));
        await client.Ask("alliancePendingAction.php", ("targetUserIds", asking[1]), ("actionType", "reject"));
        // From here on the alliance takes in whoever asks, which is why the second ruler is a
        // member at once. With the founder and the approved applicant that makes three.
        await client.Ask("allianceSetJoinLimit.php", ("mightLimit", 1), ("levelLimit", 1), ("recurtemode", 1));
        Assert.Equal(1, (await Join(others, band)).Int("selfalliance"));
        Assert.Equal(3, (await Info(client)).Int("allianceInfo", "members"));

        // The second ruler is a plain member and may not appoint anybody, whoever it is.
        Assert.Equal(Constant.ErrorCode.NoOffice, (await Appoint(others, asking[0], 3)).Int("error_code"));
        await Appoint(client, asking[0], 4);
        await Appoint(client, 2, 4);                // one holder: the other steps back
        Assert.Equal("1:1 2:4", string.Join(' ', (await Info(client))["officers"]!.Select(officer => $"{officer.Value.Int("id")}:{officer.Value.Int("type")}")));
        // A leader cannot go while others are in the alliance; he has to hand over first.
        // Afterwards he is a plain member with office 6 and may leave.
        Assert.Equal(1906, (await client.Ask("allianceLeave.php")).Int("error_code"));
        await client.Ask("allianceRemoveMember.php", ("memberId", asking[0]), ("memberOfficerType", 6), ("newOfficerType", 0));
        await client.Ask("allianceNewChancellor.php", ("newChancellorId", 2), ("newChancellorName", ""), ("requestType", 6));
        Assert.Equal((6, 1), (await Office(client), await Office(others)));
        await client.Ask("allianceLeave.php");
        await others.Ask("allianceLeave.php");
        // The second ruler led the alliance but was alone in it, so he could leave too. With its
        // last member gone its name is free, and the same name that was refused as taken can be
        // used again.
        Assert.Equal(0, await Found(client, "Hearth"));         // nobody was left in the first

        // The keys are sorted, so the text does not depend on the order in which the realm sends
        // its notices.
        static async Task<string> Advice(TestClient who) => string.Join(' ', (await who.Ask("updateSeed.php")).Children("chatSales").Select(notice => notice.Key).Order());
    }

    [Fact]
    public async Task FriendshipIsAnsweredAndEnmityIsNot()
    {
        var client = await Ruler();
        await client.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        // Takes one id or several parted by commas, and gives the stances as they are right after
        // the order, before the others have had time to answer.
        async Task<string> Set(string bands, int stance)
        {
            await client.Ask("allianceSetDiplomacies.php", ("allianceSelected", bands), ("diplomacyStatus", stance));
            return await Stances();
        }
        async Task<string> Stances()
        {
            var known = (await Info(client))["diplomaticAlliances"]!;
            // Puts three lists of ids into one text, parted by spaces: friends, enemies, and those
            // who were offered friendship. " 9 7" thus means no friend, 9 an enemy and an offer to
            // 7; two spaces alone mean that all three are empty.
            return string.Join(' ',
                new[] { "friendly", "hostile", "friendlyToThem" }.Select(list => string.Join(',', known[list]!.Select(entry => entry.Value.Int("allianceId")))));
        }
        // Both orders are given within one expression: the pattern matches whatever the first
        // returns, so the second follows and its result is compared. The offer to 7 is still open
        // at this moment, while enmity with 9 holds at once.
        Assert.Equal(" 9 7", await Set("7", 1) is var _ ? await Set("9", 2) : "");
        test.Clock.Pass(61);
        Assert.Equal("7 9 ", await Stances());
        // An offer to an enemy does not end the enmity: 9 stands among the enemies and among those
        // asked, until it agrees.
        Assert.Equal("7 9 9", await Set("9", 1));
        test.Clock.Pass(61);
        Assert.Equal("7 9 9", await Stances());                 // an enemy does not answer
        // Stance 0 takes back everything at once: the friendship with 7, the enmity with 9 and the
        // offer to 9.
        Assert.Equal("  ", await Set("7,9", 0));
    }

    [Fact]
    public async Task TwoFoundersSeeTheSameFriendshipAndEnmity()
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        async Task<int> Found(TestClient who, string name, int city)
        {
            await who.Ask("allianceCreate.php", ("allianceName", name), ("allianceDescription", ""), ("cityId", city), ("languageId", 0));
            return (await Info(who)).Int("allianceInfo", "allianceId");
        }
        var (hearth, harbour) = (await Found(one, "Hearth", 101), await Found(two, "Harbour", 201));
        // Names the lists in which the other founder's alliance stands, as this ruler sees them.
        // An empty text means that neither has a stance towards the other.
        async Task<string> Seen(TestClient who) =>
            string.Join(' ', (await Info(who))["diplomaticAlliances"]!
                .Where(list => list.Value.Any(entry => entry.Value.Int("allianceId") == (who == one ? harbour : hearth)))
                .Select(list => list.Key));
        async Task<(string, string)> Set(TestClient who, int stance)
        {
            await who.Ask("allianceSetDiplomacies.php", ("allianceSelected", who == one ? harbour : hearth), ("diplomacyStatus", stance));
            return (await Seen(one), await Seen(two));
        }
        Assert.Equal(("friendlyToThem", "friendlyToYou"), await Set(one, 1));
        // The same offer once more must not bring a second letter; the next line counts exactly
        // one.
        await Set(one, 1);
        Assert.Single(Letters(2), "An offer of friendship");
        test.Clock.Pass(600);
        Assert.Equal("friendlyToYou", await Seen(two));         // a player decides for himself
        Assert.Equal(("friendly", "friendly"), await Set(two, 1));
        // Enmity needs no consent: one side declares it, and both see it, though they were friends
        // a moment ago. The other side can also end it alone, as the order with stance 0 below
        // shows.
        Assert.Equal(("hostile", "hostile"), await Set(one, 2));
        Assert.Equal("An enemy more", Letters(2)[^1]);
        Assert.Equal(("", ""), await Set(two, 0));
        Assert.DoesNotContain("A friend less", Letters(1));         // he was none
        // Makes them friends again, which takes both sides, so that this time a friendship ends
        // and the letter about it has to come.
        await Set(one, 1);
        await Set(two, 1);
        await Set(two, 0);
        Assert.Equal("A friend less", Letters(1)[^1]);
    }

    /// <summary>
    /// Only letters about requests to join, recognised by their type and not by their subject,
    /// since a player chooses the subject of his request himself.
    /// </summary>
    private List<HashObject> Requests(int ruler) => test.Realm.Do(turn => Mail.Box(turn, ruler, Mail.Inbox).Children()
        .Select(letter => letter.Value).Where(letter => letter.Int("messageType") == (int)Constant.MessageType.AllianceRequestJoin).ToList());

    /// <summary>Of all who don't play one letter tells, until they have their answers. A player's own comes along with his request.</summary>
    [Fact]
    public async Task AnOfficerReadsWhoWantsToJoin()
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        await one.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var band = (await Info(one)).Int("allianceInfo", "allianceId");
        // Nobody asks for anything during these ten hours. The beat lets the realm act by itself,
        // so applicants gather and the letter about them is written without the officer's client.
        for (var hour = 0; hour < 10; hour++)
        {
            test.Clock.Pass(Hour);
            test.Realm.Beat();
        }
        var waiting = (await Info(one))["pendingApprovals"]!.Select(entry => entry.Key).ToList();
        Assert.True(waiting.Count > 30);
        Assert.Contains("Hearth", Assert.Single(Requests(1)).Text("boxContent", "messageBody"), StringComparison.Ordinal);
        // Asks twice on purpose: the second request must not bring a second letter. Skip(1) leaves
        // out the first letter, the one that tells of all the others.
        for (var time = 0; time < 2; time++)
            await two.Ask("allianceJoinRequest.php", ("message", "I would like to"), ("requestToAllianceId", band), ("subject", "Somebody new"));
        var own = Assert.Single(Requests(1).Skip(1));
        Assert.Equal((2, "Somebody new", "I would like to"), (own.Int("fromUserId"), own.Text("subject"), own.Text("boxContent", "messageBody")));

        // Answers everybody at once, the player included. Only then may a new letter tell of those
        // who come in the next hour, which makes three: the first about the others, the player's
        // own, and the new one.
        await one.Ask("alliancePendingAction.php", ("targetUserIds", string.Join(',', waiting.Append("2"))), ("actionType", "reject"));
        test.Clock.Pass(Hour);
        test.Realm.Beat();
        Assert.Equal(3, Requests(1).Count);
    }

    /// <summary>Who has it, who loses it to another, and who follows a leader.</summary>
    [Fact]
    public async Task WhoGetsOrLosesAnOfficeReadsOfIt()
    {
        var (one, _, _) = (await Ruler(), await Ruler("device-two", 2), await Ruler("device-three", 3));
        test.Realm.Do(turn =>
        {
            var band = Charters.Found(turn, "Hearth", "", 1);
            foreach (var ruler in (int[])[1, 2, 3]) Bands.Join(turn, ruler, band, ruler == 1 ? Bands.Leader : Bands.Member);
        });
        // The office has one holder. The second ruler gets it and loses it to the third, so he
        // reads of both; appointing the third again changes nothing and must stay without a
        // letter.
        await Appoint(one, 2, Constant.Alliance.DefenseMinister);
        await Appoint(one, 3, Constant.Alliance.DefenseMinister);
        await Appoint(one, 3, Constant.Alliance.DefenseMinister);       // nothing new
        await one.Ask("allianceNewChancellor.php", ("newChancellorId", 2), ("newChancellorName", ""), ("requestType", 6));
        // Alliance 0 means none, so the Chancellor leaves. The third ruler follows him as holder
        // of an office, and not the founder, who has been a plain member since he handed over.
        test.Realm.Do(turn => Bands.Join(turn, 2, 0));
        // Rulers 1, 2 and 3, each with his letters from the oldest to the newest. The founder's
        // text is empty: he gave his office away himself and needs no letter about it.
        Assert.Equal(["", "the Minister of Defence|no office|the Chancellor", "the Minister of Defence|the Chancellor"], new[] { 1, 2, 3 }.Select(Offices));

        // All these letters share one subject, so the office is found in the body. Single throws
        // if a letter names none of the three or more than one, so an unclear letter fails the
        // test.
        string Offices(int ruler) => string.Join('|', test.Letters("Your office has changed", ruler).Select(letter =>
        {
            Assert.Equal((int)Constant.MessageType.AllianceChangePosition, letter.Int("messageType"));
            var text = letter.Text("boxContent", "messageBody");
            return new[] { "the Minister of Defence", "the Chancellor", "no office" }.Single(office => text.Contains(office, StringComparison.Ordinal));
        }));
    }

    /// <summary>
    /// Goes through asking, being let in and being sent away twice, as a leftover of the first
    /// round could block the second. The third request is turned down, which has a letter of its
    /// own.
    /// </summary>
    [Fact]
    public async Task WhoWasSentAwayMayAskAgain()
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        await one.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var band = (await Info(one)).Int("allianceInfo", "allianceId");
        for (var time = 0; time < 2; time++)
        {
            Assert.Equal(0, (await Join(two, band)).Int("selfalliance"));
            await one.Ask("alliancePendingAction.php", ("targetUserIds", 2), ("actionType", "approve"));
            Assert.Equal(6, await Office(two));
            await one.Ask("allianceRemoveMember.php", ("memberId", 2), ("memberOfficerType", 6), ("newOfficerType", 0));
            Assert.False(_Global.GetBoolean((await Info(two))["inAlliance"]));
        }
        await Join(two, band);
        await one.Ask("alliancePendingAction.php", ("targetUserIds", 2), ("actionType", "reject"));
        // Keeps only the letters about being sent away or turned down; others that reach him on
        // the way, such as a welcome, are not this scene's matter.
        Assert.Equal(["You have been sent away", "You have been sent away", "Not this time"], Letters(2).Where(letter => letter.Contains("away") || letter.Contains("Not")));
    }

    /// <param name="old">His alliance until then: he has read that he will leave it.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    public async Task OnePlayerInvitesAnother(int old)
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        await one.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var band = (await Info(one)).Int("allianceInfo", "allianceId");
        // As the client writes it: lines about the alliance above the longest letter.
        var text = "Alliance: Hearth\r\nLeader: Ruler\r\n" + new string('x', Limits.LongestLetter);
        var sent = await one.Ask("allianceInvites.php",
            ("action", "send"), ("toUserId", 2), ("emailTo", "Ruler2"), ("subject", "Invitation to Hearth"), ("msg", text), ("fromAllianceId", band));
        Assert.Equal(0, sent.Int("error_code"));
        Assert.Contains("Invitation to Hearth", Letters(2));
        // In the second row he is in alliance 7 when he accepts. Accepting must take him out of it
        // and into the new one, without his leaving first.
        if (old > 0) test.Realm.Do(turn => Bands.Join(turn, 2, old));
        await two.Ask("allianceInvites.php", ("action", "accept"), ("fromUserId", 1), ("fromAllianceId", band));
        Assert.Equal((6, band), (await Office(two), (await Info(two)).Int("allianceInfo", "allianceId")));
    }

    [Fact]
    public async Task NoOldInvitationLetsBackInWhoWasSentAway()
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        await one.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var band = (await Info(one)).Int("allianceInfo", "allianceId");
        await one.Ask("allianceInvites.php", ("action", "send"), ("toUserId", 2), ("emailTo", "Ruler2"), ("subject", "Invitation to Hearth"), ("msg", "Come"));
        // He comes in without accepting, so the invitation in his box has not been used when he is
        // removed. Accepting it afterwards must be answered with Gone, or he could undo his
        // removal.
        test.Realm.Do(turn => Recruits.TakeIn(turn, band, 2));
        Assert.Equal(0, (await one.Ask("allianceRemoveMember.php", ("memberId", 2), ("memberOfficerType", 6), ("newOfficerType", 6))).Int("error_code"));
        Assert.Equal(Refusal.Gone, (await two.Ask("allianceInvites.php", ("action", "accept"), ("fromUserId", 1), ("fromAllianceId", band))).Int("error_code"));
    }

    /// <summary>Whoever is not played wants to be needed: no alliance gathers them all, as friends or as members.</summary>
    [Fact]
    public async Task OneAllianceDoesNotGatherThemAll()
    {
        var client = await Ruler();
        await client.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var band = (await Info(client)).Int("allianceInfo", "allianceId");
        Task<HashObject> Befriend(IEnumerable<int> others) => client.Ask("allianceSetDiplomacies.php", ("allianceSelected", string.Join(',', others)), ("diplomacyStatus", 1));
        Task<HashObject> Invite(int ruler) => client.Ask("allianceInvites.php", ("action", "send"), ("toUserId", ruler), ("emailTo", ""), ("subject", "Come"), ("msg", "Come"));
        // Takes 51 rulers who belong to no alliance: 50 are invited, and the last is kept for the
        // invitation that must be refused once the alliance is large.
        var free = test.Realm.Do(turn => Enumerable.Range(Rulers.FirstOther + 1, 20_000).Where(id => Rulers.Find(turn, id) is { Band: 0 }).Take(51).ToList());
        await Befriend(Enumerable.Range(1, 30));
        // Sending succeeds for all 50, since the alliance is still small at that time. Whether
        // they come is decided later, as the clock moves on.
        foreach (var ruler in free.Take(50)) Assert.Equal(0, (await Invite(ruler)).Int("error_code"));
        test.Clock.Pass(61);
        var (friends, members) = test.Realm.Do(turn => (Bands.Ids(turn).Count(other => Bands.Stance(turn, band, other) == Bands.Friendly), Bands.Members(turn, band).Count));
        // Of 30 alliances asked 10 become friends, and the members stop at 40 with the founder
        // counted, though 50 rulers were invited.
        Assert.Equal((10, 40), (friends, members));
        // At these limits the request itself is refused. Alliance 99 was not among the 30 asked
        // before, so the refusal is about the number of friends and not about an older offer.
        Assert.Equal((Constant.ErrorCode.HasFriends, Constant.ErrorCode.IsLarge), ((await Befriend([99])).Int("error_code"), (await Invite(free[50])).Int("error_code")));
    }

    /// <summary>
    /// There are two ways to want no invitations, blocking the sender or a setting that holds for
    /// everybody. Both must give the sender the same answer and leave the letter out of the box.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoWantsNoInvitationsGetsNone(bool blocks)
    {
        var (one, _) = (await Ruler(), await Ruler("device-two", 2));
        await one.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        test.Realm.Do(turn =>
        {
            if (blocks) Ignores.Block(turn, turn.Player(2)!, 1);
            else turn.Player(2)!.Seed.Set(1, "playerSettings", "s2");
        });
        var sent = await one.Ask("allianceInvites.php", ("action", "send"), ("toUserId", 2), ("emailTo", "Ruler2"), ("subject", "Invitation to Hearth"), ("msg", "Come"));
        Assert.Equal(Constant.ErrorCode.TakesNoMail, sent.Int("error_code"));
        Assert.DoesNotContain("Invitation to Hearth", Letters(2));
    }

    [Fact]
    public async Task MembersTalkOnTheWall()
    {
        var client = await Ruler();
        await Join(client, Band(open: true));
        async Task<List<HashObject>> Wall() => [.. (await client.Ask("alliancewall.php", ("type", "view")))["messages"]!.Select(entry => entry.Value)];
        var first = await Wall();
        Assert.Equal((6, 2), (first.Count, first[^1].Int("type")));
        var id = (await client.Ask("alliancewall.php", ("type", "post"), ("message", "Hello"))).Int("messageId");
        // Gives the others time to write something, too: 6 entries, his own and one more make 8.
        test.Clock.Pass(61);
        var then = await Wall();
        // His own entry is the third from the end, and he may delete it, as the delete mark tells
        // the client.
        Assert.Equal((id, "Hello", 1, true), (then[^3].Int("messageId"), then[^3].Text("message"), then[^3].Int("userId"), _Global.GetBoolean(then[^3]["delete"])));
        Assert.Equal(8, then.Count);
        // The first entry is somebody else's, and he is a plain member, so he may not delete it.
        // Nor may he change the text of the wall, which the last line tries.
        Assert.Equal(Constant.ErrorCode.NoOffice, (await client.Ask("alliancewall.php", ("type", "delete"), ("messageId", then[0].Int("messageId")))).Int("error_code"));
        await client.Ask("alliancewall.php", ("type", "delete"), ("messageId", id));
        Assert.Equal(7, (await Wall()).Count);
        Assert.Equal(Constant.ErrorCode.NoOffice, (await client.Ask("alliancewall.php", ("type", "modify"), ("message", "Mine"), ("messageId", 0))).Int("error_code"));
    }

    /// <summary>
    /// The leader of alliance 8 is nobody who plays here. Only an officer may ask for his place: in
    /// the first round of the loop, as a plain member, he is offered nothing, and in the second,
    /// with office 3, both the leader's profile and the greeting tell him.
    /// </summary>
    [Fact]
    public async Task ALeaderWhoStaysAwayLosesHisOffice()
    {
        var client = await Ruler();
        async Task<int> Greeting() => (await client.Ask("getSeed.php")).Int("seed", "impeachNotice");
        Assert.Equal(0, await Greeting());
        foreach (var office in (int[])[Bands.Member, 3])
        {
            test.Realm.Do(turn => Bands.Join(turn, 1, 8, office));
            var leader = (await Info(client)).Int("allianceInfo", "leaderId");
            var told = (await client.Ask("getUserGeneralInfo.php", ("uid", leader))).At("userInfo", "a0")!;
            Assert.Equal((office == 3, office == 3 ? 1 : 0), (_Global.GetBoolean(told["canBeImpeached"]), await Greeting()));
        }
        await client.Ask("addInpeachChancellor.php");
        // Just over the ten minutes in which the leader could have answered. After that the one
        // who asked leads, and the notice is gone.
        test.Clock.Pass(601);
        Assert.Equal((1, 0), (await Office(client), await Greeting()));
        Assert.Equal(1, (await Info(client)).Int("allianceInfo", "leaderId"));
    }

    /// <summary>Else nobody could ask for ten minutes, and the one who is gone would have the lead when he comes back.</summary>
    [Fact]
    public async Task WhoLeavesDoesNotWantTheLeadAnyMore()
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in (int[])[1, 2]) Bands.Join(turn, ruler, 8, Constant.Alliance.Officer);
        });
        await one.Ask("addInpeachChancellor.php");
        test.Clock.Pass(300);
        await one.Ask("allianceLeave.php");
        // He is back as a plain member, 300 seconds after asking. Had his claim outlived his
        // leaving, it would still have 300 seconds to run.
        test.Realm.Do(turn => Bands.Join(turn, 1, 8));
        var (asked, now) = (await two.Ask("addInpeachChancellor.php"), test.Realm.Now);
        // The second ruler gets the full time, counted from his own request. The test clock moves
        // only when told to, so reading the time after the answer gives the moment of the request.
        Assert.Equal(Offices.TimeToAnswer, asked.Long("impeachTime") - now);
        test.Clock.Pass(601);
        Assert.Equal((Bands.Member, Bands.Leader), (await Office(one), await Office(two)));
    }

    /// <summary>His founder has raised nobody and plays no more: else nobody could ever let others in, learn, or lead, and who leaves loses his points.</summary>
    [Theory]
    [InlineData(9, false, Bands.Member)]
    [InlineData(11, false, Constant.Alliance.Officer)]
    [InlineData(11, true, Bands.Member)]       // an officer is there who can ask for the lead
    [InlineData(11, false, Bands.Member, true)]     // a stranger would take over the alliance within ten minutes
    public async Task WhoGivesRisesWhereNobodyLeadsAnyMore(int days, bool hasOfficer, int office, bool isNew = false)
    {
        var (_, client) = (await Ruler(), await Ruler("device-two", 2));
        var third = await test.Ruler("device-three");
        test.Realm.Do(turn =>
        {
            var band = Charters.Found(turn, "Left Alone", "", 1);
            Bands.Join(turn, 1, band, Bands.Leader);
            if (!isNew) Bands.Join(turn, 2, band);
            Bands.Join(turn, 3, band, hasOfficer ? Constant.Alliance.Officer : Bands.Member);
        });
        test.Clock.Pass(days * Day);
        // Keeps the third ruler among those who play. Only the founder has been away for all these
        // days, so the row with an officer is about one who is really there.
        await third.Ask("updateSeed.php");
        test.Realm.Do(turn =>
        {
            // The newcomer joins only after the days have passed, while in the other rows he has
            // been a member all the time. That is the only difference between the second row and
            // the last.
            if (isNew) Bands.Join(turn, 2, Bands.Of(turn, 1).Band);
            new City(turn.Player(2)!, 201).Give(City.Wood, 1_000_000);
            // Far more than the 300 that brought office 2 in the scene about gifts, so that it is
            // not for lack of gifts if he stays a plain member here.
            turn.Player(2)!.Own.Set(500, "gifts", "given");
        });
        Assert.NotNull(await Give(client, new() { cid = 201, wood = 20_000 }));
        Assert.Equal(office, await Office(client));
    }

    [Fact]
    public async Task SkillsCostTheAlliancesPoints()
    {
        var client = await Ruler();
        test.Realm.Do(turn => Bands.Join(turn, 1, 7, 3));
        var before = (await Info(client)).Long("allianceInfo", "eap");
        async Task<long> Learn(int level) =>
            (await client.Send("allianceSkillUpgrade.php", new PBMsgReqAllianceSkillUpgrade { allianceId = 7, skillId = 1, skillNextLevel = level }.ToBytes())).Number(2);
        // Learning is refused while the field of the war is open, so the scene first moves the
        // clock, minute by minute, until it is closed.
        WaitFor(isOpen: false);
        await Learn(1);
        // The same level once more must cost nothing: 500 points are gone after both orders, not
        // 1000, and the skill stands at level 1.
        await Learn(1);
        Assert.Equal(before - 500, (await Info(client)).Long("allianceInfo", "eap"));
        var skills = PBMessage.FromBytes<PBMsgAllianceSkillInfo>((await client.Send("allianceSkillInfo.php", new PBMsgReqAllianceSkillInfo { allianceId = 7 }.ToBytes())).Bytes(4));
        Assert.Equal(1, skills.skillList.Find(skill => skill.skillId == 1)!.skillLevel);
        WaitFor(isOpen: true);
        // Level 2 would be the next in turn, so the refusal comes from the open field and not from
        // a skipped level.
        Assert.Equal(4351, await Learn(2));

        // The field of the war.
        void WaitFor(bool isOpen)
        {
            while (test.Realm.Do(turn => War.Times(turn, 1).IsOpen(turn.Now)) != isOpen) test.Clock.Pass(60);
        }
    }

    /// <summary>
    /// Both kinds reach the members. With "alliancesys" the letter bears the alliance's name and
    /// type 2; with "allianceall" it is an ordinary letter of the sender, with type 0 and no such
    /// name.
    /// </summary>
    [Theory]
    [InlineData("alliancesys", true)]
    [InlineData("allianceall", false)]
    public async Task AnOfficerWritesInTheAlliancesName(string type, bool isOfficial)
    {
        var (one, _) = (await Ruler(), await Ruler("device-two", 2));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in (int[])[1, 2]) Bands.Join(turn, ruler, 7, 3);
        });
        await one.Ask("sendMessage.php", ("toIds", 7), ("tileId", ""), ("subject", "Tonight"), ("message", "At the ford"), ("type", type));
        var name = Names.OfBand(7);
        var got = Assert.Single(test.Letters("Tonight", 2));
        Assert.Equal(isOfficial ? (2, name) : (0, ""), (got.Int("messageType"), got.Text("allianceName")));
        // The sender keeps a single copy, however many receive the letter. It shows the alliance's
        // name as the addressee and 0 where a single ruler's id would stand.
        var kept = Assert.Single(test.Realm.Do(turn => Mail.Box(turn, 1, Mail.Outbox).Children().Select(letter => letter.Value).ToList()));
        Assert.Equal((name, "Tonight", 0), (kept.Text("displayName"), kept.Text("subject"), kept.Int("toUserId")));
    }

    [Fact]
    public async Task TheBestMemberHasHisMarkInTheChat()
    {
        var (one, two) = (await Ruler(), await Ruler("device-two", 2));
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, 7, Bands.Leader);
            Bands.Join(turn, 2, 7);
        });
        // Sets the mark without touching the office, which is why this request is written out here
        // instead of using Appoint.
        await one.Ask("alliancePosition.php", ("memberId", 2), ("newOfficerType", 0), ("mvp", 1));
        var news = await one.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", -1), ("curNewest2", -1), ("curNewest3", -1), ("curNewest5", -1), ("sid", 1));
        Assert.Equal(["2"], news.Children("data", "mvp", "dat").Select(best => best.Value.Text()));
        Assert.Equal((0, 1), (await Mark(one), await Mark(two)));

        // Lets the ruler say something in the chat and reads from the answer whether his own line
        // bears the mark.
        static async Task<int> Mark(TestClient who) => (await who.Ask("sendChat.php", ("ctype", 2), ("comment", "Hello"), ("nm", ""), ("name", ""), ("lang", "en"),
            ("additionalInfo", ""), ("ctypeId", 1), ("sid", 1))).Int("allianceOfficer", "mvp");
    }

    [Fact]
    public async Task LettersReachOneMemberOrAllOrTheOfficers()
    {
        var (one, two, three) = (await Ruler(), await Ruler("device-two", 2), await Ruler("device-three", 3));
        test.Realm.Do(turn =>
        {
            // Two officers and a plain member, the fewest with which one can tell a letter to all
            // from a letter to the officers.
            foreach (var (ruler, post) in new[] { (1, 3), (2, 3), (3, 6) }) Bands.Join(turn, ruler, 7, post);
        });
        async Task<int> Send(TestClient from, string type, int to) =>
            (await from.Ask("sendMessage.php", ("toIds", to), ("tileId", ""), ("subject", type), ("message", "Tonight at the ford"), ("type", type))).Int("error_code");
        // A member may write to everybody but not to the officers alone, and a letter to a ruler
        // who does not exist gets 400. The type is also the subject, so the boxes show below which
        // letter went where.
        Assert.Equal((0, 0, 0, Constant.ErrorCode.NoOffice, 400),
            (await Send(one, "user", 3), await Send(three, "allianceall", 7), await Send(one, "alliance", 7), await Send(three, "alliance", 7), await Send(one, "user", 77777)));
        // By ruler: the first has the member's letter to all but not his own to the officers; the
        // second, an officer, has both; the third has only the one addressed to him. Letters
        // without a player as sender are left out.
        test.Realm.Do(turn => Assert.Equal("allianceall|allianceall alliance|user",
            string.Join('|',
                new[] { 1, 2,
                    3 }.Select(ruler => string.Join(' ',
                        Mail.Box(turn, ruler, "inbox").Children().Where(letter => letter.Value.Int("fromUserId") > 0).Select(letter => letter.Value.Text("subject")))))));
    }
}
