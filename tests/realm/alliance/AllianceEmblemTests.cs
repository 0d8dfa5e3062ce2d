/*
 * Covers the changing of an alliance's emblem: who may do it, which parts are accepted and what it
 * costs. The first test is one long story in which each step builds on the office, items and
 * unlocked styles left by the steps before, so its lines can't be reordered. Save sends a whole
 * emblem each time, and the item counts between the calls show which attempts were paid for. The
 * second test looks at the emblems that alliances have from the start.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>An alliance's emblem is changed by those who may, with parts that it knows.</summary>
public sealed class AllianceEmblemTests : IDisposable
{
    /// <summary>
    /// Item numbers. One piece of Stripes unlocks style 9 below, and the first successful save uses
    /// up one Dye.
    /// </summary>
    private const int Dye = 2421, Stripes = 6209;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task AnEmblemIsMadeOfKnownParts()
    {
        var client = await test.Ruler();
        // Joining alliance 7 again with another post is how the ruler changes his office in the
        // middle of the story.
        void Post(int post) => test.Realm.Do(turn => Bands.Join(turn, 1, 7, post));
        Task<HashObject> Save(int style, string banner = "1F3F7A") => client.Ask("allianceEmblems.php",
            ("type", "save"), ("banner", banner), ("style", style), ("styleColor", "FFFFFF"), ("symbol", 3), ("symbolColor", "F0C040"));
        Post(Bands.Member);
        test.Player.GiveItem(Dye, 2);
        test.Player.GiveItem(Stripes, 2);
        Assert.Equal(Constant.ErrorCode.NoOffice, (await Save(1)).Int("error_code"));                   // a member may look only
        Assert.Empty((await client.Ask("allianceEmblems.php", ("type", "info"))).At("allianceEmblems", "style")!);
        Post(1);
        Assert.Equal(401, (await Save(9)).Int("error_code"));                   // locked
        Assert.Equal(400, (await Save(1, "123456")).Int("error_code"));         // no such dye
        // Three saves have been refused by now, and none of them took a dye.
        Assert.Equal(2, test.Player.Items(Dye));

        await client.Ask("unlockEmblem.php", ("iid", Stripes));
        Assert.Equal(1916, (await client.Ask("unlockEmblem.php", ("iid", Stripes))).Int("error_code"));       // another officer was quicker
        Assert.Equal(Constant.ErrorCode.OneIsEnough, (await client.Ask("buyItemBatch.php", ("iid", Stripes), ("buyitemamount", 1))).Int("error_code"));
        // There were two: the first unlock used one, while the late unlock and the refused
        // purchase changed nothing.
        Assert.Equal(1, test.Player.Items(Stripes));
        Assert.Equal("9", (await client.Ask("allianceEmblems.php", ("type", "info"))).Text("allianceEmblems", "style", "a0"));
        // "is var saved" matches whatever comes, so the default branch is there for the syntax; it
        // lets one reply be read twice in one expression.
        Assert.Equal(("1F3F7A", 9), (await Save(9)) is var saved ? (saved.Text("allianceEmblems", "curBanner"), saved.Int("allianceEmblems", "curStyle")) : default);
        Assert.Equal(9, (await Save(9)).Int("allianceEmblems", "curStyle"));         // the answer was lost
        // From 2 to 1 by the first save of style 9; the same save sent again is answered alike but
        // takes no second dye.
        Assert.Equal(1, test.Player.Items(Dye));
        // Reads the emblem from the realm's state, as the replies alone would not show that it was
        // kept.
        test.Realm.Do(turn => Assert.Equal(9, Bands.Emblem(turn, 7).Int("curStyle")));
    }

    /// <summary>A leader who changes only one part sends all others as they are.</summary>
    [Fact]
    public void EmblemsThatAreThereByNatureCanBeSaved()
    {
        var parts = test.Realm.Tables.Data["allianceEmblemsConfig"]!;
        test.Realm.Do(turn =>
        {
            foreach (var band in Enumerable.Range(1, Bands.Count))
            {
                var emblem = Bands.Emblem(turn, band)!;
                // Pairs the name of a kind in the config with the emblem's key for it. Each of the
                // five parts must be listed there with 0; a starting emblem with any other value
                // fails here.
                foreach (var (kind, key) in new[] {
                    ("banner", "curBanner"), ("style", "curStyle"), ("styleColor", "curStyleColor"),
                    ("symbol", "curSymbol"), ("symbolColor", "curSymbolColor") })
                    Assert.Equal(0, parts.At(kind, emblem.Text(key))!.Int());
            }
        });
    }
}
