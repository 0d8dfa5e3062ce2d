/*
 * Plays the making of gems, the learning of recipes and the raising or buying of technologies
 * through the client's own pages. OpenRecipe and OpenTechnology lead to a page and give false when
 * a step on the way fails. The deeds then read names and amounts off that page and hand them to
 * game.Order together with the button: what is spent as a negative count, what is gained as a
 * positive one.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What the workshop and the inventors make.</summary>
internal static class CraftDeeds
{
    private const int Enough = 10;
    private static readonly string[] gems = ["Common.Ruby", "Common.Sapphire", "Common.Emerald", "Common.Diamond"];

    private static WorkShopMenu Workshop => (WorkShopMenu)MenuMgr.Instance.getMenu("WorkShopMenu")!;

    /// <summary>A recipe's page. Of what it takes there is enough, mostly.</summary>
    private static bool OpenRecipe(Wanderer game, bool isKnown)
    {
        if (!game.OpenBuilding(Constant.Building.WORKSHOP) || !game.Tap("Common.Crafting")) return false;
        game.Tap(game.One(gems)!);
        CraftList[] lists = [Workshop.rubyList, Workshop.sapphireList, Workshop.emeraldList, Workshop.diamondList];
        // A row counts as known when its lock is hidden, so isKnown: true keeps the rows whose
        // sl_lock1 is not visible. Their buttons go into a set, by which the next line finds the
        // drawn things that belong to them.
        var rows = lists.SelectMany(list => list.scroll.GetItemLists()).OfType<CraftItem>().Where(row => row.sl_lock1.visible != isKnown).Select(row => row.btn_next).ToHashSet<object>();
        if (game.One(game.Whole("").Where(it => rows.Contains(it.Widget!))) is not { Widget: not null } recipe) return false;
        game.Press(recipe);
        return true;
    }

    [Deed]
    private static bool CraftAGem(Wanderer game)
    {
        if (!OpenRecipe(game, isKnown: true)) return false;
        var page = Workshop.craftContent;
        // The price is what stands after the last slash: "3/5" gives -5, and a text without a
        // slash is taken whole. Rows with an empty l_Owned ask for nothing and are left out.
        var costs = page.costList.GetItemLists().OfType<CraftCostItem>().Where(row => row.l_Owned.txt != "").Select(row => (row.l_name.txt, -Wanderer.Amount(row.l_Owned.txt.Split('/')[^1]))).ToList();
        var goods = Wanderer.Listed(page.l_resCost.txt).Select(good => (good.What, -good.Count));
        var made = page.l_title.txt;
        return game.Order("Workshop.CraftBtn", [.. costs, .. goods, (made, 1)]);
    }

    [Deed]
    private static bool LearnARecipe(Wanderer game)
    {
        game.Need(ResearchRules.Ink, Enough);
        if (!OpenRecipe(game, isKnown: false)) return false;
        if (game.Order("Common.Research", game.Needed())) return true;
        CityDeeds.StudyNext(game, Constant.Research.SPRINGS);          // all of them ask for it
        // Even when a study was begun, no recipe has been learned in this try, so the deed counts
        // as not done.
        return false;
    }

    /// <summary>
    /// "is var costs" matches whatever comes; it only gives the list a name, once the page is open.
    /// </summary>
    [Deed]
    private static bool RaiseATechnology(Wanderer game) => OpenTechnology(game) && Costs(game) is var costs && game.Order("Common.Research", costs);

    /// <summary>The last of them may lie below the others.</summary>
    internal static List<(string What, long)> Costs(Wanderer game, float y = 400)
    {
        // The list is filled before the scrolling, so that it keeps the first view. UnionBy then
        // joins both by name: Wood and Stone seen before, Stone and Ore after, give three costs,
        // with Stone counted once.
        var costs = game.Needed().ToList();
        game.ScrollDown(y);
        return [.. costs.UnionBy(game.Needed(), cost => cost.What)];
    }

    [Deed]
    private static bool BuyATechnology(Wanderer game)
    {
        if (!OpenTechnology(game)) return false;
        var page = (TechnologyUpgrate)MenuMgr.Instance.getMenu("TechnologyUpgrate")!;
        var (ink, costs) = (Datas.getArString("itemName.i" + _Global.GetString(ResearchRules.Ink)), Costs(game));
        var goods = page.btnInstant.txt == Datas.getArString("ModalBuild.InstantUpgrade") ? costs.Where(cost => cost.What == ink) : costs;      // gems stand for all but ink
        // While he waits the stores may fill: then the button takes goods, and says so.
        return page.btnInstant.visible && page.price.visible && game.Order(game.Seen(page.btnInstant), [.. goods, ("Common.Gems", -Wanderer.Amount(page.price.txt))]);
    }

    private static bool OpenTechnology(Wanderer game)
    {
        if (!game.OpenBuilding(Constant.Building.TECHNOLOGY_TREE) || !game.Tap("DivinationLab.Title_Text2")) return false;
        game.Tap(game.One(["DivinationLab.Mode_Text1", "DivinationLab.Mode_Text2"])!);
        if ((MenuMgr.Instance.getMenu("TechnologyTreeBuilding") as TechnologyTreeBuilding)?.technologySkillPanel.GetSkillPanel() is not { } tree) return false;
        var places = tree.regions.SelectMany(row => row.skillPanels).Where(cell => cell.tech is { isUnlock: true }).Select(cell => cell.skillBack).ToHashSet<object>();
        if (game.One(game.Whole("").Where(it => places.Contains(it.Widget!))) is not { Widget: not null } technology) return false;
        // True only once the upgrade page has come; BuyATechnology relies on that when it casts
        // the menu.
        return game.Press(technology) && Wanderer.IsAt("TechnologyUpgrate");
    }
}
