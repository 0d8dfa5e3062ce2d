using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// What a ruler doesn't claim comes by letter: the card's gifts, those of the month and of the welcome week, the tasks', the season's, the events'. So he has
/// the same in the end, whatever he has claimed, wherever he lives by then.
/// </summary>
public sealed class ClaimedOrNotTests
{
    private const int Card = 900, Pass = 4600, Elsewhere = 2, MostRolls = 10, Much = 2000;
    private static readonly int[] wish = Wish.Of("GIFTS", 1, 18);
    /// <summary>Between two visits.</summary>
    private static readonly long[] pauses = [600, 3000, Hour, 5 * Hour, 9 * Hour, Day, Day, 3 * Day, 8 * Day, 40 * Day];

    [Theory, InlineData(false), InlineData(true)]
    public async Task WhoeverClaimsHasNoMoreAndNoLess(bool moves)
    {
        var rolls = moves ? 0 : MostRolls;      // in another world others take part in what ranks are for, and he has another place
        Assert.Equal(await Live(rolls), await Live(rolls, claims: true, moves ? wish[1] / 2 : -1));
    }

    /// <summary>When he ends, each area gives at once what it would have sent him later: one that forgets it is found here.</summary>
    [Fact]
    public async Task WhoeverEndsLosesNothing() => Assert.Empty(Wealth.Gained(await Live(MostRolls, ends: true), await Live(MostRolls)));

    /// <summary>All that he has after so many visits.</summary>
    private static async Task<Dictionary<string, long>> Live(int mostRolls, bool claims = false, int movesAt = -1, bool ends = false)
    {
        using var test = new TestRealm();
        var (chance, hand) = (new Random(wish[0]), new Random(wish[0] + 1000));
        var (client, world) = (await test.Ruler(), test.Realm);
        test.Change(player => player.GiveItem(Pass, wish[1]));
        for (var visit = 0; visit < wish[1]; visit++)
        {
            test.Clock.Pass(pauses[chance.Next(pauses.Length)] + chance.Next(100));
            if (visit == movesAt) test.Change(player => player.Own.Set(Elsewhere, "moves"));
            (client, world) = await Enter(test);
            await client.Ask("unlockPass.php", ("iid", Pass));
            var (gems, buildings, rolls) = (1 + chance.Next(400), 1 + chance.Next(20), chance.Next(mostRolls + 1));
            world.Do(turn =>
            {
                var player = turn.Player(1)!;
                if (visit % 3 == 0 && !CardRealm.Runs(turn, player)) CardRealm.Begin(turn, player, Card);
                Deeds.Done(turn, player, Deed.Gems, count: gems);
                Deeds.Done(turn, player, Deed.Build, Constant.Building.FARM, 3, buildings);
                foreach (var deed in mostRolls > 0 ? Enum.GetValues<Deed>().Except([Deed.Login]) : []) Deeds.Done(turn, player, deed, level: 5, count: Much);
                for (var roll = 0; roll < rolls; roll++) WheelPlay.Of(turn, player).Roll(Constant.ItemId.RoyalTrunk);
            });
            if (claims) await Claim(client, world, () => hand.Next(2) == 0);
            OpenLetters(world);
        }
        if (ends) world.Do(turn => Ledger.CallIn(turn, turn.Player(1)!));
        else
        {
            test.Clock.Pass(100 * Day);
            (_, world) = await Enter(test);
        }
        OpenLetters(world);
        var ruler = world.Players.Find(1)!;
        return ruler.Seed.Children("items").Where(item => item.Value.Long() > 0 && item.Key != "i" + Text(Constant.ItemId.RulerName))        // who moves gets one
            .Select(item => KeyValuePair.Create(item.Key, item.Value.Long())).Append(new("gems", ruler.Gems())).ToDictionary();
    }

    /// <summary>He signs up, and finds himself where he lives.</summary>
    private static async Task<(TestClient, Realm)> Enter(TestRealm test)
    {
        var client = test.Client();
        await client.Ask("getServerTime.php");
        client.World = _Global.GetString((await client.Ask("signup.php")).At("worldid", "a0"));
        await client.Ask("getSeed.php");
        return (client, test.Realm.Worlds.At(int.Parse(client.World, CultureInfo.InvariantCulture)));
    }

    private static void OpenLetters(Realm world) => world.Do(turn =>
    {
        Ledger.Deliver(turn, turn.Player(1)!);
        Mail.ClaimAll(turn, turn.Player(1)!);
    });

    /// <summary>He presses whatever buttons he likes, also where there is nothing to claim.</summary>
    private static async Task Claim(TestClient client, Realm world, Func<bool> likes)
    {
        var own = world.Players.Find(1)!.Own;
        var welcome = ("userEventId", (object)own.Int("return", "number"));
        List<(string, (string, object)[])> buttons = [("getMonthlyCardReward.php", [])];
        buttons.AddRange(Enumerable.Range(1, own.Int("calendar", "days")).Select(day => ("claimDailyLoginReward.php", new (string, object)[] { ("dayCnt", day) })));
        buttons.AddRange(Enumerable.Range(0, ReturnRealm.gifts.Length).Select(day => ("newRecallEvent.php", new[] { ("type", 1), ("rewardPos", day), welcome })));
        buttons.AddRange(own.Children("return", "tasks").Select(task => ("getRecallQuest.php", new[] { ("type", 1), ("questLogId", task.Value.Long("id")), welcome })));
        buttons.AddRange(own.Children("dailyQuests", "tasks").Select(task => ("claimDailyQuestRewards.php", new (string, object)[] { ("questId", task.Value.Int("id")) })));
        buttons.AddRange(own.Children("season", "tasks").Where(task => !Season.IsRandom(task.Value)).Select(task => ("claimPassPoint.php", new (string, object)[] { ("taskId", task.Value.Int("id")) })));
        buttons.AddRange(own.Children("events").SelectMany(round => Enumerable.Range(-1, 1 + CenterEvent.Gifts.Length).Select(gift =>
            ("eventcenter.php", new (string, object)[] { ("type", "claim"), ("eventId", round.Key), (gift < 0 ? "" : "milestoneIndex", gift) }))));
        buttons.AddRange(Enumerable.Range(0, WheelPlay.Stages.Length).Select(stage =>
            ("receiveWheelgameReward.php", new (string, object)[] { ("wheelid", EventCalendar.Of(EventCalendar.Wheel, world.Now).Id), ("stage", stage) })));
        foreach (var (button, about) in buttons)
            if (likes()) await client.Ask(button, about);
    }
}
