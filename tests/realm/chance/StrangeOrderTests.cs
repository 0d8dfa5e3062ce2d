/*
 * Plays 500 random orders by two clients against one realm and looks for faults after each of
 * them. The game's number feeds both Random and OrderBook, and the story records each step, so a
 * failure prints the whole way that led to it. At the end the players' seeds must read the same
 * before and after a restart.
 */
namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// Two grown rulers ask a realm for whatever comes into their heads (<see cref="OrderBook"/>). The realm may refuse, but it never fails, nobody has less
/// than nothing, and a restart changes nothing. Another game: CHANCE=1234 ./test --filter Strange.
/// </summary>
public sealed class StrangeOrderTests : IDisposable
{
    private const int Turns = 500;

    private readonly TestRealm test = new(options => options with { Demo = true });

    public static IEnumerable<object[]> Games => Wish.Of("CHANCE", 1, 2).Select(number => new object[] { number });

    public void Dispose() => test.Dispose();

    [Theory, MemberData(nameof(Games))]
    public async Task NothingThatIsAskedBreaksTheRealm(int number)
    {
        var (chance, orders, story) = (new Random(number), new OrderBook(test, number), new List<string> { $"game {number}" });
        var clients = new[] { await test.Ruler(), await test.Ruler("device-two") };
        foreach (var client in clients) await client.Ask("getSeed.php");
        test.Realm.Do(turn =>
        {
            foreach (var player in test.Realm.Players.All) OrderBook.Furnish(turn, turn.Player(player.Id)!);
        });
        for (var turn = 0; turn < Turns; turn++)
        {
            if (chance.Next(10) == 0)
            {
                // One pass in three may last up to 99999 seconds, the others stay below 600.
                var seconds = chance.Next(3) == 0 ? chance.Next(100_000) : chance.Next(600);
                test.Clock.Pass(seconds);
                story.Add($"{seconds} s pass");
            }
            var who = chance.Next(clients.Length);
            var (endpoint, form) = orders.Next(who + 1);
            story.Add($"{who + 1}: {endpoint} {string.Join(' ', form.Select(field => $"{field.Name}={field.Value}"))}");
            await clients[who].Ask(endpoint, form);
            // A refusal is no fault and the reply is not looked at; only failures in the log and
            // debts in a seed count.
            var faults = test.Log.Where(line => line.Contains(" failed: ")).Concat(test.Realm.Players.All.SelectMany(player => OrderBook.Debts(player.Seed))).ToList();
            Assert.True(faults.Count == 0, $"{string.Join('\n', faults)}\n{string.Join('\n', story)}");
        }
        // The beat comes before State is read, so whatever it changes is already in the text that
        // the restarted realm must match.
        test.Realm.Beat();
        var before = State;
        test.Restart();
        Assert.Equal(before, State);
    }

    private string State => string.Join('\n', test.Realm.Players.All.Select(player => ReplyText.Of(player.Seed)));
}
