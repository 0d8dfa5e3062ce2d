/*
 * Sends requests through the client's own network code to a running test realm, and compares how
 * each one ends. The constructor prepares the stage, the client's data and the address of the
 * realm before VeskNet is started. Play then steps frames until a callback has run and turns
 * success or failure into a text.
 */
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

/// <summary>The client's own requests against the realm.</summary>
public sealed class ClientRoadTests : IDisposable
{
    private readonly TestRealm realm = new();
    private readonly HttpWeb web = new();
    private readonly TestStage stage;

    public ClientRoadTests()
    {
        stage = new(web);
        ContentObjects.Prepare(stage.Stage, _ => null);
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        _ = GameMain.Instance;
        VeskNet.SetSelectServer(realm.Realm.SubDomain, realm.Realm.MainDomain);
        VeskNet.init("device-one", new SceneObject("Host").Add<Host>());
    }

    /// <summary>
    /// Has no behaviour; it only gives VeskNet.init a component on a scene object.
    /// </summary>
    private sealed class Host : Component;

    public void Dispose()
    {
        stage.Dispose();
        web.Dispose();
        realm.Dispose();
    }

    /// <summary>Runs frames until the request has ended, and tells how.</summary>
    private string Play(Action<OkFunc, ErrorFunc> request)
    {
        string? end = null;
        // Both callbacks append, so a request that ends twice within a step gives "TrueTrue" and
        // fails an exact comparison. Error parts are joined with bars, which is why codes are
        // expected as "|999|".
        request(reply => end += _Global.GetString(reply["ok"]), error => end += string.Join('|', error));
        // Gives up after 4,000 frames, at least 20 seconds of real time, and then returns "no
        // end".
        for (var i = 0; i < 4000 && end == null; i++)
        {
            stage.Stage.Step(0.01f);
            Thread.Sleep(5);
        }
        return end ?? "no end";
    }

    [Fact]
    public void SignsUp()
    {
        // Kept from the first reply, because its gameNumber must be set before the sign-up.
        HashObject? time = null;
        Assert.Equal("True", Play((ok, error) => VeskNet.shortRequest("getServerTime.php", new() { { "gameConfigVersion", "1" } }, reply => ok(time = reply), error)));
        VeskNet.initGameNumber(_Global.INT64(time!["gameNumber"]));
        Assert.Equal("True", Play((ok, error) => VeskNet.shortRequest("signup.php", null, ok, error)));
        VeskNet.setWorldId(1);
        Assert.Equal("True", Play((ok, error) => VeskNet.shortRequest("getSeed.php", null, ok, error)));
        // This reply is a binary message without an ok field, so its decoded type is wrapped as ok
        // to let Play return it.
        Assert.Equal("PveMap", Play((ok, error) => VeskNet.RequestForGPB("gds.php", new PBMsgReqGds { type = "PveMap", worldId = 1 },
            message => ok(new() { ["ok"] = new(_Global.DeserializePBMsgFromBytes<PBMsgGDS>(message!).type) }), error)));
        Assert.EndsWith("|404|", Play((ok, error) => VeskNet.shortRequest("nowhere.php", null, ok, error)));
    }

    /// <summary>Letters of all kinds, and names that differ in their case only, are signed as the realm reads them.</summary>
    [Fact]
    public void TheRealmReadsEveryLetter() => Assert.Equal("True", Play((ok, error) => VeskNet.shortRequest("getServerTime.php", new()
    {
        { "gameConfigVersion", "Ä-é:&=+ x%3A~*'()" }, { "platformId", 1 }, { "PLATFORMID", 2 }, { "a_1", "" }, { "a1", "B" }, { "empty", null },
    }, ok, error)));

    /// <summary>However a request goes wrong, it ends once, and the next one is well.</summary>
    [Theory]
    [InlineData(Trouble.Refuse, "|999|")]
    [InlineData(Trouble.Delay, "True")]
    [InlineData(Trouble.CutShort, VeskNet.NET_ERROR)]
    [InlineData(Trouble.Empty, VeskNet.NET_ERROR)]
    [InlineData(Trouble.HangUp, VeskNet.NET_ERROR)]
    [InlineData(Trouble.Nonsense, VeskNet.NET_ERROR)]
    public void TroubleEndsOnce(Trouble trouble, string end)
    {
        realm.Realm.Troubles.Make("getServerTime.php", trouble, delay: TimeSpan.FromMilliseconds(100));
        // The next lines ask that no error is shown and that the same request then succeeds, so a
        // trouble may strike only once.
        Assert.Contains(end, Play((ok, error) => VeskNet.shortRequest("getServerTime.php", null, ok, error)));
        Assert.False(ErrorMgr.Instance.IsShow());
        Assert.Equal("True", Play((ok, error) => VeskNet.shortRequest("getServerTime.php", null, ok, error)));
    }
}
