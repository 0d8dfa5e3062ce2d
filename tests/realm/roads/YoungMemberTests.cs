/*
 * Plays one long scenario in three sessions over the same saved state. The first session builds an
 * embassy and applies to an alliance. Once that game is closed, LetTheEveningPass rewrites the
 * saved events, war and ruler. The second session gives, buys, asks for help, writes and accepts
 * an applicant, and the third only reads back what must have been kept. Each step begins on the
 * screen where the one before it ended, so the steps can't be reordered freely.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>
/// A young ruler's first evening in an alliance: he finds one, gives, takes, buys, is helped, talks and rises until he takes others in.
/// Where he would have to wait, the test moves what is planned while no game runs.
/// </summary>
public sealed class YoungMemberTests : Road
{
    /// <summary>
    /// Castle and Plot are slot numbers, found in the saved state as pos0 and pos10.
    /// </summary>
    private const int Castle = 0, Plot = 10, Round = 10_800;
    private const string Alliance = "Royal Stags", Greeting = "Greetings from a young city";

    [Fact]
    public void ARulerIsTakenInHelpsAndRises()
    {
        using (var game = Start())
        {
            game.OpenSlot(Plot, "New building");
            // The realm must hold type 8 at level 1 in slot 10 before the test goes on; what the
            // screen shows isn't enough.
            game.Build("Embassy", $"\"pos{Plot}\":[\"8\",\"1\"");
            game.WaitFor(() => game.ShowsHome() && !game.Texts.Any(shown => shown.Text.StartsWith("Embassy", StringComparison.Ordinal)), "embassy");
            AskToJoin(game);
            End(game);
            // Runs after End, because the state may only be edited while no game runs, but inside
            // the block, because the edits go through the same game object.
            LetTheEveningPass(game);
        }
        string points;
        int hourglasses;
        using (var game = Start())
        {
            game.Press("Alliance", () => game.Shows("Give goods"));
            Give(game);
            Buy(game);
            // Taken after giving and buying, as the whole line of text. The last session expects
            // the same line, so nothing done later in this session may change the points.
            points = Points(game);
            GetHelp(game);
            game.Press("Alliance", () => game.Shows("Give goods"));
            Write(game);
            TakeIn(game);
            End(game);
            hourglasses = Hourglasses(game);
            // The shop showed 2 owned before the purchase, so any other number in the ruler's
            // state proves that the purchase reached the realm.
            Assert.NotEqual(2, hourglasses);
        }
        using var again = Start();
        again.Press("Alliance", () => again.Shows("Give goods"));
        Assert.Equal(points, Points(again));
        again.WaitForText("Officer");
        // Two applied and TakeIn accepted one, so one must still be waiting after the restart.
        again.WaitForText("Who wants to join (1)");
        again.Press("Wall", () => again.Shows(Greeting));
        Assert.Equal(hourglasses, Hourglasses(again));
        End(again);
    }

    private StagedGame Start()
    {
        var game = Play();
        game.WaitForLog("Playing on");
        return game;
    }

    private static void End(StagedGame game)
    {
        // Both checks are needed: an exception that was only logged can leave the exit code at 0.
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>He looks at two: one would take him at once, the other wants to be asked.</summary>
    private static void AskToJoin(StagedGame game)
    {
        game.Until(() =>
        {
            game.Tap("OK");         // his own clock may run behind the realm's, and the embassy not stand yet
            game.Tap("Alliance");
        }, () => game.Shows("Join an alliance"), "way into an alliance");
        game.Press("Join an alliance", () => game.Shows("For you"));
        game.Press("All", () => game.Shows("Search"));
        game.Press("Grim Arrows", () => game.Shows("About this alliance"));
        game.WaitForText("Join");
        game.WaitForStill().Dispose();          // the list may still slide out
        game.Until((48, 147), () => game.Shows("Search"), "list of alliances");
        game.WaitForStill().Dispose();
        // The whole search is repeated until it has worked. The typed name is itself text on the
        // screen, so a match counts only right of x 100, and only when Grim Arrows has left the
        // list.
        game.Until(() =>
        {
            game.Click(370, 285);       // nothing stands there any more
            game.Click(160, 285);
            game.Type(Alliance);
            game.Tap("Search");
        }, () => !game.Shows("Grim Arrows") && game.Texts.Any(shown => shown.X > 100 && shown.Text == Alliance), "alliance that was looked for");
        game.Press(Alliance, () => game.Shows("Ask to join"));
        game.Press("Ask to join", () => !game.Shows("Ask to join"));
    }

    /// <summary>An officer answers him now, and the first applicants come soon. His castle has grown, so that work there takes a while. No war closes the shop.</summary>
    private void LetTheEveningPass(StagedGame game)
    {
        var now = Now;
        game.ChangeRealm("events", events =>
        {
            var entry = events["entry"]!.AsObject();
            // Single fails the test unless exactly one application is pending. The key without its
            // last six characters names the entry under which the applicants are planned, 60 after
            // now.
            var id = entry.Single().Key;
            entry[id] = now;
            events["applicant"] = new JsonObject { [id[..^6]] = now + 60 };
        });
        // Puts the start of a war round at this moment: with now at 25,000 the shift is 25,000 -
        // 21,600 = 3,400.
        game.ChangeRealm("war", war => war["shift"] = now % Round);
        game.ChangeRuler(ruler =>
        {
            var buildings = ruler["buildings"]!["city101"]!;
            // Level 3 here is why GetHelp waits for an upgrade of slot 0 to level 4.
            buildings["pos0"]![1] = "3";
            // Slot 11, for example, becomes ["12","2","11","911"]: type, level, slot and an id
            // made from the slot.
            foreach (var (slot, type) in ((int, int)[])[(11, 12), (12, 19)]) buildings[$"pos{slot}"] = new JsonArray($"{type}", "2", $"{slot}", $"{900 + slot}");
        });
    }

    private static void Give(StagedGame game)
    {
        game.Press("Give goods", () => game.Shows("For you"));
        game.WaitForStill().Dispose();
        (int Y, int Least)[] goods = [(248, 4000), (370, 9000), (492, 9000)];
        // Each round drags only the sliders whose number is still too low, so a drag that was
        // missed is repeated and one that worked is left alone.
        game.Until(() =>
        {
            foreach (var (y, _) in goods.Where(good => Chosen(good.Y) < good.Least))
            {
                game.Drag(102, y, 402, y);
                game.Pass(0.5);          // a slow frame would take the next press for more of this drag
            }
        }, () => goods.All(good => Chosen(good.Y) >= good.Least), "goods to give");
        game.Press("Give", () => game.Shows("OK"));
        game.Press("OK", () => !game.Shows("OK"));
        Leave(game, "For you");
        game.WaitForText("Officer");

        // The number stands at x 428, 28 above its slider: for y 248 it is looked for at y 220,
        // and "4,000" is read as 4000. Without such a text the result is 0, which leads to another
        // drag.
        int Chosen(int y) => game.Texts
            .Where(shown => shown.X == 428 && shown.Y == y - 28)
            .Select(shown => int.Parse(shown.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture))
            .LastOrDefault();
    }

    private static void Buy(StagedGame game)
    {
        game.Press("My points", () => game.Shows("Take them"));
        game.Press("Take them", () => game.Shows("Nothing waits for you now."));
        Leave(game, "Take them");
        game.Press("Shop", () => game.Shows("Owned: 2/50"));
        // Clicks the first Buy only, and nothing if none is shown yet. A repeated click may buy a
        // second hourglass; the test allows that, since it asks only for a count other than 2.
        game.Until(() =>
        {
            foreach (var first in game.Texts.Where(shown => shown.Text == "Buy").Take(1)) game.Click(first.Middle.X, first.Middle.Y);
        }, () => !game.Shows("Owned: 2/50"), "hourglass");
        Leave(game, "Members' shop");
    }

    private static string Points(StagedGame game)
    {
        game.Press("My points", () => game.Shows("Take them"));
        var points = game.Texts.Single(shown => shown.Text.StartsWith("Your points:", StringComparison.Ordinal)).Text;
        Leave(game, "Take them");
        return points;
    }

    private static int Hourglasses(StagedGame game) => (int)game.Ruler["items"]!["i3"]!;

    private static void GetHelp(StagedGame game)
    {
        Leave(game, "Give goods");
        game.OpenSlot(Castle, "Upgrade");
        // The realm must know of the work before its end is read. Otherwise End gives 0, and no
        // value could lie between 0 and -60.
        game.Press("Upgrade", () => game.RealmKnows("[[0,4,"));
        var end = End();
        game.Press("Speed up", () => game.Shows("Ask the alliance"));
        game.Press("Ask the alliance", () => game.Shows("Send"));
        game.Press("Send", () => !game.Shows("Send"));
        game.WaitForText("(1/10)");
        // Help must take off at least 60: an end of 1,000 may be 940 at most. 0 also passes, as it
        // means that the queue is empty and the work done.
        Assert.InRange(End(), 0, end - 60);
        Leave(game, "Ask the alliance");

        long End() => game.Ruler["queue_con"]?["city101"] is JsonArray { Count: > 0 } works ? (long)works[0]![4]! : 0;
    }

    private static void Write(StagedGame game)
    {
        game.Press("Wall", () => game.Shows("Notice"));
        game.Until(() =>
        {
            game.Click(200, 906);
            game.Type(Greeting);
            game.Tap("Send");
        }, () => game.Texts.Any(shown => shown.X > 100 && shown.Text == Greeting), "greeting on the wall");
    }

    private static void TakeIn(StagedGame game)
    {
        game.Press("Info", () => game.Shows("Who wants to join (2)"));
        game.Press("Who wants to join (2)", () => game.Shows("0 of 2 ticked"));
        // Stops at one tick, so that the other applicant is left for the last session to find.
        game.Until((200, 333), () => game.Shows("1 of 2 ticked"), "chosen ruler");
        game.Press("Accept", () => game.Shows("Who wants to join (1)"));
    }

    /// <summary>By the back key; a greeting that comes just then takes the first one.</summary>
    private static void Leave(StagedGame game, string shown) => game.Until(() => game.Key("Escape"), () => !game.Shows(shown), $"end of \"{shown}\"");
}
