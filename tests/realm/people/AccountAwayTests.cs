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

    /// <summary>He plays on each as whom that realm knows, and none hears of another one's account. Once on each he is asked whether he has one there, too.</summary>
    [Fact]
    public void OnEachRealmHeIsWhoHeWasThere()
    {
        foreach (var realm in (TestRealm[])[own, friends])
            using (var game = Begin(realm, isAsked: realm == friends))
            {
                var address = Address(realm);
                VeskNet.Register(address, "a long word", reply => SignedIn.Bind(reply, address));
                game.Until("the account", () => Datas.Instance.getTavikId() > 0);
                game.Restart();     // from now on the machine alone proves nothing
            }
        using (Begin(another, isAsked: true)) Assert.Equal(0, Datas.Instance.getTavikId());
        foreach (var realm in (TestRealm[])[friends, own, another])
            using (Begin(realm)) Assert.Equal((realm == another ? "" : Address(realm), 1, 1), (Datas.Instance.getEmail(), GameMain.Instance.getUserId(), realm.Realm.Players.All.Count()));
        Assert.All(All, realm => Assert.DoesNotContain(realm.Realm.Journal.Visits, visit => visit.Code == Refusal.LoginLost));
    }

    private string Address(TestRealm realm) => $"ada@{Array.IndexOf(All, realm)}.example.org";

    /// <summary>His friend's realm has moved to another address, or he comes back to it with the settings of an earlier version.</summary>
    [Fact]
    public void AtAnotherAddressHeLogsIn()
    {
        using (var game = Begin(friends))
        {
            VeskNet.Register(Address(friends), "a long word", reply => SignedIn.Bind(reply, Address(friends)));
            game.Until("the account", () => Datas.Instance.getTavikId() > 0);
            game.Restart();
        }
        friends.Restart();
        using var later = new RunningGame(friends, folder: folder);
        later.Until("the question", () => ErrorMgr.Instance.IsShowError());
        later.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnOther!.Click();
        later.Until("the form", () => MenuMgr.Instance.GetCurMenuName() == "LoginMenu");
        later.Play(1);
        var form = ((LoginMenu)((PopMenuComponent)MenuMgr.Instance.GetCurMenu()!).GetPopMenu()!).form;
        Assert.Equal(Address(friends), form.emailTextField.txt);
        form.passwordTextField.txt = "a long word";
        form.btnLogin.Click();
        later.UntilCity();
        Assert.Equal((1, 1), (GameMain.Instance.getUserId(), friends.Realm.Players.All.Count()));
        Assert.Equal("", Datas.MayBeKnownAs);
    }

    private RunningGame Begin(TestRealm realm, bool isAsked = false)
    {
        var game = new RunningGame(realm, folder: folder, isOwn: realm == own);
        if (isAsked)
        {
            game.Until("the question", () => ErrorMgr.Instance.IsShowError());
            game.Play(1);
            ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        }
        game.UntilCity();
        return game;
    }
}
