namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// A whole client gives random orders to a realm and presses what it finds on screens, with lost answers, changes of city, restarts and time that passes; then
/// both sides must tell the same of the ruler. In games with odd numbers there are two of them.
/// Another game: CHANCE=1234 ./test --filter Chance; a longer one: TURNS=400 as well. An area adds its orders as methods marked with [Order],
/// and what to compare with [Both].
/// </summary>
public sealed class ChanceTests
{
    private static readonly int turns = Wish.Of("TURNS", 40)[0];

    public static IEnumerable<object[]> Games => Wish.Of("CHANCE", 1, 2).Select(number => new object[] { number });

    [Theory, MemberData(nameof(Games))]
    public void BothSidesTellTheSameOfARulerWhomChanceRules(int number)
    {
        using var game = new ChanceGame(number);
        for (var turn = 0; turn < turns; turn++)
        {
            try { game.Play(); }
            catch (TimeoutException late) { throw new TimeoutException($"{game.Story}\n{late.Message}", late); }
            if (turn % 20 == 19 && game.Differences() is { Count: > 0 } differences) Assert.Fail($"{string.Join("\n", differences)}\n{game.Story}");
        }
        Assert.InRange(game.Obeyed, 5, int.MaxValue);
        Assert.True(!game.Faults.Any(), $"{string.Join("\n", game.Faults)}\n{game.Story}");
    }
}
