using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What a ruler has fought for with his alliance when his two worlds become one.</summary>
public sealed class MergePrizesTests : IDisposable
{
    private const int Band = 191;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private static async Task Enter(TestClient client, int world = 0)
    {
        client.World = "";
        await client.Ask("getServerTime.php");
        client.World = _Global.GetString((await client.Ask("signup.php", world > 0 ? [("worldid", world)] : [])).At("worldid", "a0"));
    }

    private void PassTo(long second)
    {
        test.Clock.Pass(second - test.Realm.Now);
        test.Realm.Beat();
    }

    private List<string> Letters() => test.Realm.Worlds.At(Merges.New).Do(turn =>
        Mail.Box(turn, 1, Mail.Inbox).Children().Select(letter => letter.Value.Text("subject")).ToList());

    /// <summary>He has not left it by himself. Whichever of his rulers lives on, the prizes come to him by letter.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task HeHasPartInThePrizesOfHisAlliance(int kept)
    {
        var ruler = await test.Ruler();
        await test.Ruler("device-two");
        PassTo(test.Realm.Do(turn => Tournament.Of(turn).Round.RewardEnd) + 1);
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Band);
            Bands.Join(turn, 2, Band);
        });
        PassTo(test.Realm.Do(turn => Tournament.Of(turn).Round.Start) + 1);
        test.Realm.Do(turn =>
        {
            Tournament.Of(turn).Give(2, 1_000_000);
            RulerScores.Earn(turn.Player(1)!, Band, WarStandings.Of(turn).Number * WarStandings.WarsInSeason, 6000);
            SeasonLeagues.Expect(turn, 1);
        });
        var (tournament, season) = test.Realm.Do(turn =>
            (Tournament.Of(turn).Round.End, WarCalendar.Of(turn, WarCalendar.East, (WarStandings.Of(turn).Number + 1) * WarStandings.WarsInSeason).Prepare));
        await Enter(ruler, 2);
        await Enter(ruler, 1);
        test.Change(player => Merges.Choose(player.Own[Merges.Plan]!, kept, test.Realm.Now));
        test.Clock.Pass(Hour + 31);
        await Enter(ruler);
        Assert.Equal("4", ruler.World);
        // An alliance of the new world may have the number of the old one: it pays nobody for wars of another world.
        test.Realm.Worlds.At(Merges.New).Do(turn =>
        {
            Bands.Join(turn, 1, Band);
            SeasonLeagues.Expect(turn, 1);
        });
        foreach (var (end, subject) in new[] { (tournament, TournamentLife.PrizesSubject), (season, "The season's prize") }.OrderBy(prize => prize.Item1))
        {
            PassTo(end + 60);
            await Enter(ruler);
            await ruler.Ask("updateSeed.php");
            Assert.Single(Letters(), subject);
        }
        Assert.False(test.Realm.Worlds.At(Merges.New).Do(turn => Ledger.Waits(turn, 1, "season prize")));
    }
}
