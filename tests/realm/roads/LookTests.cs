/*
 * Gives the castle a new look from an item, puts it on, and checks both the realm's record and the
 * colour of the roof in the city.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>The castle gets another look.</summary>
public sealed class LookTests : Road
{
    [Fact]
    public void AnItemDressesTheCastle()
    {
        using var game = Play(demo: true);
        game.WaitForLog("Playing on");
        game.OpenBuilding(0);
        game.Press(572, 108);                      // the tab of the looks
        game.Press(585, 535);                      // the items of the newest
        game.Press(540, 378);
        // Owning the look and wearing it are written down apart: "skinid" comes first, "inuse"
        // after the next two clicks.
        game.WaitFor(() => game.RealmKnows("\"skinid\":\"4\""), "look");
        game.Press(58, 272);
        game.Press(50, 535);
        game.WaitFor(() => game.RealmKnows("\"inuse\":\"4\""), "look in use");
        game.Press(40, 35);
        // Dark and only slightly blue: red 90 with blue 110 passes, with blue 130 it does not.
        game.WaitFor(() => game.Pixel(320, 446) is { Blue: < 130 } roof && roof.Blue - roof.Red is >= 0 and < 40, "dark roof");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }
}
