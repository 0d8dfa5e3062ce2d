/*
 * Checks when UpdateSeed sends updateSeed.php and whose callbacks run afterwards. The tests start
 * requests, let the fake server answer in Settle, and then count requests and callbacks. A running
 * request, DisableUpdateSeed or a closed connection holds a question back, and each of these
 * states has to end so that later ones go out.
 */
namespace Highmarch.Client.Tests;

/// <summary>When news are asked for, and who hears of them.</summary>
public sealed class SeedRequestTests : NetTest
{
    private int Asked => Server.Asked.Count(request => request.Endpoint == "updateSeed.php");

    [Fact]
    public void OneQuestionRunsAtATime()
    {
        var done = 0;
        UpdateSeed.Instance.update_seed_ajax(1, () => done++);
        // The first request is still under way, so this call is dropped along with its callback:
        // one request, one callback. After Settle the way is free again.
        UpdateSeed.Instance.update_seed_ajax(0, () => done++);
        Settle();
        Assert.Equal((1, 1), (Asked, done));
        Assert.Contains("forceUpdate=1 maxInboxId=0 maxReportId=0 maxAVAReportId=0 maxSendId=0 lang=", Server.Own("updateSeed.php"));
        UpdateSeed.Instance.update_seed_ajax();
        Settle();
        Assert.Equal(2, Asked);
    }

    /// <summary>Whatever comes back, the next question is asked.</summary>
    [Theory]
    [InlineData("""{"ok":false,"error_code":7}""", 1)]
    [InlineData("""{"ok":true,"gemBalance":"many"}""", 2)]      // the rest is merged
    [InlineData(FakeServer.Fails, 1)]
    public void AFailureIsNotTheEnd(string answer, int merged)
    {
        var done = 0;
        // The first answer varies and the second succeeds, so two callbacks mean that the first
        // answer counted as merged despite its bad gemBalance.
        Server.Answer = _ => answer;
        UpdateSeed.Instance.update_seed_ajax(0, () => done++);
        Settle();
        Server.Answer = _ => """{"ok":true}""";
        UpdateSeed.Instance.update_seed_ajax(0, () => done++);
        Settle();
        Assert.Equal((2, merged), (Asked, done));
    }

    [Fact]
    public void NothingIsAskedBetweenAFoundingAndTheRestart()
    {
        UpdateSeed.Instance.DisableUpdateSeed = true;
        GameMain.Instance.seedUpdate(true);
        Settle();
        Assert.Equal(0, Asked);
        // init lifts the block that DisableUpdateSeed set.
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        GameMain.Instance.seedUpdate(true);
        Settle();
        Assert.Equal(1, Asked);
    }

    /// <summary>A machine that wakes in the middle of a restart asks when nothing can be sent.</summary>
    [Fact]
    public void WhoAskedInTheMiddleOfARestartHearsNewsAfterIt()
    {
        // With the net gone the question cannot be sent. It must not stay marked as running, or
        // the one after Connect and init would be held back too.
        VeskNet.free();
        GameMain.Instance.seedUpdate(true);
        Connect();
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        GameMain.Instance.seedUpdate(true);
        Settle();
        Assert.Equal(1, Asked);
    }
}
