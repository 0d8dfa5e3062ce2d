/*
 * Plays the wheel on a TestRealm made anew for each test, through the endpoints that a client
 * calls or directly through WheelPlay inside a turn of the realm. Payment and play are two
 * requests: wheelGameStart.php takes the tokens and leaves a roll waiting, which startflag shows,
 * and wheelGameReward.php plays it. The calendar picks the wheel by the clock, so the tests pass
 * hours to see what outlives a wheel and what is sent back.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The wheel of fortune: payment, prizes, keys, and its end.</summary>
public sealed class WheelTests : IDisposable
{
    private const int Token = 2402;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Worked out at each reading from the realm's clock, so after hours have passed the same name
    /// gives the id of the wheel that turns then.
    /// </summary>
    private int Wheel => EventCalendar.Of(EventCalendar.Wheel, test.Realm.Now).Id;

    [Fact]
    public async Task ARollIsPaidOnceAndPlayedOnce()
    {
        var ruler = await test.Ruler();
        // Brings the balance to exactly 60, whatever the player starts with. One roll for 6 leaves
        // 54, and nine rolls for 54 leave nothing.
        test.Player.GiveItem(Token, 60 - test.Player.Items(Token));
        Assert.NotEqual(0, await Play(1));                              // not paid
        Assert.NotEqual(0, await Pay(2, 5));                            // too little
        Assert.Equal(0, await Pay(2, 6));
        Assert.NotEqual(0, await Pay(2, 6));                            // one waits
        Assert.Equal(1, (await ruler.Ask("wheelGameInfo.php", ("wheelid", Wheel))).Int("startflag"));
        test.Restart();
        ruler = await test.Ruler();
        // What was paid is one roll, so nine are refused. The refusal must not use up the payment,
        // as the single roll after it still has to succeed.
        Assert.NotEqual(0, await Play(9));
        Assert.Equal((0, 54), (await Play(1), test.Player.Items(Token)));
        Assert.NotEqual(0, await Play(1));
        Assert.Equal((0, 0), (await Pay(3, 54), test.Player.Items(Token)));
        Assert.Equal(0, await Play(9));
        // One roll and then nine make 10. The refused requests have not counted.
        Assert.Equal(10, (await ruler.Ask("getWheelGameCumulative.php", ("wheelid", Wheel))).Int("data", "participationCount"));
        Assert.Equal(0, (await ruler.Ask("receiveWheelgameReward.php", ("wheelid", Wheel), ("stage", 1))).Int("error_code"));
        Assert.NotEqual(0, (await ruler.Ask("receiveWheelgameReward.php", ("wheelid", Wheel), ("stage", 1))).Int("error_code"));
        Assert.NotNull((await ruler.Ask("getWheelGameRanking.php", ("wheelid", Wheel)))["data"]!["rankPos"]);

        async Task<int> Pay(int type, int price) =>
            (await ruler.Ask("wheelGameStart.php", ("wheelid", Wheel), ("wheeltype", type), ("wheelprice", price), ("gems", 0))).Int("error_code");
        async Task<int> Play(int count) => (await ruler.Ask("wheelGameReward.php", ("wheelid", Wheel), ("wheelCount", count))).Int("error_code");
    }

    /// <summary>Each fifth key brings the grand prize, and the locks are empty again.</summary>
    [Fact]
    public async Task FiveKeysOpenTheBox()
    {
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            var (play, keys, grand) = (WheelPlay.Of(turn, turn.Player(1)!), 0, 0);
            for (var i = 0; i < 200; i++)
            {
                var roll = play.Roll(60003);
                if (roll.Item != WheelRules.Key) continue;
                keys++;
                if (roll.Grand > 0) grand++;
                // The roll that brings the grand prize still shows five full locks. Otherwise the
                // sum is what is left over: after the seventh key, 7 % 5 = 2.
                Assert.Equal(roll.Grand > 0 ? 5 : keys % 5, roll.Keys!.Sum());
            }
            Assert.Equal((keys / 5, keys % 5), (grand, play.KeyCount));
            Assert.True(grand > 1);
            // Keys are counted by the wheel alone and don't reach the player's items.
            Assert.Equal(0, turn.Player(1)!.Items(WheelRules.Key));
        });
    }

    [Fact]
    public async Task KeysWaitForTheNextWheel()
    {
        var ruler = await test.Ruler();
        test.Realm.Do(turn => WheelPlay.Of(turn, turn.Player(1)!).KeyCount = 3);
        test.Clock.Pass(2 * 6 * Hour);      // nobody turns the one between
        Assert.Equal([1, 1, 1, 0, 0], (await ruler.Ask("wheelGameInfo.php", ("wheelid", Wheel)))["keyslot"]!.Select(key => key.Value.Int()));
    }

    [Fact]
    public async Task WhatWasPaidAndNotPlayedIsSent()
    {
        var ruler = await test.Ruler();
        test.Player.GiveItem(Token, 6);
        await ruler.Ask("wheelGameStart.php", ("wheelid", Wheel), ("wheeltype", 2), ("wheelprice", 6));
        test.Clock.Pass(6 * Hour);
        await ruler.Ask("updateSeed.php");
        // The letter brings back the six tokens of the roll that was paid for but not played, and
        // the next wheel has nothing waiting.
        Assert.Equal(6, Assert.Single(test.Letters("The wheel of fortune")).Int("itemRewards", Text(Token)));
        Assert.Equal(0, (await ruler.Ask("wheelGameInfo.php", ("wheelid", Wheel))).Int("startflag"));
    }
}
