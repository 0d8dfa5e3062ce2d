/*
 * Plays two games one after the other on the same kept state. The first goes through the helpers
 * in a fixed order, each waiting until the realm's state holds a certain piece of text; the second
 * looks for the same pieces again. The order matters: the cottage must stand before it is pulled
 * down, and the castle's gem is counted before the new name costs 50 more.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>What a new ruler does first. On the next day all is as he left it.</summary>
public sealed class FirstHourTests : Road
{
    /// <summary>
    /// Slots, which the state names "pos0" and "pos3".
    /// </summary>
    private const int Castle = 0, Plot = 3;

    [Fact]
    public void ACityIsBuiltRuledAndNamed()
    {
        using (var game = Play())
        {
            game.WaitForLog("Playing on");
            BuildFarm(game);
            BuildCottage(game);
            RaiseCastle(game);
            ChangeTax(game);
            NameCity(game);
            PullDown(game);
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = Play();
        again.WaitForLog("Playing on");
        again.OpenSlot(Castle, "Upgrade");
        // A slot holds the building's type and then its level: the castle (0) at level 2, the farm
        // (1) at level 1. The 35 is the tax.
        foreach (var state in (string[])["\"pos0\":[\"0\",\"2\"", "\"pos100\":[\"1\",\"1\"", ",35],\"pop\"", "\"Rivertown\""]) Assert.True(again.RealmKnows(state), state);
        Assert.False(again.RealmKnows("\"pos3\""));
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    private static void BuildFarm(StagedGame game)
    {
        game.OpenSlot(Castle, "Needed");            // the city is there
        game.GoHome();
        game.SwitchView();
        // Slot 100 lies in the fields, hence the change of view before it and the change back at
        // the end.
        game.Until(() => game.TapSlot(100), () => game.Shows("Sawmill"), "list of fields");
        game.Build("Farm", "\"pos100\":[\"1\",\"1\"");
        game.SwitchView();
    }

    private static void BuildCottage(StagedGame game)
    {
        game.OpenSlot(Plot, "Cottage");
        game.Build("Cottage", "\"pos3\":[\"5\",\"1\"");
    }

    /// <summary>Begun, called off, begun again and paid with a gem.</summary>
    private static void RaiseCastle(StagedGame game)
    {
        // How the queue begins while the castle (0) is on its way to level 2. The text is gone
        // once the work is called off.
        const string work = "[[0,2,";
        game.OpenSlot(Castle, "Upgrade");
        game.Press("Upgrade", () => game.RealmKnows(work));
        game.OpenSlot(Castle, "Cancel");
        game.Press("Cancel", () => game.Shows("Confirm"));
        game.Press("Confirm", () => !game.RealmKnows(work));
        game.OpenSlot(Castle, "Upgrade");
        game.Press("Upgrade", () => game.RealmKnows(work));
        game.OpenSlot(Castle, "Cancel");
        game.Press("Speed up", () => game.Shows("1 to finish now"));
        // One gem of 500 is spent, so nothing before this step may cost any.
        game.Press("1 to finish now", () => game.RealmKnows("\"pos0\":[\"0\",\"2\"") && game.RealmKnows("\"gems\":499"));
    }

    private static void ChangeTax(StagedGame game)
    {
        game.Until(() => game.TapSlot(Castle), () => game.Shows("Overview"), "castle");      // its page may still be open
        game.Press("Overview", () => game.Shows("Set the tax"));
        // Drag and tap are repeated together until the realm has exactly 35.
        game.Until(() =>
        {
            game.WaitForStill(2).Dispose();
            game.Drag(134, 472, 246, 472);
            game.Tap("Set the tax");
        }, () => game.RealmKnows(",35],\"pop\""), "new tax");
        game.GoHome();
    }

    private static void NameCity(StagedGame game)
    {
        game.Press("Ruler", () => game.Shows("Cities"));
        game.Press("Cities", () => game.Shows("A new name for this city takes one City Charter"));
        game.Click(299, 490);
        game.Type("Rivertown");
        game.Press("Buy and use", () => game.Shows("This costs 50 gems. Spend them?"));
        game.Press("Spend", () => game.RealmKnows("\"Rivertown\""));
        game.GoHome();
    }

    private static void PullDown(StagedGame game)
    {
        game.OpenSlot(Plot, "Pull down");
        game.Press("Pull down", () => game.Shows("Cancel"));
        game.Press("OK", () => !game.RealmKnows("\"pos3\""));
    }
}
