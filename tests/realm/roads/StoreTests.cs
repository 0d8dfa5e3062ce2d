namespace Highmarch.Realm.Tests.Roads;

/// <summary>From the very first start to the gift card's cart: nothing costs money, and all of it is there again the next time.</summary>
public sealed class StoreTests : Road
{
    /// <summary>On the road before the castle.</summary>
    private static readonly (int, int) Cart = (130, 447);
    /// <summary>Its price; no other offer has the same.</summary>
    private const string Card = "Test 19.99";

    [Fact]
    public void ARulerAgreesBuysAndFindsItAgain()
    {
        using (var game = Play(asks: true))       // nobody has agreed to anything on this machine
        {
            game.WaitForText("What we keep of you");
            game.Press("OK", game.ShowsHome);

            Open(game);
            Buy(game, "Buy", 740);              // the pack that is chosen already
            Open(game);
            game.Press("Works", () => HasOffers(game));
            Buy(game, Prices(game).First(), 741);
            Open(game);
            game.Press("Season", () => HasOffers(game));
            game.Until(() => game.Wheel(320, 700, 5), () => game.Shows(Card), "gift card");
            Buy(game, Card, 1400);

            game.Until(Cart, () => game.Shows("Gift card"), "gift");
            game.Press("Take it", () => game.RealmKnows("\"taken\":1"));
            Assert.Equal(0, game.Close());
        }
        using var next = Play(asks: true);
        next.WaitForLog("Playing on");
        next.WaitFor(next.ShowsHome, "city");
        Assert.False(next.Shows("What we keep of you"));
        Assert.True(next.Shows($"{(int)next.Ruler["player"]!["gems"]!:N0}"));
        next.Until(Cart, () => next.Shows("Gift card"), "gift");
        Assert.False(next.Shows("Take it"));
        Assert.Equal(0, next.Close());
        Assert.DoesNotContain("EXCEPTION", next.Log);
    }

    private static void Open(StagedGame game) => game.Until((576, 30), () => game.Shows("The store"), "store");

    private static bool HasOffers(StagedGame game) => Prices(game).Any() && !game.Shows("Buy");

    private static IEnumerable<string> Prices(StagedGame game) =>
        game.Texts.Where(shown => shown.Text.StartsWith("Test ", StringComparison.Ordinal) && shown.IsOn).OrderBy(shown => shown.Y).Select(shown => shown.Text);

    /// <summary>Says yes to the question.</summary>
    private static void Buy(StagedGame game, string what, int gems)
    {
        game.Press(what, () => game.Shows("The test store"));
        Assert.Contains(game.Texts, shown => shown.Text.Contains("nothing is charged", StringComparison.Ordinal));
        game.Press("Take it", () => !game.Shows("The test store"));
        game.WaitFor(() => (int)game.Ruler["player"]!["gems"]! >= gems, $"{gems} gems");
        game.WaitFor(() => !game.Shows("The store"), "city after a purchase");
    }
}
