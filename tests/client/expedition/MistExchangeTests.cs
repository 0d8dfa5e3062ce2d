/*
 * Claims an exchange three times at once against a scripted server and checks the bag and the
 * event, which has to come from a list that was fetched and settled before the claim.
 */
namespace Highmarch.Client.Tests;

/// <summary>What a claim at the expedition's exchange does to the bag.</summary>
public sealed class MistExchangeTests : NewsTest
{
    /// <summary>
    /// Enough for three claims: 3 × 30 leaves 10 of 4702, and 3 × 1 leaves 1 of 4710.
    /// </summary>
    public MistExchangeTests() => Grow("""{"items": {"i4702": 100, "i4710": 4}}""");

    [Theory]
    [InlineData(0, 0, 10, 1)]           // all pieces, three times
    [InlineData(1, 4702, 10, 4)]        // only the picked one
    [InlineData(1, 4710, 100, 1)]
    public void AClaimOfThreeTakesThreeTimesThePieces(int type, int piece, long coins, long marks)
    {
        Server.Answer = request => request.Contains("claimExpedition") ? """{"ok": true, "reward": {"4701": 3}, "claimCount": 3}""" : $$"""
            {"ok": true, "data": {"events": [{"eventId": 9001, "type": {{type}}, "rewardItemId": 4701, "rewardItemAmount": 1, "rewardLimit": 5, "rewardCount": 2, "batchReward": 1, "unlockStatus": true,
                "exchangings": [{"crestId": 4702, "amount": 30}, {"crestId": 4710, "amount": 1}] }] } }
            """;
        var (museum, done) = (Museum.Instance, false);
        museum.GetMistExpeditionMenuArtifacts(null);
        Settle();
        museum.ClaimMistExpedition(museum.GetMistExpeditionMenuById(9001)!, piece, 3, () => done = true);
        Settle();
        Assert.Equal((true, 3, coins, marks), (done, Has(4701), Has(4702), Has(4710)));
        // Two claims were counted before, so three more reach the rewardLimit: 2 + 3 = 5, and
        // nothing further can be claimed.
        Assert.Equal((5, false), (museum.GetMistExpeditionMenuById(9001)!.changedQuantity, museum.GetMistExpeditionMenuById(9001)!.canClaim));
    }
}
