using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>A knight is dressed and undressed, and the realm knows it after a restart.</summary>
public sealed class GearTests : Road
{
    private const int Hall = 4, Bare = 1;
    private static readonly (int X, int Y) First = (76, 772), Breast = (320, 450), Hand = (90, 426);

    [Fact]
    public void AKnightIsDressedByHand()
    {
        int worn;
        using (var game = Play(demo: true))
        {
            game.WaitForLog("Playing on");
            Open(game);
            worn = Worn;
            game.Until(() => game.Carry(First, Breast), () => Worn == worn + 1, "sword in his hand");
            Assert.Equal(0, game.Close());
        }
        using (var game = Play(demo: true))
        {
            game.WaitForLog("Playing on");
            Open(game);
            Assert.Equal(worn + 1, Worn);
            game.Until(() => ClickTwice(game, Hand), () => Worn == worn, "sword back in the store");
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
    }

    /// <summary>The gear of a knight who wears nothing yet.</summary>
    private static void Open(StagedGame game)
    {
        game.OpenSlot(Hall, "Knights");
        game.Press("Knights", () => game.Shows("Gear"));
        game.Press("Gear", () => game.Shows("Equipment"), Bare);
        game.WaitForStill().Dispose();
    }

    private static void ClickTwice(StagedGame game, (int X, int Y) at)
    {
        game.Click(at.X, at.Y);
        game.Click(at.X, at.Y);
    }

    /// <summary>How many pieces all knights wear, as the realm has it.</summary>
    private int Worn => JsonNode.Parse(File.ReadAllText(Path.Combine(data, "realm", "gear", "1.json")))!["list"]!.AsObject().Count(piece => (int)piece.Value!["status"]! == 1);
}
