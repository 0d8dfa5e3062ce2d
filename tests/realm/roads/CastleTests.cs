using System.Text.Json.Nodes;
using SkiaSharp;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>
/// A new ruler raises his castle to the sixth level. What it asks for he finds by clicking what is red in its list;
/// his gems make the work short, and nothing is written into his state.
/// </summary>
public sealed class CastleTests : Road
{
    private const int Castle = 0, FirstRow = 636, SecondRow = 680;
    /// <summary>A work that takes no longer is waited for.</summary>
    private const int Short = 6;

    /// <summary>What the castle's levels ask for: where it stands in the list, the kind of building and its level.</summary>
    private static readonly (int Row, int Type, int Level)[][] Needed =
    [
        [(FirstRow, 1, 1), (SecondRow, 5, 1)], [(FirstRow, 13, 1), (SecondRow, 2, 2)], [(FirstRow, 19, 2), (SecondRow, 12, 2)],
        [(FirstRow, 7, 4), (SecondRow, 14, 4)], [(FirstRow, 14, 5), (SecondRow, 19, 5)],
    ];

    [Fact]
    public void ANewRulersCastleReachesTheSixthLevel()
    {
        using var game = Play();
        game.WaitForLog("Playing on");
        game.WaitFor(() => game.RealmKnows("city101"), "new ruler");
        for (var level = 2; level <= 6; level++)
        {
            foreach (var (row, type, wanted) in Needed[level - 2])
                while (Level(game, type) < wanted)
                {
                    game.OpenBuilding(Castle);
                    game.Press(320, row);
                    Raise(game, type, wanted);
                    if (type < 5) game.SwitchView();            // he stands in his fields
                }
            while (Level(game, Castle) < level)
            {
                game.OpenBuilding(Castle);
                Raise(game, Castle, level);
            }
        }
        Assert.True((int)game.Ruler["player"]!["title"]! > 1);
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    /// <summary>On a building's page. Who may pay with gems goes on there; other work brings the player back to his city.</summary>
    private void Raise(StagedGame game, int type, int wanted)
    {
        for (var level = Level(game, type); level < wanted; level = Level(game, type))
        {
            var (y, atOnce) = (0, false);
            game.Until(() => TakeGift(game), () => FindButton(game, out y, out atOnce), "way to the next level");
            game.Until(() =>
            {
                game.Click(atOnce ? 465 : 240, y);
                if (type == Castle && level == 4) game.Press(194, 564);         // it ends his protection
            }, () => Level(game, type) > level || Left(game) > 0, $"work on {type}, level {level + 1}");
            if (atOnce && level > 0) continue;      // the page of a new building closes
            Finish(game);
            return;
        }
        game.GoHome();
    }

    private void Finish(StagedGame game)
    {
        if (Left(game) > Short)
        {
            game.Until(() => game.Tap("Speed up"), () => FinishNow(game) != null, "hourglasses");
            game.Until(() => game.Tap(FinishNow(game) ?? "Speed up"), () => Left(game) == 0, "end of the work");
        }
        game.Until(() => TakeGift(game), () => Left(game) == 0 && game.Pixel(20, 853) is { Red: < 110, Blue: > 120 }, "city without work");       // by its chat button
    }

    /// <summary>A new level of the ruler is told before anything else goes on, with what it gives.</summary>
    private static void TakeGift(StagedGame game)
    {
        if (game.Shows("Well done!")) game.Tap("OK");
        else if (game.Shows("Level up")) game.Tap("Claim");
    }

    /// <summary>What the button says that ends the work for gems.</summary>
    private static string? FinishNow(StagedGame game) => game.Texts.Select(shown => shown.Text).FirstOrDefault(text => text.EndsWith(" to finish now", StringComparison.Ordinal));

    private static int Level(StagedGame game, int type) => game.Ruler["buildings"]!["city101"]!.AsObject()
        .Where(slot => slot.Value![0]!.ToString() == $"{type}").Select(slot => int.Parse(slot.Value![1]!.ToString())).DefaultIfEmpty().Max();

    /// <summary>Seconds until the builders are free; 0 when nothing is being built.</summary>
    private long Left(StagedGame game) =>
        game.Ruler["queue_con"]!["city101"] is JsonArray { Count: > 0 } works ? Math.Max(1, (long)works[0]![4]! - Now) : 0;

    /// <summary>Finds the blue button that begins the next level, and whether a green one beside it ends it at once.</summary>
    private static bool FindButton(StagedGame game, out int y, out bool atOnce)
    {
        using var page = game.WaitForStill();
        for (y = 300; y < 520; y += 5)
            if (Is(240, y, static c => c.Blue > c.Red + 50))
            {
                y += 20;
                atOnce = Is(465, y, static c => c.Green > c.Red + 20 && c.Green > c.Blue + 20);
                return true;
            }
        return atOnce = false;

        bool Is(int x, int at, Func<SKColor, bool> color) => new[] { -80, -70, 70, 80 }.All(way => color(page.GetPixel(x + way, at)));
    }
}
