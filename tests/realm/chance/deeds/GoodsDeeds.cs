using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What is bought, used and given.</summary>
internal static partial class GoodsDeeds
{
    [Deed]
    private static bool Buy(Wanderer game)
    {
        game.Open("InventoryMenu");
        game.Tap("MainChrome.ShopTab_Title");
        game.Tap(game.One(["Common.Misc", "Common.Speedup", "Common.Combat", "Common.Resources", "Common.Chest"])!);
        game.Comes(game.IsAnswered, 20);        // today's prices come a little later
        if (game.One(game.Buttons("Common.Buy").Where(IsWhole)) is not { Widget: not null } button) return false;
        var row = game.Drawn.Where(it => it.Text != "" && it.Area.Y > button.Area.Y - 10 && it.Area.Y < button.Area.Y + 60).ToList();
        var name = row.First(it => it.Area.X < 150).Text;
        var price = row.Where(it => it.Area.X is > 160 and < 300 && it.Text.All(letter => char.IsDigit(letter) || letter == ',')).Min(it => Wanderer.Amount(it.Text));
        if (price > game.Ruler.Gems()) return false;
        if (row.Any(it => it.Text == "Look inside"))
        {
            game.Press(button);         // asks how many
            return game.Order("Common.Buy", ("Gems", -price), (name, 1));
        }
        return game.Order(() => game.Drawn.LastOrDefault(it => it.Area == button.Area && it.Text == "Buy"), ("Gems", -price), (name, 1));
    }

    [Deed]
    private static bool UseAnItem(Wanderer game)
    {
        game.Open("InventoryMenu");
        game.Tap("MainChrome.MyItemsTab_Title");
        game.Tap(game.One(["Common.Misc", "Common.Speedup", "Common.Combat", "Common.Resources"])!);
        if (game.One(game.Buttons("Common.Use_button").Where(IsWhole)) is not { Widget: not null } button) return false;
        var name = game.Drawn.First(it => it.Area.X < 150 && it.Text != "" && it.Area.Y > button.Area.Y - 10 && it.Area.Y < button.Area.Y + 10).Text;
        return game.Order(() => game.Drawn.LastOrDefault(it => it.Area == button.Area && it.Text == "Use"), (name, -1));
    }

    [Deed]
    private static bool ClaimAQuest(Wanderer game)
    {
        game.Open("Mission");
        if (game.One(game.Buttons("QuestsModal.GetReward")) is not { Widget: not null } button) return false;
        game.Click(new System.Numerics.Vector2(100, button.Area.Center.Y));         // its page tells the reward
        game.Rest();
        var title = game.Drawn.LastOrDefault(it => it.Text == "Reward:");
        if (title.Widget == null) return false;
        var rewards = game.Drawn.Where(it => it.Area.Y > title.Area.Y && it.Area.Y < 860).Select(it => Reward.Match(it.Text)).Where(found => found.Success)
            .Select(found => (found.Groups[1].Value, Wanderer.Amount(found.Groups[2].Value)));
        return game.Order("QuestsModal.GetReward", [.. rewards]);
    }

    /// <summary>Not cut by the end of its list.</summary>
    private static bool IsWhole(GuiDrawn button) => button.Area is { Height: > 50, Bottom: < 950 };

    [GeneratedRegex(@"^(.+?):? ([\d,]+)\s*$")]
    private static partial Regex Reward { get; }
}
