/*
 * Builds, studies, trains and founds cities by way of the client's pages. The deeds share one
 * path: open a building or slot, pick a row, stop if requirements are missing, and order with what
 * Needed reads from the page as the expected cost. StudyNext is for other deeds that need a
 * certain line of research, and prepares the goods itself.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What is built, studied and trained, and new cities.</summary>
internal static class CityDeeds
{
    private const long APile = 20_000;
    private const string Missing = "ModalBuild.ReqNotMet";

    /// <summary>
    /// The index is the number of cities he already has: with one city the next takes deeds[1],
    /// which is 1202. The 0 fills the place of the first city, which needs no deed.
    /// </summary>
    private static readonly int[] deeds = [0, 1202, 1203, 1204, 1205];        // that found a city

    [Deed]
    private static bool Build(Wanderer game)
    {
        if (game.One(game.City.Buildings.Select(building => building.Value)) is not { } building) return false;
        game.OpenSlot(building.Int("a0"), building.Int("a2"));
        if (game.Shows(Missing)) return false;
        // Copied into an array now, while the page that shows the cost is still in front.
        var needed = game.Needed().ToArray();
        if (game.Shows("ModalBuild.ManualUpgrade")) return game.Order("ModalBuild.ManualUpgrade", needed);
        return game.Press("Common.Prestige") && game.Order("Common.Prestige", needed);      // he is asked first
    }

    [Deed]
    private static bool BuildOnAFreePlot(Wanderer game)
    {
        var fields = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(Constant.Building.PALACE, game.City.CastleLevel, 4);
        // Slots 2 to 30 lie in the city; the fields start at FirstField, and the castle's level
        // decides how many there are. Slots with a building on them are dropped.
        var free = Enumerable.Range(2, 29).Concat(Enumerable.Range(Wanderer.FirstField, fields)).Where(slot => game.City.Building(slot) == null);
        // With no free slot One gives 0, which ends the deed.
        if (game.One(free) is not (> 0 and var slot)) return false;
        game.TapSlot(slot);
        if (game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        return !game.Shows(Missing) && game.Order("ModalBuild.ManualBuild", game.Needed());
    }

    [Deed]
    private static bool Study(Wanderer game)
    {
        if (!game.OpenBuilding(Constant.Building.ACADEMY) || !game.Tap("Common.Technology") || game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        return !game.Shows("OpenAcademy.ReqNotMet") && game.Order("Common.Research", game.Needed());
    }

    /// <summary>One level more of what another deed asks for, or of what that takes first. The goods come as a gift.</summary>
    internal static void StudyNext(Wanderer game, int line)
    {
        var study = game.Tables.Data.At("researchData", "t" + line.ToString(System.Globalization.CultureInfo.InvariantCulture))!;
        if (ResearchRules.Studies(study, Level(line) + 1).FirstOrDefault(need => Level(need.Id) < need.Level) is { Id: > 0 } first)
        {
            StudyNext(game, first.Id);
            return;
        }
        // The second number of Range is a count, so City.Ore + 1 goods are given, from gold on.
        GrowthDeeds.Give(game, Enumerable.Range(City.Gold, City.Ore + 1).Select(good => (good, APile)));
        if (!game.OpenBuilding(Constant.Building.ACADEMY) || !game.Tap("Common.Technology")) return;
        // The row may lie below the edge of the page, so it is scrolled to before the tap.
        if (game.ScrollTo(Row()) && game.Tap(Row())) game.Order("Common.Research", game.Needed());

        // The page writes its level behind it.
        string Row() => Datas.getArString("techName.t" + line.ToString(System.Globalization.CultureInfo.InvariantCulture)) + " ({0})";
        int Level(int of) => ResearchRules.Level(game.Ruler.Seed, of);
    }

    [Deed]
    internal static bool Train(Wanderer game) => Train(game, Constant.Building.BARRACKS, "OpenBarracks.TrainTroops");

    [Deed]
    private static bool BuildDefences(Wanderer game) => Train(game, Constant.Building.WALL, "Wall.TrainDefenses");

    private static bool Train(Wanderer game, int building, string kinds)
    {
        if (!game.OpenBuilding(building) || !game.Tap(kinds) || game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        // The field starts with the most that can be trained, and 0 there means that nothing can.
        if (game.Drawn.LastOrDefault(it => it.Widget is InputText) is not { Widget: not null } field || Wanderer.Amount(field.Text) is not (> 0 and var most)) return false;
        // With 35 possible he trains 1 to 35, and never more than 2000.
        var count = 1 + game.Number((int)Math.Min(most, 2000));
        game.Write(field, count.ToString(System.Globalization.CultureInfo.InvariantCulture));
        return game.Order("Common.Train", game.Needed(count));
    }

    [Deed]
    private static bool FoundACity(Wanderer game)
    {
        // Half the time he starts from the world map, so that the menu is tried from both views.
        if (game.Number(2) == 0) game.Go(GameMain.WORLD_SCENCE_LEVEL);
        game.Open("Cities");
        var next = Wanderer.Cities.Length;
        // Only the row just after his present cities counts; the others give null.
        if (!game.Press(game.OneOf<NewcityItem>(place => place.indexInList == next ? place.btnSelect : null)) || !game.Shows("PlayerInfo.AddCityPopSelectPlain")) return false;
        if (!game.Press(game.OneOf<PlainItem>(plain => plain.arrow)) || game.Part<SetCityName>() is not { } page) return false;
        game.Write(page.nameTextfiled, "Town" + (char)('a' + game.Number(26)));
        if (!game.Order(page.btnCreat, (Wanderer.Name(deeds[next]), -1))) return false;
        // A new city may ask for a restart, and then the client has to be up again before the next
        // deed.
        if (game.Press("AdditionalCity.Restart")) game.UntilBegun();
        return true;
    }
}
