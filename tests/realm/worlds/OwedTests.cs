using System.Globalization;

namespace Highmarch.Realm.Tests;

/// <summary>
/// A ruler ends, because his person goes on with the one of another world: what he has won and not opened comes to that one by letter. Here it has no time
/// of its own at which it would come by itself; for all else see <see cref="Chance.ClaimedOrNotTests"/>.
/// </summary>
public sealed class OwedTests : IDisposable
{
    private const int Second = 2;

    /// <summary>Each with an item that nothing else here brings, and how many of it.</summary>
    private static readonly (Action<Turn, Player> Win, int Item, long Count)[] wins =
    [
        ((_, player) => player.GiveExperience(50 * 100), 30001, 1),      // the gift of level 5, a quest
        ((_, player) => player.Own["exploration"] = Tree.Of(("tries", 2), ("hidden", Tree.List(Enumerable.Repeat(new[] { 31001, 3 }, 4)))), 31001, 6),
        ((_, player) => player.Own.Set(4, "finds", "10101", Text(Constant.ItemId.Wildflowers)), Constant.ItemId.Wildflowers, 4),
        ((_, player) =>
        {
            var battle = new PBMsgPveResultInfo();
            battle.item.AddRange([31006, 31006]);
            player.Own.Set(Convert.ToBase64String(battle.ToBytes()), "campaign", "result");
        }, 31006, 2),
        ((turn, player) =>
        {
            var mist = new Expedition(turn, player);
            mist.Begin(withTicket: true);
            (mist.Now["earned"], mist.Now["spent"]) = (new(300), new(100));
        }, MistRules.Coin, 200),
    ];

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private async Task<int> Enter(int world = 0)
    {
        var client = test.Client();
        await client.Ask("getServerTime.php");
        client.World = _Global.GetString((await client.Ask("signup.php", world > 0 ? [("worldid", world)] : [])).At("worldid", "a0"));
        await client.Ask("updateSeed.php");
        return int.Parse(client.World, CultureInfo.InvariantCulture);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhatWaitedForARulerWhoEndsComesByLetterOnce(bool merges)
    {
        await Enter();
        await Enter(Second);
        await Enter(Worlds.First);
        if (merges)
        {
            test.Change(player => Merges.Choose(player.Own[Merges.Plan]!, Worlds.First, test.Realm.Now));
            test.Clock.Pass(Hour + 31);
        }
        else test.Change(player => player.Own.Set(Second, "moves"));
        test.Realm.Worlds.At(Second).Do(turn =>
        {
            foreach (var (win, _, _) in wins) win(turn, turn.Player(1)!);
        });
        for (var visits = 0; visits < 2; visits++)
        {
            var home = await Enter();
            Assert.Equal(merges ? Merges.New : Second, home);
            var letters = test.Realm.Worlds.At(home).Do(turn => Mail.Waiting(turn, turn.Player(1)!)).ToLookup(gift => gift.Item, gift => gift.Count);
            Assert.Equal(wins.Select(win => (win.Item, win.Count)), wins.Select(win => (win.Item, letters[win.Item].Sum())));
        }
    }
}
