/*
 * Plays out what is done with heroes, from gifts and lessons to housing and exploring. Most deeds
 * begin with OpenAHero, which leaves open the page of a hero who has the wanted button. Taken then
 * reads from the drawn texts what a step will use up, and Order gets that as the expected change.
 * Both NameBeside and Taken know items by their shown names, so they rest on the language and the
 * layout of the page.
 */
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Heroes get gifts and lessons, rise, awaken, move house and explore.</summary>
internal static partial class HeroDeeds
{
    [Deed]
    private static bool GiveAHeroGifts(Wanderer game)
    {
        // The name is read from the row before the press, as a dialog may lie over it later.
        if (!OpenAHero(game, "HeroHouse.GiftButton") || !game.Press("HeroHouse.GiftButton") || game.Pick<HeroGiftItem>(row => row.btnSelect) is not { } gift) return false;
        var name = gift.title!.txt;
        // A button that says Use takes one piece at once; with other words it opens a dialog with
        // a slider for the number.
        if (gift.btnSelect!.txt == Datas.getArString("Common.Use_button")) return game.Order(gift.btnSelect, (name, -1));
        if (!game.Press(gift.btnSelect) || Wanderer.At<BatchUseAndBuyDialog>() is not { } page) return false;
        game.Slide(page.m_sliderForUse);
        // The number is read after the slider has moved, so that it is the one he really uses.
        return game.Order(page.m_btnUse, (name, -Wanderer.Amount(page.m_inputEditor.txt)));
    }

    [Deed]
    private static bool ElevateAHero(Wanderer game) => OpenAHero(game, "Hero.Elevate") && game.Press("Hero.Elevate") && game.Order("Hero.Elevate", Taken(game));

    [Deed]
    private static bool AwakenAHero(Wanderer game)
    {
        if (!OpenAHero(game, "Heroawake.Common") || !game.Press("Heroawake.Common")) return false;
        // Taken reads the screen only when it is walked through. The array fixes the list now,
        // before the next press brings up the question with the OK button.
        var taken = Taken(game).ToArray();
        return game.Press("Heroawake.Common") && game.Order("Common.OK_Button", taken);
    }

    [Deed]
    private static bool TeachAHero(Wanderer game)
    {
        if (!OpenAHero(game, "HeroHouse.RelicButton")) return false;
        // Either of the two lists of skills will do; the hero may have nothing to learn in the one
        // chosen, and then the deed ends with false.
        game.Tap(game.One(["HeroHouse.Detail_SubTitle1", "HeroHouse.Detail_SubTitle2"])!);
        return game.Press(game.OneOf<HeroSkillItem>(row => row.btnLevelUp)) && game.Order("HeroSkill.LevelUp", Taken(game));
    }

    [Deed]
    private static bool InviteAHero(Wanderer game)
    {
        game.Open("HeroMenu");
        return game.Press(game.OneOf<HeroItem>(room => room.assign)) && game.Order(game.OneOf<HeroAssignItem>(hero => hero.assign));
    }

    [Deed]
    private static bool LetAHeroMoveOut(Wanderer game)
    {
        game.Open("HeroMenu");
        return game.Press(game.One(game.Buttons("HeroHouse.Assign_HeroDetail"))) && game.Order("HeroHouse.UnAssignButton");
    }

    [Deed]
    private static bool WakeAHero(Wanderer game)
    {
        game.Open("HeroMenu");
        // No button without a widget means that nobody is tired yet, so one is first sent
        // exploring. That leads away to the map, hence the way home and the house opened again.
        if (game.OneOf<HeroItem>(room => room.speedup) is { Widget: null } && SendAHeroExploring(game))          // he is tired afterwards
        {
            game.GoHome();
            game.Open("HeroMenu");
        }
        if (!game.Press(game.OneOf<HeroItem>(room => room.speedup))) return false;
        // One time in four he pays, otherwise he hurries the rest by other means.
        return game.Number(4) == 0 ? WorkDeeds.Pay(game) : WorkDeeds.Hurry(game);
    }

    [Deed]
    private static bool GiveAHeroADress(Wanderer game) =>
        OpenAHero(game, "HeroHouse.RelicButton") && Wanderer.At<HeroDetail>() is { } page && game.Press(game.CopyOf(page.heroSkinLockItem)) && game.Press("HeroSkin.GetIt") && game.Order("HeroSkin.GetIt", Taken(game));

