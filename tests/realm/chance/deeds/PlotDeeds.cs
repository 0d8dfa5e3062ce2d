/*
 * Pulls buildings down, buys levels with gems and puts looks on the castle. Both ways of
 * destroying share OpenOneOfSeveral, which never touches a kind the city has fewer than three of.
 * Orders that cost something name the price as a negative amount, read from the page or known
 * beforehand. UseALook gives the ruler a look first and then counts his looks to tell whether a
 * use went through.
 */
using Highmarch.Client;
using Kind = Highmarch.Rules.Constant.Building;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What stands goes, and levels are bought.</summary>
internal static class PlotDeeds
{
    /// <summary>Of these a city has several: he can play on without one.</summary>
    private static readonly int[] several = [Kind.FARM, Kind.SAWMILL, Kind.QUARRY, Kind.MINE, Kind.VILLA, Kind.BARRACKS];

    [Deed]
    private static bool PullABuildingDown(Wanderer game) => OpenOneOfSeveral(game) && game.Press("Common.Salvage_Button") && game.Order("Common.OK_Button");

    [Deed]
    private static bool DemolishABuilding(Wanderer game)
    {
        // The ram is provided beforehand, so the order can be checked for using up exactly one.
        game.Need(Constant.ItemId.BatteringRam, 1);
        return OpenOneOfSeveral(game) && game.Press("Common.Demolish_Button") && game.Order("Common.OK_Button", (Wanderer.Name(Constant.ItemId.BatteringRam), -1));
    }

    private static bool OpenOneOfSeveral(Wanderer game)
    {
        var buildings = game.City.Buildings.Select(slot => slot.Value).Where(slot => several.Contains(slot.Int("a0"))).ToLookup(slot => slot.Int("a0"));
        // Only kinds with at least three buildings qualify, so two are left afterwards: with three
        // farms and two barracks, one of the farms goes. When no kind has enough, the deed ends.
        if (game.One(buildings.Where(kind => kind.Count() > 2).SelectMany(kind => kind)) is not { } building) return false;
        game.OpenSlot(building.Int("a0"), building.Int("a2"));
        return true;
    }

    [Deed]
    private static bool BuyALevel(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        var castle = game.City.CastleLevel;
        // Other buildings must be below the castle's level to be raised; the palace is exempt, as
        // it could never be below its own.
        if (game.One(game.City.Buildings.Select(building => building.Value).Where(building => building.Int("a1") < castle || building.Int("a0") == Kind.PALACE)) is not { } building) return false;
        game.OpenSlot(building.Int("a0"), building.Int("a2"));
        if (game.Part<StandardBuildingContent>() is not { } page) return false;
        // A sale price goes before the ordinary one when both are visible. 0 means that no price
        // is shown, and the deed then stops, as it does when he has too few gems.
        var gems = page.sc_l_saleComp.visible ? GoodsDeeds.Price(page.sc_l_saleComp) : page.sc_l_price.visible ? Wanderer.Amount(page.sc_l_price.txt) : 0;
        if (gems == 0 || gems > game.Ruler.Gems()) return false;
        // Gems stand for all goods when some are missing.
        return game.Buttons("ModalBuild.InstantUpgrade").Any() ? game.Order("ModalBuild.InstantUpgrade", ("Common.Gems", -gems))
            : game.Order("ModalBuild.InstantBuild", [("Common.Gems", -gems), .. game.Needed()]);
    }

    /// <summary>
    /// The look already worn is passed over, so that the order changes something.
    /// </summary>
    [Deed]
    private static bool WearALook(Wanderer game) => OpenTheLooks(game) is { } page
        && game.Order(game.OneOf<SkinViewItem>(row => row.GetSkinID() == page.UsedId ? null : row.selectBtn));

    [Deed]
    private static bool UseALook(Wanderer game)
    {
        var all = game.Tables.Get<GDS_SkinItem>().GetItems().Select(row => row.ITEMID).ToList();
        // Any look in the table may be given to him, but the row used later is picked from the
        // page and need not be the same one.
        game.Need(game.One(all), 1);
        if (OpenTheLooks(game) == null || !game.Press(game.LookFor(() => game.OneOf<SkinViewItem>(row => row.btnGoto)))) return false;
        if (game.Pick<SkinPropViewItem>(row => row.btnUse) is not { } look) return false;
        // Counted before the press, to compare afterwards: with 3 before and still 3, nothing was
        // used and he says yes again; with 2, one is gone and he says no.
        var owned = Owned();
        // Who has it already is asked whether he wants it for longer.
        var isUsed = game.Act(() => game.Press(look.btnUse) && (!game.Shows("CastleSkin.Tips3") || game.Press("Common.Yes")), (look.itemName.txt, -1));
        // The first answer was lost, and he is asked anew. Where one is gone he wants no second one.
        if (game.Shows("CastleSkin.Tips3")) game.Press(Owned() == owned ? "Common.Yes" : "Common.No");
        return isUsed;

        long Owned() => all.Sum(game.Ruler.Items);
    }

    /// <summary>
    /// Null stands for any step that failed, so callers need only one check. The page is read after
    /// the answer has come, with 20 as the longest wait.
    /// </summary>
    private static SkinView? OpenTheLooks(Wanderer game) =>
        game.OpenBuilding(Kind.PALACE) && game.Tap("CastleSkin.Skin") && game.Comes(game.IsAnswered, 20) ? game.Part<SkinView>() : null;
}
