using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

/// <summary>A fault costs its feature, is in the log, and the server hears of it. The player plays on.</summary>
public sealed class FaultRoadTests : IDisposable
{
    private const int Idle = 3;

    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    [Fact]
    public void AFaultCostsOnlyItself()
    {
        var spoilt = false;
        realm.Realm.Endpoints.AddRefresh((_, reply) => { if (spoilt) reply.Set("many", "additionalNewTradeReportCnt"); });
        using var game = new RunningGame(realm);
        game.UntilCity();

        // A component that throws in each frame is told of once, and switched off in the end.
        var faulty = new SceneObject("Lantern").Add<Faulty>();
        game.Play(2);
        Assert.False(faulty.Enabled);
        Seen("the lantern is out", "Faulty on \"Lantern\" is switched off");
        (faulty.Object.Active, faulty.IsMended) = (false, true);
        faulty.Object.Active = true;
        game.Play(2);
        Assert.True(faulty.Enabled);

        // A screen that can't take what it is given closes again; the next one opens.
        MenuMgr.Instance.PushMenu("ConfirmDialog", null, "trans_zoomComp");
        game.Until("the dialog", () => MenuMgr.Instance.GetCurMenuName() == "ConfirmDialog");
        MenuMgr.Instance.PushMenu("ChooseDefenseTroopsPopMenu", "no record", "trans_zoomComp");
        game.Until("the screen below", () => MenuMgr.Instance.getState() == Idle && MenuMgr.Instance.GetCurMenuName() == "ConfirmDialog" && Told("InvalidCastException") > 0);
        Seen("InvalidCastException");

        // A bad value in the news costs that value: later parts arrive, and the whole state is asked for.
        spoilt = true;
        realm.Change(player => player.GiveGems(77));
        game.Until("the gems", () => GameMain.Instance.getPlayerGems() == 577);
        game.Until("the whole state", () => Asked("getSeed.php") == 2);
        Seen("many");
        spoilt = false;
        game.Play(35);
        Assert.Equal(2, Asked("getSeed.php"));
        Assert.False(ErrorMgr.Instance.IsShowError());

        void Seen(params string[] parts)
        {
            foreach (var part in parts)
            {
                game.Until($"the server hears of \"{part}\"", () => Told(part) > 0, 5);
                Assert.InRange(game.LoggedFaults.Count(line => line.Contains(part, StringComparison.Ordinal)), 1, 2);
            }
        }

        int Told(string part) => game.Reports.Count(line => line.Contains(part, StringComparison.Ordinal));
    }

    /// <summary>Map and city go on, with all that moves in them, and the next answer mends what the bad one has spoilt.</summary>
    [Theory]
    [InlineData("tileUserId")]
    [InlineData("tileCityId")]
    public void AWrongValueInTheMapsAnswerSwitchesNothingOff(string field)
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Line.ChangeText("fetchMapTiles.php", text => Regex.Replace(text, $"\"{field}\":\"?[0-9]+\"?", $"\"{field}\":\"x\""));
        var main = GameMain.Instance;
        var home = main.getCurCityCoor(main.getCurCityId());
        main.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
        game.Until("the spoilt answer", () => Asked("fetchMapTiles.php") > 0);
        game.Play(3);
        main.repaintWorldMap();         // as it does by itself after three minutes, or when the tournament changes something
        game.Until("the home tile", () => MapMemCache.instance.World.getTileInfoData((int)home.X, (int)home.Y)?.Text(field) is { } told
            && told != "x"
            && !main.getMapController()!.isFetchingTile());
        main.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        game.Play(3);
        Assert.DoesNotContain(game.LoggedFaults, line => line.Contains("switched off", StringComparison.Ordinal));
    }

    private int Asked(string endpoint) => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == endpoint);

    private sealed class Faulty : Component
    {
        public bool IsMended;

        protected override void OnFrame()
        {
            if (!IsMended) throw new InvalidOperationException("the lantern is out");
        }
    }
}
