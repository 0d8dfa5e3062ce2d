/*
 * Sends heroes exploring on a demo realm and checks what they bring home. One test leaves an
 * exploration unfinished and looks for its finds in a letter; the other explores for forty days
 * and collects the items on offer. Both speak to the realm in protocol messages, and set up heroes
 * and clock on it directly.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class ExplorationTests
{
    /// <summary>The game was closed in the middle, or an answer was lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatTheLastTriesFindComesByLetter(bool explores)
    {
        using var test = new TestRealm(options => options with { Demo = true });
        var ruler = await test.Ruler();
        var heroes = Heroes.All(test.Realm.Tables, test.Player).Where(hero => !hero.IsStranger).Take(2).ToList();
        // Both heroes need a home in city 101 before they can be sent out, each in a place of his
        // own.
        for (var i = 0; i < heroes.Count; i++) heroes[i].Move(101, i + 1);
        var homes = heroes.ConvertAll(hero => hero.Id);
        var begun = await Begin(homes[0]);
        // Uses one try of the first exploration, so begun.strength - 1 are left open.
        Assert.True((await ruler.Send("heroExploreProcess.php", new PBMsgReqProcessHeroExplore { hid = homes[0], eid = begun.exploreId }.ToBytes())).Number(1) != 0);
        // Either a new exploration or a new sign-in must close the old one and send the letter.
        if (explores) await Begin(homes[1]);
        else await test.Ruler();
        var letter = test.Realm.Do(turn => Tree.Copy(Assert.Single(Mail.Box(turn, 1, "inbox").Children(), letter => letter.Value.Text("subject") == "What your hero found").Value));
        var finds = letter["itemRewards"].Children();
        Assert.All(finds, find => Assert.Contains(int.Parse(find.Key), begun.itemId));
        // Each try left brings at least one item, hence the lower bound. The upper one is
        // everything that was on offer.
        Assert.InRange(finds.Sum(find => find.Value.Long()), begun.strength - 1, begun.itemCount.Sum());

        async Task<PBMsgInitHeroExplore> Begin(long hero) =>
            PBMessage.FromBytes<PBMsgInitHeroExplore>((await ruler.Send("heroExploreInit.php", new PBMsgReqInitHeroExplore { hid = hero, cid = 101 }.ToBytes())).Bytes(4));
    }

    /// <summary>Ash is of no use to whom nobody has awakened: he finds what makes others as renowned, for weeks.</summary>
    [Theory]
    [InlineData(false, 31003, 31004)]
    [InlineData(true, 31006, 31007)]
    public async Task FindsAreForTheHeroesThatHeHas(bool isAwake, int small, int large)
    {
        using var test = new TestRealm(options => options with { Demo = true });
        var ruler = await test.Ruler();
        var heroes = Heroes.All(test.Realm.Tables, test.Player).Where(hero => !hero.IsStranger).ToList();
        foreach (var hero in heroes) hero.IsAwake = isAwake;
        heroes[0].Move(101, 1);
        var found = new HashSet<int>();
        // What is offered differs from day to day, so the offers of forty days are joined. Both
        // expected items must turn up among them, and none of the other four between 31003 and
        // 31008.
        for (var day = 0; day < 40; day++)
        {
            test.Clock.Pass(Day);
            var reply = await ruler.Send("heroExploreInit.php", new PBMsgReqInitHeroExplore { hid = heroes[0].Id, cid = 101, speed = 6 }.ToBytes());
            found.UnionWith(PBMessage.FromBytes<PBMsgInitHeroExplore>(reply.Bytes(4)).itemId);
        }
        Assert.Equal([small, large], found.Where(item => item is >= 31003 and <= 31008).Order());
    }
}
