using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>No gift is taken that does nothing for a hero.</summary>
public sealed class GiftTests
{
    private const int Edda = 101, Friend = 103, Wildflowers = 31000;

    private static readonly Func<Hero, int> Missing = hero => hero.IsStranger ? hero.Row.RENOWN_REQUIRED : hero.RenownOf(hero.Cap - 1);

    [Theory]
    [InlineData(Edda)]
    [InlineData(Friend)]
    public async Task TheLastOneMustBeOfUse(int type)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Player.GiveItem(Wildflowers, 9999);
        var hero = Heroes.Add(test.Realm.Tables, test.Player, type, isStranger: type == Friend);
        var (id, had) = (hero.Id, test.Player.Items(Wildflowers));
        var enough = (Missing(hero) + 49) / 50;
        Assert.False(await Give(enough + 1));
        Assert.Equal((had, 0), (test.Player.Items(Wildflowers), Now().Renown));
        Assert.True(await Give(enough));
        Assert.Equal(had - enough, test.Player.Items(Wildflowers));
        Assert.True(type == Friend ? !Now().IsStranger : Now().Level == Now().Cap);

        Hero Now() => Heroes.Find(test.Realm.Tables, test.Player, id)!;

        async Task<bool> Give(int times) =>
            (await ruler.Send("boostHero.php", new PBMsgReqBoostHero { hid = id, iid = Wildflowers, utimes = times }.ToBytes())).Number(1) != 0;
    }
}
