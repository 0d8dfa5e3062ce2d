/*
 * Checks in which order FairLine answers when many wait. A first caller holds the line while a
 * test puts its questions in, so that these all wait together. The list of answers has no lock: it
 * relies on the line, made with 1, to let in one at a time.
 */
namespace Highmarch.Realm.Tests;

public sealed class FairLineTests
{
    private readonly FairLine line = new(1);
    private readonly List<string> answered = [];
    private readonly List<Task> asked = [];

    /// <summary>All ask while somebody is being answered.</summary>
    private async Task Ask(Action ask)
    {
        using var inside = new ManualResetEventSlim();
        using var open = new ManualResetEventSlim();
        var first = Task.Run(() => line.Answer("first", () => { inside.Set(); open.Wait(); return 0; }));
        inside.Wait();
        ask();
        open.Set();
        await first;
        // By index, because an answer may add questions while this waits, and foreach would throw
        // then. Those who hung up may end as cancelled, which is no failure here.
        for (var i = 0; i < asked.Count; i++) await asked[i].ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    private void Ask(string who, int takes = 0, CancellationToken gone = default, Action? then = null) =>
        asked.Add(line.Answer(who, () => { Thread.Sleep(takes); answered.Add(who); then?.Invoke(); return 0; }, gone));

    [Fact]
    public async Task NobodyKeepsOthersWaitingByAskingMuch()
    {
        await Ask(() =>
        {
            for (var i = 0; i < 100; i++) Ask("greedy", 1);
            Ask("other");
            Ask("third");
        });
        Assert.Equal(["greedy", "other", "third", "greedy"], answered[..4]);
        Assert.Equal(102, answered.Count);
    }

    [Fact]
    public async Task WhoHasTakenLittleTimeGoesFirstButNobodyWaitsForGood()
    {
        await Ask(() =>
        {
            for (var i = 0; i < 60; i++) Ask($"searcher {i % 20}", 10, then: Order);
        });
        Assert.InRange(answered.IndexOf("order"), 30, 40);
        // 30 searchers are left when 100 orders come: with searchers always first, the last would
        // be at 59, and with orders always first at 159.
        Assert.InRange(answered.FindLastIndex(who => who != "order"), 60, 80);

        void Order()
        {
            if (answered.Count != 30) return;
            for (var i = 0; i < 100; i++) Ask("order", 10);
        }
    }

    /// <summary>His last clicks are obeyed, but he can't fill the realm with what nobody waits for.</summary>
    [Theory]
    [InlineData(FairLine.MostOfOne, FairLine.MostOfOne)]
    [InlineData(1000, 0)]
    public async Task WhoHangsUpHasGivenHisOrdersAllTheSame(int orders, int obeyed)
    {
        using var gone = new CancellationTokenSource();
        await Ask(() =>
        {
            for (var i = 0; i < orders; i++) Ask("hasty", 0, gone.Token);
            gone.Cancel();
        });
        // Above the limit none is obeyed, not even the earliest ones.
        Assert.Equal(obeyed, answered.Count);
    }
}
