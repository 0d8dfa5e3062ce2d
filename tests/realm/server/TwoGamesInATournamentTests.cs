/*
 * Lets two clients of different alliances deal with one tournament tile: taking it from each
 * other, setting out for it too late, and holding it together. Each test first picks a free tile
 * near a city inside a turn of the realm, then acts through the clients' own menus and managers.
 * Take sends an attack and waits for the realm's record as well as the client's news, and IsThere
 * tells whether the asked game has an army standing on a tile.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>Two rulers of two alliances want the same tile of the tournament.</summary>
public sealed class TwoGamesInATournamentTests : TwoGames
{
    private const int Archers = 4;

    /// <summary>Each reads how he has fared, and who has lost it sees his army there no more.</summary>
    [Fact]
    public void ATileGoesFromOneToTheOther()
    {
        var tile = realm.Realm.Do(turn =>
        {
            // Cities are numbered by their ruler, 101 and 201. The 20,000 archers cover each march
            // that the test sends.
            foreach (var ruler in new[] { 1, 2 }) new Army(turn.Realm.Tables, turn.Player(ruler)!.City(ruler * 100 + 1)).Add(Archers, 20_000);
            var home = turn.Player(1)!.City(101).Entry;
            // The nearest candidates are searched within 40 of the first ruler's city. First
            // throws if no free tournament tile lies there.
            return Land.Around(home.Int("a2"), home.Int("a3"), 40).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Ruler: 0, Kind: TileType.WORLDMAP_1X1_ACT });
        });
        Take(one, 1, tile, 3000);
        // Take leaves this menu open. It is closed so that the news of the loss can become the
        // current menu.
        one.Do(() => MenuMgr.Instance.PopMenu("TournamentBonusMenu"));
        // 9000 against 3000, so that the second attack wins.
        Take(two, 2, tile, 9000);
        one.Until("what he has lost", () => MenuMgr.Instance.GetCurMenuName() == "TournamentLostTileMenu");
        Assert.Equal((true, false), (two.Sees(IsThere), one.Sees(IsThere)));
        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    /// <summary>While he puts his army together the other one gives the tile up, and its guards are back: no army leaves for them that was to meet a few archers.</summary>
    [Fact]
    public void NoArmyLeavesForATileThatItsHolderHasLeft()
    {
        var tile = realm.Realm.Do(turn =>
        {
            var home = turn.Player(2)!.City(201).Entry;
            var spot = Land.Around(home.Int("a2"), home.Int("a3"), 40).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Ruler: 0, Kind: TileType.WORLDMAP_1X1_ACT });
            // The tile is given to ruler 1 directly in the tournament's record, without a march.
            Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(spot.X, spot.Y)!.Value, 1, 101);
            return spot;
        });
        // The march is opened while ruler 1 still holds the tile. Compose would open and send it
        // in one go and leave no room for the change between.
        two.Do(() => GameMain.Instance.SetMarchData(new((tile.X, tile.Y), MarchType.ATTACK)));
        two.Play(1);
        // Ruler 0 and city 0 stand for nobody: the tile is free again before the march is sent.
        realm.Realm.Do(turn => Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(tile.X, tile.Y)!.Value, 0, 0));
        two.Do(() =>
        {
            var march = MarchDataManager.Instance;
            march.item_general_data = march.generalList[0];
            march.troopList.First(troop => troop.typeId == Archers).selectNum = 500;
            march.Reckon();
            march.SendMarch();
        });
        two.Until("the refusal", ErrorMgr.Instance.IsShowError, 10);
        // The refusal must be the one for error 206; another error dialog would not do.
        Assert.Equal(Datas.getArString("Error.err_206"), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
    }

    /// <summary>From the board, where his alliance has marked the tile, until the other one gives it up.</summary>
    [Fact]
    public void AFriendlyAllianceHelpsToHoldATile()
    {
        var tile = realm.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) new Army(turn.Realm.Tables, turn.Player(ruler)!.City(ruler * 100 + 1)).Add(Archers, 20_000);
            // The alliances must be friendly before the board is opened, as the row there is
            // expected to offer help and not an attack.
            Bands.Settle(turn, Bands.Of(turn, 1).Band, Bands.Of(turn, 2).Band, Bands.Friendly);
            var home = turn.Player(1)!.City(101).Entry;
            return Land.Around(home.Int("a2"), home.Int("a3"), 40).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Ruler: 0, Kind: TileType.WORLDMAP_1X1_ACT });
        });
        Take(one, 1, tile, 3000);
        var number = Terrain.Number(tile.X, tile.Y);
        two.Do(() => TournamentManager.getInstance().requestTileShare(number));
        two.Do(() => MenuMgr.Instance.mainChrom!.OpenNoticePad());
        two.Until("the board", () => MenuMgr.Instance.GetCurMenuName() == "NoticePadMenu");
        two.Do(() => MenuMgr.Instance.getMenu<NoticePadMenu>()!.SelectTab(1));
        // Kept outside the condition, so that the row found while waiting can be clicked
        // afterwards.
        SharedInfoItem? row = null;
        two.Until("the tile", () => (row = MenuMgr.Instance.getMenu<NoticePadMenu>()!.SharedInfoList.GetItemLists().OfType<SharedInfoItem>()
            .FirstOrDefault(row => row.cityCoordinate.txt.Contains($"({tile.X}, {tile.Y})", StringComparison.Ordinal))) != null);
        Assert.Equal("Reinforce", row!.buttonSelect.txt);
        // The click opens the march with its target, which is why no SetMarchData is called here.
        two.Do(() => row.buttonSelect.OnClickWithParam!(null));
        two.Play(1);
        two.Do(() =>
        {
            var march = MarchDataManager.Instance;
            march.item_general_data = march.generalList[0];
            march.troopList.First(troop => troop.typeId == Archers).selectNum = 4000;
            march.Reckon();
            march.SendMarch();
        });
        two.Until("his guards there", () => Out(MarchType.REINFORCE) is { marchStatus: MarchStatus.DEFENDING }, 900);
        // Stays null until the answer arrives, which the wait below uses as its sign.
        List<Attack.TileTroopInfo>? seen = null;
        one.Do(() => Attack.Instance.wildernessView(Text(number), troops => seen = troops));
        one.Until("who stands there", () => seen != null);
        // Both rulers have an army on the tile. The numbers are sorted because the order of the
        // armies does not matter.
        Assert.Equal([1, 2], seen!.Select(army => army.fromPlayerId).Order());
        one.Do(() => TournamentManager.getInstance().requestTileGiveUp(number));
        // Nobody calls the helpers back: giving up the tile must send them home. Out gives null
        // once no active reinforcement is left.
        two.Until("his guards at home", () => Out(MarchType.REINFORCE) == null, 900);
        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    private static bool IsThere() => Out(MarchType.ATTACK) is { marchStatus: MarchStatus.DEFENDING };

    private void Take(RunningGame game, int ruler, Spot tile, int troops)
    {
        Compose(game, new((tile.X, tile.Y), MarchType.ATTACK), march =>
        {
            march.item_general_data = march.generalList[0];
            march.troopList.First(troop => troop.typeId == Archers).selectNum = troops;
        });
        // The realm's record is asked first; only then is the client's own news awaited, which
        // shows that the result has reached him.
        game.Until("the tile", () => realm.Realm.Do(turn => Land.At(turn, tile.X, tile.Y).Ruler) == ruler, 900);
        game.Until("the news", () => MenuMgr.Instance.GetCurMenuName() == "TournamentBonusMenu");
    }
}
