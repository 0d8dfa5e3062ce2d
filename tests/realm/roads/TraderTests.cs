/*
 * Two runs share one data folder. The first makes a ruler with a grown city and closes; his stock
 * is then changed, and the second run buys, sells and opens a chest with it. Buttons are found by
 * the name in their row, while gems and items are read from the ruler's record, so both screen and
 * record are checked.
 */
namespace Highmarch.Realm.Tests.Roads;

/// <summary>A ruler who buys, sells and opens. What he then has, the realm has written down, too.</summary>
public sealed class TraderTests : Road
{
    [Fact]
    public void ARulerTradesAndOpensAChestWithAKeyThatHeBuysJustThen()
    {
        using (var game = Play(demo: true))
        {
            game.WaitForLog("Playing on");
            game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
            Assert.Equal(0, game.Close());
            // Changed between the runs, so that the second starts with no i3002 and seven i9; the
            // counts below follow from that.
            game.ChangeRuler(seed => (seed["items"]!["i3002"], seed["items"]!["i9"]) = (0, 7));
        }
        using var again = Play();
        again.WaitForLog("Playing on");
        var gems = Gems();
        again.Press("Items", () => again.Shows("Sledgehammer"));
        // Seven are owned at first, so the three purchases show 8, 9 and 10.
        for (var owned = 8; owned <= 10; owned++) Beside("Sledgehammer", () => again.Shows($"Owned: {owned}"));
        again.Press("My items", () => again.Shows("Use several"));
        again.Until(() => again.Wheel(300, 700, 6), () => Row("Sledgehammer") < 850, "hammers in the bag");
        Beside("Sledgehammer", () => again.Shows("Pulls a building down at once. Nothing of it is left.") && again.Shows("10"));
        again.Until(() =>
        {
            // This may be repeated, and selecting all lets the 2 replace the number there instead
            // of joining it.
            again.Click(195, 560);
            again.Pass(0.3);
            again.Key("ctrl+a");
            again.Type("2");
        }, () => again.Shows("40"), "price of two");
        again.Press("Sell", () => again.Shows("What is sold does not come back. Do you sell it?"));
        again.Press("OK", () => Owned("i9") == 8);
        again.WaitFor(() => again.Shows("Owned: 8"), "eight rams");
        Assert.Equal(gems - 75, Gems());

        again.Pass(2);                                           // the pop-up closes; meanwhile Escape does nothing
        again.Key("Escape");
        again.OpenSlot(6, "Treasures");
        again.Press("Treasures", () => again.Shows("Forgotten Chest"));
        Beside("Forgotten Chest", () => again.Shows("Silver Key"));
        Beside("Silver Key", () => again.Shows("This costs 50 gems. Spend them?"));
        again.Press("Spend", () => again.Shows("This lay in the chest:"));
        // The 50 gems just spent come on top of the 75 that were gone before: 125.
        Assert.Equal((0, gems - 125), (Owned("i3002"), Gems()));
        Assert.DoesNotContain("EXCEPTION", again.Log);

        // The button of the row that has this name.
        void Beside(string name, Func<bool> answered) => again.Until(() => again.Click(537, Row(name) + 50), answered, $"answer to the button of {name}");
        // A name that is not drawn gives 9999, so the scrolling above goes on until the row is
        // there and higher than 850.
        int Row(string name) => again.Texts.Where(shown => shown.Text == name).Select(shown => shown.Y).DefaultIfEmpty(9999).First();
        long Gems() => (long)again.Ruler["player"]!["gems"]!;
        int Owned(string item) => (int)again.Ruler["items"]![item]!;
    }
}
