using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Knights come, learn, rise, and take posts.</summary>
internal static class KnightDeeds
{
    private const int Pardon = 6053;

    private static bool Hall(Wanderer game, string page = "Knights")
    {
        if (!game.OpenBuilding(Constant.Building.GENERALS_QUARTERS) || !game.Tap(page)) return false;
        game.Scroll();
        return Wanderer.IsAt("GeneralMenu");
    }

    /// <summary>The row of a list in which that button stands.</summary>
    private static T? RowOf<T>(ScrollList list, GuiDrawn button) where T : ListItem => list.GetItemLists().OfType<T>().FirstOrDefault(row => row.btnSelect == button.Widget);

    [Deed]
    private static bool TeachAKnight(Wanderer game)
    {
        if (!Hall(game) || game.One(game.Whole("+ Experience")) is not { Widget: not null } knight) return false;
        var learned = RowOf<GeneralItem>(Menu<GeneralMenu>().generalTab.generalList, knight)!;
        var (id, before) = (learned.knightID, learned.experience.txt);
        game.Press(knight);
        game.Comes(game.IsAnswered, 20);        // today's prices come a little later
        if (game.One(game.Whole("Use").Concat(game.Whole("Buy and use"))) is not { Widget: not null } button) return false;
        var lesson = RowOf<GenExpBoostItem>(Menu<GenExpBoostMenu>().listView, button)!;
        var name = lesson.title!.txt;
        if (button.Text == "Buy and use")
        {
            var price = lesson.saleComponent.isCutSale ? lesson.saleComponent.cutPriceLabel! : lesson.saleComponent.salePriceLabel!;
            if (!game.Order(() => button, ("Gems", -Wanderer.Amount(price.txt)))) return false;
        }
        else if (GearManager.Instance.GetKnight(id)!.IsTier())
        {
            game.Press(button);
            var asked = Menu<KnightMulitItemExpBoostMenu>();
            if (!game.Order("Train", (name, -1), (MyItems.GetItemName(asked.item02ID), -asked.item02RequireCount))) return false;
        }
        else if (!game.Order(() => button, (name, -1))) return false;
        if (GearManager.Instance.GetKnight(id)!.IsTier() && button.Text == "Buy and use") return true;      // he has bought it, and is asked for more
        if (!game.Comes(() => Shown(id) != before, 10)) game.Find($"A knight has learned, and his hall still shows {before}");
        return true;

        static string? Shown(int id) => Menu<GeneralMenu>().generalTab.generalList.GetItemLists().OfType<GeneralItem>().FirstOrDefault(row => row.knightID == id)?.experience.txt;
    }

    [Deed]
    private static bool PromoteAKnight(Wanderer game)
    {
        if (!Hall(game) || game.One(game.Whole("Promote")) is not { Widget: not null } knight) return false;
        game.Press(knight);
        var asked = Menu<KnightPromoteMenu>();
        var (item, count) = (asked.requireItemID, asked.requireNum);
        return game.Order("Promote", (MyItems.GetItemName(item), -count));
    }

    [Deed]
    private static bool SetAKnightFree(Wanderer game)
    {
        if (game.Number(10) == 0) TakeOneCaptive(game);
        game.Need(Pardon, 1);
        return Hall(game) && game.One(game.Whole("Set him free")) is { Widget: not null } knight && game.Order(() => knight, (MyItems.GetItemName(Pardon), -1));
    }

    /// <summary>Only a grown ruler begins with one.</summary>
    private static void TakeOneCaptive(Wanderer game)
    {
        var isTaken = game.Ask(turn =>
        {
            var knights = turn.Player(game.Ruler.Id)!.Seed.Children("knights", game.City.Key).Select(knight => knight.Value).ToList();
            var free = knights.Find(knight => KnightPosts.IsFree(game.Ruler.Seed, game.City.Key, knight));
            free?.Set(1, "knightLocked");
            if (free != null) foreach (var piece in GearStore.Of(turn, turn.Player(game.Ruler.Id)!).WornBy(free.Int("knightId")).ToList()) GearStore.Store(piece);
            return free != null;
        });
        if (!isTaken) return;
        GameMain.Instance.restartGame();        // no news tell of captives
        game.UntilBegun();
    }

