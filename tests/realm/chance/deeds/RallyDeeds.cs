/*
 * Plays a ruler's rallies through the client's screens, and asks the realm itself where a friend
 * must act. A deed gives false when its way there is barred, so the checks chained with && stand
 * in the order in which each needs the one before. Calling sets up the march page by hand, joining
 * goes by the list of rallies, and both send troops through MarchDeeds.Lead and end in Follow.
 * Nothing is kept here between deeds: Follow and Mine read the ruler's outgoing marches afresh and
 * know a rally by its march's id.
 */
using Highmarch.Client;
using Highmarch.Engine;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Rallies: called, joined, called off, and followed to their end.</summary>
internal static class RallyDeeds
{
    private const int News = 12;        // seconds after which the client has asked how a rally stands

    /// <summary>On these maps no button leads to the page, but it is there.</summary>
    [Deed]
    private static bool CallARally(Wanderer game) => Call(game) && Follow(game);

    /// <summary>
    /// A rally of his that still waits is used first, and a new one is called only when Mine finds
    /// none in that state.
    /// </summary>
    [Deed]
    private static bool CallARallyOff(Wanderer game)
    {
        if (Mine(game) is not { Status: MarchStatus.RALLY_WAITING } && !Call(game)) return false;
        game.GoHome();
        if (!Rows(game).Any()) game.Tap("Common.March");
        // The button bears no text, so it is known by its place: beside a waiting row, with X
        // between 100 and 200. The search is handed over as a function, so it reads what is drawn
        // when Order runs it.
        return game.Order(() => Rows(game).Select(row => game.Beside(row).FirstOrDefault(it => it is { Widget: Button, Text: "", Area.X: > 100 and < 200 })).FirstOrDefault(it => it.Widget != null));
    }

    /// <summary>
    /// Only the beginning of the text is compared, so whatever follows the label on such a row does
    /// not matter.
    /// </summary>
    private static IEnumerable<GuiDrawn> Rows(Wanderer game) => game.Drawn.Where(it => it.Text.StartsWith(Datas.getArString("WarHall.Waiting"), StringComparison.Ordinal));

    private static bool Call(Wanderer game)
    {
        if (!BandDeeds.HasFriends(game) || !MarchDeeds.Tap(game, (turn, spot) => IsEnemy(game, turn, spot))) return false;
        var (x, y) = game.Tapped;
        GameMain.Instance.SetMarchData(new((x, y), MarchType.RALLY_ATTACK) { Types = [1, 2, 3, 5, 10, 2000] });
        game.Rest();
        game.Tap(game.One(["1Min", "2Min", "3Min", "5Min", "10Min"])!);
        return game.Press("Common.Next_Button") && MarchDeeds.Lead(game);
    }

    /// <summary>
    /// Asked within a turn of the realm, so the realm's own rules decide whether the city may be
    /// attacked, not what the client shows.
    /// </summary>
    private static bool IsEnemy(Wanderer game, Turn turn, Spot spot) => spot.Kind == TileType.CITY && Fights.CanAttack(turn, game.Ruler.Id, spot) && !Rulers.IsProtected(turn, spot);

    /// <summary>A friend calls his allies against a camp; whoever opens the war hall finds him there, or comes by the alliance's page.</summary>
    [Deed]
    private static bool JoinARally(Wanderer game)
    {
        if (!BandDeeds.HasFriends(game)) return false;
        MarchDeeds.GoWhereTroopsAre(game);
        return game.Ask(turn => AFriendCalls(turn, game)) && Join(game);
    }

    /// <summary>The other one calls his allies, this ruler among them.</summary>
    [Deed(ForTwo = true)]
    private static bool JoinTheOthersRally(Wanderer game)
    {
        if (!CompanyDeeds.IsAlly(game) && !CompanyDeeds.Befriend(game)) return false;
        MarchDeeds.GoWhereTroopsAre(game);
        return game.Meanwhile(nameof(CallARally)) && Join(game);
    }

