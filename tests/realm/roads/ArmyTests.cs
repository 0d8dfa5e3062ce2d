/*
 * Works the barracks and the wall of a demo city with mouse and keyboard in the staged game.
 * Clicks go to fixed points, pages are recognised by the colour of single pixels, and results are
 * read from the player file that the realm writes. Until joins the two: it clicks and waits until
 * a pixel or the file gives the answer. The second start at the end shows that an order outlasts
 * the game.
 */
using System.Text.Json;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>A ruler raises troops and arms his wall.</summary>
public sealed class ArmyTests : Road
{
    private const int BarracksSlot = 19;
    private const string City = "c101";

    /// <summary>
    /// Points on the screen for clicks: the way back to the city, the list of kinds, the box for
    /// the number and the button that orders.
    /// </summary>
    private static readonly (int X, int Y) Home = (45, 35), Kinds = (320, 108), Box = (540, 504), Button = (320, 578);

    [Fact]
    public void TroopsAndDefencesAreOrderedCalledOffAndSentAway()
    {
        using (var game = Play(demo: true))
        {
            OpenBarracks(game);
            // Written as kind x count, the one that ends first in front: 500 of kind 17, then 1000
            // of kind 8.
            Assert.Equal("17x500 8x1000", Jobs("training_queue"));

            Order(game, 360, "25");
            Until(game, Button, () => Jobs("training_queue") == "17x500 8x1000 4x25", "a training");
            Order(game, 480, "9");
            Until(game, Button, () => Jobs("training_queue") == "17x500 8x1000 4x25 5x9", "another training");
            // This point belongs to the first row of the queue, so kind 17 is called off and the
            // others move up.
            Until(game, (529, 301), () => Jobs("training_queue") == "8x1000 4x25 5x9", "a training that is called off");

            // Counted before anything ends, as the checks below compare with these numbers. Kind 8
            // is finished by a speed-up, while the 25 and the 9 run out by themselves.
            var (lancers, riders, militia) = (Count("unt8"), Count("unt4"), Count("unt5"));
            Until(game, (529, 252), () => IsPaper(game, 300, 700), "ways to be faster");
            Until(game, (420, 255), () => Count("unt8") == lancers + 1000, "end of a training");
            game.WaitFor(() => (Count("unt4"), Count("unt5")) == (riders + 25, militia + 9), "end of the short ones");

            // The panel must be gone and the page at rest, or the next clicks would still land on
            // it.
            game.WaitFor(() => game.Pixel(300, 700).Red < 200, "page without the ways to be faster");
            game.WaitForStill().Dispose();
            var carts = Count("unt2");
            Open(game, 250);
            Until(game, (420, 450), () => !IsPaper(game, 300, 925), "the way to send them off");
            Write(game, "100");
            Until(game, Button, () => IsPaper(game, 300, 420), "question");
            Until(game, (190, 570), () => Count("unt2") == carts - 100, "dismissal");

            game.Pass(1);
            Until(game, Home, () => !IsPaper(game, 320, 300), "city");
            game.Pass(1);
            game.Drag(320, 700, 320, 350);
            var low = false;                            // how far the city goes along depends on the frames of the drag
            // Tries two heights in turn, 690 first and then 745, until the wall's page opens.
            game.Until(() => game.Click(470, (low = !low) ? 690 : 745), () => IsPaper(game, 600, 225), "wall");
            var before = Jobs("fortify_queue");
            Order(game, 480, "3");
            // Holds only if the queue already had an order and the new one ends last: with an
            // empty queue the text would have no space in front.
            Until(game, Button, () => Jobs("fortify_queue") == before + " 54x3", "defences in work");
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        // The first game is closed by now, so this one has nothing but the saved state. Just the
        // end of the queue is compared, since earlier orders may have run out.
        using var again = Play(demo: true);
        OpenBarracks(again);
        Assert.EndsWith("54x3", Jobs("fortify_queue"));
        Assert.Equal(0, again.Close());
        Assert.DoesNotContain("EXCEPTION", again.Log);
    }

    private static void OpenBarracks(StagedGame game)
    {
        game.WaitForLog("Playing on");
        game.Until(() => game.TapSlot(BarracksSlot), () => IsPaper(game, 600, 225), "barracks");
    }

    /// <summary>Opens the page of the kind that stands at that height of the list, and writes how many.</summary>
    private static void Order(StagedGame game, int row, string count)
    {
        Open(game, row);
        Write(game, count);
    }

    private static void Open(StagedGame game, int row)
    {
        // Goes back to the list first, whichever page is open; if the list is already there, no
        // click is made. The same pixel stops being paper once the page of a kind covers it.
        Until(game, Kinds, () => IsPaper(game, 530, 430), "list of kinds");
        Until(game, (300, row), () => !IsPaper(game, 530, 430), "page of a kind");
        game.WaitForStill().Dispose();
    }

    private static void Write(StagedGame game, string count)
    {
        game.Click(Box.X, Box.Y);
        game.Pass(0.3);
        // Selects the number already in the box, so that typing replaces it and does not add
        // digits to it.
        game.Key("ctrl+a");
        game.Type(count);
        game.Pass(0.3);
    }

    /// <summary>Clicks until the game answers: a click that comes while something still slides is lost.</summary>
    private static void Until(StagedGame game, (int X, int Y) at, Func<bool> answered, string what) => game.WaitFor(() =>
    {
        // Looks before each click, so that a page already open is not clicked away and an order
        // not given twice. After a click it waits up to 3 seconds, 15 times 0.2, before it clicks
        // again.
        if (answered()) return true;
        game.Click(at.X, at.Y);
        for (var i = 0; i < 15 && !answered(); i++) game.Pass(0.2);
        return answered();
    }, what);

    private static bool IsPaper(StagedGame game, int x, int y)
    {
        using var picture = game.Look();
        // Paper is a pale yellow: much red and green, with blue between 161 and 224. Pure white
        // fails by its blue of 255.
        return picture.GetPixel(x, y) is { Red: > 220, Green: > 205, Blue: > 160 and < 225 };
    }

    /// <summary>What the realm has written down: kinds and counts of the orders that are not over, in their order.</summary>
    private string Jobs(string queue)
    {
        using var player = Player();
        var now = Now;
        // Slots of finished orders can stay in the file, so those whose eta has passed are left
        // out. Sorting by eta gives the order of the queue, whatever the names of the slots.
        return string.Join(' ', player.RootElement.GetProperty("seed").GetProperty(queue).GetProperty(City).EnumerateObject().Select(slot => slot.Value)
            .Where(slot => slot.GetProperty("eta").GetInt64() > now).OrderBy(slot => slot.GetProperty("eta").GetInt64())
            .Select(slot => $"{slot.GetProperty("type")}x{slot.GetProperty("quant")}"));
    }

    private long Count(string troop)
    {
        using var player = Player();
        return player.RootElement.GetProperty("seed").GetProperty("units").GetProperty("city101").GetProperty(troop).GetInt64();
    }

    /// <summary>
    /// Reads the file anew on each call, so a caller that waits sees what the realm has written
    /// since. The caller disposes of the document.
    /// </summary>
    private JsonDocument Player() => JsonDocument.Parse(File.ReadAllText(Path.Combine(data, "realm", "players", "1.json")));
}
