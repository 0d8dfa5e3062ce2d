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
        for (var i = 0; i < heroes.Count; i++) heroes[i].Move(101, i + 1);
        var homes = heroes.ConvertAll(hero => hero.Id);
        var begun = await Begin(homes[0]);
        Assert.True((await ruler.Send("heroExploreProcess.php", new PBMsgReqProcessHeroExplore { hid = homes[0], eid = begun.exploreId }.ToBytes())).Number(1) != 0);
        if (explores) await Begin(homes[1]);
        else await test.Ruler();
        var letter = test.Realm.Do(turn => Tree.Copy(Assert.Single(Mail.Box(turn, 1, "inbox").Children(), letter => letter.Value.Text("subject") == "What your hero found").Value));
        var finds = letter["itemRewards"].Children();
        Assert.All(finds, find => Assert.Contains(int.Parse(find.Key), begun.itemId));
        Assert.InRange(finds.Sum(find => find.Value.Long()), begun.strength - 1, begun.itemCount.Sum());

        async Task<PBMsgInitHeroExplore> Begin(long hero) =>
            PBMessage.FromBytes<PBMsgInitHeroExplore>((await ruler.Send("heroExploreInit.php", new PBMsgReqInitHeroExplore { hid = hero, cid = 101 }.ToBytes())).Bytes(4));
    }
}
