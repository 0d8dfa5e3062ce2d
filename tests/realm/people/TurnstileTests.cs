/*
 * Tests who gets through the gate next when more come than it lets in at once. Entering gives a
 * task that completes when there is a place, and disposing its result frees that place for the
 * next one waiting. The tests therefore read the order from which tasks are complete.
 */
using System.Net;

namespace Highmarch.Realm.Tests;

public sealed class TurnstileTests
{
    private readonly Turnstile gate = new();

    private Task<IDisposable> From(int address, CancellationToken gone = default, bool isKnown = false) => gate.Enter(new IPAddress([10, 0, 0, (byte)address]), isKnown, gone);

    /// <summary>However many come from one address, whoever comes from another one is next.</summary>
    [Fact]
    public async Task AddressesTakeTurns()
    {
        var crowd = Enumerable.Range(0, 50).Select(_ => From(1)).ToList();
        Assert.Equal(Turnstile.AtOnce, crowd.Count(one => one.IsCompleted));
        using var hungUp = new CancellationTokenSource();
        var (other, gone, third) = (From(2), From(3, hungUp.Token), From(4));
        await hungUp.CancelAsync();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone);
        (await crowd[0]).Dispose();
        (await crowd[4]).Dispose();         // the first who had to wait
        (await other).Dispose();
        // The freed place went from crowd[0] to crowd[4], then to the second address, then past
        // the one who hung up to the fourth, while crowd[5] still waits.
        using (await third) Assert.False(crowd[5].IsCompleted);
        foreach (var one in crowd[1..4].Concat(crowd[5..])) (await one).Dispose();
        // When all have left, exactly AtOnce enter again: the cancelled wait has neither lost a
        // place nor made one.
        Assert.Equal(Turnstile.AtOnce, Enumerable.Range(0, 9).Select(_ => From(5)).Count(one => one.IsCompleted));
    }

    [Fact]
    public async Task MachinesThatAreKnownGoFirstAndStrangersAreNotEndless()
    {
        var crowd = Enumerable.Range(0, Turnstile.AtOnce + Turnstile.MostStrangers).Select(_ => From(1)).ToList();
        // The places and the queue of strangers are full, so the next is refused at once instead
        // of waiting. A known machine may still queue, and goes ahead of them all.
        await Assert.ThrowsAsync<Refusal>(() => From(1));
        var (known, other) = (From(1, isKnown: true), From(2));
        Assert.False(known.IsCompleted);
        (await crowd[0]).Dispose();
        using (await known) Assert.False(crowd[4].IsCompleted || other.IsCompleted);
    }
}