    /// <summary>
    /// Details must be opened before the button to join can be pressed. A drawn thing without a
    /// widget means that nothing was found, and then he gives up.
    /// </summary>
    private static bool Join(Wanderer game)
    {
        if (!OpenRallies(game) || game.One(game.Buttons("Common.Details")) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        return game.Press("WarHall.Jion") && MarchDeeds.Lead(game, "ModalTitle.Choose_Troops") && Follow(game);
    }

    /// <summary>
    /// The war hall goes first. Once it has opened, its own button decides, and the alliance's page
    /// is tried only when the building can't be opened.
    /// </summary>
    private static bool OpenRallies(Wanderer game)
    {
        if (game.OpenBuilding(Constant.Building.WAR_HALL)) return game.Tap("WarHall.Rally");
        game.GoHome();
        if (!game.Press("MainChrome.AllianceTab_Title")) return false;
        game.ScrollDown();
        return game.Tap("WarHall.Rally");
    }

    private static bool AFriendCalls(Turn turn, Wanderer game)
    {
        var (x, y) = Wanderer.Place(game.City.Entry);
        // The nearest member who is no player and has a place, by steps along both axes: from
        // (100, 100), one at (104, 108) is 12 away and goes before one at (110, 95), who is 15
        // away.
        var friend = Bands.Members(turn, Bands.Of(turn, game.Ruler.Id).Band).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)!)
            .Where(ruler => ruler.Places.Count > 0).MinBy(ruler => Math.Abs(ruler.Places[0].X - x) + Math.Abs(ruler.Places[0].Y - y));
        if (friend == null) return false;
        var camp = Land.Around(friend.Places[0].X, friend.Places[0].Y, 30).Select(place => Land.At(turn, place.X, place.Y)).FirstOrDefault(spot => spot is { Kind: TileType.CITY, Ruler: 0 });
        // When no camp was found the spot is the default one with X 0, so this ends it. A waiting
        // rally of the band in which he has no army yet serves as well, and only without one does
        // the friend call anew.
        return camp.X > 0 && (Rally.Of(turn, Bands.Of(turn, game.Ruler.Id).Band).Any(rally => rally.Status == Rally.Waiting && !rally.Armies(turn).Exists(army => army.Party.Ruler == game.Ruler.Id)) || Rallies.Call(turn, friend, camp, 600) != null);
    }

    /// <summary>He looks on until all are home again, or does something else meanwhile.</summary>
    private static bool Follow(Wanderer game)
    {
        if (game.IsMeanwhile || game.Number(2) == 0) return true;
        game.ExpectThemBack();
        game.Wait(1);
        if (Mine(game) is not { Id: var id }) return true;
        // The march is looked up by its id in each round, for its state and times change on the
        // way. The loop ends when it is gone from the list, or after eight steps.
        for (var steps = 0; steps < 8 && Outgoing.All(game.Ruler).FirstOrDefault(march => march.Id == id) is { } march; steps++)
        {
            var (before, next) = (march.Status, Next(march));
            // He sleeps until a second past the next moment: at 940 with 1000 ahead that is 61
            // seconds. A moment already gone by still gives 2, never a negative sleep.
            game.Sleep(Math.Max(1, next - game.Now) + 1);
            game.Wait(News);
            if (Outgoing.All(game.Ruler).FirstOrDefault(march => march.Id == id) is { } now && (now.Status, Next(now)) == (before, next)) game.Find($"a rally's march stays in state {before}");
        }
        if (Outgoing.All(game.Ruler).Any(march => march.Id == id)) game.Find("a rally does not end");
        return true;
    }

    /// <summary>When it is there, at the starter's city or at the target, or at home.</summary>
    private static long Next(Outgoing march) => march.GoesHome ? march.Home : march.Arrival;

    /// <summary>
    /// Inactive marches and those of his other cities are passed over, so null means that no rally
    /// of this city is under way.
    /// </summary>
    private static Outgoing? Mine(Wanderer game) => Outgoing.All(game.Ruler).FirstOrDefault(march => Rallies.Is(march.Type) && march.Status != MarchStatus.INACTIVE && march.City.Id == Wanderer.CityId);
}
