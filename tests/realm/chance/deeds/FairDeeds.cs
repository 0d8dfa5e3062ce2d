/*
 * Plays the claiming of event prizes and the exchange of finds for rewards at the museum. Both
 * deeds choose a row from the drawn page, open it and look for a claim button. For the museum the
 * promise is worked out from the offer's own data, times the number of claims; the prize of an
 * event is ordered without a promise.
 */
using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Events with prizes, and the museum.</summary>
internal static class FairDeeds
{
    [Deed]
    private static bool ClaimAnEventsPrize(Wanderer game)
    {
        // When the number drawn is 0, his standing in the events of the center is raised by 1000
        // points, so that a prize may be within reach.
        if (game.Number(4) == 0) game.Ask(turn => { foreach (var standing in Standing.In(turn, turn.Player(game.Ruler.Id)!, EventCalendar.Center.Select(kind => EventCalendar.Of(kind, turn.Now)))) standing.Points += 1000; return 0; });
        MenuMgr.Instance.mainChrom!.reqEventCenter();
        if (!game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "EventCenterMenu")) return false;
        game.Rest();
        // A row is won when the middle of a drawn "won" text lies inside its area. If there is
        // none, the next line takes any row.
        var won = game.Rows().Where(row => game.Drawn.Any(it => it.Text.StartsWith(Datas.getArString("EventCenter.WonPrize"), StringComparison.Ordinal) && row.Area.Contains(it.Area.Center))).ToList();
        if (game.One(won.Count > 0 ? won : game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        if (!game.MaySitThere()) return false;
        return game.Drawn.Any(it => it.Text.StartsWith("Waiting: ", StringComparison.Ordinal)) ? game.ClaimAMilestone() : game.Order("EventCenter.ClaimBtn");
    }

    [Deed]
    private static bool BringFindsToTheMuseum(Wanderer game)
    {
        if (!game.OpenBuilding(Constant.Building.MUSEUM)) return false;
        var kind = game.Number(2) == 0 ? "Events" : "Artifacts";
        if (game.Drawn.LastOrDefault(it => it.Text.StartsWith(kind, StringComparison.Ordinal)) is not { Widget: not null } tab) return false;
        game.Click(tab);
        game.Rest();
        if (game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        if (!Wanderer.IsAt("MuseumEventListMenu") || !game.MaySitThere()) return false;
        // A list that is null counts as empty. The offer is known by its name being drawn on the
        // page.
        if ((Museum.Instance.getOrderedEvents ?? []).Concat(Museum.Instance.getArtiFacts ?? []).FirstOrDefault(offer => game.Shows(offer.eventName)) is not { } offer) return false;
        var asked = offer.pieces;
        if (offer.IsOrLogic)
        {
            // Where one piece of several is enough, only the chosen one is tapped and promised;
            // otherwise all of the pieces are asked.
            asked = [game.One(asked)!];
            if (!game.Tap(Wanderer.Name(asked[0].id))) return false;
        }
        var times = 1;
        // A button that ends in "..." leads to a page where the number of claims is written; one
        // without it claims a single time.
        if (Claim(game) is { Widget: not null } several && several.Text.EndsWith("...", StringComparison.Ordinal))
        {
            game.Press(several);
            if (!Wanderer.IsAt("MutiClaimPopMenu") || game.Drawn.LastOrDefault(it => it.Widget is InputText) is not { Widget: not null } field) return false;
            times += game.Number(3);
            game.Write(field, times.ToString(CultureInfo.InvariantCulture));
        }
        // The button is looked up anew through the function, since the page may have changed since
        // the last look. For 3 claims of 2 items at 5 pieces each, 6 items are gained and 15
        // pieces spent.
        return game.Order(() => Claim(game), [(Wanderer.Name(offer.itemId), times * offer.itemNum), .. asked.Select(piece => (Wanderer.Name(piece.id), -times * piece.needNum))]);
    }

    /// <summary>
    /// When nothing fits, the default comes back, which callers recognise by its missing Widget.
    /// </summary>
    private static GuiDrawn Claim(Wanderer game) => game.Drawn.LastOrDefault(it => it is { Widget: Button { disabled: false }, Enabled: true } && it.Text.Contains("Claim", StringComparison.Ordinal));
}