    [Deed]
    private static bool HireAKnight(Wanderer game)
    {
        var letters = Datas.Instance.itemlist()!.Select(item => _Global.GetIdFromKey(item.Key)).Where(id => id > 16 && General.Instance.IsShopProp(id));
        if (game.One(letters) is not (> 0 and var letter)) return false;
        game.Need(letter, 1);
        game.OpenBag(0, letter);
        var name = MyItems.GetItemName(letter);
        return game.Drawn.FirstOrDefault(it => it.Text == name) is { Widget: not null } title
            && game.Order(() => game.Whole("Use").Where(use => Math.Abs(use.Area.Center.Y - title.Area.Y) < 100).OrderBy(use => Math.Abs(use.Area.Center.Y - title.Area.Y)).FirstOrDefault(), (name, -1));
    }

    [Deed]
    private static bool RenameAKnight(Wanderer game)
    {
        if (!Hall(game)) return false;
        var names = Menu<GeneralMenu>().generalTab.generalList.GetItemLists().OfType<GeneralItem>().Select(row => row.renameButton).ToHashSet<object>();
        if (game.One(game.Whole("").Where(it => names.Contains(it.Widget!))) is not { Widget: not null } button) return false;
        game.Press(button);
        if (!Wanderer.IsAt("RenameKnightMenu")) return false;
        var name = game.Number(4) == 0 ? "" : "Sir " + (char)('A' + game.Number(26));
        game.Write(game.Drawn.Last(it => it.Widget is InputText), name);
        return game.Order("Submit") && (name == "" || game.Comes(() => game.Shows(name)) || Unseen(game, name));
    }

    private static bool Unseen(Wanderer game, string name)
    {
        game.Find($"A knight was called {name}, and his hall does not show it");
        return true;
    }

    [Deed]
    private static bool AppointAKnight(Wanderer game)
    {
        if (!Hall(game, "Post") || game.One(game.Whole("Assign")) is not { Widget: not null } post) return false;
        game.Press(post);
        var list = game.Drawn.SkipWhile(it => !it.Text.StartsWith("Assign ", StringComparison.Ordinal)).Select(it => it.Area).ToList();       // the posts lie below it
        return game.One(game.Whole("Assign").Where(it => list.Contains(it.Area))) is { Widget: not null } knight && game.Order(() => knight);
    }

    [Deed]
    private static bool RelieveAKnight(Wanderer game) =>
        Hall(game, "Post") && game.One(game.Whole("Relieve")) is { Widget: not null } post && game.Order(() => post);

    private static GearEquipment? Wardrobe(Wanderer game) =>
        Hall(game) && game.One(game.Whole("Gear")) is { Widget: not null } knight && game.Press(knight) && Wanderer.IsAt("GearMenu") ? Menu<GearMenu>().equipment : null;

    [Deed]
    private static bool DressAKnight(Wanderer game)
    {
        if (Wardrobe(game) is not { } page || GearEquipment.CurrentKnight is not { } knight) return false;
        if (game.One(page.weaponsView.GetItemLists().OfType<GearScrollViewItem>().Where(cell => cell.TheArm is { PlayerID: > 0, IsArmed: false } arm
            && Arm.IsValidCategory(arm.Category) && GearManager.Instance.CanPutArm(arm, knight))) is not { } piece) return false;
        var arm = piece.TheArm!;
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
        var place = page.panel.Destinations[arm.Category - 1].Moved(page.panel.rect.Position);
        return game.Act(() =>
        {
            game.DoubleClick(place.Center);
            return game.Comes(() => !arm.IsArmed);
        });
    }

    /// <summary>What the screens call them. One who gets back his own name has it as his given one until he is read anew.</summary>
    [Both]
    private static (string, string) Names(RuledGame game)
    {
        var known = game.Ruler.Seed.Children("knights").SelectMany(city => city.Value.Children()).Select(knight => (Id: knight.Value.Int("knightId"), Given: knight.Value.Text("knightRemark"))).ToList();
        return (string.Join(' ', known.Select(knight => General.Instance.getKnightNameInTotalCities(knight.Id))),
            string.Join(' ', known.Select(knight => knight.Given != "" ? knight.Given : General.Instance.getKnightShowNameById(knight.Id))));
    }

    private static T Menu<T>() where T : class => (MenuMgr.Instance.getMenu(typeof(T).Name) as T)!;
}
