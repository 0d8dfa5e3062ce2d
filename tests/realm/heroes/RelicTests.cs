/*
 * Sends relic orders straight to the realm's endpoints, without the client's screens, and compares
 * the replies with the realm's own heroes and items. Begin signs a ruler in and gives him a hero;
 * Ask turns a short text into a request, and Make and Owned are built on it. A successful round of
 * wearing, feeding and taking off is played over a restart, and a table of orders must be refused
 * and leave the relics as they were.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Relics of a young ruler: made of things from his bag, worn by his heroes, fed to each other.</summary>
public sealed class RelicTests : IDisposable
{
    private const int Horn = 45001, Shard = 45100;

    private readonly TestRealm realm = new();
    private TestClient ruler = null!;
    private Hero hero = null!;

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Has to be awaited first in a test: ruler and hero are null until then.
    /// </summary>
    private async Task Begin()
    {
        ruler = await realm.Ruler();
        hero = Heroes.Add(realm.Realm.Tables, realm.Player, 101);
        hero.Level = 20;
    }

    /// <summary>
    /// Fields are parted by spaces, name and value by "=": "iid=45001 count=1" gives (iid, 45001)
    /// and (count, 1), both values as text. A value can hold commas, but no space and no second
    /// "=".
    /// </summary>
    private Task<HashObject> Ask(string endpoint, string form = "") =>
        ruler.Ask(endpoint, [.. form.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(field => (field.Split('=')[0], (object)field.Split('=')[1]))]);

    private async Task<List<HashObject>> Make(int item, int count) => [.. (await Ask("addRelic.php", $"iid={item} count={count}")).Children("relics").Select(relic => relic.Value)];

    /// <summary>
    /// Gives "relic:wearer" pairs, such as "7001:0" for a relic that nobody wears. They are sorted
    /// as text, so two calls can be compared whatever the order of the reply.
    /// </summary>
    private async Task<string> Owned() =>
        string.Join(' ', (await Ask("heroRelics.php")).Children("relicList").Select(relic => $"{relic.Value.Int("relicId")}:{relic.Value.Int("userHeroId")}").Order());

    [Fact]
    public async Task AHeroWearsAndFeedsARelic()
    {
        await Begin();
        var bare = hero.Strength;
        var (horn, shards) = ((await Make(Horn, 1))[0], await Make(Shard, 12));
        Assert.Equal((0, 0), ((int)realm.Player.Items(Horn), (int)realm.Player.Items(Shard)));
        var put = await Ask("heroRelicUpdate.php", $"rid={horn.Int("relicId")} heroId={hero.Id} act=1 slot=1");
        var worn = hero.Strength;
        Assert.NotEqual(bare, worn);
        Assert.Equal((worn.Attack, worn.Health, worn.Load), (put.Int("heroBasic", "attack"), put.Int("heroBasic", "hp"), put.Int("heroBasic", "load")));
        // each feeds it once
        var fed = await Ask("relicUpgrade.php", $"rid={horn.Int("relicId")} oid={string.Join(',', shards.Concat(shards).Select(shard => shard.Int("relicId")))} type=1");
        // Twelve shards at 100 each make 1200, though the list names each twice; counted double
        // they would make 2400. 250 + 310 + 390 = 950 is enough for the fourth level.
        Assert.Equal((1200, 4), (fed.Int("relic", "exp"), fed.Int("relic", "level")));      // 250, 310, 390 ... for its levels: the fourth has taught it something
        Assert.NotEqual(0, fed.Int("relic", "deputySkill1"));
        Assert.Equal(hero.Strength.Attack, fed.Int("hero", "attack"));
        realm.Realm.Do(turn =>
        {
            var told = ReportRelics.Of(turn, new(1, 101, 0, 0, new Dictionary<int, long>(), 0, [hero.Id]))!["relic"].Children()[0].Value;
            Assert.Equal((hero.Id, 4, fed.Int("relic", "mainSkill")), (told.Long("userHeroId"), told.Int("level"), told.Int("mainSkill")));
            Assert.True(told.Int("mainSkillInfo") > 0 && told.Int("deputySkill1Info", "val") > 0);
        });
        // What follows must come from what the realm has kept. The client is made anew from the
        // old one, for the restarted realm's subdomain.
        realm.Restart();
        ruler = new(ruler, realm.Realm.SubDomain);
        Assert.Equal($"{horn.Int("relicId")}:{hero.Id}", await Owned());
        await Ask("heroRelicUpdate.php", $"rid={horn.Int("relicId")} heroId={hero.Id} act=2 slot=1");
        Assert.Equal($"{horn.Int("relicId")}:0", await Owned());
        // The hero is looked up again instead of read from the field, which was set before the
        // restart.
        Assert.Equal(bare, Heroes.Find(realm.Realm.Tables, realm.Player, hero.Id)!.Strength);
    }

    /// <summary>The ruler has two horns, 7001 and 7002, a locked shard, 7003, and a free one, 7004. The hero wears 7001.</summary>
    [Theory]
    [InlineData("heroRelicUpdate.php", "rid=7002 act=1 slot=2")]        // a horn belongs into the first place
    [InlineData("heroRelicUpdate.php", "rid=7004 act=1 slot=1")]        // nobody wears a shard
    [InlineData("heroRelicUpdate.php", "rid=7001 act=1 slot=1")]        // it is worn already
    [InlineData("heroRelicUpdate.php", "rid=7002 act=2 slot=1")]
    [InlineData("heroRelicUpdate.php", "rid=7002 act=1 slot=5")]
    [InlineData("relicUpgrade.php", "rid=7002 oid=7001 type=1")]        // worn
    [InlineData("relicUpgrade.php", "rid=7002 oid=7002 type=1")]        // itself
    [InlineData("relicUpgrade.php", "rid=7002 oid=7003 type=1")]        // locked
    [InlineData("relicUpgrade.php", "rid=7003 oid=7004 type=1")]        // a shard never grows
    [InlineData("changeRelicStatus.php", "rid=7002 status=3")]
    [InlineData("addRelic.php", "iid=1 count=1")]
    [InlineData("addRelic.php", "iid=45100 count=50")]
    public async Task WhatCanNotBeIsRefused(string endpoint, string order)
    {
        await Begin();
        // He starts with one horn and needs two. Of his twelve shards ten stay in the bag below,
        // so an order for 50 asks for too many.
        realm.Player.GiveItem(Horn, 1);
        // Horns come before shards, for the numbers 7001 to 7004 in the orders follow this
        // sequence.
        await Make(Horn, 2);
        await Make(Shard, 2);
        await Ask("changeRelicStatus.php", "rid=7003 status=2");
        await Ask("heroRelicUpdate.php", $"rid=7001 heroId={hero.Id} act=1 slot=1");
        var before = await Owned();
        Assert.NotEqual(0, (await Ask(endpoint, $"{order} heroId={hero.Id}")).Int("error_code"));
        Assert.Equal(before, await Owned());
    }
}