    /// <summary>By the seer's orb to the map, and there from place to place until he is tired, or longer.</summary>
    [Deed]
    private static bool SendAHeroExploring(Wanderer game)
    {
        game.Open("HeroMenu");
        // With no hero ready to explore, one is assigned first; the list and the page after it use
        // the same words for their buttons.
        if (!game.Buttons("HeroHouse.ExploreButton").Any() && game.Press("HeroHouse.AssignButton")) game.Press("HeroHouse.AssignButton");
        if (game.One(game.Buttons("HeroHouse.ExploreButton")) is not { Widget: not null } way) return false;
        game.Click(way);
        if (!game.Comes(() => game.Shows("Hero.ExploreAutoButton"), 10)) return false;
        game.Rest();
        // The large button drawn last, more than 200 wide and high. Last throws when there is
        // none, so this must come after the wait for the map.
        game.Press(game.Drawn.Last(it => it is { Widget: Button, Area: { Width: > 200, Height: > 200 } }));
        if (!game.Comes(() => game.Shows("HeroHouse.EndExploreButton"), 30)) return false;
        game.Rest();
        // One to eight looks; having no place left ends them early without failing the deed.
        for (var looks = 1 + game.Number(8); looks > 0; looks--)
        {
            game.Comes(() => Places(game).Any());
            if (game.One(Places(game)) is not { Widget: not null } place) break;
            // While he has strength a look is free, so the place itself is the order and no change
            // is expected.
            if (HeroManager.Instance.GetCurrentExploreStrength() > 0)
            {
                if (!game.Order(() => place)) return false;
                continue;
            }
            game.Press(place);
            // Tired, he is asked first: the page offers Use when the item is in the bag, and
            // otherwise sells it for gems. The cost is read before the order, while it is still
            // the current one.
            var cost = game.Buttons("Common.Use_button").Any() ? (Datas.getArString("itemName.i970"), -1) : ("Common.Gems", -(long)HeroManager.Instance.GetCurrentCostGems());
            if (!game.Order(game.Buttons("Common.Use_button").Any() ? "Use" : "Buy & use", cost)) return false;
        }
        if (game.Press("HeroHouse.EndExploreButton")) game.Press("HeroHouse.EndExploreButton");
        return true;
    }

    /// <summary>What the button of a row uses. Other words may lie there as well, such as news of the war.</summary>
    internal static string NameBeside(Wanderer game, GuiDrawn button)
    {
        var bag = Bag(game);
        // The name must end left of the button or at most 10 into it, and stand at its height or
        // just above. For a button at X 400 and Y 300, it ends before 410, begins above 300 and
        // reaches below 270.
        return game.Drawn.Last(it => bag.Contains(it.Text) && it.Area.Right < button.Area.X + 10 && it.Area.Y < button.Area.Y && it.Area.Bottom > button.Area.Y - 30).Text;
    }

    /// <summary>Where he can look on the map.</summary>
    private static IEnumerable<GuiDrawn> Places(Wanderer game) =>
        game.Drawn.Where(it => it is { Widget: Button, Enabled: true, Text: "", Area: { Y: > 100, Bottom: < 700, Width: > 50 } });

    /// <summary>The page of a hero who can do that, from the house or from the book of all.</summary>
    public static bool OpenAHero(Wanderer game, string button)
    {
        var house = game.Number(2) == 0;
        game.Open(house ? "HeroMenu" : "HeroCollect");
        // Up to eight heroes are tried, and the same one may come twice. The page of one who lacks
        // the button is closed before the next try.
        for (var tries = 0; tries < 8 && game.Press(house ? game.OneOf<HeroItem>(room => room.detail) : game.OneOf<HeroCollectItem>(hero => hero.detail)); tries++)
        {
            if (game.Buttons(button).Any()) return true;
            MenuMgr.Instance.PopMenu("HeroDetail");
            game.Rest();
        }
        return false;
    }

    /// <summary>
    /// Names as the client shows them, since they are compared with drawn texts and not with ids.
    /// </summary>
    private static HashSet<string> Bag(Wanderer game) => [.. game.Ruler.Seed.Children("items").Select(it => Datas.getArString("itemName." + it.Key))];

    /// <summary>What the list of a hero's step takes from the bag.</summary>
    public static IEnumerable<(string What, long Change)> Taken(Wanderer game)
    {
        // A name stays in mind until its amount follows: "Relic" and then "Owned: 12/5" give Relic
        // and -5. This needs the name to be drawn before its amount.
        var (bag, item) = (Bag(game), "");
        foreach (var text in game.Drawn.Select(it => it.Text))
            if (bag.Contains(text)) item = text;
            else if (Need.Match(text) is { Success: true } need) yield return (item, -Wanderer.Amount(need.Groups[1].Value));
    }

    /// <summary>
    /// The group is what stands after the slash, the amount asked for; what he owns is skipped.
    /// </summary>
    [GeneratedRegex(@"^Owned: [^/]+/(.+)$")]
    private static partial Regex Need { get; }
}
