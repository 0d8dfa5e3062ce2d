/*
 * Plays two scenarios, each in two sessions over the same saved state. In the first, a new ruler
 * studies, builds two barracks and orders troops; after a restart the finished archers are sent to
 * defend. In the second, the first session only creates the ruler, LetYearsPass writes a grown
 * city into his state, and the next session heals, invents and crafts with it. Presses go to fixed
 * places on the screen, while success is mostly read from the realm's state.
 */
using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>
/// A young ruler's first troops and studies. On the next day the screen offers what the realm
/// has written down, and the archers go to the walls. Where years must pass, the test writes them into his state while no game runs.
/// </summary>
public sealed class YoungRulerTests : Road
{
    /// <summary>
    /// Slot numbers in the city, used both to open buildings and to form the pos keys of the saved
    /// state.
    /// </summary>
    private const int Castle = 0, Academy = 2, Barracks = 3, Workshop = 4, SecondBarracks = 19, Hospital = 20, Hall = 37;
    private const int Militia = 490, Archers = 610;                     // where they stand in the list of kinds
    private static readonly (int X, int Y) Train = (320, 578);

    [Fact]
    public void TroopsTrainOvernightAndDefendTheCity()
    {
        using (var game = Play())
        {
            game.WaitForLog("Playing on");
            Study(game);
            BuildBarracks(game, Barracks);
            BuildBarracks(game, SecondBarracks);
            TrainTwoKinds(game);
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = Play();
        again.WaitForLog("Playing on");
        Defend(again);
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    [Fact]
    public void AGreatCityHealsInventsAndCrafts()
    {
        using (var game = Play())
        {
            game.WaitForLog("Playing on");
            // The city must be in the realm's state before the game closes, because LetYearsPass
            // writes into nodes that must already be there.
            game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
            Assert.Equal(0, game.Close());
            LetYearsPass(game);
        }
        using var again = Play();
        again.WaitForLog("Playing on");
        Heal(again);
        Invent(again);
        Craft(again);
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    private static void Study(StagedGame game)
    {
        OpenPage(game, Academy);
        game.Press(300, 230);
        game.Until((230, 395), () => game.RealmKnows("[[1,1,"), "study of irrigation");
    }

    private static void BuildBarracks(StagedGame game, int slot)
    {
        game.Until(() => game.TapSlot(slot), () => game.IsPaper(600, 225), "list of what can be built");
        game.Press(300, 300);
        game.WaitForText("Needed");
        game.Until((240, 358), () => !game.Shows("Needed"), "start of the barracks");      // the page may still be moving in
        // Type 13 at level 1 in the slot shows that the barracks are finished, not merely begun.
        game.WaitFor(() => game.RealmKnows($"\"pos{slot}\":[\"13\",\"1\""), "barracks");
    }

    private static void TrainTwoKinds(StagedGame game)
    {
        // Both orders are given in one barracks, and the second must run beside the first, not
        // replace it: "5x30" becomes "5x30 6x10".
        game.OpenBuilding(SecondBarracks);
        game.Order(Militia, "30");
        game.Until(Train, () => Orders(game) == "5x30", "order of militia");
        game.Order(Archers, "10");
        game.Until(Train, () => Orders(game) == "5x30 6x10", "order of archers");
        // Read just before the order is ended, so that the difference holds little besides the
        // refund of 600. The range up to 610 leaves room for what else comes in meanwhile.
        var food = Food(game);
        game.Until((529, 301), () => Orders(game) == "6x10", "end of the first order");
        Assert.InRange(Food(game) - food, 600, 610);        // half of what was paid
    }

    /// <summary>All archers that the screen knows of go to the walls.</summary>
    private static void Defend(StagedGame game)
    {
        game.OpenBuilding(Castle);
        game.OpenTab(447);
        // The count reaches 10 only when the order from the first session has been completed. The
        // state names these archers unt6 here, u6 in the defence and unit6 in the hospital.
        game.WaitFor(() => Count(game, "unt6") == 10, "archers");
        game.Press(320, 910);
        game.Until((550, 160), () => game.Shows("10/1,000"), "all archers");
        game.Until((320, 838), () => game.Ruler["selective_defense_queue"]!["c101"]!.ToJsonString().Contains("\"u6\":10", StringComparison.Ordinal), "defence");
        game.GoHome();
    }

    /// <summary>A great castle, with all that such a city has; and archers of whom most are wounded.</summary>
    private static void LetYearsPass(StagedGame game) => game.ChangeRuler(ruler =>
    {
        var buildings = ruler["buildings"]!["city101"]!;
        buildings["pos0"]![1] = "23";
        // The workshop, for example, becomes pos4 with ["16","5","4","904"]: type, level, slot and
        // an id made from the slot.
        foreach (var (slot, type, level) in ((int, int, int)[])[(Workshop, 16, 5), (Hospital, 22, 5), (Hall, 23, 1)])
            buildings[$"pos{slot}"] = new JsonArray($"{type}", $"{level}", $"{slot}", $"{900 + slot}");
        // Resources are stored multiplied by 3600, so this gives 60,000 of each; Food divides by
        // the same factor.
        foreach (var resource in (string[])["rec1", "rec2", "rec3", "rec4"]) ruler["resources"]!["city101"]![resource]![0] = 60_000L * 3600;
        ruler["xp"]!["lvl"] = 3;
        ruler["player"]!["title"] = 3;
        (ruler["quests"]!["q11002"], ruler["quests"]!["q11003"]) = ("1", "1");              // he has got the gifts of these levels
        ruler["tech"]!["tch13"] = 1;
        ruler["items"]!["i4123"] = 1;
        ruler["items"]!["i42001"] = 3;
        // 3 healthy archers and the 7 wounded below make the 10 that Heal waits for.
        ruler["units"]!["city101"]!["unt6"] = 3;
        ruler["hospital_data"]!["c101"] = new JsonObject { ["unit6"] = 7 };
    });

    private static void Heal(StagedGame game)
    {
        OpenPage(game, Hospital);
        game.Press(184, 911);
        game.Press(550, 130);
        // A healed kind loses its entry altogether, so the test waits for null and not for 0.
        game.Until((180, 842), () => game.Ruler["hospital_data"]!["c101"]!["unit6"] == null, "healing");
        game.WaitFor(() => Count(game, "unt6") == 10, "healed archers");
        game.GoHome();
    }

    private static void Invent(StagedGame game)
    {
        OpenPage(game, Hall);
        game.Press(320, 310);
        game.Until((195, 748), () => game.RealmKnows("[[1019,1,"), "technology");
    }

    /// <summary>
    /// The recipe has to be studied before it can be used, so the same place is pressed twice:
    /// first to study, then to craft.
    /// </summary>
    private static void Craft(StagedGame game)
    {
        OpenPage(game, Workshop);
        game.Press(300, 520);
        game.Until((320, 512), () => game.RealmKnows("{\"id\":\"3\",\"status\":\"1\"}"), "studied recipe");
        game.Press(300, 520);
        game.Until((320, 725), () => game.RealmKnows("\"i42002\":1"), "ruby");
        // Crafting one i42002 must use up all three i42001 that LetYearsPass gave.
        Assert.Equal(0, (int)game.Ruler["items"]!["i42001"]!);
    }

    private static void OpenPage(StagedGame game, int slot)
    {
        game.OpenBuilding(slot);
        game.OpenTab(470);
    }

    /// <summary>
    /// Lists the orders with status 1 as type and quantity, in the order of the state, such as
    /// "5x30 6x10". With none running it gives an empty string.
    /// </summary>
    private static string Orders(StagedGame game) => string.Join(' ', game.Ruler["training_queue"]!["c101"]!.AsObject().Select(slot => slot.Value!)
        .Where(order => (int)order["status"]! == 1).Select(order => $"{order["type"]}x{order["quant"]}"));

    private static long Count(StagedGame game, string troop) => (long)game.Ruler["units"]!["city101"]![troop]!;
    /// <summary>
    /// Whole units only, since the division drops the rest: a stored 2,163,600 gives 601.
    /// </summary>
    private static long Food(StagedGame game) => (long)game.Ruler["resources"]!["city101"]!["rec1"]![0]! / 3600;
}
