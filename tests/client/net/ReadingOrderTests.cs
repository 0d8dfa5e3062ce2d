using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Answers are read beside the frames.</summary>
public sealed class ReadingOrderTests : NetTest
{
    /// <summary>News of a moment ago must not cover what the player has done since.</summary>
    [Fact]
    public async Task NoAnswerOvertakesALongerOne()
    {
        using var begun = new ManualResetEventSlim();
        using var goOn = new ManualResetEventSlim();
        var read = "";
        var first = Task.Run(() =>
        {
            Stage.Current = Stage;
            return new WebPost("getSeed.php", [], _ =>
            {
                begun.Set();
                goOn.Wait(TimeSpan.FromSeconds(20));
                return read += "long ";
            });
        });
        Assert.True(begun.Wait(TimeSpan.FromSeconds(20)));
        using var second = new WebPost("construct.php", [], _ => read += "short");
        Assert.Equal("", read);
        goOn.Set();
        (await first).Dispose();
        await Stage.One<NetState>().LastRead;
        Assert.Equal("long short", second.Content);
    }
}
