/*
 * Plays out the life of knights: lessons, promotion, capture and release, hiring, names, posts and
 * gear. Nearly all of it starts in Hall, which opens the generals' building at one of its tabs.
 * Deeds that take goods pass the change to Order, and some also look whether the hall or the
 * knight shows the result, and report a find if the hall does not. Knights are kept by id across
 * steps and looked up again through Row.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Knights come, learn, rise, and take posts.</summary>
internal static class KnightDeeds
{
    /// <summary>
    /// The item that is used up when a captive knight is set free.
    /// </summary>
    private const int Pardon = 6053;

    private static bool Hall(Wanderer game, string page = "Common.Generals")
    {
        if (!game.OpenBuilding(Constant.Building.GENERALS_QUARTERS) || !game.Tap(page)) return false;
        game.Scroll();
        return Wanderer.IsAt("GeneralMenu");
    }

    [Deed]
    private static bool TeachAKnight(Wanderer game)
    {
        if (!Hall(game) || game.Pick<GeneralItem>(row => row.btnSelect) is not { } knight) return false;
        // Kept before the lesson, so that the row can be found again by id and its experience
        // compared.
        var (id, before) = (knight.knightID, knight.experience.txt);
        game.Press(knight.btnSelect);
        game.Comes(game.IsAnswered, 20);        // today's prices come a little later
        if (game.Pick<GenExpBoostItem>(row => row.btnSelect) is not { } lesson) return false;
        var (name, isBought) = (lesson.title!.txt, lesson.btnSelect!.txt == Datas.getArString("Common.BuyAndUse_button"));
        if (isBought)
        {
            if (!game.Order(lesson.btnSelect, ("Common.Gems", -GoodsDeeds.Price(lesson.saleComponent)))) return false;
        }
        else if (GearManager.Instance.GetKnight(id)!.IsTier())
        {
            if (!game.Press(lesson.btnSelect) || Wanderer.At<KnightMulitItemExpBoostMenu>() is not { } asked) return false;
            if (!game.Order("Knight.Levelup_Button", (name, -1), (MyItems.GetItemName(asked.item02ID), -asked.item02RequireCount))) return false;
        }
        else if (!game.Order(lesson.btnSelect, (name, -1))) return false;
        if (GearManager.Instance.GetKnight(id)!.IsTier() && isBought) return true;      // he has bought it, and is asked for more
        // A row that is no longer there counts as changed, for its text is then null; only the
        // same text after the wait is a find.
        if (!game.Comes(() => Row(id)?.experience.txt != before, 10)) game.Find($"A knight has learned, and his hall still shows {before}");
        return true;
    }

    /// <summary>A knight in his hall, which may lie below another page.</summary>
    private static GeneralItem? Row(int knight) =>
        (MenuMgr.Instance.getMenu("GeneralMenu") as GeneralMenu)?.generalTab.generalList.GetItemLists().OfType<GeneralItem>().FirstOrDefault(row => row.knightID == knight);

    [Deed]
    private static bool PromoteAKnight(Wanderer game)
    {
        if (!Hall(game) || !game.Press(game.OneOf<GeneralItem>(row => row.promoteBtn)) || Wanderer.At<KnightPromoteMenu>() is not { } page) return false;
        return game.Order("Knight.Promote_Button", (MyItems.GetItemName(page.requireItemID), -page.requireNum));
    }

    [Deed]
    private static bool SetAKnightFree(Wanderer game)
    {
        // One time in ten a knight is made captive first, so that there is somebody to free.
        if (game.Number(10) == 0) TakeOneCaptive(game);
        game.Need(Pardon, 1);
        return Hall(game) && game.Order(game.OneOf<GeneralItem>(row => row.lockButton), (MyItems.GetItemName(Pardon), -1));
    }

    /// <summary>Only a grown ruler begins with one.</summary>
    private static void TakeOneCaptive(Wanderer game)
    {
        // This changes the realm directly: a free knight is locked, and what he wears goes back to
        // the store. ToList takes the pieces down before storing them changes what he wears. The
        // answer tells whether anybody was free.
        var isTaken = game.Ask(turn =>
        {
            var knights = turn.Player(game.Ruler.Id)!.Seed.Children("knights", game.City.Key).Select(knight => knight.Value).ToList();
            var free = knights.Find(knight => KnightPosts.IsFree(game.Ruler.Seed, game.City.Key, knight));
            free?.Set(1, "knightLocked");
            if (free != null) foreach (var piece in GearStore.Of(turn, turn.Player(game.Ruler.Id)!).WornBy(free.Int("knightId")).ToList()) GearStore.Store(piece);
            return free != null;
        });
        // Only a real change is worth starting anew for.
        if (!isTaken) return;
        game.StartAnew();
    }

    [Deed]
    private static bool HireAKnight(Wanderer game)
    {
        // Letters are the shop items that stand for knights. Their ids are above 16, so a 0 below
        // can only mean that there was none.
        var letters = Datas.Instance.itemlist()!.Select(item => _Global.GetIdFromKey(item.Key)).Where(id => id > 16 && General.Instance.IsShopProp(id));
        if (game.One(letters) is not (> 0 and var letter)) return false;
        game.Need(letter, 1);
        game.OpenBag(0, letter);
        return game.Order(game.OneOf<InventoryObj2>(row => row.title?.txt == MyItems.GetItemName(letter) ? row.btnSelect : null), (MyItems.GetItemName(letter), -1));
    }

    [Deed]
    private static bool RenameAKnight(Wanderer game)
    {
        if (!Hall(game) || game.Pick<GeneralItem>(row => row.renameButton) is not { } knight) return false;
        var id = knight.knightID;
        if (!game.Press(knight.renameButton) || Wanderer.At<RenameKnightMenu>() is not { } page) return false;
        // One name in four is empty; the others run from "Sir A" to "Sir Z", as 2 gives "Sir C".
        var name = game.Number(4) == 0 ? "" : "Sir " + (char)('A' + game.Number(26));
        game.Write(page.txtField, name);
        if (!game.Order("Common.Submit")) return false;
        // An empty name is not looked for in the hall. A row that has gone is no find either.
        if (name != "" && !game.Comes(() => Row(id) is not { } row || row.title!.txt == name)) game.Find($"A knight was called {name}, and his hall does not show it");
        return true;
    }

    [Deed]
    private static bool AppointAKnight(Wanderer game) => Hall(game, "Common.Position") && game.Press(game.OneOf<PositionItem>(Assign)) && game.Order(game.OneOf<AssignGeneralItem>(row => row.btnSelect));

    /// <summary>
    /// Posts whose button does not say Assign are the ones held by somebody.
    /// </summary>
    [Deed]
    private static bool RelieveAKnight(Wanderer game) => Hall(game, "Common.Position") && game.Order(game.OneOf<PositionItem>(post => Assign(post) == null ? post.btnSelect : null));

    /// <summary>
    /// One button serves both ways, and its words tell which; null means the post is not open to
    /// appoint to.
    /// </summary>
    private static Button? Assign(PositionItem post) => post.btnSelect!.txt == Datas.getArString("Common.Assign") ? post.btnSelect : null;

    /// <summary>
    /// Null when the hall, the button or the page of gear is missing.
    /// </summary>
    private static GearEquipment? Wardrobe(Wanderer game) =>
        Hall(game) && game.Press(game.OneOf<GeneralItem>(row => row.dressBtn)) ? Wanderer.At<GearMenu>()?.equipment : null;

    [Deed]
    private static bool DressAKnight(Wanderer game)
    {
        if (Wardrobe(game) is not { } page || GearEquipment.CurrentKnight is not { } knight) return false;
        // Only pieces that belong to a player, are worn by nobody and fit this knight.
        if (game.One(page.weaponsView.GetItemLists().OfType<GearScrollViewItem>().Where(cell => cell.TheArm is { PlayerID: > 0, IsArmed: false } arm
            && Arm.IsValidCategory(arm.Category) && GearManager.Instance.CanPutArm(arm, knight))) is not { } piece) return false;
        var arm = piece.TheArm!;
        // A double click stands in for a button here, so Act takes the click together with the
        // wait for its result: the knight must hold this very piece in its category.
        return game.Act(() =>
        {
            game.DoubleClick(piece.GetAbsoluteRect().Center);
            return game.Comes(() => knight.GetArm(arm.Category) == arm);
        });
    }

    [Deed]
    private static bool UndressAKnight(Wanderer game)
    {
        if (Wardrobe(game) is not { } page || GearEquipment.CurrentKnight is not { } knight || game.One(knight.Arms.OfType<Arm>()) is not { } arm) return false;
        // Categories count from 1 and places from 0, so category 1 is place 0. Moving by the
        // panel's position turns a place in the panel into one on the screen.
        var place = page.panel.Destinations[arm.Category - 1].Moved(page.panel.rect.Position);
        return game.Act(() =>
        {
            game.DoubleClick(place.Center);
            return game.Comes(() => !arm.IsArmed);
        });
    }
}
