using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Armies, sent from the map.</summary>
internal static class MarchDeeds
{
    private static readonly System.Numerics.Vector2 middle = new(306, 495);

    [Deed]
    private static bool SearchTheMapAndMarch(Wanderer game)
    {
        game.Go(GameMain.WORLD_SCENCE_LEVEL);
        game.Open("PveSearchMenu");
        game.Tap(game.One(["Grain", "Timber", "Stone", "Ore"])!);
        if (!game.Press("Search")) return false;
        if (!game.Comes(() => game.Buttons("Search").Any(), 10)) return false;
        game.Wait(3);
        game.Click(new(null, new(middle.X, middle.Y, 1, 1), "", true));
        game.Rest();
        if (!game.Press("Collect") || !game.Shows("Choose a Knight")) return false;
        game.Press("Next");
        if (!game.Shows("Choose troops")) return false;
        var troops = game.Drawn.Where(it => it.Widget is InputText && it.Area.X > 350 && Wanderer.Amount(it.Text) > 0)
            .Select(it => (game.Beside(it).First(other => other.Text != "").Text, -Wanderer.Amount(it.Text))).ToArray();
        return game.Press("Next") && game.Shows("Ready to march") && game.Order("Next", troops);
    }
}
