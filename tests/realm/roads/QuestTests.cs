namespace Highmarch.Realm.Tests.Roads;

/// <summary>The next quest on the main screen.</summary>
public sealed class QuestTests : Road
{
    [Fact]
    public void ARewardIsClaimedWhereTheGoalIsTold()
    {
        using var game = Play();
        game.WaitForLog("Playing on");
        game.Press("Claim", () => game.RealmKnows("\"q1111\""));      // his academy stands from the beginning
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
