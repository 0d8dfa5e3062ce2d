using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The client's push line to the realm.</summary>
public sealed class ClientPushTests : IDisposable
{
    private readonly TestRealm realm = new();
    private readonly TestStage stage = new();
    private readonly NewSocketNet line = NewSocketNet.Instance;
    private double now;

    public ClientPushTests()
    {
        ContentObjects.Prepare(stage.Stage, _ => null);
        stage.Stage.Gui = new(new RecordingPainter());      // a dialog measures its text
        line.SetEnable(true);
        line.SetNewSocketIpAndPort("127.0.0.1", realm.Realm.SocketPort);
        line.SetOtherData(30, 2, 10, 3);
        line.SetSignUpInformation(1, 7, "Ruler", 0);
    }

    public void Dispose()
    {
        Stage.Current = stage.Stage;
        line.Clear();
        stage.Dispose();
        realm.Dispose();
    }

    /// <summary>Lets frames of that length pass until something holds.</summary>
    private bool Until(Func<bool> holds, float frame = 0, int most = 4000, int pause = 5)
    {
        for (var i = 0; i < most; i++)
        {
            stage.Stage.Clock.Real = now += frame;
            stage.Stage.Step(frame);
            line.Update();
            if (holds()) return true;
            Thread.Sleep(pause);
        }
        return false;
    }

    private bool IsSignedUp() => Lines is [{ PlayerId: 7 }];

    private IReadOnlyList<PushLine> Lines => realm.Realm.Push.Lines;

    [Fact]
    public void SignsUpHearsNewsAndComesBack()
    {
        var (connected, signedUp) = (0, 0);
        line.RegisterConnectedHandlers(() => throw new InvalidOperationException("This one fails, the next runs."));
        line.RegisterConnectedHandlers(() => connected++);
        line.RegisterNetworkSignUpFunc(() => signedUp++);
        line.Creat();
        Assert.True(Until(() => signedUp == 1));
        Assert.Equal((7, 0, 1), (Lines[0].PlayerId, Lines[0].AllianceId, connected));

        line.AllianceChanged(55);
        Assert.True(Until(() => Lines[0].AllianceId == 55 && signedUp == 2));

        realm.Realm.Push.Drop();
        Assert.True(Until(() => !line.IsSocketConnected()));
        Until(() => now > 9, 1);
        Assert.Equal((1, 0), (connected, Lines.Count));         // not before ten seconds have passed
        Assert.True(Until(() => signedUp == 3, 0.1f));
        Assert.Equal((2, 55), (connected, Lines[0].AllianceId));
    }

    /// <summary>A packet that nobody knows, or whose handler fails, costs only itself.</summary>
    [Fact]
    public void ABadPacketLeavesTheOthersAlone()
    {
        line.Creat();
        Assert.True(Until(IsSignedUp));
        Lines[0].Send(9000, [1]);
        Lines[0].Send(8004, [1, 2, 3]);
        realm.Realm.Push.TellError(7, 100010, popup: true, restart: false);
        Assert.True(Until(ErrorMgr.Instance.IsShow));
        Assert.False(line.IsSocketConnected());
        Assert.Contains(stage.Log.Lines, entry => entry.Text.Contains("opcode '9000'"));
        Assert.Contains(stage.Log.Lines, entry => entry.Text.Contains("Packet bytes: 1 2 3"));
        Assert.True(Until(() => line.IsSocketConnected(), 1));  // unanswered heartbeats bring the line back
    }

    /// <summary>A server that floods the line with packets, known or not, loses it; the frames go on.</summary>
    [Theory]
    [InlineData(9000)]
    [InlineData(8002)]
    public void AFloodEndsTheLine(int opcode)
    {
        line.Creat();
        Assert.True(Until(IsSignedUp));
        var flooded = Lines[0];
        for (var i = 0; i < 10_000; i++) flooded.Send(opcode, []);
        // Few frames, or a busy machine sends no faster than they listen.
        Assert.True(Until(() => !line.IsSocketConnected() && Warnings() > 0, most: 400, pause: 100));       // it is told just after the line has gone
        Assert.InRange(Warnings(), 1, 5);
        Assert.True(Until(() => line.IsSocketConnected(), 0.1f));

        int Warnings() => stage.Log.Lines.Count(entry => entry.Kind == LogKind.Warning);
    }

    [Fact]
    public void HeartbeatsKeepTheLine()
    {
        line.Creat();
        Assert.True(Until(line.IsSocketConnected));
        Assert.False(Until(() => !line.IsSocketConnected(), 1, 200));
        line.SetEnable(false);
        Assert.False(line.IsSocketConnected());
    }
}
