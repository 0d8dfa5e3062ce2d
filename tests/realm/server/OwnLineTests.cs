using System.Collections.Concurrent;

namespace Highmarch.Realm.Tests;

public sealed class OwnLineTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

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
