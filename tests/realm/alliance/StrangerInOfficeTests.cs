using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Two who play in an alliance whose leader doesn't. The second has come a minute ago, and has an office for what he gives.</summary>
public sealed class StrangerInOfficeTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task HasNoPowerOverWhoWasThereBefore()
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
        var words = (await old.Ask("alliancewall.php", ("type", "post"), ("message", "My plan for the war"))).Int("messageId");
        test.Clock.Pass(Day);
        test.Realm.Do(turn => Bands.Join(turn, 2, band));
        await stranger.Send("allianceDonate.php", new PBMsgReqAllianceDonate { cid = 201, wood = 250_000, food = 250_000 }.ToBytes());
        Assert.Equal(2, test.Realm.Do(turn => Bands.Of(turn, 2).Post));
        foreach (var (order, form) in new (string, (string, object)[])[]
        {
            ("allianceRemoveMember.php", [("memberId", 1)]), ("alliancewall.php", [("type", "delete"), ("messageId", words)]), ("addInpeachChancellor.php", []),
        })
            Assert.Equal((order, Constant.ErrorCode.NoOffice), (order, (await stranger.Ask(order, form)).Int("error_code")));

        // The other way round it is as it was.
        test.Realm.Do(turn => Bands.Join(turn, 1, band, 2));
        Assert.Equal(0, (await old.Ask("addInpeachChancellor.php")).Int("error_code"));
        test.Clock.Pass(Offices.TimeToAnswer + 1);
        test.Realm.Beat();
        Assert.Equal(0, (await old.Ask("allianceRemoveMember.php", ("memberId", 2))).Int("error_code"));
    }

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
