using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class RehearsalTests
{
    /// <summary>In the game nobody hears of what fails there: the player's frames would only be late again.</summary>
    [Fact]
    public void AllThatIsRehearsedOpens()
    {
        using var test = new TestStage(new EmptyHouse.Silence());
        Assert.True(Rehearsal.Play(test.Stage));
        Assert.Equal((true, GameMain.FIELD_SCENCE_LEVEL), (GameMain.IsPlaying, GameMain.Instance.curSceneLev()));
        Assert.Empty(test.Log.Lines.Where(line => line.Kind is LogKind.Error or LogKind.Exception or LogKind.Fatal).Select(line => line.Text + line.Stack));
    }
}
