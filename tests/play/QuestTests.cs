namespace Highmarch.Play.Tests;

/// <summary>The next quest on the main screen, with a real mouse.</summary>
public sealed class QuestTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void ARewardIsClaimedWhereTheGoalIsTold()
    {
        using (var game = new PlayedGame(data))
        {
            game.WaitForLog("Playing on");
            game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
            Assert.Equal(0, game.Close());
        }
        var file = Path.Combine(data, "realm", "players", "1.json");
        var state = System.Text.Json.Nodes.JsonNode.Parse(File.ReadAllText(file))!;
        state["seed"]!["buildings"]!["city101"]!["pos100"] = new System.Text.Json.Nodes.JsonArray("1", "1", "100", "101900");
        File.WriteAllText(file, state.ToJsonString());

        using var again = new PlayedGame(data);
        again.WaitForLog("Playing on");
        again.Press("Claim", () => again.RealmKnows("\"q1000\""));
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }
}
