/*
 * Plays the purchases that can be paid with an item or with gems (name, portrait, emblem), hiding
 * from scouts, buying a study, and learning an alliance's skill for the war. Where an item will
 * do, it is given beforehand in about half the cases, so that both ways of paying come up. The
 * price is read off the open page just before the order, and Cost chooses between item and gems by
 * what he owns at that moment.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What a ruler pays for his name and his face, for his alliance's emblem, for peace from scouts, and for what he learns at the academy and for the war.</summary>
internal static class FaceDeeds
{
    private const long APile = 500_000;

    [Deed]
    private static bool TakeAnotherName(Wanderer game)
    {
        if (game.Number(2) == 0) game.Need(Constant.ItemId.RulerName, 1);
        game.Open("PlayerInfo");
        // A name field that is not enabled cannot be written to, so the deed ends before a name is
        // made up.
        if (Wanderer.At<PlayerInfo>() is not { } page || !game.Seen(page.txtField).Enabled) return false;
        // An even id gives "Ada", an odd one "Bo", followed by three small letters, as in "Adakqz"
        // or "Bomfe".
        game.Write(page.txtField, (game.Ruler.Id % 2 == 0 ? "Ada" : "Bo") + (char)('a' + game.Number(26)) + (char)('a' + game.Number(26)) + (char)('a' + game.Number(26)));
        return game.MaySitThere() && game.Order(page.btnBuy, Cost(Constant.ItemId.RulerName, page.money_priceObj));
    }

    [Deed]
    private static bool HaveAPortraitPainted(Wanderer game)
    {
        if (game.Number(2) == 0) game.Need(Constant.ItemId.Portrait, 1);
        game.Open("AvatarSelector");
        // The face he wears now is highlighted and gives null, so another one is chosen.
        if (Wanderer.At<AvatarSelector>() is not { } page || !game.Press(game.OneOf<AvatarListItem>(face => face.Highlight ? null : face.btnWhole)) || !game.MaySitThere()) return false;
        return game.Order(page.btnUse, Cost(Constant.ItemId.Portrait, page.money));
    }

    [Deed]
    private static bool PaintTheEmblem(Wanderer game)
    {
        // Asked first, so that a ruler without the right to edit is given no dye and opens no
        // page.
        if (!AllianceEmblemEditor.HasEditPermission) return false;
        if (game.Number(2) == 0) game.Need(Constant.ItemId.EmblemDye, 1);
        game.Open("AllianceEmblemEditor");
        // Parts that are already chosen or still locked are passed over.
        if (Wanderer.At<AllianceEmblemEditor>() is not { } page || !game.Press(game.OneOf<AllianceEmblemListItem>(part => part is { Highlighted: false, Data.locked: false } ? part.btnCover : null))) return false;
        return game.MaySitThere() && game.Order(page.btnSave, Cost(Constant.ItemId.EmblemDye, page.money));
    }

    /// <summary>Of the item, if he has one; else what it costs.</summary>
    private static (string, long) Cost(int item, SaleComponent price) =>
        MyItems.Instance.countForItem(item) > 0 ? (Wanderer.Name(item), -1) : ("Common.Gems", -GoodsDeeds.Price(price));

    [Deed]
    private static bool HideFromScouts(Wanderer game) =>
        game.OpenBuilding(Constant.Building.WATCH_TOWER) && Wanderer.At<WatchTowerMenu>()?.hide is { } row && game.MaySitThere()
        && game.Order(row.btnSelect, ("Common.Gems", -Wanderer.Amount(row.price.txt)));

    [Deed]
    private static bool BuyAStudy(Wanderer game)
    {
        if (game.Number(2) == 0) MarchDeeds.GoWhereTroopsAre(game);         // his other cities have small academies
        if (!game.OpenBuilding(Constant.Building.ACADEMY) || !game.Tap("Common.Technology") || game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        if (game.Part<TechnologyContent>() is not { } page || !game.MaySitThere() || !game.Seen(page.btn_instantResearch).Enabled) return false;
        // No goods are promised when the button offers the instant upgrade or the tip beside it is
        // drawn; then gems pay for everything. Otherwise the goods the page asks for are spent
        // along with the gems.
        var goods = page.btn_instantResearch.txt == Datas.getArString("ModalBuild.InstantUpgrade") || game.Seen(page.l_instanttip).Widget != null ? [] : game.Needed().ToArray();
        // The plain price label counts if it is visible; if not, the price is taken from the sale
        // component.
        return game.Order(game.Seen(page.btn_instantResearch), [.. goods, ("Common.Gems", -(page.l_price.visible ? Wanderer.Amount(page.l_price.txt) : GoodsDeeds.Price(page.sc_l_saleComp)))]);
    }

    [Deed]
    private static bool LearnForTheWar(Wanderer game)
    {
        if (!BandDeeds.IsMember(game)) return false;
        BandDeeds.EarnPoints(game);
        // Range takes a start and a count: City.Ore + 1 goods beginning with City.Gold, a pile of
        // each.
        GrowthDeeds.Give(game, Enumerable.Range(City.Gold, City.Ore + 1).Select(good => (good, APile)));
        game.Open("OutpostMenu", new OutpostVisit { Tab = OutpostTab.Detail });
        if (!game.Press(game.OneOf<OutpostSkillListItem>(skill => skill.btnDetail)) || game.Part<OutpostSkillDetail>() is not { } page || !game.MaySitThere()) return false;
        // The closing tag holds a slash of its own and must go before the split: "5/20</color>"
        // becomes "5/20" and gives 20. The points are noted here, before the order changes them.
        var (points, price) = (Points(), Wanderer.Amount(page.lbPoints.txt.Replace("</color>", "", StringComparison.Ordinal).Split('/')[^1]));
        if (!game.Order(page.btnLevelUp, CraftDeeds.Costs(game, 800))) return false;
        // No change at all is let pass. With 100 points and a price of 20, 80 left is right, 100
        // is accepted, and 85 is reported.
        if (points - Points() != price && Points() != points) game.Find($"A skill was to take {price} points, and took {points - Points()}");
        return true;

        long Points() => game.Ask(turn => Gifts.Points(turn.Player(game.Ruler.Id)!));
    }
}
