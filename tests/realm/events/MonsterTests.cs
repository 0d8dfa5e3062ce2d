using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The two monsters before the gate.</summary>
public sealed class MonsterTests : IDisposable
{
    private const int Spear = 4201;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task SpearsAreSpentAndAKillPaysOnce()
    {
        var now = test.Clock.GetUtcNow().ToUnixTimeSeconds();
        test.Clock.Pass(EventCalendar.Of(EventCalendar.Monsters, now + 7200).Start + 10 - now);     // a round has just begun
        var ruler = await test.Ruler();
        Assert.Equal(9104, (await Throw(1)).Int("error_code"));
        test.Player.Seed.Set(5, "player", "title");
        test.Player.GiveItem(Spear, 200 - test.Player.Items(Spear));
        for (var i = 0; i < 60; i++)
        {
            var (spears, gems) = (test.Player.Items(Spear), test.Player.Gems());
            var free = (await ruler.Ask("monsterEvent.php", ("requestType", 0), ("eventType", 0))).Int("playerInfo", "dailyFree");
            var told = await Throw(1);
            Assert.Equal(0, told.Int("error_code"));
            Assert.True(test.Player.Items(Spear) >= spears - 1);
            if (free > 0) Assert.True(test.Player.Items(Spear) >= spears);
            gems += told.Int("attackResult", "dropGems");
            if (told.Int("attackResult", "isDead") == 0) Assert.Equal(gems, test.Player.Gems());
            else
            {
                var won = told.Children("attackResult", "deathReward").Select(prize => prize.Value).First(prize => prize.Int("itemId") == 2111).Int("itemNum");
                Assert.True(won > 0);
                Assert.Equal(gems + won, test.Player.Gems());
                Assert.Equal(100, told.Int("playerInfo", "curCommonBossBlood"));
                return;
            }
        }
        Assert.Fail("It never fell.");

        Task<HashObject> Throw(int type) => ruler.Ask("monsterEvent.php", ("requestType", 1), ("eventType", type));
    }
}
