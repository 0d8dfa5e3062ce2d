/*
 * Tests what a ruler may change about his looks and what it costs him. Items are put into his
 * hands in a turn, the change is ordered through the endpoint as a client would, and then the
 * reply is compared with what the realm has kept. Again and again it comes down to one rule: an
 * order that is refused, or repeated, takes no item.
 */
namespace Highmarch.Realm.Tests;

/// <summary>Names, portraits and frames that players give themselves.</summary>
public sealed class FaceTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Only ruler 1 gets items this way; a test with a second ruler relies on that one having none
    /// unless it gives him some.
    /// </summary>
    private void Own(int item, long count = 1) => test.Realm.Do(turn => turn.Player(1)!.GiveItem(item, count));

    [Fact]
    public async Task ANameCostsAnItemAndBelongsToOneRulerOnly()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        // Two items for one good name: the second must survive all the refused names that follow.
        Own(922, 2);
        Assert.True((await one.Ask("changename.php", ("iid", "922"), ("cid", "101"), ("displayname", "Aldermoor"))).Int("ok") != 0);
        Assert.Equal(("Aldermoor", 1L), (test.Player.Name, test.Player.Items(922)));
        foreach (var (bad, why) in ((string, int)[])[
            ("x", Refusal.NoName),
            ("Ann:1", Refusal.NoName), ("Sir Ann", Refusal.NoName),
            (new('x', 40), Refusal.NoName)])
            Assert.Equal(why, (await one.Ask("changename.php", ("iid", "922"), ("cid", "101"), ("displayname", bad))).Int("error_code"));
        // The second ruler has no such item, yet he hears that the name is taken: the name is
        // judged before the price. Case does not make it another name.
        Assert.Equal(Refusal.NameTaken, (await two.Ask("changename.php", ("iid", "922"), ("cid", "201"), ("displayname", "aldermoor"))).Int("error_code"));
        Assert.Equal(1, test.Player.Items(922));
        Assert.Equal(0, (await one.Ask("changename.php", ("iid", "922"), ("cid", "101"), ("displayname", "ALDERMOOR"))).Int("error_code"));        // it is his own
        Assert.Equal("ALDERMOOR", test.Player.Name);
    }

    /// <summary>Letters that he wrote before still bear his old name: an answer would be refused, or somebody else would read it.</summary>
    [Fact]
    public async Task WhoHasChangedHisNameIsFoundByTheOldOneToo()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) turn.Player(ruler)!.GiveItem(922, 5);
        });
        async Task<int> Rename(TestClient ruler, int city, string name) =>
            (await ruler.Ask("changename.php", ("iid", 922), ("cid", city), ("displayname", name))).Int("error_code");
        // With the third name the first is two changes back and still his: nobody else may take
        // it, a letter addressed to it arrives, and he himself may return to it.
        foreach (var name in new[] { "Aldermoor", "Birkenfeld", "Cedarholm" }) Assert.Equal(0, await Rename(one, 101, name));
        Assert.Equal(Refusal.NameTaken, await Rename(two, 201, "Aldermoor"));
        var sent = await two.Ask("getEmail.php", ("requestType", "COMPOSED_MAIL"), ("emailTo", "aldermoor"), ("subject", "Re: Hello"), ("message", "Good day"));
        Assert.Equal(0, sent.Int("error_code"));
        Assert.Single(test.Letters("Re: Hello"));
        Assert.Equal(0, await Rename(one, 101, "Aldermoor"));        // he takes it back
    }

    [Theory]
    [InlineData("\u0410lmi\u0441", Refusal.NameTaken)]           // two letters of another alphabet
    [InlineData("AImic", Refusal.NameTaken)]                     // a capital I
    [InlineData("Alrnic", Refusal.NameTaken)]
    [InlineData("A\u216Cmic", Refusal.NameTaken)]                // the number fifty
    [InlineData("ALM\u0406C", Refusal.NameTaken)]
    [InlineData("\u0410LMIC", Refusal.NameTaken)]
    [InlineData("ALMlC", Refusal.NameTaken)]                     // a small l among capitals
    [InlineData("Almlc", 0)]
    [InlineData("\uFF21\uFF4C\uFF4D\uFF49\uFF43", Refusal.NameTaken)]
    [InlineData("\U0001D400lmic", Refusal.NameTaken)]
    [InlineData("Rene\u0301", Refusal.NameTaken)]                // his accent stands apart
    [InlineData("Rene", 0)]
    [InlineData("\u0410\u043B\u043C\u0438\u043A", 0)]            // a name of that alphabet
    [InlineData("Al\u200Bmic", Refusal.NoName)]
    [InlineData("\u202Ecimla", Refusal.NoName)]
    [InlineData("Al\u00ADmic", Refusal.NoName)]
    [InlineData("Almic\uFE0F", Refusal.NoName)]
    [InlineData("Almic\u3164", Refusal.NoName)]
    [InlineData("Highmarch", Refusal.NameTaken)]
    [InlineData("\u041DIGHMARCH", Refusal.NameTaken)]
    [InlineData("Realm", Refusal.NameTaken)]
    [InlineData("RuIer12", Refusal.NameTaken)]                   // the next newcomer's
    [InlineData("Ruler1O", Refusal.NameTaken)]
    [InlineData("Rulerson", 0)]
    public async Task ANameLooksLikeNobodyElses(string name, int code)
    {
        await test.Ruler();
        await test.Ruler("device-two");
        test.Realm.Do(turn =>
        {
            FaceRealm.Name(turn.Player(1)!, "Almic");
            FaceRealm.Name(turn.Player(2)!, "Ren\u00E9");
            // A name that passes throws nothing and is turned into code 0, so good and bad cases
            // share one comparison. Any exception other than a Refusal fails the test.
            Assert.Equal(code, Assert.IsType<Refusal>(Record.Exception(() => Rulers.Check(turn, name)) ?? new Refusal(0, "")).Code);
            Assert.Null(Rulers.Named(turn, name));      // who is looked for is found by his letters
        });
    }

    [Theory]
    [InlineData("1", "1003", "0", "1_1003")]
    [InlineData("1", "9999", "0", null)]
    [InlineData("2", "1", "1", null)]             // he has not risen high enough
    [InlineData("3", "1", "0", null)]             // the item is missing
    [InlineData("3", "1", "0", "3_1", 2416)]
    public async Task APortraitMustBeTheRulersOwn(string type, string face, string order, string? portrait, int item = 0)
    {
        var ruler = await test.Ruler();
        if (item > 0) Own(item);
        // Item 2411 is the price of a change and is there in each case, so a refusal can only come
        // from the portrait itself. Item 2416 is what the last case has in addition, and it opens
        // the same portrait that was refused without it.
        Own(2411);
        var reply = await ruler.Ask("changeportrait.php", ("type", type), ("kid", face), ("corder", order));
        // A refusal leaves the reply without a portrait and the item in his hands (1); a change
        // takes it (0).
        Assert.Equal((portrait ?? "", portrait == null ? 1 : 0), (reply.Text("portraitname"), test.Player.Items(2411)));
    }

    /// <summary>His client was told nothing of the first order, and its page still offers the same.</summary>
    [Theory]
    [InlineData(922, "changename.php", "displayname", "Aldermoor")]
    [InlineData(923, "changeCityName.php", "cityname", "Aldermoor")]
    [InlineData(2411, "changeportrait.php", "kid", "1003")]
    public async Task WhoGetsNoAnswerAndOrdersAnewPaysOnce(int item, string endpoint, string field, string wanted)
    {
        var ruler = await test.Ruler();
        Own(item, 2);
        // From 2 items the first order leaves 1. The second asks for what he already has: it must
        // succeed too, and still leave 1.
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(0, (await ruler.Ask(endpoint, ("iid", item), ("cid", 101), ("type", 1), ("corder", 0), (field, wanted))).Int("error_code"));
            Assert.Equal(1, test.Player.Items(item));
        }
    }

    [Fact]
    public async Task AFrameIsWornOnceItIsUnlocked()
    {
        var ruler = await test.Ruler();
        Own(47201);
        // To own the item is not enough. Unlocking uses it up, and only then can the frame be put
        // on; item 0 takes it off again.
        Assert.NotEqual(0, (await ruler.Ask("decorationUpdate.php", ("type", "avatar"), ("itemId", "47201"))).Int("error_code"));
        await ruler.Ask("decorationUnlock.php", ("type", "avatar"), ("itemId", "47201"));
        await ruler.Ask("decorationUpdate.php", ("type", "avatar"), ("itemId", "47201"));
        Assert.Equal(("img47201", 0L), (test.Player.Seed.Text("avatarSet", "img"), test.Player.Items(47201)));
        var others = await (await test.Ruler("device-two")).Ask("getUserInformation.php", ("uid", "1"));
        Assert.Equal("img47201", others.Text("userInfo", "a0", "avatarFrameImg"));
        await ruler.Ask("decorationUpdate.php", ("type", "avatar"), ("itemId", "0"));
        Assert.Equal("img0", test.Player.Seed.Text("avatarSet", "img"));
    }

    /// <summary>Pages of rulers count the stars of a knight from 256 on.</summary>
    [Theory]
    [InlineData(99, 99)]
    [InlineData(100, 256)]
    [InlineData(160, 316)]
    public async Task APageTellsTheBestKnightsStars(int level, int told)
    {
        // Up to 99 the level is told as it is; from 100 on 156 is added, so 100 becomes 256 and
        // 160 becomes 316.
        var ruler = await test.Ruler();
        test.Change(player => player.Seed.Set(Tree.Of(("knightLevel", level)), "knights", "city101", "knt1"));
        Assert.Equal(told, (await ruler.Ask("getUserInformation.php", ("uid", "1"))).Int("userInfo", "a0", "maxkinghtlevel"));
    }
}
