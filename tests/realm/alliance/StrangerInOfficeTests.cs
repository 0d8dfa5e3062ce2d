using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Two who play in an alliance whose leader doesn't. The second has come a minute ago, and has an office for what he gives.</summary>
public sealed class StrangerInOfficeTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>Of all that offices allow nothing is left that harms who was there before, and all that helps.</summary>
    [Fact]
    public async Task HasNoPowerOverWhoWasThereBefore()
    {
        var (old, stranger, band) = await Meet();
        var words = (await old.Ask("alliancewall.php", ("type", "post"), ("message", "My plan for the war"))).Int("messageId");
        var applicant = test.Realm.Do(turn =>
        {
            var free = Enumerable.Range(Rulers.FirstOther + 1, 20_000).First(id => Rulers.Find(turn, id) is { Band: 0 });
            Recruits.Pending(turn, band).Set(turn.Now, $"{free}");
            return free;
        });
        var friend = test.Realm.Do(turn => Bands.Members(turn, band).First(member => !Rulers.IsPlayer(member) && Bands.Of(turn, member).Post == Bands.Member));
        const int Minister = Constant.Alliance.DefenseMinister, Second = Constant.Alliance.ViceChancellor;
        var harmful = new (int OldIs, string Order, (string, object)[] Form)[]
        {
            (Minister, "allianceRemoveMember.php", [("memberId", 1)]),
            (Minister, "allianceRemoveMember.php", [("memberId", friend)]),
            (Minister, "alliancewall.php", [("type", "delete"), ("messageId", words)]),
            (Minister, "addInpeachChancellor.php", []),
            (Minister, "alliancePosition.php", [("memberId", 1), ("newOfficerType", Bands.Member), ("mvp", 0)]),
            (Minister, "alliancePosition.php", [("memberId", friend), ("newOfficerType", Minister), ("mvp", 0)]),      // he would step back
            (Second, "alliancePosition.php", [("memberId", 2), ("newOfficerType", 0), ("mvp", 1)]),
            (Second, "changeAllianceDescription.php", [("allianceId", band), ("description", "Mine"), ("strtype", 0)]),
            (Second, "alliancewall.php", [("type", "modify"), ("messageId", 0), ("message", "Mine")]),
            (Second, "allianceSetDiplomacies.php", [("allianceSelected", band == 1 ? 2 : 1), ("diplomacyStatus", Bands.Hostile)]),
            (Second, "alliancePendingAction.php", [("targetUserIds", applicant), ("actionType", "reject")]),
            (Second, "allianceEmblems.php", [("type", "save"), ("banner", "8A1F2B")]),
        };
        foreach (var (office, order, form) in harmful)
        {
            test.Realm.Do(turn => Bands.Join(turn, 1, band, office));
            Assert.Equal((order, Constant.ErrorCode.NoOffice), (order, (await stranger.Ask(order, form)).Int("error_code")));
        }
        Assert.Equal([1, 2, 6, 9, 10, 11, 13, 14, 16, 18], await Rights(stranger));
        test.Clock.Pass(60);
        test.Realm.Do(turn => Bands.Join(turn, applicant, band));
        Assert.Equal(0, (await stranger.Ask("allianceRemoveMember.php", ("memberId", applicant))).Int("error_code"));       // who has come after him
        Assert.Equal(0, (await stranger.Ask("alliancePosition.php", ("memberId", friend), ("newOfficerType", 3), ("mvp", 0))).Int("error_code"));

        // Of the alliance's points he spends as many as he has brought.
        while (test.Realm.Do(turn => War.Times(turn, 2).IsOpen(turn.Now))) test.Clock.Pass(60);
        Assert.Equal((0, Constant.ErrorCode.OthersPoints), (await Learn(1), await Learn(2)));

        // Whoever was there before has stayed away for long.
        test.Realm.Do(turn => turn.Player(1)!.LastSeen = turn.Now - Offices.Away);
        Assert.Contains((int)BandRight.Notice, await Rights(stranger));
        Assert.Equal(0, await Learn(2));
        Assert.Equal(0, (await stranger.Ask("allianceRemoveMember.php", ("memberId", friend))).Int("error_code"));

        // The other way round it is as it was.
        test.Realm.Do(turn => Bands.Join(turn, 1, band, 2));
        Assert.Equal(0, (await old.Ask("addInpeachChancellor.php")).Int("error_code"));
        test.Clock.Pass(Offices.TimeToAnswer + 1);
        test.Realm.Beat();
        Assert.Equal(0, (await old.Ask("allianceRemoveMember.php", ("memberId", 2))).Int("error_code"));

        async Task<long> Learn(int level) =>
            (await stranger.Send("allianceSkillUpgrade.php", new PBMsgReqAllianceSkillUpgrade { allianceId = band, skillId = 1, skillNextLevel = level }.ToBytes())).Number(2);
    }

    /// <summary>Of two friends the younger has an office, and the elder none, or one without a say in such things: else nobody had it.</summary>
    [Theory]
    [InlineData(Bands.Member, true)]
    [InlineData(Constant.Alliance.DefenseMinister, true)]
    [InlineData(Constant.Alliance.ViceChancellor, false)]
    public async Task DecidesForAllWhereNobodyElseCould(int elder, bool may)
    {
        var (_, younger, band) = await Meet();
        test.Realm.Do(turn => Bands.Join(turn, 1, band, elder));
        var refused = (await younger.Ask("changeAllianceDescription.php", ("allianceId", band), ("description", "Ours"), ("strtype", 0))).Int("error_code");
        var rights = (await Rights(younger)).ToList();
        Assert.Equal((may, may, false), (refused == 0, rights.Contains((int)BandRight.Notice), rights.Contains((int)BandRight.Impeach)));
    }

    private static async Task<IEnumerable<int>> Rights(TestClient ruler) =>
        (await ruler.Ask("getSeed.php")).Children("seed", "alliancePermission", "2").Select(right => right.Value.Int());

    /// <summary>Two who give more than he would push him out of his seat, and send him away.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(11, false)]     // he has been away for so many days
    public async Task WhoWasThereBeforeKeepsHisSeat(int days, bool keeps)
    {
        var (old, stranger, band) = await Meet(gives: false);
        await test.Ruler("device-three");
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, band, Constant.Alliance.ViceChancellor);
            Bands.Join(turn, 3, band, Constant.Alliance.ViceChancellor);
            foreach (var other in Bands.Members(turn, band).Where(other => !Rulers.IsPlayer(other) && Bands.Of(turn, other).Post == 2)) Bands.Join(turn, other, band);
            turn.Player(3)!.Own.Set(9_000, "gifts", "given");
            turn.Player(1)!.LastSeen -= days * Day;
        });
        await Give(stranger);
        Assert.Equal(keeps ? (2, 3) : (3, 2), test.Realm.Do(turn => (Bands.Of(turn, 1).Post, Bands.Of(turn, 2).Post)));
    }

    /// <summary>An alliance whose leader has been away for long, a player who has been there for a day, and one who has just come.</summary>
    private async Task<(TestClient Old, TestClient Stranger, int Band)> Meet(bool gives = true)
    {
        var (old, stranger) = (await test.Ruler(), await test.Ruler("device-two"));
        var band = test.Realm.Do(turn =>
        {
            var band = Enumerable.Range(1, Bands.Count)
                .First(band => Bands.Find(turn, band) is { Leader: > 0 and var leader } && Offices.MayFall(turn, Rulers.Find(turn, leader)!));
            Bands.Join(turn, 1, band);
            new Construction(turn.Realm, turn.Player(2)!.City(201)).Finish(12, Constant.Building.EMBASSY, 1, "x");
            for (var good = 0; good < 5; good++) turn.Player(2)!.City(201).Give(good, 300_000);
            return band;
        });
        test.Clock.Pass(Day);
        await old.Ask("updateSeed.php");
        test.Realm.Do(turn => Bands.Join(turn, 2, band));
        if (gives)
        {
            await Give(stranger);
            Assert.Equal(2, test.Realm.Do(turn => Bands.Of(turn, 2).Post));
        }
        return (old, stranger, band);
    }

    private static Task Give(TestClient stranger) =>
        stranger.Send("allianceDonate.php", new PBMsgReqAllianceDonate { cid = 201, wood = 250_000, food = 250_000 }.ToBytes());

    /// <summary>The realm writes these letters, so nobody can block them.</summary>
    [Fact]
    public async Task OfEnemiesAndFriendsByTurnsAFewLettersTell()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var (own, other) = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Charters.Found(turn, "Quiet", "", 0), Bands.Leader);
            Bands.Join(turn, 2, Charters.Found(turn, "Loud", "", 0), Bands.Leader);
            return (Bands.Of(turn, 1).Band, Bands.Of(turn, 2).Band);
        });
        for (var i = 0; i < 30; i++)
        {
            var told = await two.Ask("allianceSetDiplomacies.php", ("allianceSelected", own), ("diplomacyStatus", i % 2 == 0 ? Bands.Hostile : Bands.Neutral));
            Assert.Equal(0, told.Int("error_code"));
        }
        Assert.Equal((3, Bands.Neutral), (test.Letters("An enemy more").Count, test.Realm.Do(turn => Bands.Stance(turn, own, other))));
    }
}
