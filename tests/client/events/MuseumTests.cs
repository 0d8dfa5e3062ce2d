/*
 * Checks how pieces in the bag turn into claims: how often an offer can be had, what a claim takes
 * and gives, and how offers are ordered. The constructor fills the bag with 7, 3 and 2 pieces, and
 * the expected numbers rest on these. Offer builds an offer from pairs of piece and amount, and
 * Fetch brings offers through the server into the shared Museum.
 */
namespace Highmarch.Client.Tests;

/// <summary>What can be had for pieces, and what a claim does to the bag.</summary>
public sealed class MuseumTests : NewsTest
{
    private static Museum Museum => Museum.Instance;

    public MuseumTests() => Grow("""{"items": {"i20410": 7, "i20411": 3, "i20412": 2}}""");

    /// <summary>
    /// The text in more is put in raw after the list of pieces, so it has to begin with a comma.
    /// </summary>
    private static HashObject Offer(string more, params string[] pieces) => JSONParse.ParseStatic($$"""
        {"eventId": 1, "rewardItemId": 9, "rewardItemAmount": 2, "endUnixtime": 1000, "exchangings": [{{string.Join(',', pieces.Select(it => it.Split(':')).Select(it => $$"""{"crestId": {{it[0]}}, "amount": {{it[1]}}}"""))}}]{{more}}}
        """)!;

    /// <summary>
    /// The scarcest piece decides: 7/2 and 3/1 both give 3, but 3/4 gives 0. With type 1 the best
    /// one does: 3, 0 and 2 give 3. A limit that is reached forbids the claim, though the count
    /// stays 7.
    /// </summary>
    [Theory]
    [InlineData("", "20410:2 20411:1", 3, true)]
    [InlineData("", "20410:2 20411:4", 0, false)]
    [InlineData("", "20410:0", 0, true)]
    [InlineData("", "20410:-1", -7, true)]
    [InlineData("", "", int.MaxValue, true)]
    [InlineData(""", "type": 1""", "20410:2 20411:4 20412:1", 3, true)]                  // any one: the most plentiful
    [InlineData(""", "rewardLimit": 5, "rewardCount": 5""", "20410:1", 7, false)]        // had as often as it can be
    public void PiecesTellHowOftenItCanBeHad(string more, string pieces, long count, bool canClaim)
    {
        var offer = new EventEntity();
        Assert.True(offer.initEvent(Offer(more, pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries))));
        // The offer ends 60 seconds before its endUnixtime of 1000.
        Assert.Equal((count, canClaim, 940), (Museum.ComputeClaimCount(offer), offer.canClaim, offer.endTime));
    }

    [Fact]
    public void ThePickedPieceCounts()
    {
        var offer = new EventEntity();
        offer.initEvent(Offer(""", "type": 1""", "20410:2", "20411:1", "20412:1"));
        Assert.Equal((3, 3, 2), (Museum.ComputeClaimCount(offer, 20410), Museum.ComputeClaimCount(offer, 20411), Museum.ComputeClaimCount(offer, 20412)));
    }

    /// <summary>
    /// First row: 7 - 2 = 5, and 3 - 4 stops at 0. Second row: 7 - 2 * 2 = 3, and 20411 keeps its
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 5, 0)]          // all pieces, never below nothing
    [InlineData(20410, 2, 3, 3)]      // only the picked one
    public void AClaimTakesPieces(int piece, int count, long first, long second)
    {
        Fetch(Offer("", "20410:2", "20411:4"));
        Museum.ClaimEvent(1, piece, count, null);
        Settle();
        Assert.Equal((2 * count, first, second), ((int)Has(9), Has(20410), Has(20411)));
        Assert.Equal(count, Museum.GetEventById(1)!.changedQuantity);
    }

    private void Fetch(params HashObject[] offers)
    {
        // Stays in place after the fetch, so a claim that follows is answered with ok as well.
        Server.Answer = _ => $$"""{"ok": true, "data": {"events": [{{string.Join(',', offers.Select(offer => offer.ToString()))}}]} }""";
        Museum.GetEvents(null);
        Settle();
    }

    [Fact]
    public void WhatCanBeHadStandsFirst()
    {
        // Offer 3 wants one piece and stands before 1, which wants 99; yet both have priority 0
        // and so stand before 2, which could be had.
        Fetch(Named(1, 0, 99), Named(2, 7, 1), Named(3, 0, 1), Named(4, 5, 99));
        Assert.Equal([3, 1, 2, 4], Museum.getOrderedEvents!.Select(offer => offer.id));
        Assert.Equal(4, Museum.eventNum);
        Museum.updateEvent(new(0));
        Assert.False(Museum.HasEvent);

        static HashObject Named(int id, int priority, int amount) =>
            JSONParse.ParseStatic($$"""{"eventId": {{id}}, "priority": {{priority}}, "rewardItemId": 9, "exchangings": [{"crestId": 20410, "amount": {{amount}} }]}""")!;
    }
}
