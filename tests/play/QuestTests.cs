namespace Highmarch.Play.Tests;

/// <summary>The next quest on the main screen, with a real mouse.</summary>
public sealed class QuestTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void ARewardIsClaimedWhereTheGoalIsTold()
    {
        using var game = new PlayedGame(data);
        game.WaitForLog("Playing on");
        game.Press("Claim", () => game.RealmKnows("\"q1111\""));      // his academy stands from the beginning
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
