/*
 * Goes from the city to its fields, on to the map and home again with the button at the lower
 * left, and checks that the game closes without an exception.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>The main overlay by clicks.</summary>
public sealed class OverlayTests : Road
{
    [Fact]
    public void ItsButtonLeadsToTheFieldsTheMapAndBack()
    {
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.WaitFor(game.ShowsHome, "city");
        game.SwitchView();
        game.Until((50, 920), () => !game.ShowsHome(), "map");
        game.Until((50, 920), game.ShowsHome, "city again");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
