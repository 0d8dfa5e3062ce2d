/*
 * Takes the museum's list of offers from the realm and claims each one through
 * claimEventReward.php. For every offer the test goes through refusal without pieces, refusal of a
 * wrong pick, a good claim, and claims up to the limit. The order matters, because each step
 * leaves the stock that the next one starts from.
 */
namespace Highmarch.Realm.Tests;

/// <summary>The museum's exchanges.</summary>
public sealed class MuseumTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task PiecesAreTakenAndALimitHolds()
    {
        var ruler = await test.Ruler();
        test.Player.Seed.Set(new[] { "20", "7", "12", "x" }, "buildings", "city101", "pos12");
        var offers = (await ruler.Ask("getRoundTowerEvents.php")).Children("data", "events").Select(offer => offer.Value).ToList();
        Assert.Equal(3 + 2, offers[0].Int("rewardLimit"));       // by the museum's level
        foreach (var offer in offers)
        {
            var (id, item, any) = (offer.Int("eventId"), offer.Int("rewardItemId"), offer.Int("type") == 1);
            var asked = offer.Children("exchangings").Select(piece => (Id: piece.Value.Int("crestId"), Count: piece.Value.Int("amount"))).ToList();
            // An offer of type 1 wants one of its pieces, and the claim must name it; here the
            // last is picked. Other offers take all pieces and expect 0.
            var picked = any ? asked[^1].Id : 0;
            foreach (var (piece, _) in asked) test.Player.GiveItem(piece, -test.Player.Items(piece));
            Assert.NotEqual(0, await Claim(id, picked));                                // without pieces
            foreach (var (piece, count) in asked) test.Player.GiveItem(piece, 20 * count);
            Assert.NotEqual(0, await Claim(id, any ? 0 : asked[0].Id));                 // a pick where none is asked for, or none
            var (before, pieces) = (test.Player.Items(item), asked.Select(piece => test.Player.Items(piece.Id)).ToList());
            Assert.Equal(0, await Claim(id, picked));
            Assert.Equal(before + offer.Int("rewardItemAmount"), test.Player.Items(item));
            // With 40 and 60 pieces in stock and 2 and 3 asked, picking the second leaves 40 and
            // 57; an offer that takes all leaves 38 and 57.
            Assert.Equal(asked.Select((piece, i) => pieces[i] - (!any || piece.Id == picked ? piece.Count : 0)), asked.Select(piece => test.Player.Items(piece.Id)));
            // Starts at 1, because one claim has already succeeded above.
            for (var i = 1; i < offer.Int("rewardLimit"); i++) Assert.Equal(0, await Claim(id, picked));
            // An offer with limit 0 has no last claim to be refused, so it is left out here.
            if (offer.Int("rewardLimit") > 0) Assert.NotEqual(0, await Claim(id, picked));
        }

        async Task<int> Claim(int id, int piece) => (await ruler.Ask("claimEventReward.php", ("eventId", id), ("crestId", piece), ("claimCount", 1))).Int("error_code");
    }
}
