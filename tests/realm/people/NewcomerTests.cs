/*
 * Checks the two brakes on new rulers: how many may come from one address in a time, and how idle
 * ones make room. Each newcomer is a device name, and the realm hands out numbers in order, so the
 * tests know from the order of calls who has which number.
 */
namespace Highmarch.Realm.Tests;

/// <summary>Signing up costs nothing: that must not fill the realm.</summary>
public sealed class NewcomerTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private async Task<HashObject> SignUp(string device)
    {
        var client = test.Client(device);
        await client.Ask("getServerTime.php");
        return await client.Ask("signup.php");
    }

    [Fact]
    public async Task SoManyComeFromOneAddressWithinAnHour()
    {
        for (var at = 0; at < Newcomers.MostAnHour; at++) Assert.Equal(at + 1, (await SignUp($"device-{at}")).Int("tvuid"));
        Assert.Equal(Refusal.NotBefore, (await SignUp("late")).Int("error_code"));
        Assert.Equal(1, (await SignUp("device-0")).Int("tvuid"));       // he is no newcomer
        // He need not wait out the whole hour: after 60 seconds there is room for one more.
        test.Clock.Pass(60);
        Assert.Equal(Newcomers.MostAnHour + 1, (await SignUp("late")).Int("tvuid"));
    }

    [Fact]
    public async Task WhoNeverGaveAnOrderLeavesHisPlaceToOthers()
    {
        // Busy is ruler 1, idle-0 is 2 and idle-1 is 3. Number 2 is kept because he is known in
        // world 2, so 3 is the oldest who may go.
        const int Elsewhere = 2, Oldest = 3;
        var busy = await test.Ruler("busy");
        await busy.Ask("changeTax.php", ("cid", 101), ("rate", 60));
        // This makes MostIdle + 2 idle rulers; without the one who plays elsewhere, one more than
        // may stay.
        for (var at = 0; at <= Newcomers.MostIdle + 1; at++) await test.Ruler($"idle-{at}");
        test.Realm.Worlds.Remember(Elsewhere, 2);
        test.Realm.Do(turn => Mail.Send(turn, 0, Oldest, "For him", "alone"));
        test.Clock.Pass(2 * 86400);
        var next = await test.Ruler("next");
        Assert.Equal(Oldest, (await next.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        // The new owner of the number must find nothing of the old one: no letter, one first city,
        // and seven full days of protection from now.
        Assert.Empty(test.Letters("For him", Oldest));
        Assert.Equal(Oldest * 100 + 1, Assert.Single(test.Realm.Players.Find(Oldest)!.Cities));
        Assert.Equal(test.Realm.Now + 7 * 86400, test.Realm.Players.Find(Oldest)!.Seed.Long("player", "beginnerProtectionExpireUnixTime"));
        Assert.Equal(1, (await SignUp("busy")).Int("tvuid"));
        Assert.NotEqual(Oldest, (await SignUp("idle-1")).Int("tvuid"));     // he is back, as a new one
    }
}
