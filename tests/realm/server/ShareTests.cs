using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A ruler's state and news are put together by all areas: one that fails costs only its own share.</summary>
public sealed class ShareTests : IDisposable
{
    private readonly TestRealm test = new() { AreasMayFail = true };
    private bool fails = true;

    public void Dispose() => test.Dispose();

    private void Fail(Player player)
    {
        player.GiveGems(1000);      // half done when it fails: to be taken back
        if (fails) throw new InvalidOperationException("on purpose");
        player.GiveGems(-1000);
    }

    private int Logged(string what) => test.Log.Count(line => line.Contains("ruler 1: ", StringComparison.Ordinal) && line.Contains(what, StringComparison.Ordinal));

    [Fact]
    public async Task AFaultCostsOnlyItsShare()
    {
        var at = test.Realm.Endpoints;
        at.AddSignUp((call, reply) => Fail(call.Turn.Player(reply.Int("tvuid"))!));
        at.AddSeed((call, seed) => { seed.Set(1, "faulty"); Fail(call.Player); });
        at.AddRefresh((call, reply) => { reply.Set(1, "faulty"); Fail(call.Player); });
        at.AddNews("broken", call => { Fail(call.Player); return 5; });
        at.AddNews("sound", _ => 6);

        var ruler = await test.Ruler();
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        Assert.Equal((1, 500, false), (seed.Int("player", "userId"), seed.Int("player", "gems"), seed.Contains("faulty")));
        for (var i = 0; i < 2; i++)
        {
            test.Change(player => player.Seed.Set(i, "hasFreePlay"));
            var news = await ruler.Ask("updateSeed.php");
            Assert.Equal((true, false, false), (news["ok"]?.Value is true, news.Contains("faulty"), news.Contains("broken")));
        }
        Assert.Equal(500, test.Player.Gems());
        Assert.Equal((3, 1), (Logged("ShareTests:"), Logged("broken")));        // once for each, however often it fails

        fails = false;
        var whole = await ruler.Ask("updateSeed.php");
        Assert.Equal((1, 5), (whole.Int("faulty"), whole.Int("broken")));
    }

    /// <summary>His figures are reckoned with each of his orders. A hero who sleeps beyond all numbers takes him none of them, nor his start.</summary>
    [Fact]
    public async Task AFaultAmongHisFiguresCostsNeitherHisOrdersNorTheOthers()
    {
        var ruler = await test.Ruler();
        test.Change(player => player.Own.Set(Tree.Of(("type", 101), ("city", 101), ("place", 1), ("wakes", 1e30)), "heroes", "1101"));
        Assert.True((await ruler.Ask("getSeed.php")).Contains("seed"));
        for (var taxes = 5; taxes <= 6; taxes++)
        {
            test.Clock.Pass(1);
            var told = (await ruler.Ask("changeTax.php", ("cid", 101), ("rate", taxes)))["updateSeed"]!;
            Assert.Equal(taxes, told.Int("city", "101", "production", "taxRate"));
        }
        Assert.Equal(1, Logged("who rests in city101"));
    }

    /// <summary>Who counts deeds and fails takes nobody the deed, and no other ruler his count.</summary>
    [Fact]
    public async Task AFaultOfWhoCountsCostsNobodyHisDeed()
    {
        var counted = 0;
        test.Realm.Endpoints.AddDeed((_, player, kind, _, _, _) =>
        {
            if (kind != Deed.Gems) return;
            if (player.Id == 1) Fail(player);
            else player.GiveGems(1);
        });
        test.Realm.Endpoints.AddDeed((_, _, kind, _, _, _) => counted += kind == Deed.Gems ? 1 : 0);
        test.Realm.Endpoints.AddEvent("feat", (turn, id) =>
        {
            turn.Player((int)id)!.GiveItem(3, 7);
            Deeds.Done(turn, turn.Player((int)id)!, Deed.Gems);
        });
        await test.Ruler();
        await test.Ruler("device-two");
        var had = test.Player.Items(3);
        test.Realm.Do(turn =>
        {
            foreach (var ruler in (int[])[1, 2]) turn.Plan("feat", ruler, turn.Now + 5);
        });
        test.Clock.Pass(10);
        test.Realm.Beat();
        Assert.Equal((had + 7, 500, 501, 1), (test.Player.Items(3), test.Player.Gems(), test.Realm.Players.Find(2)!.Gems(), Logged("ShareTests:")));
        Assert.Equal(2, counted);
    }

    /// <summary>The line on which he asks stays open, and the other areas' marches come.</summary>
    [Fact]
    public async Task AFaultAmongTheMapsMarchesCostsOnlyThoseOfItsArea()
    {
        test.Realm.Endpoints.Marches.Insert(0, (_, _, _, _) => throw new InvalidOperationException("on purpose"));
        test.Realm.Endpoints.AddMarches((_, _, _, _) => [new() { marchId = 77 }]);
        await test.Ruler();
        using var line = await PushClient.Connect(test, 1);
        for (var i = 0; i < 2; i++)
        {
            await line.Send(8100, "400_400"u8.ToArray());
            var marches = PBMessage.FromBytes<PBMsgMarchList>((await line.Next()).Data).marchList!;
            Assert.Equal(77, PBMessage.FromBytes<PBMsgMarchInfo>(marches[^1]).marchId);
        }
        Assert.Equal(1, Logged("the marches of"));
    }

    /// <summary>A client takes some things for ended when it is not told of them: while their area fails, it hears the last again.</summary>
    [Fact]
    public async Task WhatLastsIsToldAgainWhileItsAreaFails()
    {
        int? left = 3;
        test.Realm.Endpoints.AddLasting("fair", _ => left == 0 ? throw new InvalidOperationException("on purpose") : left is { } days ? Tree.Of(("days", days)) : null);
        var ruler = await test.Ruler();
        await ruler.Ask("getSeed.php");
        left = 0;
        Assert.Equal(3, (await ruler.Ask("updateSeed.php")).Int("fair", "days"));
        left = null;
        Assert.False((await ruler.Ask("updateSeed.php")).Contains("fair"));
        left = 0;
        Assert.False((await ruler.Ask("updateSeed.php")).Contains("fair"));
    }
}
