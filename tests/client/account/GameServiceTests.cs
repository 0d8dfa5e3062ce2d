/*
 * Checks, store by store, what is asked of the platform when achievements are synced and how many
 * reports reach the server. The constructor puts a recording platform on the stage; the test then
 * sets its store and sign-in, writes two unfinished achievements into the seed and starts the
 * sync. Both records, the platform's and the server's, are compared after Settle.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the game tells the phone's game service, and what the server hears of it.</summary>
public sealed class GameServiceTests : NetTest
{
    private readonly Phone phone = new();

    public GameServiceTests() => Stage.Set<IPlatform>(phone);

    private sealed class Phone : IPlatform
    {
        public readonly List<string> Asked = [];
        public Datas.AppStore Store { get; set; }
        public bool IsAndroid => Store == Datas.AppStore.GooglePlay;
        public bool IsSignedIn { get; set; } = true;

        public object? Call(string owner, string method, params object?[] arguments)
        {
            if (method == "GetUDID") return "phone-one";
            if (method == "IsSignInGameServices") return IsSignedIn;
            // The two queries above have returned by now and so leave no trace in Asked. Delegates
            // are left out: ReportProgress with "new", 100 and a callback is kept as
            // "ReportProgress new 100". Trim takes off the blank that remains when a callback was
            // the only argument, as for LoadAchievements.
            Asked.Add($"{method} {string.Join(' ', arguments.Where(it => it is not Delegate).Select(_Global.GetString))}".Trim());
            // The callback runs before Call returns, so a sync can go on to ReportProgress inside
            // this call; Asked still has the right order because the name was added first.
            if (method == "LoadAchievements") ((Action<IReadOnlyList<GameCenter.Achievement>>)arguments[0]!)([new("old", true), new("new", false)]);
            if (method == "ReportProgress") ((Action<bool>)arguments[2]!)(true);
            return null;
        }
    }

    [Theory]
    [InlineData(Datas.AppStore.GooglePlay, true, "UnlockAchievement old, UnlockAchievement new", 2)]
    [InlineData(Datas.AppStore.GooglePlay, false, "", 0)]
    [InlineData(Datas.AppStore.ITunes, true, "LoadAchievements, ReportProgress new 100", 1)]        // the old one was reached before
    [InlineData(Datas.AppStore.Amazon, true, "", 0)]
    [InlineData(Datas.AppStore.Unknown, true, "", 0)]
    public void WhatWasReachedIsToldOnceThePlayerHasSignedIn(Datas.AppStore store, bool signedIn, string asked, int told)
    {
        (phone.Store, phone.IsSignedIn) = (store, signedIn);
        GameMain.Instance.getSeed()["gameCenter"] = JSONParse.ParseStatic("""{"unfinishedAchievements": ["old", "new"]}""");
        GameCenterHelper.SyncGameCenterAchievement();
        Settle();
        Assert.Equal((asked, told), (string.Join(", ", phone.Asked), Server.Asked.Count(request => request.Endpoint == "gameCenterArchive.php")));
    }
}
