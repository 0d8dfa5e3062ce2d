using System.Net;
using System.Net.Sockets;
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests;

/// <summary>Two whole clients on one realm, whose rulers have a grown city each.</summary>
public abstract class TwoGames : IDisposable
{
    protected readonly TestRealm realm;
    protected readonly RunningGame one, two;

    protected TwoGames()
    {
        var port = FreePort();
        realm = new(options => options with { Demo = true, Port = port });
        one = Join();
        two = Join();
        one.PlayBeside(two);
    }

    public void Dispose()
    {
        one.Dispose();
        two.Dispose();
        realm.Dispose();
    }

    /// <summary>Where a realm that starts again is found by clients who play on.</summary>
    internal static int FreePort()
    {
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        return ((IPEndPoint)door.LocalEndpoint).Port;
    }

    private RunningGame Join()
    {
        var game = new RunningGame(realm);
        game.UntilCity();
        return game;
    }

    protected static MarchVO? Out(int type) =>
        March.Instance.getMarchListByFilter(march => march.marchType == type && march.marchStatus != MarchStatus.INACTIVE).FirstOrDefault();

    protected static void Compose(RunningGame game, MarchStart start, Action<MarchDataManager> fill)
    {
        game.Do(() => GameMain.Instance.SetMarchData(start));
        game.Play(1);
        fill(MarchDataManager.Instance);
        MarchDataManager.Instance.Reckon();
        MarchDataManager.Instance.SendMarch();
    }

    protected RunningGame[] Both => [one, two];

    /// <summary>The alliances of the two are enemies in all wars to come.</summary>
    protected void Meet() => realm.Realm.Do(turn =>
    {
        var (ours, theirs) = (Bands.Of(turn, 1).Band, Bands.Of(turn, 2).Band);
        turn.File(War.File).Set(theirs, "forced", Text(ours));
        turn.File(War.File).Set(ours, "forced", Text(theirs));
        turn.File(War.File).Remove("fights");
        // In a demo they arrive while the battle is on.
        foreach (var (ruler, band) in new[] { (1, ours), (2, theirs) }) Field.Of(turn, band)?.Join(ruler, band);
    });

    protected static void Enter(RunningGame game)
    {
        game.Do(() => GameMain.Ava.Seed.RequestAvaSeed());
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 120);
    }
}
