using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Who has an account on his own realm, and plays on a friend's.</summary>
public sealed class AccountAwayTests : IDisposable
{
    private readonly TestRealm own = new(), friends = new();
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose()
    {
        own.Dispose();
        friends.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>A friend's realm doesn't know the account, and he plays there as a guest. At home he is still who he was.</summary>
    [Fact]
    public void AnAccountAtHomeIsThereAfterAVisit()
    {
        using (var game = Begin(own))
        {
            VeskNet.Register("ada@example.org", "a long word", reply => SignedIn.Bind(reply, "ada@example.org"));
            game.Until("the account", () => Datas.Instance.getTavikId() > 0);
            game.Restart();     // from now on the machine alone proves nothing
        }
        using (var game = new RunningGame(friends, folder: folder))
        {
            game.Until("the question", () => ErrorMgr.Instance.IsShowError());
            game.Play(1);
            ErrorMgr.Instance.m_errorDialog.btnOther!.Click();
            game.Play(1);
            game.UntilCity();
        }
        using (Begin(friends)) Assert.Equal((0, 1), (Datas.Instance.getTavikId(), friends.Realm.Players.All.Count()));
        using (Begin(own)) Assert.Equal(("ada@example.org", 1, 1), (Datas.Instance.getEmail(), GameMain.Instance.getUserId(), own.Realm.Players.All.Count()));
    }

    private RunningGame Begin(TestRealm realm)
    {
        var game = new RunningGame(realm, folder: folder, isOwn: realm == own);
        game.UntilCity();
        return game;
    }
}
