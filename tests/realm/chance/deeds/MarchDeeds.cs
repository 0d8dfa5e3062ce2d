/*
 * Sends armies, scouts and transports out from the map or the rally spot, then hurries or recalls
 * them, each deed returning whether its last order went through. Most deeds first tap a fitting
 * tile through Tap, which picks a random spot near the current city, and then go on to Attack or
 * to Lead, which walks the pages up to the sending one. Orders carry the losses they should cause
 * as negative amounts, so troops, goods and gems must be read from the screen before the order is
 * given. Hurrying and recalling need a march under way, so those deeds start one themselves when
 * none is found.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Armies and scouts: sent from the map, hurried, and called home.</summary>
internal static class MarchDeeds
{
    /// <summary>
    /// Camp is compared with a spot's Kind. Soon is a margin on game.Now: a march that arrives
    /// within it is too near its end to be worth hurrying.
    /// </summary>
    private const int Camp = 51, Soon = 10;
    private static readonly System.Numerics.Vector2 middle = new(306, 495);

    [Deed]
    private static bool SearchTheMapAndMarch(Wanderer game)
    {
        game.Go(GameMain.WORLD_SCENCE_LEVEL);
        game.Open("PveSearchMenu");
        game.Tap(game.One(["MapSearch.Food301", "MapSearch.Wood302", "MapSearch.Stone303", "MapSearch.Ore304"])!);
        if (!game.Press("MapSearch.Text2")) return false;
        if (!game.Comes(() => game.Buttons("MapSearch.Text2").Any(), 10)) return false;
        game.Wait(3);
        // The search leaves no button to press for the tile, so the fixed point in the middle is
        // clicked, and the collect button then shows whether a tile was hit.
        game.Click(middle);
        game.Rest();
        return game.Press("Newresource.CollectButton") && Lead(game);
    }

    [Deed]
    private static bool TakeLand(Wanderer game)
    {
        // One time in two he wants only a plain; otherwise any unowned land up to level 5 will do,
        // except camps and cities, and nothing may be left on it in either case.
        var forACity = game.Number(2) == 0;
        return Attack(game, (_, spot) => spot is { Ruler: 0, Left: 0, Level: < 6 } && (forACity ? spot.Kind == Constant.TileType.PLAIN : spot.Kind is not (Camp or Constant.TileType.CITY)));
    }

    [Deed]
    private static bool AttackACamp(Wanderer game) => Attack(game, (_, spot) => spot is { Ruler: 0, Kind: Camp });

    [Deed]
    private static bool AttackANeighbour(Wanderer game) => Attack(game, (_, spot) => spot.Ruler > 0 && spot.Ruler != game.Ruler.Id);

    [Deed]
    private static bool Scout(Wanderer game)
    {
        if (!Tap(game, (_, spot) => spot.Ruler != game.Ruler.Id) || !game.Press("Common.Scout")) return false;
        // The instant way is tried only when Number(3) gives 0 and its button is drawn; in every
        // other case the ordinary scouting order decides the result.
        if (game.Number(3) > 0 || game.Buttons("Scout.ScoutInstantly").FirstOrDefault() is not { Widget: not null } button) return game.Order("Common.Scout");
        // The price stands above the button, and it is passed as a negative amount of gems because
        // that is what the order takes away.
        return game.Order("Scout.ScoutInstantly", ("Common.Gems", -Wanderer.Amount(game.Above(button).Text)));
    }

    /// <summary>Troops or goods for another place of his own.</summary>
    [Deed]
    private static bool SendToAnOwnCity(Wanderer game)
    {
        // With no second city the choice yields 0, which fails the pattern, so the deed ends here.
        if (game.One(Wanderer.Cities.Where(city => city != Wanderer.CityId)) is not (> 0 and var city)) return false;
        var (x, y) = Wanderer.Place(game.Ruler.City(city).Entry);
        // Several buttons may bear the March label; the one higher than 50 is meant.
        if (!game.TapTile(x, y) || !game.Press(game.Buttons("ModalTitle.March").FirstOrDefault(it => it.Area.Height > 50)) || !game.Tap(game.One(["Common.Transport", "Common.Reinforce", "Common.Reassign"])!)) return false;
        return game.Press("Common.Next_Button") && Lead(game);
    }

    [Deed]
    private static bool HelpAFriend(Wanderer game)
    {
        if (!BandDeeds.HasFriends(game)) return false;
        GoWhereTroopsAre(game);
        var (x, y) = Wanderer.Place(game.City.Entry);
        // Members whom somebody plays are left out, and the three nearest places remain, by steps
        // along both axes: from (10, 10) a place at (13, 6) is 3 + 4 = 7 away. Without an alliance
        // the list is empty.
        var near = game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band is > 0 and var band
            ? Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)).SelectMany(member => Rulers.Find(turn, member)!.Places).OrderBy(place => Math.Abs(place.X - x) + Math.Abs(place.Y - y)).Take(3).ToList()
            : []);
        return game.One(near) is { X: > 0 } friend && game.TapTile(friend.X, friend.Y) && game.Press(game.One(["Common.Transport", "Common.Reinforce"])!) && Lead(game);
    }

    [Deed]
    private static bool HurryAMarch(Wanderer game)
    {
        // The result of the attack is not looked at: if it fails, OpenAMarch still decides whether
        // there is anything to hurry.
        if (!Outgoing.All(game.City).Any(march => march.Arrival > game.Now + Soon)) AttackACamp(game);
        return OpenAMarch(game) && Hurry(game);
    }

    [Deed]
    private static bool CallAMarchHome(Wanderer game)
    {
        return OpenAMarch(game) && game.Order("Common.Recall");
    }

    private static bool OpenAMarch(Wanderer game)
    {
        GoWhereTroopsAre(game);
        if (!Outgoing.All(game.City).Any()) TakeLand(game);
        // Any march in the list may be opened, not necessarily the one just sent.
        return game.OpenBuilding(Constant.Building.RALLY_SPOT) && game.Tap("OpenRallyPoint.TroopMovement") && game.Press(game.One(game.Buttons("Common.Details")));
    }

    /// <summary>Mostly from the first city: only it has a grown army.</summary>
    internal static void GoWhereTroopsAre(Wanderer game)
    {
        // Four times in five he goes to the first city; otherwise he stays where he is, so that
        // other cities get their turn.
        if (Wanderer.CityId != Wanderer.Home && game.Number(5) > 0) game.GoTo(Wanderer.Home);
    }

    internal static bool Hurry(Wanderer game)
    {
        if (!game.Press("Common.Speedup") || game.One(game.Buttons("Common.Use_button")) is not { Widget: not null } use) return false;
        var name = HeroDeeds.NameBeside(game, use);
        // The name must be read before the order, and the button is looked up anew by its area
        // when the order is given, not taken from the earlier drawing.
        return game.Order(() => game.Drawn.LastOrDefault(it => it.Area == use.Area && it.Text == "Use"), (name, -1));
    }

    internal static bool Tap(Wanderer game, Func<Turn, Spot, bool> fits)
    {
        GoWhereTroopsAre(game);
        var (x, y) = Wanderer.Place(game.City.Entry);
        // At most 20 fitting spots within 15 of the city are collected, and one of them is tapped.
        // When nothing fits, the choice has X 0 and the result is false.
        return game.One(game.Ask(turn => Land.Around(x, y, 15).Select(at => Land.At(turn, at.X, at.Y)).Where(spot => fits(turn, spot)).Take(20).ToList())) is { X: > 0 } spot
            && game.TapTile(spot.X, spot.Y);
    }

    private static bool Attack(Wanderer game, Func<Turn, Spot, bool> fits) => Tap(game, fits) && Attack(game);

    /// <summary>The place that he has tapped.</summary>
    internal static bool Attack(Wanderer game)
    {
        // Where there is no room for more land a warning comes first, and Attack has to be pressed
        // a second time to get past it.
        if (!game.Press("Common.Attack") || (game.Shows("MapView.NoRoomForLand") && !game.Press("Common.Attack")) || !game.Press("Common.Edit") || !game.Choose()) return false;
        if (!game.Press("Common.Next_Button")) return false;
        var troops = game.Drawn.Where(it => it.Area is { X: > 130 and < 140, Y: > 400, Bottom: < 660 } && it.Text != "").ToArray();         // a name, and below it how many
        // The texts alternate between name and number, so "Archer", "300" becomes a loss of 300
        // archers. A last text without a partner is dropped.
        var gone = troops.Chunk(2).Where(pair => pair.Length == 2).Select(pair => (pair[0].Text, -Wanderer.Amount(pair[1].Text))).ToArray();
        return game.Order("ModalTitle.March", gone) || game.Order("March.newUserAttackAnyways", gone);
    }

    /// <summary>Through the pages that follow each other, whichever they are, to the last one, which sends the army.</summary>
    internal static bool Lead(Wanderer game, string last = "ModalTitle.March_Now", bool isFromCity = true)
    {
        // What is chosen on the pages adds up here and is expected to leave the city with the last
        // order; when isFromCity is false nothing is expected to leave it. Five pages at most are
        // tried, and an error on the screen ends the walk.
        List<(string, long)> taken = [];
        for (var page = 0; page < 5 && !ErrorMgr.Instance.IsShowError(); page++)
        {
            if (game.Shows("ModalTitle.Choose_Troops") || game.Shows("ModalTitle.Choose_Resources"))
            {
                if (game.Chosen.Length == 0 && !game.Choose()) return false;
                if (isFromCity) taken.AddRange(game.Chosen);
            }
            // This comes after the choosing, because the page that sends the army may be the one
            // where troops are chosen.
            if (game.Shows(last)) return game.Order(() => Next(game), taken);
            if (!game.Press(Next(game))) return false;
        }
        return false;
    }

    /// <summary>
    /// The march menu has its own button; elsewhere the first label found in this order counts, so
    /// Next goes before Attack and Deploy.
    /// </summary>
    private static GuiDrawn Next(Wanderer game) => Wanderer.At<MarchMenu>() is { } page ? game.Seen(page.btn_next)
        : ((string[])["Common.Next_Button", "Common.Attack", "Common.Deploy"]).SelectMany(game.Buttons).FirstOrDefault();
}
