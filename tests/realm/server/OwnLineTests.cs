using System.Collections.Concurrent;

namespace Highmarch.Realm.Tests;

public sealed class OwnLineTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>He has closed the game just after his last click.</summary>
    [Fact]
    public async Task WhatHasArrivedIsObeyedThoughItsSenderHangsUp()
    {
        var ruler = await test.Ruler();
        using var web = new HttpClient();
        using var gone = new CancellationTokenSource();
        var (first, last) = (Task.CompletedTask, Task.CompletedTask);
        test.Realm.Do(_ =>
        {
            first = Post("getSeed.php", default);
            Thread.Sleep(500);
            last = Post("alliancewall.php", gone.Token);
            Thread.Sleep(500);
            gone.Cancel();
            Thread.Sleep(500);
        });
        await first;
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => last);
        SpinWait.SpinUntil(() => test.Realm.Journal.Visits.Any(visit => visit.Endpoint == "alliancewall.php"), TimeSpan.FromSeconds(5));
        Assert.Contains(test.Realm.Journal.Visits, visit => visit.Endpoint == "alliancewall.php");

        Task Post(string endpoint, CancellationToken cancel)
        {
            var packet = ruler.Packet(endpoint);
            return Task.Run(() => web.PostAsync($"{test.Realm.SubDomain}1/ajax/{endpoint}", packet, cancel), CancellationToken.None);
        }
    }

    [Fact]
    public async Task WhoeverAsksALotAtOnceKeepsNobodyWaiting()
    {
        var (greedy, modest) = (await test.Ruler(), await test.Ruler("device-two"));
        using var web = new HttpClient();
        var answered = new ConcurrentQueue<TestClient>();
        var questions = new List<Task>();
        test.Realm.Do(_ =>
        {
            for (var i = 0; i < 120; i++) Ask(greedy);
            Arrive();
            Ask(modest);
            Arrive();
        });
        await Task.WhenAll(questions);
        Assert.InRange(answered.ToList().IndexOf(modest), 0, 60);

        static void Arrive()
        {
            SpinWait.SpinUntil(() => ThreadPool.PendingWorkItemCount == 0, TimeSpan.FromSeconds(10));
            Thread.Sleep(500);
        }

        void Ask(TestClient ruler)
        {
            var packet = ruler.Packet("allianceGetSearchResults.php", ("allianceName", "zz"));
            questions.Add(Task.Run(async () =>
            {
                using var reply = await web.PostAsync($"{test.Realm.SubDomain}1/ajax/allianceGetSearchResults.php", packet);
                reply.EnsureSuccessStatusCode();
                answered.Enqueue(ruler);
            }));
        }
    }
}
