using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Conquered land is searched for treasures, and chests are opened; fields of the tournament are taken, held and given up.</summary>
internal static class LandDeeds
{
    private const int Search = 4 * 3600;

    /// <summary>His troops are on the land already: they search it, and come home with a chest.</summary>
    [Deed]
    private static bool SearchConqueredLand(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        var there = March.Instance.getMarchListByFilter(march => march.marchStatus == MarchStatus.DEFENDING && march.cityId == Wanderer.CityId && WildernessMgr.Instance.getWilderness(march.toTileId) != null);
        if (game.One(there) is not { } march) return false;
        if (!game.OpenBuilding(Constant.Building.RALLY_SPOT) || !game.Tap("OpenRallyPoint.TroopMovement") || !game.Press(game.One(game.Buttons("Common.Details")))) return false;
        return game.Order("Common.SurveyBtn");
    }

    [Deed]
    private static bool OpenWhatTheyHaveFound(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (Searching() || game.Number(3) == 0 && SearchConqueredLand(game) && Searching()) game.Sleep(Search);
        game.GoHome();
        game.Tap("Common.March");
        if (!game.Press(game.One(game.Buttons("Common.CollectBtn")))) return false;
        if (game.Pick<StakeItem>(row => row.btnSelect) is not { } way) return false;
        return way.title!.txt == "" ? game.Order(way.btnSelect, Chest())
            : game.Order(way.btnSelect, Chest(), way.saleComponent.visible ? ("Common.Gems", -GoodsDeeds.Price(way.saleComponent)) : (way.title.txt, -1));         // with a key there is more in it

        static bool Searching() => March.Instance.getMarchListByFilter(march => march.isActive && march.marchType == Constant.MarchType.SURVEY).Length > 0;
        static (string, long) Chest() => (MyItems.GetItemName(Treasure.Instance.chestId), -1);
    }

    [Deed]
    private static bool FightInTheTournament(Wanderer game) =>
        BandDeeds.IsMember(game) && MarchDeeds.Tap(game, (turn, spot) => TournamentHost.IsKey(spot) && spot.Ruler != game.Ruler.Id) && (game.Buttons("Common.Attack").Any() ? MarchDeeds.Attack(game) : game.Press("Common.Reinforce") && MarchDeeds.Lead(game));

    [Deed]
    private static bool GiveAFieldUp(Wanderer game)
    {
        if (!Fields(game, game.Ruler).Any() && game.Near(TournamentHost.IsKey) is { } open) game.Ask(turn => { Tournament.Of(turn).Take(Arena(turn, open), game.Ruler.Id, Wanderer.CityId); return 0; });
        return game.One(Fields(game, game.Ruler)) is { X: > 0 } field
            && game.TapTile(field.X, field.Y) && GameMain.Instance.getMapController()?.tileInfoPopUp is { } page && game.Press(page.abandonButton)
            && (game.Order("Common.OK_Button") || !Fields(game, game.Ruler).Contains(field));         // the request has the name of one for news

        static Arena Arena(Turn turn, Spot spot) => turn.Realm.Of<Arenas>().At(spot.X, spot.Y)!.Value;
    }

    /// <summary>All that a ruler holds, while the tournament runs.</summary>
    internal static List<(int X, int Y)> Fields(Wanderer game, Player ruler) =>
        game.Ask(turn => Tournament.Of(turn) is { Runs: true } now ? now.Of(ruler.Id).Select(hold => (hold.Arena.X, hold.Arena.Y)).ToList() : []);

    /// <summary>At the gate of the labyrinth, before whom spears are thrown.</summary>
    [Deed]
    private static bool ThrowASpear(Wanderer game)
    {
        if (!MonsterController.Instance.IsMonsterOpen()) return false;
        game.Need(Constant.ItemId.Spear, 20);
        MonsterController.Instance.AttackMonster(0, 0);
        if (!game.Comes(() => Wanderer.IsAt("MonsterMenu"))) return false;
        game.Rest();
        var kind = 1 + game.Number(2);
        game.Tap(kind == 1 ? "Labyrinth.Mode_Text1" : "Labyrinth.Mode_Text2");
        game.ExpectThemBack();          // spears are among the prizes
        return Wanderer.At<MonsterMenu>() is { } page && game.Order(page.panel.btnAttack, (Wanderer.Name(Constant.ItemId.Spear), -MonsterController.Instance.data.GetCurCost(kind)));
    }
}
