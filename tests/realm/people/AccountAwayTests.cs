using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Who has an account on his own realm, and plays on those of friends.</summary>
public sealed class AccountAwayTests : IDisposable
{
    private readonly TestRealm own = new(), friends = new(), another = new();
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    private TestRealm[] All => [own, friends, another];

    public void Dispose()
    {
        foreach (var realm in All) realm.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>He plays on each as whom that realm knows, and none is asked for an account of another one's.</summary>
    [Fact]
    public void OnEachRealmHeIsWhoHeWasThere()
    {
        foreach (var realm in (TestRealm[])[own, friends])
            using (var game = Begin(realm))
            {
                var address = Address(realm);
                VeskNet.Register(address, "a long word", reply => SignedIn.Bind(reply, address));
                game.Until("the account", () => Datas.Instance.getTavikId() > 0);
                game.Restart();     // from now on the machine alone proves nothing
            }
        using (Begin(another)) Assert.Equal(0, Datas.Instance.getTavikId());
        foreach (var realm in (TestRealm[])[friends, own, another])
            using (Begin(realm)) Assert.Equal((realm == another ? "" : Address(realm), 1, 1), (Datas.Instance.getEmail(), GameMain.Instance.getUserId(), realm.Realm.Players.All.Count()));
        Assert.All(All, realm => Assert.DoesNotContain(realm.Realm.Journal.Visits, visit => visit.Code == Refusal.LoginLost));
    }

    private string Address(TestRealm realm) => $"ada@{Array.IndexOf(All, realm)}.example.org";

    private RunningGame Begin(TestRealm realm)
    {
        var game = new RunningGame(realm, folder: folder, isOwn: realm == own);
        game.UntilCity();
        return game;
    }
}
